/**
 * The key code of every key while an input method puts a word together, also of the one that ends it: some browsers tell
 * that by nothing else.
 */
export const COMPOSING = 229;
