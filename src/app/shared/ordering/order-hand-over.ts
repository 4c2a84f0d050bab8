import { inject, Injectable } from '@angular/core';
import type { CouponQueryOrder } from '../../../api/marketing';
import type { TruckGroup } from '../../../api/order';
import { Pages } from '../../core/pages';
import { type CouponChoice, couponAutoPick } from '../coupons/coupon-auto-pick';
import { UserCoupons } from '../coupons/user-coupons';
import { costOf, couponQuery } from './coupon-query';
import { FreeDelivery } from './free-delivery';

const KEY = 'ordersToConfirm';
/** The way back may lead to an earlier order. */
const KEPT = 3;

/** The parts of an order that a page's address has no room for, as JSON texts. */
interface KeptOrder {
  data: string;
  orderList: string;
}

/** An order that is ready to be confirmed, with the coupons that save most. */
export interface PreparedOrder {
  data: TruckGroup[];
  orderList: CouponQueryOrder[];
  coupons: CouponChoice;
}

const keptOrders = (): [name: string, order: KeptOrder][] => JSON.parse(sessionStorage.getItem(KEY) ?? '[]');

/** Leads from the cart, an offer or an order that lapsed to the page where an order is confirmed. */
@Injectable({ providedIn: 'root' })
export class OrderHandOver {
  private readonly pages = inject(Pages);
  private readonly freeDelivery = inject(FreeDelivery);
  private readonly coupons = inject(UserCoupons);
  /** Who wants to know that an order was made, by its name. */
  private readonly waiting = new Map<string, () => void>();

  /** Sellers without goods are asked about, and left out of the order. */
  async prepare(groups: TruckGroup[]): Promise<PreparedOrder> {
    const orderList = couponQuery(groups);
    const data = groups.filter(({ truckItemList }) => truckItemList.length);
    // Nobody pays for a delivery because an earlier answer was lost or is still on its way.
    const [usable] = await Promise.all([this.coupons.usableFor(orderList), this.freeDelivery.ask()]);
    return { data, orderList, coupons: couponAutoPick(usable, costOf(orderList)) };
  }

  async confirm(
    { data, orderList, coupons: { selectId, selectIndex, couponPrice } }: PreparedOrder,
    { fromwhere, whenOrdered }: { fromwhere?: 'orderDetail' | 'orderList'; whenOrdered?: () => void } = {},
  ): Promise<void> {
    const name = this.keep({ data: JSON.stringify(data), orderList: JSON.stringify(orderList) });
    if (whenOrdered) this.waiting.set(name, whenOrdered);
    await this.pages.open('/place-order/confirm-order', {
      data: name,
      couponIdList: selectId,
      couponIndexList: selectIndex,
      couponAmount: couponPrice,
      isFirstOrder: this.freeDelivery.isFirstOrder(),
      firstOrderDeliverFree: this.freeDelivery.firstOrderDeliverFree(),
      deliverFreeBase: this.freeDelivery.deliverFreeBase(),
      orderList: name,
      ...(fromwhere && { fromwhere }),
    });
  }

  /** For the page that is led to: what a parameter of its address says, or stands for. */
  read<Part extends keyof KeptOrder>(part: Part, text = '[]'): string {
    if (text.startsWith('[')) return text;
    return keptOrders().find(([name]) => name === text)?.[1][part] ?? '[]';
  }

  /** The order of this name is made: it is no first one any more, and nobody makes it again. */
  ordered(name = ''): void {
    this.waiting.get(name)?.();
    this.waiting.delete(name);
    void this.freeDelivery.ask();
  }

  /** The session keeps it, also when the page is loaded again. */
  private keep(order: KeptOrder): string {
    const name = `order-${Date.now()}`;
    sessionStorage.setItem(KEY, JSON.stringify([[name, order], ...keptOrders()].slice(0, KEPT)));
    return name;
  }
}
