import { kept } from '../own-storage';

/** So begin the names under which lies what the user has said in the chat and no line has taken yet. */
export const WAITING = 'outbox-';

export const hasWaiting = (): boolean => kept.names().some((name) => name.startsWith(WAITING));
