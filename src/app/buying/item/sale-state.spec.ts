/*
 * Pins down the rules of a sale's state with plain offers and fixed numbers, without rendering
 * anything. Most cases are tables whose rows differ in one or two values, so that a failing row
 * points to the rule that broke. The last test runs a prepared item through renewed() to tell the
 * fields that move from those that stay.
 */
import { prepared } from '../../shared/goods/prepared-item';
import { currentTier, endText, isClosed, phaseOf, renewed, specPrices, teamProgress } from './sale-state';

/**
 * Mode 6 has to be the team sale: the last row on closed offers below is true only through the
 * GROUP_KILL branch of isClosed.
 */
const item = { itemId: 'i1', productId: 'p1', briefPath: 'coat.jpg', productName: '大衣', priceMode: 6 };

it('takes an offer to order hot items again for ended, whatever its dates say', () => {
  // Month 2 is March, so this moment lies inside the dates of both offers. Only the explosionItem
  // ends the second one, although its own end date is still ahead.
  const now = new Date(2027, 2, 1).getTime();
  const open = { startDate: '2027-02-01 00:00:00', endDate: '2027-04-01 00:00:00' };
  expect([phaseOf(open, now), phaseOf({ ...open, explosionItem: { endDate: '2027-04-01 00:00:00' } }, now)]).toEqual([
    'running',
    'ended',
  ]);
});

// The aim is 1000 and the least 500. One piece is 0.1%, but its bar is raised to 0.3; 1500 pieces
// read 150% on a bar capped at 100. At the end 499 / 500 falls short, while 500 / 500 forms the
// team: the count then shows the full aim, yet the text stays at 50.00%.
it.each([
  ['nothing ordered', 0, 'running', { ordered: 0, isFormed: false, text: '0%', width: 0 }],
  ['a first piece of many', 1, 'running', { ordered: 1, isFormed: false, text: '0.10%', width: 0.3 }],
  ['more than its aim', 1500, 'running', { ordered: 1500, isFormed: true, text: '150.00%', width: 100 }],
  ['too few at the end', 499, 'ended', { ordered: 499, isFormed: false, text: '49.90%', width: 49.9 }],
  ['enough at the end', 500, 'ended', { ordered: 1000, isFormed: true, text: '50.00%', width: 100 }],
] as const)('a team sale with %s', (_, firstPayAmount, phase, progress) => {
  const team = { ...item, firstPayAmount, aimedNumber: 1000, minAimedNumber: 500 };
  expect(teamProgress(team, phase)).toEqual(progress);
});

// The two complete teams differ only in endMode. States are given as strings too, since isClosed
// compares them as numbers.
it.each([
  ['an open one', {}, 'running', false],
  ['one that has ended', {}, 'ended', true],
  ['one taken off sale', { itemState: '7' }, 'running', true],
  ['a team that is complete and goes on', { firstPayAmount: 100, aimedNumber: 100 }, 'running', false],
  ['a team that closes as it is complete', { firstPayAmount: 100, aimedNumber: 100, endMode: '1' }, 'running', true],
] as const)('of all offers, %s', (_, state, phase, closed) =>
  expect(isClosed({ ...item, ...state }, phase)).toBe(closed),
);

it.each([
  [{ monopolyHold: '1' }, 'running', '被抢光了'],
  [{ itemState: '7' }, 'running', '商品已下架'],
  [{}, 'ended', '下单已结束'],
  [{ itemState: 6 }, 'running', ''],
] as const)('of an offer like %j that is %s a buyer reads "%s"', (state, phase, text) =>
  expect(endText(state, phase)).toBe(text),
);

const tier = (numberLow: number, numberUp: number) => ({ numberLow, numberUp, priceValue: 9 });
// With tiers 5–49 and 50–99, 4 pieces are below the first and still get index 0, while 100 are
// above the last and get -1.
it.each([
  [0, 2, 0],
  [4, 2, 0],
  [50, 2, 1],
  [100, 2, -1],
  // Orders of a batch don't count together.
  [50, 3, 0],
])('with %i pieces ordered in sale mode %i, tier %i holds', (firstPayAmount, priceMode, index) =>
  expect(currentTier({ firstPayAmount, priceMode, priceList: [tier(5, 49), tier(50, 99)] })).toBe(index),
);

// Broken JSON goes through the catch and null through the empty object; both end at the item's own
// price of 66.
it.each([
  ['{"priceMin":98,"priceMax":"109"}', [98, 109]],
  ['{', [66, 66]],
  [null, [66, 66]],
])('reads the range of prices in %j', (extJson, range) =>
  expect(specPrices({ extJson, showPrice: 66 })).toEqual(range),
);

it('renews the price and the stock of an item that is looked at, and keeps what is told of it', () => {
  const stock = (inventoryAmount: number) => [{ productStandard: 'M', inventoryAmount, price: 80 + inventoryAmount }];
  const offer = { ...item, showPrice: null, itemStandard: '{"尺码":["M"]}', inventoryList: stock(5) };
  // The new name must be ignored, as productName isn't among the moving fields. The size grid is
  // rebuilt from the news, so its stock of 0 is checked beside that of the list.
  const news = { ...offer, productName: '风衣', showPrice: 89, isremind: true, inventoryList: stock(0) };
  expect(renewed(prepared(offer), news)).toMatchObject({
    productName: '大衣',
    showPrice: 89,
    isremind: true,
    inventoryList: stock(0),
    sizeArray: [{ subSize: [{ inventoryAmount: 0 }] }],
  });
});
