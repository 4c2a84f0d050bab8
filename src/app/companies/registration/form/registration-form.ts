import { Component, computed, effect, inject, input, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { RegistrationIds, SavedRegistration } from '../../../../api/company';
import { DEFAULT_COMPANY_ID } from '../../../core/constants';
import { Dialogs } from '../../../core/dialogs';
import { EventBus } from '../../../core/event-bus';
import { HttpUtil } from '../../../core/http-util';
import { Identity } from '../../../core/identity';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import { pause } from '../../../core/pause';
import { isDone, readReply, refusalOf, type ServerReply } from '../../../core/requests/server-reply';
import { hasCompany } from '../../../core/session/user-access';
import { DemandPopComponent } from '../../../shared/demand-pop/demand-pop.component';
import { problemOf } from '../../../shared/forms/field';
import { RestingButton } from '../../../shared/forms/resting-button.directive';
import { loaded } from '../../../shared/loading/loaded';
import { PageHeader } from '../../../shared/page-header/page-header';
import { StaticLists } from '../../../shared/static-lists';
import { reviewStateLabel } from '../../../shared/text/labels';
import { FormRows } from '../rows/form-rows';
import type { Row } from '../rows/row';
import { storedFields } from './fields';
import type { Registration } from './registration';

const UNREACHABLE = '网络异常，请重新尝试';
/** How long a button rests after a tap, and how long the user reads that a change was submitted, in ms. */
const REST_TIME = 4000;
const LAST_LOOK = 500;

/**
 * The form by which a company registers or changes what it has registered: `<app-registration-form [of]="brand" />`.
 * Drafts may be saved at any time; a submission goes to the platform's reviewers.
 */
@Component({
  selector: 'app-registration-form',
  imports: [DemandPopComponent, FormRows, IonContent, PageHeader, RestingButton],
  templateUrl: './registration-form.html',
  styleUrl: './registration-form.scss',
})
export class RegistrationForm {
  readonly of = input.required<Registration>();
  /** "register" for those who come to register; without it the company's own pages have opened the form. */
  readonly pageAction = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly identity = inject(Identity);
  private readonly events = inject(EventBus);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly lists = inject(StaticLists);
  private readonly pop = viewChild.required(DemandPopComponent);

  protected readonly restTime = REST_TIME;
  private readonly opening = new OneAtATime();
  private readonly drafting = new OneAtATime();
  private readonly submitting = new OneAtATime();
  private isSubmitted = false;
  private lastSave: Promise<unknown> = Promise.resolve();

  /** What the platform holds of the company that the user came with. */
  private readonly companyIdBefore = this.companyId || undefined;
  private readonly info = loaded(
    () => this.companyIdBefore,
    (companyId) => this.of().load(companyId),
    ({ data }) => this.dialogs.toast(data.errorMessage || UNREACHABLE),
  );
  protected readonly state = computed(() => reviewStateLabel(this.info.value()?.companyState ?? 1));

  constructor() {
    effect(() => this.fillIn());
  }

  protected async open(row: Row): Promise<void> {
    const isReady = await this.opening.run(() => this.isKnown());
    if (!isReady || !this.pages.isOpen(this.of().page)) return;
    const { pages, lists } = this;
    const { companyId, companyType } = this.http.getUserAccess() ?? {};
    const company = {
      companyId: companyId || DEFAULT_COMPANY_ID,
      companyType: this.of().filedUnder ?? String(companyType ?? ''),
    };
    const isFilled = await row.fill({ pages, lists, pop: this.pop(), company });
    if (isFilled && row.savesDraft) await this.draft();
  }

  protected saveDraft(): void {
    void this.drafting.run(() => this.draft());
  }

  protected submit(): void {
    void this.submitting.run(async () => {
      if (!(await this.isKnown())) return;
      const problem = problemOf(this.of().form);
      await (problem ? this.dialogs.toast(problem) : this.inTurn(() => this.sendForReview()));
    });
  }

  private async draft(): Promise<void> {
    if (!(await this.isKnown())) return;
    const { name, nameless } = this.of();
    await (name.value?.trim() ? this.inTurn(() => this.sendDraft()) : this.dialogs.toast(nameless));
  }

  /** One after another: what a new company is called by the platform comes with the first answer. */
  private inTurn(save: () => Promise<void>): Promise<void> {
    const saved = this.lastSave.then(save);
    this.lastSave = saved.catch(() => undefined);
    return saved;
  }

  private async sendDraft(): Promise<void> {
    const { draftPath, refusedBy, companyType, showsSpotGoods } = this.of();
    const userId = this.http.viewer();
    const reply = await this.http.post(draftPath, this.payload()).then(
      ({ _body }) => JSON.parse(_body) as ServerReply,
      () => undefined,
    );
    if (reply && !isDone(reply)) {
      const texts = [reply.message, refusalOf(reply).errorMessage];
      if (refusedBy === 'errorMessage') texts.reverse();
      return this.dialogs.toast(texts.find(Boolean) ?? UNREACHABLE);
    }
    const saved = reply && readReply(reply, 'maybe');
    if (!saved?.success) return this.dialogs.toast(UNREACHABLE);

    const { companyId, ...recordIds } = saved.data as Partial<RegistrationIds>;
    this.takeIds(recordIds);
    if (companyId) this.http.patchUserAccess(userId, { companyId });
    if (this.identity.companyType !== companyType) {
      this.identity.set(companyType, showsSpotGoods);
      this.events.publish('setHomePage');
    }
    await this.dialogs.toast('已保存草稿');
  }

  private async sendForReview(): Promise<void> {
    const { submitPath, introduction } = this.of();
    const userId = this.http.viewer();
    const { success, data } = await this.http.getData(submitPath, this.payload());
    if (!success) return this.dialogs.toast(data.errorMessage || UNREACHABLE);
    this.isSubmitted = true;
    this.http.patchUserAccess(userId, { companyState: '2' });

    const isNew = this.pageAction() === 'register';
    if (isNew && introduction && this.isShown) return this.offerIntroduction();
    await this.dialogs.toast('已提交审核');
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
    const { success, data } = await this.http.refreshUserAccess();
    if (!this.isShown) return;
    if (success) {
      this.identity.set(companyType, this.identity.isSpotGoods);
      await this.pages.replace(introduction!);
    } else if (leavesWhenRefused || !data.errorMessage) this.leave();
  }

  private get isShown(): boolean {
    return this.pages.isOpen(this.of().page);
  }

  private leave(): void {
    if (this.isShown) void this.pages.back('/tabs/my');
  }

  /** Empty for a company that the platform hasn't heard of. */
  private get companyId(): string {
    const user = this.http.getUserAccess();
    return user && hasCompany(user) ? user.companyId! : '';
  }

  private payload(): SavedRegistration {
    const { ids, payload } = this.of();
    return { companyId: this.companyId, ...ids, ...payload() };
  }

  private takeIds(record: object): void {
    const { ids } = this.of();
    for (const [name, value] of Object.entries(record)) if (name in ids && value) ids[name] = value;
  }

  /** Puts in what is stored, but nothing over what the user has changed. */
  private fillIn(): void {
    const info = this.info.value();
    if (!info) return;
    const { form, stored } = this.of();
    this.takeIds(info);
    const values = { ...storedFields(Object.keys(form.controls), info), ...stored?.(info) };
    for (const [name, control] of Object.entries(form.controls)) if (control.pristine) control.setValue(values[name]);
  }

  /** Nothing is saved over a registration that nobody has seen: what didn't come is asked for again. */
  private async isKnown(): Promise<boolean> {
    if (this.isSubmitted && !this.companyId) {
      const { success, error } = await this.http.refreshUserAccess();
      if (!success) void this.dialogs.toast(error || UNREACHABLE);
      if (!success) return false;
    }
    if (!this.companyIdBefore || this.info.value()) return true;
    await this.info.reload();
    if (this.info.value()) this.fillIn();
    return !!this.info.value();
  }
}
