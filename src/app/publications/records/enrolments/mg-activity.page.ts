/*
 * Shows enrolments, either the user's own or those of his company, in three kinds. Activities and
 * the platform's own activities share the list `enrolments`, while sales of goods have another
 * endpoint and row type and so their own list, `goods`. The getter `list` picks between them by
 * `smallType`, and both loaders choose their path by the view. Handlers therefore set the signal
 * first and then restart `list`. Progress, periods and payability are worked out once, when a page
 * of rows arrives, and stay as they are until the rows are loaded again.
 */
import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import {
  EnrollPayState,
  InfoSecondType,
  type SentEnroll,
  type SpecialActivityEnroll,
} from '../../../../api/infomanage';
import { mapped } from '../../../core/api-result';
import type { Option } from '../../../core/constants';
import { EventBus } from '../../../core/event-bus';
import { OneAtATime } from '../../../core/one-at-a-time';
import { reasonOf } from '../../../core/reason-of';
import { ListEnd } from '../../../shared/lists/list-end';
import { PagedList } from '../../../shared/lists/paged-list';
import { LazyLoadBgDirective } from '../../../shared/media/lazy-load-bg.directive';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { PageHeader } from '../../../shared/page-header/page-header';
import { infoDetailRoute } from '../../../shared/publications/info-detail-route';
import { formatStrDate } from '../../../shared/text/dates';
import { enrollStates, reader } from '../../../shared/text/labels';
import { InfoTypeConversionPipe } from '../../../shared/text/pipes';
import { StateWord } from '../../../shared/widgets/state-word';
import { Tabs } from '../../../shared/widgets/tabs';
import { closedEnrolment } from '../../mine/enrolment/enrolment';
import { OwnRecords } from '../own-records';
import {
  activityProgress,
  type GoodsTimes,
  goodsTimes,
  platformProgress,
  type Progress,
  progressText,
} from './enrolment-times';

/**
 * `myActivities` asks by user, `allCompanies` by company.
 */
type View = 'myActivities' | 'allCompanies';
type Tab = 'onDeal' | 'onGoods' | 'onInteraction';

const payStates: Record<EnrollPayState, string> = {
  [EnrollPayState.UNPAID]: '（未付款）',
  [EnrollPayState.PAID]: '（已付款）',
  [EnrollPayState.NOT_REFUNDED]: '（未退款）',
  [EnrollPayState.REFUNDED]: '（已退款）',
  [EnrollPayState.BEING_REFUNDED]: '（退款中）',
};

/** `closed` says that its publisher has ended it or called it off. */
type Enrolment = SentEnroll & { day?: Progress; period: string; closed: string };
/**
 * `times` holds what was true when the row was loaded; it doesn't count down by itself.
 */
type GoodsEnrolment = SpecialActivityEnroll & { times: GoodsTimes };

/** When an activity is, or else when the user enrolled. */
function period({ infoStartDate, infoEndDate, createDate }: SentEnroll): string {
  // A start of 10 March 2027 and an end two days later give 2027.03.10~2027.03.12. Dates that
  // format to nothing are dropped before joining, so no lone `~` is left over.
  const dates = infoStartDate ? [infoStartDate, infoEndDate] : [createDate];
  return dates
    .map((date) => formatStrDate(date, 'YYYY.MM.DD'))
    .filter(Boolean)
    .join('~');
}

/** What the user, or his whole company, has enrolled in. */
@Component({
  selector: 'app-mg-activity',
  imports: [
    InfoTypeConversionPipe,
    IonContent,
    LazyLoadBgDirective,
    ListEnd,
    PageHeader,
    ResizeImgFullDirective,
    StateWord,
    Tabs,
  ],
  templateUrl: './mg-activity.page.html',
  styleUrls: ['../records.scss', './mg-activity.page.scss'],
})
export default class MgActivityPage extends OwnRecords {
  /**
   * Computed, so that the second view is offered according to `maySeeAll()` whenever that is read
   * anew.
   */
  protected readonly views = computed(() => {
    const own: Option<View>[] = [{ value: 'myActivities', text: '商品' }];
    return this.maySeeAll() ? [...own, { value: 'allCompanies' as const, text: '信息' }] : own;
  });
  protected readonly tabs: Option<Tab>[] = [
    { value: 'onDeal', text: '活动需求' },
    { value: 'onGoods', text: '订货组货' },
    { value: 'onInteraction', text: '平台活动' },
  ];
  protected readonly selectedNavType = signal<View>('myActivities');
  protected readonly smallType = signal<Tab>('onDeal');

