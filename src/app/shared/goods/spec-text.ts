import { listOf } from '../text/json';

/**
 * A combination of specs comes in three forms. Carts and orders hold JSON text from spec name to value, stock rows join
 * the values by two blanks, and screens put one blank behind each.
 */
type Spec = string | Record<string, string> | null | undefined;

/** The values in the order of the specs; none for a text that isn't one. */
export function specValues(spec: Spec): string[] {
  if (!spec) return [];
  try {
    const record: unknown = typeof spec === 'string' ? JSON.parse(spec) : spec;
    return record && typeof record === 'object' ? Object.values(record).map(String) : [];
  } catch {
    return [];
  }
}

export const splicingName = (values: string[]): string => values.join('  ');

export const specText = (spec: Spec): string => specValues(spec).join(' ');

/** The same JSON text for the same combination, however it was written. */
export function compactSpec(spec: string): string {
  try {
    return JSON.stringify(JSON.parse(spec));
  } catch {
    return spec;
  }
}

/** The stock row of a combination. The last one that matches holds. */
export const stockOf = <Row extends { productStandard: string }>(
  rows: Row[] | null | undefined,
  values: string[],
): Row | undefined => listOf(rows).findLast(({ productStandard }) => productStandard === splicingName(values));
