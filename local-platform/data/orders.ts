import type { Payable } from '../../src/api/pay';
import type { PayRecord, SpotOrder } from '../../src/api/order';
import type { StoredAddress } from './addresses';
import type { Company } from './companies';
import type { Item } from './goods';
import { daysAgo, idOf } from './ids';
import { people } from './users';
import type { User } from './users';

/** Something to pay for that is no order of goods, and whether that was done (`payState` 4). */
export interface Bill extends Payable {
  userId: string;
  payState: number;
}

/** The ids of an order's payments: of the first, or the deposit, and of the transfer that follows it. */
export const payIdsOf = ({ orderId }: { orderId: string }) => {
  const number = Number(orderId.slice(-4)) * 2;
  return [idOf(74, number), idOf(74, number + 1)];
};

/** Pieces by the position of the item among all that are on sale: the first two specs of each. */
type Goods = [item: number, pieces: number][];

const alipay = { payWay: 1, payState: 4 };

const orders: [buyer: keyof typeof people, days: number, state: number, goods: Goods, paid?: Partial<PayRecord>][] = [
  ['buyer', 0.1, 1, [[0, 12]]],
  // So much that it can be paid by bank transfer.
  ['buyer', 0.2, 1, [[8, 150]]],
  ['buyer', 2, 2, [[12, 6]], alipay],
  ['buyer', 9, 3, [[14, 20]], { payWay: 2, payState: 4 }],
  ['buyer', 40, 4, [[21, 8]], alipay],
  ['retailer', 0.3, 1, [[4, 120]]],
  [
    'retailer',
    5,
    3,
    [
      [1, 40],
      [10, 15],
    ],
    alipay,
  ],
];

/** What was bought lately. What is ordered and paid while the platform runs is added here. */
export const createOrders = (users: User[], items: Item[], addresses: StoredAddress[], companies: Company[]) =>
  orders.map(([buyer, days, orderState, goods, paid], index): SpotOrder => {
    const { userId, companyId = '' } = users.find(({ phone }) => phone === people[buyer])!;
    const { province, city, region, ...address } = addresses.find((row) => row.userId === userId)!;
    const orderId = idOf(73, index + 1);
    const [seller] = goods.map(([item]) => items[item]);
    const orderRowList = goods.flatMap(([item, pieces], line) => {
      const { itemId, productName, briefPath, showPrice, priceMode, itemStandard } = items[item];
      const { 颜色: colours, 尺码: sizes } = JSON.parse(itemStandard) as Record<string, string[]>;
      return [0, 1].map((spec) => ({
        rowId: idOf(75, (index + 1) * 10 + line * 2 + spec),
        itemId,
        itemName: productName,
        briefPath,
        itemPrice: showPrice,
        goodsAmount: pieces / 2,
        sumPrice: (pieces / 2) * showPrice,
        priceMode,
        productStandard: JSON.stringify({ 颜色: colours[spec], 尺码: sizes[spec] }),
      }));
    });
    const sumPrice = orderRowList.reduce((sum, row) => sum + row.sumPrice, 0);
    const sendFee = 12;
    const dealPrice = sumPrice + sendFee;
    const payment = { payId: payIdsOf({ orderId })[0], payState: 1, payAbleAmount: dealPrice };
    return {
      orderId,
      orderState,
      buyDate: daysAgo(days),
      userId,
      buyCompanyId: companyId,
      buyCompanyName: companies.find((company) => company.companyId === companyId)?.companyName ?? '',
      sellCompanyId: seller.companyId,
      sellCompanyName: seller.companyName,
      addressee: address.addressee,
      contactPhone: address.contactPhone,
      receiptProvince: province,
      receiptCity: city,
      receiptRegion: region,
      address: address.address,
      orderSumAmount: goods.reduce((sum, [, pieces]) => sum + pieces, 0),
      sumPrice,
      sendFee,
      dealPrice,
      offsetDeposit: 1,
      orderRowList,
      payRecord: [
        {
          ...payment,
          timeLimit: daysAgo(days - 1),
          ...paid,
          ...(paid && { payAmount: dealPrice, payDate: daysAgo(days) }),
        },
      ],
    };
  });

export const createBills = ([user]: User[]): Bill[] => [
  {
    payId: idOf(76, 1),
    userId: user.userId,
    orderId: idOf(77, 1),
    itemName: '服装店陈列与搭配实战课',
    payAbleAmount: 199,
    payState: 1,
  },
];
