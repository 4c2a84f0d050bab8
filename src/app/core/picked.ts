import type { ItemSearchQuery } from '../../api/product';
import type { BusinessLicense, CooperationIntention, DeptContact } from '../../api/company';
import type { Code } from '../../api/call';
import type { ContentBlock } from '../../api/infomanage';
import type { CancelReason, ReceiptAddress, TruckGroup } from '../../api/order';

// What pages hand to each other: first of all what comes back from those on which something is picked or written.

/** Forms join the names in this order. */
export interface PickedAddress {
  province: string;
  /** Empty where there is none, as is `region`. */
  city: string;
  region: string;
  address: string;
  /** JSON text of a place on the map that nobody looks up: its `lng` and `lat` are empty. */
  coordinate: string;
}

/** Each class that was chosen, followed by those below it: their names and their values, joined by commas. */
export interface CategoryChoice {
  lastbtnname: string;
  lastbtnvalue: string;
  index: 1;
}

/** What an album costs, or one of its programs. */
export interface ChargeResult {
  chargeType?: Code;
  chargeAmount?: Code;
  programChargeType?: Code;
}

/** A text that no address has room for. */
export interface LongWords {
  text: string;
}

/** A text, and what it is: the `pageType` that was asked for. */
export interface FilledContent {
  key: string;
  value: string;
}

/** The people to speak to in a company, and its own numbers, as far as they are known. */
export interface KnownContacts {
  deptContactList?: DeptContact[] | null;
  tel?: string | null;
  telTwo?: string | null;
  weixinPath?: string | null;
}

export interface AddContactResult {
  contactData: DeptContact[];
  weixinPath: string | null;
  tel: string | null;
  telTwo: string | null;
}

/** Pictures that nobody else is to see: their stored paths, joined by commas. */
export interface PrivatePictures {
  paths: string;
}

export interface UploadIdentityResult {
  idCardPicturePathResults: string;
  extJson: BusinessLicense;
  /** The last day of the business term; empty for one without an end. */
  surviveTime: string;
  isLasting: boolean;
}

/** What a retailer looks for, with the names of the goods classes that the user has chosen. */
export type KnownIntention = Partial<
  CooperationIntention & { brandGoodsClassStr: string; studioGoodsClassStr: string }
>;

/** Where an order is to be delivered. */
export interface PickedReceipt {
  data: ReceiptAddress;
}

/** What became of an address: `index` is its place in the list that asked. */
export type EditedReceipt =
  | { action: 'edit'; index?: string; data: ReceiptAddress }
  | { action: 'delete'; index?: string }
  | { action?: 'add'; data: ReceiptAddress };

/** Goods by seller, ready to be ordered, with the coupons that save most on them. */
export interface OrderToConfirm {
  /** Tells it from the others of this run. */
  name: string;
  goods: TruckGroup[];
  couponIdList: string[];
  couponAmount: number;
  /** Nobody knows whether there are any. */
  isWithoutCoupons?: boolean;
}

/** The coupons that a buyer wants to use for an order: their ids, and what each type takes off. */
export interface CouponSelectResult {
  data: {
    selectPrice: number;
    selectCouponId: string[];
    selectFreightCouponId: string[];
    /** There were some, and he wants none. */
    userCancel: boolean;
    freightCouponAmount: number;
    couponAmount: number;
  };
}

/** What to search for; nothing where the user has typed nothing. */
export interface KeywordResult {
  searchTerm?: string;
  pageNum: 1;
  pageSize: 9;
}

/** Themes: their ids, and the names that are known, each joined by commas. */
export interface ThemeChoice {
  item: string;
  nameText: string;
}

/** An item on sale, for a card in the body of a publication. */
export interface ProductEmbedValue {
  /** Address of its picture, ready to be shown. */
  src: string;
  title: string;
  price?: Code | null;
  itemId: string;
}

/** A block of a body while it is being written: each kind has its content in a field of its own, empty for the others. */
export interface BlockEntry {
  /** 1 text, 2 picture, 3 video, 4 sound, 5 empty line. */
  contentType: number;
  contentData: string;
  imagesSrc: string;
  vedioSrc: string;
  audioUrl?: string;
  fileName?: string;
  /** Seconds. */
  contentTimeLength?: Code;
  /** Address of a video's first picture. */
  videoPicture?: string;
  infoId?: string;
  contentId?: string;
  /** Takes the place of the block that was opened. */
  editFlag?: true;
}

/** What the editor of blocks begins with. */
export interface BlocksToEdit {
  blocks: ContentBlock[];
  /** Everybody reads them already. */
  isPublished?: boolean;
}

/** Several pictures at once. */
export interface BlockBatch {
  resultsArr: BlockEntry[];
  isArr: true;
}

/** Why a buyer cancels an order, as a code and in words. */
export interface ChosenReason {
  reasonID: CancelReason;
  reasonText: string;
}

/** What a list is to be searched for, and from which page on. A list of goods gets its own query back with it. */
export interface FoundKeyword extends Partial<ItemSearchQuery> {
  searchTerm: string;
  companyType?: string;
}

/** Whom the user talks to: a company, or the other side of a conversation that he has already. */
export interface ChatPartner {
  companyId?: string;
  companyName?: string;
  companyLogo?: string;
  /** Stands for the name of somebody without a company. */
  phone?: string;
  userId?: string;
  conversationId?: string;
}

/** What an invoice is asked for. */
export interface ChosenPurchases {
  /** Everything of its kind that can be invoiced. */
  isAll: boolean;
  /** What it comes to. */
  totalNum: Code;
  /** Those that are chosen, unless it is all. */
  idList?: string[];
}
