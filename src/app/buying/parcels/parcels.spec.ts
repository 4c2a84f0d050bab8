/*
 * Checks the plain rules behind sending goods: how many pieces of a row are left, under which
 * letter a firm stands, and what stays chosen when rows change. No component is rendered. Small
 * factories build rows and orders with just the fields these rules read.
 */
import { signal } from '@angular/core';
import type { OrderRow, ParcelRow } from '../../../api/order';
import type { ShownOrder } from '../orders/shown-order';
import { RowChoice } from '../row-choice/row-choice';
import { firmGroups, letterOf } from './firms';
import { rowsToSend, rowsToSendAgain } from './shipping';

/**
 * The defaults give 10 - 3 = 7 pieces at most, and 5 once the refund of 2 is taken off. The empty
 * `afterSaleList` matters: it is truthy, whereas null would leave the refund out.
 */
const row = (more: Partial<OrderRow>) =>
  ({ rowId: 'r', goodsAmount: 10, sentAmount: 3, refundAmount: 2, afterSaleList: [], ...more }) as OrderRow;

const order = (orderState: number, ...orderRowList: OrderRow[]) => ({ orderState, orderRowList }) as ShownOrder;

// States 0 and 2 leave the refund out, the others subtract it. The text '5' must work like a
// number.
it.each([
  [1, 5],
  [3, 5],
  ['5', 5],
  [11, 5],
  [0, 7],
  [2, 7],
])('with a refund in state %j it begins with %i pieces', (afterSaleState, left) => {
  expect(rowsToSend(order(2, row({ afterSaleState })))).toMatchObject([{ left, most: 7 }]);
});

it('lists what there is to send, and once more what was in a parcel', () => {
  // The first row has 10 - 10 = 0 left and drops out. The second keeps all 10, since its null list
  // makes the refund of 2 not count.
  const rows = [row({ rowId: 'sent', sentAmount: 10 }), row({ rowId: 'new', sentAmount: 0, afterSaleList: null })];
  expect(rowsToSend(order(2, ...rows))).toMatchObject([{ rowId: 'new', left: 10, most: 10 }]);
  expect(rowsToSend(order(6, ...rows))).toEqual([]);
  // Of a full address with two pictures, only the stored path of the first may remain.
  const lost = { rowId: 'lost', sentAmount: 4, briefPath: `${location.origin}/img/goods/1.jpg?Expires=1,b.jpg` };
  const again = rowsToSendAgain([lost, { rowId: 'none', sentAmount: 0 }] as ParcelRow[]);
  expect(again).toMatchObject([{ rowId: 'lost', left: 4, most: 4, briefPath: 'goods/1.jpg' }]);
});

it.each([
  ['顺丰速运', 'S'],
  ['中通快递', 'Z'],
  ['龙邦速递', 'L'],
  ['日日顺', 'R'],
  ['安能', 'A'],
  ['EMS', 'E'],
  ['ups', 'U'],
  ['7号快递', undefined],
])('%s is looked for under %s', (name, letter) => {
  expect(letterOf(name)).toBe(letter);
});

it('groups firms by their letters, Latin names first', () => {
  const firm = (logisticsCompanyName: string) => ({ logisticsCompanyName, logisticsCompanyNumber: '' });
  // '' and '99' have no letter and vanish. Within a letter Latin names move ahead while the rest
  // keep their order, so TNT passes 天天 but 德邦 stays before 大田.
  const groups = firmGroups(['中通', '天天', '德邦', 'TNT', '', '99', 'D速', '大田', '安能'].map(firm));
  expect(groups.map(({ letter, logistics }) => [letter, ...logistics.map((one) => one.logisticsCompanyName)])).toEqual([
    ['A', '安能'],
    ['D', 'D速', '德邦', '大田'],
    ['T', 'TNT', '天天'],
    ['Z', '中通'],
  ]);
});

// Checking 'a' flips it: from "all" that leaves 'b', from "none" it adds 'a'. The 'c' that arrives
// later is chosen in neither case.
it.each<['all' | 'none', string[]]>([
  ['all', ['b']],
  ['none', ['a']],
])('what was chosen of "%s" stays when the order comes anew', (begin, left) => {
  const ids = signal(['a', 'b']);
  const choice = new RowChoice(ids, begin);
  choice.check('a');
  ids.set(['a', 'b', 'c']);
  expect(ids().filter((id) => choice.has(id))).toEqual(left);
});
