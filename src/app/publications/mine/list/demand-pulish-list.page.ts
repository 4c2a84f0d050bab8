/*
 * Shows a paged list of publications under one or two tabs: the user's own and, where he may see
 * them, his company's. Switching sets selectedNavType and restarts the list, whose loader reads
 * that signal to pick the request. A row leads to its detail page, or to a sheet that reports back
 * through hiddenBar. Changes made elsewhere are collected by takeChange, which either patches a
 * row or restarts the list.
 */
import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { addIcons } from 'ionicons';
import { add, ellipsisHorizontal } from 'ionicons/icons';
import { type InfoItem, InfoState, InfoType } from '../../../../api/infomanage';
import type { Option } from '../../../core/constants';
import { EventBus } from '../../../core/event-bus';
import { MsgChangeService } from '../../../core/msg-change.service';
import { reasonOf } from '../../../core/reason-of';
import { CommonUtil } from '../../../shared/common-util';
import { ListEnd } from '../../../shared/lists/list-end';
import { PagedList } from '../../../shared/lists/paged-list';
import { onShownAgain } from '../../../shared/loading/shown-again';
import { PageHeader } from '../../../shared/page-header/page-header';
import { publishChooser } from '../../../shared/publications/publish-chooser/publish-chooser';
import { InfoTypeConversionPipe, ShortDatePipe, ViewNumberConversionPipe } from '../../../shared/text/pipes';
import { StateWord } from '../../../shared/widgets/state-word';
import { Tabs } from '../../../shared/widgets/tabs';
import { companyDigest, sharedPublication } from '../../feed/detail/sharing';
import { publicationTitle } from '../../feed/detail/titles';
import { PublishSteps } from '../../publishing/guides/publish-steps';
import { OwnRecords } from '../../records/own-records';
import { infoStateLabel } from '../info-state';
import { changedRows } from './changed-rows';
import { type Closing, RefreshStickComponent } from './refresh-stick.component';

const ABOUT =
  '发布活动（订货会、论坛、会展等）、需求（找品牌商、找原创设计、找零售商、找购物中心），平台将自动匹配资源并主动推送给对方，您将能收到意向者的报名或反馈';
const STEPS = [
  '发布活动需求\n(点击右上角 + )',
  '平台审核',
  '平台匹配资源\n主动推荐',
  '意向者报名\n或合作反馈',
  '收到报名或\n合作反馈',
];

type Tab = 'myPublish' | 'allCompanies';

/** What the user, or his whole company, has published and is about to. */
@Component({
  selector: 'app-demand-pulish-list',
  imports: [
    InfoTypeConversionPipe,
    IonContent,
    IonIcon,
    IonRefresher,
    IonRefresherContent,
    ListEnd,
    PageHeader,
    PublishSteps,
    RefreshStickComponent,
    ShortDatePipe,
    StateWord,
    Tabs,
    ViewNumberConversionPipe,
  ],
  templateUrl: './demand-pulish-list.page.html',
  styleUrl: './demand-pulish-list.page.scss',
})
export default class DemandPulishListPage extends OwnRecords {
  private readonly common = inject(CommonUtil);
  private readonly changes = inject(MsgChangeService);

  /**
   * The second tab is there only while maySeeAll holds, and comes or goes with it.
   */
  protected readonly tabs = computed(() => {
    const own: Option<Tab>[] = [{ value: 'myPublish', text: '我的发布' }];
    return this.maySeeAll() ? [...own, { value: 'allCompanies' as const, text: '企业全部' }] : own;
  });
  protected readonly selectedNavType = signal<Tab>('myPublish');
  /**
   * The loader reads the tab and the user anew for each page, so a page asked for after a switch
   * belongs to the new tab. The last function tells rows apart by their infoId.
   */
  protected readonly infoList = new PagedList<InfoItem>(
    9,
    async (pageNum, pageSize) => {
      const page = { pageNum, pageSize };
      // The empty object keeps the destructuring from failing when there is no access data; userId
      // is then ''.
      const { userId = '', companyId } = this.http.getUserAccess() ?? {};
      const answer = await (this.selectedNavType() === 'myPublish'
        ? this.http.getData('infomanage/infomanage/querymyinfolist', { userId, ...page })
        : this.http.getData('infomanage/infomanage/querycompanyinfolist', { companyId, ...page }));
      // A failed answer is shown here and still returned, so that the list learns of the failure
      // too.
      if (!answer.success) void this.dialogs.showToast(reasonOf(answer, '网络异常！'));
      return answer;
    },
    'empty page',
    ({ infoId }) => infoId,
  );
  /** The row whose sheet is open, or was last. */
  protected readonly chosen = signal<InfoItem | undefined>(undefined);
  /**
   * Kept apart from chosen, so that closing the sheet leaves the row in place: sharePage reads it
   * after the sheet has closed.
   */
  protected readonly isSheetOpen = signal(false);

