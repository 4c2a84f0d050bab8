import type { Payable } from '../../src/api/pay';
import type { AfterSaleRecord, OrderParcel, OrderRow, ParcelRow, PayRecord, SpotOrder } from '../../src/api/order';
import { drawn } from '../pictures';
import { documentScene } from '../pictures/scenes';
import type { StoredAddress } from './addresses';
import type { Company } from './companies';
import type { Item } from './goods';
import { daysAgo, idOf } from './ids';
import type { AlbumEnroll } from './album-enrolls';
import type { HeldPackage } from './service-packages';
import { people } from './users';
import type { User } from './users';

/** Something to pay for that is no order of goods, and whether that was done (`payState` 4). */
export interface Bill extends Payable {
  userId: string;
  payState: number;
  /** The service package that a company gets for it. */
  opens?: Omit<HeldPackage, 'termEndDate'>;
  /** The enrolment in an album of the classroom that begins with it. */
  enrolls?: AlbumEnroll;
}

/** The ids of an order's payments: of the first, or the deposit, and of the transfer that follows it. */
export const payIdsOf = ({ orderId }: { orderId: string }) => {
  const number = Number(orderId.slice(-4)) * 2;
  return [idOf(74, number), idOf(74, number + 1)];
};

/** What an order notes of an item besides what was chosen of it. */
export const rowFacts = ({ productId, itemType, endDate, supplierCode, goodsClass }: Item) => ({
  productId,
  itemType,
  endDate,
  supplierCode,
  productInfo: { goodsClass },
  afterSaleState: 0,
  refundAmount: 0,
  sentAmount: 0,
});

/** An order with what only the platform knows of it. */
export interface StoredOrder extends SpotOrder {
  /** The sides that have taken it off their lists. */
  deletedBy?: ('buyer' | 'seller')[];
  /** The ids of the coupons that were used for it. */
  coupons?: string[];
}

/** A row in a parcel, with how much of it was sent once more. */
export interface StoredParcelRow extends ParcelRow {
  errorNum?: number;
}

/** Pieces by the position of the item among all that are on sale: the first two specs of each, or so many. */
type Goods = [item: number, pieces: number, specs?: number][];

interface More extends Partial<SpotOrder> {
  /** What is special about its rows, in their order. */
  rows?: Partial<OrderRow>[];
  /** The numbers of the parcels in which it was sent. */
  parcels?: string[];
}

const waybill = drawn('waybills/1.jpg', () =>
  documentScene('快递运单', ['顺丰速运 SF1390012340002', '寄件人：锦衣坊 仓库', '收件人：见面单', '物品：服装 15 件']),
);

/** What became of a row, in some days. */
const afterSale = (recordState: number, applied: number, changed: number, more: Partial<AfterSaleRecord>) => ({
  recordState,
  createDate: daysAgo(applied),
  modifyDate: daysAgo(changed),
  ...more,
});

const alipay = { payWay: 1, payState: 4 };
const wechat = { payWay: 2, payState: 4 };

/** The two parts of an order that is paid by bank transfer, once the deposit is paid. */
const inTwoParts = (number: number, deposit: number, rest: number, payState: number): Partial<SpotOrder> => {
  const [depositId, transferId] = payIdsOf({ orderId: idOf(73, number) });
  return {
    payRecord: [
      { payId: depositId, payType: 1, ...wechat, payAbleAmount: deposit, payAmount: deposit, payDate: daysAgo(0.4) },
      { payId: transferId, payWay: 4, payState, payAbleAmount: rest, timeLimit: daysAgo(-1) },
    ],
  };
};

