import { PriceMode } from '../../api/product';
import { listOver } from './list-over';

export { APP_VERSION } from '../../settings/version';

/** Stands in for a device whose own id isn't known; new in each run. */
export const DEFAULT_TERMINAL_ID = `app-default-terminal-id-${Date.now()}-${Math.random().toFixed(3).slice(2)}`;
export const DEFAULT_JG_REG_ID = '';
/** The phone app, as against the web edition and others. */
export const DEFAULT_TERMINAL_TYPE = 1;

/** The company of a user who belongs to none. */
export const DEFAULT_COMPANY_ID = '000000000000000000000000';

/** What an uploaded file is part of. */
export const BelongType = { Company: 1, Product: 2, Other: 3 } as const;
export type BelongType = (typeof BelongType)[keyof typeof BelongType];

export interface Option<V = string | number> {
  text: string;
  value: V;
}

/** Days back; 181 stands for more than half a year. */
export const TimeRange: Option<number>[] = [
  { text: '一周内', value: 7 },
  { text: '两周内', value: 14 },
  { text: '一月内', value: 30 },
  { text: '三月内', value: 90 },
  { text: '六月内', value: 180 },
  { text: '六个月以上', value: 181 },
];

export const ItemStateOptions: Option[] = [
  { text: '所有', value: '' },
  { text: '销售中', value: 6 },
  { text: '待审核', value: 2 },
  { text: '审核中', value: 3 },
  { text: '未通过', value: 4 },
  { text: '草稿', value: 1 },
  { text: '停售', value: 7 },
];

const searchedModes = listOver(PriceMode, {
  GROUP_ORDER: '拼单',
  GROUP_KILL: '团杀',
  FLASH_SALE: '秒杀',
  BATCH: '批量',
  EXCLUSIVE_ORDER: undefined,
  HOT_ITEM: undefined,
  SPOT_GOODS: undefined,
  SPEC_PRICE: undefined,
});
export const PriceModeOptions: Option[] = [
  { text: '所有', value: '' },
  ...searchedModes.map(([value, text]) => ({ text, value })),
];
