import { FreightOption, type TruckGoods, type TruckGroup, type TruckItem } from '../../../api/order';
import { amountsOf } from './order-amounts';
import { formatData, goodsRefusal, itemsOf, sumOf } from './order-goods';
import { submissionOf } from './order-submission';

const row = (size: string, goodsAmount: number, more: Partial<TruckGoods> = {}): TruckGoods => ({
  productStandard: JSON.stringify({ 颜色: '红', 尺码: size }),
  goodsAmount,
  isChecked: true,
  ...more,
});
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
    price: 32,
    sumAmount: 4,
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

it.each<[what: string, item: Partial<TruckItem>, price: number, cost: number, refusal: string]>([
  ['the price of the tier', { priceList }, 30, 120, ''],
  ['what others have ordered', { priceList, priceMode: 2, firstPayAmount: 6 }, 25, 100, ''],
  ['… but not in a batch sale', { priceList, priceMode: 3, firstPayAmount: 6 }, 30, 120, ''],
  ['the price of the topmost tier above all of them', { priceList, sumAmount: 200 }, 25, 5000, ''],
  ['its own price below all tiers', { priceList, sumAmount: 2 }, 32, 64, '当前订单列表中有商品没有达到起订数!'],
  [
    'the prices of its specs',
    { priceMode: 8, truckGoodsList: [row('M', 1, { price: 40 }), row('L', 3, { price: '45.5' })] },
    32,
    176.5,
    '',
  ],
  [
    'more than there is, however it is sold',
    { priceMode: 2, truckGoodsList: [row('M', 6)], sumAmount: 6 },
    32,
    192,
    '当前订单列表中有商品订购量超过了库存量，请修改后再下单!',
  ],
  ['nothing in stock that it could be compared with', { inventoryList: null }, 32, 128, ''],
])('takes into account %s', (_, more, price, totalmoney, refusal) => {
  const goods = formatData([group('a', item(more), item({ isChecked: false, sumAmount: 0 }))]);
  expect(itemsOf(goods)).toMatchObject([{ price, totalmoney }]);
  expect(goodsRefusal(goods)).toBe(refusal);
});

it('sends each seller his own order, and the sums of all', () => {
  const goods = formatData([
    {
      ...group('a', item({ priceList }), item({ itemId: 'hat', price: 19.9, sumAmount: 3 })),
      buyLeaveWord: '周一发货',
    },
    group('b', item({ sumAmount: 10, truckGoodsList: [row('M', 4), row('L', 6)] })),
    { ...group('c', item({})), isChecked: false },
  ]);
  const amounts = amountsOf({
    tempTotalPrice: sumOf(itemsOf(goods), ({ totalmoney }) => totalmoney),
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
  expect(submission).toMatchObject({ ...address, allAmount: 17, cashAmount: 100, userCouponIdList: ['k'] });
  expect(submission.allPrice).toBeCloseTo(120 + 59.7 + 320 - 100 + 20);
  expect(submission.orderList).toMatchObject([
    { sellCompanyId: 'a', orderSumAmount: 7, sendFee: 12, freightOption: 0, buyLeaveWord: '周一发货' },
    { sellCompanyId: 'b', orderSumAmount: 10, sendFee: 8, sumPrice: 320, buyLeaveWord: '' },
  ]);
  expect(submission.orderList[1].orderRowList).toMatchObject([
    { goodsAmount: 4, inventoryId: 'm', itemPrice: 32, sumPrice: 128 },
    { goodsAmount: 6, inventoryId: 'l', itemPrice: 32, sumPrice: 192 },
  ]);
});
