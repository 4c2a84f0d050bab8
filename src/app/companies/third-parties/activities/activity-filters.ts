import type { Code } from '../../../../api/call';
import { InfoSecondType } from '../../../../api/infomanage';
import { infoKindLabel } from '../../../shared/text/labels';
import type { Option } from '../narrowing/filter';

export const intentionTypeData: Option[] = [
  InfoSecondType.EXHIBITION,
  InfoSecondType.FORUM,
  InfoSecondType.OTHER_ACTIVITY,
  InfoSecondType.TRAINING,
  InfoSecondType.INDUSTRY_NEWS,
  InfoSecondType.FESTIVAL,
  InfoSecondType.SEEKS_BRAND,
  InfoSecondType.SEEKS_STUDIO,
  InfoSecondType.SEEKS_RETAILER,
  InfoSecondType.SEEKS_MALL,
  InfoSecondType.OUTFITS,
  InfoSecondType.SALES_SKILLS,
].map((value) => ({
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

/** What people of a company see first: whoever looks for companies of their type. It is asked for as a text. */
export const kindFor = (companyType: Code | undefined): string | undefined =>
  ({ 1: '11', 2: '12', 3: '13', 4: '14' })[Number(companyType)];
