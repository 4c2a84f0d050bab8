import { CompanyType } from '../../../../api/user';
import { listOver } from '../../../core/list-over';

/** Partners that a company may be looking for, with the words by which older and free texts mean them. */
const demands = listOver(CompanyType, {
  BRAND: { text: '找品牌商', words: ['品牌'] },
  STUDIO: { text: '找原创设计', words: ['设计', '工作室'] },
  RETAILER: { text: '找优质零售商', words: ['零售'] },
  MALL: { text: '找购物中心', words: ['购物', '百货'] },
  FACTORY: undefined,
  FABRIC_SUPPLIER: undefined,
  TRIMS_SUPPLIER: undefined,
  INDIVIDUAL: undefined,
  THIRD_PARTY: undefined,
}).map(([companyType, demand]) => ({ ...demand, companyType }));

export const MOST_DEMANDS = 2;

/** What companies of this type can look for: any kind but their own. */
export const demandsFor = (companyType: number): string[] =>
  demands.filter((demand) => demand.companyType !== companyType).map(({ text }) => text);

/** Those of the offered demands that a text speaks of, as many as may be chosen. */
export const demandsIn = (text: string, offered: string[]): string[] =>
  demands
    .filter((demand) => offered.includes(demand.text) && demand.words.some((word) => text.includes(word)))
    .map((demand) => demand.text)
    .slice(0, MOST_DEMANDS);
