/*
 * Checks which quantity tier sets the price of a piece, at the edges of tiers and outside them.
 */
import { tierPrice } from './tier-price';

const tier = (numberLow: number, numberUp: number, priceValue: number) => ({ numberLow, numberUp, priceValue });
/**
 * Nothing covers 100 to 119.
 */
const tiers = [tier(5, 49, 30), tier(50, 99, 28), tier(120, 999, 25)];

// With 40 ordered by others, 20 more make 60 and reach the tier from 50; a batch counts the 20
// alone and stays at 30.
it.each([
  ['an item without tiers', { priceList: null }, 5, undefined],
  ['less than the first tier', { priceList: tiers }, 4, undefined],
  ['the start of a tier', { priceList: tiers }, 50, 28],
  ['the end of a tier', { priceList: tiers }, 99, 28],
  ['a gap between two', { priceList: tiers }, 110, undefined],
  ['more than all tiers', { priceList: tiers }, 1200, 25],
  [
    'more than tiers that come as texts',
    JSON.parse('{"priceList":[{"numberLow":"1","numberUp":"99","priceValue":"30"}]}'),
    120,
    30,
  ],
  ['what others have ordered', { priceList: tiers, priceMode: 2, firstPayAmount: '40' }, 20, 28],
  ['a batch, which others do not count for', { priceList: tiers, priceMode: '3', firstPayAmount: 40 }, 20, 30],
])('finds the price for %s', (_, item, amount, price) => expect(tierPrice(item, amount)).toBe(price));

// The tier up to 200 comes first here, so taking the last one would give 30.
it('goes on above all tiers with the one that reaches highest', () => {
  expect(tierPrice({ priceList: [tier(100, 200, 25), tier(1, 99, 30)] }, 300)).toBe(25);
});
