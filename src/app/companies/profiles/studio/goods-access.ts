import { CompanyType, type UserAccess } from '../../../../api/user';
import { isApproved, isOf } from '../../../core/session/user-access';

/** Brands, retailers and shopping centres buy from studios; third parties may look. */
const BUYERS = [CompanyType.BRAND, CompanyType.RETAILER, CompanyType.MALL];
const LOOKERS = [...BUYERS, CompanyType.THIRD_PARTY];

/** Whether the studio's goods are for this viewer: an approved company of another trade, or the studio itself. */
export function mayBuyFrom(studioId: string, viewer: UserAccess | null, types = BUYERS): boolean {
  const isItself = isStudio(viewer) && viewer?.companyId === studioId;
  return isApproved(viewer) && (isItself || isOf(viewer, ...types));
}

export const mayLookAt = (studioId: string, viewer: UserAccess | null): boolean =>
  mayBuyFrom(studioId, viewer, LOOKERS);

/** Studios don't get to see each other's designs. */
export const isStudio = (viewer: UserAccess | null): boolean => isOf(viewer, CompanyType.STUDIO);
