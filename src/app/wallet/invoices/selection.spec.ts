/*
 * Checks Selection without a page, on small groups of purchases whose total is passed in by hand.
 * The three cases cover sums and toggling, a list that is only partly loaded, and a list that
 * shrinks.
 */
import type { InvoiceOrderGroup } from '../../../api/pay';
import { Selection } from './selection';

/**
 * Ids are the name and the position: group('a', 0.1, 0.2) holds 'a0' and 'a1'.
 */
const group = (name: string, ...prices: number[]): InvoiceOrderGroup => ({
  sellCompanyName: name,
  invoiceOrderList: prices.map((price, index) => ({ ioId: name + index, commodityName: '', price, orderType: 1 })),
});

it('adds up to the cent, and knows when it is everything', () => {
  const groups = [group('a', 0.1, 0.2), group('b', 5)];
  const selection = new Selection(() => groups);
  const [first, second] = groups[0].invoiceOrderList!;
  expect(selection.totalPrice).toBe(0);

  // The second row is ticked first, and 0.1 + 0.2 is not exactly 0.3 in floating point; the sum
  // must still read '0.30'.
  selection.choiceSmallOrder(second, 5.3);
  selection.choiceSmallOrder(first, 5.3);
  expect([selection.totalPrice, selection.isChoiceAll(groups[0]), selection.isAll]).toEqual(['0.30', true, false]);
  selection.choiceOrder(groups[1], '5.30');
  expect([selection.totalPrice, selection.isAll, selection.allText]).toEqual(['5.30', true, '取消全选']);
  selection.choiceSmallOrder(first, 5.3);
  expect([selection.isChoiceAll(groups[0]), selection.idList, selection.allText]).toEqual([
    false,
    ['a1', 'b0'],
    '全选',
  ]);
  // Group a is only half chosen here, so this completes it instead of clearing it. Everything is
  // chosen again, and getAll then takes it all away.
  selection.choiceOrder(groups[0], 5.3);
  selection.getAll();
  expect(selection.totalPrice).toBe('0.00');
});

it('takes what is loaded for all, which is less than everything while pages are missing', () => {
  const groups = [group('a', 10)];
  const selection = new Selection(() => groups);
  selection.getAll();
  groups.push(group('b', 20));
  expect([selection.totalPrice, selection.allText]).toEqual(['10.00', '取消全选']);
  // Before this call the label speaks for the loaded rows only. 10 against 30 turns it back.
  selection.getIsAll(30);
  expect([selection.isAll, selection.idList, selection.allText]).toEqual([false, ['a0'], '全选']);
});

it('drops what was invoiced elsewhere, and keeps the rest', () => {
  let groups = [group('a', 10, 5), group('b', 20)];
  const selection = new Selection(() => groups);
  selection.getAll();
  // The function given to Selection reads the variable anew, so it sees this list; 'a1' and 'b0'
  // are no longer in it.
  groups = [group('a', 10)];
  selection.renew(10);
  expect([selection.totalPrice, selection.idList, selection.isAll]).toEqual(['10.00', ['a0'], true]);
});
