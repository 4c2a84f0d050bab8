import type { Code } from '../../../../api/call';
import { InfoSecondType } from '../../../../api/infomanage';
import { infoKindLabel } from '../../../shared/text/labels';

/** Publications are shared and collected under their kind, and all others under this. */
const OTHERWISE = '平台营销活动';

const titled = (kinds: number[]) => (secondType: Code | undefined) =>
  kinds.includes(Number(secondType)) ? infoKindLabel(secondType) : OTHERWISE;

const { ORDER_FAIR, EXHIBITION, FORUM, OTHER_ACTIVITY, TRAINING, INDUSTRY_NEWS, FESTIVAL } = InfoSecondType;
const { TRADE_BULLETIN, OUTFITS, SALES_SKILLS } = InfoSecondType;
const { SEEKS_BRAND, SEEKS_STUDIO, SEEKS_RETAILER, SEEKS_MALL } = InfoSecondType;
const activities = [
  ORDER_FAIR,
  EXHIBITION,
  FORUM,
  OTHER_ACTIVITY,
  TRAINING,
  INDUSTRY_NEWS,
  FESTIVAL,
  OUTFITS,
  SALES_SKILLS,
];
const demands = [SEEKS_BRAND, SEEKS_STUDIO, SEEKS_RETAILER, SEEKS_MALL];

export const activityShareTitle = titled([...activities, TRADE_BULLETIN]);
/** Trade bulletins are collected among the platform's own. */
export const activityCollectionTitle = titled(activities);
export const demandTitle = titled(demands);
/** In the publisher's own list, which has both. */
export const publicationTitle = titled([...activities, ...demands]);
