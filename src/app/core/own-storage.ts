import { signedInId } from './session/signed-in-user';

/** A part of the browser's storage in which everybody has a place of his own. */
export interface OwnStorage {
  read(name: string): string | null;
  /** A full storage keeps less than it is told to; nobody waits for that or fails by it. */
  write(name: string, text: string): void;
  remove(name: string): void;
  /** The names under which this user has something here. */
  names(): string[];
}

const ownPartOf = (storage: Storage): OwnStorage => {
  const end = () => `@${signedInId()}`;
  return {
    read: (name) => storage.getItem(name + end()),
    write: (name, text) => {
      try {
        storage.setItem(name + end(), text);
      } catch (error) {
        console.warn(`No room for "${name}"`, error);
      }
    },
    remove: (name) => storage.removeItem(name + end()),
    names: () =>
      Object.keys(storage)
        .filter((key) => key.endsWith(end()))
        .map((key) => key.slice(0, -end().length)),
  };
};

/** What the phone keeps for its user: drafts, choices, histories. Whoever signs in next finds his own. */
export const kept = ownPartOf(localStorage);
/** What is on its way between pages. It goes when he signs out, or closes the client. */
export const atHand = ownPartOf(sessionStorage);

/** Takes away what others than the user of now had on its way between pages. */
export function dropOthersAtHand(): void {
  const own = `@${signedInId()}`;
  for (const key of Object.keys(sessionStorage))
    if (key.includes('@') && !key.endsWith(own)) sessionStorage.removeItem(key);
}
