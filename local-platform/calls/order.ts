/*
 * Serves the buyer's cart, addresses and orders, and the seller's lists of orders. A cart line
 * stores little more than ids and amounts, so the calls that list it join it with the offer as it
 * stands at that moment. Addresses are looked up through one helper that tests owner and deletion,
 * and both new and changed ones pass the same check for completeness. Order calls start by
 * fetching orders the user may act on, then test the state, and leave sums and payments to the
 * order and payment modules.
 */
import type { AddressFields, orderCalls } from '../../src/api/order';
import { page, paged, refuse } from '../api';
import type { Answers, Context } from '../api';
import type { Data } from '../data';
import type { Item } from '../data/goods';
import { newId } from '../data/ids';
import type { User } from '../data/users';
import { isLapsed, listedOrders, ownOrder, sellerOrders, sideOf } from '../order-book';
import { refundableAmount, wholePayments } from '../order-money';
import { OPEN_BATCH, ordersOf, placeOrders, sendFees } from '../ordering';
import { masked } from '../publication-audience';
import { countDeposit, handOver, payWhole, splitForTransfer, unpaidOrders } from '../payments';

/**
 * Counts lines of one user, which means different offers, not pieces.
 */
const FULL_TRUCK = 60;

/** What a user has in the cart, each with its offer as it is now. */
export const itemsInTruck = ({ truck, items, companies }: Data, user: User) =>
  truck.flatMap((line) => {
    const item = items.find(({ itemId }) => itemId === line.itemId);
    // flatMap drops a line for which an empty list is returned: those of other users, and those
    // whose offer no longer exists.
    if (line.userId !== user.userId || !item) return [];
    // The seller's companyId is taken out because the row gives that name to the buyer's company;
    // the seller goes under itemCompanyId and goodsCompanyId.
    const { wear, companyId, ...offer } = item;
    const seller = companies.find((company) => company.companyId === companyId);
    const goodsCompanyName = seller?.companyName ?? '';
    return [
      {
        ...offer,
        ...line,
        companyId: user.companyId ?? '',
        itemCompanyId: companyId,
        goodsCompanyId: companyId,
        goodsCompanyName,
        offShelves: item.itemState === 7,
      },
    ];
  });

/**
 * Follows the first entry at each level: { A: { B: ['C', 'D'] } } gives 'C'. Each level must hold
 * at least one entry.
 */
const finestClass = ({ goodsClass }: Pick<Item, 'goodsClass'>) => Object.values(Object.values(goodsClass)[0])[0][0];

/** One of the user's own addresses. */
function ownAddress(receiptId: string, { addresses }: Data, { user }: Context) {
  // A deleted address stays in the store with a mark, so the mark has to be tested here for it to
  // count as gone.
  const address = addresses.find((row) => row.receiptId === receiptId && row.userId === user.userId && !row.isDeleted);
  if (!address) throw refuse('order_receipt_notexist_busi', '收货地址不存在');
  return address;
}

/** What the client sent of an address, if an order can be delivered there. */
function addressFields({ province, city, region, address, addressee, contactPhone }: AddressFields) {
  // Picking the fields one by one keeps anything else in the request, such as a receiptId, from
  // being written onto a stored address or order.
  const fields = { province, city, region, address, addressee, contactPhone };
  if (Object.values(fields).some((text) => !text)) throw refuse('order_param_empty_busi', '请填写完整的收货地址');
  return fields;
}

