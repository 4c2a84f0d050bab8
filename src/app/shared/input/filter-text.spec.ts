/*
 * Runs a table of typed texts through `filterText`, each with its own switches and the text that
 * must be left.
 */
import { filterText, type TextFilter } from './filter-text';

it.each<[string, TextFilter, string]>([
  ['12a3', { numberOnly: true }, '123'],
  ['１２ 3,4', { numberOnly: true }, '34'],
  ['12.345', { money: true }, '12.34'],
  ['12.345', { money: true, decimal: 1 }, '12.3'],
  ['1.2.3', { money: true }, '1.2'],
  ['1..5', { money: true }, '1.'],
  ['.5', { money: true }, '.5'],
  ['-5', { money: true }, '5'],
  ['a1-乙B2', { numberEnglist: true }, 'a1B2'],
  ['a1乙B2', { clearEnglish: true, clearNumber: true }, '乙'],
  ['138 0000 0001', { mobile: true }, '13800000001'],
  ['+86 138-0000-0001', { mobile: true }, '13800000001'],
  ['008613800000001', { mobile: true }, '13800000001'],
  ['138000000012', { mobile: true }, '13800000001'],
])('%s with %o becomes %s', (typed, filter, left) => {
  // "008613800000001" loses its prefix before the cut to eleven digits, so the number stays whole;
  // "138000000012" has none and loses its last digit.
  expect(filterText(typed, filter)).toBe(left);
});
