import type { Code } from '../../../../api/call';
import { infoKindLabel } from '../../../shared/text/labels';

/** Publications are shared and collected under their kind, and all others under this. */
const OTHERWISE = '平台营销活动';

const titled = (kinds: number[]) => (secondType: Code | undefined) =>
  kinds.includes(Number(secondType)) ? infoKindLabel(secondType) : OTHERWISE;

export const activityShareTitle = titled([1, 2, 3, 5, 6, 7, 8, 9, 32, 33]);
/** Trade bulletins are collected among the platform's own. */
export const activityCollectionTitle = titled([1, 2, 3, 5, 6, 7, 8, 32, 33]);
export const demandTitle = titled([11, 12, 13, 14]);
/** In the publisher's own list, which has both. */
export const publicationTitle = titled([1, 2, 3, 5, 6, 7, 8, 11, 12, 13, 14, 32, 33]);
