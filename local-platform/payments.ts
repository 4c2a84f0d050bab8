import type { PayRecord, ReceivingAccount, SpotOrder, TransferSplit } from '../src/api/order';
import { addEnroll } from './album-enrolling';
import type { Context } from './api';
import { refuse } from './api';
import type { Content } from './client-files';
import type { Data } from './data';
import { payIdsOf } from './data/orders';
import { cents } from './data/wallet';
import { isUnpaid } from './order-book';
import { confirmPayments, isPaid, sum, wholePayments } from './order-money';
import { openPackage } from './service-packages';
import { sign } from './session';

/** How much of a bank transfer is paid online ahead of it. */
const DEPOSIT = 0.1;

const account: ReceivingAccount = {
  companyName: '杭州天衫供应链管理有限公司',
  accountId: '3301 0456 7800 0012 345',
  accountName: '杭州联合银行',
  bankBranch: '杭州联合银行乔司支行',
  branchNum: '402331000123',
};

const sumOf = (parts: { payAbleAmount: number }[]) => sum(parts.map(({ payAbleAmount }) => payAbleAmount));

/** The user's orders with these ids, if all of them wait for his money. */
export function unpaidOrders(orderIds: string[], { orders }: Data, { user }: Context): SpotOrder[] {
  const wanted = orders.filter(({ orderId, userId }) => orderIds.includes(orderId) && userId === user.userId);
  if (!wanted.length || wanted.length < orderIds.length) throw refuse('order_order_notexist_busi', '订单不存在');
  if (wanted.some(({ orderState }) => Number(orderState) !== 1)) {
    throw refuse('order_order_paystate_busi', '订单已付款或已关闭，请勿重复付款');
  }
  // They may share a transfer that nobody has begun with orders that are to be paid apart from them now.
  const shared = wanted.flatMap(({ payRecord }) => payRecord.map(({ payId }) => payId));
  const others = orders.filter(
    (order) => !wanted.includes(order) && order.payRecord.some(({ payId }) => shared.includes(payId)),
  );
  const all = [...wanted, ...others];
  if (others.length && all.every(isUnpaid)) payWhole(all);
  return wanted;
}

/** Has all of it paid at once. */
export function payWhole(orders: SpotOrder[]): PayRecord[] {
  if (!orders.every(isUnpaid)) {
    throw refuse('order_order_deposit_busi', '定金已支付，请完成银行转账');
  }
  return orders.map((order) => {
    const { timeLimit } = order.payRecord[0];
    const part = { payId: payIdsOf(order)[0], payState: 1, payAbleAmount: order.dealPrice, timeLimit };
    order.payRecord = [part];
    return part;
  });
}

/** Splits what is to be paid into a deposit and a bank transfer. Several orders share their payments. */
export function splitForTransfer(orders: SpotOrder[], data: Data): TransferSplit {
  const [depositId, transferId] = payIdsOf(orders[0]);
  // Once part of it is paid, it stays as it is.
  const isBegun = !orders.every(isUnpaid);
  for (const order of orders) {
    if (isBegun && order.payRecord.length > 1) continue;
    const { timeLimit } = order.payRecord[0];
    order.payRecord = [
      { payId: depositId, payType: 1, payState: 1, payAbleAmount: cents(order.dealPrice * DEPOSIT), timeLimit },
      { payId: transferId, payWay: 4, payState: 1, payAbleAmount: 0, timeLimit },
    ];
    countDeposit(order, Number(order.offsetDeposit) === 1);
  }
  const [deposit, transfer] = wholePayments(orders[0].payRecord, data);
  return [deposit, transfer, account];
}

/** Whether the deposit is part of the price, or comes back once the transfer is there. */
export function countDeposit(order: SpotOrder, counts: boolean): void {
  order.offsetDeposit = counts ? 1 : 0;
  const [deposit, transfer] = order.payRecord;
  if (transfer) transfer.payAbleAmount = cents(order.dealPrice - (counts ? deposit.payAbleAmount : 0));
}

/** What the payment apps are handed: both tell this platform of the payment at the same address. */
export function handOver(payWay: '1' | '2', parts: PayRecord[], origin: string): unknown {
  if (!parts.length || parts.some(isPaid)) throw refuse('pay_pay_paystate_busi', '已付款，请勿重复付款');
  for (const part of parts) part.payWay = Number(payWay);
  const payIds = [...new Set(parts.map(({ payId }) => payId))].join(',');
  const notifyUrl = `${origin}/api/paid/${payIds}/${sign(payIds)}`;
  const amount = sumOf(parts).toFixed(2);
  if (payWay === '2') {
    const prepaid = { appid: 'wx-local', prepayid: `wx${payIds}`, package: 'Sign=WXPay', noncestr: sign(notifyUrl) };
    return { ...prepaid, timestamp: Math.floor(Date.now() / 1000), sign: sign(amount), amount, notifyUrl };
  }
  const content = JSON.stringify({ subject: 'Tamsora 订单', total_amount: amount, out_trade_no: payIds });
  return new URLSearchParams({ app_id: 'alipay-local', biz_content: content, notify_url: notifyUrl }).toString();
}

/** A payment app tells that somebody has paid. */
export function takePayment(message: string, data: Data): Content | undefined {
  const { orders, bills, payments } = data;
  const [payIds, proof] = message.split('/');
  if (proof !== sign(payIds)) return undefined;
  const paid = [...orders.flatMap(({ payRecord }) => payRecord), ...bills].filter(({ payId }) =>
    payIds.split(',').includes(payId),
  );
  payments.push({ payIds, amount: sumOf(paid) });
  // The apps may tell of a payment twice.
  for (const bill of bills) {
    if (!paid.includes(bill) || isPaid(bill)) continue;
    if (bill.opens) openPackage(bill.opens, data);
    if (bill.enrolls) addEnroll(bill.enrolls, data);
  }
  confirmPayments(paid, data);
  return { headers: { 'content-type': 'text/plain' }, body: Buffer.from('success') };
}
