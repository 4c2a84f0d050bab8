/*
 * Keeps a user's money matters: balance and ledger, real name, bank cards, withdrawals, invoices
 * and payments of bills and orders. Nearly every call first narrows a list to the rows of whoever
 * asks. The parts depend on each other: a withdrawal needs a real name in state 3 and the current
 * version of the account, and adds the ledger line that makes the next version. Invoices draw on
 * purchases that have none yet and mark them as used. Real names and transfer vouchers are settled
 * later, in a callback after review.
 */
import type { InvoiceApplication, payCalls } from '../../src/api/pay';
import type { Answers, Context } from '../api';
import { paged, refuse } from '../api';
import type { Data } from '../data';
import { daysAgo, idOf } from '../data/ids';
import { cents, perDay, type Purchase } from '../data/wallet';
import { ownOrder } from '../order-book';
import { confirmPayments } from '../order-money';
import { handOver } from '../payments';
import { afterReview } from '../review';

/** What the client calls earnings: rebates, and rewards of the platform. */
const earnings = [3, 4, 5, 6];

/** The rows of whoever asks. */
const own = <Row extends { userId: string }>(rows: Row[], { user }: Context): Row[] =>
  rows.filter(({ userId }) => userId === user.userId);

/** These services count their pages under another name. */
const numbered = <Row>(rows: Row[], { pageNumber, pageSize }: { pageNumber: number; pageSize: number }) =>
  paged(rows, { pageNum: pageNumber, pageSize });

/** Every line of the ledger makes another version of the account. */
const versionOf = (data: Data, context: Context) => own(data.ledger, context).length;

/**
 * Purchases that cost nothing are left out, as there is nothing to invoice. These are the stored
 * objects, so marking one as invoiced removes it from the next result.
 */
const openPurchases = (data: Data, context: Context) =>
  own(data.purchases, context).filter(({ isInvoiced, price }) => !isInvoiced && price > 0);
const isGoods = ({ orderType }: Purchase) => Number(orderType) === 1;
const sumOf = (purchases: Purchase[]) => cents(purchases.reduce((sum, { price }) => sum + price, 0));

function addInvoice(application: InvoiceApplication, purchases: Purchase[], data: Data, { user }: Context) {
  const { companyName, identificationNumber, receiverPhone, receiverEmail, invoiceType } = application;
  // Phone and email are needed for every invoice, company name and identification number for type
  // 1 only.
  if (!receiverPhone || !receiverEmail || (Number(invoiceType) === 1 && !(companyName && identificationNumber)))
    throw refuse('pay_invoice_param_busi', '请填写完整的发票信息');
  if (!purchases.length) throw refuse('pay_invoice_noorder_busi', '没有可开票的订单');
  // Marked after both checks, so that a refused application leaves the purchases open.
  for (const purchase of purchases) purchase.isInvoiced = true;
  data.invoices.unshift({
    ...{ companyName, identificationNumber, receiverPhone, receiverEmail },
    userId: user.userId,
    invoiceId: idOf(85, data.invoices.length),
    state: 1,
    createDate: daysAgo(0),
    price: sumOf(purchases),
    invoiceOrder: purchases,
  });
}

/**
 * Ids that are unknown or belong to someone else are silently left out.
 */
const billsOf = (payIdList: string[], { bills }: Data, context: Context) =>
  own(bills, context).filter(({ payId }) => payIdList.includes(payId));

