/*
 * Checks the text helpers and the date comparison, including missing input.
 */
import { compareDate } from './dates';
import { changeGoodsClass, utf16toEntities } from './words';

it('writes texts for services that take plain characters only', () => {
  // The emoji is U+1F600, 128512 in decimal; the Chinese characters lie within the basic plane and
  // stay.
  expect(utf16toEntities('好看😀')).toBe('好看&#128512;');
  expect([changeGoodsClass({ 女装: ['裙装'] }), changeGoodsClass(undefined)]).toEqual(['女装裙装', '']);
});

it('knows the later date', () => {
  const [early, late] = ['2024-03-05 09:59:58', '2024-03-05 10:00:00'];
  expect([compareDate(late, early), compareDate(early, late), compareDate('', late)]).toEqual([true, false, false]);
});
