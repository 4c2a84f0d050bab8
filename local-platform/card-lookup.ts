import type { Content } from './client-files';

/** Whose cards begin with these digits, and whether they are credit cards. */
const beginnings: [digits: string, bank: string, cardType: 'DC' | 'CC'][] = [
  ['622202', 'ICBC', 'DC'],
  ['621483', 'CMB', 'DC'],
  ['622575', 'CMB', 'CC'],
  ['622848', 'ABC', 'DC'],
  ['621700', 'CCB', 'DC'],
  ['621660', 'BOC', 'DC'],
];

/** Plays the outside service that knows the bank of a card number. It says no more of a number than that it lacks it. */
export function cardLookup(query: URLSearchParams): Content {
  const cardNo = query.get('cardNo') ?? '';
  const [, bank, cardType] = beginnings.find(([digits]) => cardNo.startsWith(digits)) ?? [];
  const reply = bank ? { bank, cardType, validated: true, stat: 'ok' } : { validated: false, stat: 'ok' };
  return {
    headers: { 'content-type': 'application/json; charset=utf-8' },
    body: Buffer.from(JSON.stringify({ ...reply, key: cardNo })),
  };
}
