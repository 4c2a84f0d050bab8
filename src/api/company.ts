import { type Code, type Flag, list, maybe, nothing, once, type Paged, record } from './call';

/** What a company's people see of its registration, whatever its type. */
export interface RegisteredCompany {
  companyId: string;
  companyState?: number | string;
  modifyDate?: string;
  /** When it passed a review for the first time. */
  passDate?: string;
  /** Why it was refused or frozen. */
  reasonType?: string;
  reason?: string;
}

/** Somebody to speak to in a company. */
export interface DeptContact {
  userName: string;
  positionName: string;
  phone: string;
  deptWxNumber: string;
  /** Stored path of the QR code by which WeChat finds the person. */
  deptWxPath: string;
}

/** What a business licence says, its dates as "YYYY-MM-DD". Registrations carry it as the JSON text `extJson`. */
export interface BusinessLicense {
  socialCreditCode: string;
  marketEntityName: string;
  type: string;
  legalRepresentative: string;
  registeredCapital: string;
  incorporationDate: string;
  surviveStart: string;
  registrationAuthority: string;
  checkTime: string;
  address: string;
  businessScope: string;
  /** Stored path of the trademark certificate, which isn't part of the licence. */
  trademarkCertificate: string;
}

/** A company's legal person with both sides of the identity card, by the names that registrations keep them under. */
export interface LegalPerson {
  /** Stored paths. */
  legalIdCardFront: string;
  legalIdCardBack: string;
  legalPersonIdNum: string;
  legalRepresentative: string;
}

/** Goods classes by name: each of the first level with those below it, if any. */
export type GoodsClassNames = Record<string, string[] | null>;

/** What the registrations of all types hold. Several names, codes or stored paths are one text, joined by commas. */
export interface CompanyInfo extends RegisteredCompany {
  contactId: string;
  deptId: string;
  companyName: string;
  province: string;
  city: string;
  region: string;
  address: string;
  /** JSON text of a place on the map. */
  coordinate: string;
  licensePath: string;
  deptContactList: DeptContact[];
  tel: string;
  telTwo: string;
  /** Stored path of the QR code by which WeChat finds the company. */
  weixinPath: string;
}

export interface BrandInfo extends CompanyInfo {
  brandId: string;
  brandName: string;
  logoPath: string;
  bannerPath: string;
  goodsClass: GoodsClassNames;
  /** "-" for none, as in `style`. */
  ageRange: string;
  style: string;
  hotPrice: string | null;
  coldPrice: string | null;
  urgentDemand: string;
  brandDesc: string;
  brandSize: string;
  companyPolicy: string;
  appearence: string;
  video: string;
  videoPicture: string;
  brandNewPath: string;
}

export interface StudioInfo extends CompanyInfo {
  studioId: string;
  studioName: string;
  abbreviation: string;
  logoPath: string;
  bannerPath: string;
  goodsClass: GoodsClassNames;
  /** "-" for none, as in `style`. */
  ageRange: string;
  style: string;
  /** JSON text of what the licence, the legal person's identity card and the trademark certificate say. */
  extJson: string;
  surviveTime: string;
  isLasting: Flag;
  studioDesc: string;
  presentBrand: string;
  haveFactory: Code;
  groupPhotoPath: string;
  productDisplayPath: string;
  videoPath: string;
  videoPicture: string;
  hotPrice: string | null;
  coldPrice: string | null;
  urgentDemand: string;
}

/** What a retailer looks for: brands to work with, or studios to buy from. What belongs to the other kind is empty. */
export interface CooperationIntention {
  intentionBrand: string;
  /** The values of goods classes, joined by commas. What is stored comes as names. */
  brandGoodsClass: string | GoodsClassNames;
  brandAgeRanger: string;
  /** Of either kind. */
  intentionStyle: string;
  cooperationMode: string;
  studioGoodsClass: string | GoodsClassNames;
  studioAgeRanger: string;
  studioHotPrice: string;
  studioColdPrice: string;
}

export interface ChannelInfo extends CompanyInfo {
  channelId: string;
  channelName: string;
  /** Codes. */
  channelType: string;
  hotPrice: string | null;
  coldPrice: string | null;
  cooperationIntention: Partial<CooperationIntention>;
  logoPath: string;
  /** In yuan. */
  lastYearTurnover: Code;
  channelSize: string;
  onceWorkBrand: string;
  appearence: string;
  videoPath: string;
  videoPicture: string;
}

export interface MallInfo extends CompanyInfo {
  mallId: string;
  abbreviation: string;
  projectName: string;
  /** In units of 10,000 m². */
  projectSize: Code;
  averageRent: Code;
  /** In units of 10,000 visits. */
  avgmonthPeopleflow: Code;
  projectLogo: string;
  projectBanner: string;
  logoPath: string;
  urgentDemand: string;
  pictureDesc: string;
  picturePath: string;
  inBrands: string;
  imageShow: string;
  videoPath: string;
  videoPicture: string;
}

export interface ThirdPartyInfo extends CompanyInfo {
  abbreviation: string;
  /** Codes. */
  businessType: string;
  logoPath: string;
  bannerPath: string;
  appearence: string;
  companyDesc: string;
  picturePath: string;
  videoPath: string;
  videoPicture: string;
}

/** What is saved of a registration: null leaves what is stored, "" empties it. */
export interface SavedFields {
  deptContactJson: DeptContact[] | null;
  [field: string]: unknown;
}

