import { inject, Injectable } from '@angular/core';
import type { Refusal } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { Pages } from '../../core/pages';
import { UNREACHABLE } from '../../core/reason-of';
import { ServerConstants } from '../../core/server-constants';
import { isIOS } from '../../phone/system';

const HINT = 'MARKETING_CONTACTINFO_NOTIFY_CONTENT';

/** What comes when the platform keeps a contact from a company whose service package doesn't include it. */
@Injectable({ providedIn: 'root' })
export class ContactRefusal {
  private readonly constants = inject(ServerConstants);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);

  /** Leads to the packages, or tells what stands in their place on iPhones. */
  async explain({ errorCode, errorMessage }: Refusal, ok = '确定', header = '提示'): Promise<void> {
    // No answer is no refusal, and a refusal needs no words.
    if (!errorCode && errorMessage === undefined) return this.dialogs.showToast(UNREACHABLE);
    const isThere = this.pages.mark();
    const hint = isIOS() ? await this.hint() : 'IOS_PAY_ACCESS';
    if (!isThere()) return;
    if (hint === 'IOS_PAY_ACCESS') return this.pages.open('/my-tools/combo-home');
    await this.dialogs.alert({ header, message: hint ?? errorMessage, short: true, buttons: [ok] });
  }

  /** As it stands now: the platform may have turned it since. */
  private hint(): Promise<string | undefined> {
    this.constants.forget(HINT);
    return this.constants.text(HINT);
  }
}
