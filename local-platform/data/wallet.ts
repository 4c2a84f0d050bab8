import type {
  BankCard,
  InvoiceDetail,
  InvoiceOrderRow,
  InvoiceTitle,
  LedgerRecord,
  RealName,
  WithdrawalRecord,
} from '../../src/api/pay';
import type { SpotOrder } from '../../src/api/order';
import { drawn } from '../pictures';
import { identityCardScene } from '../pictures/scenes';
import type { Item } from './goods';
import { daysAgo, idOf } from './ids';
import { people, type User } from './users';

type Owned<Row> = Row & { userId: string };

export const cents = (yuan: number) => Math.round(yuan * 100) / 100;

/** The rows' amounts by day, for statistics. */
export function perDay<Row>(rows: Row[], dateOf: (row: Row) => string, amountOf: (row: Row) => number) {
  const days = new Map<string, number>();
  for (const row of rows) {
    const day = `${dateOf(row).slice(0, 10)} 00:00:00`;
    days.set(day, cents((days.get(day) ?? 0) + amountOf(row)));
  }
  return [...days].map(([createDate, amount]) => ({ createDate, amount }));
}

/** The balance has paid an order: the line bears its number. */
export const PAID_ORDER = 11;

/** What moved the account, newest first: its type and amount, in minus where money went out, and how long ago. */
const changes: [changeType: number, amount: number, days: number, reason?: string][] = [
  [4, 36.8, 0],
  [3, 12.5, 0],
  [PAID_ORDER, -268, 1],
  [4, 58.4, 2],
  [12, -500, 3],
  [7, 200, 6, '银行卡号与姓名不一致'],
  [5, 88, 8],
  [13, -6.4, 9],
  [12, -200, 12],
  [2, 159, 15],
  [1, 8, 18],
  [3, 21.6, 24],
  [6, 300, 31],
  [4, 45.2, 36],
  [4, 30.6, 44],
  [12, -100, 50],
  [3, 16.9, 63],
  [4, 72.3, 70],
];

/** Everybody's ledger, newest first. It ends in what he has now. */
export const createLedger = (users: User[], orders: SpotOrder[]): Owned<LedgerRecord>[] =>
  users.flatMap(({ userId, assets }, user) => {
    let amount = assets.amount;
    const paid = orders.find((order) => order.userId === userId && order.cashAmount);
    const own = changes.filter(([changeType]) => amount && (changeType !== PAID_ORDER || paid));
    return own.map(([changeType, change, days, reason = ''], index) => {
      const number = user * 100 + index + 1;
      const isPayment = changeType === PAID_ORDER;
      const orderId = [1, 2, 3, 4, 13].includes(changeType) ? idOf(90, number) : '';
      const row = {
        userId,
        recordId: isPayment ? paid!.orderId : idOf(80, number),
        recordType: change > 0 ? 1 : 2,
        changeType,
        changeAmount: Math.abs(change),
        amount,
        createDate: daysAgo(days),
        orderId: isPayment ? paid!.orderId : orderId,
        reason,
      };
      amount = cents(amount - change);
      return row;
    });
  });

const cards: [bankCode: string, bankName: string, number: string][] = [
  ['ICBC', '中国工商银行', '6222021234567890123'],
  ['CMB', '招商银行', '6214830212345678'],
];

/** The cards to which money went before, the one used last in front. */
export const createBankCards = (users: User[]): Owned<BankCard>[] =>
  users
    .filter(({ assets }) => assets.amount)
    .flatMap(({ userId }, user) =>
      cards.map(([bankCode, bankName, bankCardNumber], index) => ({
        userId,
        cardId: idOf(81, user * 10 + index + 1),
        bankCardNumber,
        bankCode,
        bankName,
      })),
    );

/** Newest first: those that wait for review, are under way, were paid, and failed. */
export const createWithdrawals = (ledger: Owned<LedgerRecord>[]): Owned<WithdrawalRecord>[] =>
  ledger
    .filter(({ changeType }) => changeType === 12)
    .flatMap(({ userId, changeAmount, amount, createDate }, index) => {
      const [, bankName, bankCardNumber] = cards[0];
      const record = { userId, bankName, bankCardNumber, outofAmount: changeAmount, cashRemaind: amount, reason: '' };
      const outState = [1, 5, 3][index % 3];
      const failedReason = outState === 5 ? '银行卡号与姓名不一致，款项已退回余额' : '';
      const withdrawalId = (number: number) => idOf(82, index * 20 + number);
      const earlier = Array.from({ length: outState === 1 ? 12 : 0 }, (_, month) => ({
        ...record,
        withdrawalId: withdrawalId(month + 2),
        outState: 4,
        outofAmount: 100 + month * 50,
        createDate: daysAgo(80 + month * 30),
      }));
      return [{ ...record, withdrawalId: withdrawalId(1), outState, failedReason, createDate }, ...earlier];
    });