export interface SavedRegistration extends SavedFields {
  /** Empty for a new company. */
  companyId: string;
}

/** What a company says of itself beyond its registration: null leaves what is stored, "" empties it. */
export interface SavedIntroduction {
  companyId: string;
  [field: string]: unknown;
}

/** Which records a saved registration has. */
export interface RegistrationIds {
  companyId: string;
  contactId: string;
  deptId: string;
  brandId?: string;
  studioId?: string;
  channelId?: string;
  mallId?: string;
}

/** A design studio as the goods that it sells show it. */
export interface Studio {
  studioId: string;
  studioName?: string;
  companyName?: string;
  studioDesc?: string;
  logoPath?: string;
  bannerPath?: string;
}

/** What a company shows of itself to whoever deals with it. */
export interface CompanyLicence {
  companyId: string;
  companyName?: string;
  abbreviation?: string;
  /** Its owner. */
  userId?: string;
  /** Stored paths. */
  logoPath?: string;
  licensePath?: string;
  /** Since when it sells on the platform. */
  firstPassDate?: string;
  /** JSON text of `CompanyScores`. */
  extJson?: string | null;
}

/** What its buyers think of a company. */
export interface CompanyScores {
  scoreQuality?: Code;
  scoreLogistics?: Code;
  scoreService?: Code;
}

interface ById {
  companyId?: string;
}

/** Somebody of the platform who helps its users. */
export interface Adviser {
  adviserPhone?: string;
  /** Stored path of his WeChat QR code. */
  weixinPath?: string;
}

/** A company in the list of those that people can join. */
export interface OpenCompany {
  companyId: string;
  companyName: string;
  companyLogo?: string | null;
  companyType: Code;
  province?: string | null;
  city?: string | null;
  /** 1 while the user waits for the company's answer. */
  applyState?: Code;
}

/** Somebody who wants to join a company. */
export interface JoinRequest {
  applyId: string;
  userName?: string | null;
  userPhoto?: string | null;
  phone: string;
  createDate: string;
}

/** What becomes of such a request. */
export interface JoinAnswer {
  applyId: string;
  /** 2 he is taken in, 3 he isn't. */
  applyState: 2 | 3;
}

export const companyCalls = {
  'company/brandsinfo/querybrandbycompanyid': maybe<BrandInfo, ById>(),
  'company/studio/checkstudiobycompanyid': maybe<StudioInfo, ById>(),
  'company/channelsinfo/querychannelsinfovbycompanyid': maybe<ChannelInfo, ById>(),
  'company/mall/querymycompany': maybe<MallInfo, ById>(),
  'company/thirdparty/querythirdpartydetails': maybe<ThirdPartyInfo, ById>(),

  'company/brandsinfo/brandsavedraft': once(maybe<RegistrationIds, SavedRegistration>()),
  'company/studio/studiosavedraft': once(maybe<RegistrationIds, SavedRegistration>()),
  'company/channelsinfo/channelsavedraft': once(maybe<RegistrationIds, SavedRegistration>()),
  'company/mall/mallsavedraft': once(maybe<RegistrationIds, SavedRegistration>()),
  'company/thirdparty/thirdpartysavedraft': once(maybe<RegistrationIds, SavedRegistration>()),

  'company/brandsinfo/brandsubmit': once(nothing<SavedRegistration>()),
  'company/studio/studiosubmit': once(nothing<SavedRegistration>()),
  'company/channelsinfo/channelsubmit': once(nothing<SavedRegistration>()),
  'company/mall/mallsubmit': once(nothing<SavedRegistration>()),
  'company/thirdparty/thirdpartysubmit': once(nothing<SavedRegistration>()),

  'company/brandsinfo/modifybrandsintroductioninformation': maybe<{ companyId: string }, SavedIntroduction>(),
  'company/studio/modifystudiointroductioninformation': maybe<{ companyId: string }, SavedIntroduction>(),
  'company/channelsinfo/modifychannelsintroductioninformation': maybe<{ companyId: string }, SavedIntroduction>(),
  'company/mall/modifymallintroductioninformation': maybe<{ companyId: string }, SavedIntroduction>(),

  'company/joincompany/querycompanylist': list<OpenCompany, Paged & { userId: string; companyName: string }>(),
  'company/joincompany/addapply': once(nothing<{ userId: string; companyId: string }>()),
  /** Those that wait for an answer. */
  'company/joincompany/queryapplylist': list<JoinRequest, { companyId: string }>(),
  /** 2 takes him in, 3 doesn't. */
  'company/joincompany/answerapply': once(nothing<JoinAnswer>()),
  /** Takes a registration back from the reviewers: what comes is its state from then on. */
  'company/companyinfo/cancelexaminecompany': once(record<{ companyState: Code }, { companyId: string }>()),
  /** Drops what was changed since the company passed a review, or all of a company that never has. */
  'company/companyinfo/cancelupdatecompany': once(nothing<{ companyId: string; userId: string }>()),

  'company/adviser/getadviser': list<Adviser, { adviserType: Code; companyId?: string }>(),
  'company/studio/querystudioforproduct': record<Studio, { studioId: string }>(),
  'company/companyinfo/queryothercompanybycompanyid': record<CompanyLicence, { companyId: string }>(),
  'company/brandsshow/selectallbrandsnewbybrandid': list<object, { brandId: string }>(),
};
