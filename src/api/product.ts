import { type Code, type Flag, list, maybe, nothing, type Paged, record } from './call';

/** How an item is sold, as `priceMode` tells it. */
export enum PriceMode {
  EXCLUSIVE_ORDER = 1,
  GROUP_ORDER = 2,
  BATCH = 3,
  HOT_ITEM = 4,
  SPOT_GOODS = 5,
  GROUP_KILL = 6,
  FLASH_SALE = 7,
  SPEC_PRICE = 8,
}

/** An item on sale as the platform's lists send it, with much more than a list shows. */
export interface ListedItem {
  itemId: string;
  productId: string;
  /** Stored path of the picture. */
  briefPath: string;
  /** Stored paths of further pictures, joined by ",". */
  finePaths?: string | null;
  productName: string;
  /** `PriceMode` */
  priceMode: Code;
  /** Missing while the platform hides prices from the viewer. */
  showPrice?: number | null;
  /** The price of a flash sale. */
  finalPrice?: number | null;
  firstPayAmount?: number;
  payAmount?: number;
  minAmount?: number;
  /** How many were sold. */
  scanNum?: number;
  realSales?: number;
  sevenSales?: number;
  /** The viewer collected it. */
  isCollection?: Flag;
  passDate?: string;
  sendCycle?: Code;
  platformType?: Code;
  companyId?: string;
  supplierCode?: string;
  /** 2: no more than the stock is sold. */
  inventoryLimit?: Code;
  inventoryList?: { inventoryAmount: Code }[] | null;
  /** The sale has ended. */
  isEnd?: Flag;
  /** How many pieces a team sale aims for, and how many are enough. */
  aimedNumber?: number;
  minAimedNumber?: number;
  /** Somebody has taken an offer for one buyer alone. */
  monopolyHold?: Flag;
}

/** A unit price by quantity, both ends included. */
export interface PriceTier {
  numberLow: number;
  /** 999999999 for no end. */
  numberUp: number;
  priceValue: number;
}

/** The stock of one combination of specs. */
export interface InventoryRow {
  inventoryId?: string;
  /** The values joined by two blanks. */
  productStandard: string;
  inventoryAmount: Code;
  /** A price of its own. */
  price?: Code | null;
}

/** One value of a spec, with what lies below it. Colours may have pictures. */
export interface SpecNode {
  name: string;
  children?: SpecNode[] | null;
  /** Stored paths. */
  imgUrl?: string[] | null;
}

/** A theme as other pages point to it: by its picture. */
export interface ThemeLink {
  themeId: string;
  themeBanner: string;
}

/** An item on sale with all that its own page shows. What nobody has filled in is missing, null or empty. */
export interface SpotItem extends ListedItem {
  productUnit?: string;
  /** Stored paths of the pictures below the offer, joined by ",". */
  introducePath?: string | null;
  /** Of a hot re-order offer. */
  explosionItem?: { finalPrice?: number | null; endDate?: string | null } | null;
  priceList?: PriceTier[] | null;
  /** JSON text: the prices of a sale with a price for each spec, and the smallest order of each value of a spec. */
  extJson?: string | null;
  /** 1: a team sale closes as soon as it has reached its aim. */
  endMode?: Code;
  /** 7: taken off sale. */
  itemState?: Code;
  startDate?: string | null;
  endDate?: string | null;
  /** Where it is sent from. */
  city?: string;
  province?: string;
  /** Names by three levels. */
  goodsClass?: Record<string, Record<string, string[]>> | null;
  /** JSON text from each spec to its values. */
  itemStandard?: string | null;
  /** The specs as a tree: usually as JSON text. */
  specificationJson?: string | SpecNode[] | null;
  inventoryList?: InventoryRow[] | null;
  /** 1: buyers see the stock. */
  showInventory?: Code;
  itemType?: Code;
  /** 1: under the supplier's name, 3: under the seller's studio. */
  supplierDisplay?: Code;
  companyName?: string;
  companyLogo?: string;
  companyScoreQuality?: Code;
  companyScoreLogistics?: Code;
  companyScoreService?: Code;
  sellerPhone?: string;
  /** The seller's user. */
  userId?: string;
  themeList?: ThemeLink[] | null;
  productCode?: string;
  material?: string;
  season?: Code;
  model?: Code;
  ageRange?: string;
  productStyle?: string;
  hotElement?: string;
  itemWeight?: Code;
  /** How many want to buy it. */
  concernNum?: number;
  /** The viewer wants to be told when the sale begins. */
  isremind?: Flag;
  platformCompanyFlag?: Flag;
  /** 1: the pictures below the offer stand apart. */
  picGapFlag?: Code;
  /** Percent of the price that partners earn. */
  partnerRebate?: number;
  createDate?: string;
  modifyDate?: string;
  remarks?: string;
}

