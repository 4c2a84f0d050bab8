import type { TruckGroup } from '../../../../api/order';
import type { UserAccess } from '../../../../api/user';
import { toTruckItem } from '../truck-item';
import type { ChosenGoods } from './chosen-goods';

/** What is chosen of one item, as an order that doesn't come from the cart. */
export function orderNow(chosen: ChosenGoods, buyer: UserAccess | null): TruckGroup {
  const item = chosen.item();
  const { userId = '', companyId = '' } = buyer ?? {};
  return {
    goodsCompanyId: item.companyId ?? '',
    goodsCompanyName: item.companyName ?? '',
    sellerPhone: item.sellerPhone,
    isChecked: true,
    truckItemList: [toTruckItem(item, chosen.ordered(), { userId, companyId })],
  };
}
