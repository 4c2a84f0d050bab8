import { computed, linkedSignal, type Signal, untracked } from '@angular/core';
import type { TruckGoods, TruckItem } from '../../../../api/order';
import { isSoldBy, listedPrice, PriceMode } from '../../goods/price-mode';
import type { PreparedItem } from '../../goods/prepared-item';
import { compactSpec } from '../../goods/spec-text';
import { tierPrice } from '../../goods/tier-price';
import { money } from '../../text/numbers';
import { type Combination, ofGrid } from './combination';
import { type Count, type Counts, piecesByValues, withCount } from './counts';
import { inviterPrice, offerPrices } from './offer-details';
import { offered, ofPriceTree } from './price-tree';

/** An offer, or an item of the cart, where `companyId` is the buyer. */
export type Orderable = PreparedItem & Partial<Pick<TruckItem, 'itemCompanyId' | 'goodsCompanyId' | 'truckId'>>;

/** What is chosen of an item, and what it comes to. */
export class ChosenGoods {
  constructor(
    private readonly offer: Signal<Orderable>,
    /** The rows that the cart has of it. */
    private readonly sizeList: Signal<TruckGoods[]>,
    private readonly inviterData: Signal<string | undefined>,
  ) {}

  /** What belongs to the item and not to a record of it hangs on this alone. */
  readonly itemId = computed(() => this.offer().itemId);
  /** The price of an invitation wins over all others. */
  private readonly divide = computed(() => inviterPrice(this.inviterData()));
  readonly item = computed(() => ({ ...this.offer(), ...(this.divide() && { showPrice: this.divide() }) }));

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
    const stock = this.isLimited() ? (this.item().inventoryList ?? []) : undefined;
    return ofPriceTree(this.priceTree(), stock).map((combination) => ({
      ...combination,
      price: inCart.get(combination.productStandard) || combination.price,
    }));
  });
  /** By `productStandard`. */
  readonly byStandard = computed(() => new Map(this.combinations().map((one) => [one.productStandard, one])));

  private readonly counts = linkedSignal<string, Counts>({
    source: this.itemId,
    computation: () => untracked(() => this.countsInCart()),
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

  /** The price that the item is offered at. Its tiers may know a better one. */
  readonly listedPrice = computed(
    () => this.divide() ?? (Number(listedPrice(this.item())) || Number(this.item().showPrice)),
  );
  /** Of each piece, where the combinations have no prices of their own. */
  readonly price = computed(() => {
    const { priceList, ...item } = this.item();
    const amount = this.orderSumAmount();
    // A batch sale shows what it begins with.
    const first = !amount && isSoldBy(PriceMode.BATCH, item) ? priceList?.[0]?.priceValue : undefined;
    return this.divide() ?? tierPrice({ ...item, priceList }, amount) ?? first ?? this.listedPrice();
  });
  readonly sumPrice = computed(() => {
    const sum = this.ordered().reduce(
      (sum, { goodsAmount, price }) => sum + goodsAmount * Number(price ?? this.price()),
      0,
    );
    // No crumbs of a cent.
    return Number(money(sum));
  });

  count({ productStandard }: Combination): Count {
    return this.counts().get(productStandard) ?? '';
  }

  set(combination: Combination, count: Count): void {
    this.counts.update((counts) => withCount(counts, combination, count));
  }

  private countsInCart(): Counts {
    return this.sizeList().reduce<Counts>((counts, { productStandard, goodsAmount }) => {
      const combination = this.byStandard().get(compactSpec(productStandard));
      return combination ? withCount(counts, combination, Number(goodsAmount)) : counts;
    }, new Map());
  }
}
