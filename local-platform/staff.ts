import { type Context, refuse } from './api';
import type { Data } from './data';
import type { User } from './data/users';

/** What somebody may do for his company, by the codes of the rights. */
const rights = { registration: '1005', people: '1006', goods: '1007', orders: '1008', publications: '1012' };

export const mayDo = ({ judgeId }: User, task: keyof typeof rights): boolean => judgeId.includes(rights[task]);

/** Not everybody who belongs to a company acts for it. */
export function requireRight(user: User, task: keyof typeof rights): void {
  if (!mayDo(user, task)) throw refuse('gateway_access_right_busi', '您没有权限');
}

/** Only companies that the platform has looked at speak to its readers. */
export function requireApproved({ companyId }: User, { companies }: Data): void {
  const company = companies.find((row) => row.companyId === companyId);
  if (company?.companyState !== 5) throw refuse('gateway_access_companystate_busi', '企业状态异常');
}

/** The company of whoever asks, if he may manage its people. */
export function managedCompany({ user }: Context): string {
  requireRight(user, 'people');
  if (!user.companyId) throw refuse('user_inneruser_nocompany_busi', '您没有所属企业');
  return user.companyId;
}

/** Makes somebody one of a company's people, if he belongs to no other. */
export function takeIn(user: User, companyId: string, more: Partial<User> = {}): void {
  if (user.companyId) throw refuse('user_inneruser_exist_busi', '该用户已有所属企业');
  Object.assign(user, { judgeId: '', jobPosition: '', ...more, companyId });
}

/** Who asks to belong to the company and waits for its answer. */
export const waitingRequests = ({ joinRequests }: Data, companyId: string) =>
  joinRequests.filter((row) => row.companyId === companyId && row.applyState === 1);
