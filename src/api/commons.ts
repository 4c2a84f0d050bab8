import { type Code, list, maybe, nothing, type Paged, value } from './call';
import type { CompanyType } from './user';

/** What a user has collected. No page collects what the codes from `DEMAND` to `ACTIVITY` stand for any more. */
export enum CollectionType {
  GOODS = 1,
  DEMAND = 2,
  INFORMATION = 3,
  OWN_ACTIVITY = 4,
  TASK = 5,
  GOODS_ACTIVITY = 6,
  ACTIVITY = 7,
  ACTIVITY_INFO = 8,
  DEMAND_INFO = 9,
  SUPPLIER = 10,
}

/** A list of options: price bands of spring and summer or of autumn and winter, retail and wholesale; ages; styles. */
export type StaticDataKey =
  'rang_price_ss' | 'rang_price_fw' | 'batch_price_ss' | 'batch_price_fw' | 'range_age' | 'design_style';

/** One option of a static list. Forms show, compare and store its name. */
export interface StaticOption {
  name: string;
  value: string;
}

/** A class of goods by which companies say what they deal in. There are two levels. */
export interface GoodsClass {
  name: string;
  value: string;
  /** "1" on the first level. */
  extern?: string;
  /** On the second level: the name of the class above. */
  parent?: string;
  childList?: GoodsClass[] | null;
}

/** A class of spot goods; the top ones are the clothing lines. */
export interface SpotGoodsClass {
  name: string;
  value: string;
  /** 1 while the class is in use. */
  state: number;
  childList?: SpotGoodsClass[] | null;
  /** Stored path of its picture. */
  remarks?: string;
  /** On the third level: what a piece usually weighs. */
  extern?: Code | null;
}

/** Something that a user collects, as "我的收藏" shows it later. */
export interface Collectable {
  beColId: string;
  /** 1 goods, 8 activity, 9 demand, 10 supplier. */
  collectionType: '1' | '8' | '9' | '10';
  companyId?: string;
  /** The page that opens it. */
  targetUrl?: string;
  remarks: object;
}

/** Goods that are collected together. */
export interface BatchCollection {
  /** Their ids, joined by ",". */
  beColIdStr: string;
  companyId: string;
  targetUrl: string;
  collectionType: 1;
  collectionState: 1;
  /** What `remarks` is for a single one, in the order of the ids. */
  remarksStr: object[];
}

/** The types of companies that can be followed. */
export type CaredType = Exclude<
  CompanyType,
  CompanyType.FACTORY | CompanyType.FABRIC_SUPPLIER | CompanyType.TRIMS_SUPPLIER | CompanyType.INDIVIDUAL
>;

export interface Followable {
  caredId: string;
  /** `CaredType` */
  caredType: Code;
  caredName?: string;
  caredDesc?: string;
  caredPicture?: string;
}

/** Something that a user has collected. Lists of publications hold every kind from 2 to 9, each row with its own. */
export interface CollectionRecord {
  userId: string;
  /** 1 goods, 2 to 9 publications, 10 supplier. */
  collectionType: Code;
  beColId: string;
  companyId?: string;
  /** The page that opens it. */
  targetUrl?: string;
  /** JSON text of the ids that this page needs. */
  jumpParam?: string | null;
  /** JSON text of what was kept of it to be shown. */
  remarks?: string | null;
  collectionState?: Code;
}

/** A class among the goods that a user has collected. */
export interface CollectedClass {
  beSpecialTypeName?: string | null;
  beSpecialType?: Code | null;
}

/** The same among those that he has looked at. */
export interface BrowsedClass {
  specialTypeName?: string | null;
  specialType?: Code | null;
}

/** Goods that a user has looked at. */
export interface GoodsBrowseRecord {
  itemInfo: {
    itemId: string;
    briefPath?: string | null;
    priceMode?: Code;
    productName?: string;
    showPrice?: Code | null;
  };
  /** The query of the page that shows them. */
  dumpParm: { itemId: string };
}

