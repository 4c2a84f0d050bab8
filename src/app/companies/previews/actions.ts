import type { Code } from '../../../api/call';

/** What a company's people can do with its registration. */
export type Action = 'revoke' | 'discard' | 'introduce' | 'register';

const actions: Record<string, Action[]> = {
  1: ['discard', 'introduce', 'register'],
  2: ['revoke', 'introduce'],
  4: ['discard', 'introduce', 'register'],
  5: ['introduce', 'register'],
  6: ['introduce', 'register'],
  7: [],
};

/** … in this state of the review, the main one last. An introduction may be written at any time until it expires. */
export const actionsIn = (state: Code | undefined): Action[] => actions[String(state)] ?? ['introduce'];

/** The company has yet to do something before anybody looks at its registration. */
export const isUnfinished = (state: Code | undefined): boolean => [1, 4].includes(Number(state));

/** Registrations that have passed a review go back to what they were then; others are deleted. */
export const discarding = (passDate: string | undefined): { text: string; question: string } =>
  passDate
    ? { text: '放弃修改', question: '确定要删除本次资料修改，恢复原有信息？' }
    : { text: '删除资料', question: '确定删除企业资料吗？删除后可重新选择企业或个人注册身份' };
