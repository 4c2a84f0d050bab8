/*
 * Shows one activity as a form whose rows depend on the chosen kind, and saves it as a draft, for
 * review or as a change to a published one. The form holds the values; the kind signal follows its
 * first field and decides which rows are built. A stored activity is patched into the form by the
 * same object that later sends it back. Each save runs in a fixed order: check the form, settle
 * the questions about the body and about taking the activity down, build what is sent, then leave
 * the page.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { type ActivityScene, InfoType } from '../../../../api/infomanage';
import { isOperator } from '../../../core/session/user-access';
import { isArticle } from '../../feed/detail/enrolling';
import type { ApiResult } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import { FormRows } from '../../../shared/forms/rows/form-rows';
import { needed, onDay, onOrOff, onWheel, picked, type Row, typed, type Way } from '../../../shared/forms/rows/row';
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
import {
  activityForm,
  activityProblem,
  activityToSend,
  type ActivityValues,
  activityValues,
  type SaveMode,
} from './activity-form';
import { activityKinds, CLOTHING_LINES, hasContact, hasSessions, needsAddress } from './activity-kinds';

/**
 * Upper limit of both date rows; their lower limits are worked out from today.
 */
const LAST_DAY = '2038-12-31';

/** Where a company writes an activity, or the platform one of its own: a new one, or one that is stored already. */
@Component({
  selector: 'app-activity-publish',
  imports: [BodyRows, FormRows, IonContent, LoadState, PageHeader],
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

  /**
   * The row's words are empty for null as well as for an empty list, so neither counts as filled;
   * three sessions read 已添加3场. Filling opens the sessions page with the present list and takes its
   * answer as the new value.
   */
  private readonly sessions: Way<ActivityScene[] | null, void> = {
    hint: '请添加',
    words: (list) => (list?.length ? `已添加${list.length}场` : ''),
    fill: (known) => {
      // The value may be null, but the query takes a list or nothing.
      const list = known ?? undefined;
      return this.pages.ask('/company-demand-publish/active-session', { list }, 'activeSessionCallBack');
    },
  };
  private readonly address: Way<ActivityValues['place'], void> = {
    hint: '请选择',
    // An empty province ends the expression with an empty string. Joining three empty parts would
    // give ",," and look like an address.
    words: ({ province, city, region }) => province && [province, city, region].join(','),
    fill: async (known) => {
      const query = { ...known, type: 'activity' };
      const place = await this.pages.ask('/company-demand-publish/map-page', query, 'ModifyAddresscallBack');
      // Only these four fields go into the form, whatever else the map page answers with.
      const { province, city, region, address } = place;
      return { province, city, region, address };
    },
  };

  private readonly user = this.http.getUserAccess();

  protected readonly activity_form = activityForm();
  private readonly fields = this.activity_form.controls;
  /**
   * valueChanges emits nothing until the first change, hence the initial value. Patching a stored
   * activity into the form emits too, so its kind arrives here just as one picked by hand does.
   */
  private readonly kind = toSignal(this.fields.secondType.valueChanges, { initialValue: '' });
  /**
   * Built anew whenever the kind changes, on the same controls. A row that drops out takes only
   * its display with it: what was entered stays in the form and is there again if the kind is
   * switched back.
   */
  protected readonly rows = computed((): Row<void>[] => {
    const { secondType, infoName, sceneInfo, startDate, endDate, place, infoBanner, companyLogo } = this.fields;
    const kind = this.kind();
    const sessions = picked('场次（选填）', sceneInfo, this.sessions);
    // The address is needed for OTHER_ACTIVITY, TRAINING and FESTIVAL. Kinds with sessions, such
    // as FORUM, have it marked 选填 instead.
    const times = [
      needed(onDay('开始时间', startDate, addDate(new Date(), 1), LAST_DAY)),
      needed(onDay('结束时间', endDate, addDate(new Date(), 2), LAST_DAY)),
      needed(picked(hasSessions(kind) ? '地址（选填）' : '地址', place, this.address), needsAddress(kind)),
    ];
    return [
      needed(onWheel('类型', secondType, { options: activityKinds(this.user ?? {}), labelOf: infoKindLabel })),
      needed(typed('主题', infoName, 140)),
      ...(hasSessions(kind) ? [sessions] : []),
      ...(isArticle(kind) ? [] : times),
      picked('广告图（选填）', infoBanner, this.formPages.banner),
      ...(isOperator(this.user) ? [picked('logo图（选填）', companyLogo, this.formPages.logo)] : []),
    ];
  });
  /**
   * Articles and FESTIVAL have no contact and no enrolment, which leaves them the clothing line
   * alone.
   */
  protected readonly furtherRows = computed((): Row<void>[] => {
    const { contact, canEnrol, threeType } = this.fields;
    const enrolment = [needed(picked('联系信息', contact, this.formPages.contact)), onOrOff('是否允许报名', canEnrol)];
    const line = onWheel('分类(选填)', threeType, { options: CLOTHING_LINES, labelOf: clothingLineLabel });
    return hasContact(this.kind()) ? [...enrolment, line] : [line];
  });

  /**
   * patchValue does not mark the form dirty, so loading a stored activity does not count as
   * unsaved input.
   */
  protected readonly edited = new EditedInfo(
    this.myActivity,
    InfoType.DEMAND,
    (info) => this.activity_form.patchValue(activityValues(info)),
    '查询失败',
  );
  /**
   * A missing parameter becomes NaN and so counts as not published. This flag comes from the
   * page's caller and picks the way of saving; the published state of the stored activity is asked
   * of edited.
   */
  protected readonly isPublished = computed(() => Number(this.changeType()) === 1);
  /**
   * Keeps the user's consent while the page lives, so that a second try after a failed save does
   * not ask again.
   */
  private mayBeDown = false;

  constructor() {
    holdsInput(() => this.activity_form.dirty);
  }

  protected async goDemandCustomTemplatePage(): Promise<void> {
    // Writing the body has a check mode of its own. The callback lets the activity be stored as a
    // draft from there, with the form's values at that moment.
    if (!this.maySave('body')) return;
    await this.bodyWriting.write(this.edited, this.activity_form.controls.body, () => this.send('savedraft'));
  }

  /** Saves a draft ("sava"), or hands the activity to the platform ("send"). */
  protected async nextStep(mode: 'sava' | 'send'): Promise<void> {
    // The order matters: the user is asked about dropping a body only once the form has passed its
    // check, and about taking the activity down only after that.
    if (!this.maySave(mode) || !(await this.bodyWriting.mayDropBody(this.fields.body))) return;
    if (!(await this.mayTakeDown())) return;
    const done = this.isPublished() ? '修改成功！' : mode === 'sava' ? '保存草稿成功' : '提交审核成功';
    const action = mode === 'sava' ? 'savedraft' : 'savecheck';
    // If the save fails, the page stays open and the form stays dirty, so nothing entered is lost.
    if (!(await this.publishing.save(() => this.send(action), done))) return;
    // Has to come before going back, because holdsInput looks at the dirty flag.
    this.activity_form.markAsPristine();
    await this.pages.back();
  }

  /** What people read, and have enrolled in, goes through another review: until then nobody finds it. */
  private async mayTakeDown(): Promise<boolean> {
    // No question is needed where the save goes through change, or where readers have nothing to
    // lose yet. Past this line something stored exists, which the assertion on latest() relies on.
    if (this.isPublished() || !this.edited.isPublished()) return true;
    const { enrollNum } = this.edited.latest()!;
    // Zero and a missing number are both falsy here and add nothing; 3 adds that the 3 people
    // enrolled cannot see it either.
    const enrolled = Number(enrollNum) ? `，已报名的${enrollNum}人也看不到` : '';
    const message = `该信息已发布，保存后会先下架，重新审核通过前读者看不到${enrolled}。您确定要继续吗?`;
    // Once the consent is true, ||= skips the dialog altogether. Anything but a clear yes becomes
    // false and stops the save.
    this.mayBeDown ||= !!(await this.asking.run(() => this.dialogs.confirm({ header: '友情提示', message })));
    return this.mayBeDown;
  }

  private maySave(mode: SaveMode): boolean {
    const problem = activityProblem(this.activity_form.getRawValue(), mode);
    // What is still missing turns red.
    if (problem) this.activity_form.markAllAsTouched();
    return this.edited.maySave(problem);
  }

  /**
   * The form is read when this runs, not when the callback is handed over, so later input is
   * included. For a published activity the action is ignored.
   */
  private send(action: 'savedraft' | 'savecheck'): Promise<ApiResult<unknown>> {
    const form = activityToSend(this.activity_form.getRawValue(), this.edited.infoId(), this.edited.stored.value());
    return this.isPublished() ? this.edited.change(form) : this.edited.send(action, form);
  }
}
