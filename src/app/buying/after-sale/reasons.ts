/*
 * Holds the texts for the reason codes of refunds and exchanges. Two exports are made from the
 * tables by `reader`, and the others list the codes that are offered for choosing. Both draw on
 * the same tables, so a text is changed in one place.
 */
import type { ExchangeReason, RefundReason } from '../../../api/order';
import { reader } from '../../shared/text/labels';

/**
 * The Record type demands a text for each code of RefundReason, also for 11 and 12, which neither
 * offered list contains.
 */
const refundReasons: Record<RefundReason, string> = {
  1: '新人第1单7天无理由退货（发货后退货）',
  2: '不可抗力因素（地震灾害等）（无法生产交货）（发货前退款）',
  3: '产品质量问题退货（面料/做工/残次品）（发货后退货）',
  4: '物流运输问题（丢失/空包裹等未收到货）（发货后退货）',
  5: '未按约定时间发货（排单时间太长）（发货前退款）',
  6: '其它原因',
  7: '多拍/拍错/不想要',
  11: '拼单结束',
  12: '团杀结束',
  30: '缺货无法交货（发货前退款）',
  31: '用户下错单退款（不想要/不喜欢/下错单/要换款）（发货前退款）',
  32: '包装/商品破损/污渍（发货后退货）',
  33: '商品信息描述不符（图片和实际不符、色差严重等）（发货后退货）',
  34: '物流运输问题（收到货时间过长）（发货后退货）',
  35: '物流运输问题（物流导致的损坏）（发货后退货）',
  36: '物流运输问题（物流导致的少货/少配件等收货不齐）（发货后退货）',
  37: '假冒仿冒产品（发货后退货）',
  38: '卖家发错货（款式/颜色/尺码发错了）（发货后退货）',
  39: '卖家发货不齐或少配件（发货后退货）',
  40: '发票问题（发货后退货）',
};

const exchangeReasons: Record<ExchangeReason, string> = {
  21: '商品质量问题',
  22: '商品物流损坏',
  23: '公司特批',
  24: '其它',
};

export const refundReason = reader(refundReasons, '');
export const exchangeReason = reader(exchangeReasons, '');

export interface Reason {
  name: string;
  value: number;
}

/**
 * The order comes from `codes`, since an object yields whole-number keys in ascending order and
 * could not start the seller's list with 30, 5, 31.
 */
const offer = <Code extends number>(table: Record<Code, string>, codes: Code[]): Reason[] =>
  codes.map((value) => ({ name: table[value], value }));

/** What each side may say, in the order in which it is offered. */
export const offeredRefundReasons = {
  buyer: offer(refundReasons, [7]),
  seller: offer(refundReasons, [30, 5, 31, 2, 3, 32, 33, 4, 34, 35, 36, 37, 38, 39, 40, 1, 6]),
};
export const offeredExchangeReasons = offer(exchangeReasons, [21, 22, 23, 24]);
