/*
 * Runs the platform's request handlers in process, without a server, and checks what orders,
 * payments, refunds, exchanges, enrolments and company registrations do to the shared data. Each
 * test starts from newly created data, sends requests through `ask` in the name of one of the demo
 * people, and then compares the reply or the stored rows with what was there before. Where a state
 * would take several calls to reach, a test writes it straight into the stored row. Steps that no
 * request triggers, such as `reviewAll` and `closeLapsed`, are called by hand between requests, so
 * their place in a test matters.
 */
import { beforeEach, expect, test } from 'vitest';
import type { PayRecord, SpotOrder, SpotOrderSubmission } from '../src/api/order';
import { answers } from './calls';
import { finish } from './calls/after-sale';
import { createData } from './data';
import type { Data } from './data';
import { daysAgo } from './data/ids';
import { people } from './data/users';
import { closeLapsed } from './order-book';
import { confirmPayments } from './order-money';
import { reviewAll } from './review';

let data: Data;
// Tests change rows, stock and balances in place, so the data is made anew each time. The helpers
// below read this variable when they are called and thus see the current set.
beforeEach(() => void (data = createData()));

/**
 * Returns the stored user itself, not a copy: amounts must be read out before a call if they are
 * to be compared after it.
 */
const userOf = (name: keyof typeof people) => data.users.find(({ phone }) => phone === people[name])!;

/** What the platform answers somebody; nobody in particular is a visitor. */
function ask<T>(name: keyof typeof people | undefined, path: string, sent: object): T {
  const visitor = name && userOf(name);
  const context = {
    ...{ origin: 'http://localhost', visitor },
    // A getter, so that a visitor's context can be built at all: it throws when a handler reads
    // `user`, while handlers content with `visitor` still answer.
    get user() {
      if (!visitor) throw new Error('请先登录');
      return visitor;
    },
  };
  return answers[path](sent, data, context) as T;
}

/**
 * Turns a refusal into its code, so that one `toBe` covers both outcomes. An error without an
 * `errorCode` gives undefined and therefore matches neither 'done' nor an expected code.
 */
const codeOf = (call: () => unknown) => {
  try {
    call();
    return 'done';
  } catch (refusal) {
    return (refusal as { errorCode: string }).errorCode;
  }
};

/** An order of the buyer's: four pieces of one of the studio's team sales, paid with a coupon and his balance as far as he likes. */
function order(cashAmount: number, userCouponIdList: string[] = [], orders = 1): SpotOrder {
  const { companyId } = userOf('studioOwner');
  // Price mode 6 and the studio's company pick the item. The row below takes its first spec, whose
  // stock the exchange test counts on.
  const item = data.items.find((one) => one.priceMode === 6 && one.companyId === companyId)!;
  const [{ inventoryId }] = item.inventoryList;
  const { itemId, productName: itemName, briefPath, priceMode, showPrice: itemPrice } = item;
  const row = { itemId, itemName, briefPath, priceMode, itemPrice, inventoryId, goodsAmount: 4, productStandard: '{}' };
  const submission = {
    ...{ province: '浙江省', city: '杭州市', region: '上城区', address: '清泰街1号', addressee: '王芳' },
    ...{ contactPhone: people.buyer, receiptId: 'r', cashAmount, userCouponIdList, transferCouponIdList: [] },
    orderList: Array.from({ length: orders }, () => ({
      sellCompanyId: companyId,
      orderRowList: [row],
      orderSumAmount: 4,
      sendFee: 0,
      freightOption: 1,
    })),
  };
  // One submission may create several orders, one per entry of `orderList`. The first alone is
  // returned; tests that need the others take them from the end of `data.orders`.
  const placed = ask<SpotOrder[]>(
    'buyer',
    'order/spotorder/addspotorder',
    submission as unknown as SpotOrderSubmission,
  );
  return placed[0];
}

/** What an order takes and has to give back. */
const holdings = () => ({
  balance: userOf('buyer').assets.amount,
  coupons: data.coupons.filter(({ state }) => state === '1').length,
  stock: data.items.flatMap(({ inventoryList }) => inventoryList.map(({ inventoryAmount }) => inventoryAmount)),
  sold: data.items.map(({ firstPayAmount }) => firstPayAmount),
});

