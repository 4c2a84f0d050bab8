import type { UserAccess } from '../../../../api/user';
import { keptByName } from '../../../core/own-storage';
import { readJson } from '../../../shared/text/json';

const keyOf = ({ phone, userId }: UserAccess) => `homeSearch_${phone || userId}`;

/** What a user has searched among publications on this phone, oldest first and each once. */
export const searchMemory = {
  words(user: UserAccess): string[] {
    const words = readJson<string[]>(keptByName.read(keyOf(user)));
    return Array.isArray(words) ? words : [];
  },
  add(user: UserAccess, word: string): void {
    keptByName.write(keyOf(user), JSON.stringify([...new Set([...this.words(user), word])]));
  },
  clear(user: UserAccess): void {
    keptByName.remove(keyOf(user));
  },
};
