import type { Code } from '../../../api/call';
import { reader } from '../../shared/text/labels';

export enum OrderState {
  AWAITING_PAYMENT = 1,
  AWAITING_SHIPMENT = 2,
  AWAITING_RECEIPT = 3,
  ORDER_COMPLETED = 4,
  ORDER_CLOSED = 5,
  ORDER_CANCELLED = 6,
  ORDER_MODIFYING = 11,
}

export enum AfterSaleState {
  AFTER_SALE_NONE = 0,
  AFTER_SALE_PENDING = 1,
  AFTER_SALE_REFUSED = 2,
  AFTER_SALE_AWAITING_RETURN = 3,
  AFTER_SALE_AWAITING_REFUND = 4,
  AFTER_SALE_REFUNDED = 5,
  AFTER_SALE_EXCHANGED = 11,
}

export enum PayWay {
  ALIPAY = 1,
  WECHAT_PAY = 2,
  UNIONPAY = 3,
  BANK_TRANSFER = 4,
}

export enum PayState {
  PAY_UNPAID = 1,
  PAY_REPORTED = 2,
  PAY_AWAITING_CONFIRMATION = 3,
  PAY_CONFIRMED = 4,
  PAY_UNLISTED = 5,
}

/** The part of a payment that comes first, as `payType` tells it. */
export const DEPOSIT = 1;

/** Lets the buyer still change where an order goes, as its `exportBatchId`. */
export const OPEN_BATCH = 'tmsr';

/** The `cancelReason` of an order that the platform has closed because nobody paid. */
export const UNPAID_TOO_LONG = '超期未付款';

/** What an order waits for: above the order itself, and on the cards of lists. */
export const stateTexts: Record<number, { header: string; label?: string }> = {
  [OrderState.AWAITING_PAYMENT]: { header: '等待买家付款', label: '待付款' },
  [OrderState.AWAITING_SHIPMENT]: { header: '待卖方发货', label: '待发货' },
  [OrderState.AWAITING_RECEIPT]: { header: '待买方收货', label: '待收货' },
  [OrderState.ORDER_COMPLETED]: { header: '订单完成', label: '订单完成' },
  [OrderState.ORDER_CLOSED]: { header: '订单关闭', label: '订单关闭' },
  [OrderState.ORDER_CANCELLED]: { header: '订单取消', label: '订单取消' },
  [OrderState.ORDER_MODIFYING]: { header: '订单修改中' },
};

/** How far a refund or an exchange is. */
export const afterSaleText = reader(
  { 0: '没有售后', 1: '待确认', 2: '不同意', 3: '待退货', 4: '待退款', 5: '已退款', 11: '已换货' },
  '',
);

export const payWayText = reader({ 1: '支付宝支付', 2: '微信支付', 3: '银联网银支付', 4: '银行转账' }, '');

export const refundText = reader({ 1: '-待退款 ', 2: '-退款中 ', 3: '-已退款 ', 4: '-退款失败 ', 5: '-退款取消 ' }, '');

export const abnormalTypeText = reader({ 1: '订单取消后付款', 2: '重复付款' }, '');

export const abnormalStateTexts: Record<string, { word: string; explanation: string }> = {
  1: {
    word: '待处理',
    explanation:
      '订单异常付款，平台将为您安排退款（原因: 在订单规定时间内未能及时付款但是实际已经在微信/支付宝等支付工具中付款成功了）',
  },
  2: { word: '处理中', explanation: '订单异常付款，平台正在为您安排退款' },
  3: { word: '已处理', explanation: '订单异常付款，您付款项已经原路退回' },
};

/** Why orders are cancelled, by code. Buyers choose among the first eleven. */
export const cancelReasons: Record<number, string> = {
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
  16: '担保金超时付款',
};

/** The text of an order's `cancelReason`, which may be one itself. */
export function getReason(reason: Code | null | undefined): string {
  const code = parseFloat(String(reason ?? ''));
  return Number.isNaN(code) ? String(reason ?? '') : (cancelReasons[code] ?? '');
}