  protected readonly enrolments = new PagedList<Enrolment>(10, async (pageNum, pageSize) => {
    // Kept from before the request: the user may change the tab while it runs, and the rows must
    // still be measured by the rule of the kind that was asked for.
    const isPlatforms = this.smallType() === 'onInteraction';
    const path = this.isOwn ? 'querymyinfoenrolls' : 'querycompanyinfoenrolls';
    const answer = await this.http.getData(`infomanage/infoenroll/${path}`, {
      ...this.page(pageNum, pageSize),
      ...(isPlatforms && { infoType: 3 }),
    });
    if (!answer.success) void this.dialogs.showToast(reasonOf(answer));
    // The two rules round differently. With 36 hours to go, an activity has 2 days left and one of
    // the platform 1.
    const progress = isPlatforms ? platformProgress : activityProgress;
    return mapped(answer, (rows) =>
      rows.map((row) => ({ ...row, day: progress(row), period: period(row), closed: closedEnrolment(row) })),
    );
  });
  /**
   * Needs no kind in its query, as its path serves sales of goods alone. Only the view changes the
   * path.
   */
  protected readonly goods = new PagedList<GoodsEnrolment>(10, async (pageNum, pageSize) => {
    const path = this.isOwn ? 'queryactivitiesenrollbyuserid' : 'queryactivitiesenrollbycompanyid';
    const answer = await this.http.getData(`infomanage/specialactivities/${path}`, this.page(pageNum, pageSize));
    if (!answer.success) void this.dialogs.showToast(reasonOf(answer));
    return mapped(answer, (rows) => rows.map((row) => ({ ...row, times: goodsTimes(row) })));
  });

  protected readonly formatStrDate = formatStrDate;
  protected readonly stateLabel = reader(enrollStates, '');
  protected readonly payStateLabel = reader(payStates, '');
  private readonly asking = new OneAtATime();

  constructor() {
    super();
    // An enrolment cancelled elsewhere leaves the list by its id, without a new request that would
    // lose the user's place. Sales in `goods` are not touched by this event.
    const cancelled = inject(EventBus).subscribe('enrollCancelled', (id) =>
      this.enrolments.remove(({ enrollId }) => enrollId === id),
    );
    // Without this the bus would go on calling a page that is gone.
    inject(DestroyRef).onDestroy(() => cancelled.unsubscribe());
  }

  /** Another user may not see what his colleagues have enrolled in. */
  protected begin(): void {
    // Goes back to the user's own enrolments but keeps the kind that was chosen last.
    this.switch('myActivities');
  }

  protected switch(view: View): void {
    this.selectedNavType.set(view);
    // Only the list in view is restarted. The other is read anew when its tab is chosen, so it
    // can't show rows of the former view.
    this.restart(this.list);
  }

  protected changeActivityType(tab: Tab): void {
    // Must come before `list` is read: the getter goes by this signal, and would otherwise restart
    // the list being left.
    this.smallType.set(tab);
    this.restart(this.list);
  }

  protected countdown({ infoSecondType, day }: Enrolment): string {
    // The code may be text or a number, hence the conversion. A missing one becomes NaN, matches
    // nothing and gives an empty text.
    return Number(infoSecondType) === InfoSecondType.PLATFORM_NEWS ? progressText(day) : '';
  }

  protected goTaskDetail({ infoId, infoType = '', infoSecondType = '' }: Enrolment): void {
    const page = infoDetailRoute({ infoType, secondType: infoSecondType });
    // A kind without a page of its own leaves the tap without effect.
    if (page) void this.pages.open(page, { infoId });
  }

  protected goToPromotionActivities(row: Enrolment): void {
    // `day` may be 0, which still has to be passed on, so it is compared with undefined and not
    // tested for truth. When it is undefined the key is left out altogether.
    void this.pages.open('/company-demand-publish/promotion-activities-edit-list', {
      enrollId: row.enrollId,
      bannerPath: row.bannerPath ?? '',
      startDate: row.infoStartDate ?? '',
      endDate: row.infoEndDate ?? '',
      infoType: row.infoType ?? '',
      ...(row.day !== undefined && { day: row.day }),
    });
  }

  /** No page pays, deletes or shows an enrolment in a sale of goods: customer service does. */
  protected async askService({ activitiesName }: GoodsEnrolment): Promise<void> {
    await this.asking.run(async () => {
      const message = '付款、删除或查看报名详情，请联系专属客服';
      const agrees = await this.dialogs.confirm({ header: activitiesName, message, ok: '联系客服', short: true });
      if (agrees) await this.pages.open('/my-tools/dedicated-service');
    });
  }

  private get list(): PagedList<Enrolment> | PagedList<GoodsEnrolment> {
    return this.smallType() === 'onGoods' ? this.goods : this.enrolments;
  }

  private get isOwn(): boolean {
    return this.selectedNavType() === 'myActivities';
  }

  private page(pageNum: number, pageSize: number) {
    // Both ids go along in either view; the path alone tells whose enrolments are wanted.
    return { pageNum, pageSize, companyId: this.http.getUserAccess()?.companyId, userId: this.http.viewer() };
  }
}
