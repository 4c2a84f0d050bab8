import { computed, signal } from '@angular/core';
import { splicingName } from '../../goods/spec-text';
import type { ChosenGoods } from './chosen-goods';
import { levelsAlong } from './price-tree';

/** The way through a price tree to the one combination whose pieces are counted. */
export class PricePath {
  constructor(private readonly chosen: ChosenGoods) {}

  /** The place of the chosen value on each level, the first where there is none. */
  private readonly listActiveIndexList = signal<number[]>([]);
  private readonly levels = computed(() => levelsAlong(this.chosen.priceTree(), this.listActiveIndexList()));

  /** The values of each level, with the pieces that are chosen below them. */
  readonly specificationPriceList = computed(() =>
    this.levels().map(({ nodes, active }, level) => {
      const above = this.levels()
        .slice(0, level)
        .map((one) => one.active.name);
      return {
        specifications: nodes[0].specifications,
        list: nodes.map(({ name, imgUrl }) => ({
          name,
          imgUrl,
          isChecked: name === active.name,
          choicedNum: this.chosen.pieces().get(splicingName([...above, name])) ?? 0,
        })),
      };
    }),
  );

  /** Where it ends. Nothing without a tree. */
  readonly combination = computed(() => {
    const specs = this.levels().map(({ active }) => [active.specifications, active.name]);
    return this.chosen.byStandard().get(JSON.stringify(Object.fromEntries(specs)));
  });

  /** Chooses a value, and below it the first one of each level. */
  specificationsItemClick(level: number, index: number): void {
    this.listActiveIndexList.update((places) => Object.assign(places.slice(0, level), { [level]: index }));
  }
}