/**
 * The coupon with a `fullReduction` of 100 takes 10 off, which is where the 10 in the sums below
 * comes from.
 */
const coupon = () => data.coupons.find(({ fullReduction }) => fullReduction === 100)!.userCouponId;

test.each([
  ['cancelled', (orderId: string) => ask('buyer', 'order/spotorder/ordercancel', { orderId })],
  [
    'not paid in time',
    (orderId: string) => {
      // Moves the deadline of the first payment into the past, so that `closeLapsed` finds the
      // order overdue without any waiting.
      data.orders.find((row) => row.orderId === orderId)!.payRecord[0].timeLimit = daysAgo(1);
      closeLapsed(data);
    },
  ],
])('an order that is %s gives back all that it has taken', (_, end) => {
  const before = holdings();
  const { orderId, sumPrice, dealPrice, cashAmount, couponAmount } = order(50, [coupon()]);
  // 50 from the balance and 10 from the coupon leave the price less 60 to be paid.
  expect([cashAmount, couponAmount, dealPrice]).toEqual([50, 10, sumPrice - 60]);
  // Without this check the last one would also pass if ordering had taken nothing in the first
  // place.
  expect(holdings()).not.toEqual(before);
  end(orderId);
  expect(holdings()).toEqual(before);
});

test('prices that specs had in another kind of sale don’t count', () => {
  const { companyId } = userOf('studioOwner');
  const item = data.items.find((one) => one.priceMode === 6 && one.companyId === companyId)!;
  // The spec now has a price of its own. If it counted, four pieces would come to 4 instead of
  // four times the item's shown price.
  item.inventoryList[0].price = 1;
  expect(order(0).sumPrice).toBe(4 * item.showPrice);
});

test('a refund gives back what was paid after coupons, to where it came from', () => {
  const { orderId, sumPrice } = order(100, [coupon()]);
  const stored = data.orders.find((row) => row.orderId === orderId)!;
  const [{ rowId }] = stored.orderRowList;
  // Asks for all four pieces back, so that the calls differ in the amount alone.
  const giveBack = (refundAmount: number) => {
    const refundList = [{ orderId, rowId, refundGoodsNumber: 4, refundAmount, voucherPath: '' }];
    return codeOf(() => ask('buyer', 'order/spotorder/refundbybuyer', { refundList }));
  };
  // Nothing has been paid yet, so the order's state refuses the refund before any amount could
  // matter.
  expect(giveBack(1)).toBe('order_order_state_busi');
  ask('buyer', 'order/spotorder/payfororder', { orderIdList: [orderId], payWay: 4 });
  // Read after `payfororder`, because pay way 4 is what splits the payment into these two parts.
  const [deposit, transfer] = stored.payRecord;
  // The deposit is marked as paid by hand; the transfer goes through a voucher and `reviewAll`.
  // Both parts have to be settled for the order to reach state 2.
  Object.assign(deposit, { payState: 4, payAmount: deposit.payAbleAmount });
  ask('buyer', 'pay/pay/addpayvoucher', { orderId, payId: transfer.payId, voucherPath: 'a.jpg' });
  reviewAll(data);
  expect(stored.orderState).toBe(2);

  const { orderRowList } = ask<SpotOrder>('buyer', 'order/spotorder/queryitemorderdetailstoapp', { orderId });
  expect(orderRowList[0].finalPrice).toBe(sumPrice - 10);
  // The coupon's 10 were never paid, so the full price is too much and the price less 10 is the
  // most that can come back.
  expect(giveBack(sumPrice)).toBe('order_refund_amount_busi');
  // Taken after the order, when the 100 have already left the balance, so that the refund shows as
  // a plus of 100.
  const balance = userOf('buyer').assets.amount;
  expect(giveBack(sumPrice - 10)).toBe('done');
  reviewAll(data);
  expect(userOf('buyer').assets.amount).toBe(balance + 100);
  expect(stored).toMatchObject({ orderState: 5, orderRowList: [{ afterSaleState: 5 }] });
  // Of a price of 500, say, 490 are refundable: 100 return to the balance and the refund records
  // hold the other 390.
  expect(stored.refundRecord!.reduce((sum, row) => sum + row.refundAmount, 0)).toBeCloseTo(sumPrice - 110);
  const titles = data.messages.filter(({ userId }) => userId === userOf('buyer').userId).map((row) => row.messageTitle);
  // Messages are stored newest first, so the refund stands before the payment.
  expect(titles.slice(0, 2)).toEqual(['退款已到账', '订单已付款']);
});

