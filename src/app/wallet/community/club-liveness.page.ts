/*
 * Shows the user's people in three lists, one for each upper tab, and each with its own pages. The
 * methods that handle a tab store the choice in a signal and then call `getList`, which begins the
 * list now shown with the filter it needs; the signals alone fetch nothing. The first list has
 * lower tabs for people with and without orders, and its replies also bring the counts for their
 * captions. The third list is narrowed by a month.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { informationCircleOutline } from 'ionicons/icons';
import type { CommunityCounts, Member } from '../../../api/community';
import { mapped } from '../../core/api-result';
import type { Option } from '../../core/constants';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { dial } from '../../phone/dialler';
import { ListEnd } from '../../shared/lists/list-end';
import { PageHeader } from '../../shared/page-header/page-header';
import { Tabs } from '../../shared/widgets/tabs';
import { monthOf } from '../calendar';
import { OwnList } from '../own-list';
import { memberGradeLabel } from '../user-grade';
import { memberName } from './member-name';

type BigType = 'clubUser' | 'mouthLiveness' | 'transactionData';
type SmallType = 'hadSell' | 'unsell';

const PAGE_SIZE = 20;

/** The people whom the user has brought to the platform, and what they buy. */
@Component({
  selector: 'app-club-liveness',
  imports: [IonContent, IonIcon, ListEnd, PageHeader, Tabs],
  templateUrl: './club-liveness.page.html',
  styleUrls: ['./tabs.scss', './club-liveness.page.scss'],
})
export default class ClubLivenessPage {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);

  private readonly asking = new OneAtATime();

  protected readonly bigTabs: Option<BigType>[] = [
    { value: 'clubUser', text: '社群用户' },
    { value: 'mouthLiveness', text: '本月活跃' },
    { value: 'transactionData', text: '直邀团队' },
  ];
  protected readonly bigType = signal<BigType>('clubUser');
  protected readonly smallType = signal<SmallType>('hadSell');
  protected readonly hadSell = computed(() => this.smallType() === 'hadSell');
  /**
   * Three entries counted back from the current month. The caption has two digits, so month 2
   * reads "02月", while the first day of the month is the value that the request gets.
   */
  protected readonly monthList = [0, 1, 2].map((back) => {
    const { firstDay: value, number } = monthOf(new Date(), back);
    return { text: `${String(number).padStart(2, '0')}月`, value };
  });
  protected readonly selectMonthActive = signal(this.monthList[0].value);
  protected readonly isShowTripDetail = signal(false);

  /**
   * Empty until the first reply, when the captions show no number: "未开单（）".
   */
  protected readonly clubLiveness = signal<Partial<CommunityCounts>>({});
  protected readonly smallTabs = computed((): Option<SmallType>[] => [
    { value: 'hadSell', text: `社群用户（已开单${this.clubLiveness().tradedNum ?? ''}）` },
    { value: 'unsell', text: `未开单（${this.clubLiveness().untradedNum ?? ''}）` },
  ]);
  /**
   * The filter is the `userState` of the request: 2 for people who have ordered, 1 for those who
   * haven't.
   */
  protected readonly clubLivenessList = new OwnList<Member, 1 | 2>(
    PAGE_SIZE,
    async ({ userId }, pageNumber, pageSize, userState) => {
      const request = { userId, pageNumber, pageSize, userState };
      const page = await this.http.getData('user/userrelate/comminitydirecttradedlist', request);
      // The counts come along with the rows, so each successful page renews them; a failed one
      // leaves the former counts in the captions.
      if (page.success) this.clubLiveness.set(page.data);
      // A reply without the list counts as a page without rows.
      return mapped(page, ({ directInviteList }) => directInviteList ?? []);
    },
  );
  protected readonly clubAllListShow = new OwnList<Member>(PAGE_SIZE, ({ userId }, pageNumber, pageSize) =>
    this.http.getData('user/userrelate/userdirectinvitelist', { userId, pageNumber, pageSize }),
  );
  /**
   * Takes the first day of the chosen month as `yearMonth`. The page number is called `pageNum`
   * here, but `pageNumber` in the two requests above.
   */
  protected readonly transactionList = new OwnList<Member, string>(
    PAGE_SIZE,
    ({ userId }, pageNum, pageSize, yearMonth) =>
      this.http.getData('user/userrelate/querydirectinvitationtrade', { userId, pageNum, pageSize, yearMonth }),
  );

  protected readonly nameOf = memberName;
  protected readonly gradeLabel = memberGradeLabel;
  protected readonly places = ['diyi', 'dier', 'disan'];

  /**
   * The first tab has to be started here, since `getList` otherwise runs only after a tap.
   */
  constructor() {
    addIcons({ informationCircleOutline });
    this.getList();
  }

  protected choiceBigType(bigType: BigType): void {
    // Set before `getList`, which reads this signal to find the list to begin. The other two lists
    // keep what they hold until their own tab is chosen again.
    this.bigType.set(bigType);
    this.getList();
  }

  protected choiceSmallType(smallType: SmallType): void {
    this.smallType.set(smallType);
    this.getList();
  }

  protected choiceMonth(value: string): void {
    // Stays chosen when the user goes to another upper tab and back, because `getList` reads it
    // again.
    this.selectMonthActive.set(value);
    this.getList();
  }

  protected controlTripDetail(): void {
    this.isShowTripDetail.update((isShown) => !isShown);
  }

  protected async phoneClick(phone: string): Promise<void> {
    // The question goes through `asking` so that repeated taps don't stack up dialogs. Without a
    // clear yes nothing is dialled.
    const isWanted = await this.asking.run(() => this.dialogs.confirm({ header: '是否拨打电话?', short: true }));
    if (isWanted) dial(phone);
  }

  /** Begins the list of the shown tab anew. */
  private getList(): void {
    // Exactly one list begins per call. The lower tab matters only for the first list and the
    // month only for the third.
    if (this.bigType() === 'clubUser') this.clubLivenessList.begin(this.hadSell() ? 2 : 1);
    else if (this.bigType() === 'mouthLiveness') this.clubAllListShow.begin();
    else this.transactionList.begin(this.selectMonthActive());
  }
}
