/*
 * Checks the rules for price tiers on lists written as short text. One helper turns such text into
 * tiers and another turns tiers back, so that a change can be read as before and after. The tables
 * cover moving an end, the message while typing, the stricter check on taking over and the basic
 * rule that tiers hold together; the last test looks at what may be edited in a row.
 */
import { PriceMode } from '../../../api/product';
import type { SellerTier } from '../../../api/selling';
import { changeEndNumNew, checkPriceList, deletePriceItem, detectPriceConfig, holdTogether, tierRow } from './tiers';

/**
 * Has to equal NO_END, or the open tiers that the code adds would be printed with a number.
 */
const OPEN = 999999999;

/** "1-99@10 100-@8" */
const tiers = (text: string): SellerTier[] =>
  text.split(' ').map((row) => {
    // The price stays text, so that an empty one or "." reaches the checks as typed. A row in
    // another form throws here.
    const [, numberLow, numberUp, priceValue] = /^(\d*)-(\d*)@(.*)$/.exec(row)!;
    return { numberLow: Number(numberLow), numberUp: Number(numberUp) || OPEN, priceValue };
  });

const text = (rows: SellerTier[]): string =>
  rows
    .map(({ numberLow, numberUp, priceValue }) => `${numberLow}-${numberUp === OPEN ? '' : numberUp}@${priceValue}`)
    .join(' ');

// The index counts from 0 and the message from 1. In the second case 50 lies below the start of
// 100, and that error hides the missing price of the tier added at 51.
it.each([
  ['1-@10', 0, '99', '1-99@10 100-@', '第2条数量档的 价格 未填写。'],
  ['1-99@10 100-@8', 1, '50', '1-99@10 100-50@8 51-@', '第2条数量档 结束量 有误，结束量小于起始量。'],
  ['1-99@10 100-199@8 200-@6', 0, '49', '1-49@10 50-@', '第2条数量档的 价格 未填写。'],
  // An end that was taken away leaves an open tier, and nothing behind it.
  ['1-99@10 100-199@8 200-@6', 1, '', '1-99@10 100-@8', ''],
])('%s with row %i ending at "%s" becomes %s', (before, index, typed, after, problem) => {
  const changed = changeEndNumNew(tiers(before), index, typed);
  expect(text(changed)).toBe(after);
  expect(detectPriceConfig(changed, 1).errorTipText).toBe(problem);
});

it('begins anew where the first tier ends too early, and goes on with the one before a deleted tier', () => {
  // The first tier ends at 3, before its start of 5, so all tiers give way to an open one from the
  // minimum amount, 5.
  const { tiers: rows, errorTipText } = detectPriceConfig(tiers('5-3@10 4-@9'), 5);
  expect([text(rows), errorTipText]).toEqual(['5-@', '第1条数量档的 价格 未填写。']);
  expect(text(deletePriceItem(tiers('1-9@10 10-19@9 20-29@8 30-@7'), 2))).toBe('1-9@10 10-@9');
});

// The two functions differ on purpose in these rows: a missing price in the middle, or a first
// tier ending at the minimum of 3, isn't taken over, yet no message tells of it.
it.each([
  ['1-99@10 100-@10', false, '第2条数量档的 价格 有误，价格大于上一条数量档 价格。'],
  ['1-99@10.5 100-@10.2', true, ''],
  ['1-9@9 10-@10', false, '第2条数量档的 价格 有误，价格大于上一条数量档 价格。'],
  ['1-9@10 10-19@ 20-@8', false, ''],
  ['1-3@10 4-@8', false, ''],
  ['3-@0', false, '第1条数量档的 价格 未填写。'],
])('takes %s over: %s', (rows, isTaken, problem) => {
  expect(checkPriceList(tiers(rows), 3)).toBe(isTaken);
  expect(detectPriceConfig(tiers(rows), 3).errorTipText).toBe(problem);
});

// With a minimum of 2, a first tier that ends at 2 is too short. A price of 0 counts as given, but
// "." becomes NaN and doesn't.
it.each([
  ['1-10@9 11-@0', true],
  ['1-10@9 10-@8', false],
  ['1-10@9 11-@', false],
  ['1-10@9 11-@.', false],
  ['1-2@9 3-@8', false],
])('finds that %s hold together: %s', (rows, holds) => expect(holdTogether(tiers(rows), 2)).toBe(holds));

it('leaves the tiers alone on which buyers of hot items rely', () => {
  // Two tiers are known. The second is the last of them, so its end may still move, while display:
  // false keeps it from being deleted.
  const priceList = [...tiers('1-99@10 100-@8').map((tier) => ({ ...tier, display: false })), ...tiers('500-@6')];
  const item = { priceMode: PriceMode.HOT_ITEM, itemState: 1, priceList, itemId: '', productId: '', productName: '' };
  expect([0, 1, 2].map((index) => tierRow(item, index, 2))).toMatchObject([
    { hasFixedEnd: true, hasFixedPrice: true, isDeletable: false },
    { hasFixedEnd: false, hasFixedPrice: true, isDeletable: false },
    { hasFixedEnd: false, hasFixedPrice: false, isDeletable: true },
  ]);
});
