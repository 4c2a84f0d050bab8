import type { ExchangeRow } from '../../../api/after-sale';
import type { SpecEntry, SpecGroup } from '../../shared/goods/spec-grid';
import type { ShownOrder, ShownRow } from '../orders/shown-order';

/** Pieces by the combination of specs (`SpecEntry.value`) that goes out in place of a row. Empty ones stand for none. */
export type Replacement = ReadonlyMap<string, number | ''>;

export interface ChosenSpec {
  spec: SpecEntry;
  pieces: number;
}

/** What is chosen of a grid, in its order. */
export const chosenSpecs = (grid: SpecGroup[], replacement: Replacement): ChosenSpec[] =>
  grid.flatMap(({ subSize }) =>
    subSize.flatMap((spec) => {
      const pieces = Number(replacement.get(spec.value) ?? 0);
      return pieces ? [{ spec, pieces }] : [];
    }),
  );

const sumOf = (chosen: ChosenSpec[]): number => chosen.reduce((sum, { pieces }) => sum + pieces, 0);

/** Why a row can't be exchanged for what is chosen; nothing when it can. Where no stock is known, any amount may be there. */
export function replacementProblem(chosen: ChosenSpec[], most: number): string | undefined {
  if (chosen.some(({ spec, pieces }) => Number(spec.inventoryAmount) && Number(spec.inventoryAmount) < pieces)) {
    return '库存数量不足，请输入正确数量';
  }
  const sum = sumOf(chosen);
  if (!sum) return '请输入数量';
  return sum > most ? '请输入正确数量' : undefined;
}

/** The rows that can be exchanged: the one that was chosen, or all that nothing has happened to. */
export const exchangeableRows = ({ orderRowList }: Pick<ShownOrder, 'orderRowList'>, rowId?: string): ShownRow[] =>
  orderRowList.filter((row) => (rowId ? row.rowId === rowId : Number(row.afterSaleState ?? 0) === 0));

export const exchangeRow = ({ rowId }: ShownRow, chosen: ChosenSpec[]): ExchangeRow => ({
  rowId,
  exchangeNum: sumOf(chosen),
  exchangeList: chosen.map(({ spec: { inventoryId, value }, pieces }) => ({
    ...(inventoryId !== undefined && { inventoryId }),
    goodsAmount: pieces,
    productStandard: value,
  })),
});

/** A grid with what is chosen of it. Others know each group by its spec's name, too. */
export const withAmounts = (grid: SpecGroup[], replacement: Replacement): object[] =>
  grid.map(({ name, subSize }) => ({
    key: name && Object.keys(JSON.parse(subSize[0]?.value ?? '{}'))[0],
    name,
    subSize: subSize.map((spec) => ({ ...spec, amount: replacement.get(spec.value) ?? '' })),
  }));
