/*
 * Shows the user's community size and rebates, and lets him send an invitation that carries his
 * name. The figures come from two requests that both hang on the viewer's id, and show '--' or
 * whatever amountOf makes of a missing value until they arrive. The bonus for new users is fetched
 * twice: once in the constructor for the headline, and again in invitation() for the text that is
 * shared.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { bagHandleOutline, personAddOutline, shareSocialOutline } from 'ionicons/icons';
import { isSet } from '../../core/flags';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { ServerConstants } from '../../core/server-constants';
import { CommonUtil } from '../../shared/common-util';
import { loaded } from '../../shared/loading/loaded';
import { PageHeader } from '../../shared/page-header/page-header';
import type { ShareOptions } from '../../shared/sharing/page-sharing';
import { withValue } from '../../shared/sharing/share-address';
import { amountOf } from '../../shared/text/numbers';
import { invitation, newUserBonus } from '../my/invitation';

/** Invites people to the platform, and shows what the user has earned by those who came. */
@Component({
  selector: 'app-make-money',
  imports: [IonContent, IonIcon, PageHeader],
  template: `
    <app-page-header title="邀请用户" backTo="/tabs/my" />
    <ion-content>
      <div class="head">
        <h2>自购省钱 分享赚钱</h2>
        @if (bonus(); as bonus) {
          <p>
            好友注册立得<b><small>￥</small>{{ bonus }}</b
            >现金券
          </p>
        }
      </div>
      <ol class="card">
        @for (step of steps; track step.text) {
          <li><ion-icon [name]="step.icon" />{{ step.text }}</li>
        }
      </ol>
      <section class="card">
        <h3>我的收益</h3>
        <div>
          <button (click)="pages.open('/asset/clubLivenessPage')">
            <b>{{ community.value()?.communityNum ?? '--' }}</b>社群人数
          </button>
          <button (click)="pages.open('/asset/unfinishedEarningPage')">
            <b>{{ amountOf(assets.value(), 'unreachAmount') }}</b>未到账返利(元)
          </button>
          <button (click)="pages.open('/asset/myAsset')">
            <b>{{ amountOf(assets.value(), 'rebate') }}</b>累计返利(元)
          </button>
        </div>
      </section>
    </ion-content>
    <div class="dock"><button class="button full" (click)="sharePage()">立即邀请</button></div>
  `,
  styleUrl: './make-money.page.scss',
})
export default class MakeMoneyPage {
  private readonly http = inject(HttpUtil);
  private readonly common = inject(CommonUtil);
  private readonly constants = inject(ServerConstants);
  protected readonly pages = inject(Pages);

  /**
   * An empty viewer id becomes undefined here, so both requests below see a single value for
   * "nobody is signed in".
   */
  private readonly userId = computed(() => this.http.viewer() || undefined);
  /**
   * Undefined until the constant has arrived, or where it can't be had. The template leaves the
   * line out for 0 as well, so no one is promised a coupon of nothing.
   */
  protected readonly bonus = signal<number | undefined>(undefined);
  protected readonly assets = loaded(this.userId, (userId) =>
    this.http.getData('pay/cashaccount/myassets', { userId, phone: this.http.getUserAccess()?.phone }),
  );
  protected readonly community = loaded(this.userId, (userId) =>
    this.http.getData('user/userrelate/spotuserinfo', { userId }),
  );
  protected readonly amountOf = amountOf;
  /**
   * The icons go by their dashed names, so each needs its camel-case twin in addIcons below.
   */
  protected readonly steps = [
    { icon: 'share-social-outline', text: '分享邀请给好友' },
    { icon: 'person-add-outline', text: '好友注册领券' },
    { icon: 'bag-handle-outline', text: '好友下单，您得返利' },
  ];

  constructor() {
    addIcons({ bagHandleOutline, personAddOutline, shareSocialOutline });
    void newUserBonus(this.constants).then((bonus) => this.bonus.set(bonus));
  }

  protected sharePage(): void {
    // Hands over the promise, not its result: the options are still being put together when
    // sharing begins.
    void this.common.sharePage(this.invitation());
  }

  private async invitation(): Promise<ShareOptions> {
    // The tap may have been quicker.
    const bonus = await newUserBonus(this.constants);
    const user = this.http.getUserAccess();
    // The name travels in both addresses below. Empty strings are skipped as well as missing ones,
    // and the last resort is a fixed word, so the name parameter is never blank.
    const name = user?.userName || user?.fullName || 'new-user-registration';
    // Called without a bonus to get the plain digest, as the amount is put in front of it below:
    // 20 gives "20|" and then the digest, while 0 or undefined gives the digest alone. The title
    // takes the amount into its own wording.
    const { digest } = invitation();
    return {
      title: invitation(bonus).title,
      digest: bonus ? `${bonus}|${digest}` : digest,
      picture: isSet(user?.isAppHomeCompany) ? user?.companyLogo : undefined,
      route: withValue('/make-money/new-user-registration', 'name', name),
      miniPath: withValue('new-user-registration/new-user-registration', 'name', name),
    };
  }
}
