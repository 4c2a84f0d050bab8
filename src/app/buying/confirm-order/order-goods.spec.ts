/*
 * Follows goods from the cart to what is sent. formatData takes the sellers' groups, goodsRefusal
 * looks for a reason not to order them, and itemsOf, amountsOf and submissionOf turn them into
 * sums and orders. The small builders below make rows, items and groups that are checked unless a
 * case says otherwise.
 */
import { FreightOption, type TruckGoods, type TruckGroup, type TruckItem } from '../../../api/order';
import { sumOf } from '../../shared/text/numbers';
import { amountsOf } from './order-amounts';
import { formatData, goodsRefusal, itemsOf } from './order-goods';
import { submissionOf } from './order-submission';

const row = (size: string, goodsAmount: number, more: Partial<TruckGoods> = {}): TruckGoods => ({
  productStandard: JSON.stringify({ 颜色: '红', 尺码: size }),
  goodsAmount,
  isChecked: true,
  ...more,
});
/**
 * Written in another form than the JSON of the rows, and with amounts as text or number: the two
 * must still be matched, as the inventory ids expected at the end show.
 */
const inventoryList = [
  { productStandard: '红  M', inventoryId: 'm', inventoryAmount: '5' },
  { productStandard: '红  L', inventoryId: 'l', inventoryAmount: 50 },
];
const priceList = [
  { numberLow: 3, numberUp: 9, priceValue: 30 },
  { numberLow: 10, numberUp: 99, priceValue: 25 },
];
const item = (more: Partial<TruckItem>): TruckItem =>
  ({
    itemId: 'coat',
    isChecked: true,
    priceMode: 5,
    showPrice: 32,
    truckGoodsList: [row('L', 4)],
    inventoryList,
    ...more,
  }) as TruckItem;
const group = (goodsCompanyId: string, ...truckItemList: TruckItem[]): TruckGroup => ({
  goodsCompanyId,
  goodsCompanyName: `Seller ${goodsCompanyId}`,
  isChecked: true,
  truckItemList,
});

// Four pieces reach the first price step, which begins at 3; two don't. Six of size M exceed the 5
// in stock, and without an inventory list no stock limit applies.
it.each<[refusal: string, item: Partial<TruckItem>]>([
  ['', { priceList }],
  ['当前订单列表中有商品没有达到起订数!', { priceList, truckGoodsList: [row('L', 2)] }],
  // However it is sold.
  ['当前订单列表中有商品订购量超过了库存量，请修改后再下单!', { priceMode: 2, truckGoodsList: [row('M', 6)] }],
  ['', { inventoryList: null }],
])('answers "%s" to %j', (refusal, more) => {
  // Nine of size M are more than the stock of 5, so this item would bring a refusal of its own if
  // unchecked items were counted.
  const unchecked = item({ isChecked: false, truckGoodsList: [row('M', 9)] });
  expect(goodsRefusal(formatData([group('a', item(more), unchecked)]))).toBe(refusal);
});

it('sends each seller his own order, and the sums of all', () => {
  const goods = formatData([
    {
      ...group(
        'a',
        item({ priceList }),
        item({
          itemId: 'hat',
          priceMode: 8,
          truckGoodsList: [row('M', 1, { price: 19.9 }), row('L', 2, { price: 19.9 })],
        }),
      ),
      buyLeaveWord: '周一发货',
    },
    group('b', item({ truckGoodsList: [row('M', 4), row('L', 6)] })),
    { ...group('c', item({})), isChecked: false },
  ]);
  const amounts = amountsOf({
    tempTotalPrice: sumOf(itemsOf(goods), ({ sumPrice }) => sumPrice),
    sendfee: { a: 12, b: 8 },
    freightOption: FreightOption.SELLER_SHIPS,
    couponAmount: 15,
    freightCouponAmount: 0,
    balance: 100,
    isBalanceDeduction: true,
  });
  const address = {
    province: '浙江省',
    city: '杭州市',
    region: '余杭区',
    address: '1号',
    addressee: '王',
    contactPhone: '1',
  };
  const submission = submissionOf(goods, { userId: 'u', companyId: 'c' }, amounts, {
    address: { ...address, receiptId: 'r' },
    freightOption: FreightOption.SELLER_SHIPS,
    isBalanceDeduction: true,
    couponIdList: ['k'],
    freightCouponIdList: [],
  });
  // The pieces of both sellers are 7 + 10 = 17. The balance of 100 is less than what is due, so
  // all of it is used.
  expect(submission).toMatchObject({ ...address, allAmount: 17, cashAmount: 100, userCouponIdList: ['k'] });
  expect(submission.allPrice).toBe(419.7);
  // An array has to match in length too, so an order for the unchecked seller c would fail here.
  // Each order carries its own seller's fee, and a missing remark is sent as an empty text.
  expect(submission.orderList).toMatchObject([
    { sellCompanyId: 'a', orderSumAmount: 7, sendFee: 12, freightOption: 0, buyLeaveWord: '周一发货' },
    { sellCompanyId: 'b', orderSumAmount: 10, sendFee: 8, sumPrice: 320, buyLeaveWord: '' },
  ]);
  // With no price list the shown price of 32 holds: 4 * 32 = 128 and 6 * 32 = 192, together the
  // 320 of this seller's order.
  expect(submission.orderList[1].orderRowList).toMatchObject([
    { goodsAmount: 4, inventoryId: 'm', itemPrice: 32, sumPrice: 128 },
    { goodsAmount: 6, inventoryId: 'l', itemPrice: 32, sumPrice: 192 },
  ]);
});
