/*
 * Gathers the figures of the wallet's front page, each loaded by itself, so that one failure
 * leaves the others standing. All of them hang on the owner of the account, which is undefined for
 * visitors. The chart is a separate path: it waits for the marketing switch and a short delay,
 * then follows the chosen tab through getTimeEarning, which turns three different answers into one
 * DaySeries. Coming back to the page reloads the figures but not the chart.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { giftOutline, headsetOutline, ribbonOutline, schoolOutline, shareSocialOutline } from 'ionicons/icons';
import type { AccountOwner } from '../../../api/pay';
import { type ApiResult, mapped } from '../../core/api-result';
import type { Option } from '../../core/constants';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { pause } from '../../core/pause';
import { reasonOf } from '../../core/reason-of';
import { ServerConstants } from '../../core/server-constants';
import { ClubBar } from '../../shared/community/club-bar';
import { type Loaded, loaded } from '../../shared/loading/loaded';
import { onShownAgain } from '../../shared/loading/shown-again';
import { LazyLoadBgDirective } from '../../shared/media/lazy-load-bg.directive';
import { PageHeader } from '../../shared/page-header/page-header';
import { isMarketingShown } from '../../shared/store-review';
import { amountOf, money } from '../../shared/text/numbers';
import { shortName } from '../../shared/text/words';
import { Tabs } from '../../shared/widgets/tabs';
import { lastSevenDays, monthOf } from '../calendar';
import { CashAccount } from '../cash-account';
import { byDay, type DaySeries, SevenDays } from '../charts/seven-days';
import { ownGradeLabel } from '../user-grade';
import { earnedByDay, earnedInMonth } from './earnings';
import { RollingNumber } from './rolling-number';

/**
 * These values both mark the tabs and choose the request in getTimeEarning, where 'earnNum' is the
 * case left over at the end.
 */
type SeriesKind = 'saleNum' | 'earnNum' | 'peasonNum';

/** The figures come first. */
const CHART_DELAY = 500;

/** The front page of the wallet: what the user has, and what his community earns him. */
@Component({
  selector: 'app-my-asset',
  imports: [ClubBar, IonContent, IonIcon, LazyLoadBgDirective, PageHeader, RollingNumber, SevenDays, Tabs],
  templateUrl: './my-asset.page.html',
  styleUrl: './my-asset.page.scss',
})
export default class MyAssetPage {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  /**
   * Has to stand above the figures: fields are initialised from top to bottom, and figures() reads
   * account.owner at once.
   */
  private readonly account = inject(CashAccount);
  protected readonly pages = inject(Pages);

  /**
   * Reading owner() ties this to the sign-in, so it becomes null when the user signs out.
   */
  protected readonly user = computed(() => (this.account.owner() ? this.http.getUserAccess() : null));
  protected readonly name = computed(() => shortName(this.user()?.userName));

  protected readonly myEarning = this.figures((owner) => this.http.getData('pay/cashaccount/myassets', owner));
  protected readonly baseMsg = this.figures(({ userId }) =>
    this.http.getData('user/userrelate/spotuserinfo', { userId }),
  );
  protected readonly clubDetail = this.figures(({ userId }) =>
    this.http.getData('user/userrelate/usercommunityinfolately', { userId }),
  );
  /**
   * The first day is worked out at each request, so a reload after the turn of the month asks for
   * the new month. The rows are summed here into the month's total and today's.
   */
  protected readonly monthEarning = this.figures(async (owner) =>
    mapped(
      await this.http.getData('pay/cashaccountrecord/getmyrecordlistthismonth', {
        ...owner,
        startDate: monthOf(new Date()).firstDay,
        changeType: '',
      }),
      earnedInMonth,
    ),
  );
  protected readonly rebate = computed(() => money(this.myEarning.value()?.rebate));
  protected readonly myCoupon = this.figures((owner) =>
    this.http.getData('marketing/couponcompany/getcouponnumberbyuserid', owner),
  );