test('pieces that are given back one after the other bring what all together have cost', () => {
  const { orderId, sumPrice } = order(0, [coupon()]);
  const stored = data.orders.find((row) => row.orderId === orderId)!;
  // Puts the order into the paid state directly, with a single settled part, since the way there
  // is not what is tested.
  Object.assign(stored, { orderState: 2, payRecord: [{ ...stored.payRecord[0], payState: 4 }] });
  const [{ rowId }] = stored.orderRowList;
  const giveBack = (refundGoodsNumber: number, refundAmount: number) => {
    const refundList = [{ orderId, rowId, refundGoodsNumber, refundAmount, voucherPath: '' }];
    return codeOf(() => ask('buyer', 'order/spotorder/refundbybuyer', { refundList }));
  };
  const paid = sumPrice - 10;
  // Rounded up to the cent: had 100 been paid, one piece of three would bring 33.34 and the other
  // two 66.66 together.
  const single = Math.ceil((paid * 100) / 3) / 100;
  stored.orderRowList[0].goodsAmount = 3;
  // Three pieces at a third of the price keep the row's total as it was, while the amount paid may
  // no longer divide evenly.
  stored.orderRowList[0].itemPrice = sumPrice / 3;
  expect(giveBack(1, single)).toBe('done');
  reviewAll(data);
  // One cent above the rest, 66.67 in that example, is refused; the next line asks for exactly the
  // rest. Rounding in whole cents keeps floating-point noise from deciding the outcome.
  expect(giveBack(2, Math.round((paid - single) * 100 + 1) / 100)).toBe('order_refund_amount_busi');
  expect(giveBack(2, Math.round((paid - single) * 100) / 100)).toBe('done');
});

test('orders that were to share a transfer are paid singly after all', () => {
  const orderIdList = [order(0).orderId, order(0).orderId];
  const [first, second] = data.orders.slice(-2);
  const pay = (ids: string[], payWay: number) =>
    ask('buyer', 'order/spotorder/payfororder', { orderIdList: ids, payWay });
  // Both orders take a turn at leaving, as the one that breaks away could be the first or the
  // second. Each round starts by joining them again under one payment id.
  for (const single of [second, first]) {
    pay(orderIdList, 4);
    expect(first.payRecord[0].payId).toBe(second.payRecord[0].payId);
    pay([single.orderId], 4);
    expect(first.payRecord[0].payId).not.toBe(second.payRecord[0].payId);
  }
});

test('orders that share a transfer name the whole of it, also once the deposit is paid', () => {
  const orderIdList = [order(0).orderId, order(0).orderId];
  const payfororder = (ids: string[]) =>
    ask<PayRecord[]>('buyer', 'order/spotorder/payfororder', { orderIdList: ids, payWay: 4 });
  const [deposit, transfer] = payfororder(orderIdList);
  const [first, second] = data.orders.slice(-2);
  // The two parts answered for both orders add up to what both cost, not to the share of one.
  expect(deposit.payAbleAmount + transfer.payAbleAmount).toBeCloseTo(first.dealPrice + second.dealPrice);
  // Settles the deposit of both orders. From here on, asking to pay one order alone keeps the
  // shared transfer, whereas in the test above it gave that order a payment of its own.
  confirmPayments([first.payRecord[0], second.payRecord[0]], data);
  const { orderId } = second;
  const { payRecord } = ask<{ payRecord: string }>('buyer', 'order/spotorder/queryitemorderdetailstoapp', { orderId });
  // The reply to a payment and the order's details, which carry the records as JSON text, must
  // agree on the id and the whole amount of the transfer.
  for (const parts of [payfororder([orderId]), JSON.parse(payRecord) as PayRecord[]])
    expect(parts[1]).toMatchObject({ payId: transfer.payId, payAbleAmount: transfer.payAbleAmount });
});

