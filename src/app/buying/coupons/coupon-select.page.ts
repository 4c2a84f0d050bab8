/*
 * Shows the user's coupons in two tabs, usable and unusable, and in select mode lets him tick
 * those to take off an order. The inputs decide what is loaded: the whole list, or the coupons
 * sorted for the order handed over in `data`. The ticked ids live in two signals, and the count,
 * the amounts and the tick marks are all derived from them. `isChange` records that the choice
 * differs from what the order knows, and with it the page hands the choice on when the user goes
 * back.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { addIcons } from 'ionicons';
import { checkmarkCircle, ellipseOutline } from 'ionicons/icons';
import type { Coupon, CouponQueryOrder } from '../../../api/marketing';
import type { ApiResult } from '../../core/api-result';
import type { Option } from '../../core/constants';
import { Dialogs } from '../../core/dialogs';
import { handedOver } from '../../core/handed-over';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { holdsInput } from '../../core/unsaved-input';
import { type SortedCoupons, UserCoupons } from '../../shared/coupons/user-coupons';
import { asList } from '../../shared/lists/as-list';
import { ListEnd } from '../../shared/lists/list-end';
import { loaded } from '../../shared/loading/loaded';
import { onShownAgain } from '../../shared/loading/shown-again';
import { PageHeader } from '../../shared/page-header/page-header';
import { ShortDatePipe } from '../../shared/text/pipes';
import { Tabs } from '../../shared/widgets/tabs';
import { CouponCard } from './coupon-card';
import { amountsOf, isCashCoupon, refusalOf } from './coupon-choice';

/**
 * One shared array, so that the computed lists keep the same reference while nothing is loaded and
 * signals built on them see no change.
 */
const NONE: Coupon[] = [];

/** The user's coupons: to look at, or to choose from for an order. */
@Component({
  selector: 'app-coupon-select',
  templateUrl: './coupon-select.page.html',
  styleUrl: './coupon-select.page.scss',
  imports: [
    CouponCard,
    IonContent,
    IonIcon,
    IonRefresher,
    IonRefresherContent,
    ListEnd,
    PageHeader,
    ShortDatePipe,
    Tabs,
  ],
})
export default class CouponSelectPage {
  /** "true" for an order. The others say what is ordered, what it costs and which coupons it has. */
  readonly select = input<string>();
  /**
   * The address carries only a name, under which the order was handed over. There may be nothing
   * under it, which the load below turns into an empty order.
   */
  readonly data = input(undefined, { transform: handedOver<CouponQueryOrder[]> });
  readonly sumPrice = input<string>();
  readonly freightPrice = input<string>();
  readonly couponIdList = input<string>();
  readonly freightCouponIdList = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly held = inject(UserCoupons);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  protected readonly isCashCoupon = isCashCoupon;

  /**
   * Inputs from the address are text, so only the exact word "true" counts; "false" or a missing
   * value means looking only.
   */
  protected readonly isSelect = computed(() => this.select() === 'true');
  /**
   * A missing or empty text counts as 0, and "12.5" becomes 12.5.
   */
  private readonly bases = computed(() => ({
    sumPrice: Number(this.sumPrice() || 0),
    freightPrice: Number(this.freightPrice() || 0),
  }));
  /**
   * The first function says what to ask for, the second asks. In select mode without an order this
   * is `[]` and not 'all', so the sorted query is still the one that runs.
   */
  protected readonly coupons = loaded(
    () => (this.isSelect() ? (this.data() ?? []) : 'all'),
    (order) => (order === 'all' ? this.held.list() : this.queryCouponList(order)),
  );
  protected readonly validCouponData = computed(() => this.coupons.value()?.usable ?? NONE);
  protected readonly invalidCouponData = computed(() => this.coupons.value()?.unusable ?? NONE);

  protected readonly tabs = computed((): Option<'valid' | 'invalid'>[] => [
    { text: `可用现金券(${this.validCouponData().length})`, value: 'valid' },
    { text: `不可用现金券(${this.invalidCouponData().length})`, value: 'invalid' },
  ]);
  protected readonly couponStatus = signal<'valid' | 'invalid'>('valid');
  /**
   * Both tabs are fed from one load; changing the tab only picks the other half of the same
   * answer.
   */
  protected readonly state = computed(() =>
    asList(this.coupons, this.couponStatus() === 'valid' ? this.validCouponData() : this.invalidCouponData()),
  );

