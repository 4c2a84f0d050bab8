import type { GoodsClass } from '../../../api/commons';
import type { CategoryChoice } from '../../core/picked';

/** A class of the first level with those chosen below it, in the order of the taps. */
export interface ChosenClass extends GoodsClass {
  childList: GoodsClass[];
}

const isNot =
  ({ value }: GoodsClass) =>
  (other: GoodsClass): boolean =>
    other.value !== value;

/** Adds a class once. One of the second level needs the one above it. */
export const withClass = (chosen: ChosenClass[], added: GoodsClass): ChosenClass[] => {
  if (!added.parent) return chosen.every(isNot(added)) ? [...chosen, { ...added, childList: [] }] : chosen;
  return chosen.map((row) =>
    row.name === added.parent && row.childList.every(isNot(added))
      ? { ...row, childList: [...row.childList, added] }
      : row,
  );
};

/** A class of the first level goes with those below it. */
export const withoutClass = (chosen: ChosenClass[], removed: GoodsClass): ChosenClass[] =>
  removed.parent
    ? chosen.map((row) => ({ ...row, childList: row.childList.filter(isNot(removed)) }))
    : chosen.filter(isNot(removed));

export function choiceOf(chosen: ChosenClass[]): CategoryChoice {
  const all = chosen.flatMap((row) => [row, ...row.childList]);
  return {
    lastbtnname: all.map(({ name }) => name).join(','),
    lastbtnvalue: all.map(({ value }) => value).join(','),
    index: 1,
  };
}