export const payAnswers: Answers<typeof payCalls> = {
  'pay/cashaccount/myassets': (_, __, { user }) => user.assets,
  'pay/cashaccount/mycashaccount': (_, data, context) => ({
    amount: context.user.assets.amount,
    versionNumber: versionOf(data, context),
  }),

  'pay/cashaccount/isrealnameauthentication': (_, { realNames }, context) => own(realNames, context)[0] ?? {},
  // A user who only has to accept the settlement agreement has done so by sending his record again.
  'pay/cashaccount/realnameauthentication': (request, data, context) => {
    const { userName, userIdcardNumber, userIdcardPictureOne, userIdcardPictureTwo } = request;
    if (!userName || !userIdcardNumber || !userIdcardPictureOne || !userIdcardPictureTwo)
      throw refuse('pay_realname_param_busi', '请填写完整的实名信息');
    const [known] = own(data.realNames, context);
    // A first record gets state 1, and the review sets it to 4. Sending it again from there gives
    // 3, the state that a withdrawal asks for. From any other state, sending starts again at 1.
    const isAccepted = Number(known?.state) === 4;
    // The old record goes before the new one is added, so there is one for each user and reading
    // the first is enough.
    data.realNames = data.realNames.filter((row) => row !== known);
    const sent = {
      ...{ userName, userIdcardNumber, userIdcardPictureOne, userIdcardPictureTwo },
      userId: context.user.userId,
      state: isAccepted ? 3 : 1,
    };
    // The callback below changes this very object. If the user sends another record before the
    // review ends, the earlier review touches an object that is no longer in the list.
    data.realNames.push(sent);
    // Whoever looks at a new name leaves the settlement agreement to the user.
    if (!isAccepted) afterReview(data, () => (sent.state = 4));
  },

  'pay/cashaccountrecord/getmyaccountrecord': (request, { ledger }, context) => numbered(own(ledger, context), request),
  'pay/cashaccountrecord/getmyrecordlistthismonth': ({ startDate, changeType }, { ledger }, context) => {
    // Without a type, all four kinds of earnings count.
    const types = changeType ? [Number(changeType)] : earnings;
    // Compares the first seven characters, which are year and month in a date written YYYY-MM-DD,
    // so the day in startDate does not matter.
    return own(ledger, context).filter(
      (row) => row.createDate.startsWith(startDate.slice(0, 7)) && types.includes(Number(row.changeType)),
    );
  },
  'pay/cashaccountinto/getmycashstatisticsbyday': ({ startDate, endDate }, { ledger }, context) => {
    // Dates are compared as text, which works as long as they share a form that sorts by time.
    // Both ends of the range are included.
    const days = (changeType: number) =>
      perDay(
        own(ledger, context).filter(
          (row) => row.changeType === changeType && row.createDate >= startDate && row.createDate <= endDate,
        ),
        ({ createDate }) => createDate,
        ({ changeAmount }) => changeAmount,
      ).map(({ createDate, amount }) => ({ createDate, cashAmount: amount }));
    // Change type 4 feeds the community list and 3 the user's own orders.
    return { communityOrderList: days(4), selfOrderList: days(3) };
  },

  'pay/cashbankcard/getbankcardlately': (_, { bankCards }, context) => own(bankCards, context)[0] ?? {},
  'pay/cashbankcard/getmybankcard': (_, { bankCards }, context) => own(bankCards, context),

  'pay/withdrawal/addcashwithdrawal': (request, data, context) => {
    const { bankName, bankCardNumber, bankCode, versionNumber } = request;
    const { assets, userId } = context.user;
    // Converted once, because the amount may come as text and is compared, subtracted and stored
    // below.
    const outofAmount = Number(request.outofAmount);
    if (Number(own(data.realNames, context)[0]?.state) !== 3)
      throw refuse('pay_withdrawal_norealname_busi', '请先完成实名认证');
    if (!bankName || !bankCardNumber || !bankCode) throw refuse('pay_withdrawal_nocard_busi', '请选择银行卡');
    // The client sends the version it last saw. If it read 7 and a line has been added since, the
    // version is 8 and the request is refused. A withdrawal adds a line itself, so the same
    // request sent twice takes the money once.
    if (Number(versionNumber) !== versionOf(data, context))
      throw refuse('pay_cashaccount_version_busi', '账户已变动，请重试');
    // Both limits are inclusive. The condition is negated as a whole so that an amount that is not
    // a number fails too, since every comparison with NaN is false.
    if (!(outofAmount >= 50 && outofAmount <= 100_000 && outofAmount <= assets.amount))
      throw refuse('pay_withdrawal_amount_busi', '提现金额有误');

    // Deducted first, because the ledger line and the withdrawal both record what remains: 500
    // less 120 leaves 380 in each.
    assets.amount = cents(assets.amount - outofAmount);
    const moved = { userId, createDate: daysAgo(0), reason: '' };
    // The amount is stored as a positive number, though it leaves the account. New rows go in
    // front, so the lists start with the latest.
    data.ledger.unshift({
      ...moved,
      recordId: idOf(86, data.ledger.length),
      recordType: 2,
      changeType: 12,
      changeAmount: outofAmount,
      amount: assets.amount,
    });
    const withdrawal = {
      ...moved,
      withdrawalId: idOf(87, data.withdrawals.length),
      outofAmount,
      outState: 1,
      cashRemaind: assets.amount,
      bankName,
      bankCardNumber,
    };
    data.withdrawals.unshift(withdrawal);
    // A card used before keeps its id but gets the bank name and code just sent.
    const known = own(data.bankCards, context).find((card) => card.bankCardNumber === bankCardNumber);
    const cardId = known?.cardId ?? idOf(88, data.bankCards.length);
    data.bankCards = data.bankCards.filter((card) => card !== known);
    // The card goes to the front, as getbankcardlately answers with the user's first one.
    data.bankCards.unshift({ userId, cardId, bankCardNumber, bankCode, bankName });
    return [withdrawal];
  },
  'pay/withdrawal/showmycashwithdrawal': ({ outState, ...request }, { withdrawals }, context) =>
    numbered(
      own(withdrawals, context).filter((row) => Number(row.outState) === Number(outState)),
      request,
    ),

  'pay/invoiceorder/getinvoiceorderbyuserid': (_, data, context) => {
    const purchases = openPurchases(data, context);
    return [
      { orderType: 1, itemPrice: sumOf(purchases.filter(isGoods)) },
      { orderType: 2, itemPrice: sumOf(purchases.filter((purchase) => !isGoods(purchase))) },
    ];
  },
  // Goods by their sellers, so many sellers a page; everything else in one group, so many purchases a page.
  'pay/invoiceorder/getinvoiceorderbytype': ({ type, ...request }, data, context) => {
    // Both sides are booleans, so type 1 selects goods and any other type selects the rest.
    const purchases = openPurchases(data, context).filter((purchase) => isGoods(purchase) === (Number(type) === 1));
    if (Number(type) !== 1) {
      const { rows } = numbered(purchases, request);
      // An empty page gives no group at all, not a group without purchases.
      return { resultList: rows.length ? [{ sellCompanyName: 'Tamsora', invoiceOrderList: rows }] : [] };
    }
    const sellers = [...new Set(purchases.map(({ sellCompanyName }) => sellCompanyName))];
    // Groups are built before paging, so a seller's purchases stay together: with 10 to a page,
    // ten sellers come with all their purchases.
    const groups = sellers.map((sellCompanyName) => ({
      sellCompanyName,
      invoiceOrderList: purchases.filter((purchase) => purchase.sellCompanyName === sellCompanyName),
    }));
    return { resultList: numbered(groups, request).rows };
  },
  'pay/invoicetitle/myinvoicetitlelist': (request, { invoiceTitles }, context) =>
    numbered(own(invoiceTitles, context), request),
  'pay/invoiceorder/updateinvoiceorderstatetoapply': (application, data, context) => {
    // Takes every open purchase of the wanted type, not just those on the page that the client
    // shows.
    const purchases = openPurchases(data, context);
    const isWanted = (purchase: Purchase) => isGoods(purchase) === (Number(application.type) === 1);
    addInvoice(application, purchases.filter(isWanted), data, context);
  },
  'pay/invoiceorder/writegoodsinvoice': (application, data, context) => {
    const purchases = openPurchases(data, context).filter(({ ioId }) => application.ioIdList.includes(ioId));
    // If three are asked for and one of them has been invoiced already, two are found and the
    // whole application is refused, instead of an invoice for less than the user chose.
    if (purchases.length < application.ioIdList.length) throw refuse('pay_invoice_done_busi', '部分订单已开过发票');
    addInvoice(application, purchases, data, context);
  },
  'pay/invoicerecord/getmyinvoicerecordlist': (request, { invoices }, context) =>
    numbered(own(invoices, context), request),
  'pay/invoicerecord/getinvoicerecorddetail': ({ invoiceId }, { invoices }, context) => {
    // Someone else's invoice gets the same refusal as one that does not exist.
    const invoice = own(invoices, context).find((row) => row.invoiceId === invoiceId);
    if (!invoice) throw refuse('pay_invoice_notexist_busi', '没有这张发票');
    return invoice;
  },

  'pay/pay/appbyalipay': ({ payIdList }, data, context) =>
    handOver('1', billsOf(payIdList, data, context), context.origin) as string,
  'pay/pay/apppaybyweixin': ({ payIdList }, data, context) =>
    handOver('2', billsOf(payIdList, data, context), context.origin) as Record<string, unknown>,
  'pay/pay/addpayvoucher': ({ orderId, payId, voucherPath }, data, context) => {
    const order = ownOrder(orderId, data, context);
    const isOpen = order.payRecord.some((part) => part.payId === payId && Number(part.payState) === 1);
    // The payer must be the one asking, the order must be in state 1, and the payment named must
    // still be unpaid, also state 1. A second voucher for the same payment is refused, because the
    // first has set it to 2.
    if (order.userId !== context.user.userId || Number(order.orderState) !== 1 || !isOpen)
      throw refuse('pay_pay_paystate_busi', '该款项无需反馈');
    if (!voucherPath) throw refuse('pay_pay_voucher_busi', '请上传转账底单');
    // Orders that were paid together share the transfer.
    const parts = data.orders.flatMap(({ payRecord }) => payRecord.filter((part) => part.payId === payId));
    // Way 4 is the same bank transfer as in payfororder. The parts are stored objects, so the
    // change shows in every order that shares the payment, and confirmPayments gets the same ones
    // after the review.
    for (const part of parts) Object.assign(part, { payState: 2, payWay: 4 });
    afterReview(data, () => confirmPayments(parts, data));
  },
};
