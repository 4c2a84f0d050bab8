import type { AfterSaleRecord } from '../../../api/order';
import { PriceMode } from '../../../api/product';
import { isSoldBy } from '../../shared/goods/price-mode';
import { afterSaleText } from '../orders/order-codes';
import type { ShownOrder, ShownRow } from '../orders/shown-order';
import { exchangeReason, refundReason } from './reasons';

/** What became of a row once, as the records show it. */
export interface ShownRecord {
  kind: '退款' | '换货';
  state: string;
  date: string;
  row: ShownRow;
  /** What was sent in its place. */
  replacements: ShownRow[];
  /** Pieces that were exchanged. */
  pieces: number;
  lines: { name: string; value: string | number }[];
  /** Stored paths. */
  vouchers: string[];
}

/** The rows that came for this one. The platform notes each id among other signs. */
const replacementsOf = ({ remarks }: ShownRow, rows: ShownRow[]): ShownRow[] =>
  (remarks ?? '').split(',').flatMap((piece) => rows.find(({ rowId }) => piece.includes(rowId)) ?? []);

function shownRecord(record: AfterSaleRecord, row: ShownRow, rows: ShownRow[]): ShownRecord {
  const { applyReason, reasonDesc, refundAmount, refundGoodsNumber, createDate, modifyDate } = record;
  const kind = record.remarks ? '换货' : '退款';
  const replacements = replacementsOf(row, rows);
  const pieces = replacements.reduce((sum, { goodsAmount }) => sum + goodsAmount, 0);
  const reason = kind === '换货' ? exchangeReason(applyReason) : refundReason(applyReason);
  const lines: [name: string, value: string | number | undefined | null, isShown: boolean][] = [
    ['原因', reason, !!applyReason],
    ['说明', reasonDesc, !!reasonDesc],
    ['金额', `￥${refundAmount ?? ''}`, kind === '退款'],
    ['件数', kind === '换货' ? pieces : refundGoodsNumber, kind === '换货' || !!refundGoodsNumber],
  ];
  return {
    kind,
    state: afterSaleText(record.recordState),
    date: modifyDate ?? '',
    row,
    replacements: kind === '换货' ? replacements : [],
    pieces,
    lines: [
      ...lines.flatMap(([name, value, isShown]) => (isShown ? [{ name: kind + name, value: value ?? '' }] : [])),
      { name: '申请时间', value: createDate },
      { name: `${kind}编号`, value: row.rowId },
    ],
    vouchers: (record.voucherPath ?? '').split(',').filter(Boolean),
  };
}

/** Everything that became of an order's rows, or of one of them. Buyers see their team sales. */
export function afterSaleRecords(
  { orderRowList: rows }: Pick<ShownOrder, 'orderRowList'>,
  side: 'buyer' | 'seller',
  rowId?: string,
): ShownRecord[] {
  return rows
    .filter((row) => Number(row.afterSaleState) > 0 && (side === 'seller' || isSoldBy(PriceMode.GROUP_KILL, row)))
    .filter((row) => !rowId || row.rowId === rowId)
    .flatMap((row) => (row.afterSaleList ?? []).map((record) => shownRecord(record, row, rows)));
}
