import { CompanyType } from '../../../../api/user';
import type { Code } from '../../../../api/call';

const FIND_BRANDS = 11;
export const FIND_STUDIOS = 12;
export const FIND_MALLS = 14;
const KINDS = [FIND_BRANDS, FIND_STUDIOS, 13, FIND_MALLS];

const { BRAND, STUDIO, RETAILER, MALL, THIRD_PARTY } = CompanyType;

/** The type of company that a demand looks for. */
export const soughtType = (kind: Code | undefined): number | '' =>
  KINDS.includes(Number(kind)) ? Number(kind) - 10 : '';

/** The kinds of demand that a company may publish: none looks for its own kind. */
export const demandKinds = (companyType: Code | undefined): number[] =>
  [BRAND, STUDIO, RETAILER, MALL, THIRD_PARTY].includes(Number(companyType))
    ? KINDS.filter((kind) => soughtType(kind) !== Number(companyType))
    : [];

/** Whether the publisher has to say what the partners should be like. Shopping centres are looked for without it. */
export const needsInvite = (kind: Code | undefined, companyType: Code | undefined): boolean =>
  Number(companyType) === THIRD_PARTY
    ? Number(kind) !== FIND_MALLS
    : Number(companyType) === MALL && Number(kind) === FIND_BRANDS;
