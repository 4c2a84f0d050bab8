import { type Code, list, maybe, nothing, once, type Paged, record } from './call';
import type { OwnInfo } from './own-publications';

/** What kind of thing a publication is. */
export enum InfoType {
  ACTIVITY = 1,
  DEMAND = 2,
  OFFICIAL = 3,
}

/** What a publication is about. A publication says it as its `secondType`. */
export enum InfoSecondType {
  ORDER_FAIR = 1,
  EXHIBITION = 2,
  FORUM = 3,
  OTHER_ACTIVITY = 5,
  TRAINING = 6,
  INDUSTRY_NEWS = 7,
  FESTIVAL = 8,
  TRADE_BULLETIN = 9,
  SEEKS_BRAND = 11,
  SEEKS_STUDIO = 12,
  SEEKS_RETAILER = 13,
  SEEKS_MALL = 14,
  PLATFORM_NEWS = 21,
  PLATFORM_POST = 22,
  PLATFORM_NOTICE = 23,
  OUTFITS = 32,
  SALES_SKILLS = 33,
}

/** How far a publication is. */
export enum InfoState {
  DRAFT = 1,
  HANDED_IN = 2,
  UNDER_REVIEW = 3,
  REFUSED = 4,
  PUBLISHED = 5,
  STARTED = 6,
  ENDED = 7,
  CANCELLED = 8,
}

/** How far an enrolment is. */
export enum EnrollState {
  VOID = 0,
  AWAITING_PAYMENT = 1,
  HANDED_IN = 2,
  UNDER_REVIEW = 3,
  REFUSED = 4,
  ENROLLED = 5,
  CANCELLED = 6,
}

/** What became of the money for an enrolment. */
export enum EnrollPayState {
  UNPAID = 1,
  PAID = 2,
  NOT_REFUNDED = 3,
  REFUNDED = 4,
  BEING_REFUNDED = 5,
}

/** One part of a body that is made of blocks. */
export interface ContentBlock {
  contentNum?: Code;
  /** 1 text, 2 picture, 3 video, 4 audio, 5 divider. */
  contentType: Code;
  /** The markup of a text, or the stored path of anything else. */
  contentData?: string;
  /** The cover of a video. */
  videoPicture?: string;
  /** The name of an audio. */
  contentTitle?: string;
  /** Seconds that a video or an audio lasts. */
  contentTimeLength?: Code;
  infoId?: string;
  contentId?: string;
}

/** One session of an activity, its dates as "2027-03-01 09:30". */
export interface ActivityScene {
  scene_id: Code;
  scene_desc: string;
  scene_add: string;
  startDate: string;
  endDate: string;
}

/** The partners that a demand looks for: values joined by ",", "-" for none. */
export interface InviteCriteria {
  hotPrice?: string;
  coldPrice?: string;
  ageRange?: string;
  style?: string;
  /** Names of goods classes, each with the names below it. */
  goodsClass?: Record<string, string[]>;
  /** The same by their values. */
  goodsClassValue?: string;
  /** How many such partners the platform knows. */
  recommendNum?: Code;
}

/** The body of a publication as markup: paragraphs, and blocks that the editor puts between them. */
export type RichText = string;

/** What a company or the platform publishes. Lists bring the first fields, the details of a single one all. */
export interface InfoItem {
  infoId: string;
  infoName?: string;
  /** `InfoType` */
  infoType: Code;
  /** `InfoSecondType` */
  secondType: Code;
  /** Clothing line: 110000 women, 140000 men, 150000 children, 160000 other. */
  threeType?: Code;
  /** `InfoState` */
  infoState?: Code;

  /** `UserType` of whoever has published it. */
  userType?: Code;
  userId?: string;
  companyId?: string;
  companyName?: string;
  companyType?: Code;
  companyLogo?: string | null;
  province?: string | null;
  city?: string | null;

  infoBanner?: string | null;
  /** Stored paths joined by ",". */
  infoPicture?: string | null;
  scanNum?: Code;
  enrollNum?: Code;
  createDate?: string;
  /** Published. */
  passDate?: string | null;
  /** Brought to the top of the lists again. */
  refreshDate?: string | null;

  companyAbbr?: string;
  /** The company's logo once more, for its side of a talk. */
  logoPath?: string | null;
  infoContent?: string | null;
  textContent?: RichText | null;
  contentList?: ContentBlock[] | null;
  /** A web page that holds the content instead. */
  infoUrl?: string | null;
  /** First and last day. */
  startDate?: string | null;
  endDate?: string | null;
  region?: string | null;
  address?: string | null;
  /** JSON text of the sessions. */
  sceneInfo?: string | null;
  /** 1 while people can enrol. */
  enrollType?: Code;
  /** 1 when the viewer has enrolled. */
  isErolled?: Code;
  contactName?: string;
  contactPhone?: string;
  infoInvite?: InviteCriteria | null;
  /** Why it was refused: told to its publisher. */
  failReasion?: string;
  /** What the same publisher has published lately. */
  infoList?: InfoItem[] | null;
}

