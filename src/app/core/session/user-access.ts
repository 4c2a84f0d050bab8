import type { Code } from '../../../api/call';
import { CompanyState, CompanyType, type RightCode, type UserAccess, UserGrade, UserType } from '../../../api/user';

type Member = { companyType?: Code } | null | undefined;

export const isOf = (who: Member, ...types: CompanyType[]): boolean => types.includes(Number(who?.companyType));

/** Some of the platform's services send zeros for people without a company. */
export const hasCompany = ({ companyId }: Pick<UserAccess, 'companyId'>): boolean =>
  !!companyId && !/^0+$/.test(companyId);

/** Whether something comes from the viewer's own company. People without one share nothing. */
export const isOfOwnCompany = (
  one: Pick<UserAccess, 'companyId'>,
  viewer: Pick<UserAccess, 'companyId'> | null | undefined,
): boolean => hasCompany(one) && one.companyId === viewer?.companyId;

/** Somebody on his own, not one of a company's people. */
export const isIndividual = (who: Member): boolean => isOf(who, CompanyType.INDIVIDUAL);

/** The platform has accepted what the company handed in for its registration. */
export const isApproved = (user: UserAccess | null | undefined): boolean =>
  Number(user?.companyState) === CompanyState.APPROVED;

/** Somebody who runs the platform. */
export const isOperator = (user: Pick<UserAccess, 'userType'> | null | undefined): boolean =>
  Number(user?.userType) === UserType.OPERATOR;

/** Somebody who earns by what others buy. */
export const isDistributor = (user: Pick<UserAccess, 'userGrade'> | null | undefined): boolean =>
  [UserGrade.SECOND_LEVEL, UserGrade.FIRST_LEVEL].includes(Number(user?.userGrade));

/** A longer code includes the right of the shorter one that it begins with. */
export const hasRight = (user: UserAccess | null | undefined, code: RightCode): boolean =>
  String(user?.judgeId ?? '').includes(code);

/** The record as it is stored; null where there is none. */
export function parse(text: string | null): UserAccess | null {
  try {
    const value = JSON.parse(text ?? 'null');
    return value && typeof value === 'object' ? value : null;
  } catch {
    return null;
  }
}
