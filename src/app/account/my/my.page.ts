/*
 * Looks the signed-in user up again, joins him with his company type and supplier code into one
 * account value, and derives the menu blocks from that. The lookup runs when the viewer changes,
 * when the page is shown again and when a company has been begun. A lookup that finds the company
 * frozen also fetches the reason and shows it in an alert. Taps on a menu entry go through one
 * method that refuses, prepares or opens a page, and sharing builds its invitation only when
 * asked.
 */
import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward, headsetOutline, settingsOutline, shareSocialOutline } from 'ionicons/icons';
import { CompanyState, type UserAccess } from '../../../api/user';
import type { ApiResult } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { EventBus } from '../../core/event-bus';
import { isSet } from '../../core/flags';
import { HttpUtil } from '../../core/http-util';
import { Identity } from '../../core/identity';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { ServerConstants } from '../../core/server-constants';
import { SessionEnd } from '../../core/session/session-end';
import { isIOS } from '../../phone/system';
import { CommonUtil } from '../../shared/common-util';
import { loaded } from '../../shared/loading/loaded';
import { onShownAgain } from '../../shared/loading/shown-again';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { ScrolledPastDirective } from '../../shared/page-header/scrolled-past.directive';
import type { ShareOptions } from '../../shared/sharing/page-sharing';
import { isMarketingShown } from '../../shared/store-review';
import { companyStateLabel, companyTypeLabel } from '../../shared/text/labels';
import { shortName } from '../../shared/text/words';
import { invitation, newUserBonus } from './invitation';
import { MenuGrid } from './menu-grid';
import * as menus from './menus';
import { MyAssets } from './my-assets';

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
  imports: [IonContent, IonIcon, MenuGrid, MyAssets, ResizeImgFullDirective, ScrolledPastDirective],
})
export default class MyPage {
  /** One for all: after a sign-in the page that is left and the new one both look the user up. */
  private static readonly notices = new OneAtATime();
  private readonly http = inject(HttpUtil);
  private readonly identity = inject(Identity);
  private readonly constants = inject(ServerConstants);
  private readonly sessionEnd = inject(SessionEnd);
  private readonly dialogs = inject(Dialogs);
  private readonly commonUtil = inject(CommonUtil);
  private readonly pages = inject(Pages);
  protected readonly menus = menus;
  protected readonly typeLabel = companyTypeLabel;
  protected readonly stateLabel = companyStateLabel;

  /**
   * Nobody signed in gives undefined as the key instead of an empty value. The rows shown come
   * from userAccess, not from this value; what counts here is the lookup itself, its loading state
   * and its failure.
   */
  private readonly refresh = loaded(
    () => this.http.viewer() || undefined,
    (userId) => this.getMyUserInfo(userId),
    ({ data }) => {
      // This one code means that the server no longer knows the user, so the session ends; other
      // failures leave him signed in.
      if (data.errorCode === 'gateway_userlogin_nouser_busi') void this.sessionEnd.endSession();
    },
  );
  protected readonly userAccess = this.http.userAccess;

  /**
   * Asked with the company id of the current user, so another company brings another list; without
   * a company the key is an empty text.
   */
  private readonly suppliers = loaded(
    () => this.userAccess()?.companyId ?? '',
    (companyId) => this.http.getData('product/productsuppliermanagement/selectallsupplier', { companyId }),
  );
  protected readonly account = computed<menus.MyAccount | undefined>(() => {
    // The company type under which he acts may be another one by then.
    this.refresh.loading();
    // Undefined without a user, and then the whole account is undefined, which the readers below
    // have to respect.
    const user = this.userAccess();
    // The list may hold several companies, and only the row of the user's own one gives the code.
    // While the list is loading, or when no row matches, the code is an empty text.
    const own = this.suppliers.value()?.find(({ companyId }) => companyId === user?.companyId);
    return user
      ? { user, tempCompanyType: this.identity.companyType, supplierCode: own?.supplierCode ?? '' }
      : undefined;
  });
  /**
   * Needs an account: computed values run only when read, so this must be read only where
   * account() is known to be set.
   */
  protected readonly blocks = computed(() => menus.menusFor(this.account()!));
  /**
   * Whatever is stored under the key wins over the user's own flag, because ?? falls back only on
   * null. localStorage is no signal, so a change there alone doesn't bring a new result.
   */
  protected readonly isShowRebate = computed(() => {
    const user = this.userAccess();
    return !!user && isSet(localStorage.getItem('showRebate') ?? user.showRebate);
  });
  /** False while Apple's store looks at this very version. */
  protected readonly isMarketingShow = signal(!isIOS());

