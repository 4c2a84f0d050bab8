import type { SpotGoodsClass } from '../../../api/commons';

export interface PriceBand {
  priceDown: number;
  /** Missing for the band without an upper bound. */
  priceUp: number | null;
  selected: boolean;
}

/** What the filter panel has chosen: a price range and a class of goods, each at most once. */
export class ListingFilter {
  /** Price bounds, from a band or as typed. */
  priceDown: number | string | null = null;
  priceUp: number | string | null = null;
  readonly priceList: PriceBand[] = [
    { priceDown: 0, priceUp: 70, selected: false },
    { priceDown: 70, priceUp: 150, selected: false },
    { priceDown: 150, priceUp: null, selected: false },
  ];
  /** Prices are typed without a point. */
  readonly wholePrices: boolean = false;

  /** Values of the chosen classes, level by level. */
  firstClass = '';
  secondClass = '';
  thirdClass = '';
  secondClassList: SpotGoodsClass[] = [];
  thirdClassList: SpotGoodsClass[] = [];
  /** A class that was chosen outside the panel. */
  private otherClass = '';

  /** The deepest chosen class: the one that goods are listed by. */
  get classValue(): string {
    return this.thirdClass || this.secondClass || this.firstClass || this.otherClass;
  }

  /** Something is chosen in the panel. */
  get isUsed(): boolean {
    return !!(this.firstClass || this.priceDown || this.priceUp);
  }

  selectPrice(band: PriceBand): void {
    for (const each of this.priceList) each.selected = each === band;
    this.priceDown = band.priceDown;
    this.priceUp = band.priceUp;
  }

  /** A bound was typed. The band stays marked. */
  typePrice(): void {}

  /** Chooses a class of the first level, or gives the chosen one up. The same holds for the levels below. */
  getSecondClass({ value, childList }: SpotGoodsClass): void {
    const given = this.firstClass === value;
    this.clearClasses();
    if (given) return;
    this.firstClass = value;
    this.secondClassList = childList ?? [];
  }

  getThirdClass({ value, childList }: SpotGoodsClass): void {
    const given = this.secondClass === value;
    this.thirdClass = '';
    this.secondClass = given ? '' : value;
    this.thirdClassList = given ? [] : (childList ?? []);
    // Both columns close: the class above is all that stays.
    if (given) this.secondClassList = [];
  }

  getClass({ value }: SpotGoodsClass): void {
    this.thirdClass = this.thirdClass === value ? '' : value;
  }

  /** Takes a class that was chosen outside the panel, in place of the panel's own. */
  setClass(value: string): void {
    this.clearClasses();
    this.otherClass = value;
  }

  resetFilter(): void {
    this.clearClasses();
    this.clearPrices();
  }

  protected clearPrices(): void {
    this.priceDown = this.priceUp = null;
    for (const band of this.priceList) band.selected = false;
  }

  private clearClasses(): void {
    this.firstClass = this.secondClass = this.thirdClass = this.otherClass = '';
    this.secondClassList = [];
    this.thirdClassList = [];
  }
}
