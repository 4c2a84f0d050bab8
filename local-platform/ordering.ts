/*
 * Turns a buyer's submission, which holds one draft per seller, into stored orders. Prices,
 * freight, coupons and balance are worked out again from the platform's own data, and a submission
 * that disagrees is refused by a throw. `placeOrders` runs all these checks before it changes
 * anything, then uses up coupons, stock and balance, stores the orders, and confirms those that
 * leave nothing to pay.
 */
import type { SpotOrder, SpotOrderSubmission } from '../src/api/order';
import type { Context } from './api';
import { refuse } from './api';
import type { Data } from './data';
import type { Item } from './data/goods';
import { daysAgo, idOf } from './data/ids';
import { payIdsOf, rowFacts, type StoredOrder } from './data/orders';
import type { User } from './data/users';
import { cents, PAID_ORDER } from './data/wallet';
import { confirmPayments, sum } from './order-money';

/** As `exportBatchId`: the seller doesn't pack yet, so that the address can still be changed. */
export const OPEN_BATCH = 'tmsr';

/** Days until an order that nobody pays for is closed. */
const TIME_TO_PAY = 1;

/**
 * Compared as whole strings with the receiving province, so a shortened name would fall through to
 * the ordinary fees.
 */
const unreached = ['香港特别行政区', '澳门特别行政区', '台湾省'];
const remote = ['新疆维吾尔自治区', '西藏自治区', '青海省', '内蒙古自治区', '海南省'];

/** What it takes to send an order from one province to another. */
function freightOf(from: string | undefined, to: string): number {
  if (unreached.includes(to)) throw refuse('order_freightAllocation_nomatch_error', '没有匹配的运费模板');
  if (remote.includes(to)) return 25;
  return from === to ? 8 : 12;
}

type Draft = SpotOrderSubmission['orderList'][number];

/**
 * The result is keyed by seller, and the first row's province decides the fee for the whole draft.
 */
export const sendFees = (orders: Draft[], province: string) =>
  Object.fromEntries(
    orders.map(({ sellCompanyId, orderRowList }) => [
      sellCompanyId,
      freightOf(orderRowList[0]?.sendProvince, province),
    ]),
  );

/**
 * Closed and cancelled orders are included, so a buyer who has them no longer counts as ordering
 * for the first time in `checkedFreight`.
 */
export const ordersOf = ({ orders }: Data, user: User): SpotOrder[] =>
  orders.filter(({ userId }) => userId === user.userId);

/** What a piece costs when so many of the item are ordered together. */
function priceOf({ priceMode, priceList, firstPayAmount, showPrice, finalPrice }: Item, pieces: number): number {
  // Except in mode 3, pieces sold before help to reach a tier: with a `firstPayAmount` of 40,
  // ordering 15 gives 55 and meets a tier from 50 to 99.
  const quantity = pieces + (priceMode === 3 ? 0 : firstPayAmount);
  // Where two tiers share a bound, the later one in the list wins.
  const tier = priceList.findLast(({ numberLow, numberUp }) => numberLow <= quantity && quantity <= numberUp);
  // Above all tiers the topmost one goes on.
  const [top] = [...priceList].sort((one, other) => other.numberUp - one.numberUp);
  if (!tier && top && quantity > top.numberUp) return top.priceValue;
  // Reached without a tier when there are none, or when the quantity lies below them or in a gap
  // between them.
  return tier?.priceValue ?? (priceMode === 7 && finalPrice ? finalPrice : showPrice);
}

/** The rows of an order at the platform's own prices, if it can be delivered as it is. */
function checkedRows({ orderRowList }: Draft, { items }: Data) {
  return orderRowList.map((row) => {
    const item = items.find(({ itemId }) => itemId === row.itemId);
    if (!item || item.itemState === 7) throw refuse('order_item_offshelves_busi', `${row.itemName}已下架`);
    if (!(row.goodsAmount > 0)) throw refuse('order_param_empty_busi', '请选择商品数量');
    const stock = item.inventoryList.find(({ inventoryId }) => inventoryId === row.inventoryId);
    // Only items with an `inventoryLimit` of 2 need a stock entry that holds enough; for others
    // `stock` may be undefined from here on.
    if (item.inventoryLimit === 2 && !(stock && stock.inventoryAmount >= row.goodsAmount)) {
      throw refuse('order_item_inventory_busi', `${row.itemName}库存不足`);
    }
    // Rows of the same item in this draft count together, so 30 of one kind and 25 of another are
    // both priced as 55 pieces.
    const pieces = sum(orderRowList.filter(({ itemId }) => itemId === row.itemId).map((other) => other.goodsAmount));
    const ownPrice = item.priceMode === 8 ? stock?.price : undefined;
    const itemPrice = ownPrice ?? priceOf(item, pieces);
    // Both sides are brought to cents first, so that floating-point noise doesn't refuse an
    // unchanged price.
    if (cents(itemPrice) !== cents(row.itemPrice)) {
      throw refuse('order_item_price_busi', '商品价格已变动，请重新下单');
    }
    return { row, item, stock, itemPrice, sumPrice: cents(itemPrice * row.goodsAmount) };
  });
}