export const orderAnswers: Answers<typeof orderCalls> = {
  'order/spotorder/transactiontrends': (_, { dealTrends }) => dealTrends,

  'order/spotorder/queryuserordernum': (_, data, { user }) => {
    const orderNum = ordersOf(data, user).length;
    return { orderNum, firstOrder: !orderNum };
  },

  // Pages are counted in items. Each holds one group for each seller.
  'order/ordertruck/getmytruck': ({ itemId, ...request }, data, { user }) => {
    // Paging comes before grouping, so a seller can appear on two pages: with 12 items of one
    // seller and 10 to a page, the first page has a group of 10 and the second a group of 2.
    const { rows, total } = paged(
      itemsInTruck(data, user).filter((item) => !itemId || item.itemId === itemId),
      request,
    );
    // A Set keeps the order of first appearance, so sellers follow the order of the rows.
    const sellers = [...new Set(rows.map(({ goodsCompanyId }) => goodsCompanyId))];
    return page(
      sellers.map((goodsCompanyId) => {
        // Never empty, because the sellers were taken from these same rows; the name can be read
        // from the first one.
        const truckItemList = rows.filter((item) => item.goodsCompanyId === goodsCompanyId);
        return { goodsCompanyId, goodsCompanyName: truckItemList[0].goodsCompanyName, truckItemList };
      }),
      total,
    );
  },

  'order/ordertruck/mytruck': ({ itemId, goodsClass, ...request }, data, { user }) =>
    paged(
      itemsInTruck(data, user).filter(
        (item) => (!itemId || item.itemId === itemId) && (!goodsClass || finestClass(item) === goodsClass),
      ),
      request,
    ),

  'order/ordertruck/truckclass': (_, data, { user }) => [...new Set(itemsInTruck(data, user).map(finestClass))],

  'order/ordertruck/sizestatistics': (_, data, { user }) => {
    const pieces: Record<string, number> = {};
    // Offers taken down are left out of the sums.
    for (const { truckGoodsList } of itemsInTruck(data, user).filter(({ offShelves }) => !offShelves)) {
      for (const { productStandard, goodsAmount } of truckGoodsList) {
        // The standard is JSON text. Rows of 3 and 5 pieces in size M add up to 8 under 'M', and
        // rows without a size are gathered under 'null'.
        const size = String(JSON.parse(productStandard)['尺码'] ?? null);
        pieces[size] = (pieces[size] ?? 0) + goodsAmount;
      }
    }
    return pieces;
  },

  'order/ordertruck/addordertruck': ({ itemId, truckGoodsList }, { truck, items }, { user }) => {
    const item = items.find((one) => one.itemId === itemId);
    if (!item) throw refuse('product_item_notexist_busi', '商品不存在');
    const mine = truck.filter(({ userId }) => userId === user.userId);
    // There is one line for each offer, so the limit matters only when a new line is needed: a
    // full cart still takes more pieces of an offer that it holds.
    let line = mine.find((one) => one.itemId === itemId);
    if (!line) {
      if (mine.length >= FULL_TRUCK) throw refuse('truck_rowoverflow_error_busi', '订货车已满');
      line = { truckId: newId(70), userId: user.userId, itemId, truckGoodsList: [] };
      truck.unshift(line);
    }
    for (const { productStandard, goodsAmount, price } of truckGoodsList) {
      // Standards are compared as text, so the same keys in another order make a separate row. A
      // known row grows, 3 plus 2 giving 5, and keeps its old price; a new row takes the price
      // sent, or else the offer's showPrice.
      const known = line.truckGoodsList.find((row) => row.productStandard === productStandard);
      if (known) known.goodsAmount += Number(goodsAmount);
      else {
        line.truckGoodsList.push({
          goodsRowId: newId(71),
          truckId: line.truckId,
          productStandard,
          goodsAmount: Number(goodsAmount),
          price: Number(price ?? item.showPrice),
        });
      }
    }
  },

  'order/ordertruck/changegoodsamont': ({ goodsRowId, goodsAmount }, { truck }, { user }) => {
    // Searching the user's own lines alone means that the row id of someone else is refused as
    // unknown.
    const row = truck
      .filter(({ userId }) => userId === user.userId)
      .flatMap((line) => line.truckGoodsList)
      .find((one) => one.goodsRowId === goodsRowId);
    if (!row) throw refuse('truck_row_notexist_busi', '订货车中没有该商品');
    // Replaces the amount, where addordertruck adds to it.
    row.goodsAmount = Number(goodsAmount);
  },

  'order/ordertruck/delgoodsrow': ({ goodsRowIdList }, { truck }, { user }) => {
    // Lines stay even when their last row goes; deltruck is what removes them.
    for (const line of truck.filter(({ userId }) => userId === user.userId)) {
      line.truckGoodsList = line.truckGoodsList.filter(({ goodsRowId }) => !goodsRowIdList.includes(goodsRowId));
    }
  },

  'order/ordertruck/deltruck': ({ truckIdList }, data, { user }) => {
    data.truck = data.truck.filter((line) => line.userId !== user.userId || !truckIdList.includes(line.truckId));
  },

  'order/addition/queryitemevaluationarray': ({ itemId, ...request }, { evaluations }) =>
    paged(
      evaluations.filter((row) => row.itemId === itemId).map((row) => ({ ...row, phone: masked(row.phone) })),
      request,
    ),

  'order/order/queryreceiptaddresslist': (_, { addresses }, { user }) =>
    addresses.filter(({ userId, isDeleted }) => userId === user.userId && !isDeleted),
  'order/order/addreceiptaddress': (request, { addresses }, { user }) => {
    const fields = addressFields(request);
    addresses.push({ receiptId: newId(72), userId: user.userId, ...fields, isDefault: 0 });
  },
  'order/order/modifyreceiptaddress': (request, data, context) => {
    // The arguments are evaluated in order, and both can refuse before anything is assigned, so a
    // faulty request leaves the address as it was.
    Object.assign(ownAddress(request.receiptId, data, context), addressFields(request));
  },
  'order/order/delreceiptaddressstate': ({ receiptId }, data, context) => {
    ownAddress(receiptId, data, context).isDeleted = true;
  },
  'order/order/setdefaultaddress': ({ receiptId }, data, context) => {
    const chosen = ownAddress(receiptId, data, context);
    // Goes through all the user's rows so that no earlier default is left beside the new one.
    for (const row of data.addresses) if (row.userId === chosen.userId) row.isDefault = row === chosen ? 1 : 0;
  },

  'order/spotorder/getsendfee': ({ province, orderList }) => sendFees(orderList, province),
  'order/spotorder/addspotorder': placeOrders,
  // Some of its lists come as JSON text.
  'order/spotorder/queryitemorderdetailstoapp': ({ orderId }, data, context) => {
    // The stored order is kept under its own name because sideOf is given the whole of it, while
    // deletedBy and coupons are held back from the answer.
    const stored = ownOrder(orderId, data, context);
    const { deletedBy, coupons, payRecord, ...order } = stored;
    // A buyer sees the payments as wholePayments puts them together; the other side gets the
    // stored parts.
    const payments = sideOf(stored, context) === 'buyer' ? wholePayments(payRecord, data) : payRecord;
    const orderRowList = order.orderRowList.map((row) => ({ ...row, finalPrice: refundableAmount(row, order) }));
    return { ...order, orderRowList, payRecord: JSON.stringify(payments) };
  },
  'order/spotorder/querymyorderlist': (request, data, context) =>
    paged(listedOrders('buyer', request, data, context), request),
  'order/spotorder/querysellorder': sellerOrders,
  'order/spotorder/querysellorderbydetail': sellerOrders,
  'order/spotorder/delorder': ({ orderId }, data, context) => {
    const order = ownOrder(orderId, data, context);
    // States 4 and 5 can be deleted, and so can an order that has lapsed in whatever state it is.
    if (![4, 5].includes(Number(order.orderState)) && !isLapsed(order))
      throw refuse('order_order_state_busi', '该订单不能删除');
    // The order itself stays in the store. Deletion is noted for the side that asks, so buyer and
    // seller can each do it separately.
    order.deletedBy = [...(order.deletedBy ?? []), sideOf(order, context)!];
  },
  'order/spotorder/changeaddress': ({ orderId, ...request }, data, context) => {
    const order = ownOrder(orderId, data, context);
    // The address can change only while the order is still in the open export batch.
    if (order.exportBatchId !== OPEN_BATCH) throw refuse('order_order_exported_busi', '该订单的地址不能再修改');
    const { province, city, region, ...address } = addressFields(request);
    // Three fields get the names that an order uses for them; address, addressee and contactPhone
    // keep theirs.
    const place = { receiptProvince: province, receiptCity: city, receiptRegion: region, ...address };
    // A seller who has the old one before him is known by its id.
    Object.assign(order, place, { receiptId: newId(72) });
  },
  'order/spotorder/payfororder': ({ orderIdList, payWay }, data, context) => {
    const orders = unpaidOrders(orderIdList, data, context);
    // Way 4 is a bank transfer, which is split into parts and returned at once, without a handover
    // to a payment service.
    if (Number(payWay) === 4) return splitForTransfer(orders, data);
    return handOver(payWay as '1' | '2', payWhole(orders), context.origin);
  },
  'order/spotorder/payorderdeposit': ({ orderIdList, payIdList, payWay, offsetDeposit }, data, context) => {
    const orders = unpaidOrders(orderIdList, data, context);
    // The offset is settled on every order before the payments are picked, so that those handed
    // over are as countDeposit leaves them.
    for (const order of orders) countDeposit(order, offsetDeposit);
    const deposits = orders.flatMap(({ payRecord }) => payRecord.filter(({ payId }) => payIdList.includes(payId)));
    return handOver(payWay, deposits, context.origin);
  },
  'order/spotorder/changeoffsetdeposit': ({ orderIdList, offsetDeposit }, data, context) => {
    // In this call the flag is a number, and 1 alone turns the offset on.
    for (const order of unpaidOrders(orderIdList, data, context)) countDeposit(order, offsetDeposit === 1);
  },
};
