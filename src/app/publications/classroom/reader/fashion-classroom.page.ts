/*
 * Shows two paged lists, the user's enrolments and his company's publications, one at a time
 * according to `collectionType`. `list` picks the current one, and restarting, asking again and
 * clearing go through it. `groups` turns its rows into `ClassroomRow`s, and a tap on a row's menu
 * puts that row into `selected`, from which `actions` derives what the sheet offers. Whatever
 * changes a list on the server starts it from its first page, while both lists share a mark in the
 * storage that tells whether the user came from the My tab.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add, ellipsisHorizontal, gridOutline, playCircle } from 'ionicons/icons';
import { RightCode } from '../../../../api/user';
import { settings } from '../../../../settings/settings';
import { AlbumState, AlbumType, type ContentAlbum, type OrderEnroll } from '../../../../api/classroom';
import { mapped, type Refused, succeeded } from '../../../core/api-result';
import type { Option } from '../../../core/constants';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { MyService } from '../../../shared/offered/my.service';
import { OneAtATime } from '../../../core/one-at-a-time';
import { atHand } from '../../../core/own-storage';
import { Pages } from '../../../core/pages';
import { loadFailure, reasonOf } from '../../../core/reason-of';
import { isApproved } from '../../../core/session/user-access';
import { CommonUtil } from '../../../shared/common-util';
import { BackToTop } from '../../../shared/lists/back-to-top';
import { ListEnd } from '../../../shared/lists/list-end';
import { PagedList } from '../../../shared/lists/paged-list';
import { onShownAgain } from '../../../shared/loading/shown-again';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { PageHeader } from '../../../shared/page-header/page-header';
import { albumRoute } from '../../../shared/publications/albums/album-route';
import { withUserCode } from '../../../shared/sharing/share-address';
import { Sheet } from '../../../shared/sheet';
import { Tabs } from '../../../shared/widgets/tabs';
import { isCourse } from '../codes';
import { type ClassroomRow, enrolledRow, publishedRow } from './classroom-row';
import { Enrolling } from './enrolling';
import { sharedAlbum } from './sharing';

/** Left by the My tab: "true" for somebody without a company. */
const COMES_FROM_MY_TAB = 'goFashionClassroom';
/** The right to publish for the classroom. */
const NO_RIGHT = 'gateway_access_schoolknowledge_busi';

type Segment = 'onEnroll' | 'onPublish';

/** What the user has enrolled in or subscribed to, and what his company publishes. */
@Component({
  selector: 'app-fashion-classroom',
  imports: [BackToTop, IonContent, IonIcon, ListEnd, PageHeader, ResizeImgFullDirective, Sheet, Tabs],
  templateUrl: './fashion-classroom.page.html',
  styleUrl: './fashion-classroom.page.scss',
})
export default class FashionClassroomPage {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly common = inject(CommonUtil);
  private readonly enrolling = inject(Enrolling);
  private readonly my = inject(MyService);
  private readonly content = viewChild.required(IonContent);
  /**
   * Shared by all actions of the sheet, so that a second tap can't start another request while the
   * first one runs.
   */
  private readonly acting = new OneAtATime();

  protected readonly segments: Option<Segment>[] = [
    { value: 'onEnroll', text: '我的报名订阅' },
    { value: 'onPublish', text: '发布管理' },
  ];
  protected readonly collectionType = signal<Segment>('onEnroll');
  protected readonly enrolments = new PagedList<OrderEnroll>(
    9,
    (pageNum, pageSize) => this.askEnrolments(pageNum, pageSize),
    'empty page',
  );
  protected readonly publications = new PagedList<ContentAlbum>(10, (pageNum, pageSize) =>
    this.askPublications(pageNum, pageSize),
  );
  /** Groups of rows with a line between them: what is pinned comes first. */
  protected readonly groups = computed(() => {
    // Publications are one group, even when there are none; only enrolments are split by pinning.
    if (this.collectionType() === 'onPublish') return [this.publications.rows.map(publishedRow)];
    // `Number` lets 1 and "1" match alike, and a null counts as not pinned.
    const withTop = (isTop: number) => this.enrolments.rows.filter((row) => Number(row.isTop) === isTop);
    // A group without rows is dropped, so no line is drawn beside nothing. Of nine rows with two
    // pinned come groups of 2 and 7; with none pinned there is a single group of 9.
    return [withTop(1), withTop(0)].map((rows) => rows.map(enrolledRow)).filter(({ length }) => length);
  });
  /**
   * Needs somebody signed in, an approved access and the classroom right, all three. It is
   * computed anew when a signal read here changes.
   */
  protected readonly mayPublish = computed(
    () =>
      !!this.http.viewer() && isApproved(this.http.getUserAccess()) && this.my.judgeFuncRolesById(RightCode.CLASSROOM),
  );

