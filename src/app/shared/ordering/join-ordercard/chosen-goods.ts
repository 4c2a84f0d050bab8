import { computed, linkedSignal, type Signal, untracked } from '@angular/core';
import type { TruckGoods, TruckItem } from '../../../../api/order';
import { PriceMode } from '../../../../api/product';
import { isSoldBy } from '../../goods/price-mode';
import type { PreparedItem } from '../../goods/prepared-item';
import { compactSpec, stockOf } from '../../goods/spec-text';
import { offeredPrice, orderedPieces } from '../ordered-pieces';
import { type Combination, ofGrid } from './combination';
import { type Count, type Counts, piecesByValues, stillThere, withCount } from './counts';
import { offerPrices } from './offer-details';
import { offered, ofPriceTree } from './price-tree';

/** An offer, or an item of the cart, where `companyId` is the buyer. */
export type Orderable = PreparedItem & Partial<Pick<TruckItem, 'itemCompanyId' | 'goodsCompanyId' | 'truckId'>>;

/** What is chosen of an item, and what it comes to. */
export class ChosenGoods {
  constructor(
    readonly item: Signal<Orderable>,
    /** The rows that the cart has of it. */
    private readonly sizeList: Signal<TruckGoods[]>,
  ) {}

  /** What belongs to the item and not to a record of it hangs on this alone. */
  readonly itemId = computed(() => this.item().itemId);

  /** Each combination has a price of its own. */
  readonly isSpecificationPrice = computed(() => isSoldBy(PriceMode.SPEC_PRICE, this.item()));
  /** Orders are limited by the stock. */
  readonly isLimited = computed(() => Number(this.item().inventoryLimit) === 2);
  readonly prices = computed(() => offerPrices(this.item()));
  readonly priceTree = computed(() => (this.isSpecificationPrice() ? offered(this.prices().allStandardPrice) : []));

  private readonly combinations = computed((): Combination[] => {
    if (!this.isSpecificationPrice()) return ofGrid(this.item().sizeArray);
    // What lies in the cart keeps the price that it has there.
    const inCart = new Map(this.sizeList().map((row) => [compactSpec(row.productStandard), Number(row.price)]));
    const stock = this.item().inventoryList ?? [];
    return ofPriceTree(this.priceTree(), this.isLimited() ? stock : undefined).map((combination) => ({
      ...combination,
      price:
        Number(stockOf(stock, Object.values(combination.specs))?.price) ||
        inCart.get(combination.productStandard) ||
        combination.price,
    }));
  });
  /** By `productStandard`. */
  readonly byStandard = computed(() => new Map(this.combinations().map((one) => [one.productStandard, one])));

  private readonly counts = linkedSignal<{ itemId: string; combinations: Combination[] }, Counts>({
    source: () => ({ itemId: this.itemId(), combinations: this.combinations() }),
    computation: ({ itemId, combinations }, before) =>
      before?.source.itemId === itemId ? stillThere(before.value, combinations) : untracked(() => this.countsInCart()),
  });

  /** By values: "红", and "红  M". */
  readonly pieces = computed(() => piecesByValues(this.combinations(), this.counts()));
  /** As the cart has them: every combination that was touched, with 0 for what was given up. */
  readonly rows = computed(() =>
    this.combinations().flatMap(({ productStandard, price }): TruckGoods[] => {
      const count = this.counts().get(productStandard);
      return count === undefined ? [] : [{ productStandard, goodsAmount: Number(count), ...(price && { price }) }];
    }),
  );
  readonly ordered = computed(() => this.rows().filter(({ goodsAmount }) => goodsAmount));
  readonly orderSumAmount = computed(() => this.ordered().reduce((sum, { goodsAmount }) => sum + goodsAmount, 0));

  readonly listedPrice = computed(() => offeredPrice(this.item()));
  private readonly cost = computed(() => orderedPieces(this.item(), this.ordered()));
  readonly sumPrice = computed(() => this.cost().sumPrice);
  /** Of each piece, where the combinations have no prices of their own. A batch sale shows what it begins with. */
  readonly price = computed(() => {
    const { priceList } = this.item();
    const isUntouched = !this.orderSumAmount() && isSoldBy(PriceMode.BATCH, this.item());
    return (isUntouched && Number(priceList?.[0]?.priceValue)) || this.cost().price;
  });

  count({ productStandard }: Combination): Count {
    return this.counts().get(productStandard) ?? '';
  }

  set(combination: Combination, count: Count): void {
    this.counts.update((counts) => withCount(counts, combination, count));
  }

  clear(): void {
    this.counts.set(new Map());
  }

  private countsInCart(): Counts {
    return this.sizeList().reduce<Counts>((counts, { productStandard, goodsAmount }) => {
      const combination = this.byStandard().get(compactSpec(productStandard));
      return combination ? withCount(counts, combination, Number(goodsAmount)) : counts;
    }, new Map());
  }
}
