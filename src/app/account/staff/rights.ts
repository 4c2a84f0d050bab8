import type { Code } from '../../../api/call';

/** What somebody may do for his company, by the codes of the rights. */
export const rights = [
  { code: '1005', name: '企业资料' },
  { code: '1006', name: '内部用户' },
  { code: '1007', name: '商品管理' },
  { code: '1008', name: '销售订单' },
  { code: '1012', name: '活动需求' },
  { code: '101201', name: '学院' },
  { code: '1016', name: '采购管理' },
  { code: '2002', name: '在线客服' },
];

const codesOf = (judgeId: Code | null | undefined): string[] => String(judgeId ?? '').match(/\d+/g) ?? [];

/** A longer code includes the right of the shorter one that it begins with. */
export const holds = (judgeId: Code | null | undefined, code: string): boolean =>
  codesOf(judgeId).some((held) => held.startsWith(code));

/** Gives the right, or takes it with all that it includes. Others stay, also those that nobody can choose here. */
export function switchRight(judgeId: Code | null | undefined, code: string): string {
  const held = codesOf(judgeId);
  const others = held.filter((one) => !one.startsWith(code));
  return (others.length < held.length ? others : [...held, code]).join(',');
}

/** In words, for lists. */
export const rightNames = (judgeId: Code | null | undefined): string =>
  rights
    .filter(({ code }) => holds(judgeId, code))
    .map(({ name }) => name)
    .join('、');
