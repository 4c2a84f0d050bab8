import { inject, Injectable } from '@angular/core';
import type { AccountOwner, CashAccount, Withdrawal, WithdrawalRecord } from '../../../api/pay';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';

/** A request whose outcome isn't known, by what its record on the platform will say. The card stays out of it. */
interface Attempt {
  outofAmount: number;
  cashRemaind: number;
  versionNumber: string;
  /** The records that were there before it, however alike. */
  before: string[];
}

/** "one of several": the platform has a request, but it may be an earlier one that was thought lost. */
type Outcome = 'accepted' | 'one of several' | 'failed';

/** Withdrawals that are neither paid nor failed. */
const OPEN_STATES = [1, 3];

/**
 * Asks the platform for money, once for each time that the user wants it.
 *
 * An answer can get lost although the money is on its way. So a request is noted before it goes out, for the next start
 * too. Without a clear yes the platform's own records tell what became of it, and until they have been read no other
 * request leaves the phone. One that is still on its way then does no harm: of two that name the same version of the
 * account the platform takes one.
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
    { amount, versionNumber }: CashAccount,
    withdrawal: Omit<Withdrawal, 'versionNumber'>,
  ): Promise<Outcome | undefined> {
    return this.sending.run(async () => {
      const attempts = new OpenAttempts(userId);
      const earlier = attempts.read();
      const records = await this.openRecords(userId);
      if (earlier.length && !records) return 'failed';
      if (records?.some((record) => isOneOf(earlier, record))) {
        attempts.keep([]);
        return 'one of several';
      }

      // Somebody else may have signed in meanwhile.
      if (this.http.viewer() !== userId) return 'failed';
      const { outofAmount } = withdrawal;
      const attempt = {
        outofAmount,
        cashRemaind: amount - outofAmount,
        versionNumber: String(versionNumber),
        before: (records ?? []).map(({ withdrawalId }) => withdrawalId),
      };
      // The platform refuses those that name an earlier version, should they still arrive.
      const alive = earlier.filter((one) => one.versionNumber === attempt.versionNumber);
      attempts.keep([...alive, attempt]);
      const params = { userId, ...withdrawal, versionNumber };
      const { success, data } = await this.http.getData('pay/withdrawal/addcashwithdrawal', params);
      const found = success ? [] : await this.openRecords(userId);
      if (success || found?.some((record) => isOneOf([...alive, attempt], record))) {
        attempts.keep([]);
        return success || !alive.length ? 'accepted' : 'one of several';
      }
      // A refusal that has left no record is final.
      if (found && 'errorMessage' in data) attempts.keep(alive);
      return 'failed';
    });
  }

  /** The latest that are still to be paid; nothing when they can't be had now. */
  private async openRecords(userId: string): Promise<WithdrawalRecord[] | undefined> {
    const answers = await Promise.all(
      OPEN_STATES.map((outState) =>
        this.http.getData('pay/withdrawal/showmycashwithdrawal', { userId, outState, pageNumber: 1, pageSize: 20 }),
      ),
    );
    return answers.every(({ success }) => success)
      ? answers.flatMap(({ data }) => data as WithdrawalRecord[])
      : undefined;
  }
}

const isOneOf = (attempts: Attempt[], { withdrawalId, outofAmount, cashRemaind }: WithdrawalRecord) =>
  attempts.some(
    (attempt) =>
      !attempt.before.includes(withdrawalId) &&
      isSameSum(outofAmount, attempt.outofAmount) &&
      isSameSum(cashRemaind, attempt.cashRemaind),
  );

const isSameSum = (one: number, other: number) => Math.abs(one - other) < 0.005;

/** One user's attempts, as this phone remembers them. */
class OpenAttempts {
  private readonly key: string;

  constructor(userId: string) {
    this.key = `${userId}openWithdrawals`;
  }

  read(): Attempt[] {
    return JSON.parse(localStorage.getItem(this.key) ?? '[]');
  }

  keep(attempts: Attempt[]): void {
    if (attempts.length) localStorage.setItem(this.key, JSON.stringify(attempts));
    else localStorage.removeItem(this.key);
  }
}