test('the balance that pays several orders leaves a line for each', () => {
  const { amount } = userOf('buyer').assets;
  order(100, [], 2);
  // The ledger is newest first, hence the reversed names.
  const [second, first] = data.ledger;
  const orders = data.orders.slice(-2);
  expect([first, second].map(({ orderId }) => orderId)).toEqual(orders.map(({ orderId }) => orderId));
  expect([first.changeAmount, second.changeAmount]).toEqual(orders.map(({ cashAmount }) => cashAmount));
  // Each line holds the balance left after it. If 100 were split into 60 and 40 on a balance of
  // 500, the lines would say 440 and 400.
  expect([first.amount, second.amount]).toEqual([amount - first.changeAmount, amount - 100]);
});

// The last two values are the order's state at the exchange and how many old pieces go back to
// stock: four while they are still with the seller, none once the buyer has them.
test.each([
  ['before they have left', 2, 4],
  ['after that', 4, 0],
])('pieces that are exchanged %s', (_, orderState, returned) => {
  const { orderId, sumPrice } = order(0);
  const stored = data.orders.find((row) => row.orderId === orderId)!;
  const [row] = stored.orderRowList;
  const { inventoryList } = data.items.find(({ itemId }) => itemId === row.itemId)!;
  const stock = () => inventoryList.slice(0, 2).map(({ inventoryAmount }) => Number(inventoryAmount));
  const before = stock();
  const part = { ...stored.payRecord[0], payState: 4 };
  // The second case starts at state 3 because `finish` has yet to complete the order before the
  // exchange.
  Object.assign(stored, { orderState: orderState === 4 ? 3 : orderState, payRecord: [part] });
  const receive = () => finish(stored, data);
  if (orderState === 4) receive();
  const choice = { inventoryId: inventoryList[1].inventoryId, goodsAmount: 4, productStandard: '{}' };
  const exchangeRowList = [{ rowId: row.rowId, exchangeNum: 4, exchangeList: [choice] }];
  ask('productManager', 'order/spotorder/exchangegoodsbyseller', { exchangeRowList, voucherPath: '' });
  // From a stock of 96 and 100, the first case ends at 100 and 96, the second at 96 and 96.
  expect(stock()).toEqual([before[0] + returned, before[1] - 4]);
  // The first case finishes the order after the exchange instead, so both reach the price checks
  // with the goods received.
  if (orderState === 2) receive();
  const prices = () => {
    // Looks the rows up on every call, so that the row added by the exchange is included too.
    const rows = data.purchases.filter(({ ioId }) => stored.orderRowList.some(({ rowId }) => rowId === ioId));
    return rows.map(({ price }) => price).filter(Boolean);
  };
  // The exchange must neither double nor lose what the buyer's purchases cost: one priced entry
  // remains, at the full sum.
  expect(prices()).toEqual([sumPrice]);
  // The order was placed with one row, so the second is the one that the exchange added.
  const { rowId } = stored.orderRowList[1];
  const refundList = [{ orderId, rowId, refundGoodsNumber: 4, refundAmount: sumPrice, voucherPath: '' }];
  ask('productManager', 'order/spotorder/refundbyseller', { refundList });
  expect(prices()).toEqual([]);
});

test('a parcel and its buyer know of each other', () => {
  const { orderId } = order(0);
  const stored = data.orders.find((row) => row.orderId === orderId)!;
  // The default is evaluated at each call and so follows the order when its address changes.
  const send = (sentAmount: number, receiptId = stored.receiptId) =>
    codeOf(() =>
      ask('studioOwner', 'order/spotorder/shippingrecord', {
        ...{ receiptId, logisticsCompanyName: '顺丰速运', companyNumber: 'shunfeng', oddNumber: 'SF1' },
        logisticsList: [{ orderId, rowId: stored.orderRowList[0].rowId, sentAmount }],
      }),
    );
  const outdated = 'order_shipping_sentamount_busi';
  // The order is still unpaid; a parcel for it is refused with the same code as one with an old
  // address or too many pieces.
  expect(send(1)).toBe(outdated);
  stored.orderState = 2;
  const earlier = stored.receiptId;
  const address = { province: '江苏省', city: '南京市', region: '鼓楼区', address: '1号', addressee: '王芳' };
  ask('buyer', 'order/spotorder/changeaddress', { orderId, ...address, contactPhone: people.buyer });
  // Changing the address gives the order another receipt id, so a parcel made out to the earlier
  // one no longer fits.
  expect(send(1, earlier)).toBe(outdated);
  expect(send(1)).toBe('done');
  // One piece on its way is enough to rule out cancelling.
  expect(codeOf(() => ask('buyer', 'order/spotorder/ordercancel', { orderId }))).toBe('order_order_state_busi');
  // One of the four pieces has left, so four more would make five.
  expect(send(4)).toBe(outdated);
});

