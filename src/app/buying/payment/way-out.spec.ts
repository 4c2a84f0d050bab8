import { type Road, wayOut } from './way-out';

const order = { orderId: 'o1', refreshDetail: true };
const confirmed = 'ConfirmOrderPage';

it.each<[Road, object, boolean, boolean]>([
  [{ fromwhere: 'orderDetail', sourcePage: confirmed }, { ...order, shouldRefreshList: true }, true, false],
  [
    { fromwhere: 'orderDetail', sourcePage: 'OrderDetailPage', refreshIndex: '0' },
    { ...order, refreshIndex: '0' },
    true,
    true,
  ],
  [{ fromwhere: 'orderList', sourcePage: confirmed, refreshIndex: '3' }, { shouldRefreshList: true }, false, false],
  [
    { fromwhere: 'orderList', sourcePage: 'OrderList4BuyerPage', refreshIndex: '3' },
    { refreshIndex: '3' },
    false,
    true,
  ],
  [{ fromwhere: 'other', sourcePage: 'menberDetailPage' }, { shouldRefreshList: true }, false, false],
  [{ sourcePage: confirmed }, { shouldRefreshList: true }, false, false],
])('from %o', (road, flags, toDetail, isBelow) => {
  expect(wayOut(road, 'o1')).toEqual({ flags, toDetail, isBelow });
});