  protected readonly onShare = signal(false);
  protected readonly selected = signal<ClassroomRow | undefined>(undefined);
  /** What can be done with the selected row. */
  protected readonly actions = computed(() => {
    // Without an enrolment the row comes from the publications: it can be refreshed only while it
    // is published. An enrolled row can be pinned, shared and cancelled instead. What `run`
    // resolves to matters to `act`, which leaves the sheet open on false.
    const row = this.selected();
    if (!row) return [];
    const { enroll, isTop, albumState } = row;
    const share = { text: '分享', run: () => this.share(row) };
    if (!enroll) {
      return albumState === AlbumState.PUBLISHED ? [{ text: '刷新', run: () => this.refresh(row) }, share] : [share];
    }
    return [
      { text: isTop ? '取消置顶' : '置顶', run: () => this.pin(enroll, !isTop) },
      share,
      { text: isCourse(enroll.orderEnrollType) ? '取消报名' : '取消订阅', run: () => this.cancel(enroll) },
    ];
  });

  constructor() {
    addIcons({ add, ellipsisHorizontal, gridOutline, playCircle });
    // Called on the list itself and not through `restart()`, which reads the required `content`
    // query: that throws before the view exists. Publications aren't asked for until their tab is
    // chosen.
    void this.enrolments.restart();
    // An album may have been deleted or published meanwhile, and an enrolment cancelled.
    onShownAgain(() => this.list.askAgain());
  }

  /**
   * Follows `collectionType`, so whoever changes the segment has to set it before using this.
   */
  protected get list(): PagedList<OrderEnroll> | PagedList<ContentAlbum> {
    return this.collectionType() === 'onEnroll' ? this.enrolments : this.publications;
  }

  protected changeType(segment: Segment): void {
    // Comes first, because `restart` works on the list of whichever segment is set by then.
    this.collectionType.set(segment);
    // The sheet belongs to a row of the list that is being left.
    this.onShare.set(false);
    this.restart();
  }

  /**
   * An enrolment opens the page for readers, a publication the one for its publisher. `albumRoute`
   * may know no page for a type, and then nothing opens.
   */
  protected goDetail({ album: { albumId, albumType }, enroll }: ClassroomRow): void {
    const isAlbum = Number(albumType) === AlbumType.ALBUM;
    const own = isAlbum ? 'PublishFashionClassroomDetailPage' : 'PublishFashionClassroomShowDetailPage';
    const page = enroll ? albumRoute(albumType) : (`/infomodule/${own}` as const);
    if (page) void this.pages.open(page, { albumId });
  }

  protected openActions(row: ClassroomRow): void {
    // The row stays selected after the sheet closes; it is replaced when the next one is opened.
    this.selected.set(row);
    this.onShare.set(true);
  }

  protected goPublish(): void {
    void this.pages.open('/company-demand-publish/fashion-classroom-publish-module/fashion-classroom-publish');
  }

  protected goMore(): void {
    void this.pages.open('/third-party/third-party-page', { tabType: 'fashion' });
  }

  /**
   * Old rows go at once rather than when the answer arrives, so the reader never sees rows of the
   * former state under the new tab or after a pin.
   */
  private restart(): void {
    this.list.clear();
    void this.content().scrollToTop();
    void this.list.restart();
  }

  private async askEnrolments(pageNum: number, pageSize: number) {
    const userId = this.http.viewer();
    const page = { userId, pageNum, pageSize };
    const reply = await this.http.getData('infomanage/orderenroll/querysuccessorderenrolls', page);
    // Somebody of a company who has enrolled in nothing yet goes on to what his company publishes.
    const goesOn = reply.success && !reply.data.length && atHand.read(COMES_FROM_MY_TAB) === 'false';
    // The mark survives only a successful empty reply with "false" in it, and is then left for
    // `askPublications` to read. A failure, a page with rows or a "true" ends it here.
    if (!goesOn) atHand.remove(COMES_FROM_MY_TAB);
    // The user may have changed to the publications while this was on its way. The refusal is
    // still returned, so the list learns of it either way.
    if (!reply.success && this.collectionType() === 'onEnroll') void this.dialogs.showToast(reasonOf(reply));
    return reply;
  }

  private async askPublications(pageNum: number, pageSize: number) {
    const companyId = this.http.getUserAccess()?.companyId ?? '';
    const page = { userId: this.http.viewer(), companyId, pageNum, pageSize };
    const reply = await this.http.getData('infomanage/contentalbum/querymyalbums', page);
    // Has to be read before it is removed in the next line. Any value counts, "true" or "false";
    // only a missing mark is null. Later calls find none, so only the first one is taken as coming
    // from the My tab.
    const isFromMyTab = atHand.read(COMES_FROM_MY_TAB) !== null;
    atHand.remove(COMES_FROM_MY_TAB);
    return reply.success ? reply : this.explain(reply, isFromMyTab);
  }

