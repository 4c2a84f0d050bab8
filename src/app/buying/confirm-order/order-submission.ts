/*
 * Turns the ordered goods, the worked out amounts and the buyer's choices into the request that
 * places the orders. orderDrafts makes one order for each seller's group, with its rows, piece
 * count and cost, and a delivery fee of 0. submissionOf makes these drafts anew from the groups,
 * puts fee and freight option into each, and sets the address, the coupon ids and the totals
 * around them. Nothing here changes its arguments or keeps state, so a remark counts as it stands
 * in the group at the time of the call.
 */
import type {
  FreightOption,
  OrderRowDraft,
  ReceiptAddress,
  SellerOrderDraft,
  SpotOrderSubmission,
} from '../../../api/order';
import type { UserAccess } from '../../../api/user';
import { sumOf, wholeCents } from '../../shared/text/numbers';
import type { OrderAmounts } from './order-amounts';
import { itemsOf, type OrderedGroup, type OrderedItem } from './order-goods';

const costOf = (items: OrderedItem[]) => sumOf(items, ({ sumPrice }) => sumPrice);
const pieces = (items: OrderedItem[]) => sumOf(items, ({ sumAmount }) => sumAmount);

/** One order for each seller, before anything is known of its delivery. */
export const orderDrafts = (groups: OrderedGroup[], buyer: UserAccess | null): SellerOrderDraft[] =>
  groups.map(({ goodsCompanyId, goodsCompanyName, buyLeaveWord = '', truckItemList }) => ({
    buyCompanyId: buyer?.companyId ?? '',
    buyCompanyName: buyer?.companyName ?? '',
    itemId: '',
    buyLeaveWord,
    orderRowList: truckItemList.flatMap((item) => item.truckGoodsList.map((row) => rowDraft(item, row))),
    orderSumAmount: pieces(truckItemList),
    sellCompanyId: goodsCompanyId,
    sellCompanyName: goodsCompanyName,
    sumPrice: costOf(truckItemList),
    userId: buyer?.userId ?? '',
    sendFee: 0,
  }));

/**
 * Its price is a number already, unlike that of a cart row, so it can be multiplied as it is.
 */
type Row = OrderedItem['truckGoodsList'][number];
/**
 * The price comes from the row and not from the item, as the rows of one item may differ in price.
 * The product is brought to whole cents because floating point strays: 3 * 1.1 gives
 * 3.3000000000000003.
 */
const rowDraft = (item: OrderedItem, { goodsAmount, inventoryId, productStandard, price }: Row): OrderRowDraft => ({
  briefPath: item.briefPath,
  goodsAmount,
  inventoryId,
  itemId: item.itemId,
  itemJson: '',
  itemName: item.productName,
  itemPrice: price,
  priceMode: item.priceMode,
  productCode: item.productCode,
  productStandard,
  sendCycle: item.sendCycle,
  sumPrice: wholeCents(goodsAmount * price),
  sendProvince: item.province,
  sendcity: item.city,
  itemWeight: item.itemWeight,
});

/**
 * All of it is settled by now: the address is required here, while an order in hand may still lack
 * one.
 */
interface Choices {
  address: ReceiptAddress;
  freightOption: FreightOption;
  isBalanceDeduction: boolean;
  couponIdList: string[];
  freightCouponIdList: string[];
}

/** The whole order as the platform takes it. */
export function submissionOf(
  groups: OrderedGroup[],
  buyer: UserAccess | null,
  { sendfee, freightAmount, deductionAmount }: OrderAmounts,
  { address, freightOption, isBalanceDeduction, couponIdList, freightCouponIdList }: Choices,
): SpotOrderSubmission {
  const items = itemsOf(groups);
  // Goods for 100 with a deduction of 20 and freight of 8 give an allPrice of 88. A seller without
  // an entry in sendfee gets a fee of 0.
  return {
    province: address.province,
    city: address.city,
    region: address.region,
    receiptId: address.receiptId,
    address: address.address,
    addressee: address.addressee,
    allAmount: pieces(items),
    allPrice: wholeCents(costOf(items) - deductionAmount + freightAmount),
    cashUse: isBalanceDeduction,
    cashAmount: deductionAmount,
    contactPhone: address.contactPhone,
    userCouponIdList: couponIdList,
    orderList: orderDrafts(groups, buyer).map((order) => ({
      ...order,
      sendFee: sendfee[order.sellCompanyId] ?? 0,
      freightOption,
    })),
    transferCouponIdList: freightCouponIdList,
  };
}
