import type { Grounds, RefundRow } from '../../../api/after-sale';
import { PriceMode } from '../../../api/product';
import { isSoldBy } from '../../shared/goods/price-mode';
import { isFree } from '../orders/order-buttons';
import { refundWindow } from '../orders/refund-window';
import type { ShownOrder, ShownRow } from '../orders/shown-order';

/** Pieces that haven't been given back yet. */
export const piecesLeft = ({ goodsAmount, refundAmount }: ShownRow): number => goodsAmount - (refundAmount ?? 0);

/** How much of a row is given back: pieces, and what they bring. */
export interface Part {
  /** Empty while nothing is typed. */
  pieces: number | '';
  /** Stays as it was while there are no pieces. */
  money: number;
}

/** Money for so many pieces of a row, rounded up to the cent. */
function moneyFor(row: ShownRow, pieces: number): number {
  const left = piecesLeft(row);
  const money = Number(row.finalPrice);
  // From whole cents: crumbs of one would be rounded up to another.
  return pieces >= left ? money : Math.ceil((Math.round(money * 100) * pieces) / left) / 100;
}

export const wholePart = (row: ShownRow): Part => ({ pieces: piecesLeft(row), money: Number(row.finalPrice) });

export const changedPart = (row: ShownRow, { money }: Part, pieces: number | ''): Part => ({
  pieces,
  money: pieces ? moneyFor(row, pieces) : money,
});

/** What was chosen of a row, now that it may have changed; all of it where nothing was. */
export const partNow = (row: ShownRow, before?: Part): Part =>
  before ? changedPart(row, before, before.pieces && Math.min(before.pieces, piecesLeft(row))) : wholePart(row);

/** The rows that somebody can give back: the one that he has chosen, or all that are free. Buyers return team sales. */
export function refundableRows(
  { orderRowList }: Pick<ShownOrder, 'orderRowList'>,
  side: 'buyer' | 'seller',
  rowId?: string,
): ShownRow[] {
  return orderRowList.filter((row) =>
    rowId
      ? row.rowId === rowId
      : piecesLeft(row) > 0 && isFree(row) && (side === 'seller' || isSoldBy(PriceMode.GROUP_KILL, row)),
  );
}

/** Why a refund can't be asked for as it stands; nothing when it can. */
export function refundProblem(
  order: Pick<ShownOrder, 'orderState' | 'createDate'> | undefined,
  side: 'buyer' | 'seller',
  parts: Part[],
  now = Date.now(),
): string | undefined {
  if (!(parts.reduce((sum, { money }) => sum + money, 0) >= 0)) return '请选择退款商品';
  // The platform knows of each row whether its sale has ended.
  const window = side === 'buyer' && order ? refundWindow(order, [], now) : 'open';
  if (window === 'unpaid') return '团杀结束';
  if (window === 'late') return '已超过退款时间';
  if (parts.some(({ pieces }) => !pieces)) return '请选择退款商品数量';
  return parts.length ? undefined : '请选择退款商品';
}

export const refundRow = (orderId: string, { rowId }: ShownRow, part: Part, grounds: Grounds): RefundRow => ({
  orderId,
  rowId,
  refundGoodsNumber: Number(part.pieces),
  refundAmount: part.money,
  ...grounds,
});
