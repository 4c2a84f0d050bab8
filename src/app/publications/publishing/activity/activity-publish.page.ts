import { Component, computed, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import type { ApiResult } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import { DateField } from '../../../shared/forms/date-field';
import { OpenedRow } from '../../../shared/forms/opened-row';
import { give } from '../../../shared/forms/rows/row';
import { OptionField } from '../../../shared/forms/option-field';
import { LoadState } from '../../../shared/loading/load-state';
import { PageHeader } from '../../../shared/page-header/page-header';
import { addDate } from '../../../shared/text/dates';
import { clothingLineLabel, infoKindLabel } from '../../../shared/text/labels';
import { holdsInput } from '../../../core/unsaved-input';
import { BodyRows } from '../frame/body-rows';
import { BodyWriting } from '../frame/body-writing';
import { EditedInfo } from '../frame/edited-info';
import { FormPages } from '../frame/form-pages';
import { Publishing } from '../frame/publishing';
import { activityForm, activityProblem, activityToSend, activityValues, type SaveMode } from './activity-form';
import { activityKinds, CLOTHING_LINES, hasContact, hasSessions, isArticle, needsAddress } from './activity-kinds';

/** Where a company writes an activity, or the platform one of its own: a new one, or one that is stored already. */
@Component({
  selector: 'app-activity-publish',
  imports: [BodyRows, DateField, IonContent, LoadState, OpenedRow, OptionField, PageHeader, ReactiveFormsModule],
  templateUrl: './activity-publish.page.html',
  styleUrl: '../frame/form.scss',
})
export default class ActivityPublishPage {
  readonly myActivity = input<string>();
  /** "1" where everybody can read it already. */
  readonly changeType = input<string>();

  private readonly http = inject(HttpUtil);
  protected readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly formPages = inject(FormPages);
  private readonly publishing = inject(Publishing);
  private readonly bodyWriting = inject(BodyWriting);
  private readonly asking = new OneAtATime();

  private readonly user = this.http.getUserAccess();
  protected readonly kinds = activityKinds(this.user ?? {});
  protected readonly isPlatform = Number(this.user?.userType) === 2;
  protected readonly lines = CLOTHING_LINES;
  protected readonly kindLabel = infoKindLabel;
  protected readonly lineLabel = clothingLineLabel;
  protected readonly tomorrow = addDate(new Date(), 1);
  protected readonly dayAfter = addDate(new Date(), 2);

  protected readonly activity_form = activityForm();
  protected readonly edited = new EditedInfo(this.myActivity, (info) =>
    this.activity_form.patchValue(activityValues(info)),
  );
  protected readonly isPublished = computed(() => Number(this.changeType()) === 1);
  /** A check has failed: what is still missing turns red. */
  protected requiredFlag = false;
  private mayBeDown = false;
  protected readonly give = give;

  constructor() {
    holdsInput(() => this.activity_form.dirty);
  }

  /** What the rows depend on. */
  protected get has(): Record<'sessions' | 'place' | 'contact' | 'neededAddress', boolean> {
    const kind = this.activity_form.value.secondType;
    return {
      sessions: hasSessions(kind),
      place: !isArticle(kind),
      contact: hasContact(kind),
      neededAddress: needsAddress(kind),
    };
  }

  protected get addressStr(): string {
    const { province, city, region } = this.activity_form.getRawValue().place;
    return province && [province, city, region].join(',');
  }

  protected async goActiveSession(): Promise<void> {
    const { sceneInfo } = this.activity_form.controls;
    const list = sceneInfo.value ?? undefined;
    give(sceneInfo, await this.pages.ask('/company-demand-publish/active-session', { list }, 'activeSessionCallBack'));
  }

  protected async goBDMapComponent(): Promise<void> {
    const { place } = this.activity_form.controls;
    const query = { ...place.value, type: 'activity' };
    const picked = await this.pages.ask('/company-demand-publish/map-page', query, 'ModifyAddresscallBack');
    const { province, city, region, address } = picked;
    give(place, { province, city, region, address });
  }

  protected async goUploadActiveImgPage(kind: 'banner' | 'logo'): Promise<void> {
    const { infoBanner, companyLogo } = this.activity_form.controls;
    if (kind === 'banner') give(infoBanner, await this.formPages.banner(infoBanner.value));
    else give(companyLogo, await this.formPages.logo(companyLogo.value));
  }

  protected async goContactInfoPage(): Promise<void> {
    const { contact } = this.activity_form.controls;
    give(contact, await this.formPages.contact(contact.value));
  }

  protected async goDemandCustomTemplatePage(): Promise<void> {
    if (!this.maySave('body')) return;
    await this.bodyWriting.write(this.edited, this.activity_form.controls.body, () => this.send('savedraft'));
  }

  /** Saves a draft ("sava"), or hands the activity to the platform ("send"). */
  protected async nextStep(mode: 'sava' | 'send'): Promise<void> {
    if (!this.maySave(mode) || !(await this.mayTakeDown())) return;
    const done = this.isPublished() ? '修改成功！' : mode === 'sava' ? '保存草稿成功' : '提交审核成功';
    const action = mode === 'sava' ? 'savedraft' : 'savecheck';
    if (!(await this.publishing.save(() => this.send(action), done))) return;
    this.activity_form.markAsPristine();
    await this.pages.back();
  }

  /** What people read, and have enrolled in, goes through another review: until then nobody finds it. */
  private async mayTakeDown(): Promise<boolean> {
    if (this.isPublished() || !this.edited.isPublished()) return true;
    const { enrollNum } = this.edited.stored.value()!;
    const enrolled = Number(enrollNum) ? `，已报名的${enrollNum}人也看不到` : '';
    const message = `该信息已发布，保存后会先下架，重新审核通过前读者看不到${enrolled}。您确定要继续吗?`;
    this.mayBeDown ||= !!(await this.asking.run(() => this.dialogs.confirm({ header: '友情提示', message })));
    return this.mayBeDown;
  }

  private maySave(mode: SaveMode): boolean {
    const problem = activityProblem(this.activity_form.getRawValue(), mode);
    this.requiredFlag = !!problem;
    return this.edited.maySave(problem);
  }

  private send(action: 'savedraft' | 'savecheck'): Promise<ApiResult<{ infoId: string }>> {
    const form = activityToSend(this.activity_form.getRawValue(), this.edited.infoId(), this.edited.stored.value());
    return this.isPublished() ? this.edited.change(form) : this.edited.send(action, form);
  }
}
