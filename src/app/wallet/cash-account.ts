import { computed, inject, Injectable } from '@angular/core';
import type { AccountOwner, CashAccount as Balance, RealName } from '../../api/pay';
import { type ApiResult, mapped } from '../core/api-result';
import { Dialogs } from '../core/dialogs';
import { HttpUtil } from '../core/http-util';
import { reasonOf } from '../core/reason-of';
import { type Loaded, loaded } from '../shared/loading/loaded';
import { onShownAgain } from '../shared/loading/shown-again';

/** The signed-in user's account, as its pages ask for it. */
@Injectable({ providedIn: 'root' })
export class CashAccount {
  private readonly http = inject(HttpUtil);

  /** Whose account it is; nothing while nobody is signed in. */
  readonly owner = computed<AccountOwner | undefined>(() => {
    const userId = this.http.viewer();
    return userId ? { userId, phone: this.http.getUserAccess()?.phone } : undefined;
  });

  realName({ userId }: AccountOwner): Promise<ApiResult<Partial<RealName>>> {
    return this.http.getData('pay/cashaccount/isrealnameauthentication', { userId });
  }
}

/** How much there is, for a field of a component; asked for again whenever its page is shown. */
export function accountBalance(): Loaded<Balance> {
  const http = inject(HttpUtil);
  const dialogs = inject(Dialogs);
  const balance = loaded(
    inject(CashAccount).owner,
    async (owner) =>
      mapped(await http.getData('pay/cashaccount/mycashaccount', owner), ({ amount, versionNumber = '' }) => ({
        amount: Number(amount ?? 0),
        versionNumber,
      })),
    (failure) => dialogs.showToast(reasonOf(failure, '获取余额失败')),
  );
  onShownAgain(() => balance.reload());
  return balance;
}