/** How far the check of a user's name is, where it isn't done. */
const unverified: Record<string, number | undefined> = {
  [people.retailer]: 4,
  [people.studioOwner]: 2,
  [people.factoryOwner]: 1,
};

const identityCard = (name: string, side: string) => drawn(`identity-cards/${name}.jpg`, () => identityCardScene(side));

export const createRealNames = (users: User[]): Owned<RealName>[] =>
  users
    .filter(({ phone }) => phone !== people.newcomer)
    .map(({ userId, userName, phone }) => ({
      userId,
      state: unverified[phone] ?? 3,
      userName,
      userIdcardNumber: '110101199003077758',
      userIdcardPictureOne: identityCard('front', '正面'),
      userIdcardPictureTwo: identityCard('back', '反面'),
      reason: unverified[phone] === 2 ? '身份证照片不清晰，请重新上传' : '',
    }));

export interface Purchase extends InvoiceOrderRow {
  userId: string;
  sellCompanyName: string;
  /** An invoice was asked for. */
  isInvoiced: boolean;
}

const services: [orderType: number, name: string, price: number][] = [
  [2, '基础会员套餐（一年）', 365],
  [3, '首页广告位（七天）', 700],
  [5, '面料样卡', 19.9],
  [8, '认证服务费', 300],
  [9, '服装陈列课程', 99],
];

/** What everybody bought and can have invoiced: goods of several sellers, and services of the platform. */
export const createPurchases = (users: User[], items: Item[]): Purchase[] =>
  users
    .filter(({ assets }) => assets.amount)
    .flatMap(({ userId }, user) => [
      ...items.slice(user, user + 14).map(({ productName, finePaths, showPrice, companyName }, index) => ({
        userId,
        ioId: idOf(83, user * 100 + index + 1),
        sellCompanyName: companyName,
        commodityName: productName,
        briefPath: finePaths,
        price: cents(showPrice * (index + 2) + 0.1 * index),
        orderType: 1,
        isInvoiced: false,
      })),
      ...services.map(([orderType, commodityName, price], index) => ({
        userId,
        ioId: idOf(83, user * 100 + index + 51),
        sellCompanyName: 'Tamsora',
        commodityName,
        briefPath: '',
        price,
        orderType,
        isInvoiced: false,
      })),
    ]);

/** Two for people with a company, one for the others. */
export const createInvoiceTitles = (users: User[]): Owned<InvoiceTitle>[] =>
  users
    .filter(({ assets }) => assets.amount)
    .flatMap(({ userId, phone, companyId }) => {
      const receiver = { userId, receiverPhone: phone, receiverEmail: `${phone}@example.com` };
      const person = { ...receiver, companyName: '', identificationNumber: '' };
      const company = { companyName: '杭州锦衣坊服饰有限公司', identificationNumber: '91330106MA2B0XQ51K' };
      return companyId ? [{ ...receiver, ...company }, person] : [person];
    });

export interface Invoice extends InvoiceDetail {
  userId: string;
  invoiceId: string;
  state: number;
  createDate: string;
}

export const createInvoices = (titles: Owned<InvoiceTitle>[], items: Item[]): Invoice[] =>
  titles.flatMap((title, index) =>
    Array.from({ length: 5 }, (_, number) => {
      const { productName, finePaths, showPrice } = items[index + number];
      const goods = { ioId: idOf(83, 9000 + number), commodityName: productName, briefPath: finePaths, orderType: 1 };
      const price = showPrice * (number + 3);
      return {
        ...title,
        invoiceId: idOf(84, index * 10 + number + 1),
        state: number ? 2 : 1,
        createDate: daysAgo(4 + number * 20),
        price,
        // An invoice for value-added tax names the company's bank as well.
        ...(number === 2 && {
          registerAddress: '浙江省杭州市西湖区文三路100号',
          registerPhone: '0571-88000000',
          accountBank: '中国工商银行杭州分行',
          accountNumber: '1202020209900000000',
        }),
        invoiceOrder: [{ ...goods, price }],
      };
    }),
  );