/** A publication that a user has looked at. */
export interface InformationBrowseRecord {
  /** The page that shows it, and that page's query. */
  pageMark: string;
  dumpParm?: Record<string, unknown> | null;
  picturePath?: string | null;
  title?: string;
  abbreviation?: string;
  /** What kind of publication it is, in a word. */
  detialType?: string;
  publishDate?: string | null;
}

/** A company that a user follows. */
export interface ConcernRecord {
  caredId: string;
  /** `CaredType` */
  caredType: Code;
  caredName?: string;
  caredPicture?: string | null;
  concernState: Code;
  /** The company's public page, and JSON text of its query. */
  jumpId?: string;
  jumpParam?: string | null;
}

/** Somebody who follows a company, with the public page of his own company, if he has one. */
export interface Follower {
  followerId: string;
  followerName?: string | null;
  followerPicture?: string | null;
  followerCompanyType?: Code;
  /** The name of the page, and the id of the company that it shows. */
  followerJumpId?: string | null;
  followerJumpParam?: string | null;
}

/** What a newer client would be. */
export interface VersionOffer {
  /** "true" when there is one. */
  result: string;
  /** "app_update_state_must" when it has to be installed. */
  returnCode: string;
  returnUrl: string;
  versionDesc: string;
}

interface Viewer {
  userId: string;
}

export const commonsCalls = {
  'commons/version/compareversion': maybe<VersionOffer, { versionNumber: string }>(),
  'commons/constant/queryconstantdatabyname': maybe<{ constantValue?: unknown }, { constantName: string }>(),

  'commons/staticdata/querystaticdatabytype': list<StaticOption, { type: string }>(),
  'commons/staticdata/querystaticdatabykey': list<StaticOption, { type: StaticDataKey }>(),
  'commons/staticdata/querygoodsclass': list<GoodsClass>(),
  'commons/staticdata/queryspotgoodsclass': list<SpotGoodsClass>(),

  'commons/searchhistory/showhotsearchtermbypage': list<{ seachValue?: string }, Paged & { searchPage?: number }>(),

  'commons/collection/docollection': nothing<Collectable & Viewer & { collectionState: '0' | '1' }>(),
  /** Collects several goods at once. */
  'commons/collection/dobatchcollection': nothing<BatchCollection & Viewer>(),
  /** How often the user has collected it: 0 for not. */
  'commons/collection/iscollection': value<Code, Viewer & { beColId: string }>(),
  /** Without a class, goods of all classes. */
  'commons/collection/getcollectionlistbyuserid': list<
    CollectionRecord,
    Paged & Viewer & { collectionType: string; beSpecialType?: Code | null }
  >(),
  'commons/collection/querycollectionspecialtype': maybe<{ specialTypeList?: CollectedClass[] | null }, Viewer>(),

  /** `timeSort`: 0 today, 7 the last week, 30 the last month. */
  'commons/browsehistory/showitembrowsehistory': maybe<
    { itemList: GoodsBrowseRecord[] | null },
    Paged & Viewer & { timeSort: Code; specialType?: Code | null }
  >(),
  'commons/browsehistory/querybrowsehistoryspecialtype': maybe<
    { specialTypeList?: BrowsedClass[] | null },
    Viewer & { todayFlag: true }
  >(),
  'commons/browsehistory/showinformationbrowsehistory': list<InformationBrowseRecord, Paged & Viewer>(),

  'commons/concern/doconcern': nothing<Followable & Viewer & { concernState: 0 | 1 }>(),
  /** All companies that the user follows; with `caredId`, that one alone. */
  'commons/concern/getuserconcern': list<ConcernRecord, Viewer & { caredId?: string; caredType?: Code }>(),
  'commons/concern/getconcernbycared': list<Follower, Paged & { caredId: string; caredType: Code }>(),
};
