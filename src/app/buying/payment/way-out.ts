import type { ReturnFlag } from '../../shared/ordering/return-flags';

/** How the buyer came to pay for his orders. */
export interface Road {
  /** Where it began: "orderDetail", "orderList", or somewhere else. */
  fromwhere?: string;
  /** The page that opened the payment. */
  sourcePage?: string;
  /** The order's place in the list that it was opened from. */
  refreshIndex?: string;
}

interface WayOut {
  /** What the pages of the orders have to load again. */
  flags: Partial<Record<ReturnFlag, string | boolean>>;
  /** Whether the order itself is shown next, or the list of all. */
  toDetail: boolean;
  /** Whether that page lies below already. */
  isBelow: boolean;
}

/** Where a buyer goes from the payment of an order. */
export function wayOut({ fromwhere, sourcePage, refreshIndex }: Road): WayOut {
  const toDetail = fromwhere === 'orderDetail';
  const isNew = sourcePage === 'ConfirmOrderPage';
  const isKnown = !isNew && (toDetail || fromwhere === 'orderList');
  return {
    flags: {
      ...(toDetail && { refreshDetail: true }),
      ...(isKnown ? { refreshIndex } : { shouldRefreshList: true }),
    },
    toDetail,
    // Below a new order lies the page of the one that lapsed.
    isBelow: isKnown || fromwhere === 'orderList',
  };
}
