import { type Code, type Flag, list, maybe, nothing, once, type Paged, record } from './call';
import type { ContentBlock } from './infomanage';
import type { Payable } from './pay';

/** An album of the classroom, or a single content: what people enrol in and what is reviewed. */
export interface ContentAlbum {
  albumId: string;
  /** 1 single content, 2 album. */
  albumType: Code;
  /** 1 training course, 2 industry knowledge. */
  albumClass?: Code;
  albumName: string;
  coverPicture?: string | null;
  /** One sentence. */
  albumAbstract?: string | null;
  /** The content itself, or what introduces an album. */
  contentList?: ContentBlock[] | null;
  /** Enrolment in a course 1 without, 2 with payment online; subscription 3 free, 4 paid. */
  chargeType?: Code;
  chargeAmount?: Code;
  /** 0 deleted, 1 draft, 2 awaiting review, 3 under review, 4 refused, 5 published, 6 taken down. */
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
  /** 1 free, 2 for those who have the album. */
  programChargeType?: Code;
  /** 1 draft, 2 awaiting review, 3 under review, 4 refused, 5 published. */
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

  'infomanage/contentalbum/savedraft': once(record<OfAlbum, AlbumForm>()),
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
