import { type Code, list, maybe, nothing, once, record, value } from './call';

/** How far the platform's check of a user's name is. */
export enum RealNameState {
  HANDED_IN = 1,
  REFUSED = 2,
  VERIFIED = 3,
  /** The settlement agreement is still to be confirmed. */
  AGREEMENT_OPEN = 4,
}

/** Why the balance has changed. */
export enum LedgerChangeType {
  ORDER_DIFFERENCE = 1,
  ORDER_REFUND = 2,
  OWN_REBATE = 3,
  COMMUNITY_REBATE = 4,
  CULTIVATION_REWARD = 5,
  PERFORMANCE_REWARD = 6,
  FAILED_WITHDRAWAL = 7,
  ORDER_PAYMENT = 11,
  WITHDRAWAL = 12,
  REBATE_TAKEN_BACK = 13,
}

/** A user's money in yuan. */
export interface Assets {
  amount: number;
  /** Rebate that hasn't arrived yet. */
  unreachAmount: number;
  /** All rebate so far. */
  rebate: number;
}

/** What can be spent or withdrawn. */
export interface CashAccount {
  amount: number;
  /** Another one after every change: a withdrawal that names an older one is refused. */
  versionNumber: Code;
}

/** A line of the cash account's ledger. */
export interface LedgerRecord {
  /** The line's own number; of an order's payment, the order's. */
  recordId: string;
  /** 1 income, 2 expense. */
  recordType: Code;
  /** What it is about: see `walletRecordLabel`. */
  changeType: Code;
  /** Without sign. */
  changeAmount: number;
  /** What the account held afterwards. */
  amount: number;
  createDate: string;
  orderId?: string | null;
  reason?: string | null;
}

/** Who a user says he is. */
export interface RealNameData {
  userName: string;
  userIdcardNumber: string;
  /** Stored paths of the identity card's front and back. */
  userIdcardPictureOne: string;
  userIdcardPictureTwo: string;
}

export interface RealName extends RealNameData {
  /** `RealNameState` */
  state: Code;
  /** Why it was refused. */
  reason?: string | null;
}

/** A card to which money was paid before. */
export interface BankCard {
  cardId: string;
  bankCardNumber: string;
  bankCode: string;
  bankName: string;
}

/** What a withdrawal asks for. */
export interface Withdrawal {
  outofAmount: number;
  /** Empty for a card that wasn't used before. */
  cardId: string;
  bankName: string;
  bankCardNumber: string;
  bankCode: string;
  versionNumber: Code;
}

export interface WithdrawalRecord {
  withdrawalId: string;
  outofAmount: number;
  /** 1 waiting, 3 under way, 4 paid, 5 failed. */
  outState: Code;
  createDate: string;
  /** What the account held afterwards. */
  cashRemaind: number;
  bankName: string;
  bankCardNumber: string;
  reason?: string | null;
  failedReason?: string | null;
}

/** Earnings that reached the account on a day. */
export interface DayEarning {
  createDate: string;
  cashAmount: number;
}

/** How much can still be invoiced of one kind of purchases: 1 goods, 2 everything else. */
export interface InvoiceableTotal {
  orderType: Code;
  itemPrice: Code;
}

/** A purchase that can be invoiced. */
export interface InvoiceOrderRow {
  ioId: string;
  commodityName: string;
  /** Stored paths joined by ",". */
  briefPath?: string | null;
  price: number;
  /** 1 goods; the others are services of the platform. */
  orderType: Code;
}

export interface InvoiceOrderGroup {
  sellCompanyName?: string;
  invoiceOrderList?: InvoiceOrderRow[] | null;
}

/** Whom an invoice is made out to, and who gets it. */
export interface InvoiceTitle {
  /** Empty for a person. */
  companyName?: string | null;
  identificationNumber?: string | null;
  receiverPhone?: string | null;
  receiverEmail?: string | null;
}

export interface InvoiceRecord {
  invoiceId: string;
  companyName?: string | null;
  /** 1 asked for, 2 issued. */
  state: Code;
  createDate: string;
  price: Code;
}

/** All that an invoice says. */
export interface InvoiceDetail extends InvoiceTitle {
  registerAddress?: string | null;
  registerPhone?: string | null;
  accountBank?: string | null;
  accountNumber?: string | null;
  receiverName?: string | null;
  receiverAddress?: string | null;
  price: Code;
  invoiceOrder?: InvoiceOrderRow[] | null;
}