/** Splits an amount by the shares of the orders: in whole cents, and for none more than its share. */
function split(amount: number, shares: number[]): number[] {
  // Each part is taken from what is still left, so rounding never loses or adds a cent: the last
  // share above zero equals `others` and takes all of `rest`. 10 over 50, 30 and 20 gives 5, then
  // 5 * 30 / 50 = 3, then 2.
  let [rest, others] = [amount, sum(shares)];
  return shares.map((share) => {
    // Shares can all be zero, as with free freight; dividing would give NaN.
    const part = others ? cents((rest * share) / others) : 0;
    [rest, others] = [cents(rest - part), cents(others - share)];
    return part;
  });
}

/** The user's own coupons with these ids, and what they take off at most. */
function coupons(ids: string[], most: number, { coupons }: Data, { userId }: User) {
  const used = coupons.filter((coupon) => ids.includes(coupon.userCouponId) && coupon.userId === userId);
  // The lengths differ when an id is unknown, belongs to another user or is named twice.
  const isUsable = used.length === ids.length && used.every(({ state }) => state === '1');
  // The thresholds add up: two coupons that each ask for 100 need 200 together.
  if (!isUsable || sum(used.map(({ fullReduction }) => Number(fullReduction))) > most) {
    throw refuse('marketing_coupon_state_busi', '现金券已失效，请重新选择');
  }
  return { used, amount: Math.min(most, sum(used.map(({ couponAmount }) => Number(couponAmount)))) };
}

/** The freight of each order, if the buyer's client has reckoned with the same. */
function checkedFreight({ province, orderList }: SpotOrderSubmission, goods: number, data: Data, user: User): number[] {
  const { SPOT_ORDER_DELIVERFEE_FREE_BASE: base, SPOT_ORDER_DELIVERFEE_FIRSTORDER: first } = data.constants;
  // Constants are strings, hence the conversions. For a buyer with earlier orders the goods of all
  // sellers together must exceed the base; for a first order only the flag counts.
  const isFree = ordersOf(data, user).length ? goods > Number(base) : first === 'true';
  // Reckoned even when freight is free, so that a province without delivery is still refused.
  const fees = sendFees(orderList, province);
  return orderList.map(({ sellCompanyId, sendFee, freightOption }) => {
    const due = isFree || freightOption ? 0 : fees[sellCompanyId];
    if (cents(sendFee) !== due) throw refuse('order_sendfee_busi', '运费已变动，请重新下单');
    return sendFee;
  });
}