  /**
   * The template reaches only members of the class, so the enum and the module's constants are
   * repeated as fields.
   */
  protected readonly InfoState = InfoState;
  protected readonly ABOUT = ABOUT;
  protected readonly STEPS = STEPS;
  protected readonly infoStateLabel = infoStateLabel;

  constructor() {
    super();
    addIcons({ add, ellipsisHorizontal });
    // Changes are collected both on return to this page and on the event; takeChange does nothing
    // when no change is waiting.
    onShownAgain(() => this.takeChange());
    const news = inject(EventBus).subscribe('update-demand-publish-list', () => this.takeChange());
    // Ends the subscription with the page, or takeChange could still run for a page that is gone.
    inject(DestroyRef).onDestroy(() => news.unsubscribe());
  }

  /** Another user may not see what his colleagues have published. */
  protected begin(): void {
    this.switch('myPublish');
  }

  protected switch(tab: Tab): void {
    // The tab has to be set first, because the loader reads it when the restart asks for a page.
    this.selectedNavType.set(tab);
    this.restart(this.infoList);
  }

  protected async doRefresh({ target }: RefresherCustomEvent): Promise<void> {
    // The refresher keeps turning until complete is called, so the list is awaited first.
    await this.infoList.restart();
    await target.complete();
  }

  protected async myAdd(): Promise<void> {
    if (this.http.loginAlert()) await this.dialogs.modal(publishChooser);
  }

  protected goDetailPage(info: InfoItem): void {
    const { infoId, infoType, secondType } = info;
    // indexOf compares by identity: info has to be the very object held in rows, or the index is
    // -1.
    const query = { infoId, index: this.infoList.rows.indexOf(info) };
    // Number makes a type that came as text comparable with the enum. Only an activity's page is
    // given secondType as well.
    if (Number(infoType) !== InfoType.ACTIVITY) {
      void this.pages.open('/company-demand-publish/demand-publish-detail', query);
    } else void this.pages.open('/company-demand-publish/new-activity-publish-detail', { ...query, secondType });
  }

  protected showBar(info: InfoItem): void {
    this.chosen.set(info);
    this.isSheetOpen.set(true);
  }

  /**
   * '关闭' matches neither branch, so a plain closing changes nothing here.
   */
  protected hiddenBar(closing: Closing): void {
    if (closing === 'share') this.sharePage();
    if (closing === '刷新成功') void this.infoList.restart();
  }

  private sharePage(): void {
    // Relies on showBar having set the row before the sheet reports 'share'.
    const info = this.chosen()!;
    const digest = companyDigest(info, publicationTitle(info.secondType));
    void this.common.sharePage(sharedPublication(info, Number(info.infoType) !== InfoType.ACTIVITY, digest));
  }

  /** What has become of a publication on the pages over this one. */
  private takeChange(): void {
    const change = this.changes.getChange('myDetail');
    // A new or deleted publication shifts the rows and their pages, so the list is read from its
    // start. Any other change is laid over the loaded rows, which keeps the pages read so far.
    if (change?.type === 'new' || change?.type === 'delete') void this.infoList.restart();
    else if (change) this.infoList.rows = changedRows(this.infoList.rows, change);
  }
}
