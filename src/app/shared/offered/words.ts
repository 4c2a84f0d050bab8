type Text = string | null | undefined;

export const trimLR = (text: Text): string => text?.trim() ?? '';

export const trimAll = (text: Text): string => text?.replace(/\s/g, '') ?? '';

/** Emoji and other characters outside the basic plane as "&#128512;", for services that can't store them. */
export const utf16toEntities = (text: string): string =>
  text.replace(/[\u{10000}-\u{10ffff}]/gu, (character) => `&#${character.codePointAt(0)};`);

/** What a record says, without the marks of its JSON text. */
export const changeGoodsClass = (value: unknown): string => JSON.stringify(value ?? '').replace(/[{}[\]":]/g, '');