test('a company that registers is approved, and told', () => {
  const fields = { companyName: '新衣坊', address: '清泰街1号', licensePath: 'a.jpg' };
  ask('newcomer', 'company/brandsinfo/brandsubmit', fields);
  // Read after the submission, which is what gives the newcomer a company.
  const { userId, companyId } = userOf('newcomer');
  const company = data.companies.find((row) => row.companyId === companyId)!;
  expect(company.companyState).toBe(2);
  reviewAll(data);
  // State 5 is the one that `requireApproved` asks for.
  expect(company.companyState).toBe(5);
  expect(data.messages[0]).toMatchObject({ userId, msgType: 2, msgTargetUrl: 'BrandRegPreviewPage' });
});

test('nobody gets what isn’t his', () => {
  const [company] = data.companies;
  const { companyId } = company;
  const record = () => ask('retailer', 'company/brandsinfo/querybrandbycompanyid', { companyId });
  expect(codeOf(record)).toBe('company_company_foreign_busi');
  const upload = () => ask('retailer', 'filemanage/ossfile/getuploadaccess', { companyId });
  expect(codeOf(upload)).toBe('filemanage_upload_foreign_busi');
  const submission = { companyId, companyName: '别的', address: '1号', licensePath: 'a.jpg' };
  const submit = () => ask('staffWithoutRights', 'company/brandsinfo/brandsubmit', submission);
  // This refusal comes from a missing right, as `requireRight` gives it, not from the company
  // being somebody else's.
  expect(codeOf(submit)).toBe('gateway_access_right_busi');

  const demand = data.publications.find(({ infoType, companyType }) => Number(infoType) === 2 && companyType === 2)!;
  const phoneFor = (name?: keyof typeof people) =>
    ask<{ contactPhone: string }>(name, 'infomanage/infomanage/showinfodetails', demand).contactPhone;
  // Visitors and ordinary buyers are not refused here: they get the details with an empty phone
  // number, and the retailer sees the real one.
  expect([phoneFor(), phoneFor('buyer'), phoneFor('retailer')]).toEqual(['', '', people.studioOwner]);
});

test('whoever knows a phone number takes over no enrolment, and none is made in what was called off', () => {
  const [{ infoId }] = data.publications;
  const enroll = (name: keyof typeof people | undefined, contactName: string) =>
    ask(name, 'infomanage/infoenroll/addinfoenroll', {
      ...{ infoId, contactName, contactPhone: people.buyer, sceneInfo: [] },
    });
  const names = () => data.enrolls.filter((row) => row.infoId === infoId).map((row) => row.contactName);
  enroll('buyer', '王芳');
  // A visitor enrols with the buyer's phone number. This must add a second row and leave the
  // buyer's name untouched.
  enroll(undefined, '陌生人');
  expect(names()).toEqual(expect.arrayContaining(['王芳', '陌生人']));
  const query = { infoId, contactPhone: people.buyer };
  const known = ask<{ rows: object[] }>('retailer', 'infomanage/infoenroll/queryenrollbycondition', query);
  // Knowing the number does not let another user look up the enrolments made with it.
  expect(known.rows).toEqual([]);
  // State 7 closes the publication, even to somebody who had enrolled before.
  data.publications[0].infoState = 7;
  expect(codeOf(() => enroll('buyer', '王芳'))).toBe('infoenroll_info_ended_busi');
});
