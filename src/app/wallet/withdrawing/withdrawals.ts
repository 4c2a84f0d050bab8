import { inject, Injectable } from '@angular/core';
import type { AccountOwner, CashAccount, Withdrawal, WithdrawalRecord } from '../../../api/pay';
import { type ApiResult, failed, mapped, type Refused, succeeded } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { kept } from '../../core/own-storage';

/** "one of several": the platform has a request, but it may be an earlier one that was thought lost. */
type Outcome = 'accepted' | 'one of several' | Refused;

/** Withdrawals that are neither paid nor failed. */
const OPEN_STATES = [1, 3];
/** The ids of those that were there before a request whose outcome isn't known, also for the next start. */
const DOUBT = 'openWithdrawals';

/**
 * Asks the platform for money, once for each time that the user wants it.
 *
 * An answer can get lost although the money is on its way. Then the platform's own records tell what became of the
 * request, and until they have been read no other one leaves the phone. One that is still on its way does no harm: of two
 * that name the same version of the account the platform takes one.
 */
@Injectable({ providedIn: 'root' })
export class Withdrawals {
  private readonly http = inject(HttpUtil);
  private readonly sending = new OneAtATime();
  /** Also for a page that was left and opened again meanwhile. */
  readonly busy = this.sending.busy;

  /** Nothing for a second request while the first is under way. */
  request(
    { userId }: AccountOwner,
    { versionNumber }: CashAccount,
    withdrawal: Omit<Withdrawal, 'versionNumber'>,
  ): Promise<Outcome | undefined> {
    return this.sending.run(async () => {
      const records = await this.openRecords(userId);
      if (!records.success) return records;
      // Somebody else may have signed in meanwhile.
      if (this.http.viewer() !== userId) return failed();
      const doubt = kept.read(DOUBT);
      const before: string[] = doubt ? JSON.parse(doubt) : records.data.map(({ withdrawalId }) => withdrawalId);
      const isNew = ({ withdrawalId }: WithdrawalRecord) => !before.includes(withdrawalId);
      if (records.data.some(isNew)) return this.settle('one of several');

      kept.write(DOUBT, JSON.stringify(before));
      const since = async () => mapped(await this.openRecords(userId), (now) => now.filter(isNew));
      const request = { userId, ...withdrawal, versionNumber };
      const reply = await this.http.doOnce('pay/withdrawal/addcashwithdrawal', request, async () =>
        mapped(await since(), (made) => (made.length ? made : false)),
      );
      if (reply.success) return this.settle('accepted');
      // What stands in the way of this one may be an earlier one that has arrived after all.
      const late = doubt ? await since() : succeeded([]);
      if (late.success && late.data.length) return this.settle('one of several');
      return reply.data.errorCode && late.success ? this.settle(reply) : reply;
    });
  }

  /** No request is left whose outcome isn't known. */
  private settle(outcome: Outcome): Outcome {
    kept.remove(DOUBT);
    return outcome;
  }

  /** The latest that are still to be paid. */
  private async openRecords(userId: string): Promise<ApiResult<WithdrawalRecord[]>> {
    const answers = await Promise.all(
      OPEN_STATES.map((outState) =>
        this.http.getData('pay/withdrawal/showmycashwithdrawal', { userId, outState, pageNumber: 1, pageSize: 20 }),
      ),
    );
    const missing = answers.find(({ success }) => !success);
    return missing ?? succeeded(answers.flatMap(({ data }) => data as WithdrawalRecord[]));
  }
}
