/*
 * Shows one enrolment to the side that looks at it and lets its sender edit or withdraw it.
 * `editFlag` chooses the request and the title, and rules out withdrawal for the publisher. What
 * the page shows is computed from `Mydata`, which is loaded by `enrollId` and fetched again when
 * the page is shown again. Withdrawing leads from a question through the request to an event on
 * the `EventBus`, and then back to the list of activities.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { callOutline } from 'ionicons/icons';
import type { ActivityScene } from '../../../../api/infomanage';
import { Dialogs } from '../../../core/dialogs';
import { EventBus } from '../../../core/event-bus';
import { isSet } from '../../../core/flags';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import { reasonOf } from '../../../core/reason-of';
import { CommonUtil } from '../../../shared/common-util';
import { CompanyProfile } from '../../../shared/companies/company-profile';
import { LoadState } from '../../../shared/loading/load-state';
import { loaded } from '../../../shared/loading/loaded';
import { onShownAgain } from '../../../shared/loading/shown-again';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { PageHeader } from '../../../shared/page-header/page-header';
import { PublicationBody } from '../../../shared/publications/body/publication-body';
import { readJson } from '../../../shared/text/json';
import { partsOf } from '../../../shared/text/words';
import { isGone } from '../../lost-answers';
import { ContactAccess } from '../audience/contact-access';
import { closedEnrolment, isActivityEnrolment, withdrawal } from './enrolment';

/** An enrolment: for the publisher who has got it, or for the user who has sent it. */
@Component({
  selector: 'app-promotion-activities-edit-list',
  imports: [IonContent, IonIcon, LoadState, PageHeader, PublicationBody, ResizeImgFullDirective],
  templateUrl: './promotion-activities-edit-list.page.html',
  styleUrl: './promotion-activities-edit-list.page.scss',
})
export default class PromotionActivitiesEditListPage {
  readonly enrollId = input<string>();
  /** The publisher looks at it. */
  readonly editFlag = input(false, { transform: isSet });
  /**
   * Counts only where the loaded enrolment doesn't settle its kind.
   */
  readonly infoType = input<string>();
  /**
   * With `endDate` it decides whether an activity can be withdrawn from; if both are missing, that
   * isn't offered.
   */
  readonly startDate = input<string>();
  readonly endDate = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly events = inject(EventBus);
  private readonly access = inject(ContactAccess);
  private readonly common = inject(CommonUtil);
  private readonly profile = inject(CompanyProfile);

  /**
   * The same id goes to one of two requests, depending on whether the publisher or the sender is
   * looking.
   */
  protected readonly Mydata = loaded(
    () => this.enrollId() || undefined,
    (enrollId) =>
      this.editFlag()
        ? this.http.getData('infomanage/infoenroll/showenrolldetails', { enrollId })
        : this.http.getData('infomanage/infoenroll/querymyenrolldetails', { enrollId }),
  );
  /**
   * Has an answer before the data arrive, from `infoType` alone, and may change once they do.
   */
  protected readonly isActivity = computed(() => isActivityEnrolment(this.infoType(), this.Mydata.value()));
  protected readonly title = computed(() => {
    if (!this.editFlag()) return '我的报名';
    return this.isActivity() ? '活动报名' : '合作报名';
  });
  /**
   * `join` writes missing parts as nothing, so an enrolment without an address gives an empty
   * string.
   */
  protected readonly place = computed(() => {
    const { contactProvince, contactCity, contactRegion, contactAddress } = this.Mydata.value() ?? {};
    return [contactProvince, contactCity, contactRegion, contactAddress].join('');
  });
  /**
   * Anything that isn't an array counts as no scenes, so the result can always be looped over.
   */
  protected readonly scenes = computed(() => {
    const scenes = readJson<ActivityScene[]>(this.Mydata.value()?.sceneInfo);
    return Array.isArray(scenes) ? scenes : [];
  });
  protected readonly imgList = computed(() => partsOf(this.Mydata.value()?.bidPicture));
  /** By what name the user may take it back; an activity that runs keeps those who have enrolled. */
  protected readonly withdrawal = computed(() => {
    if (this.editFlag() || !this.Mydata.value()) return undefined;
    return this.isActivity() ? withdrawal(this.startDate(), this.endDate(), Date.now()) : '取消报名';
  });
  /**
   * A field, because a template can't reach an imported function by itself.
   */
  protected readonly closedEnrolment = closedEnrolment;
  protected readonly cancelling = new OneAtATime();

  constructor() {
    addIcons({ callOutline });
    // It may have been edited.
    onShownAgain(() => this.Mydata.loading() || void this.Mydata.reload());
  }

  /**
   * Needs loaded data, as `goPromotionApply` does: both read `Mydata` without a check.
   */
  protected goCompanyPage(): void {
    void this.profile.open(this.Mydata.value()!);
  }

  protected phoneClick(phone: string): void {
    void this.access.phoneClick(phone);
  }

  protected enlarge({ target }: Event): void {
    void this.common.enlarge(target as HTMLImageElement);
  }

  protected async cancleRegistration(): Promise<void> {
    // The question is asked within the run, so that `cancelling` covers it as well as the request.
    await this.cancelling.run(async () => {
      const message = '你确定要取消这次报名活动了吗';
      if (!(await this.dialogs.confirm({ header: '取消报名', message, short: true }))) return;
      const enrollId = this.enrollId()!;
      // Marked before the request goes out, so that the end can tell whether the user is still
      // here.
      const isThere = this.pages.mark();
      // The last argument looks whether the enrolment is gone, which shows that a cancellation has
      // taken effect even without its answer.
      const reply = await this.http.doOnce('infomanage/infoenroll/cancelenroll', { enrollId }, () =>
        isGone(this.http.getData('infomanage/infoenroll/querymyenrolldetails', { enrollId })),
      );
      if (!reply.success) return this.dialogs.showToast(reasonOf(reply));
      void this.dialogs.showToast('取消报名成功');
      // Comes before the way back and doesn't depend on it: listeners learn the id even if the
      // user has left this page.
      this.events.publish('enrollCancelled', enrollId);
      if (isThere()) await this.pages.back('/infomodule/MgActivityPage');
    });
  }

  /**
   * Hands the form page its ids through the query, with the publication's id as `activitiesId`.
   * The type is the loaded one, not that of the address, and is sent empty where it is missing.
   */
  protected goPromotionApply(): void {
    const { enrollId, userId, infoId, companyId, infoType = '' } = this.Mydata.value()!;
    const query = { enrollId, userId, activitiesId: infoId, companyId, infoType };
    void this.pages.open('/company-demand-publish/promotion-activities-edit', query);
  }
}
