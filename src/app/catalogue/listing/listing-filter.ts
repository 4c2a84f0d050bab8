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

  /** Names of the chosen classes, level by level. */
  firstClass = '';
  secondClass = '';
  thirdClass = '';
  secondClassList: SpotGoodsClass[] = [];
  thirdClassList: SpotGoodsClass[] = [];
  /** Code of the deepest chosen class: the one that goods are listed by. */
  classValue = '';
  private firstClassValue = '';
  private secondClassValue = '';

  /** Something is chosen in the panel. */
  get isUsed(): boolean {
    return !!(this.firstClass || this.priceDown || this.priceUp);
  }

  selectPrice(band: PriceBand): void {
    for (const each of this.priceList) each.selected = each === band;
    this.priceDown = band.priceDown;
    this.priceUp = band.priceUp;
  }

  /** Chooses a class of the first level, or gives the chosen one up. The same holds for the levels below. */
  getSecondClass({ name, value, childList }: SpotGoodsClass): void {
    const given = this.firstClass === name;
    this.clearClasses();
    if (given) return;
    this.firstClass = name;
    this.firstClassValue = this.classValue = value;
    this.secondClassList = childList ?? [];
  }

  getThirdClass({ name, value, childList }: SpotGoodsClass): void {
    const given = this.secondClass === name;
    this.thirdClass = '';
    this.secondClass = given ? '' : name;
    this.secondClassValue = given ? '' : value;
    this.classValue = given ? this.firstClassValue : value;
    this.thirdClassList = given ? [] : (childList ?? []);
    // Both columns close: the class above is all that stays.
    if (given) this.secondClassList = [];
  }

  getClass({ name, value }: SpotGoodsClass): void {
    const given = this.thirdClass === name;
    this.thirdClass = given ? '' : name;
    this.classValue = given ? this.secondClassValue : value;
  }

  /** Takes a class that was chosen outside the panel, in place of the panel's own. */
  setClass(value: string): void {
    this.clearClasses();
    this.classValue = value;
  }

  resetFilter(): void {
    this.clearClasses();
    this.priceDown = this.priceUp = null;
    for (const band of this.priceList) band.selected = false;
  }

  private clearClasses(): void {
    this.firstClass = this.secondClass = this.thirdClass = '';
    this.firstClassValue = this.secondClassValue = this.classValue = '';
    this.secondClassList = [];
    this.thirdClassList = [];
  }
}