/** A row of a search. */
export interface FoundInfo extends InfoItem {
  /** 1 publication, 2 classroom album: then `infoId` and `infoType` are the album's. */
  mainType?: Code;
}

/** A line that runs through the search box of the information tab. */
export interface HotBroadcastWord {
  type: string;
  infoName: string;
}

/** An enrolment in an activity, or an answer to a demand. */
export interface InfoEnroll {
  infoId: string;
  /** Visitors have none. */
  userId?: string;
  infoCompanyId?: string;
  infoName?: string;
  infoType?: Code;
  infoSecondType?: Code;
  infoStartDate?: string;
  infoEndDate?: string;
  infoBanner?: string;
  contactPhone: string;
  contactName: string;
  contactPosition?: string;
  /** Number of people who come along. */
  followNum?: Code;
  contactProvince?: string;
  contactCity?: string;
  contactRegion?: string;
  contactAddress?: string;
  /** Names of design styles, joined by ",". */
  productStyle?: string;
  /** What an answer to a demand says, as markup, and its pictures, joined by ",". */
  bidDesc?: string;
  bidPicture?: string;
}

/** An enrolment as it is sent. */
export type NewEnroll = InfoEnroll & { sceneInfo: ActivityScene[] };

/** An enrolment as the platform keeps it. */
export interface KeptEnroll extends InfoEnroll {
  enrollId: string;
  /** JSON text of the chosen sessions. */
  sceneInfo?: string | null;
  createDate?: string;
  /** That of the publication by now. */
  infoState?: Code;
}

/** An enrolment in the list of whoever has sent it. */
export interface SentEnroll extends KeptEnroll {
  infoCompanyLogo?: string | null;
  infoCompanyType?: Code;
  bannerPath?: string | null;
}

/** An enrolment in an activity at which the platform sells goods. */
export interface SpecialActivityEnroll {
  enrollId: string;
  activitiesName?: string;
  activitiesBanner?: string | null;
  startDate?: string;
  endDate?: string;
  /** `EnrollState` */
  state: Code;
  /** `EnrollPayState` */
  payState?: Code;
}

/** Publications of one company type. Empty texts stand for any. */
export interface CompanyInfoSearch {
  companyType: Code;
  pageNum: number;
  pageSize?: number;
  secondType: Code;
  searchTerm?: string;
  province?: string;
  city?: string;
  region?: string;
  /** Published in the last 7, 15, 30 or 90 days; 95 stands for more than three months ago. */
  timeSort?: Code;
}

/** Whose enrolments are listed: the user's own, or those of his whole company. */
type Enrolled = Paged & { companyId?: string; userId: string };

export const infomanageCalls = {
  'infomanage/infomanage/showinfolist': list<InfoItem, Paged & { secondType: ''; threeType?: string }>(),
  /** Those of one kind, or all that hold a word: then albums of the classroom too. */
  'infomanage/infomanage/infosearch': list<
    FoundInfo,
    (Paged & ({ secondType: Code } | { searchTerm: string; collegeFlag: true })) | CompanyInfoSearch
  >(),
  'infomanage/infomanage/showhotinfosincycle': list<InfoItem, Paged & { timeSort: 3 }>(),
  'infomanage/infomanage/showtradebulletinlist': list<InfoItem, Paged>(),
  'infomanage/infomanage/showcompanyinfolist': list<InfoItem, Paged & { companyId: string }>(),
  'infomanage/infomanage/queryhotbroadcastword': list<HotBroadcastWord>(),
  'infomanage/infomanage/showinfodetails': record<InfoItem, { infoId: string }>(),
  /** Whether the viewer's service package lets him reach the publisher. */
  'infomanage/infomanage/queryinfocontactsimplify': nothing<{ infoId: string }>(),

  /** A publication as its own publisher sees it, in whatever state it is. */
  'infomanage/infomanage/querymyinfodetails': record<OwnInfo, { infoId: string }>(),
  'infomanage/infomanage/savecontent': nothing<{ infoId: string; textContent: RichText }>(),
  /** The blocks of a publication, or of an album by its id. */
  'infomanage/infomanage/saveinfocontentlist': nothing<{ infoId: string; contentList: ContentBlock[] }>(),

  'infomanage/infoenroll/queryenrollbycondition': list<KeptEnroll, Paged & { infoId: string; contactPhone: string }>(),
  /** With `infoType` 3 those in activities of the platform. */
  'infomanage/infoenroll/querymyinfoenrolls': list<SentEnroll, Enrolled & { infoType?: 3 }>(),
  'infomanage/infoenroll/querycompanyinfoenrolls': list<SentEnroll, Enrolled & { infoType?: 3 }>(),
  'infomanage/specialactivities/queryactivitiesenrollbyuserid': list<SpecialActivityEnroll, Enrolled>(),
  'infomanage/specialactivities/queryactivitiesenrollbycompanyid': list<SpecialActivityEnroll, Enrolled>(),
  /** `sendSmsFlag`: the rest comes by text message. */
  'infomanage/infoenroll/addinfoenroll': once(maybe<{ sendSmsFlag: boolean | string }, NewEnroll>()),
};
