import type { Code, Flag } from '../../../../api/call';
import type { InventoryRow } from '../../../../api/product';
import { isSet } from '../../../core/flags';
import { stockOf } from '../../goods/spec-text';
import { type Combination, stockFigure } from './combination';

/** One value of a spec in a sale that has a price for each combination. */
export interface SpecPriceNode {
  name: string;
  /** The spec that it is a value of. */
  specifications: string;
  /** Whether it is offered. */
  isShow: Flag;
  /** Stored path. */
  imgUrl?: string | null;
  /** The values of the next spec. Those of the last one have none, but say what their combination costs. */
  children?: SpecPriceNode[] | null;
  price?: Code | null;
  inventoryAmount?: Code | null;
}

/** The tree without the values that aren't offered, and without those below which nothing is. */
export const offered = (nodes: SpecPriceNode[] | null | undefined): SpecPriceNode[] =>
  (nodes ?? [])
    .filter(({ isShow }) => isSet(isShow))
    .map((node) => ({ ...node, children: node.children?.length ? offered(node.children) : undefined }))
    .filter(({ children }) => children?.length !== 0);

/** Its combinations. Where orders are limited by a stock, its rows win over what the tree says of it. */
export function ofPriceTree(
  nodes: SpecPriceNode[],
  stock?: InventoryRow[],
  above: Record<string, string> = {},
): Combination[] {
  return nodes.flatMap(({ specifications, name, children, price, inventoryAmount }) => {
    const specs = { ...above, [specifications]: name };
    if (children) return ofPriceTree(children, stock, specs);
    const left = stock && (stockOf(stock, Object.values(specs))?.inventoryAmount ?? inventoryAmount);
    return { productStandard: JSON.stringify(specs), specs, stock: stockFigure(left), price: Number(price) || 0 };
  });
}

/** What there is to choose from on one level of the tree, and what is chosen there. */
interface Level {
  nodes: SpecPriceNode[];
  active: SpecPriceNode;
}

/** The levels that come one after another when these places are chosen; the first where none is given. */
export function levelsAlong(nodes: SpecPriceNode[] | null | undefined, [place = 0, ...below]: number[]): Level[] {
  if (!nodes?.length) return [];
  const active = nodes[place] ?? nodes[0];
  return [{ nodes, active }, ...levelsAlong(active.children, below)];
}
