import type { OrderFilter, OrderRow, SentOrder } from '../../../api/order';
import type { Paged } from '../../../api/call';
import { type ApiResult, succeeded } from '../../core/api-result';
import { specText } from '../../shared/goods/spec-text';
import { wholeCents } from '../../shared/text/numbers';
import { firstPicture } from '../orders/order-texts';
import { type OrderView, type ShownOrder, shownOrder } from '../orders/shown-order';

/** Pieces of one combination of specs. */
interface Spec {
  text: string;
  pieces: number;
}

/** An item, over all orders that hold it. */
export interface PurchasedItem {
  itemId: string;
  name: string;
  picture: string;
  pieces: number;
  /** In yuan. */
  sum: number;
  specs: Spec[];
}

/** What has to be bought, or was ordered, from one supplier. */
export interface SupplierPurchase {
  supplierCode: string;
  items: PurchasedItem[];
  pieces: number;
  sum: number;
}

type Count = (row: OrderRow) => number;

/** What a row still needs from its supplier: neither given back nor sent. */
export const missing: Count = ({ goodsAmount, refundAmount, sentAmount }) =>
  Math.max(0, goodsAmount - (refundAmount ?? 0) - (sentAmount ?? 0));

/** What a row is about after all. */
export const kept: Count = ({ goodsAmount, refundAmount }) => Math.max(0, goodsAmount - (refundAmount ?? 0));

/** The rows of all orders by supplier, item and specs, as many pieces of each as `count` says. */
export function bySupplier(orders: Pick<SentOrder, 'orderRowList'>[], count: Count): SupplierPurchase[] {
  const suppliers = new Map<string, SupplierPurchase>();
  for (const row of orders.flatMap(({ orderRowList }) => orderRowList ?? [])) {
    const pieces = count(row);
    if (!pieces) continue;
    const sum = pieces * row.itemPrice;
    const supplierCode = row.supplierCode ?? '';
    const supplier = found(suppliers, supplierCode, { supplierCode, items: [], pieces: 0, sum: 0 });
    const { itemId, itemName: name, briefPath } = row;
    const item =
      supplier.items.find((one) => one.itemId === itemId) ??
      added(supplier.items, { itemId, name, picture: firstPicture(briefPath), pieces: 0, sum: 0, specs: [] });
    const text = specText(row.productStandard);
    const spec = item.specs.find((one) => one.text === text) ?? added(item.specs, { text, pieces: 0 });
    spec.pieces += pieces;
    for (const total of [supplier, item]) {
      total.pieces += pieces;
      total.sum = wholeCents(total.sum + sum);
    }
  }
  return [...suppliers.values()];
}

function added<T>(list: T[], one: T): T {
  list.push(one);
  return one;
}

function found<T>(map: Map<string, T>, key: string, otherwise: T): T {
  const known = map.get(key) ?? otherwise;
  map.set(key, known);
  return known;
}

const PAGE_SIZE = 100;
const SELLER: OrderView = { side: 'seller', place: 'list' };

/** Every page of a list: sums need all of it. */
export async function allOrders(
  ask: (page: Paged & OrderFilter) => Promise<ApiResult<SentOrder[]>>,
): Promise<ApiResult<ShownOrder[]>> {
  const orders: ShownOrder[] = [];
  for (let pageNum = 1; ; pageNum++) {
    const page = await ask({ pageNum, pageSize: PAGE_SIZE });
    if (!page.success) return page;
    orders.push(...page.data.map((order) => shownOrder(order, SELLER)));
    if (page.data.length < PAGE_SIZE) return succeeded(orders);
  }
}
