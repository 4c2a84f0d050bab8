import { type Code, type Flag, list, maybe, nothing, type Paged } from './call';
import type { SpotItem } from './product';

/** An order that somebody placed today. */
export interface DealTrend {
  /** Free text. */
  address?: string | null;
  addressee?: string | null;
}

/** What a buyer wrote about an item. */
export interface Evaluation {
  userPhoto?: string;
  userName?: string;
  phone?: string;
  /** Stars out of five. */
  scoreQuality: number;
  createDate: string;
  evaluationContent: string;
  /** Stored paths joined by ",". */
  evaluationPic?: string | null;
}

/** The pieces of one combination of specs. Those that aren't in the cart have no ids. */
export interface TruckGoods {
  goodsRowId?: string | null;
  truckId?: string | null;
  /** JSON text from spec to value. */
  productStandard: string;
  goodsAmount: number;
  /** Of a sale with a price for each spec. */
  price?: Code | null;
  /** Known once the row was compared with the stock. */
  inventoryId?: string;
  inventoryAmount?: Code;
  outOfStock?: boolean;
  isChecked?: boolean;
}

/** An item in the cart, or on its way to an order, with the offer that it came from. */
export interface TruckItem extends SpotItem {
  truckId: string | null;
  goodsCompanyId: string;
  goodsCompanyName: string;
  /** The seller, on items of the cart. */
  itemCompanyId?: string;
  /** Of one piece. */
  price?: number;
  sumAmount?: number;
  sumPrice?: number;
  /** The smallest order. */
  numberLow?: number;
  /** No longer on sale. */
  offShelves?: Flag;
  truckGoodsList: TruckGoods[] | null;
  isChecked?: boolean;
}

/** What a user has in the cart, or orders, from one seller. */
export interface TruckGroup {
  goodsCompanyId: string;
  goodsCompanyName: string;
  sellerPhone?: string;
  truckItemList: TruckItem[];
  isChecked?: boolean;
  /** What the buyer tells the seller. */
  buyLeaveWord?: string;
}

interface Buyer {
  userId: string;
  companyId: string;
}

interface TruckQuery extends Paged {
  userId: string;
  /** That item alone. */
  itemId?: string;
}

/** Pieces of an item for the cart. */
export interface TruckAddition extends Buyer {
  itemId: string;
  priceMode: Code;
  /** The name of the finest class. */
  goodsClass: string;
  truckGoodsList: Pick<TruckGoods, 'productStandard' | 'goodsAmount' | 'price'>[];
  truckInviteList?: [];
  refreshDateFlag?: true;
  /** The seller. */
  itemCompanyId: string;
}

export const orderCalls = {
  'order/spotorder/transactiontrends': list<DealTrend>(),
  /** How many orders the user has placed. */
  'order/spotorder/queryuserordernum': maybe<
    { orderNum: Code; firstOrder: Flag },
    Paged & Buyer & { orderState: '' }
  >(),

  'order/ordertruck/getmytruck': list<TruckGroup, TruckQuery>(),
  /** The same without the sellers, of one class or all. */
  'order/ordertruck/mytruck': list<TruckItem, TruckQuery & { goodsClass: string | null }>(),
  /** The finest classes of what is in the cart. */
  'order/ordertruck/truckclass': list<string, { userId: string }>(),
  /** Pieces by size; "null" where the specs name none. */
  'order/ordertruck/sizestatistics': maybe<Record<string, Code>, { userId: string }>(),
  'order/ordertruck/addordertruck': nothing<TruckAddition>(),
  'order/ordertruck/changegoodsamont': nothing<{ goodsRowId: string; goodsAmount: number }>(),
  'order/ordertruck/delgoodsrow': nothing<{ goodsRowIdList: string[] }>(),
  'order/ordertruck/deltruck': nothing<{ truckIdList: string[] }>(),
  'order/addition/queryitemevaluationarray': list<Evaluation, Paged & { itemId: string }>(),
};
