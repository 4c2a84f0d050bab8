/*
 * Holds the texts that stand for the codes of orders, payments, refunds and cancellations, with
 * two special values that other code compares orders against. Most tables are wrapped by `labelOf`
 * or `reader` into functions that look up a code. Tables typed as a `Record` over a code type must
 * have an entry for each of its members, so a new code fails to compile until it has a text.
 */
import type { Code } from '../../../api/call';
import {
  AbnormalState,
  AbnormalType,
  AfterSaleState,
  type CancelReason,
  OrderState,
  PayWay,
  RefundState,
} from '../../../api/order';
import { labelOf, reader } from '../../shared/text/labels';

/** Lets the buyer still change where an order goes, as its `exportBatchId`. */
export const OPEN_BATCH = 'tmsr';

/** The `cancelReason` of an order that the platform has closed because nobody paid. */
export const UNPAID_TOO_LONG = '超期未付款';

/** What an order waits for: above the order itself, and on the cards of lists. */
export const stateTexts: Record<OrderState, { header: string; label?: string }> = {
  [OrderState.AWAITING_PAYMENT]: { header: '等待买家付款', label: '待付款' },
  [OrderState.AWAITING_SHIPMENT]: { header: '待卖方发货', label: '待发货' },
  [OrderState.AWAITING_RECEIPT]: { header: '待买方收货', label: '待收货' },
  [OrderState.ORDER_COMPLETED]: { header: '订单完成', label: '订单完成' },
  [OrderState.ORDER_CLOSED]: { header: '订单关闭', label: '订单关闭' },
  [OrderState.ORDER_CANCELLED]: { header: '订单取消', label: '订单取消' },
  [OrderState.ORDER_MODIFYING]: { header: '订单修改中' },
};

/** How far a refund or an exchange is. */
export const afterSaleText = labelOf<AfterSaleState>({
  [AfterSaleState.AFTER_SALE_NONE]: '没有售后',
  [AfterSaleState.AFTER_SALE_PENDING]: '待确认',
  [AfterSaleState.AFTER_SALE_REFUSED]: '不同意',
  [AfterSaleState.AFTER_SALE_AWAITING_RETURN]: '待退货',
  [AfterSaleState.AFTER_SALE_AWAITING_REFUND]: '待退款',
  [AfterSaleState.AFTER_SALE_REFUNDED]: '已退款',
  [AfterSaleState.AFTER_SALE_EXCHANGED]: '已换货',
});

export const payWayText = labelOf<PayWay>({
  [PayWay.ALIPAY]: '支付宝支付',
  [PayWay.WECHAT_PAY]: '微信支付',
  [PayWay.UNIONPAY]: '银联网银支付',
  [PayWay.BANK_TRANSFER]: '银行转账',
});

/**
 * The dash in front and the space behind are part of each text, so a new entry needs them too.
 */
export const refundText = labelOf<RefundState>({
  [RefundState.REFUND_WAITING]: '-待退款 ',
  [RefundState.REFUND_IN_PROGRESS]: '-退款中 ',
  [RefundState.REFUND_DONE]: '-已退款 ',
  [RefundState.REFUND_FAILED]: '-退款失败 ',
  [RefundState.REFUND_CANCELLED]: '-退款取消 ',
});

export const abnormalTypeText = labelOf<AbnormalType>({
  [AbnormalType.PAID_AFTER_CANCEL]: '订单取消后付款',
  [AbnormalType.DUPLICATE_PAYMENT]: '重复付款',
});

/**
 * The explanations end without a full stop, because the detail page adds one when it puts them
 * into its message.
 */
const abnormalStates: Record<AbnormalState, { word: string; explanation: string }> = {
  [AbnormalState.ABNORMAL_PENDING]: {
    word: '待处理',
    explanation:
      '订单异常付款，平台将为您安排退款（原因: 在订单规定时间内未能及时付款但是实际已经在微信/支付宝等支付工具中付款成功了）',
  },
  [AbnormalState.ABNORMAL_IN_PROGRESS]: { word: '处理中', explanation: '订单异常付款，平台正在为您安排退款' },
  [AbnormalState.ABNORMAL_DONE]: { word: '已处理', explanation: '订单异常付款，您付款项已经原路退回' },
};

/**
 * Gives undefined for a state that is not in the table, so callers have to allow for a missing
 * entry.
 */
export const abnormalStateText = reader(abnormalStates, undefined);

/**
 * Codes 3 and 11 share one text, so a text cannot be turned back into its code.
 */
export const cancelReasons: Record<CancelReason, string> = {
  1: '买错了/不想要了',
  2: '信息填写错误',
  3: '其他原因',
  4: '买卖双方协商一致',
  5: '卖方服务不好',
  6: '未按时签署合同',
  7: '未按货期交货',
  8: '实物和合同规定的质量不相符',
  9: '实物和订单码数不符/发错货',
  10: '货物出现损坏，全部退货',
  11: '其他原因',
  12: '不可抗拒因素(地震灾害等)',
  13: '专单取消导致数量不足',
  14: '超时未支付首期款',
  15: '',
  16: '担保金超时付款',
};

const cancelReasonText = labelOf<CancelReason>(cancelReasons);

/** The text of an order's `cancelReason`, which may be one itself. */
export function getReason(reason: Code | null | undefined): string {
  // Both "3" and 3 give "其他原因", while "超期未付款" is not a number and comes back unchanged. Null and
  // undefined become empty text. A reason in words must not begin with a digit, or it is taken for
  // a code.
  const code = parseFloat(String(reason ?? ''));
  return Number.isNaN(code) ? String(reason ?? '') : cancelReasonText(code);
}
