import type { TruckGoods, TruckItem } from '../../../api/order';
import { isSet } from '../../core/flags';
import { orderedPieces, smallestOrder } from '../../shared/ordering/ordered-pieces';

/** An item of the cart with what the screen and an order need to know of it. */
export interface TruckItemView extends TruckItem {
  truckGoodsList: TruckGoods[];
  offShelves: boolean;
  isChecked: boolean;
  /** The smallest order. */
  numberLow: number;
  productTotalNum: number;
  /** Of one piece. Where each spec has its own price, that of its row holds. */
  listPrice: number;
  /** What all its pieces cost. */
  subtotal: number;
}

/** Nothing is counted of what is no longer on sale. */
export function toTruckItemView(item: TruckItem): TruckItemView {
  const offShelves = isSet(item.offShelves);
  const rows = item.truckGoodsList ?? [];
  const { sumAmount, price, sumPrice, truckGoodsList } = orderedPieces(item, offShelves ? [] : rows);
  return {
    ...item,
    truckGoodsList: offShelves ? rows : truckGoodsList,
    offShelves,
    isChecked: false,
    numberLow: smallestOrder(item),
    productTotalNum: sumAmount,
    listPrice: price,
    subtotal: sumPrice,
  };
}

export const isEnough = ({ productTotalNum, numberLow }: TruckItemView): boolean => productTotalNum >= numberLow;
