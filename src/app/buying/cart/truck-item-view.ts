import type { TruckGoods, TruckItem } from '../../../api/order';
import { isSet } from '../../core/flags';
import { isSoldBy, PriceMode } from '../../shared/goods/price-mode';
import { specValues, stockOf } from '../../shared/goods/spec-text';
import { tierPrice } from '../../shared/goods/tier-price';
import { wholeCents } from '../../shared/text/numbers';

/** An item of the cart with what the screen and an order need to know of it. */
export interface TruckItemView extends TruckItem {
  truckGoodsList: TruckGoods[];
  offShelves: boolean;
  isChecked: boolean;
  /** The smallest order. */
  numberLow: number;
  productTotalNum: number;
  /** Of one piece, by the quantity tiers: 0 where none applies, and for a sale with a price for each spec. */
  listPrice: number;
  /** What all its pieces cost. */
  subtotal: number;
}

/** Nothing is counted of what is no longer on sale. */
export function toTruckItemView(item: TruckItem): TruckItemView {
  const offShelves = isSet(item.offShelves);
  const rows = item.truckGoodsList ?? [];
  const counted = offShelves ? [] : rows;
  const productTotalNum = counted.reduce((sum, { goodsAmount }) => sum + Number(goodsAmount), 0);
  const listPrice = tierPrice(item, productTotalNum, 'last') ?? 0;
  const itemTotalMoney = counted.reduce(
    (sum, { goodsAmount, price }) => sum + Number(goodsAmount) * Number(price ?? 0),
    0,
  );
  return {
    ...item,
    truckGoodsList: offShelves ? rows : rows.map((row) => withStock(row, item)),
    offShelves,
    isChecked: false,
    numberLow: Number(item.minAmount) || item.priceList?.[0]?.numberLow || 1,
    productTotalNum,
    listPrice,
    subtotal: wholeCents(isSoldBy(PriceMode.SPEC_PRICE, item) ? itemTotalMoney : productTotalNum * listPrice),
  };
}

function withStock(row: TruckGoods, { inventoryList }: TruckItem): TruckGoods {
  const stock = stockOf(inventoryList, specValues(row.productStandard));
  if (!stock) return row;
  const { inventoryId, inventoryAmount, price } = stock;
  const outOfStock = Number(row.goodsAmount) > Number(inventoryAmount);
  return { ...row, inventoryId, inventoryAmount, price: price || row.price, outOfStock };
}

export const isEnough = ({ productTotalNum, numberLow }: TruckItemView): boolean => productTotalNum >= numberLow;