  /** Whoever may not see the list has an empty one. Trying again wouldn't help him. */
  private explain(refused: Refused, isFromMyTab: boolean) {
    const { errorCode } = refused.data;
    // A refusal because of the company's state becomes an empty list without any message.
    if (errorCode === 'gateway_access_companystate_busi') return succeeded([]);
    const isForbidden = errorCode === NO_RIGHT;
    // Somebody who came from the My tab gets the reason of the refusal itself; others are told to
    // turn to the administrator of their company.
    const own = isForbidden && !isFromMyTab ? '没有学院管理权限，请联系企业管理员' : reasonOf(refused);
    // The user may be at the other list by now.
    if (this.collectionType() === 'onPublish') void this.dialogs.showToast(own);
    // Only the missing right is turned into an empty success. Other refusals stay failures for the
    // list to handle.
    return isForbidden ? succeeded([]) : refused;
  }

  /**
   * `isTop` is the state that is wanted, not the present one: `actions` passes the opposite of
   * what the row has.
   */
  private async pin({ orderEnrollId }: OrderEnroll, isTop: boolean): Promise<boolean> {
    const path = isTop ? 'toporderenroll' : 'canceltoporderenroll';
    const reply = await this.http.getData(`infomanage/orderenroll/${path}`, { orderEnrollId });
    // A pin moves the row to the other group and may change which rows a page holds, so the whole
    // list is asked for again. After a failure the false result keeps the sheet open for another
    // try.
    if (reply.success) this.restart();
    else void this.dialogs.showToast(loadFailure(reply));
    return reply.success;
  }

  private async refresh({ album: { albumId } }: ClassroomRow): Promise<void> {
    // Taken before the request: if the user has left by the time the answer comes, the page with
    // the packages must not open over another one.
    const isHere = this.pages.mark();
    // The last argument finds out whether the refresh took effect by comparing the first album of
    // the list with this one. An empty list gives undefined there, and so false.
    const reply = await this.http.doOnce('infomanage/contentalbum/directrefreshalbum', { albumId }, async () =>
      // It stands at the top from then on.
      mapped(
        await this.http.getData('infomanage/contentalbum/showalbumlist', { pageNum: 1, pageSize: 1, albumType: '' }),
        ([first]) => first?.albumId === albumId,
      ),
    );
    if (reply.success) return this.dialogs.showToast('刷新成功');
    if (reply.data.errorCode !== 'info_refresh_nopackage_busi') {
      return this.dialogs.showToast(reasonOf(reply));
    }
    // A service package has more of them.
    if (isHere()) await this.pages.open('/my-tools/combo-home');
  }

  private async share({ album, enroll, albumState }: ClassroomRow): Promise<void> {
    // Closed here already, since `act` would close it only when sharing is over.
    this.onShare.set(false);
    // The sheet offers sharing for unpublished albums too, and this is where they are turned down.
    // Enrolled rows pass whatever their state.
    if (!enroll && albumState !== AlbumState.PUBLISHED) return this.dialogs.showToast('只有已发布的专辑才能分享！');
    const route = `infomodule/${Number(album.albumType) === AlbumType.ALBUM ? 'FashionClassroomDetailPage' : 'FashionClassroomShowDetailPage'}`;
    const address = `${settings.shareBaseUrl}${route}?albumId=${album.albumId}`;
    // The address is a function because the code of the sharing user is added only when it is
    // called.
    await this.common.sharePage({ ...sharedAlbum(album), address: ({ userCode }) => withUserCode(address, userCode) });
  }

  /**
   * In an enrolment the album's id is found under `sellerInfoId`; it is renamed here to what
   * `Enrolling` takes.
   */
  private async cancel({
    orderEnrollType: chargeType,
    orderEnrollId,
    sellerInfoId: albumId,
  }: OrderEnroll): Promise<boolean> {
    const enroll = { chargeType, orderEnrollId, albumId };
    // Turned into a plain boolean, because `act` compares with false strictly: an undefined result
    // would close the sheet.
    return !!(await this.enrolling.cancel(enroll, async () => this.restart()));
  }

  /** One at a time, whatever is tapped. False keeps the sheet open, and so does another row that it shows by then. */
  protected act(run: () => Promise<unknown>): void {
    void this.acting.run(async () => {
      // Kept before anything is awaited, to be compared with the selection afterwards. If row A is
      // being cancelled and B is opened meanwhile, the sheet of B stays.
      const row = this.selected();
      if ((await run()) !== false && row === this.selected()) this.onShare.set(false);
    });
  }
}
