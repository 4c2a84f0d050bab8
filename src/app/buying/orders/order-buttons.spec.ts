/*
 * Pins down what buyers, sellers and operators are offered for an order: the buttons of the order
 * and of its rows, where a refund leads, and the text about a row's purchase. The fixtures are
 * small orders built around one moment, and tables vary the state, the times and the viewer. Most
 * cases pass through `shownOrder` first, so they check its derived fields together with the choice
 * of buttons.
 */
import type { SentOrder } from '../../../api/order';
import { orderButtons, type OrderViewer, rowButtons } from './order-buttons';
import { refundStep } from './refund-step';
import { scheduleText } from './order-texts';
import { shownOrder, type ShownOrder, type ShownRow } from './shown-order';

/**
 * Taken once and also handed to `shownOrder` and `refundStep`, so a limit an hour away is judged
 * against the same moment that it was built from.
 */
const now = Date.now();
const HOUR = 3_600_000;
const unpaid = { payState: 1, payAbleAmount: 90, timeLimit: now + HOUR };
const paid = { ...unpaid, payState: 4, payAbleAmount: 10 };

const teamRow = { rowId: 'r1', itemId: 'i1', priceMode: 6, goodsAmount: 2, endDate: now + HOUR, afterSaleState: 0 };
/**
 * The given fields come last and replace the defaults. The cast to `never` lets such a partial
 * order pass wherever a full one is asked for.
 */
const order = (fields: object) =>
  ({
    orderId: 'o1',
    createDate: now - HOUR,
    priceMode: 6,
    orderRowList: [teamRow],
    payRecord: [paid],
    ...fields,
  }) as never;

/**
 * `satisfies` checks each view but keeps the keys literal, so the tables below can't name a view
 * that doesn't exist.
 */
const views = {
  'buyer list': { side: 'buyer', place: 'list' },
  'buyer detail': { side: 'buyer', place: 'detail' },
  'seller list': { side: 'seller', place: 'list' },
  'seller detail': { side: 'seller', place: 'detail' },
  'operator list': { side: 'seller', place: 'list', isOperator: true },
  'operator detail': { side: 'seller', place: 'detail', isOperator: true },
} satisfies Record<string, OrderViewer>;

const lapsed = { orderState: 5, cancelReason: '超期未付款' };
const both = [teamRow, { ...teamRow, rowId: 'r2' }];
const batch = { orderRowList: [{ ...teamRow, priceMode: 3 }], priceMode: 3 };

// Each case lists just the views that have buttons; a view left out must have none. So an order
// not paid in time offers the buyer "删除订单" on its page but nothing in the list. Texts are joined
// by spaces, which makes their order count too. The transfer case has two payments, and the button
// must name the 90 still open, not the 10 already paid. One case gives `orderState` as text, the
// others as a number.
it.each<[string, object, Partial<Record<keyof typeof views, string>>]>([
  [
    'to be paid',
    { orderState: 1, payRecord: [unpaid] },
    {
      'buyer list': '取消 去付款',
      'buyer detail': '取消 去付款',
      'operator list': '批量换货',
      'operator detail': '批量换货',
    },
  ],
  [
    'not paid in time',
    { orderState: 1, payRecord: [{ ...unpaid, timeLimit: now - HOUR }] },
    {
      'buyer detail': '删除订单',
      'seller detail': '删除订单',
      'operator list': '批量换货',
      'operator detail': '删除订单 批量换货',
    },
  ],
  [
    'with a transfer to make',
    { orderState: 1, payRecord: [paid, { ...unpaid, payWay: 4 }] },
    {
      'buyer list': '￥90转账后上传回单 去付款',
      'buyer detail': '￥90转账后，上传回单 去付款',
      'operator list': '批量换货',
      'operator detail': '批量换货',
    },
  ],
  [
    'to be sent, of a team sale',
    { orderState: 2, orderRowList: both },
    {
      'buyer list': '取消 查看物流 批量退款',
      'buyer detail': '取消 查看物流',
      'seller list': '发货',
      'seller detail': '查看物流 发货',
      'operator list': '发货 批量退款 批量换货',
      'operator detail': '查看物流 发货 批量退款 批量换货',
    },
  ],
  [
    'to be sent, of another sale',
    { orderState: 2, ...batch },
    {
      'buyer list': '查看物流',
      'seller list': '发货',
      'seller detail': '查看物流 发货',
      'operator list': '发货 批量退款 批量换货',
      'operator detail': '查看物流 发货 批量退款 批量换货',
    },
  ],
  [
    'to be received',
    { orderState: '3' },
    {
      'buyer list': '查看物流 确认收货',
      'buyer detail': '查看物流 确认收货',
      'seller list': '查看物流',
      'seller detail': '查看物流',
      'operator list': '查看物流 批量退款 批量换货',
      'operator detail': '查看物流 批量退款 批量换货',
    },
  ],
  [
    'completed',
    { orderState: 4, finishDate: now - HOUR },
    {
      'buyer list': '删除订单 查看物流 评价',
      'buyer detail': '删除订单 查看物流 评价',
      'seller list': '删除订单 查看物流',
      'seller detail': '删除订单 查看物流',
      'operator list': '删除订单 查看物流 批量退款 批量换货',
      'operator detail': '删除订单 查看物流 批量退款 批量换货',
    },
  ],
  [
    'closed unpaid',
    lapsed,
    {
      'buyer list': '加入进货车 重新提交 删除订单',
      'buyer detail': '加入进货车 重新提交 删除订单',
      'seller list': '删除订单',
      'seller detail': '删除订单',
      'operator list': '删除订单 批量换货',
      'operator detail': '删除订单 批量换货',
    },
  ],
  ['cancelled', { orderState: 6 }, { 'operator list': '批量换货' }],
  ['being changed', { orderState: 11 }, { 'operator list': '批量换货' }],
])('an order %s has the buttons of its state', (_, fields, expected) => {
  const shown = Object.entries(views).map(([name, view]) => {
    const buttons = orderButtons(shownOrder(order(fields), view, now), view);
    return [name, buttons.map(({ text }) => text).join(' ')];
  });
  // Starts with no buttons for all six views and lays the expected ones over that, so an
  // unexpected button in an unlisted view fails the case.
  const none = Object.fromEntries(Object.keys(views).map((name) => [name, '']));
  expect(Object.fromEntries(shown)).toEqual({ ...none, ...expected });
});

