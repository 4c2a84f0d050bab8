import { type Code, list, type Paged } from './call';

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

/** What a user has in the cart from one seller. */
export interface TruckGroup {
  truckItemList?: { truckGoodsList?: { goodsAmount?: Code }[] }[];
}

export const orderCalls = {
  'order/spotorder/transactiontrends': list<DealTrend>(),
  'order/ordertruck/getmytruck': list<TruckGroup, Paged & { userId: string }>(),
  'order/addition/queryitemevaluationarray': list<Evaluation, Paged & { itemId: string }>(),
};
