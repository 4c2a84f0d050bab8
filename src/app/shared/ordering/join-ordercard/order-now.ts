import { inject, Injectable } from '@angular/core';
import type { CouponQueryOrder } from '../../../../api/marketing';
import type { TruckGroup } from '../../../../api/order';
import { HttpUtil } from '../../../core/http-util';
import { type CouponChoice, couponAutoPick } from '../../coupons/coupon-auto-pick';
import { UserCoupons } from '../../coupons/user-coupons';
import { money } from '../../text/numbers';
import { FreeDelivery } from '../free-delivery';
import { toTruckItem } from '../truck-item';
import type { ChosenGoods } from './chosen-goods';

/** What `OrderHandOver` takes. */
type Order = [data: TruckGroup[], coupons: CouponChoice, orderList: CouponQueryOrder[]];

/** Makes an order of what is chosen of one item, without the cart. */
@Injectable({ providedIn: 'root' })
export class OrderNow {
  private readonly http = inject(HttpUtil);
  private readonly coupons = inject(UserCoupons);
  private readonly freeDelivery = inject(FreeDelivery);

  async prepare(chosen: ChosenGoods): Promise<Order> {
    const item = chosen.item();
    const { itemId, companyId = '', companyName = '', sellerPhone } = item;
    const price = chosen.listedPrice();
    const sumAmount = chosen.orderSumAmount();
    const sumPrice = chosen.sumPrice();
    const user = this.http.getUserAccess();
    const truckItem = toTruckItem(
      item,
      { price, sumAmount, sumPrice, truckGoodsList: chosen.ordered() },
      { userId: user?.userId ?? '', companyId: user?.companyId ?? '' },
    );
    const group = {
      goodsCompanyId: companyId,
      goodsCompanyName: companyName,
      sellerPhone,
      isChecked: true,
      truckItemList: [truckItem],
    };
    // Coupons go by the price that the item is offered at, and save no more than the order costs.
    const total = Number(money(price * sumAmount));
    const orderList: CouponQueryOrder[] = [
      { companyId, productType: 0, sumPrice: total, productList: [{ itemId, totalCost: total }] },
    ];
    // Nobody pays for a delivery because an earlier answer was lost or is still on its way.
    const [usable] = await Promise.all([this.coupons.usableFor(orderList), this.freeDelivery.ask()]);
    return [[group], couponAutoPick(usable, total, { cap: sumPrice }), orderList];
  }
}
