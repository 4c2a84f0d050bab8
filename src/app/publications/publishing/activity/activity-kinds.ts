import type { Code } from '../../../../api/call';
import { CompanyType, type UserAccess } from '../../../../api/user';
import { isOf, isOperator } from '../../../core/session/user-access';

type Kind = Code | undefined;

const oneOf =
  (...kinds: number[]) =>
  (kind: Kind): boolean =>
    kinds.includes(Number(kind));

// What an activity has depends on its kind. One that has none yet has all but sessions.

export const hasSessions = oneOf(1, 2, 3);
/** Articles take place nowhere and at no time. */
export const isArticle = oneOf(7, 9, 32, 33);
export const needsAddress = oneOf(5, 6, 8);
/** Nobody enrols in the others. */
export const hasContact = (kind: Kind): boolean => !isArticle(kind) && Number(kind) !== 8;

/** The kinds of activity that a user may publish. */
export function activityKinds(user: Pick<UserAccess, 'companyType' | 'userType'>): number[] {
  if (isOperator(user)) return [1, 2, 3, 5, 7, 8, 9, 32, 33];
  if (isOf(user, CompanyType.MALL)) return [2, 3, 5, 7, 8, 32, 33];
  if (isOf(user, CompanyType.THIRD_PARTY)) return [2, 3, 6, 5, 7, 8, 32, 33];
  return [1, 2, 3, 5, 7, 8, 32, 33];
}

/** `threeType` */
export const CLOTHING_LINES = [110000, 140000, 150000, 160000];
