import { type Code, list, maybe, nothing, once, type Paged, record } from './call';
import type { InventoryRow, SpecNode } from './product';

/** Whom buyers see beside a product. */
export enum SupplierDisplay {
  SUPPLIER = 1,
  NOBODY = 2,
  COMPANY = 3,
}

// What a seller keeps: his products, and the offers in which he sells them. Buyers see offers as `SpotItem`.

/** The season that a product is for. */
export enum Season {
  SPRING = 1,
  SUMMER = 2,
  AUTUMN = 3,
  WINTER = 4,
}

/** How close a garment sits: `model` of a product. */
export enum FitType {
  LOOSE = 1,
  REGULAR = 2,
  SLIM = 3,
  TIGHT = 4,
}

/** Whether a product is on sale. */
export enum ProductState {
  VOID = 0,
  NOT_YET = 1,
  ON_SALE = 2,
  OFF_SALE = 3,
}

/** A product: what the goods are. How they are sold stands in its offers. */
export interface SellerProduct {
  productId: string;
  productName: string;
  productCode?: string;
  supplierProductCode?: string;
  itemWeight?: Code;
  productUnit?: string;
  /** What the seller pays his supplier; free text. */
  purchasePrice?: string;
  /** Names by three levels. */
  goodsClass?: Record<string, Record<string, string[]>> | null;
  season?: Code;
  material?: string;
  model?: Code;
  /** Value of a "range_age" option. */
  ageRange?: string;
  /** Names of "design_style" options, joined by ",". */
  productStyle?: string;
  hotElement?: string;
  /** `SupplierDisplay` */
  supplierDisplay?: Code;
  /** 1: the pictures of its details stand apart. */
  picGapFlag?: Code;
  /** JSON text of its specs. */
  specificationJson?: string | null;
  /** Stored paths, joined by ",". The first one may be a film. */
  finePaths?: string | null;
  briefPath?: string | null;
  introducePath?: string | null;
  whiteBackgroundPic?: string | null;
  productSupplier?: { supplierName?: string; supplierCode?: string } | null;
  /** The platform's buyer who looks after it. */
  buyerId?: Code | null;
  itemList?: ProductOffer[] | null;
}

/** An offer as its product lists it. */
export interface ProductOffer {
  itemId: string;
  itemState: Code;
  priceMode: Code;
  /** Pieces that were paid for; below 0 where the platform has lost count. */
  firstPayAmount?: number;
  createDate?: string;
}

/** What is sent to store a product. */
export interface ProductRequest extends Omit<
  SellerProduct,
  'productId' | 'goodsClass' | 'specificationJson' | 'productSupplier' | 'itemList'
> {
  /** Only to change one. */
  productId?: string;
  /** The values of its three levels, joined by ",". */
  goodsClass: string;
  specificationJson: SpecNode[];
  /** The values of each spec. */
  productStandard: Record<string, string[]>;
  standards: '' | SpecNode[];
  standardsValue: '' | SpecNode[];
  supplierCode?: string;
  vaguePath: '';
  companyId?: string;
  companyType?: Code;
  userId: string;
}

/** A unit price by quantity, as its seller sets it. Marks of the editor may stand on it. */
export interface SellerTier {
  numberLow: Code;
  /** 999999999 for no end. */
  numberUp: Code;
  /** Empty until it is set. */
  priceValue: Code;
  priceId?: string;
  itemId?: string;
  createDate?: string;
  itemPriceState?: Code;
  /** The end isn't possible. */
  numErr?: boolean;
  /** The price isn't possible. */
  priErr?: boolean;
  /** It was refused when the tiers were to be taken over. */
  disAllow?: boolean;
  /** False for one that the platform has already. */
  display?: boolean;
}

/** The stock of one combination of specs, as its seller writes it. */
export type StockRow = Pick<InventoryRow, 'productStandard' | 'inventoryAmount'>;

/** What an offer says, whether it is read or stored. Dates are texts by the platform's clock, "YYYY-MM-DD HH:mm:ss". */
interface Offer {
  productId: string;
  productName: string;
  productCode?: string;
  briefPath?: string | null;
  companyId?: string;
  companyName?: string;
  /** See `PriceMode`. */
  priceMode?: Code | null;
  priceList?: SellerTier[] | null;
  /** The smallest order, in pieces. */
  minAmount?: Code | null;
  /** The price of a team sale, or what flash goods cost otherwise. */
  showPrice?: Code | null;
  /** The price of a flash sale. */
  finalPrice?: Code | null;
  /** How many pieces a team sale aims for, and how many are enough. */
  aimedNumber?: Code | null;
  minAimedNumber?: Code | null;
  /** 1: a team sale ends when it has reached its aim; 2: with its time. */
  endMode?: Code | null;
  /** 2: no more is sold than there is; 1: there is always enough. */
  inventoryLimit?: Code | null;
  /** 1: buyers see the stock. */
  showInventory?: Code | null;
  /** When pieces leave the stock, 1: with the order; 2: when it is paid. */
  reduceMethod?: Code | null;
  inventoryList?: (StockRow & Partial<InventoryRow>)[] | null;
  /** Days until the goods leave, or the day on which they do; see `readSendCycle`. */
  sendCycle?: Code | null;
  /** When it can be ordered, and when it is shown. */
  startDate?: string | null;
  endDate?: string | null;
  displayStartDate?: string | null;
  displayEndDate?: string | null;
  /** A group order begins anew every so many hours, up to this date. */
  cycleEndDate?: string | null;
  cycleLength?: Code | null;
  /** Where it is sent from. */
  province?: string | null;
  city?: string | null;
  sellerPhone?: string | null;
  /** Ids of themes, joined by ",". */
  thematicId?: string | null;
  /** Percent of the price for whoever buys himself, recommends it, and for partners. */
  selfRebate?: Code | null;
  shareRebate?: Code | null;
  partnerRebate?: Code | null;
  superRebate?: Code | null;
  isActive?: Code | null;
  relateItemIdList?: string[] | null;
}

