/*
 * Lists the coupons on offer to a signed-in user, who takes one with a tap. Loading joins the
 * platform's offers with the coupons that the user holds, so that each offer carries its own
 * count. After a tap, pick sends the wish, reads the outcome and corrects that one offer in the
 * loaded rows, without loading them again. Text and state of the buttons follow from these rows,
 * and their busy marks from picking.
 */
import { Component, computed, inject, signal } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { type ApiResult, mapped } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { UserCoupons } from '../../shared/coupons/user-coupons';
import { asList } from '../../shared/lists/as-list';
import { ListEnd } from '../../shared/lists/list-end';
import { loaded } from '../../shared/loading/loaded';
import { PageHeader } from '../../shared/page-header/page-header';
import { ShortDatePipe } from '../../shared/text/pipes';
import { NoMsgModule } from '../../shared/widgets/no-msg';
import { CouponCard } from './coupon-card';
import { buttonOf, isFull, type Offer, offersFor } from './coupon-offers';

/** What the platform says when a coupon is the user's. */
const TAKEN = 'sys_insertCoupon_success';

/** Offers coupons, which the user takes one at a time. */
@Component({
  selector: 'app-coupon-receive-center',
  imports: [CouponCard, IonContent, IonRefresher, IonRefresherContent, ListEnd, NoMsgModule, PageHeader, ShortDatePipe],
  template: `
    <app-page-header title="领券中心" />
    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="refreshCouponList($event)"><ion-refresher-content /></ion-refresher>
      @for (offer of couponData(); track offer.couponId) {
        @let button = buttonOf(offer);
        <app-coupon-card [coupon]="offer" [faded]="!offer.surplusQuantity || isFull(offer)">
          <ng-container validity>
            @switch ('' + offer.timeLimitType) {
              @case ('1') {
                有效期 {{ offer.effectiveTime }} 天
              }
              @case ('2') {
                有效期至: {{ offer.termEndDate | shortDateConversion }}
              }
            }
          </ng-container>
          <button
            type="button"
            class="button"
            [class.main]="button.pick"
            [disabled]="!button.pick"
            [attr.aria-busy]="picking().includes(offer.couponId)"
            (click)="pick(offer)"
          >
            {{ button.text }}
          </button>
        </app-coupon-card>
      }
      @if (http.viewer()) {
        <app-list-end skeleton="lines" [list]="state()" empty="暂无可领取的现金券" end="" (next)="offers.reload()" />
      } @else {
        <app-no-msg>
          <button type="button" class="button main" (click)="http.loginAlert()">去登录</button>
        </app-no-msg>
      }
    </ion-content>
  `,
})
export default class CouponReceiveCenterComponent {
  protected readonly http = inject(HttpUtil);
  private readonly held = inject(UserCoupons);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  protected readonly buttonOf = buttonOf;
  protected readonly isFull = isFull;

  /**
   * Without a viewer the first function gives undefined, and the template shows a button for
   * signing in where the end of the list would stand.
   */
  protected readonly offers = loaded(
    () => this.http.viewer() || undefined,
    () => this.queryCouponList(),
  );
  protected readonly couponData = computed(() => this.offers.value()?.rows ?? []);
  protected readonly state = computed(() => asList(this.offers, this.couponData()));
  /** The kinds of which one is on its way. */
  protected readonly picking = signal<string[]>([]);

  constructor() {
    if (!this.http.isLogin()) void this.askToSignIn();
  }

  protected async refreshCouponList({ target }: RefresherCustomEvent): Promise<void> {
    // The refresher keeps spinning until complete() is called, so that waits for the reload.
    await this.offers.reload();
    await target.complete();
  }

  protected async pick({ couponId, pickNumber: before }: Offer): Promise<void> {
    // A double tap takes one.
    if (this.picking().includes(couponId)) return;
    // Set before anything is awaited, so that a second tap already finds the id here. Other offers
    // can be taken meanwhile.
    this.picking.update((ids) => [...ids, couponId]);
    const { userId, companyId, companyName } = this.http.getUserAccess()!;
    const wish = { userId, companyId, companyName, companyType: this.companyType, couponId };
    // Tells from the user's own coupons whether the wish has come true: with 1 held before, 2 now
    // mean that it has, and the result carries the same code as a direct answer. No more than
    // before gives false.
    const look = async () =>
      mapped(await this.held.list(), ({ usable, unusable }) => {
        // Usable and unusable ones both count, just as in the number that the offer was loaded
        // with; otherwise the two couldn't be compared.
        const held = [...usable, ...unusable].filter((coupon) => coupon.couponId === couponId);
        return held.length > before && { code: TAKEN };
      });
    const reply = await this.http.doOnce('marketing/couponcompany/addcouponcompany', wish, look);
    const { success, data } = reply;
    this.picking.update((ids) => ids.filter((id) => id !== couponId));
    // An answer can succeed as a request and still carry a refusal in its code, so both are looked
    // at.
    const isTaken = success && data.code === TAKEN;
    // Lets the button follow at once: with 2 allowed and 1 held, the count becomes 2 and the
    // button reads 已抢到.
    if (isTaken) this.change(couponId, ({ pickNumber }) => ({ pickNumber: pickNumber + 1 }));
    // With nothing left the card fades and its button is disabled, unless the offer was in that
    // state already.
    if (success && data.code === 'coupon_sellout_error') this.change(couponId, () => ({ surplusQuantity: 0 }));
    // An answer with another code is shown in the platform's words, and a failed request with its
    // reason. The last fallback keeps the toast from being empty when there is no message.
    await this.dialogs.showToast(
      isTaken ? '领取成功' : (success ? data.message : reasonOf(reply, '领取失败')) || '领取失败',
    );
  }

  /**
   * The function gets the offer as it is in the rows now, not as it was when tapped. Changed
   * offers are new objects in a new array; the old ones stay as they were.
   */
  private change(couponId: string, change: (offer: Offer) => Partial<Offer>): void {
    const rows = this.couponData().map((offer) =>
      offer.couponId === couponId ? { ...offer, ...change(offer) } : offer,
    );
    this.offers.change({ rows });
  }

  /** Users without a company have none. */
  private get companyType() {
    // An empty value becomes null too, as does missing user access.
    return this.http.getUserAccess()?.companyType || null;
  }

  private async queryCouponList(): Promise<ApiResult<{ rows: Offer[] }>> {
    const { success, data } = await this.held.list();
    // When the held coupons can't be read, the offers are listed all the same, with a count of 0
    // for each.
    const held = success ? [...data.usable, ...data.unusable] : [];
    // All is asked for as one page of up to 1000; the list's end reloads this page and asks for no
    // second one.
    const query = { companyType: this.companyType, pageNumber: 1, pageSize: 1000 };
    const offers = await this.http.getData('marketing/couponinfo/couponinfosupermarket', query);
    // Offers that have ended are sorted out here, once for each load: one that ends while the page
    // is open stays listed until the next.
    return mapped(offers, (rows) => ({ rows: offersFor(rows, held) }));
  }

  private async askToSignIn(): Promise<void> {
    const question = { header: '提示', message: '你还没有登录，请先登录！', short: true };
    // Who declines stays on the page, and can still sign in by the button in the template.
    if (await this.dialogs.confirm(question)) void this.pages.open('/security/login');
  }
}