it('lets the address of an open batch be changed on the page of the order', () => {
  // `exportBatchId` makes the difference: without it, the table above expects no buttons for the
  // same order on the buyer's page.
  const sent = order({ orderState: 2, exportBatchId: 'tmsr', ...batch }) as SentOrder;
  const texts = (view: OrderViewer) => orderButtons(shownOrder(sent, view, now), view).map(({ text }) => text);
  expect(texts(views['buyer detail'])).toEqual(['修改地址', '查看物流']);
  // Read-only takes away every button, even the one that merely shows the parcels.
  expect(texts({ ...views['buyer detail'], readOnly: true })).toEqual([]);
  expect(texts(views['buyer list'])).toEqual(['查看物流']);
});

// The columns are the row's after-sale state, how many of its 2 pieces were given back, and the
// texts for buyer, seller and operator. In state 5 with 1 piece back the operator can still
// exchange and refund; in state 11 with both back only the records remain.
it.each<[number, number, string, string, string]>([
  [0, 0, '退款', '', '换货 退款'],
  [1, 0, '售后详情', '售后详情', '售后详情'],
  [5, 1, '售后详情', '售后详情', '售后详情 换货 退款'],
  [11, 2, '售后详情', '售后详情', '售后详情'],
])('a row in after-sale state %d with %d of 2 given back', (afterSaleState, refundAmount, buyer, seller, operator) => {
  const sent = order({ orderState: 2, orderRowList: [{ ...teamRow, afterSaleState, refundAmount }] }) as SentOrder;
  const texts = (['buyer list', 'seller list', 'operator list'] as const).map((name) => {
    const shown = shownOrder(sent, views[name], now);
    return rowButtons(shown.orderRowList[0], shown, views[name])
      .map(({ text }) => text)
      .join(' ');
  });
  expect(texts).toEqual([buyer, seller, operator]);
});

const refundable = '/my-order/order-refund';
/**
 * Has to match the route in `MyOrderModule` and the path in `OrderActions` letter for letter.
 */
const records = '/my-order/oreder-after-sale';
// The first object changes the order, the second its row; then come the steps expected for buyer
// and seller. Age, an ended sale and another kind of sale each stop the buyer alone. A row in
// after-sale state 5 leads both to the records.
it.each<[string, object, object, unknown, unknown]>([
  ['today', {}, {}, refundable, refundable],
  ['of yesterday', { createDate: now - 25 * HOUR }, {}, { refusal: '已超过退款时间' }, refundable],
  ['whose sale has ended', {}, { endDate: now - HOUR }, { refusal: '团杀结束' }, refundable],
  ['of another sale', {}, { priceMode: 3 }, { refusal: '只有团杀才能退款' }, refundable],
  ['given back already', {}, { afterSaleState: 5 }, records, records],
])('a refund of an order %s', (_, fields, row, buyer, seller) => {
  // `fields` comes last so that a case can replace `createDate`: 25 hours ago instead of one.
  const wanted = { orderState: 2, createDate: now - HOUR, orderRowList: [{ ...teamRow, ...row }], ...fields };
  // No row is named, as when the button belongs to the whole order, so the answer has to come from
  // the order and the rows in it.
  const steps = (['buyer', 'seller'] as const).map((side) =>
    refundStep(wanted as unknown as ShownOrder, side, undefined, now),
  );
  expect(steps).toEqual([buyer, seller]);
});

// Buyer and seller read the same purchase differently. Counts of 3 arrived, 1 lacking and 4 picked
// up give the buyer the first two with units, and the seller all three without. With a pick-up
// count alone, the date disappears for both and only the seller sees a text. Without any
// `schedulingInfo`, even a count of 3 shows nothing.
it.each<[string | null, ShownRow['extendJson'], string, string]>([
  ['未导出', undefined, '', ''],
  ['已拿货', undefined, '', '已拿货'],
  ['已到货', { pickSum: 2 }, '', '已拿2'],
  ['2024-03-05', undefined, '2024-03-05 到货', '2024-03-05 到货'],
  ['2024-03-05', { scheduleSum: 3, lackSum: 1, pickSum: 4 }, '03-05到货3件 缺货1件', '03-05到货3 缺1 已拿4'],
  ['2024-03-05', { pickSum: 4 }, '', '已拿4'],
  [null, { scheduleSum: 3 }, '', ''],
])('a row whose purchase is at "%s"', (schedulingInfo, extendJson, buyer, seller) => {
  const row = { schedulingInfo, extendJson };
  expect([scheduleText(row, 'buyer'), scheduleText(row, 'seller')]).toEqual([buyer, seller]);
});
