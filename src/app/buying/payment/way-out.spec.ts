/*
 * Checks, for each kind of road to the payment, which pages have to load again, whether the order
 * or the list comes next, and whether that page lies below already.
 */
import { type Road, wayOut } from './way-out';

const confirmed = 'ConfirmOrderPage';

// Behind each road stand the flags, `toDetail` and `isBelow`. A new order has the whole list
// loaded again, so its `refreshIndex` of "3" is dropped.
it.each<[Road, object, boolean, boolean]>([
  [{ fromwhere: 'orderDetail', sourcePage: confirmed }, { refreshDetail: true, shouldRefreshList: true }, true, false],
  [
    { fromwhere: 'orderDetail', sourcePage: 'OrderDetailPage', refreshIndex: '0' },
    { refreshDetail: true, refreshIndex: '0' },
    true,
    true,
  ],
  [{ fromwhere: 'orderList', sourcePage: confirmed, refreshIndex: '3' }, { shouldRefreshList: true }, false, true],
  [
    { fromwhere: 'orderList', sourcePage: 'OrderList4BuyerPage', refreshIndex: '3' },
    { refreshIndex: '3' },
    false,
    true,
  ],
  [{ fromwhere: 'other', sourcePage: 'menberDetailPage' }, { shouldRefreshList: true }, false, false],
  [{ sourcePage: confirmed }, { shouldRefreshList: true }, false, false],
])('from %o', (road, flags, toDetail, isBelow) => {
  expect(wayOut(road)).toEqual({ flags, toDetail, isBelow });
});
