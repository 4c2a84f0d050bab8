/*
 * Turns an item as the API sends it into one that screens can use: comma texts become lists, and
 * the specs become a grid with their stock.
 */
import type { SpotItem } from '../../../api/product';
import { partsOf } from '../text/words';
import { buildSizeArray, type SpecGrid } from './spec-grid';

type Stored = Pick<SpotItem, 'goodsClass' | 'introducePath' | 'finePaths' | 'itemStandard' | 'inventoryList'>;

/** An item as screens use it, and the add-to-cart popup above all. */
export type Prepared<Item> = Omit<Item, 'introducePath' | 'finePaths' | 'itemStandard'> &
  SpecGrid & {
    introducePath: string[];
    finePaths: string[];
    /** Its goods class in three levels, "女装,裙装,连衣裙". */
    goodClassStr: string;
  };

export type PreparedItem = Prepared<SpotItem>;

/**
 * The grid has to be spread after the item, because its parsed `itemStandard` replaces the JSON
 * text of the same name.
 */
export const prepared = <Item extends Stored>(item: Item): Prepared<Item> => ({
  ...item,
  ...buildSizeArray(item),
  introducePath: partsOf(item.introducePath),
  finePaths: partsOf(item.finePaths),
  goodClassStr: firstClass(item.goodsClass),
});

/**
 * Follows the first key at each level: {"女装":{"裙装":["连衣裙"]}} gives "女装,裙装,连衣裙". A level that is
 * missing is left out, and no tree gives an empty text.
 */
function firstClass(tree: Stored['goodsClass']): string {
  const [name, groups] = Object.entries(tree ?? {})[0] ?? [];
  const [group, classes] = Object.entries(groups ?? {})[0] ?? [];
  return [name, group, classes?.[0]].filter(Boolean).join(',');
}
