import type { UserAccess } from '../../../../api/user';

const APPROVED = 5;
const STUDIO = 2;
/** Brands, retailers and shopping centres buy from studios; third parties may look. */
const BUYERS = [1, 3, 4];
const LOOKERS = [...BUYERS, 9];

/** Whether the studio's goods are for this viewer: an approved company of another trade, or the studio itself. */
export function mayBuyFrom(studioId: string, viewer: UserAccess | null, types = BUYERS): boolean {
  const companyType = Number(viewer?.companyType);
  const isItself = companyType === STUDIO && viewer?.companyId === studioId;
  return Number(viewer?.companyState) === APPROVED && (types.includes(companyType) || isItself);
}

export const mayLookAt = (studioId: string, viewer: UserAccess | null): boolean =>
  mayBuyFrom(studioId, viewer, LOOKERS);

/** Studios don't get to see each other's designs. */
export const isStudio = (viewer: UserAccess | null): boolean => Number(viewer?.companyType) === STUDIO;
