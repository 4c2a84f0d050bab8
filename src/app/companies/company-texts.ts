import type { Code } from '../../api/call';
import type { CompanyInfo, CooperationIntention, GoodsClassNames } from '../../api/company';
import { reader } from '../shared/text/labels';
import { partsOf } from '../shared/text/words';
import { isNone } from './registration/retailers/intention';
import { ThirdPartyBusinessType } from './registration/third-party/business-type';

// How what companies have registered is put into words.

/** A single code may come as a number. */
type Text = Code | null | undefined;

/** The names or codes in a text that joins them by commas. Some services write "-" for none. */
const namesIn = (text: Text): string[] => partsOf(String(text ?? '')).filter((name) => name !== '-');

/** Several names with more than a comma between them. Price bands without an upper end are stored as "1000-99999". */
export const spaced = (names: Text, between: string): string => namesIn(names).join(between).replaceAll('-99999', '+');

/** Goods classes in one line: each of the first level, followed by those below it. */
export const classLine = (classes: GoodsClassNames | null | undefined, between: string): string =>
  Object.entries(classes ?? {})
    .flatMap(([name, below]) => [name, ...(below || [])])
    .join(between);

/** An amount in its unit; nothing for none. */
export const inUnits = (amount: Text, unit: string): string => (Number(amount) ? `${amount}${unit}` : '');

type Place = Partial<Pick<CompanyInfo, 'province' | 'city' | 'region' | 'address'>>;

export const addressLine = ({ province, city, region, address }: Place): string =>
  [province, city, region, address].filter(Boolean).join('');

const businessTypeName = reader(
  Object.fromEntries(ThirdPartyBusinessType.map(({ name, value }) => [value, name])),
  undefined,
);

/** What a third party offers, from its codes. */
export const businessTypeLine = (codes: Text): string =>
  namesIn(codes)
    .map((code) => businessTypeName(code) ?? code)
    .join(',');

const cooperationMode = reader({ 1: '代理', 2: '联营', 3: '加盟', 4: '代运营', 5: '自主经营' }, undefined);

/** How a retailer would like to work with brands. Some are stored by code, others by name. */
export const cooperationModes = (modes: Text): string[] => namesIn(modes).map((mode) => cooperationMode(mode) ?? mode);

const channelType = reader({ 1: '代理', 2: '联营', 3: '加盟', 4: '代运营', 5: '组货' }, '');

/** How a retailer sells. */
export const channelTypes = (codes: Text): string[] => namesIn(codes).map(channelType).filter(Boolean);

/** Where a studio's designs are made; nothing where it hasn't said. */
export const factoryKind = reader({ 0: '合作工厂', 1: '自建工厂' }, '');

/** Whom a retailer looks for, where it is said in a word. */
export function partnersWanted(intention: Partial<CooperationIntention> | null | undefined): string {
  const { brandGoodsClass, cooperationMode, studioGoodsClass, studioHotPrice, studioColdPrice, intentionStyle } =
    intention ?? {};
  if (!isNone(brandGoodsClass) || cooperationMode) return '找品牌商';
  const wantsStudios = !isNone(studioGoodsClass) || studioHotPrice || studioColdPrice || intentionStyle;
  return wantsStudios ? '找原创设计' : '';
}