const orders: [
  buyer: keyof typeof people,
  days: number,
  state: number,
  goods: Goods,
  paid?: Partial<PayRecord>,
  more?: More,
][] = [
  ['buyer', 0.1, 1, [[0, 12]]],
  // So much that it can be paid by bank transfer.
  ['buyer', 0.2, 1, [[8, 150]]],
  ['buyer', 2, 2, [[12, 6]], alipay],
  ['buyer', 9, 3, [[14, 20]], wechat, { parcels: ['YT7712345678901'] }],
  ['buyer', 40, 4, [[21, 8]], alipay],
  ['retailer', 0.3, 1, [[4, 120]]],
  [
    'retailer',
    5,
    3,
    [
      [1, 40],
      [10, 15, 1],
    ],
    alipay,
    { parcels: ['SF1390012345678'] },
  ],
  // A team sale of today: it can be cancelled and given back.
  ['buyer', 0.3, 2, [[42, 6]], wechat, { buyLeaveWord: '麻烦发顺丰，周末店里有活动，急着要货。' }],
  [
    'buyer',
    3,
    5,
    [
      [6, 10],
      [66, 4],
    ],
    undefined,
    { cancelReason: '超期未付款' },
  ],
  ['buyer', 12, 6, [[102, 4]], undefined, { cancelReason: 1 }],
  [
    'buyer',
    20,
    4,
    [
      [0, 4],
      [48, 6],
      [66, 4],
      [102, 3, 1],
    ],
    alipay,
    { finishDate: daysAgo(3), parcels: ['YT7712345670011'], remarks: 'firstOrder' },
  ],
  [
    'buyer',
    6,
    3,
    [
      [6, 20],
      [48, 10],
    ],
    alipay,
    {
      parcels: ['SF1390012340001', 'SF1390012340002'],
      rows: [
        {
          afterSaleState: 1,
          refundAmount: 3,
          afterSaleList: [
            afterSale(2, 3, 2.5, { applyReason: 34, refundGoodsNumber: 2, refundAmount: 178 }),
            afterSale(1, 0.2, 0.2, {
              applyReason: 3,
              reasonDesc: '三件袖口有脱线，照片已上传。',
              refundGoodsNumber: 3,
              refundAmount: 267,
              voucherPath: 'goods/7-2.jpg,goods/7-3.jpg',
            }),
          ],
        },
        {},
        {
          afterSaleState: 5,
          refundAmount: 2,
          afterSaleList: [afterSale(5, 2, 1, { applyReason: 30, refundGoodsNumber: 2, refundAmount: 156 })],
        },
      ],
      couponUseList: [{ couponType: 1, occupyAmount: 20 }],
      couponAmount: 20,
    },
  ],
  [
    'buyer',
    4,
    2,
    [[72, 30]],
    wechat,
    {
      parcels: ['ZTO75312345678'],
      exportBatchId: 'tmsr',
      rows: [
        { sentAmount: 10, supplierCode: 'S1004' },
        {
          sentAmount: 0,
          supplierCode: 'S1004',
          schedulingInfo: daysAgo(-3).slice(0, 10),
          extendJson: JSON.stringify({ scheduleSum: 12, lackSum: 3, pickSum: 2 }),
        },
      ],
    },
  ],
  [
    'buyer',
    35,
    4,
    [[126, 12]],
    alipay,
    {
      finishDate: daysAgo(22),
      evaluationFlag: true,
      rows: [
        {
          afterSaleState: 11,
          remarks: idOf(75, 141),
          afterSaleList: [afterSale(11, 24, 23, { remarks: idOf(75, 141), applyReason: 21, reasonDesc: '色差明显' })],
        },
        { remarks: '换货商品' },
      ],
    },
  ],
  ['buyer', 1, 11, [[0, 8]], alipay, { cashAmount: 268 }],
  [
    'buyer',
    15,
    5,
    [[18, 4]],
    undefined,
    { cancelReason: 4, orderAbnormalList: [{ abnormalType: 1, abnormalState: 2 }] },
  ],
  ['retailer', 0.5, 1, [[6, 200]], undefined, inTwoParts(17, 781.2, 7030.8, 1)],
  ['retailer', 0.6, 1, [[0, 100]], undefined, inTwoParts(18, 891.2, 8020.8, 2)],
  [
    'retailer',
    1,
    2,
    [[66, 60]],
    alipay,
    { cashAmount: 268, rows: [{ supplierCode: 'S1016' }, { supplierCode: 'S1016' }] },
  ],
  // What was bought long ago fills the pages that follow.
  ...Array.from({ length: 14 }, (_, index): [keyof typeof people, number, number, Goods, typeof alipay, More] => [
    index % 3 ? 'buyer' : 'retailer',
    60 + index * 9,
    4,
    [[[0, 6, 48, 66, 102, 126][index % 6], 4 + index * 2]],
    alipay,
    { finishDate: daysAgo(50 + index * 9), evaluationFlag: index % 2 === 0 },
  ]),
  // The one that its buyer and its seller talk about.
  ['buyer', 3.5, 2, [[11, 20]], alipay],
];

