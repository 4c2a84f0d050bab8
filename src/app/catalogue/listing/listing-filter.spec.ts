/*
 * Checks how ListingFilter keeps three levels of classes and a price range consistent. The classes
 * form a small tree, and each step is judged by the class the list would use, the chosen value on
 * each level and the lengths of the two lower columns. getSecondClass takes a class of the first
 * level, getThirdClass one of the second and getClass one of the third.
 */
import type { SpotGoodsClass } from '../../../api/commons';
import { ListingFilter } from './listing-filter';

const leaf = (name: string): SpotGoodsClass => ({ name, value: `#${name}`, childList: null, state: 1 });
const dresses = { ...leaf('裙装'), childList: [leaf('连衣裙'), leaf('半身裙')] };
const women = { ...leaf('女装'), childList: [dresses, leaf('上装')] };
/**
 * Its 裙装 shares a name with the one under 女装 but has another value, which shows that the value
 * counts.
 */
const children = { ...leaf('童装'), childList: [{ ...leaf('裙装'), value: '#童裙' }] };

describe('ListingFilter', () => {
  let filter: ListingFilter;
  beforeEach(() => (filter = new ListingFilter()));

  const columns = () => [filter.secondClassList.length, filter.thirdClassList.length];
  const chosen = () => [filter.firstClass, filter.secondClass, filter.thirdClass];

  it('lists by the deepest class that is chosen', () => {
    filter.getSecondClass(women);
    expect(filter.classValue).toBe('#女装');
    filter.getThirdClass(dresses);
    expect(filter.classValue).toBe('#裙装');
    filter.getClass(dresses.childList[0]);
    expect([filter.classValue, ...chosen()]).toEqual(['#连衣裙', '#女装', '#裙装', '#连衣裙']);

    // Choosing the same class again takes the choice back, and the list falls back to the class
    // above.
    filter.getClass(dresses.childList[0]);
    expect(filter.classValue).toBe('#裙装');
    // Taking back the middle class is expected to empty both lower columns, while 女装 stays chosen.
    filter.getThirdClass(dresses);
    expect([filter.classValue, ...chosen(), ...columns()]).toEqual(['#女装', '#女装', '', '', 0, 0]);
    filter.getSecondClass(women);
    expect([filter.classValue, ...chosen()]).toEqual(['', '', '', '']);
  });

  it('forgets the lower classes when another upper one is chosen', () => {
    filter.getSecondClass(women);
    filter.getThirdClass(dresses);
    filter.getClass(dresses.childList[1]);
    // 上装 has null for its children, so the third column empties while the second keeps its two
    // entries.
    filter.getThirdClass(women.childList[1]);
    expect([filter.classValue, ...chosen(), ...columns()]).toEqual(['#上装', '#女装', '#上装', '', 2, 0]);

    filter.getThirdClass(dresses);
    filter.getSecondClass(children);
    expect([filter.classValue, ...chosen(), ...columns()]).toEqual(['#童装', '#童装', '', '', 1, 0]);
    filter.getThirdClass(children.childList[0]);
    expect(filter.classValue).toBe('#童裙');
  });

  it('keeps the band marked while a typed bound replaces one of its own', () => {
    filter.selectPrice(filter.priceList[1]);
    // The second band replaces the first: its lower bound is 150 and it has no upper one.
    filter.selectPrice(filter.priceList[2]);
    expect([filter.priceDown, filter.priceUp]).toEqual([150, null]);
    // Inputs deliver text, so the typed bound is a string here, unlike the band's number.
    filter.priceDown = '200';
    expect(filter.priceList.map(({ selected }) => selected)).toEqual([false, false, true]);

    filter.resetFilter();
    expect([filter.priceDown, filter.priceUp, filter.priceList.some(({ selected }) => selected)]).toEqual([
      null,
      null,
      false,
    ]);
  });
});
