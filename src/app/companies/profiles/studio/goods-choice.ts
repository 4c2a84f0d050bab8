import type { GoodsClass } from '../../../../api/commons';
import type { ItemSearchQuery } from '../../../../api/product';

export type GoodsOrder = 'salesOrder' | 'priceOrder' | 'cycleOrder';

/** What is typed as a bound: digits, or nothing. */
type Bound = 'priceLow' | 'priceUp' | 'cycleLow' | 'cycleUp';

/** By what a buyer has sorted and narrowed a studio's goods. */
export class GoodsChoice {
  /** Without one the goods come in the platform's own order. */
  order?: GoodsOrder;
  /** Which way each key sorted last: a further tap turns it, also when others were used in between. */
  private readonly ascending: Partial<Record<GoodsOrder, boolean>> = {};

  /** A class of the first level, or some below it. */
  bigClass?: GoodsClass;
  readonly smallClasses = new Set<string>();
  readonly ages = new Set<string>();
  /** 1 to 4, from spring on. */
  season = 0;
  bounds: Partial<Record<Bound, string>> = {};
  private wasCleared = false;

  get isNarrowed(): boolean {
    return !!(this.bigClass || this.ages.size || this.season || Object.values(this.bounds).some(Number));
  }

  /** The first tap on a key brings the highest to the top. */
  sortBy(order: GoodsOrder | undefined): void {
    this.order = order;
    if (order) this.ascending[order] = this.ascending[order] === false;
  }

  /** Undefined for a key that isn't the chosen one. */
  direction(order: GoodsOrder): 'up' | 'down' | undefined {
    if (order !== this.order) return undefined;
    return this.ascending[order] ? 'up' : 'down';
  }

  chooseClass(tapped: GoodsClass): void {
    this.bigClass = this.bigClass === tapped ? undefined : tapped;
    this.smallClasses.clear();
  }

  chooseSeason(tapped: number): void {
    this.season = this.season === tapped ? 0 : tapped;
  }

  toggle(chosen: Set<string>, tapped: string): void {
    if (!chosen.delete(tapped)) chosen.add(tapped);
  }

  /** Everything but the order. */
  clear(): void {
    this.bigClass = undefined;
    this.smallClasses.clear();
    this.ages.clear();
    this.season = 0;
    this.bounds = {};
    this.wasCleared = true;
  }

  /** As the platform takes it. What isn't chosen is left out, or empty once everything was cleared. */
  query(): Partial<ItemSearchQuery> {
    const small = (this.bigClass?.childList ?? []).filter(({ value }) => this.smallClasses.has(value));
    const goodsClass = small.length ? small.map(({ value }) => value).join(',') : this.bigClass?.value;
    const bounds = Object.entries(this.bounds).filter(([, bound]) => Number(bound));
    return {
      ...(this.order && { [this.order]: this.ascending[this.order] ? 'INCREASE' : 'DECREASE' }),
      ...(this.wasCleared && { goodsClass: '', ageRange: '', season: '' }),
      ...(goodsClass && { goodsClass }),
      ...(this.ages.size && { ageRange: [...this.ages].join(',') }),
      ...(this.season && { season: this.season }),
      ...Object.fromEntries(bounds.map(([name, bound]) => [name, Number(bound)])),
    };
  }
}
