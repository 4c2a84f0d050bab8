import { splicingName } from '../../goods/spec-text';
import type { Combination } from './combination';

/** How much is chosen of a combination: empty until somebody touches it, and where he emptied it. */
export type Count = number | '';
/** By `productStandard`. */
export type Counts = ReadonlyMap<string, Count>;

/** A piece more or less. Where there is none, none can be taken away. */
export const stepped = (count: Count, step: 'add' | 'reduce'): Count =>
  step === 'add' ? Number(count) + 1 : count && count - 1;

/** All counts with a new one, which can't exceed the stock. */
export const withCount = (counts: Counts, { productStandard, stock = Infinity }: Combination, count: Count): Counts =>
  new Map(counts).set(productStandard, count && Math.min(count, stock));

/** The same once the stock has changed. */
export const stillThere = (counts: Counts, combinations: Combination[]): Counts =>
  combinations.reduce((left, combination) => {
    const count = left.get(combination.productStandard);
    return count === undefined ? left : withCount(left, combination, count);
  }, counts);

/** The pieces of all combinations that begin with the same values, by these values: "红" and "红  M". */
export function piecesByValues(combinations: Combination[], counts: Counts): Map<string, number> {
  const pieces = new Map<string, number>();
  for (const { productStandard, specs } of combinations) {
    const count = Number(counts.get(productStandard) ?? 0);
    if (!count) continue;
    const values = Object.values(specs);
    for (let length = 1; length <= values.length; length++) {
      const name = splicingName(values.slice(0, length));
      pieces.set(name, (pieces.get(name) ?? 0) + count);
    }
  }
  return pieces;
}