/** Makes an order for each seller. Stock, coupons and balance are used up. */
export function placeOrders(submission: SpotOrderSubmission, data: Data, { user }: Context): SpotOrder[] {
  const { orderList, userCouponIdList, transferCouponIdList } = submission;
  const cashAmount = cents(submission.cashAmount);
  if (!submission.address || !submission.addressee) throw refuse('order_param_empty_busi', '请选择收货地址');
  const goods = orderList.map((order) => checkedRows(order, data));
  const prices = goods.map((rows) => sum(rows.map(({ sumPrice }) => sumPrice)));
  const freight = checkedFreight(submission, sum(prices), data, user);
  const goodsCoupons = coupons(userCouponIdList, sum(prices), data, user);
  const freightCoupons = coupons(transferCouponIdList, sum(freight), data, user);
  const shares = prices.map((price, index) => price + freight[index]);
  const due = cents(sum(shares) - goodsCoupons.amount - freightCoupons.amount);
  // Phrased as what must hold, so that a NaN amount is refused as well.
  if (!(cashAmount >= 0 && cashAmount <= user.assets.amount && cashAmount <= due))
    throw refuse('pay_cashaccount_amount_busi', '余额不足');

  // The changes begin here. Every refusal comes before this line, so a refused submission leaves
  // stock, coupons and balance as they were; a new check belongs above it.
  for (const coupon of [...goodsCoupons.used, ...freightCoupons.used]) coupon.state = '2';
  for (const { stock, row } of goods.flat()) if (stock) stock.inventoryAmount -= row.goodsAmount;
  // Goods coupons are spread by goods prices and freight coupons by freight. With goods of 60 and
  // 40, freight of 8 and 12 and a goods coupon of 10, the coupon splits into 6 and 4 and the dues
  // are 62 and 48. A balance of 55 then splits into 31 and 24, which leaves 31 and 24 to pay.
  const off = [split(goodsCoupons.amount, prices), split(freightCoupons.amount, freight)];
  const dues = shares.map((share, index) => cents(share - off[0][index] - off[1][index]));
  const balance = split(cashAmount, dues);
  // Each order names the coupons of the whole submission, and `endOrder` frees one only when no
  // other open order names it. In `couponUseList`, type 1 is the goods part and type 4 the freight
  // part, which `refundableAmount` leaves out.
  const orders = orderList.map((draft, index): StoredOrder => {
    // The count of stored orders must stand still during this loop, so the new ones are added only
    // afterwards. Row ids leave room for 100 rows an order before they run into the next order's.
    const orderId = idOf(73, data.orders.length + index + 1);
    const dealPrice = cents(dues[index] - balance[index]);
    return {
      orderId,
      orderState: 1,
      buyDate: daysAgo(0),
      createDate: daysAgo(0),
      modifyDate: daysAgo(0),
      userId: user.userId,
      buyerPhone: user.phone,
      buyCompanyId: draft.buyCompanyId,
      buyCompanyName: draft.buyCompanyName,
      sellCompanyId: draft.sellCompanyId,
      sellCompanyName: draft.sellCompanyName,
      receiptId: submission.receiptId,
      addressee: submission.addressee,
      contactPhone: submission.contactPhone,
      receiptProvince: submission.province,
      receiptCity: submission.city,
      receiptRegion: submission.region,
      address: submission.address,
      buyLeaveWord: draft.buyLeaveWord,
      freightOption: draft.freightOption,
      orderSumAmount: draft.orderSumAmount,
      sumPrice: prices[index],
      sendFee: freight[index],
      dealPrice,
      cashAmount: balance[index],
      cashList: balance[index]
        ? [{ outofType: PAID_ORDER, occupySumPrice: balance[index], createDate: daysAgo(0) }]
        : null,
      couponAmount: cents(off[0][index] + off[1][index]),
      couponUseList: [1, 4].map((couponType, kind) => ({ couponType, occupyAmount: off[kind][index] })),
      coupons: [...userCouponIdList, ...transferCouponIdList],
      exportBatchId: OPEN_BATCH,
      itemName: goods[index][0].row.itemName,
      briefPath: goods[index][0].row.briefPath,
      priceMode: goods[index][0].row.priceMode,
      offsetDeposit: 1,
      orderRowList: goods[index].map(({ row, item, itemPrice, sumPrice }, line) => ({
        ...rowFacts(item),
        rowId: idOf(75, (data.orders.length + index + 1) * 100 + line),
        itemId: row.itemId,
        itemName: row.itemName,
        briefPath: row.briefPath,
        itemPrice,
        goodsAmount: row.goodsAmount,
        sumPrice,
        priceMode: row.priceMode,
        productStandard: row.productStandard,
        inventoryId: row.inventoryId,
      })),
      payRecord: [
        {
          payId: payIdsOf({ orderId })[0],
          payState: 1,
          payAbleAmount: dealPrice,
          timeLimit: daysAgo(-TIME_TO_PAY),
        },
      ],
    };
  });
  // The balance goes down order by order, so each ledger entry shows what was left after it: 100
  // becomes 69, then 45, when 31 and 24 are used.
  for (const [index, { orderId }] of orders.entries()) {
    if (!balance[index]) continue;
    user.assets.amount = cents(user.assets.amount - balance[index]);
    data.ledger.unshift({
      userId: user.userId,
      recordId: orderId,
      recordType: 2,
      changeType: PAID_ORDER,
      changeAmount: balance[index],
      amount: user.assets.amount,
      createDate: daysAgo(0),
      orderId,
      reason: '',
    });
  }
  // Has to come before `confirmPayments`, which finds the orders of a payment in `data.orders`.
  data.orders.push(...orders);
  // Coupons and balance may cover an order entirely. Its payment of 0 is confirmed at once, which
  // moves the order to state 2; otherwise it would wait for money and lapse.
  confirmPayments(
    orders.flatMap(({ payRecord }) => payRecord.filter(({ payAbleAmount }) => !payAbleAmount)),
    data,
  );
  return orders;
}