/** An offer as its seller reads it. */
export interface SellerItem extends Offer {
  itemId: string;
  /** 1 draft, 2 awaiting review, 3 under review, 4 refused, 5 approved, 6 on sale, 7 taken off sale, 8 closed. */
  itemState: Code;
  /** The specs that it sells: a tree, or JSON text of one. */
  specificationJson?: string | SpecNode[] | null;
  itemStandard?: string | Record<string, string[]> | null;
  /** When and why it was refused. */
  closeDate?: string | null;
  closeReason?: string | null;
  activeId?: string | null;
  activeName?: string | null;
}

/** What is sent to store an offer: all of it. */
export interface ItemRequest extends Offer {
  /** Only to change one. */
  itemId?: string;
  /** 1 to keep a draft, 2 to have it reviewed. */
  itemState: 1 | 2;
  specificationJson: SpecNode[];
  /** The values of each spec. */
  itemStandard: Record<string, string[]>;
  itemType: 2;
  installmentRate: '全款';
  companyType?: Code;
}

/** Sent when a product has changed that is on sale: its offer goes back to review with what is new. */
export interface ResubmittedItem extends ItemRequest {
  supplierProductCode?: string;
  purchasePrice?: string;
  picGapFlag?: Code;
  supplierDisplay?: Code;
  productUnit?: string;
  activeId?: string | null;
  activeName?: string | null;
  isContract: 2;
  instalmentValue: '';
}

interface Constant {
  constantValue: Code;
}

/** What new offers pay back, in percent of the price. */
export interface OrderConstants {
  rewardSelf?: Constant;
  rewardInvited?: Constant;
  rewardPartner?: Constant;
  rewardSuper?: Constant;
}

interface OneItem {
  itemId: string;
}

/** The offers of the signed-in user's company. */
export const sellerItemCalls = {
  'product/spottradeditem/queryitembyid': record<SellerItem, OneItem>(),
  'product/spottradeditem/savedraft': once(nothing<ItemRequest>()),
  'product/spottradeditem/savecheck': once(nothing<ItemRequest | ResubmittedItem>()),
  'product/item/deldraftitem': once(nothing<OneItem>()),
  'product/item/revokecheck': once(nothing<OneItem>()),
  'product/item/offshelves': once(nothing<OneItem>()),
  'commons/constant/getorderrelevantinformation': maybe<OrderConstants>(),
};

/** A product in the list of its company. */
export interface ListedProduct {
  productId: string;
  briefPath?: string | null;
  productName: string;
  /** 0 void, 1 not yet on sale, 2 on sale, 3 taken off sale. */
  productState: Code;
  createDate?: string;
  showPrice?: Code | null;
  productSales?: Code;
  /** Pieces that were paid for; see `paidCount`. */
  firstPayAmount?: Code;
}

/** An offer in the list of its company. */
export interface ListedOffer extends Omit<ListedProduct, 'productId' | 'productState'> {
  itemId: string;
  priceMode: Code;
  itemState: Code;
  productCode?: string;
  finalPrice?: Code | null;
  /** The phone of whoever has put it up. */
  phone?: string;
  shelvesDate?: string;
  productState?: Code;
}

/** What a company's lists are chosen and ordered by. Nothing chosen is an empty text. */
export interface OwnListQuery extends Paged {
  companyId?: string;
  userId?: string;
  /** By what was sold. */
  salesOrder: '' | 'DECREASE' | 'INCREASE';
  productState: Code;
  /** In days, 181 for more than half a year. */
  timeInterval: Code;
}

/** A product that a buyer of the platform looks after, and how it sells. */
export interface PutawayProduct {
  briefPath?: string | null;
  productName: string;
  productCode?: string;
  itemFirstPayAmount?: Code;
  purchasePrice?: Code | null;
}

export interface PutawayQuery extends Paged {
  buyerId: string;
  productState: Code;
  createStartDate: string;
  createEndDate: string;
  orderBy: 'pay_amount asc' | 'purchase_price asc';
}

/** His company's products. */
export const sellerProductCalls = {
  'product/product/queryproductbyid': maybe<SellerProduct, { productId: string }>(),
  'product/product/addproduct': once(record<{ productId: string }, ProductRequest>()),
  'product/product/modifyproduct': maybe<{ productId: string }, ProductRequest>(),
  'product/product/queryproductlistbyself': list<ListedProduct, OwnListQuery & { searchTerm?: string }>(),
  'product/product/queryproductanditembycondition': list<PutawayProduct, PutawayQuery>(),
  /** Or those with one product number, all at once. */
  'product/spottradeditem/queryitemlistbyself': list<
    ListedOffer,
    (OwnListQuery & { priceMode: Code; itemState: Code }) | { productCode: string; companyId?: string }
  >(),
};
