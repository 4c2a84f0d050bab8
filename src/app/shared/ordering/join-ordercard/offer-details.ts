import type { Code } from '../../../../api/call';
import type { SpecNode, SpotItem } from '../../../../api/product';
import type { SpecPriceNode } from './price-tree';

/** The smallest order of each value of a spec. */
export interface SpecMinimum {
  specificationsName: string;
  minAmount: Code;
}

interface OfferPrices {
  priceMin?: Code;
  priceMax?: Code;
  minAmount?: SpecMinimum | null;
  allStandardPrice?: SpecPriceNode[] | null;
}

/** What a text from outside holds; undefined when it isn't JSON. */
function read(json: unknown): unknown {
  try {
    return typeof json === 'string' ? JSON.parse(json) : json;
  } catch {
    return undefined;
  }
}

/** What an offer tells beside its tiers: the prices of its combinations, and smallest orders. */
export const offerPrices = ({ extJson }: Pick<SpotItem, 'extJson'>): OfferPrices =>
  (read(extJson) as { price?: OfferPrices } | null | undefined)?.price ?? {};

/** The picture of a colour, or the item's own where it has none; undefined for what isn't a colour of the item. */
export function colourPicture(
  { specificationJson, briefPath }: Pick<SpotItem, 'specificationJson' | 'briefPath'>,
  name: string,
): string | undefined {
  const specs = read(specificationJson);
  const colours = Array.isArray(specs) ? (specs as SpecNode[]).find((spec) => spec.name === '颜色') : undefined;
  const colour = colours?.children?.flatMap(({ children }) => children ?? []).find((value) => value.name === name);
  return colour && (colour.imgUrl?.[0] || briefPath);
}
