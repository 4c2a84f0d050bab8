import type { LogisticsCompany } from '../../../api/after-sale';

/** The name and the number that stand for buyers who fetch their goods themselves. */
export const PICKED_UP = '客户自提';
export const SELF_PICKUP = 'kehuziti';

/** What most sellers use. */
export const commonFirms: LogisticsCompany[] = Object.entries({
  [PICKED_UP]: SELF_PICKUP,
  顺丰: 'shunfeng',
  申通: 'shentong',
  圆通: 'yuantong',
  中通: 'zhongtong',
  EMS: 'ems',
  天天: 'tiantian',
  德邦: 'debangwuliu',
  京东: 'jd',
}).map(([logisticsCompanyName, logisticsCompanyNumber]) => ({ logisticsCompanyName, logisticsCompanyNumber }));

export const LETTERS = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ'];

/** The sign with which the names of each letter begin, in the order of pinyin. No Chinese name begins with I, U or V. */
const firstSigns: Record<string, string> = {
  ...{ A: '阿', B: '八', C: '嚓', D: '哒', E: '妸', F: '发', G: '旮', H: '哈', J: '讥', K: '咔', L: '垃', M: '妈' },
  ...{ N: '拏', O: '噢', P: '妑', Q: '七', R: '呥', S: '仨', T: '它', W: '穵', X: '夕', Y: '丫', Z: '帀' },
};
const { compare } = new Intl.Collator('zh-u-co-pinyin');

const isLatin = (name: string): boolean => /^[a-z]/i.test(name);

/** The letter under which a name is looked for; none for what begins with a digit or a sign. */
export function letterOf(name: string): string | undefined {
  if (isLatin(name)) return name[0].toUpperCase();
  return Object.keys(firstSigns).findLast((letter) => compare(firstSigns[letter], name) <= 0);
}

export interface FirmGroup {
  letter: string;
  logistics: LogisticsCompany[];
}

/** Firms by their letters, those with a Latin name first. Letters without any are left out. */
export function firmGroups(firms: LogisticsCompany[]): FirmGroup[] {
  const groups = new Map(LETTERS.map((letter): [string, LogisticsCompany[]] => [letter, []]));
  for (const firm of firms) {
    const name = firm.logisticsCompanyName;
    if (name) groups.get(letterOf(name) ?? '')?.push(firm);
  }
  return [...groups].flatMap(([letter, known]) => {
    const isFirst = ({ logisticsCompanyName }: LogisticsCompany) => isLatin(logisticsCompanyName);
    const logistics = [...known.filter(isFirst), ...known.filter((firm) => !isFirst(firm))];
    return logistics.length ? [{ letter, logistics }] : [];
  });
}
