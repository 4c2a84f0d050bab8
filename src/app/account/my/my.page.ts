import { type AfterViewInit, Component, type ElementRef, inject, type OnDestroy, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import {
  chevronForward,
  giftOutline,
  headsetOutline,
  peopleOutline,
  settingsOutline,
  shareSocialOutline,
} from 'ionicons/icons';
import { APP_VERSION } from '../../core/constants';
import { Dialogs } from '../../core/dialogs';
import { Pages } from '../../core/pages';
import { HttpUtil } from '../../core/http-util';
import { Identity } from '../../core/identity';
import { ServerConstants } from '../../core/server-constants';
import { SessionEnd } from '../../core/session/session-end';
import type { UserAccess } from '../../../api/user';
import { isIOS } from '../../phone/system';
import { CommonUtil } from '../../shared/common-util';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import type { ShareOptions } from '../../shared/sharing/page-sharing';
import { companyStateLabel, companyTypeLabel } from '../../shared/text/labels';
import { groupedMoney, money } from '../../shared/text/numbers';
import * as menus from './menus';
import { invitation } from './invitation';
import { MenuGrid } from './menu-grid';

/** Where a company's people learn why it is frozen. */
const companyPaths = new Map([
  ['1', 'company/brandsinfo/querybrandbycompanyid'],
  ['2', 'company/studio/checkstudiobycompanyid'],
  ['3', 'company/channelsinfo/querychannelsinfovbycompanyid'],
  ['4', 'company/mall/querymycompany'],
] as const);

/** The My tab: who is signed in, his money, his orders and everything else that is his. */
@Component({
  selector: 'app-my',
  templateUrl: './my.page.html',
  styleUrl: './my.page.scss',
  imports: [IonContent, IonIcon, MenuGrid, ResizeImgFullDirective],
})
export default class MyPage implements AfterViewInit, OnDestroy {
  private readonly http = inject(HttpUtil);
  private readonly identity = inject(Identity);
  private readonly constants = inject(ServerConstants);
  private readonly sessionEnd = inject(SessionEnd);
  private readonly dialogs = inject(Dialogs);
  private readonly commonUtil = inject(CommonUtil);
  private readonly pages = inject(Pages);
  readonly menus = menus;

  userAccess: UserAccess | null = null;
  tempCompanyType = '';
  supplierCode = '';
  /** What of the menus this user gets to see. */
  blocks: menus.MenuBlock[] = [];

  /** Missing until they are known. */
  myAssetMsg?: { amount?: number; unreachAmount?: number; rebate?: number };
  baseMsg?: { communityNum?: number };
  isShowRebate = false;
  /** False while Apple's store looks at this very version. */
  isMarketingShow = !isIOS();

  /** The head has begun to slide under the bar, which then shows the name. */
  isScrolled = false;
  private readonly brink = viewChild.required<ElementRef<HTMLElement>>('brink');
  private readonly scrolling = new IntersectionObserver(([{ isIntersecting }]) => (this.isScrolled = !isIntersecting));

  constructor() {
    addIcons({ chevronForward, giftOutline, headsetOutline, peopleOutline, settingsOutline, shareSocialOutline });
    if (isIOS()) void this.readStoreReview();
  }

  ngAfterViewInit() {
    this.scrolling.observe(this.brink().nativeElement);
  }

  ngOnDestroy() {
    this.scrolling.disconnect();
  }

  ionViewWillEnter() {
    const before = this.userAccess;
    this.userAccess = this.http.getUserAccess();
    if (this.userAccess?.userId !== before?.userId) {
      // They were somebody else's.
      this.myAssetMsg = this.baseMsg = undefined;
      this.supplierCode = '';
    }
    this.identity.complete(this.userAccess);
    this.tempCompanyType = this.identity.companyType;
    this.arrange();
    void this.amISupplier();
    if (this.userAccess) void this.refresh(this.userAccess);
  }

  get view() {
    return this.http.isLogin() ? menus.viewOf(this.userAccess) : 'visitor';
  }

  get portrait() {
    return this.view === 'visitor' ? '' : this.userAccess?.userPhoto;
  }

  get name() {
    const name = this.userAccess?.userName ?? '';
    return name.length > 8 ? `${name.slice(0, 8)}...` : name;
  }

  get typeLabel() {
    return this.view === 'company'
      ? companyTypeLabel(this.userAccess?.companyType)
      : companyTypeLabel(this.tempCompanyType) || menus.identityChoice.text;
  }

  get stateLabel() {
    return companyStateLabel(this.userAccess?.companyState);
  }

  loginAuthentication() {
    void this.pages.open('/security/login');
  }

  open(entry: menus.MenuEntry) {
    if (entry === menus.appShare) return void this.sharePage();
    const my = this.account;
    if (!my) return;
    const { refusal, route, queryParams } = menus.openingOf(entry, my);
    if (refusal) return void this.dialogs.toast(refusal);
    if (!route) return;
    entry.prepare?.(my);
    void this.pages.openWith(route, queryParams);
  }

  openPortrait() {
    if (this.view === 'visitor') this.loginAuthentication();
    else this.open(this.view === 'personal' ? menus.identityChoice : menus.settingsList);
  }

  /** Invites people to the platform, with what they get for registering. */
  sharePage() {
    void this.commonUtil.sharePage(this.invitation());
  }

  private async invitation(): Promise<ShareOptions | undefined> {
    const home = await this.constants.json<{ makeMoneyPageMsg?: { newUserRegValue?: number } }>('APP_HOME_CONSTANT');
    const user = this.userAccess;
    return (
      home && {
        ...invitation(home.makeMoneyPageMsg?.newUserRegValue),
        picture: user?.isAppHomeCompany ? user.companyLogo : undefined,
        route: '/tabs/index',
        miniPath: 'pages/index/index',
      }
    );
  }

  money(sum: 'amount' | 'unreachAmount' | 'rebate') {
    return this.myAssetMsg ? groupedMoney(money(this.myAssetMsg[sum])) : '--';
  }

  private get account() {
    const { userAccess: user, tempCompanyType, supplierCode } = this;
    return user && { user, tempCompanyType, supplierCode };
  }

  /** Follows a change of the account. */
  private arrange() {
    this.blocks = this.account ? menus.menusFor(this.account) : [];
    this.isShowRebate = this.showsRebate();
  }

  /** The user's flag counts once: what it said is kept until he signs out. */
  private showsRebate() {
    const kept = localStorage.getItem('showRebate');
    if (kept === '1' || kept === '0' || !this.userAccess) return kept === '1' && !!this.userAccess;
    localStorage.setItem('showRebate', this.userAccess.showRebate ? '1' : '0');
    return !!this.userAccess.showRebate;
  }

  private async readStoreReview() {
    const review = await this.constants.json<{ appVersion?: string }>('MARKETING_HIDE_IOS_VERSION_REVIEW');
    this.isMarketingShow = !!review && review.appVersion !== APP_VERSION;
  }

  /** Fetches the user's record, which every other screen reads from then on. */
  private async refresh(before: UserAccess) {
    const { success, data } = await this.http.getData('user/userinfo/getmyuserinfo', { terminalType: 1 });
    // Signed out meanwhile, or somebody else has signed in.
    const now = this.http.getUserAccess();
    if (now?.userId !== before.userId) return;
    if (success) {
      const { token, isAppHomeCompany, isNewCFlag, userCode, userGrade } = now;
      this.userAccess = { ...data, token, isAppHomeCompany, isNewCFlag, userCode, userGrade };
      this.http.setUserAccess(this.userAccess);
      void this.getMyAsset(this.userAccess);
    } else if (data.errorCode === 'gateway_userlogin_nouser_busi') {
      this.sessionEnd.endSession();
      this.userAccess = null;
    }
    this.arrange();
    if (Number(this.userAccess?.companyState) === 6) void this.showNotPassReason();
  }

  private async getMyAsset({ userId, phone }: UserAccess) {
    const [assets, relations] = await Promise.all([
      this.http.getData('pay/cashaccount/myassets', { userId, phone }),
      this.http.getData('user/userrelate/spotuserinfo', { userId }),
    ]);
    if (userId !== this.userAccess?.userId) return;
    if (assets.success) this.myAssetMsg = assets.data;
    if (relations.success) this.baseMsg = relations.data;
    if (!assets.success || !relations.success) void this.dialogs.toast('网络异常');
  }

  /** Suppliers get an entry that shows their sales. */
  private async amISupplier() {
    const companyId = this.userAccess?.companyId;
    const { success, data } = await this.http.getData('product/productsuppliermanagement/selectallsupplier', {
      companyId,
    });
    if (companyId !== this.userAccess?.companyId) return;
    const own = success ? data.find((supplier) => supplier.companyId === companyId) : undefined;
    this.supplierCode = own?.supplierCode ?? '';
    this.arrange();
  }

  private async showNotPassReason() {
    const { companyType, companyId } = this.userAccess!;
    const path = companyPaths.get(String(companyType) as '1');
    if (!path) return;
    const { success, data } = await this.http.getData(path, { companyId });
    if (!success) return;
    void this.dialogs.alert({
      header: '提示',
      message: `账户已被冻结：${data.modifyDate}\n原因：${data.reasonType || '暂无'}\n意见：${data.reason || '暂无'}`,
      buttons: ['我知道了'],
    });
  }
}
