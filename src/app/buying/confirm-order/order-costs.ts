import { computed, inject, type Signal } from '@angular/core';
import { type Coupon, CouponType } from '../../../api/marketing';
import { FreightOption } from '../../../api/order';
import { type ApiResult, mapped, succeeded } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import type { CouponSelectResult } from '../../core/picked';
import { couponAutoPick, noCoupon } from '../../shared/coupons/coupon-auto-pick';
import { UserCoupons } from '../../shared/coupons/user-coupons';
import { loaded } from '../../shared/loading/loaded';
import { couponQuery } from '../../shared/ordering/coupon-query';
import { FreeDelivery } from '../../shared/ordering/free-delivery';
import { sumOf } from '../../shared/text/numbers';
import { amountsOf } from './order-amounts';
import { itemsOf } from './order-goods';
import type { OrderInHand } from './order-in-hand';
import { orderDrafts } from './order-submission';

/** Said of an address to which nobody ships. */
const NOBODY_SHIPS = 'order_freightAllocation_nomatch_error';

/** What an order costs: its freight, what coupons and the balance take off, and what is left to pay. For a page's fields. */
export class OrderCosts {
  private readonly http = inject(HttpUtil);
  private readonly held = inject(UserCoupons);
  private readonly freeDelivery = inject(FreeDelivery);
  private readonly buyer = computed(() => this.http.viewer() || undefined);

  constructor(
    private readonly order: Signal<OrderInHand>,
    private readonly province: Signal<string | undefined>,
  ) {}

  /** For which orders the platform pays the freight, as it stands now. */
  private readonly terms = loaded(
    () => this.order(),
    async () => (await this.freeDelivery.ask(), succeeded(true)),
  );
  readonly isFirstOrder = this.freeDelivery.isFirstOrder;

  readonly account = loaded(this.buyer, (userId) => this.http.getData('pay/cashaccount/mycashaccount', { userId }));
  readonly balance = computed(() => Number(this.account.value()?.amount) || 0);
  readonly isBalanceDeduction = computed(() => this.order().choices().isBalanceDeduction);

  private readonly tempTotalPrice = computed(() => sumOf(itemsOf(this.order().goods), ({ sumPrice }) => sumPrice));
  /** What is missing for a free delivery; 0 where more goods change nothing. */
  readonly missing = computed(() => this.freeDelivery.missingFor(this.tempTotalPrice()));

  private readonly delivery = computed(
    () => {
      const province = this.province();
      if (!province || !this.terms.value()) return undefined;
      return { province, isFree: this.freeDelivery.isFreeFor(this.tempTotalPrice()), order: this.order() };
    },
    // What is asked for again stays on the page meanwhile.
    {
      equal: (one, other) =>
        one?.province === other?.province && one?.isFree === other?.isFree && one?.order === other?.order,
    },
  );
  /** What each seller takes, and the coupons that save most of it. */
  readonly freight = loaded(this.delivery, (delivery) => this.getsendfee(delivery));
  readonly isSupportDistribution = computed(() => this.freight.failure()?.data.errorCode !== NOBODY_SHIPS);
  readonly freightOption = computed(() => this.order().choices().freightOption);

  /** Those that the buyer has chosen himself for this freight; else those that save most of it. */
  private readonly freightCoupons = computed(() => {
    const { freight, coupons = noCoupon } = this.freight.value() ?? {};
    const own = this.order().choices().freightCoupons;
    return own && own.freight === freight && own.province === this.province() ? own : coupons;
  });
  private readonly coupons = computed(() => this.order().choices().coupons);
  readonly couponIdList = computed(() => this.coupons().couponIdList);
  readonly freightCouponIdList = computed(() =>
    this.amounts().freightCouponAmount ? this.freightCoupons().selectId : [],
  );
  /** Why no coupon takes anything off. */
  readonly couponHint = computed(() => {
    const { userCancel, isWithoutCoupons } = this.coupons();
    if (userCancel) return '没有选择现金券';
    return isWithoutCoupons ? '加载失败，点击重试' : '暂无可用';
  });

  readonly amounts = computed(() =>
    amountsOf({
      tempTotalPrice: this.tempTotalPrice(),
      sendfee: this.freight.value()?.sendfee ?? {},
      freightOption: this.freightOption(),
      couponAmount: this.coupons().couponAmount,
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
  readonly loading = computed(() => this.terms.loading() || this.account.loading() || this.freight.loading());

  /** Asks again for all that the platform may reckon with by now. */
  async renew(): Promise<void> {
    await Promise.all([this.terms.reload(), this.account.reload()]);
    await this.freight.reload();
  }

  /** Takes what the buyer has chosen himself, at a time when so much freight was to be paid. */
  couponSelectCallback({ data }: CouponSelectResult, freightAmount: number): void {
    const { selectCouponId: couponIdList, couponAmount, userCancel } = data;
    // Without any there were no freight coupons to choose from: those of before wait for it, or are on their way.
    if (freightAmount) {
      const { selectFreightCouponId: selectId, freightCouponAmount: couponPrice } = data;
      const freightCoupons = { selectId, couponPrice, freight: freightAmount, province: this.province() };
      this.order().choose({ freightCoupons });
    }
    this.order().choose({ coupons: { couponIdList, couponAmount, userCancel } });
  }

  private async getsendfee({ province, isFree, order }: NonNullable<ReturnType<typeof this.delivery>>) {
    const reply: ApiResult<object> = isFree
      ? succeeded({})
      : await this.http.getData('order/spotorder/getsendfee', {
          province,
          orderList: orderDrafts(order.goods, this.http.getUserAccess()),
        });
    const fees = Object.entries(reply.success ? reply.data : {}).map(([seller, fee]) => [seller, Number(fee)] as const);
    const freight = sumOf(fees, ([, fee]) => fee);
    const usable = freight ? await this.usableFor(order) : [];
    const coupons = couponAutoPick(usable, freight, CouponType.FREIGHT_COUPON);
    return mapped(reply, () => ({ sendfee: Object.fromEntries(fees), freight, coupons }));
  }

  /** None after a failure: an order goes on without them. */
  private async usableFor(order: OrderInHand): Promise<Coupon[]> {
    const chosen = order.choices().freightCoupons;
    const { success, data } = await this.held.list(couponQuery(order.goods));
    if (!success) return [];
    const isHeld = (id: string) => data.usable.some(({ userCouponId }) => userCouponId === id);
    // Nobody is refused again and again for one that has expired. What was chosen meanwhile may be newer than the list.
    const isLatest = chosen === order.choices().freightCoupons;
    if (isLatest && !(chosen?.selectId ?? []).every(isHeld)) order.choose({ freightCoupons: undefined });
    return data.usable;
  }
}
