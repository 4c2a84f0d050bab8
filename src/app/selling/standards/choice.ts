import type { SpecNode } from '../../../api/product';
import { named, OWN_GROUP, type SpecTree } from './spec-tree';

/** A spec, a group or a value that a seller can choose. */
export interface Standard extends SpecNode {
  /** What a small square beside it shows: a colour or a picture, as CSS has it. */
  value?: string | null;
  checked?: boolean;
  /** The seller has added it, and may delete it. */
  custom?: boolean;
  children?: Standard[] | null;
}

export const ownGroup = (): Standard => ({ name: OWN_GROUP, value: null, children: [] });

/** All that the platform offers, with a place for the seller's own values in each spec. */
export const offeredToProducts = (defaults: Standard[]): Standard[] =>
  defaults.map((spec) => (spec.children ? { ...spec, children: [...spec.children, ownGroup()] } : spec));

/** An offer sells what its product comes in and nothing else. The platform's tree knows how that looks. */
export const offeredToPrices = (product: SpecTree, defaults: Standard[] | null | undefined): Standard[] =>
  product.map(({ name, children }) => {
    const same = named(defaults, name);
    return { name, value: same?.value, ...(children && { children: offeredToPrices(children, same?.children) }) };
  });

/** The offered tree with marks on what is chosen and on nothing else. What the seller had added himself joins it. */
export function withChoice(offered: Standard[], chosen: SpecTree): Standard[] {
  const specs = marked(offered, chosen).map((spec) => {
    const own = named(named(chosen, spec.name)?.children, OWN_GROUP);
    const { children: groups } = spec;
    if (!own || !groups) return spec;
    const group = asOwn(own);
    // The only group of a spec may hold more than was chosen of it, and miss what its product has given up since.
    const offeredOwn = (groups.length === 1 && named(groups, OWN_GROUP)?.children) || [];
    group.children = [...offeredOwn, ...(group.children ?? []).filter(({ name }) => !named(offeredOwn, name))];
    return { ...spec, children: [...groups.filter(({ name }) => name !== OWN_GROUP), group] };
  });
  return [...specs, ...chosen.filter(({ name }) => !named(offered, name)).map((spec) => asOwn(spec, true))];
}

const marked = (nodes: Standard[], chosen: SpecNode[] | null | undefined): Standard[] =>
  nodes.map((node) => {
    const same = named(chosen, node.name);
    return { ...node, checked: !!same, ...(node.children && { children: marked(node.children, same?.children) }) };
  });

const asOwn = ({ name, children }: SpecNode, custom = !children): Standard => ({
  name,
  checked: true,
  custom,
  ...(children && { children: children.map((child) => asOwn(child)) }),
});

/** Chooses the last node of the path and all that it lies in, or drops it with all that lies in it. */
export function toggle(tree: Standard[], path: Standard[]): void {
  const node = path.at(-1)!;
  if (!node.checked) {
    for (const one of path) one.checked = true;
    return;
  }
  drop(node);
  for (const spec of tree) {
    for (const group of spec.children ?? []) if (group.children && !anyOf(group)) group.checked = false;
    if (!anyOf(spec)) spec.checked = false;
  }
}

const anyOf = ({ children }: Standard) => !!children?.some(({ checked }) => checked);

function drop(node: Standard): void {
  node.checked = false;
  node.children?.forEach(drop);
}

/** What is chosen, as products and offers store it. */
export const chosenOf = (tree: Standard[]): SpecTree =>
  tree
    .filter(({ checked }) => checked)
    .map(({ name, children }) => (children ? { name, children: chosenOf(children) } : { name }));

const bare = (tree: SpecTree): SpecTree =>
  tree.map(({ name, children }) => (children ? { name, children: bare(children) } : { name }));

export const isChosen = (tree: Standard[], chosen: SpecTree): boolean =>
  JSON.stringify(chosenOf(tree)) === JSON.stringify(bare(chosen));
