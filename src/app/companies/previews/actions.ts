import type { Code } from '../../../api/call';
import { CompanyState } from '../../../api/user';
import { reader } from '../../shared/text/labels';

/** What a company's people can do with its registration. */
export type Action = 'revoke' | 'discard' | 'introduce' | 'register';

/** In each state of the review, the main one last. An introduction may be written at any time until it expires. */
const actions: Record<CompanyState, Action[]> = {
  [CompanyState.DRAFT]: ['discard', 'introduce', 'register'],
  [CompanyState.PENDING_REVIEW]: ['revoke', 'introduce'],
  [CompanyState.UNDER_REVIEW]: ['introduce'],
  [CompanyState.REJECTED]: ['discard', 'introduce', 'register'],
  [CompanyState.APPROVED]: ['introduce', 'register'],
  [CompanyState.FROZEN]: ['introduce', 'register'],
  [CompanyState.INVALID]: [],
};

export const actionsIn = reader(actions, ['introduce' as Action]);

/** The company has yet to do something before anybody looks at its registration. */
export const isUnfinished = (state: Code | undefined): boolean =>
  [CompanyState.DRAFT, CompanyState.REJECTED].includes(Number(state));

/** Registrations that have passed a review go back to what they were then; others are deleted. */
export const discarding = (passDate: string | undefined): { text: string; question: string } =>
  passDate
    ? { text: '放弃修改', question: '确定要删除本次资料修改，恢复原有信息？' }
    : { text: '删除资料', question: '确定删除企业资料吗？删除后可重新选择企业或个人注册身份' };
