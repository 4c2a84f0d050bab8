/*
 * Shows the rows of an introduction and sends all of them in one request. Loading and filling come
 * from `CompanyForm` and `StoredCompany`; what is added here is the submission. It passes through
 * `submitting`, the cover and `inTurn`, which has the stored record loaded before `save` may send
 * anything. A problem travels back as text and keeps the form open, while undefined stands for
 * success and leads away from the page.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { CompanyState } from '../../../../api/user';
import type { Path } from '../../../../api';
import type { CompanyInfo } from '../../../../api/company';
import { OneAtATime } from '../../../core/one-at-a-time';
import { reasonOf } from '../../../core/reason-of';
import { DemandPopComponent } from '../../../shared/demand-pop/demand-pop.component';
import { RestingButton } from '../../../shared/forms/resting-button.directive';
import { ListEnd } from '../../../shared/lists/list-end';
import { PageHeader } from '../../../shared/page-header/page-header';
import { FormRows } from '../../../shared/forms/rows/form-rows';
import { type CompanyFields, CompanyForm } from './company-form';
import { type Problem, StoredCompany } from './stored-company';

/** What companies of one type may say of themselves. */
export interface Introduction<Info extends Partial<CompanyInfo> = Partial<CompanyInfo>> extends CompanyFields<Info> {
  savePath: Extract<Path, `company/${string}introductioninformation`>;
  /** The platform looks at the company anew, and the button rests after a tap. */
  isReviewed: boolean;
}

/** How long the button rests, in ms. */
const REST_TIME = 4000;

/** The form by which a company introduces itself once it has registered: `<app-introduction-form [of]="brand" />`. */
@Component({
  selector: 'app-introduction-form',
  imports: [DemandPopComponent, FormRows, IonContent, ListEnd, PageHeader, RestingButton],
  template: `
    <app-page-header backTo="/tabs/my" [title]="of().title" />
    <ion-content>
      <p class="note">完善介绍信息可更好地展示和获取更精准的信息</p>
      @if (company.failed()) {
        <app-list-end [list]="missing" (next)="company.load()" />
      } @else {
        <app-form-rows class="form" [rows]="of().rows" [awaited]="company.loading()" (chosen)="fill($event)" />
      }
    </ion-content>
    <div class="dock">
      <button type="button" class="button full" [restsFor]="of().isReviewed ? restTime : 0" (click)="submit()">
        提交
      </button>
    </div>
    <demand-pop />
  `,
  // The parts are those of the page itself.
  styles: ':host { display: contents; }',
})
export class IntroductionForm extends CompanyForm<Introduction> {
  /**
   * Handed over unread: a required input has no value yet while the class is being constructed.
   */
  protected readonly company = new StoredCompany(this.of);
  protected readonly restTime = REST_TIME;
  private readonly submitting = new OneAtATime();

  protected submit(): void {
    void this.submitting.run(async () => {
      // The cover lies around the whole turn, so waiting for an earlier save and loading the
      // record are covered as well as the request.
      const problem = await this.covered(() => this.company.inTurn(() => this.save()));
      await this.dialogs.showToast(problem ?? '已提交');
      if (!problem) this.leave();
    });
  }

  private async save(): Promise<Problem> {
    const { savePath, isReviewed } = this.of();
    // Read before the request, so that the change below is booked to the user who sent it.
    const userId = this.http.viewer();
    // The payload is built only now, within the turn: it takes up ids that loading has just
    // brought, and notes what the form holds as sent.
    const reply = await this.http.getData(savePath, this.company.payload());
    if (!reply.success) return reasonOf(reply);
    if (isReviewed) this.http.patchUserAccess(userId, { companyState: String(CompanyState.PENDING_REVIEW) });
    else if (reply.data.companyId) this.http.patchUserAccess(userId, { companyId: reply.data.companyId });
    // Lets `inTurn` count what was sent as saved, after which the form no longer holds unsaved
    // input.
    return undefined;
  }
}
