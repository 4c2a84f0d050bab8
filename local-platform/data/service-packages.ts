import type { ServicePackage } from '../../src/api/marketing';
import { idOf } from './ids';

/** A package that a company has taken or paid for. */
export interface HeldPackage {
  companyId: string;
  packageId: string;
  termEndDate: string;
}

type Row = [name: string, price: number, days: number, contacts: number, publications: number, refreshes: number];

const rows: Row[] = [
  ['体验套餐', 0, 30, 5, 1, 3],
  ['基础套餐', 198, 90, 50, 10, 30],
  ['标准套餐', 598, 365, 300, 60, 200],
  ['旗舰套餐', 1680, 365, 2000, 300, 1000],
];

/** What companies can take to reach others on the platform. */
export const createServicePackages = (): ServicePackage[] =>
  rows.map(([packageName, packagePrice, effectiveTime, contactNum, publishNum, refreshNum], index) => ({
    packageId: idOf(91, index + 1),
    ...{ packageName, packagePrice, effectiveTime, contactNum, publishNum, refreshNum },
  }));
