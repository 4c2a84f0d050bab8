import { type Context, refuse } from './api';
import type { Data } from './data';
import type { User } from './data/users';

const MANAGES_PEOPLE = '1006';

/** The company of whoever asks, if he may manage its people. */
export function managedCompany({ user }: Context): string {
  if (!user.companyId || !user.judgeId.includes(MANAGES_PEOPLE))
    throw refuse('user_inneruser_right_busi', '您没有权限');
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
