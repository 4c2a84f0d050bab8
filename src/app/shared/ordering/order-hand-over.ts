import { inject, Injectable } from '@angular/core';
import type { CouponQueryOrder } from '../../../api/marketing';
import type { TruckGroup } from '../../../api/order';
import { Pages } from '../../core/pages';
import type { CouponChoice } from '../coupons/coupon-auto-pick';
import { FreeDelivery } from './free-delivery';

const KEY = 'ordersToConfirm';
/** The way back may lead to an earlier order. */
const KEPT = 3;

/** The parts of an order that a page's address has no room for, as JSON texts. */
interface KeptOrder {
  data: string;
  orderList: string;
}

const keptOrders = (): [name: string, order: KeptOrder][] => JSON.parse(sessionStorage.getItem(KEY) ?? '[]');

/** Leads from the cart, an offer or an order that lapsed to the page where an order is confirmed. */
@Injectable({ providedIn: 'root' })
export class OrderHandOver {
  private readonly pages = inject(Pages);
  private readonly freeDelivery = inject(FreeDelivery);

  async confirm(
    data: TruckGroup[],
    { selectId, selectIndex, couponPrice }: CouponChoice,
    orderList: CouponQueryOrder[],
    fromwhere?: 'orderDetail' | 'orderList',
  ): Promise<void> {
    const name = this.keep({ data: JSON.stringify(data), orderList: JSON.stringify(orderList) });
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

  /** The session keeps it, also when the page is loaded again. */
  private keep(order: KeptOrder): string {
    const name = `order-${Date.now()}`;
    sessionStorage.setItem(KEY, JSON.stringify([[name, order], ...keptOrders()].slice(0, KEPT)));
    return name;
  }
}
