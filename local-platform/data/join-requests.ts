import type { Company } from './companies';
import { daysAgo, idOf } from './ids';
import { people, type User } from './users';

/** Somebody without a company asks to belong to this one. 1 waits for an answer, 2 was taken in, 3 wasn't. */
export interface StoredJoinRequest {
  applyId: string;
  userId: string;
  companyId: string;
  applyState: number;
  createDate: string;
}

/** Somebody wants to join the first company. */
export const createJoinRequests = (users: User[], [{ companyId }]: Company[]): StoredJoinRequest[] =>
  users
    .filter(({ phone }) => phone === people.distributor)
    .map(({ userId }) => ({ applyId: idOf(92, 1), userId, companyId, applyState: 1, createDate: daysAgo(0.6) }));
