import { type Code, type Flag, list, nothing, once, type Paged, record } from './call';

/** What a company does. No type stands for a visitor. */
export enum CompanyType {
  BRAND = 1,
  STUDIO = 2,
  RETAILER = 3,
  MALL = 4,
  FACTORY = 5,
  FABRIC_SUPPLIER = 6,
  TRIMS_SUPPLIER = 7,
  INDIVIDUAL = 8,
  THIRD_PARTY = 9,
}

/** How far the registration of a company is. */
export enum CompanyState {
  DRAFT = 1,
  PENDING_REVIEW = 2,
  UNDER_REVIEW = 3,
  REJECTED = 4,
  APPROVED = 5,
  FROZEN = 6,
  INVALID = 7,
}

/** What somebody may do for his company. */
export enum RightCode {
  COMPANY = '1005',
  INNER_USERS = '1006',
  PRODUCTS = '1007',
  SALES_ORDERS = '1008',
  RECRUITMENT = '1009',
  PACKAGES = '1010',
  ADVERTS = '1011',
  PUBLISHING = '1012',
  CLASSROOM = '101201',
  SUPPLIERS = '1016',
  CUSTOMER_SERVICE = '2002',
}

export enum UserType {
  COMPANY = 1,
  OPERATOR = 2,
}

/** A user's part in distribution. */
export enum UserGrade {
  ORDINARY = 1,
  SECOND_LEVEL = 2,
  FIRST_LEVEL = 3,
}

/** What the app did: it started, came back to the foreground, or went to the background. */
export enum BootType {
  START = 1,
  RESUME = 2,
  PAUSE = 3,
}

/** The signed-in user, as a sign-in reply tells him. */
export interface UserAccess {
  userId: string;
  userName?: string | null;
  fullName?: string;
  /** Stored path of the user's picture. */
  userPhoto?: string;
  phone?: string;
  /** The login token, encrypted for the device. Never stored with the record. */
  token?: string;
  /** 24 zeros for a user without a company. */
  companyId?: string;
  /** `CompanyType` */
  companyType?: Code;
  /** `CompanyState` */
  companyState?: Code;
  companyName?: string;
  companyAbbreviation?: string;
  companyLogo?: string;
  /** The user's rights, one `RightCode` after another. A single one may come as a number. */
  judgeId?: Code;
  jobPosition?: string;
  /** `UserType` */
  userType?: Code;
  userLevel?: Code;
  levelValid?: string;
  /** `UserGrade` */
  userGrade?: Code;
  /** Put into share links and invitations. */
  userCode?: string;
  /** The company has an entry on the app's home page. */
  isAppHomeCompany?: Flag;
  isNewCFlag?: Flag;
  showRebate?: Flag;
  /** The account was created by this very sign-in. */
  isNew?: Flag;
  /** The WeChat account that signed in. */
  openId?: string;
}

/** The sharer's codes. */
export interface ShareCodes {
  userCode: string;
  /** For the addresses of the older web edition. */
  shareTocken: string;
}

/** How often a position of the home tab was tapped since the last upload, and by whom first. */
export interface ClickRecord {
  positionIndex: string;
  userId: string;
  userPhone: string;
  terminalId: string;
  terminalType: string;
  recordNumber: number;
  clickTime: string;
  /** What an advert promotes. */
  busiType: string;
  busiId: string;
  busiName: string;
  busiLogo: string;
  extJson: object | '';
}

export interface BootRecord {
  terminalId: string;
  bootType: BootType;
  terminalType: string;
  userId: string;
}

export interface HelpArticle {
  helpId: number;
  questionTitle: string;
  questionDesc: string;
  questionPicture: string;
}

/** Somebody of a company, as those see him who manage its people. */
export interface InnerUser {
  userId: string;
  userName?: string | null;
  userPhoto?: string | null;
  phone: string;
  jobPosition?: string | null;
  /** The codes of his rights. */
  judgeId?: Code | null;
  /** He registered the company: nobody takes his rights. */
  isOwner?: Flag;
}

/** What is filled in of somebody who joins a company. */
export interface InnerUserFields {
  phone: string;
  judgeId: string;
  jobPosition: string;
}

/** What a user has to say about the client. */
export interface Feedback {
  userId: string;
  companyId: string;
  username: string;
  companyName: string;
  /** 1 a fault, 2 a wish. */
  opinionType: Code;
  feedbackDesc: string;
  /** Stored path of a picture. */
  feedbackPath: string;
}

/** One that the platform has. */
export interface SentFeedback extends Feedback {
  opinionId: Code;
}

/** One of the platform's own buyers. They look after products for sellers. */
export interface SpecialBuyer {
  /** His user's id. */
  userSpecialId: Code;
  userName: string;
  /** In his group: 1 its head, 2 the head's deputy, 3 a member. */
  userLevel?: Code;
  groupName?: string | null;
}

export const userCalls = {
  'user/security/sharecode': record<ShareCodes, { userId?: string }>(),

  'user/login/bootrecord': nothing<BootRecord>(),
  'user/click/addclickrecordlist': nothing<{ recordList: ClickRecord[] }>(),

  'user/userinfo/getmyuserinfo': record<UserAccess, { terminalType: 1 }>(),
  /** One changed field beside the id. */
  'user/userinfo/modifyuserinformation': nothing<{ userId?: string; [field: string]: unknown }>(),
  /** The company type for which the user wants the client to present itself. */
  'user/userinfo/updateusertemporarystatus': nothing<{ userId: string; companyType: string }>(),

  'user/userinfo/queryinneruser': list<InnerUser, { userId: string; companyId: string }>(),
  /** `verifyCode` was sent to his phone: he agrees. */
  'user/userinfo/addinneruser':
    once(nothing<InnerUserFields & { userId: string; userName: string; verifyCode: string }>()),
  /** "userNme" is the platform's spelling. */
  'user/userinfo/changeinneruserinfo': nothing<
    InnerUserFields & { userId: string; innerUserId: string; userNme: string }
  >(),

  'user/userspecial/queryspecialuserinfo': list<SpecialBuyer>(),

  'user/feedback/addfeedback': once(nothing<Feedback>()),
  /** What the user has said so far, the latest first. */
  'user/feedback/queryFeedbackListByUserId': list<SentFeedback, Paged & { userId: string; opinionType: Code }>(),
  'user/feedback/queryhelpcenterbyhelpid': record<HelpArticle, { helpId: Code }>(),
  'user/feedback/queryhelpcenterlistforuser': list<HelpArticle, Paged>(),
  /** Whether an article helped. */
  'user/feedback/feedbackhelpcenter': nothing<{ helpId: Code; resolved?: number; unsolved?: number }>(),
};
