import type { TruckGoods } from '../../../../api/order';
import { compactSpec } from '../../goods/spec-text';

/** What the user has changed of an item in the cart. */
export interface CartEditDiff {
  change: TruckGoods[];
  add: TruckGoods[];
  delete: TruckGoods[];
}

/** What leads from the rows in the cart to the chosen ones, 0 for what is given up. Rows of other combinations stay. */
export function cartEditDiff(inCart: TruckGoods[], chosen: TruckGoods[]): CartEditDiff {
  const wanted = new Map(chosen.map(({ productStandard, goodsAmount }) => [productStandard, goodsAmount]));
  const known = inCart.map((row) => ({ row, standard: compactSpec(row.productStandard) }));
  return {
    change: known.flatMap(({ row, standard }) => {
      const goodsAmount = wanted.get(standard);
      return goodsAmount && goodsAmount !== Number(row.goodsAmount) ? { ...row, goodsAmount } : [];
    }),
    add: chosen.filter(
      ({ productStandard, goodsAmount }) => goodsAmount && !known.some(({ standard }) => standard === productStandard),
    ),
    delete: known.filter(({ standard }) => wanted.get(standard) === 0).map(({ row }) => row),
  };
}

/** The rows in the cart after a part of an edit has been saved. One that was just added has no id yet. */
export function afterEdit(inCart: TruckGoods[], { change, delete: gone }: CartEditDiff): TruckGoods[] {
  const isLike = (row: TruckGoods) => (other: TruckGoods) =>
    compactSpec(other.productStandard) === compactSpec(row.productStandard);
  return inCart.filter((row) => !gone.some(isLike(row))).map((row) => change.findLast(isLike(row)) ?? row);
}
