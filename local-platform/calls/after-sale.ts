/*
 * Answers the calls that follow a purchase: cancelling, confirming receipt, reviewing, following
 * parcels, refunding and exchanging. Most entries just unpack the request and pass it on to the
 * modules beside this folder. Receipt is handled here: `receive` checks password and orders, then
 * `finish` closes each order and opens the invoice entries that later refunds and exchanges
 * adjust.
 */
import type { afterSaleCalls } from '../../src/api/after-sale';
import { cancelOrder, exchange, refund } from '../after-sale';
import { paged, refuse } from '../api';
import type { Answers, Context } from '../api';
import type { Data } from '../data';
import { daysAgo } from '../data/ids';
import type { StoredOrder } from '../data/orders';
import { tellOf } from '../messages';
import { ownOrder } from '../order-book';
import { refundableAmount } from '../order-money';
import { parcelOf, reportParcel, sendParcel, traceOf } from '../parcels';
import { decrypt } from '../session';

/** Ends orders whose goods have arrived, if the buyer knows his password. */
function receive(orderIds: string[], secret: { passWord: string; keyRSACode: string }, data: Data, context: Context) {
  // The password is checked before any order is looked up.
  if (decrypt(secret.passWord, secret.keyRSACode) !== context.user.passwd) {
    throw refuse('user_user_verify_busi', '密码错误');
  }
  const received = orderIds.map((orderId) => ownOrder(orderId, data, context));
  // One order that isn't in state 3 refuses the whole list, and so does an empty list. No order is
  // finished before all have passed.
  if (!received.length || received.some(({ orderState }) => Number(orderState) !== 3)) {
    throw refuse('order_order_state_busi', '订单状态已变化，请刷新后再试');
  }
  for (const order of received) finish(order, data);
}

/** What has arrived can be invoiced, for what it has cost after coupons. */
export function finish(order: StoredOrder, data: Data) {
  // Neither password nor state is checked here, so a caller has to have settled both.
  Object.assign(order, { orderState: 4, finishDate: daysAgo(0) });
  const { userId, sellCompanyName } = order;
  // `ioId` holds the row's id: by it `refund` and `exchange` find the entry again when pieces go
  // back.
  const purchases = order.orderRowList.map((row) => ({
    ...{ userId, sellCompanyName, ioId: row.rowId, commodityName: row.itemName, briefPath: row.briefPath },
    ...{ price: refundableAmount(row, order), orderType: 1, isInvoiced: false },
  }));
  // A row with nothing left to refund gets no entry, as there'd be nothing to invoice.
  data.purchases.unshift(...purchases.filter(({ price }) => price > 0));
  tellOf(order, 'seller', '订单已签收', '买家已确认收货', data);
}

export const afterSaleAnswers: Answers<typeof afterSaleCalls> = {
  'order/spotorder/ordercancel': ({ orderId, cancelReason }, data, context) =>
    cancelOrder(orderId, cancelReason, data, context),
  'order/spotorder/confirmgoodsreceipt': ({ orderId, ...secret }, data, context) =>
    receive([orderId], secret, data, context),
  'order/spotorder/confirmgoodsreceiptarray': ({ orderIdArray, ...secret }, data, context) =>
    receive(orderIdArray, secret, data, context),
  'order/addition/itemevaluation': ({ orderId, evaluationArray, scoreLogistics, scoreService }, data, context) => {
    const order = ownOrder(orderId, data, context);
    // An order is reviewed once, and only in state 4. A score of 0 counts as missing, so both
    // scores must be given.
    if (Number(order.orderState) !== 4 || order.evaluationFlag || !scoreLogistics || !scoreService) {
      throw refuse('order_evaluation_state_busi', '该订单不能评价');
    }
    order.evaluationFlag = true;
    const { userPhoto, userName, phone } = context.user;
    // Each item gets its own review. Name, photo and phone are copied into it, so a later change
    // of the user's record doesn't reach it.
    data.evaluations.unshift(
      ...evaluationArray.map(({ itemId, scoreQuality, evaluationContent, evaluationPic }) => ({
        ...{ itemId, scoreQuality, evaluationContent, evaluationPic },
        ...{ userPhoto, userName, phone },
        createDate: daysAgo(0),
      })),
    );
  },

  // A page size of 0 asks for all of them.
  'order/order/querylogisticscompany': (request, { logisticsCompanies }) =>
    Number(request.pageSize) ? paged(logisticsCompanies, request) : logisticsCompanies,
  'order/spotorder/shippingrecord': sendParcel,
  'order/order/logisticsinfoerror': reportParcel,
  'order/order/queryorderlogistics': ({ orderId }, data, context) => {
    // The order is fetched through `ownOrder` first, since the parcel rows are then picked by
    // order id alone, without a look at who asks. An order without parcels gives an empty list.
    const { logistics, orderState } = ownOrder(orderId, data, context);
    const orderLogistics = data.parcelRows.filter((row) => row.orderId === orderId);
    return { logistics: logistics ?? [], orderLogistics, orderState };
  },
  'order/order/queryorderlogisticsbylogistics': ({ logisticsId }, data, context) => {
    // The result isn't used: the call stands first so that whatever it throws stops the reply. The
    // filter below doesn't ask whose parcel it is.
    parcelOf(logisticsId, data, context);
    return { orderLogistics: data.parcelRows.filter((row) => row.logisticsId === logisticsId) };
  },
  'order/order/showlogisticsinfo': ({ logisticsId }, data, context) => parcelOf(logisticsId, data, context)[1],
  'order/order/querylogisticsbyorderid': ({ orderId, logisticsOddNumber }, data, context) => ({
    logisticsInfo: traceOf(orderId, logisticsOddNumber, data, context),
  }),

  'order/spotorder/refundbyseller': ({ refundList }, data, context) => refund('seller', refundList, data, context),
  'order/spotorder/refundbybuyer': ({ refundList }, data, context) => refund('buyer', refundList, data, context),
  'order/spotorder/exchangegoodsbyseller': exchange,
};
