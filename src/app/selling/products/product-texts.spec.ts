/*
 * Checks how product data is turned into what the pages use: film and pictures split from one path
 * list, the paid count, and class names with their values.
 */
import { classValues, goodsClassText } from './goods-class';
import { paidCount } from './own-goods';
import { splitFinePaths } from './product-pictures';

it('takes a film for one only where it comes first', () => {
  // The ending counts whatever its case. A film further back is dropped, not moved: the second
  // result has a.mp4 in neither part.
  expect(splitFinePaths('a.MOV,b.jpg,c.jpg')).toEqual({ video: 'a.MOV', pictures: ['b.jpg', 'c.jpg'] });
  expect(splitFinePaths('b.jpg,a.mp4,c.jpg')).toEqual({ video: '', pictures: ['b.jpg', 'c.jpg'] });
  expect(splitFinePaths(null)).toEqual({ video: '', pictures: [] });
});

// Zero gives way to the sales, while a negative amount doesn't and ends at 0.
it.each([
  [{ firstPayAmount: 12, productSales: 90 }, 12],
  [{ firstPayAmount: 0, productSales: '90' }, 90],
  [{ firstPayAmount: -1, productSales: 90 }, 0],
  [{}, 0],
])('counts what was paid for: %o', (row, count) => expect(paidCount(row)).toBe(count));

it('finds the values behind the names of a class', () => {
  const node = (name: string, value: string, childList: object[] = []) => ({ name, value, state: 1, childList });
  const tree = [node('女装', '1', [node('裙装', '2', [node('连衣裙', '3')])])] as Parameters<typeof classValues>[0];
  const names = goodsClassText({ 女装: { 裙装: ['连衣裙'] } });
  expect(names).toBe('女装,裙装,连衣裙');
  expect(classValues(tree, names)).toBe('1,2,3');
  expect(goodsClassText({})).toBe('');
});
