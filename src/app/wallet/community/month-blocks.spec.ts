/*
 * Checks the order of the months and that a key which is no month, such as `total`, is left out.
 */
import type { CommunityMonth } from '../../../api/community';
import { monthBlocks } from './month-blocks';

it('puts the newest month first, with and without a leading zero', () => {
  const msg = {} as CommunityMonth;
  // Sorted as text, "20242" would come before "202411"; the expected order holds only if year and
  // month are compared as numbers.
  const blocks = monthBlocks({ '202312': msg, '20242': msg, '202411': msg, '202401': msg, total: msg });
  expect(blocks.map(({ month }) => month)).toEqual(['2024年11月', '2024年2月', '2024年01月', '2023年12月']);
});
