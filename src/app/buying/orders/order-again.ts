import type { CouponQueryOrder } from '../../../api/marketing';
import type { TruckAddition, TruckGroup } from '../../../api/order';
import type { SpotItem } from '../../../api/product';
import { isSoldBy, PriceMode } from '../../shared/goods/price-mode';
import { specValues, stockOf } from '../../shared/goods/spec-text';
import { toTruckItem } from '../../shared/ordering/truck-item';
import { wholeCents } from '../../shared/text/numbers';
import type { ShownOrder, ShownRow } from './shown-order';

const sumOf = (rows: ShownRow[], field: 'sumPrice' | 'goodsAmount'): number =>
  wholeCents(rows.reduce((sum, row) => sum + Number(row[field]), 0));

/** The price of a row, where each spec has its own. */
const ownPrice = (row: ShownRow): number | null => (isSoldBy(PriceMode.SPEC_PRICE, row) ? row.itemPrice : null);

/** The rows of each item, in the order in which the items come first. */
export function rowsByItem({ orderRowList }: Pick<ShownOrder, 'orderRowList'>): ShownRow[][] {
  const groups = new Map<string, ShownRow[]>();
  for (const row of orderRowList) groups.set(row.itemId, [...(groups.get(row.itemId) ?? []), row]);
  return [...groups.values()];
}

/** The goods of an order as they go back into the cart: a call for each item. */
export const additionsOf = (order: ShownOrder, buyer: { userId: string; companyId: string }): TruckAddition[] =>
  rowsByItem(order).map((rows) => {
    const [{ itemId, priceMode, productInfo }] = rows;
    const [groups] = Object.values(productInfo?.goodsClass ?? {});
    const [[finest = ''] = []] = Object.values(groups ?? {});
    return {
      ...buyer,
      itemId,
      priceMode,
      goodsClass: finest === '男' ? '男装' : finest,
      truckGoodsList: rows.map((row) => {
        const { productStandard, goodsAmount } = row;
        const price = ownPrice(row);
        return { productStandard, goodsAmount, ...(price !== null && { price }) };
      }),
      truckInviteList: [],
      refreshDateFlag: true,
      itemCompanyId: order.sellCompanyId,
    };
  });

/** The order once more, with the offers as they are now. What isn't on offer any more is left out. */
export function orderAgain(
  order: ShownOrder,
  offers: SpotItem[],
  companyId: string,
): { group: TruckGroup; totalPrice: number; coupons: CouponQueryOrder } {
  const { userId, sellCompanyId, sellCompanyName, sellerPhone, buyLeaveWord } = order;
  const rowsOf = ({ itemId }: SpotItem) => order.orderRowList.filter((row) => row.itemId === itemId);
  const truckItemList = offers.map((offer) => {
    const rows = rowsOf(offer);
    const truckGoodsList = rows.map((row) => ({
      productStandard: row.productStandard,
      goodsAmount: row.goodsAmount,
      price: ownPrice(row),
      inventoryId: row.inventoryId,
      inventoryAmount: stockOf(offer.inventoryList, specValues(row.productStandard).slice(0, 2))?.inventoryAmount ?? 0,
      outOfStock: false,
    }));
    const sums = { sumAmount: sumOf(rows, 'goodsAmount'), sumPrice: sumOf(rows, 'sumPrice') };
    return toTruckItem(offer, { price: rows.at(-1)!.itemPrice, ...sums, truckGoodsList }, { userId, companyId });
  });
  const productList = truckItemList.map(({ itemId, price = 0, sumAmount = 0 }) => ({
    itemId,
    totalCost: wholeCents(price * sumAmount),
  }));
  return {
    group: {
      goodsCompanyId: sellCompanyId,
      goodsCompanyName: sellCompanyName,
      sellerPhone,
      buyLeaveWord: buyLeaveWord ?? '',
      isChecked: true,
      truckItemList,
    },
    totalPrice: sumOf(offers.flatMap(rowsOf), 'sumPrice'),
    coupons: {
      companyId: truckItemList.at(-1)?.goodsCompanyId ?? sellCompanyId,
      productType: 0,
      sumPrice: wholeCents(productList.reduce((sum, { totalCost }) => sum + totalCost, 0)),
      productList,
    },
  };
}
