import type { Code } from '../../../../api/call';
import { infoKindLabel } from '../../../shared/text/labels';
import type { Option } from '../narrowing/filter';

export const intentionTypeData: Option[] = [2, 3, 5, 6, 7, 8, 11, 12, 13, 14, 32, 33].map((value) => ({
  name: infoKindLabel(value),
  value,
}));

export const timeData: Option[] = [
  { name: '7天内', value: 7 },
  { name: '15天内', value: 15 },
  { name: '1个月内', value: 30 },
  { name: '3个月内', value: 90 },
  { name: '3个月前', value: 95 },
];

/** What people of a company see first: whoever looks for companies of their type. */
export const kindFor = (companyType: Code | undefined): Code | undefined =>
  ({ 1: 11, 2: 12, 3: 13, 4: 14 })[Number(companyType)];
