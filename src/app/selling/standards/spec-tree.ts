import type { SpecNode } from '../../../api/product';
import { splicingName } from '../../shared/goods/spec-text';
import { readJson } from '../../shared/text/json';

// The specs of a product or an offer are a tree of three levels: a spec, its groups, and their values. What belongs
// together in two trees has the same name in the same place.

/** The group of the values that a seller has added himself. */
export const OWN_GROUP = '自定义规格项';
export const COLOUR_SPEC = '颜色';

export type SpecTree = SpecNode[];

export const named = <Node extends SpecNode>(nodes: Node[] | null | undefined, name: string): Node | undefined =>
  nodes?.find((node) => node.name === name);

/** Some calls send the tree as it is, others as JSON text. Nothing for what is no tree. */
export function readStandards(stored: string | SpecTree | null | undefined): SpecTree | undefined {
  const tree = typeof stored === 'string' ? readJson<SpecTree>(stored) : stored;
  return Array.isArray(tree) ? tree : undefined;
}

/** A copy without the groups of which no value was chosen, and without the specs that they were all of. */
export function deleteNoChildren(tree: SpecTree | null | undefined): SpecTree | undefined {
  if (!Array.isArray(tree)) return undefined;
  return structuredClone(tree).filter((spec) => {
    const groups = spec.children?.filter(({ children }) => children?.length !== 0);
    if (!groups || groups.length === spec.children!.length) return true;
    spec.children = groups;
    return groups.length > 0;
  });
}

/** Whether something was chosen of which there is nothing: nobody can order that. */
export const hasNoChildren = (tree: SpecTree): boolean =>
  tree.some(({ children }) => children && (!children.length || hasNoChildren(children)));

/** The values below these nodes, at whatever depth. */
export const getLeaves = (nodes: SpecNode[]): SpecNode[] =>
  nodes.flatMap((node) => (node.children ? getLeaves(node.children) : [node]));

/** From each spec to the names of its values. */
export const computedProductStanard = (tree: SpecTree): Record<string, string[]> =>
  Object.fromEntries(tree.map(({ name, children }) => [name, getLeaves(children ?? []).map((value) => value.name)]));

/** The values of each spec. */
export const getDataArr = (tree: SpecTree | null | undefined): SpecNode[][] =>
  (tree ?? []).flatMap(({ children }) => (children ? [getLeaves(children)] : []));

/** Every combination of the values, as stock rows name it. The values of the first spec change slowest. */
export function doExchange(values: SpecNode[][]): string[] {
  const [first = [], ...others] = values.filter(({ length }) => length).map((nodes) => nodes.map(({ name }) => name));
  return others.reduce(
    (texts, names) => texts.flatMap((text) => names.map((name) => splicingName([text, name]))),
    first,
  );
}

export const coloursOf = (tree: SpecTree | null | undefined): SpecNode[] =>
  getLeaves(named(tree, COLOUR_SPEC)?.children ?? []);

/** A copy whose colours have the pictures of the colours with the same names; others keep what they have. */
export function withPicturesOf(colours: SpecNode[], tree: SpecTree): SpecTree {
  const copy = structuredClone(tree);
  for (const colour of coloursOf(copy)) colour.imgUrl = named(colours, colour.name)?.imgUrl ?? colour.imgUrl ?? [];
  return copy;
}

/** How many of the colours have a picture, in words. */
export function picturesState(colours: SpecNode[]): '未上传' | '部分上传' | '全部上传' {
  const shown = colours.filter(({ imgUrl }) => imgUrl?.length);
  if (!shown.length) return '未上传';
  return shown.length < colours.length ? '部分上传' : '全部上传';
}

/**
 * What is chosen, in the order in which the platform offers it, for people to read. Own values and own specs follow; what
 * the platform offers no more is left out.
 */
export function inPlatformOrder(defaults: SpecTree, chosen: SpecTree): SpecTree {
  const offered = defaults.flatMap((spec) => {
    const same = named(chosen, spec.name);
    return same ? [{ name: spec.name, children: spec.children && groupsOf(spec.children, same.children) }] : [];
  });
  return [...offered, ...chosen.filter(({ name }) => !named(defaults, name))];
}

function groupsOf(defaults: SpecNode[], chosen: SpecNode[] | null | undefined): SpecNode[] {
  const own = named(chosen, OWN_GROUP);
  const places = own && !named(defaults, OWN_GROUP) ? [...defaults, own] : defaults;
  return places.flatMap((group) => {
    const same = named(chosen, group.name);
    if (!same || same === own) return same ?? [];
    return { name: group.name, children: group.children?.filter(({ name }) => named(same.children, name)) };
  });
}
