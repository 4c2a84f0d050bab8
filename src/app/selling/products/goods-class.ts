import type { Code } from '../../../api/call';
import type { SpotGoodsClass } from '../../../api/commons';
import type { SellerProduct } from '../../../api/selling';
import { kept } from '../../core/own-storage';

/** What kind of goods a product is: the names and the values of all three levels, each joined by ",". */
export interface ChosenClass {
  obj: string;
  value: string;
  /** What a piece of it usually weighs. */
  weight?: Code;
}

/** The names of all three levels, joined by ","; empty without a class. */
export function goodsClassText(goodsClass: SellerProduct['goodsClass']): string {
  const [line, groups] = Object.entries(goodsClass ?? {})[0] ?? [];
  const [group, classes] = Object.entries(groups ?? {})[0] ?? [];
  return line ? [line, group, classes?.[0]].join(',') : '';
}

/** The classes with these names, level by level, as far as the tree has them. */
export function classPath(tree: SpotGoodsClass[], names: string): SpotGoodsClass[] {
  const path: SpotGoodsClass[] = [];
  let level: SpotGoodsClass[] | null | undefined = tree;
  for (const name of names.split(',')) {
    const found: SpotGoodsClass | undefined = level?.find((entry) => entry.name === name);
    if (!found) break;
    path.push(found);
    level = found.childList;
  }
  return path;
}

/** The values that belong to these names. */
export const classValues = (tree: SpotGoodsClass[], names: string): string =>
  classPath(tree, names)
    .map(({ value }) => value)
    .join(',');

const NAMES = 'productPutGoodsCalss';
const VALUES = 'productGoodsCalssValue';
const WEIGHT = 'itemWeight';

/** The class that was chosen last: the next new product begins with it. */
export const latestClass = (): ChosenClass => ({
  obj: kept.read(NAMES) ?? '',
  value: kept.read(VALUES) ?? '',
  weight: kept.read(WEIGHT) ?? '',
});

export function rememberClass({ obj, value, weight }: ChosenClass): void {
  kept.write(NAMES, obj);
  kept.write(VALUES, value);
  kept.write(WEIGHT, String(weight ?? ''));
}
