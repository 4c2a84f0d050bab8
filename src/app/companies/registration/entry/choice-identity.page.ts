/*
 * Lets the user choose an identity, keeps it in the client and tells the platform about it.
 * `choiceIdentity` does this in a fixed order: remember the old identity, set the new one, report
 * it, then leave. Without a known user the report is skipped.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { HttpUtil } from '../../../core/http-util';
import { Identity } from '../../../core/identity';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import type { RegisterType } from '../../../shared/companies/company-constants';
import { PageHeader } from '../../../shared/page-header/page-header';
import { IdentityButtons } from './identity-buttons';

/** Where a user says for which kind of company the client should present itself. */
@Component({
  selector: 'app-choice-identity',
  imports: [IdentityButtons, IonContent, PageHeader],
  template: `
    <app-page-header title="请选择身份进入APP" ownBack (back)="goBack()" />
    <ion-content>
      <p class="note">更精准匹配服装服饰资源</p>
      <app-identity-buttons (chosen)="choiceIdentity($event)" />
    </ion-content>
  `,
  styles: `
    .note {
      text-align: center;
    }
  `,
})
export default class ChoiceIdentityPage {
  private readonly http = inject(HttpUtil);
  private readonly identity = inject(Identity);
  private readonly pages = inject(Pages);
  private readonly choosing = new OneAtATime();

  protected async choiceIdentity({ companyType }: RegisterType): Promise<void> {
    await this.choosing.run(async () => {
      // Has to be read before `choose`, or the comparison below would find no change.
      const before = this.identity.companyType;
      this.identity.choose(companyType);
      await this.tellPlatform(String(companyType));
      // The user may have left during the request; then the page must not navigate any more.
      if (!this.pages.isOpen('/company-info/choice-identity')) return;
      // The same identity just leads back. A changed one goes through `goBack`, which begins with
      // the tab page instead.
      await (before === String(companyType) ? this.pages.back('/tabs/my') : this.goBack());
    });
  }

  /** The choice counts here, whatever the platform says to it. */
  private async tellPlatform(companyType: string): Promise<void> {
    const userId = this.http.getUserAccess()?.userId;
    // The answer is awaited but not looked at, so a refusal does not undo the choice.
    if (userId) await this.http.getData('user/userinfo/updateusertemporarystatus', { userId, companyType });
  }

  protected goBack(): Promise<void> {
    return this.pages.beginWith('/tabs/my');
  }
}
