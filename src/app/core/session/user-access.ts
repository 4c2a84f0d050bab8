/** The signed-in user, as a sign-in reply tells him. */
export interface UserAccess {
  userId: string;
  userName?: string;
  fullName?: string;
  /** Stored path of the user's picture. */
  userPhoto?: string;
  phone?: string;
  /** The login token. Never stored with the record. */
  token?: string;
  /** 24 zeros for a user without a company. */
  companyId?: string;
  companyType?: number | string;
  companyState?: number | string;
  companyName?: string;
  companyAbbreviation?: string;
  companyLogo?: string;
  /** The codes of the user's rights, one after another. */
  judgeId?: string;
  jobPosition?: string;
  /** 1 company user, 2 platform operator. */
  userType?: number | string;
  userLevel?: number | string;
  levelValid?: string;
  /** 1 ordinary user, 2 second-level distributor, 3 first-level distributor. */
  userGrade?: number | string;
  /** Put into share links and invitations. */
  userCode?: string;
  /** The company has an entry on the app's home page. */
  isAppHomeCompany?: boolean | number | string;
  isNewCFlag?: boolean | number | string;
  showRebate?: boolean | number | string;
  /** The account was created by this very sign-in. */
  isNew?: boolean;
  /** The WeChat account that signed in. */
  openId?: string;
}

/** Some of the platform's services send zeros for people without a company. */
export const hasCompany = ({ companyId }: UserAccess): boolean => !!companyId && !/^0+$/.test(companyId);

/** A longer code includes the right of the shorter one that it begins with. */
export const hasRight = (user: UserAccess | null | undefined, code: string): boolean =>
  !!user?.judgeId && user.judgeId.includes(code);