  /** The chosen ids, by what the coupons are taken off. */
  private readonly selectCouponId = signal<string[]>([]);
  /**
   * Kept apart from the cash coupons because the order gets the two as separate lists. `selectId`
   * joins them: two cash coupons and one other make a `selectCount` of 3.
   */
  private readonly selectFreightCouponId = signal<string[]>([]);
  private readonly selectId = computed(() => [...this.selectCouponId(), ...this.selectFreightCouponId()]);
  protected readonly selectCount = computed(() => this.selectId().length);
  /**
   * Goes through the usable coupons and not through the ids, so an id without a usable coupon adds
   * nothing to the amounts.
   */
  private readonly selected = computed(() => this.validCouponData().filter((coupon) => this.isSelected(coupon)));
  private readonly amounts = computed(() => amountsOf(this.selected(), this.bases()));
  protected readonly selectPrice = computed(() => this.amounts().selectPrice);
  /**
   * Set by a tap, or by a load that had to drop a coupon of the order. It is not set back, even if
   * the user undoes his taps.
   */
  private isChange = false;

  constructor() {
    addIcons({ checkmarkCircle, ellipseOutline });
    // This is the only way to `handOn`: `submit` merely goes back and relies on it. Both are
    // passed as functions, so they read the state at the time of leaving.
    holdsInput(
      () => this.isChange,
      () => this.handOn(),
    );
    // The user may come from the coupon centre.
    onShownAgain(() => this.coupons.reload());
  }

  /**
   * Begins with the coupons that the order has already, and goes on with those that the user has chosen. The order learns
   * of what can't be used any more.
   */
  private async queryCouponList(order: CouponQueryOrder[]): Promise<ApiResult<SortedCoupons>> {
    // A failed reply leaves the ticks as they are and is returned like a good one, so that
    // `loaded` gets to see it.
    const reply = await this.held.list(order);
    if (reply.success) {
      const isUsable = (id: string) => reply.data.usable.some(({ userCouponId }) => userCouponId === id);
      // Until something has changed, the ids come from the address as JSON arrays, with '[]' for a
      // missing or empty text. After that the signals count, or pulling to refresh would throw
      // away the user's ticks.
      const ofOrder: string[] = this.isChange ? this.selectCouponId() : JSON.parse(this.couponIdList() || '[]');
      const ofFreight: string[] = this.isChange
        ? this.selectFreightCouponId()
        : JSON.parse(this.freightCouponIdList() || '[]');
      this.selectCouponId.set(ofOrder.filter(isUsable));
      this.selectFreightCouponId.set(ofFreight.filter(isUsable));
      // If the order has "a" and "b" and only "a" is still usable, "a" stays ticked and this
      // becomes true, so the order hears that "b" is gone. With no ids at all `every` yields true
      // and nothing changes.
      this.isChange ||= ![...ofOrder, ...ofFreight].every(isUsable);
    }
    return reply;
  }

  /**
   * The refresher is completed last, so that it keeps turning while the coupons are loaded.
   */
  protected async refreshCouponList({ target }: RefresherCustomEvent): Promise<void> {
    await this.coupons.reload();
    await target.complete();
  }

  protected isSelected({ userCouponId }: Coupon): boolean {
    return this.selectId().includes(userCouponId);
  }

  protected selectCoupon(coupon: Coupon): void {
    if (!this.isSelect()) return;
    // Holds the signal itself, not its value, so both branches below update the list that the
    // coupon belongs to.
    const ids = isCashCoupon(coupon) ? this.selectCouponId : this.selectFreightCouponId;
    if (this.isSelected(coupon)) {
      ids.update((known) => known.filter((id) => id !== coupon.userCouponId));
    } else {
      // A further coupon is checked against those already ticked and the order's prices. A refusal
      // leaves before `isChange` is set, so a tap without effect doesn't count as a change. Taking
      // a tick away needs no check.
      const refusal = refusalOf(coupon, this.selected(), this.bases());
      if (refusal) return void this.dialogs.showToast(refusal);
      ids.update((known) => [...known, coupon.userCouponId]);
    }
    this.isChange = true;
  }

  protected submit(): void {
    void this.pages.back();
  }

  /** Every way back hands the choice to the order; one that nobody has touched stays as it was. */
  private handOn(): Promise<true> {
    // `userCancel` tells a choice of nothing from having nothing to choose: three usable coupons
    // and no tick give true, no usable coupon gives false.
    this.pages.tell('/place-order/coupon-select', {
      data: {
        ...this.amounts(),
        selectCouponId: this.selectCouponId(),
        selectFreightCouponId: this.selectFreightCouponId(),
        userCancel: !!this.validCouponData().length && !this.selectCount(),
      },
    });
    return Promise.resolve(true);
  }

  protected giftticket(): void {
    if (this.http.loginAlert()) void this.pages.open('/place-order/coupon-receive-center');
  }
}
