import { inject, Injectable } from '@angular/core';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';

/** Visitors see the lists; what lies behind them is for signed-in users. */
@Injectable({ providedIn: 'root' })
export class SignInOffer {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);

  /** True for a signed-in user; a visitor is asked whether he wants to become one. */
  loginAttention(): boolean {
    if (this.http.isLogin()) return true;
    void this.ask();
    return false;
  }

  private async ask(): Promise<void> {
    const question = { message: '你还没有登录，请先登录！', ok: '去登录', short: true };
    if (await this.dialogs.confirm(question)) void this.pages.open('/security/login');
  }
}
