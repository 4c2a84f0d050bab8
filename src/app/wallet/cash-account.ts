import { computed, inject, Injectable } from '@angular/core';
import type { AccountOwner, CashAccount as Balance, RealName } from '../../api/pay';
import type { ApiResult } from '../core/api-result';
import { HttpUtil } from '../core/http-util';

/** The signed-in user's account, as its pages ask for it. */
@Injectable({ providedIn: 'root' })
export class CashAccount {
  private readonly http = inject(HttpUtil);

  /** Whose account it is; nothing while nobody is signed in. */
  readonly owner = computed<AccountOwner | undefined>(() => {
    const userId = this.http.viewer();
    return userId ? { userId, phone: this.http.getUserAccess()?.phone } : undefined;
  });

  balance(owner: AccountOwner): Promise<ApiResult<Partial<Balance>>> {
    return this.http.getData('pay/cashaccount/mycashaccount', owner);
  }

  realName({ userId }: AccountOwner): Promise<ApiResult<Partial<RealName>>> {
    return this.http.getData('pay/cashaccount/isrealnameauthentication', { userId });
  }
}