/** What was bought lately. What is ordered and paid while the platform runs is added here. */
export const createOrders = (users: User[], items: Item[], addresses: StoredAddress[], companies: Company[]) =>
  orders.map(
    ([buyer, days, orderState, goods, paid, { rows = [], parcels = [], ...more } = {}], index): StoredOrder => {
      const { userId, phone, companyId = '' } = users.find((user) => user.phone === people[buyer])!;
      const { province, city, region, ...address } = addresses.find((row) => row.userId === userId)!;
      const orderId = idOf(73, index + 1);
      const [seller] = goods.map(([item]) => items[item]);
      const isSent = orderState === 3 || orderState === 4;
      const orderRowList = goods
        .flatMap(([item, pieces, specs = 2]) => {
          const offer = items[item];
          const { 颜色: colours, 尺码: sizes = [''] } = JSON.parse(offer.itemStandard) as Record<string, string[]>;
          return Array.from({ length: specs }, (_, spec): Omit<OrderRow, 'rowId'> => ({
            ...rowFacts(offer),
            itemId: offer.itemId,
            itemName: offer.productName,
            briefPath: offer.briefPath,
            itemPrice: offer.showPrice,
            goodsAmount: pieces / specs,
            sumPrice: (pieces / specs) * offer.showPrice,
            priceMode: offer.priceMode,
            productStandard: JSON.stringify({ 颜色: colours[spec], 尺码: sizes[spec] }),
            inventoryId: offer.inventoryList[spec].inventoryId,
            sentAmount: isSent ? pieces / specs : 0,
          }));
        })
        .map((row, line): OrderRow => ({ rowId: idOf(75, (index + 1) * 10 + line), ...row, ...rows[line] }));
      const sumPrice = orderRowList.reduce((sum, row) => sum + row.sumPrice, 0);
      const sendFee = 12;
      const { couponAmount = 0, cashAmount = 0 } = more;
      const dealPrice = sumPrice + sendFee - Number(couponAmount) - Number(cashAmount);
      const payment = { payId: payIdsOf({ orderId })[0], payState: 1, payAbleAmount: dealPrice };
      return {
        orderId,
        orderState,
        buyDate: daysAgo(days),
        createDate: daysAgo(days),
        modifyDate: daysAgo(days * 0.9),
        sendDate: isSent ? daysAgo(days * 0.8) : null,
        userId,
        buyerPhone: phone,
        buyCompanyId: companyId,
        buyCompanyName: companies.find((company) => company.companyId === companyId)?.companyName ?? '',
        sellCompanyId: seller.companyId,
        sellCompanyName: seller.companyName,
        sellerPhone: users.find((user) => user.companyId === seller.companyId)?.phone,
        receiptId: address.receiptId,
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
        cashList: cashAmount ? [{ outofType: 11, occupySumPrice: cashAmount, createDate: daysAgo(days) }] : null,
        itemName: seller.productName,
        briefPath: seller.briefPath,
        priceMode: seller.priceMode,
        offsetDeposit: 1,
        orderRowList,
        logistics: parcels.map((oddNumber, parcel) => ({
          ...parcelOf(orderId, oddNumber, parcel, daysAgo(days * 0.8)),
          receiptorProvince: province,
          receiptorCity: city,
          receiptorRegion: region,
          receiptorAddress: address.address,
        })),
        payRecord: [
          {
            ...payment,
            timeLimit: daysAgo(days - 1),
            ...paid,
            ...(paid && { payAmount: dealPrice, payDate: daysAgo(days) }),
          },
        ],
        ...structuredClone(more),
      };
    },
  );

const firms: Record<string, [companyNumber: string, name: string]> = {
  SF: ['shunfeng', '顺丰速运'],
  YT: ['yuantong', '圆通速递'],
  ZT: ['zhongtong', '中通快递'],
};

function parcelOf(orderId: string, oddNumber: string, parcel: number, createDate: string): OrderParcel {
  const [companyNumber, logisticsCompanyName] = firms[oddNumber.slice(0, 2)];
  const logisticsId = idOf(78, Number(orderId.slice(-4)) * 10 + parcel);
  return { logisticsId, orderId, oddNumber, companyNumber, logisticsCompanyName, createDate };
}

/** What lies in the parcels: the rows that were sent take turns. The first order in two of them lost the second. */
export function createParcelRows(stored: StoredOrder[]): StoredParcelRow[] {
  const lost = stored.find(({ logistics }) => logistics?.length === 2)?.logistics?.[1];
  if (lost) lost.errorState = 1;
  return stored.flatMap(({ orderId, orderRowList, logistics }) =>
    orderRowList.flatMap(
      ({ rowId, itemId, briefPath, itemName, productStandard, priceMode, sentAmount = 0 }, line): StoredParcelRow[] => {
        const parcel = logistics?.[line % logistics.length];
        if (!parcel || !sentAmount) return [];
        const { logisticsId } = parcel;
        const goods = { rowId, itemId, briefPath, itemName, productStandard, priceMode };
        const error = { errorType: 2, errorReason: '快递公司确认包裹在中转站丢失', logisticsPath: waybill };
        const relateId = idOf(77, Number(rowId.slice(-4)));
        return [{ relateId, logisticsId, orderId, ...goods, sentAmount, ...(parcel === lost && error) }];
      },
    ),
  );
}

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
