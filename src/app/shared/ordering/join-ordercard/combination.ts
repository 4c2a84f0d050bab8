import type { Code } from '../../../../api/call';
import type { SpecGroup } from '../../goods/spec-grid';

/** One combination of specs that an item comes in. */
export interface Combination {
  /** As JSON text, by which carts and orders know it. */
  productStandard: string;
  /** Its value of each spec, in their order. */
  specs: Record<string, string>;
  /** No more than that can be ordered. Undefined where nothing limits it, or nothing is known. */
  stock?: number;
  /** A price of its own. */
  price?: number;
}

export const stockFigure = (amount: Code | null | undefined): number | undefined =>
  amount == null || amount === '' ? undefined : Math.max(0, Number(amount));

export const ofGrid = (grid: SpecGroup[]): Combination[] =>
  grid
    .flatMap(({ subSize }) => subSize)
    .map(({ value, inventoryAmount }) => ({
      productStandard: value,
      specs: JSON.parse(value),
      stock: stockFigure(inventoryAmount),
    }));
