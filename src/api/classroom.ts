import { type Code, type Flag, list, maybe, nothing, once, type Paged, record } from './call';
import type { ContentBlock } from './infomanage';
import type { Payable } from './pay';

export enum AlbumType {
  SINGLE = 1,
  ALBUM = 2,
}

export enum AlbumClass {
  TRAINING = 1,
  KNOWLEDGE = 2,
}

/** How far an album or a program is. */
export enum AlbumState {
  DELETED = 0,
  DRAFT = 1,
  WAITING = 2,
  UNDER_REVIEW = 3,
  REFUSED = 4,
  PUBLISHED = 5,
  TAKEN_DOWN = 6,
}

/** People enrol in courses, some of which are paid online, and subscribe to what they learn from online. */
export enum ChargeType {
  COURSE = 1,
  PAID_COURSE = 2,
  FREE = 3,
  PAID = 4,
}

/** A paid program is for those who have the album. */
export enum ProgramCharge {
  FREE = 1,
  PAID = 2,
}

/** An album of the classroom, or a single content: what people enrol in and what is reviewed. */
export interface ContentAlbum {
  albumId: string;
  /** `AlbumType` */
  albumType: Code;
  /** `AlbumClass` */
  albumClass?: Code;
  albumName: string;
  coverPicture?: string | null;
  /** One sentence. */
  albumAbstract?: string | null;
  /** The content itself, or what introduces an album. */
  contentList?: ContentBlock[] | null;
  /** `ChargeType` */
  chargeType?: Code;
  chargeAmount?: Code;
  /** `AlbumState` */
  albumState?: Code;
  programList?: AlbumProgram[] | null;
  programTotal?: Code;
  scanNum?: Code;
  enrollNum?: Code;
  subscribeNum?: Code;
  /** The viewer has enrolled or subscribed: `orderEnrollId` is his enrolment then. */
  isSubscribe?: Flag;
  orderEnrollId?: string | null;
  publishCompanyId?: string;
  publishCompanyType?: Code;
  publishCompanyName?: string;
  publishCompanyLogo?: string | null;
  createDate?: string;
  modifyDate?: string;
  /** Why it was refused: told to its publisher. */
  reason?: string | null;
}

/** One part of an album. */
export interface AlbumProgram {
  programId: string;
  albumId: string;
  /** 1 to 999. */
  programSerialNumber: Code;
  programTitle: string;
  /** `ProgramCharge` */
  programChargeType?: Code;
  /** `AlbumState` */
  programState?: Code;
  /** Not in lists. */
  contentList?: ContentBlock[] | null;
  programContentRecord?: ProgramContent['programContentRecord'] | null;
  scanNum?: Code;
  createDate?: string;
  /** In the details of a single one. */
  albumName?: string;
}

/** The content of a program, as the editor of its blocks sends it. */
export interface ProgramContent {
  albumId: string;
  programId: string;
  contentList: ContentBlock[];
  /** How long its videos and sounds last together, as "01:33", and how far its reader is. */
  programContentRecord?: { duration: string | 0; progress: 0 };
}

/** An album as its form sends it: a stored one goes back with all that it has. */
export type AlbumForm = Omit<ContentAlbum, 'albumClass'> & { albumClass: Code };

/** A program as its form sends it. */
export type ProgramForm = Required<
  Pick<AlbumProgram, 'albumId' | 'programSerialNumber' | 'programTitle' | 'programChargeType'>
> & {
  /** Empty for a new one. */
  programId: string;
  contentList: ContentBlock[];
};

/** An enrolment in an album, or a subscription to it, as it is sent. */
export interface NewOrderEnroll {
  /** The album's `chargeType`. */
  orderEnrollType: Code;
  /** The album's id, type and company. */
  sellerInfoId: string;
  sellerInfoType: Code;
  sellerInfoCompanyId: string;
  /** What is paid for, where something is. */
  chargeName?: string;
  chargeDesc?: string;
}

/** One in the user's own list. */
export interface OrderEnroll {
  orderEnrollId: string;
  orderEnrollType: Code;
  sellerInfoId: string;
  sellerInfoType: Code;
  sellerInfoClass: Code;
  sellerInfoName: string;
  sellerInfoPicture?: string | null;
  /** 1 at the top of the list. */
  isTop?: Code;
  /** 1 when the album has something new for him. */
  isHaveUpdate?: Code;
  createDate: string;
}

/** Somebody who has enrolled, as the publisher sees him. */
export interface EnrolledUser {
  companyName?: string;
  /** Visitors have none. */
  companyType?: Code;
  companyLogo?: string | null;
  contactPhone?: string;
  modifyDate: string;
}

type OfAlbum = { albumId: string };
type OfProgram = { programId: string };
type OfEnrolment = { orderEnrollId: string };

export const classroomCalls = {
  // What everybody sees.
  'infomanage/contentalbum/showalbumlist': list<ContentAlbum, Paged & { albumType?: '' }>(),
  'infomanage/contentalbum/showalbumsinfodetail': record<ContentAlbum, OfAlbum>(),
  'infomanage/contentalbum/showprogramsdetails': record<AlbumProgram, OfProgram>(),
  /** Those that are published; to their own company all of them. */
  'infomanage/contentalbum/showalbumprogramlist': list<AlbumProgram, Paged & OfAlbum>(),

  // What their own company sees and does.
  'infomanage/contentalbum/querymyalbums': list<ContentAlbum, Paged & { userId: string; companyId: string }>(),
  'infomanage/contentalbum/queryalbumsinfodetail': record<ContentAlbum, OfAlbum>(),
  'infomanage/contentalbum/queryprogramsdetails': record<AlbumProgram, OfProgram>(),
  /** Brings a published one to the top of the lists: a company has so many in its service package. */
  'infomanage/contentalbum/directrefreshalbum': once(nothing<OfAlbum>()),
  'infomanage/contentalbum/deletealbum': once(nothing<OfAlbum>()),
  'infomanage/contentalbum/deleteprograms': once(nothing<OfProgram>()),
  /** Takes it back from the platform's reviewers. */
  'infomanage/contentalbum/inforevoke': once(nothing<OfAlbum>()),

  'infomanage/contentalbum/savedraft': once(maybe<OfAlbum, AlbumForm>()),
  /** Hands it to the platform's reviewers. */
  'infomanage/contentalbum/saveforcheck': once(nothing<AlbumForm>()),
  /** Changes what everybody can read already. */
  'infomanage/contentalbum/publishedalbumedit': nothing<AlbumForm>(),
  'infomanage/contentalbum/saveprograms': once(maybe<OfAlbum & OfProgram, ProgramForm | ProgramContent>()),
  'infomanage/contentalbum/publishprograms': once(maybe<OfAlbum & OfProgram, ProgramForm>()),

  // Enrolments and subscriptions. Those that cost something come back with what there is to pay.
  'infomanage/orderenroll/infoenroll': once(maybe<Payable, NewOrderEnroll>()),
  'infomanage/orderenroll/infosubscribe': once(maybe<Payable, NewOrderEnroll>()),
  'infomanage/orderenroll/cancelorderenroll': once(nothing<OfEnrolment>()),
  'infomanage/orderenroll/querysuccessorderenrolls': list<OrderEnroll, Paged & { userId: string }>(),
  'infomanage/orderenroll/toporderenroll': nothing<OfEnrolment>(),
  'infomanage/orderenroll/canceltoporderenroll': nothing<OfEnrolment>(),
  'infomanage/orderenroll/queryorderenrollusers': list<EnrolledUser, Paged & { sellerInfoId: string }>(),
};
