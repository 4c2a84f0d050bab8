import { computed, inject, linkedSignal, type Signal, signal } from '@angular/core';
import { type CouponQueryOrder, CouponType } from '../../../api/marketing';
import { FreightOption } from '../../../api/order';
import { type ApiResult, mapped, succeeded } from '../../core/api-result';
import { isSet } from '../../core/flags';
import { HttpUtil } from '../../core/http-util';
import type { CouponSelectResult } from '../../core/picked';
import { couponAutoPick, noCoupon } from '../../shared/coupons/coupon-auto-pick';
import { UserCoupons } from '../../shared/coupons/user-coupons';
import { loaded } from '../../shared/loading/loaded';
import { sumOf, wholeCents } from '../../shared/text/numbers';
import { amountsOf } from './order-amounts';
import { itemsOf, type OrderedGroup } from './order-goods';
import { orderDrafts } from './order-submission';

/** What the page that led here knows of an order. */
export interface OrderToConfirm {
  goods: OrderedGroup[];
  /** What the coupons were asked for. */
  orderList: CouponQueryOrder[];
  /** The coupons for the goods, and what they take off. */
  couponIdList: string[];
  couponAmount: number;
  firstOrderDeliverFree: boolean;
  /** Above this amount of goods the delivery is free: 0 for every order, -1 for none. */
  deliverFreeBase: number;
}

/** Said of an address to which nobody ships. */
const NOBODY_SHIPS = 'order_freightAllocation_nomatch_error';

/** What an order costs: its freight, what coupons and the balance take off, and what is left to pay. For a page's fields. */
export class OrderCosts {
  private readonly http = inject(HttpUtil);
  private readonly coupons = inject(UserCoupons);
  private readonly buyer = computed(() => this.http.viewer() || undefined);

  constructor(
    private readonly order: Signal<OrderToConfirm>,
    private readonly province: Signal<string | undefined>,
  ) {}

  private readonly orders = loaded(this.buyer, (userId) =>
    this.http.getData('order/spotorder/queryuserordernum', {
      orderState: '',
      companyId: this.http.getUserAccess()?.companyId ?? '',
      userId,
      pageNum: 1,
      pageSize: 1,
    }),
  );
  readonly isFirstOrder = computed(() => isSet(this.orders.value()?.firstOrder));

  private readonly account = loaded(this.buyer, (userId) =>
    this.http.getData('pay/cashaccount/mycashaccount', { userId }),
  );
  readonly balance = computed(() => Number(this.account.value()?.amount) || 0);
  readonly isBalanceDeduction = signal(true);

  private readonly tempTotalPrice = computed(() => sumOf(itemsOf(this.order().goods), ({ sumPrice }) => sumPrice));
  private readonly isDeliveryFree = computed(() => {
    const { firstOrderDeliverFree, deliverFreeBase } = this.order();
    if (deliverFreeBase === 0) return true;
    if (this.isFirstOrder()) return firstOrderDeliverFree;
    return deliverFreeBase > 0 && this.tempTotalPrice() > deliverFreeBase;
  });
  /** What is missing for a free delivery; 0 where more goods change nothing. */
  readonly missing = computed(() =>
    this.isFirstOrder() ? 0 : Math.max(0, wholeCents(this.order().deliverFreeBase - this.tempTotalPrice())),
  );

  private readonly delivery = computed(() => {
    const province = this.province();
    if (!province || this.orders.loading()) return undefined;
    return { province, isFree: this.isDeliveryFree(), ...this.order() };
  });
  /** What each seller takes, and the coupons that save most of it. */
  readonly freight = loaded(this.delivery, (delivery) => this.getsendfee(delivery));
  readonly isSupportDistribution = computed(() => this.freight.failure()?.data.errorCode !== NOBODY_SHIPS);
  readonly freightOption = linkedSignal<OrderToConfirm, FreightOption>({
    source: () => this.order(),
    computation: () => FreightOption.SELLER_SHIPS,
  });

  private readonly goodsCoupons = linkedSignal(() => {
    const { couponIdList, couponAmount } = this.order();
    return { couponIdList, couponAmount, userCancel: false };
  });
  private readonly freightCoupons = linkedSignal(() => this.freight.value()?.coupons ?? noCoupon);
  readonly couponIdList = computed(() => this.goodsCoupons().couponIdList);
  readonly freightCouponIdList = computed(() =>
    this.amounts().freightCouponAmount ? this.freightCoupons().selectId : [],
  );
  /** There are coupons, and the buyer wants none. */
  readonly userCancel = computed(() => this.goodsCoupons().userCancel);

  readonly amounts = computed(() =>
    amountsOf({
      tempTotalPrice: this.tempTotalPrice(),
      sendfee: this.freight.value()?.sendfee ?? {},
      freightOption: this.freightOption(),
      couponAmount: this.goodsCoupons().couponAmount,
      freightCouponAmount: this.freightCoupons().couponPrice,
      balance: this.balance(),
      isBalanceDeduction: this.isBalanceDeduction(),
    }),
  );
  /** The seller ships the goods, and takes nothing for it. */
  readonly isShippedFree = computed(
    () =>
      !!this.freight.value() && this.freightOption() === FreightOption.SELLER_SHIPS && !this.amounts().freightAmount,
  );
  readonly loading = computed(() => this.orders.loading() || this.account.loading() || this.freight.loading());

  /** Takes what the buyer has chosen himself, at a time when so much freight was to be paid. */
  couponSelectCallback({ data }: CouponSelectResult, freightAmount: number): void {
    const { selectCouponId: couponIdList, couponAmount, userCancel } = data;
    // Without any there were no freight coupons to choose from: those of before wait for it, or are on their way.
    if (freightAmount) {
      const { selectFreightCouponId: selectId, freightCouponAmount: couponPrice } = data;
      this.freightCoupons.set({ ...noCoupon, selectId, couponPrice });
    }
    this.goodsCoupons.set({ couponIdList, couponAmount, userCancel });
  }

  private async getsendfee({ province, isFree, goods, orderList }: NonNullable<ReturnType<typeof this.delivery>>) {
    const reply: ApiResult<object> = isFree
      ? succeeded({})
      : await this.http.getData('order/spotorder/getsendfee', {
          province,
          orderList: orderDrafts(goods, this.http.getUserAccess()),
        });
    const fees = Object.entries(reply.success ? reply.data : {}).map(([seller, fee]) => [seller, Number(fee)] as const);
    const freight = sumOf(fees, ([, fee]) => fee);
    const usable = freight ? await this.coupons.usableFor(orderList) : [];
    const coupons = couponAutoPick(usable, freight, CouponType.FREIGHT_COUPON);
    return mapped(reply, () => ({ sendfee: Object.fromEntries(fees), coupons }));
  }
}
