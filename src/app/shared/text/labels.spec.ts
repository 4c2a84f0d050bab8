/*
 * Checks that a number and its text find the same label, and that unknown codes give an empty
 * text.
 */
import { infoKindLabel } from './labels';

it('names the kinds of publications by number or text, and no others', () => {
  expect([infoKindLabel('12'), infoKindLabel(33), infoKindLabel(0), infoKindLabel(null)]).toEqual([
    '找原创设计',
    '销售技巧',
    '',
    '',
  ]);
});