  /** The head has begun to slide under the bar, which then shows the name. */
  protected isScrolled = false;

  constructor() {
    addIcons({ chevronForward, headsetOutline, settingsOutline, shareSocialOutline });
    // On iOS the signal starts as false and changes only when this answer arrives; elsewhere it is
    // true from the start and nothing is asked.
    if (isIOS()) void isMarketingShown(this.constants).then((isShown) => this.isMarketingShow.set(isShown));
    onShownAgain(() => {
      // Whoever comes back from the sign-in page is being looked up already.
      for (const one of [this.refresh, this.suppliers]) if (!one.loading()) void one.reload();
    });
    // The answer to a first draft may come after its form was left.
    const begun = inject(EventBus).subscribe('companyBegun', () => void this.refresh.reload());
    // Without this the bus would go on calling a page that has been destroyed.
    inject(DestroyRef).onDestroy(() => begun.unsubscribe());
  }

  protected nameOf({ userName }: UserAccess): string {
    return shortName(userName);
  }

  protected loginAuthentication(): void {
    void this.pages.open('/security/login');
  }

  /**
   * The order matters: a refusal ends with its text, an entry without a route does nothing, and
   * prepare runs before the page opens, so that what it sets up is there when the new page starts.
   */
  protected open(entry: menus.MenuEntry): void {
    const my = this.account()!;
    const { refusal, route, queryParams } = menus.openingOf(entry, my);
    if (refusal) return void this.dialogs.showToast(refusal);
    if (!route) return;
    entry.prepare?.(my);
    void this.pages.openWith(route, queryParams);
  }

  /** Invites people to the platform, with what they get for registering. */
  protected sharePage(): void {
    // Hands over the promise without waiting, so the sharing code decides how to deal with the
    // time the bonus takes and with an undefined result.
    void this.commonUtil.sharePage(this.invitation());
  }

  private async invitation(): Promise<ShareOptions | undefined> {
    const bonus = await newUserBonus(this.constants);
    // Only undefined calls the invitation off; a bonus of 0 would still go through.
    if (bonus === undefined) return undefined;
    // Read after the wait, so the picture belongs to whoever is signed in now. The company's logo
    // is used only if the flag is set.
    const user = this.userAccess();
    return {
      ...invitation(bonus),
      picture: isSet(user?.isAppHomeCompany) ? user?.companyLogo : undefined,
      route: '/tabs/index',
      miniPath: 'pages/index/index',
    };
  }

  private async getMyUserInfo(userId: string): Promise<ApiResult<UserAccess>> {
    // Completes the identity from the user data already at hand, before the request replaces them.
    this.identity.complete(this.http.getUserAccess());
    const reply = await this.http.refreshUserAccess();
    // The user may have signed out or changed during the request, so the reply counts only if the
    // viewer is still the one asked for. Number() accepts the state as a number or as a text; a
    // missing one becomes NaN and never matches.
    if (reply.success && this.http.viewer() === userId && Number(reply.data.companyState) === CompanyState.FROZEN) {
      // Not awaited: the lookup would otherwise count as loading until the user had closed the
      // alert.
      void MyPage.notices.run(() => this.showNotPassReason(reply.data));
    }
    return reply;
  }

  private async showNotPassReason({ companyType, companyId }: UserAccess): Promise<void> {
    // String() lets the type 3 and the text "3" find the same path. The cast only satisfies the
    // key type of the map; a type such as "5" finds nothing and the method ends without an alert.
    const path = companyPaths.get(String(companyType) as '1');
    if (!path) return;
    const { success, data } = await this.http.getData(path, { companyId });
    // Checked after the request, because the alert belongs to this tab and the user may have moved
    // on meanwhile.
    if (!success || !this.pages.isOpen('/tabs/my')) return;
    const notice = await this.dialogs.alert({
      header: '提示',
      message: `账户已被冻结：${data.modifyDate ?? ''}\n原因：${data.reasonType || '暂无'}\n意见：${data.reason || '暂无'}`,
      buttons: ['我知道了'],
    });
    // Waiting for the dismissal keeps the shared run in notices going until the alert is closed,
    // not just until it is shown.
    await notice.onDidDismiss();
  }
}