export interface InvoiceApplication extends Record<keyof Omit<InvoiceDetail, 'price' | 'invoiceOrder'>, string> {
  userId: string;
  companyId?: string;
  /** 1 for a company, 3 for a person. */
  invoiceType: 1 | 3;
  /** The kind of purchases: see `InvoiceableTotal`. */
  type: string;
}

/** Whose account it is. */
export interface AccountOwner {
  userId: string;
  phone?: string;
}

interface ByUser {
  userId: string;
}

/** One page of a list, as this family counts them. */
interface NumberedPage {
  pageNumber: number;
  pageSize: number;
}

/** Something to pay that is no order of goods, such as a course. */
export interface Payable {
  payId: string;
  payAbleAmount: number;
  itemName?: string;
  orderId?: string;
}

/** A buyer's word that he has made a bank transfer. */
interface TransferReport {
  payId: string;
  orderId: string;
  /** Stored path of the bank's receipt. */
  voucherPath: string;
  /** "YYYY-MM-DD". */
  payDate: string;
  payAmount: '';
  payAccount: '';
  tradeCode: '';
  payAccountName: '';
}

export const payCalls = {
  'pay/cashaccount/myassets': maybe<Assets, AccountOwner>(),
  'pay/cashaccount/mycashaccount': maybe<CashAccount, AccountOwner>(),
  'pay/cashaccount/isrealnameauthentication': maybe<RealName, ByUser>(),
  'pay/cashaccount/realnameauthentication': nothing<ByUser & RealNameData & { accountType: 1 }>(),

  'pay/cashaccountrecord/getmyaccountrecord': list<LedgerRecord, AccountOwner & NumberedPage>(),
  /** All of the month that begins with `startDate`; `changeType` narrows it to one kind of earnings. */
  'pay/cashaccountrecord/getmyrecordlistthismonth': list<
    LedgerRecord,
    AccountOwner & { startDate: string; changeType?: Code }
  >(),
  'pay/cashaccountinto/getmycashstatisticsbyday': maybe<
    { communityOrderList: DayEarning[] | null; selfOrderList: DayEarning[] | null },
    ByUser & { startDate: string; endDate: string }
  >(),

  'pay/cashbankcard/getbankcardlately': maybe<BankCard, AccountOwner>(),
  'pay/cashbankcard/getmybankcard': list<BankCard, AccountOwner>(),
  /** Gives the new record alone. */
  'pay/withdrawal/addcashwithdrawal': once(list<WithdrawalRecord, ByUser & Withdrawal>()),
  'pay/withdrawal/showmycashwithdrawal': list<WithdrawalRecord, ByUser & NumberedPage & { outState: number }>(),

  'pay/invoiceorder/getinvoiceorderbyuserid': list<InvoiceableTotal, ByUser>(),
  'pay/invoiceorder/getinvoiceorderbytype': maybe<
    { resultList: InvoiceOrderGroup[] | null },
    ByUser & NumberedPage & { type: 1 | 2 }
  >(),
  'pay/invoicetitle/myinvoicetitlelist': list<InvoiceTitle, ByUser & NumberedPage>(),
  /** Asks for an invoice for everything of one kind that can be invoiced. */
  'pay/invoiceorder/updateinvoiceorderstatetoapply': once(nothing<InvoiceApplication>()),
  /** Asks for an invoice for these goods. */
  'pay/invoiceorder/writegoodsinvoice': once(nothing<InvoiceApplication & { ioIdList: string[] }>()),
  'pay/invoicerecord/getmyinvoicerecordlist': list<InvoiceRecord, ByUser & NumberedPage>(),
  'pay/invoicerecord/getinvoicerecorddetail': record<InvoiceDetail, { invoiceId: string }>(),

  /** What Alipay wants: a text that nobody else reads. */
  'pay/pay/appbyalipay': value<string, { payIdList: string[] }>(),
  /** What WeChat wants. */
  'pay/pay/apppaybyweixin': record<Record<string, unknown>, { payIdList: string[]; userIp: string }>(),
  'pay/pay/addpayvoucher': once(nothing<TransferReport>()),
};
