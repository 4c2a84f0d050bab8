import type { Code } from '../../../../api/call';
import { InfoSecondType } from '../../../../api/infomanage';
import { CompanyType, type UserAccess } from '../../../../api/user';
import { isArticle } from '../../feed/detail/enrolling';
import { isOf, isOperator } from '../../../core/session/user-access';

type Kind = Code | undefined;

const { ORDER_FAIR, EXHIBITION, FORUM, OTHER_ACTIVITY, TRAINING } = InfoSecondType;
const { INDUSTRY_NEWS, FESTIVAL, TRADE_BULLETIN, OUTFITS, SALES_SKILLS } = InfoSecondType;
const FAIRS = [ORDER_FAIR, EXHIBITION, FORUM];
const READ = [INDUSTRY_NEWS, FESTIVAL, OUTFITS, SALES_SKILLS];

const oneOf =
  (...kinds: number[]) =>
  (kind: Kind): boolean =>
    kinds.includes(Number(kind));

// What an activity has depends on its kind. One that has none yet has all but sessions.

export const hasSessions = oneOf(...FAIRS);
export const needsAddress = oneOf(OTHER_ACTIVITY, TRAINING, FESTIVAL);
/** Nobody enrols in the others. */
export const hasContact = (kind: Kind): boolean => !isArticle(kind) && Number(kind) !== FESTIVAL;

/** The kinds of activity that a user may publish. */
export function activityKinds(user: Pick<UserAccess, 'companyType' | 'userType'>): number[] {
  if (isOperator(user))
    return [...FAIRS, OTHER_ACTIVITY, INDUSTRY_NEWS, FESTIVAL, TRADE_BULLETIN, OUTFITS, SALES_SKILLS];
  if (isOf(user, CompanyType.MALL)) return [EXHIBITION, FORUM, OTHER_ACTIVITY, ...READ];
  if (isOf(user, CompanyType.THIRD_PARTY)) return [EXHIBITION, FORUM, TRAINING, OTHER_ACTIVITY, ...READ];
  return [...FAIRS, OTHER_ACTIVITY, ...READ];
}

/** `threeType` */
export const CLOTHING_LINES = [110000, 140000, 150000, 160000];
