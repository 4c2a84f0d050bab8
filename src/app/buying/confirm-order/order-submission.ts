import type {
  FreightOption,
  OrderRowDraft,
  ReceiptAddress,
  SellerOrderDraft,
  SpotOrderSubmission,
  TruckGoods,
} from '../../../api/order';
import type { UserAccess } from '../../../api/user';
import type { OrderAmounts } from './order-amounts';
import { itemsOf, type OrderedGroup, type OrderedItem, sumOf } from './order-goods';

/** The platform counts by the price of the item, also where each combination of specs has its own. */
const listedAmount = (items: OrderedItem[]) => sumOf(items, ({ sumAmount, price }) => sumAmount * price);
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
    sumPrice: listedAmount(truckItemList),
    userId: buyer?.userId ?? '',
    sendFee: 0,
  }));

const rowDraft = (item: OrderedItem, { goodsAmount, inventoryId, productStandard }: TruckGoods): OrderRowDraft => ({
  briefPath: item.briefPath,
  goodsAmount,
  inventoryId,
  itemId: item.itemId,
  itemJson: '',
  itemName: item.productName,
  itemPrice: item.price,
  priceMode: item.priceMode,
  productCode: item.productCode,
  productStandard,
  sendCycle: item.sendCycle,
  sumPrice: goodsAmount * item.price,
  sendProvince: item.province,
  sendcity: item.city,
  itemWeight: item.itemWeight,
});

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
  return {
    province: address.province,
    city: address.city,
    region: address.region,
    receiptId: address.receiptId,
    address: address.address,
    addressee: address.addressee,
    allAmount: pieces(items),
    allPrice: listedAmount(items) - deductionAmount + freightAmount,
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
