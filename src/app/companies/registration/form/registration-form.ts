import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { CompanyState } from '../../../../api/user';
import { Identity } from '../../../core/identity';
import { OneAtATime } from '../../../core/one-at-a-time';
import { pause } from '../../../core/pause';
import { reasonOf } from '../../../core/reason-of';
import { DemandPopComponent } from '../../../shared/demand-pop/demand-pop.component';
import { RestingButton } from '../../../shared/forms/resting-button.directive';
import { ListEnd } from '../../../shared/lists/list-end';
import { PageHeader } from '../../../shared/page-header/page-header';
import { reviewStateLabel } from '../../../shared/text/labels';
import { FormRows } from '../../../shared/forms/rows/form-rows';
import { StateWord } from '../../../shared/widgets/state-word';
import { CompanyForm } from './company-form';
import type { Registration } from './registration';
import { StoredRegistration } from './stored-registration';
import type { CompanyRow } from '../rows/ways';

/** How long a button rests after a tap, and how long the user reads that a change was submitted, in ms. */
const REST_TIME = 4000;
const LAST_LOOK = 500;

/**
 * The form by which a company registers or changes what it has registered: `<app-registration-form [of]="brand" />`.
 * Drafts may be saved at any time; a submission goes to the platform's reviewers.
 */
@Component({
  selector: 'app-registration-form',
  imports: [DemandPopComponent, FormRows, IonContent, ListEnd, PageHeader, RestingButton, StateWord],
  templateUrl: './registration-form.html',
  styleUrl: './registration-form.scss',
})
export class RegistrationForm extends CompanyForm<Registration> {
  /** "register" for those who come to register; without it the company's own pages have opened the form. */
  readonly pageAction = input<string>();

  private readonly identity = inject(Identity);

  protected readonly company = new StoredRegistration(this.of);
  /** Nothing is known of it before the record is here. */
  protected readonly state = computed(() => {
    const info = this.company.info();
    return Object.keys(info).length ? reviewStateLabel(info.companyState ?? CompanyState.DRAFT) : '';
  });
  protected readonly restTime = REST_TIME;
  private readonly drafting = new OneAtATime();
  private readonly submitting = new OneAtATime();

  protected async open(row: CompanyRow): Promise<void> {
    if ((await this.fill(row)) && row.savesDraft) await this.draft();
  }

  protected saveDraft(): void {
    void this.drafting.run(() => this.draft());
  }

  protected submit(): void {
    void this.submitting.run(async () => {
      const problem = await this.covered(() => this.company.submit());
      await (problem ? this.dialogs.showToast(problem) : this.finish());
    });
  }

  private async draft(): Promise<void> {
    await this.dialogs.showToast((await this.company.saveDraft()) ?? '已保存草稿');
  }

  private async finish(): Promise<void> {
    const isNew = this.pageAction() === 'register';
    if (isNew && this.of().introduction && this.isShown) return this.offerIntroduction();
    await this.dialogs.showToast('已提交审核');
    if (!isNew) await pause(LAST_LOOK);
    this.leave();
  }

  private offerIntroduction(): void {
    void this.dialogs.alert({
      header: '提交成功',
      message: '请耐心等候审核，审核通过即注册成功。为更好展示企业和获取更精准的信息，您可继续填写企业介绍信息。',
      cssClass: 'w-alert w-alert-normal-width w-reg-back-msg',
      backdropDismiss: false,
      buttons: [
        { text: '稍后完善', handler: () => this.leave() },
        { text: '继续填写', handler: () => void this.introduce() },
      ],
    });
  }

  private async introduce(): Promise<void> {
    const { companyType, introduction, leavesWhenRefused } = this.of();
    if (!this.http.isLogin()) return;
    // A company that never was a draft gets to know its id by this.
    const reply = await this.http.refreshUserAccess();
    if (!this.isShown) return;
    if (reply.success) {
      this.identity.set(companyType, this.identity.isSpotGoods);
      return this.pages.replace(introduction!);
    }
    await this.dialogs.showToast(reasonOf(reply));
    if (leavesWhenRefused || !reply.data.errorMessage) this.leave();
  }
}
