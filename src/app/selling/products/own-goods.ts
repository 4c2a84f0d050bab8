import type { Code } from '../../../api/call';
import type { ListedOffer, ListedProduct } from '../../../api/selling';
import { formatStrDate } from '../../shared/text/dates';
import { itemStateLabel, productStateLabel, saleModeLabel } from '../codes';

/** A product or an offer, as the seller's list shows it. */
export interface OwnGoods {
  id: string;
  picture?: string | null;
  name: string;
  /** On the picture: how far a product is, or how an offer is sold. */
  tag: string;
  /** Of offers. */
  state?: string;
  created: string;
  price?: Code | null;
  paid: number;
}

interface Sold {
  firstPayAmount?: Code | null;
  productSales?: Code | null;
}

/** Pieces that were paid for. Where the platform has counted none in this offer, those of all times are told. */
export const paidCount = ({ firstPayAmount, productSales }: Sold): number =>
  Math.max(0, Number(firstPayAmount) || Number(productSales) || 0);

const common = (row: Pick<ListedProduct, 'briefPath' | 'productName' | 'createDate' | 'showPrice'> & Sold) => ({
  picture: row.briefPath,
  name: row.productName,
  created: formatStrDate(row.createDate, 'YYYYMMDD'),
  price: row.showPrice,
  paid: paidCount(row),
});

export const asProduct = (row: ListedProduct): OwnGoods => ({
  ...common(row),
  id: row.productId,
  tag: productStateLabel(row.productState),
});

export const asOffer = (row: ListedOffer): OwnGoods => ({
  ...common(row),
  id: row.itemId,
  tag: saleModeLabel(row.priceMode),
  state: itemStateLabel(row.itemState),
});
