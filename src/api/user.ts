import { type Code, type Flag, list, nothing, type Paged, record } from './call';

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
  companyType?: Code;
  companyState?: Code;
  companyName?: string;
  companyAbbreviation?: string;
  companyLogo?: string;
  /** The codes of the user's rights, one after another. A single one may come as a number. */
  judgeId?: Code;
  jobPosition?: string;
  /** 1 company user, 2 platform operator. */
  userType?: Code;
  userLevel?: Code;
  levelValid?: string;
  /** 1 ordinary user, 2 second-level distributor, 3 first-level distributor. */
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
  /** The app started, came back to the foreground, or went to the background. */
  bootType: 1 | 2 | 3;
  terminalType: string;
  userId: string;
}

export interface HelpArticle {
  helpId: number;
  questionTitle: string;
  questionDesc: string;
  questionPicture: string;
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

  'user/feedback/queryhelpcenterbyhelpid': record<HelpArticle, { helpId: Code }>(),
  'user/feedback/queryhelpcenterlistforuser': list<HelpArticle, Paged>(),
  /** Whether an article helped. */
  'user/feedback/feedbackhelpcenter': nothing<{ helpId: Code; resolved?: number; unsolved?: number }>(),
};
