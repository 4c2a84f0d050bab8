import type { Code } from '../../../api/call';
import type { InventoryRow } from '../../../api/product';
import { stockOf } from './spec-text';

/** One combination of specs. */
export interface SpecEntry {
  /** What tells it from the others of its group. */
  size: string;
  /** The whole combination as JSON text, as carts and orders hold it. */
  value: string;
  /** Empty where nothing is known of the stock. */
  inventoryAmount: Code;
  inventoryId?: string;
}

/** The combinations with one value of the first spec. */
export interface SpecGroup {
  /** Empty when there is no other spec. */
  name: string;
  subSize: SpecEntry[];
}

export interface SpecGrid {
  /** The values of each spec. */
  itemStandard: Record<string, string[]>;
  itemStandardLength: number;
  sizeArray: SpecGroup[];
  /** The values of the first spec. */
  tab_slide: string[];
}

interface Specified {
  /** JSON text from each spec to its values. */
  itemStandard?: string | null;
  inventoryList?: InventoryRow[] | null;
}

/** Lays out all combinations of an item's one to three specs. Nobody sells with more, and those give no grid. */
export function buildSizeArray({ itemStandard, inventoryList }: Specified): SpecGrid {
  const specs = readSpecs(itemStandard);
  const names = Object.keys(specs);
  const [first = [], second = [], third = []] = Object.values(specs);
  const entry = (size: string, values: string[], stock?: InventoryRow): SpecEntry => ({
    size,
    value: JSON.stringify(Object.fromEntries(names.map((name, place) => [name, values[place]]))),
    inventoryAmount: stock?.inventoryAmount ?? '',
    ...(stock?.inventoryId && { inventoryId: stock.inventoryId }),
  });
  const groups = (subSize: (value: string) => SpecEntry[]): SpecGroup[] =>
    first.map((name) => ({ name, subSize: subSize(name) }));

  const layouts: Record<number, () => SpecGroup[]> = {
    // The stock of a single spec stands in the order of its values.
    1: () => [{ name: '', subSize: first.map((one, place) => entry(one, [one], inventoryList?.[place])) }],
    2: () => groups((one) => second.map((two) => entry(two, [one, two], stockOf(inventoryList, [one, two])))),
    3: () =>
      groups((one) => second.flatMap((two) => third.map((three) => entry(`${two},${three}`, [one, two, three])))),
  };
  return {
    itemStandard: specs,
    itemStandardLength: names.length,
    sizeArray: layouts[names.length]?.() ?? [],
    tab_slide: first,
  };
}

function readSpecs(text: Specified['itemStandard']): Record<string, string[]> {
  try {
    const specs: unknown = JSON.parse(text || '{}');
    return specs && typeof specs === 'object' ? (specs as Record<string, string[]>) : {};
  } catch {
    return {};
  }
}

/** The colours and sizes of an item in a line each, "红/蓝". */
export function specSummary({ sizeArray }: Pick<SpecGrid, 'sizeArray'>): { colors: string; sizes: string } {
  const [group] = sizeArray;
  if (!group?.subSize.length) return { colors: '', sizes: '' };
  const entries = group.subSize.map(({ size }) => size).join('/');
  return group.subSize[0].value.includes('尺码')
    ? { colors: sizeArray.map(({ name }) => name).join('/'), sizes: entries }
    : { colors: entries, sizes: '' };
}
