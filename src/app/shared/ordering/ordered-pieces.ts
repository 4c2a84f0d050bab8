import type { TruckGoods } from '../../../api/order';
import { PriceMode, type SpotItem } from '../../../api/product';
import { isSoldBy, listedPrice } from '../goods/price-mode';
import { specValues, stockOf } from '../goods/spec-text';
import { tierPrice } from '../goods/tier-price';
import { sumOf } from '../text/numbers';

type Offer = Pick<SpotItem, 'priceMode' | 'showPrice'> &
  Partial<Pick<SpotItem, 'finalPrice' | 'priceList' | 'firstPayAmount' | 'inventoryList' | 'minAmount'>>;

/** Pieces of an item that are ordered together, and what they cost. */
export interface OrderedPieces {
  sumAmount: number;
  /** Of one piece. Where each combination has its own, that of its row holds. */
  price: number;
  sumPrice: number;
  /** Compared with the stock, each at the price of its pieces. */
  truckGoodsList: (TruckGoods & { price: number })[];
}

/** What a piece costs where no tier applies. */
export const offeredPrice = (item: Pick<Offer, 'priceMode' | 'showPrice' | 'finalPrice'>): number =>
  Number(listedPrice(item)) || Number(item.showPrice) || 0;

/** The one place that says what goods cost: the popup, the cart and every order ask here. */
export function orderedPieces(item: Offer, rows: TruckGoods[]): OrderedPieces {
  const sumAmount = sumOf(rows, ({ goodsAmount }) => Number(goodsAmount));
  const price = tierPrice(item, sumAmount) ?? offeredPrice(item);
  const hasOwnPrices = isSoldBy(PriceMode.SPEC_PRICE, item);
  const truckGoodsList = rows.map((row) => {
    const goodsAmount = Number(row.goodsAmount);
    const stock = stockOf(item.inventoryList, specValues(row.productStandard));
    return {
      ...row,
      goodsAmount,
      price: (hasOwnPrices && (Number(stock?.price) || Number(row.price))) || price,
      ...(stock && {
        inventoryId: stock.inventoryId,
        inventoryAmount: stock.inventoryAmount,
        outOfStock: goodsAmount > Number(stock.inventoryAmount),
      }),
    };
  });
  const sumPrice = sumOf(truckGoodsList, (row) => row.goodsAmount * row.price);
  return { sumAmount, price, sumPrice, truckGoodsList };
}

/** The fewest pieces that can be ordered of an item. */
export const smallestOrder = ({ minAmount, priceList }: Pick<Offer, 'minAmount' | 'priceList'>): number =>
  Number(minAmount) || Number(priceList?.[0]?.numberLow) || 1;
