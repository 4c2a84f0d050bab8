import { kept } from '../../../core/own-storage';
import { readJson } from '../../../shared/text/json';

const NAME = 'homeSearch';

/** What the user has searched among publications on this phone, oldest first and each once. */
export const searchMemory = {
  words(): string[] {
    const words = readJson<string[]>(kept.read(NAME));
    return Array.isArray(words) ? words : [];
  },
  add(word: string): void {
    kept.write(NAME, JSON.stringify([...new Set([...this.words(), word])]));
  },
  clear(): void {
    kept.remove(NAME);
  },
};