/** What a studio sells, by how it does. */
export interface StudioHome {
  newItem: ListedItem[] | null;
  monopolyItem: ListedItem[] | null;
  togetherItem: ListedItem[] | null;
  explosionItem: ListedItem[] | null;
  batchItem: ListedItem[] | null;
  spotItem: ListedItem[] | null;
}

type Order = 'DECREASE' | 'INCREASE';

/** What a company's own goods are narrowed and sorted by. What is missing narrows nothing. */
export interface ItemSearchQuery extends Paged {
  companyId: string;
  /** 1 made to order, 2 in stock. */
  itemType: 1 | 2;
  /** Empty for all. */
  priceMode: string;
  searchTerm?: string;
  salesOrder?: Order;
  priceOrder?: Order;
  cycleOrder?: Order;
  /** Values of classes, joined by commas. */
  goodsClass?: string;
  /** Names, joined by commas. */
  ageRange?: string;
  season?: Code;
  priceLow?: number;
  priceUp?: number;
  /** Days until the goods leave. */
  cycleLow?: number;
  cycleUp?: number;
  actionType?: 'sort' | 'filter';
  isSortFlag?: boolean;
  isSearch?: boolean;
  isClearFilter?: boolean;
}

/** What a list of goods is narrowed and sorted by. Each page sends its own part of it. */
export interface ItemQuery extends Paged {
  userId?: string;
  /** Marks what the viewer has collected. */
  collectFlag?: boolean;
  [choice: string]: unknown;
}

/** A kind of themes, such as clothes for the office. */
export interface ThemeStyle {
  styleName: string;
  /** The style's code; the platform spells it so. */
  styleTye: string;
  /** Whether the style has a button. */
  show?: Flag;
  /** Names of its second styles, as JSON text. */
  secondStyle?: string;
}

/** Goods that the platform presents together, under one picture. */
export interface ThemeRow {
  themeId: string;
  themeName: string;
  themeBanner: string;
  /** Its first goods, as JSON text. */
  itemJson?: string;
  /** 1 draft, 2 awaiting review, 3 under review, 4 refused, 5 published, 6 deleted, 7 expired. */
  themeState?: Code;
}

export interface ThemeQuery extends Paged {
  styleType?: string;
  secondStyle?: string | null;
  classType?: Code;
  /** The studio whose themes are wanted. */
  companyId?: string;
  orderBy?: string;
  /** 1: also those that only sellers see yet. */
  specialFlag?: 1;
  themeName?: string;
}

/** A theme with what was written and filmed about it. */
export interface Subject {
  themeName?: string;
  themeBanner?: string;
  /** Stored paths, joined by ",". */
  carouselPath?: string;
  textContent?: string;
  /** 1: the text is shown. */
  contentShow?: Code;
}

export type PageParams = Record<string, unknown>;

/** One of the goods that the platform puts into a square. */
export interface SquareItem {
  briefPath: string;
  itemId?: string;
  showPrice?: number | null;
  whiteFlag?: Flag;
}

