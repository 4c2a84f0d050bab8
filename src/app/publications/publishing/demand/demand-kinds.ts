import { CompanyType } from '../../../../api/user';
import type { Code } from '../../../../api/call';
import { InfoSecondType } from '../../../../api/infomanage';

const { BRAND, STUDIO, RETAILER, MALL, THIRD_PARTY } = CompanyType;
const { SEEKS_BRAND, SEEKS_STUDIO, SEEKS_RETAILER, SEEKS_MALL } = InfoSecondType;

const sought = new Map([
  [SEEKS_BRAND, BRAND],
  [SEEKS_STUDIO, STUDIO],
  [SEEKS_RETAILER, RETAILER],
  [SEEKS_MALL, MALL],
]);

/** The type of company that a demand looks for. */
export const soughtType = (kind: Code | undefined): CompanyType | '' => sought.get(Number(kind)) ?? '';

/** The kinds of demand that a company may publish: none looks for its own kind. */
export const demandKinds = (companyType: Code | undefined): number[] =>
  [BRAND, STUDIO, RETAILER, MALL, THIRD_PARTY].includes(Number(companyType))
    ? [...sought.keys()].filter((kind) => soughtType(kind) !== Number(companyType))
    : [];

/** Whether the publisher has to say what the partners should be like. Shopping centres are looked for without it. */
export const needsInvite = (kind: Code | undefined, companyType: Code | undefined): boolean =>
  Number(companyType) === THIRD_PARTY
    ? Number(kind) !== SEEKS_MALL
    : Number(companyType) === MALL && Number(kind) === SEEKS_BRAND;