  protected readonly isMarketingShow = signal(false);
  /**
   * Turns true once, after CHART_DELAY, and is never reset.
   */
  private readonly isChartDue = signal(false);
  /**
   * Taken once for the life of the page, so that the labels under the bars and the period asked
   * for stay the same seven days.
   */
  private readonly week = lastSevenDays();
  protected readonly days = this.week.labels;
  protected readonly tabs: Option<SeriesKind>[] = [
    { value: 'saleNum', text: '社群交易额' },
    { value: 'earnNum', text: '社群收益' },
    { value: 'peasonNum', text: '社群用户新增' },
  ];
  protected readonly labelSeleteType = signal<SeriesKind>('saleNum');
  /**
   * The question is undefined until marketing is shown, the delay is over and somebody is signed
   * in; from then on it is the chosen tab, and choosing another one changes it. These conditions
   * may come true in any order.
   */
  protected readonly series = loaded(
    () => (this.isMarketingShow() && this.isChartDue() && this.account.owner() ? this.labelSeleteType() : undefined),
    (kind) => this.getTimeEarning(kind),
    (failure) => this.dialogs.showToast(reasonOf(failure, '网络异常')),
  );

  constructor() {
    addIcons({
      giftOutline,
      headsetOutline,
      ribbonOutline,
      schoolOutline,
      shareSocialOutline,
    });
    // inject() works only while the constructor runs, so ServerConstants is fetched here and not
    // inside then().
    void isMarketingShown(inject(ServerConstants)).then((isShown) => this.isMarketingShow.set(isShown));
    void pause(CHART_DELAY).then(() => this.isChartDue.set(true));
    onShownAgain(() => this.getMyDetail());
  }

  protected readonly gradeLabel = ownGradeLabel;
  protected readonly amountOf = amountOf;

  protected choiceLabelSeleteType(kind: SeriesKind): void {
    // Setting a signal to the value it already has tells nobody, so a second tap on the same tab
    // has to reload explicitly. It does nothing while a request is under way. The comparison must
    // come before set(), after which the two would always be equal.
    if (this.labelSeleteType() === kind && !this.series.loading()) void this.series.reload();
    this.labelSeleteType.set(kind);
  }

  protected toLeaderPage(type: 'tutor' | 'service'): void {
    // Until the user's info has loaded, the page gets an empty object and not undefined.
    void this.pages.open('/my-setting/club-my-supervisor', { msg: this.baseMsg.value() ?? {}, type });
  }

  protected giftticket(): void {
    // Visitors stay here: the page opens only if loginAlert() answers with a true value.
    if (this.http.loginAlert()) void this.pages.open('/place-order/coupon-receive-center');
  }

  private getMyDetail(): void {
    // The requests run side by side and none is awaited. A new figure has to be added to this
    // list, or it keeps its old value when the page is shown again.
    for (const one of [this.myEarning, this.baseMsg, this.clubDetail, this.monthEarning, this.myCoupon])
      void one.reload();
  }

  /**
   * Ties a request to the owner of the account, and shows a toast with the reason when it fails.
   * `ask` gets the whole owner, so a request that wants only the userId has to pick it out.
   */
  private figures<T>(ask: (owner: AccountOwner) => Promise<ApiResult<T>>): Loaded<T> {
    return loaded(this.account.owner, ask, (failure) => this.dialogs.showToast(reasonOf(failure, '网络异常')));
  }

  private async getTimeEarning(kind: SeriesKind): Promise<ApiResult<DaySeries>> {
    // The `!` relies on `series`, whose question stays undefined as long as there is no owner.
    const { userId } = this.account.owner()!;
    const { start: startDate, end: endDate } = this.week;
    const window = { userId, startDate, endDate };
    // Rows come only for some days, and byDay fills the gaps: with labels 5/9 and 5/10, a single
    // row of 120 for 5/10 gives [0, 120].
    if (kind === 'saleNum') {
      return mapped(
        await this.http.getData('user/userrelate/usertradeddata', { ...window, recordType: 5 }),
        (rows) => ({
          name: '销售额',
          values: byDay(this.days, rows, ({ tradedAmount }) => tradedAmount),
        }),
      );
    }
    if (kind === 'peasonNum') {
      return mapped(
        await this.http.getData('user/userrelate/userinvitedata', { ...window, recordType: 3 }),
        (rows) => ({
          name: '人数',
          values: byDay(this.days, rows, ({ userAmount }) => userAmount),
        }),
      );
    }
    // Earnings come as two lists, the community's and the user's own orders, which earnedByDay
    // adds up for each day. This request takes no recordType.
    return mapped(await this.http.getData('pay/cashaccountinto/getmycashstatisticsbyday', window), (earnings) => ({
      name: '利润',
      values: earnedByDay(this.days, earnings),
    }));
  }
}