/** A square of the home tab as the platform describes it. The "New" fields win over the older ones beside them. */
export interface HomeSquare {
  title?: string;
  titleNew?: string;
  subTitle?: string;
  subTitleNew?: string;
  homeItem?: SquareItem[];
  picList?: string;
  /** Stored paths, joined by ",". */
  picListNew?: string;
  pageMark?: string;
  pageParam?: PageParams;
  pageMarkNew?: string;
  pageParamNew?: PageParams;
}

export type SquareNumber = 1 | 2 | 3 | 4;
export type FourSquares = Partial<Record<`fourSquare0${SquareNumber}`, HomeSquare>>;

export interface PromotionItem {
  itemId: string;
  briefPath: string;
  priceMode: Code;
  showPrice?: number | null;
  finalPrice?: number | null;
}

/** How the operators have set up the home tab. */
export interface HomeConfig {
  otherStyle?: { classType?: string } | null;
  appHomeConstant?: {
    themeStyleList?: ThemeStyle[];
    promotionThemeId?: string;
    fourSquares?: FourSquares;
    /** Items show what buyers wrote about them. */
    itemEvaluationFlag?: Flag;
  } | null;
  promotionThemeItemList?: PromotionItem[] | null;
}

/** A company that sells under a supplier's code. */
export interface Supplier {
  companyId: string;
  supplierCode: string;
  supplierName?: string;
  supplierLogo?: string;
  /** 1 original design, 2 wholesale stall, 3 factory, 4 other. */
  supplierType?: Code;
  /** What the platform thinks of him: 1 top brand, 2 well-rated, 3 known designer, 4 skilled designer. */
  supplierLevel?: Code;
  companyDesc?: string;
  /** Stored paths, joined by ",". */
  carouselPic?: string;
  introductionPic?: string;
  province?: string;
  city?: string;
  region?: string;
  address?: string;
  contactPhone?: string;
  /** The wholesale market in which he has his stall. */
  affiliationBazaar?: string | null;
}

export interface SupplierQuery extends Partial<Paged> {
  companyId?: string;
  supplierCode?: string;
  supplierName?: string;
  supplierLevel?: Code;
  sevenItemFlag?: boolean;
  appSearchFlag?: boolean;
}

export const productCalls = {
  'product/spottradeditem/apphomeitems': maybe<HomeConfig>(),
  'product/spottradeditem/itemsearch': list<ListedItem, ItemQuery>(),
  'product/spottradeditem/showitembyid': record<SpotItem, { itemId: string }>(),

  // The goods of one company.
  'product/item/queryitemforhome': maybe<StudioHome, { companyId: string }>(),
  /** `sort` is a column: "shelves_date", "sales", "show_price" or "send_cycle". */
  'product/item/queryitembycompany': list<ListedItem, Paged & { companyId: string; sort: string }>(),
  'product/item/itemsearch': list<ListedItem, ItemSearchQuery>(),

  'product/itemtheme/showthemelist': list<ThemeRow, ThemeQuery>(),
  'product/itemtheme/showthemelistbyclasstype': list<ThemeRow, ThemeQuery>(),
  'product/itemtheme/showthemedetailsapp': record<Subject, { themeId: string }>(),
  'product/itemtheme/queryitmelist': list<ListedItem, ItemQuery>(),
  /** The themes that go with an item, or the items of a theme. */
  'product/itemtheme/querymatchthemelist': list<
    ThemeLink | ListedItem,
    Paged & ({ itemId: string } | { themeId: string })
  >(),

  /** A user wants to buy an item. */
  'product/concernproduct/adduserconcernproduct': nothing<
    Partial<SpotItem> & { itemId: string; userId: string; userPhone?: string }
  >(),

  'product/productsuppliermanagement/selectallsupplier': list<Supplier, SupplierQuery>(),
};
