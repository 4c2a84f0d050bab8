/*
 * Checks the sorting and narrowing of `GoodsChoice` through what `query` returns, and the rights
 * to a studio's goods through a table of viewers.
 */
import type { UserAccess } from '../../../../api/user';
import { mayBuyFrom, mayLookAt } from './goods-access';
import { GoodsChoice } from './goods-choice';

const dresses = { name: '裙装', value: '110100' };
const women = { name: '女装', value: '110000', childList: [dresses, { name: '上装', value: '110200' }] };

// A first tap stores false, hence DECREASE; the next on the same key finds false and stores true,
// hence INCREASE. The tap on the price in between leaves the direction of the sales untouched.
it('turns a key round with every tap on it, and sorts by one at a time', () => {
  const choice = new GoodsChoice();
  const tap = (...order: Parameters<typeof choice.sortBy>) => (choice.sortBy(...order), choice.query());
  expect(tap('salesOrder')).toEqual({ salesOrder: 'DECREASE' });
  expect(tap('priceOrder')).toEqual({ priceOrder: 'DECREASE' });
  expect(tap('salesOrder')).toEqual({ salesOrder: 'INCREASE' });
  expect(tap(undefined)).toEqual({});
});

it('narrows by the finest classes that are chosen, and forgets all but the order', () => {
  const choice = new GoodsChoice();
  choice.sortBy('cycleOrder');
  choice.chooseClass(women);
  expect(choice.query()).toMatchObject({ goodsClass: '110000' });
  choice.toggle(choice.smallClasses, dresses.value);
  choice.toggle(choice.ages, '18-35岁');
  choice.chooseSeason(2);
  // An empty bound and a zero both become 0 as numbers and are left out, so only `priceLow`
  // reaches the query, as the number 100.
  choice.bounds = { priceLow: '100', priceUp: '', cycleUp: '0' };
  expect(choice.query()).toEqual({
    cycleOrder: 'DECREASE',
    goodsClass: '110100',
    ageRange: '18-35岁',
    season: 2,
    priceLow: 100,
  });
  // The second toggle takes the small class out again, and with none left the value of the big
  // class counts once more.
  choice.toggle(choice.smallClasses, dresses.value);
  expect(choice.query()).toMatchObject({ goodsClass: '110000' });
  choice.clear();
  expect(choice.query()).toEqual({ cycleOrder: 'DECREASE', goodsClass: '', ageRange: '', season: '' });
});

// The two booleans are the expected answers of `mayBuyFrom` and `mayLookAt` for the company
// 'studio'. Only the third party gets different ones.
it.each<[string, Partial<UserAccess> | null, boolean, boolean]>([
  ['a visitor', null, false, false],
  ['an approved brand', { companyType: 1, companyState: 5 }, true, true],
  ['the same, as some services send it', { companyType: '1', companyState: '5' }, true, true],
  ['a brand under review', { companyType: 1, companyState: 3 }, false, false],
  ['a third party', { companyType: 9, companyState: 5 }, false, true],
  ['another studio', { companyType: 2, companyState: 5, companyId: 'other' }, false, false],
  ['the studio itself', { companyType: 2, companyState: 5, companyId: 'studio' }, true, true],
  ['an individual', { companyType: 8 }, false, false],
])('knows whether %s may buy from a studio and look at its goods', (_, viewer, buys, looks) => {
  // A visitor stays null; the others get the user id that the rows leave out.
  const user = viewer && { userId: 'u', ...viewer };
  expect([mayBuyFrom('studio', user), mayLookAt('studio', user)]).toEqual([buys, looks]);
});
