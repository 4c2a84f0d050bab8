import { atHand } from './own-storage';

const PREFIX = 'handed-over-';
/** The way back may lead to pages that were opened long before. */
const KEPT = 50;
/** So many characters of them leave room in the storage for everything else. A large cart takes a tenth of that. */
const ROOM = 2_000_000;

/** Whether a value belongs into an address: ids, numbers, flags, and lists of them. */
const isPlain = (value: unknown): boolean =>
  typeof value !== 'object' ||
  value === null ||
  (Array.isArray(value) && value.every((one) => typeof one !== 'object'));

let latest = 0;

/** Puts a record where the next page finds it, and gives the name that stands for it in the address. */
function handOver(record: object): string {
  const text = JSON.stringify(record);
  const names = atHand.names().filter((name) => name.startsWith(PREFIX));
  const latestFirst = names.sort((one, other) => timeOf(other) - timeOf(one));
  let size = text.length;
  latestFirst.forEach((name, index) => {
    size += atHand.read(name)!.length;
    if (index >= KEPT - 1 || size > ROOM) atHand.remove(name);
  });
  latest = Math.max(Date.now(), latest + 1);
  atHand.write(PREFIX + latest, text);
  return String(latest);
}

const timeOf = (name: string) => Number(name.slice(PREFIX.length));

/** A page's query as its address says it. */
export const addressed = (query: object): Record<string, unknown> =>
  Object.fromEntries(Object.entries(query).map(([name, value]) => [name, isPlain(value) ? value : handOver(value)]));

/**
 * For the input of a page that takes a record: what another page has handed over. Undefined where none has, whatever
 * the address says: anybody can write one.
 * `readonly order = input(undefined, { transform: handedOver<Order> })`
 */
export function handedOver<T>(name: string | undefined): T | undefined {
  const text = name && atHand.read(PREFIX + name);
  return text ? (JSON.parse(text) as T) : undefined;
}

/** For a page that has stored more than it was given: it goes on with that when it is loaded anew. The `name` stands in its address. */
export const handOverAgain = (name: string, record: object): void =>
  atHand.write(PREFIX + name, JSON.stringify(record));
