import type { UserAccess } from '../../../api/user';

/** Some of the platform's services send zeros for people without a company. */
export const hasCompany = ({ companyId }: UserAccess): boolean => !!companyId && !/^0+$/.test(companyId);

/** Somebody on his own, not one of a company's people. */
export const isIndividual = ({ companyType }: Pick<UserAccess, 'companyType'>): boolean => Number(companyType) === 8;

/** A longer code includes the right of the shorter one that it begins with. */
export const hasRight = (user: UserAccess | null | undefined, code: string): boolean =>
  String(user?.judgeId ?? '').includes(code);
