import { type Code, list, maybe, nothing, type Paged } from './call';

/** What a user is to those who trade through him. */
export interface SpotUser {
  /** As in `UserAccess`. */
  userGrade: Code;
  /** People whom the user has brought to the platform, directly or through others. */
  communityNum: number;
  /** Stored path of his tutor's picture; empty for a user without a tutor. */
  relatedUserPhoto: string;
}

/** This month and today: new people in a user's community, and what it has bought (in yuan). */
export interface CommunityNow {
  communityMonthNun: number;
  communityDayNun: number;
  communityMonthTraded: number;
  communityDayTraded: number;
}

/** What a user's community has bought in a month, in yuan. */
export interface CommunityMonth {
  communityMonthPaid: number;
  /** Rebate that reached the user's account. */
  monthRebate: number;
  /** Of completed orders, and of the others. */
  communityMonthTraded: number;
  communityMonthUntraded: number;
}

/** Somebody whom the user has invited. */
export interface Member {
  userName?: string | null;
  fullName?: string | null;
  wxNickname?: string | null;
  userGrade?: Code | null;
  phone: string;
  createDate?: string;
  /** What he has bought himself this month. */
  paidAmount?: number;
  /** What his own community has bought in a month; how much of that is completed; what was received in it. */
  communityMonthPaid?: number;
  communityMonthTraded?: number;
  monthFinish?: number;
}

/** How many of a user's community have ordered and how many haven't yet, and a page of those whom he invited himself. */
export interface CommunityCounts {
  tradedNum: number;
  untradedNum: number;
  directTradedNum: number;
  directUntradedNum: number;
  directInviteList: Member[] | null;
}

/** How people reach a user, and his tutor, over WeChat: their ids, and the stored paths of their QR codes. */
export interface WechatContacts {
  userWxCode: string;
  userQrcode: string;
  relatedWxCode: string;
  relatedQrcode: string;
}

/** What somebody of a user's community has ordered. */
export interface CommunityOrder {
  orderId: string;
  addressee: string;
  /** 1 to pay, 2 to send, 3 to receive, 4 completed, 5 closed. */
  orderState: Code;
  buyDate: string;
  /** In yuan, before the coupon; then the coupon, the freight and the user's rebate. */
  sumPrice: number;
  couponAmount?: number | null;
  sendFee?: number | null;
  awardAmount?: number | null;
  orderRowList?: CommunityOrderRow[] | null;
}

export interface CommunityOrderRow {
  itemName: string;
  itemPrice: number;
  goodsAmount: number;
  /** Stored paths joined by ",". */
  briefPath?: string | null;
  /** The chosen specs by their names, as JSON text. */
  productStandard?: string | null;
}

/** The orders of a user's community in some time. */
interface CommunityOrders extends Paged {
  userId: string;
  startDate: string;
  endDate: string;
  /** 1 all orders, 2 those that aren't completed yet. */
  profitState: 1 | 2;
  /** 1 the user's own, 2 those of his community. */
  orderBelongto: Code;
  orderState?: Code;
}

interface ByUser {
  userId: string;
}

interface Days extends ByUser {
  startDate: string;
  endDate: string;
}

/** The people who came to the platform through a user, and what he earns by them. */
export const communityCalls = {
  'user/userrelate/spotuserinfo': maybe<SpotUser, ByUser>(),
  'user/userrelate/usercommunityinfolately': maybe<CommunityNow, ByUser>(),
  'user/userrelate/usertradeddata': list<{ createDate: string; tradedAmount: number }, Days & { recordType: 5 }>(),
  'user/userrelate/userinvitedata': list<{ createDate: string; userAmount: number }, Days & { recordType: 3 }>(),
  /** By month, such as "202402". */
  'user/userrelate/querymytradedamount': maybe<Record<string, CommunityMonth>, ByUser>(),
  /** `userState` 2 lists those who have ordered, 1 the others. */
  'user/userrelate/comminitydirecttradedlist': maybe<
    CommunityCounts,
    ByUser & { userState: 1 | 2; pageNumber: number; pageSize: number }
  >(),
  /** Who has bought most this month comes first. */
  'user/userrelate/userdirectinvitelist': list<Member, ByUser & { pageNumber: number; pageSize: number }>(),
  'user/userrelate/querydirectinvitationtrade': list<Member, ByUser & Paged & { yearMonth: string }>(),
  /** Makes one of the user's own people a second-level distributor ("1"), or an ordinary user again ("0"). */
  'user/userrelate/grantseconddistribution': nothing<{ phone: string; operate: string }>(),

  'user/userqrcode/getmywxqrcode': maybe<WechatContacts, ByUser>(),
  'user/userqrcode/editrelateqrcode': nothing<ByUser & { userWxCode: string; userQrcode: string }>(),

  'order/spotorder/mycommunityorder': list<CommunityOrder, CommunityOrders>(),
  /** Orders whose rebate hasn't reached the user yet. */
  'order/addition/queryrebatelist': list<CommunityOrder, Paged & { userId: string; platformType: 1; intoStatus: 1 }>(),
};
