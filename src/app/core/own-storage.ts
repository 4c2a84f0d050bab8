import { dropGiven, isGiven } from './given-names';
import { signedInId } from './session/signed-in-user';

interface TextStorage {
  read(name: string): string | null;
  /** A full storage keeps less than it is told to; nobody waits for that or fails by it. */
  write(name: string, text: string): void;
  remove(name: string): void;
}

/** A part of the browser's storage in which everybody has a place of his own. */
export interface OwnStorage extends TextStorage {
  /** The names under which this user has something here. */
  names(): string[];
}

const textsOf = (storage: Storage, keyOf: (name: string) => string): TextStorage => ({
  read: (name) => storage.getItem(keyOf(name)),
  write: (name, text) => {
    try {
      storage.setItem(keyOf(name), text);
    } catch (error) {
      console.warn(`No room for "${name}"`, error);
    }
  },
  remove: (name) => storage.removeItem(keyOf(name)),
});

/** Under which key somebody has a place of his own. */
export const ownKey = (name: string, userId = signedInId()): string => `${name}@${userId}`;

const ownPartOf = (storage: Storage): OwnStorage => ({
  ...textsOf(storage, (name) => (isGiven(name) ? name : ownKey(name))),
  names: () =>
    Object.keys(storage)
      .filter((key) => key.endsWith(ownKey('')))
      .map((key) => key.slice(0, -ownKey('').length)),
});

/** What the phone keeps for its user: drafts, choices, histories. Whoever signs in next finds his own. */
export const kept = ownPartOf(localStorage);
/** The same for names that say themselves whose they are. */
export const keptByName = textsOf(localStorage, (name) => name);
/** What is on its way between pages. It goes when he signs out, or closes the client. */
export const atHand = ownPartOf(sessionStorage);

/** The pages through which the user came (see `StraightNavController`). */
export const WAY = 'way';

/** Takes away what others than the user of now had on its way between pages. */
export function dropOthersAtHand(): void {
  dropGiven();
  // The last user's pages may lie under the next one's name by then.
  atHand.remove(WAY);
  const own = ownKey('');
  for (const key of Object.keys(sessionStorage))
    if (key.includes('@') && !key.endsWith(own)) sessionStorage.removeItem(key);
}
