import type { Code } from '../../../api/call';
import type { UserAccess } from '../../../api/user';

/** What a company does: its `companyType` with all of the platform's services. */
export enum CompanyType {
  BRAND = 1,
  STUDIO = 2,
  RETAILER = 3,
  MALL = 4,
  INDIVIDUAL = 8,
  THIRD_PARTY = 9,
}

type Member = { companyType?: Code } | null | undefined;

export const isOf = (who: Member, ...types: CompanyType[]): boolean => types.includes(Number(who?.companyType));

/** Some of the platform's services send zeros for people without a company. */
export const hasCompany = ({ companyId }: UserAccess): boolean => !!companyId && !/^0+$/.test(companyId);

/** Somebody on his own, not one of a company's people. */
export const isIndividual = (who: Member): boolean => isOf(who, CompanyType.INDIVIDUAL);

/** The platform has accepted what the company handed in for its registration. */
export const isApproved = (user: UserAccess | null | undefined): boolean => Number(user?.companyState) === 5;

/** Somebody who runs the platform. */
export const isOperator = (user: Pick<UserAccess, 'userType'> | null | undefined): boolean =>
  Number(user?.userType) === 2;

/** A longer code includes the right of the shorter one that it begins with. */
export const hasRight = (user: UserAccess | null | undefined, code: string): boolean =>
  String(user?.judgeId ?? '').includes(code);
