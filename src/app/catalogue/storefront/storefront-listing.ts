import { ListingFilter, type PriceBand } from '../listing/listing-filter';
import { Listing } from '../listing/listing';
import type { ListingQuery, ListingRequest, SortKey, Sorting } from '../listing/listing-query';
import { type ApiResult, succeeded } from '../../core/api-result';
import { loadFailure } from '../../core/reason-of';
import type { ListedItem } from '../../../api/product';

/** The seller whose goods are listed: a supplier by his code, or a studio by its company's id. */
export type SellerKey = { supplierCode: string } | { studioId: string };

/** Prices are whole here, and a typed one takes the place of the band. */
export class StorefrontFilter extends ListingFilter {
  override readonly wholePrices = true;

  override selectPrice(band: PriceBand): void {
    if (band.selected) this.clearPrices();
    else super.selectPrice(band);
  }

  override typePrice(): void {
    for (const band of this.priceList) band.selected = false;
  }
}

/** Whether each column of the sort bar has the lowest first. A tap turns its own column round. */
const directionsAtFirst = (): Record<SortKey, boolean> => ({ time: false, sales: true, price: true });

const orderNames = { time: 'itemModifyDateOrder', sales: 'salesOrder', price: 'priceOrder' } as const;

export function storefrontRequest(seller: SellerKey, query: ListingQuery): ListingRequest {
  const { sorting, goodsClass, priceDown, priceUp } = query;
  const { key, ascending }: Sorting = sorting ?? { key: 'time', ascending: false };
  return {
    path: 'product/spottradeditem/itemsearch',
    params: {
      goodsClass,
      ...(priceDown !== null && { priceLow: Number(priceDown) }),
      ...(priceUp !== null && { priceUp: Number(priceUp) }),
      [orderNames[key]]: ascending ? 'INCREASE' : 'DECREASE',
      ...('studioId' in seller ? { companyId: seller.studioId } : seller),
    },
  };
}

/** The goods of one seller, the newest first. */
export class StorefrontListing extends Listing {
  override readonly endText = '没有更多内容';
  protected override readonly visitor = '';
  private directions = directionsAtFirst();

  constructor(private readonly seller: () => SellerKey | undefined) {
    super(seller, 10, (query) => storefrontRequest(seller()!, query), 'empty page');
  }

  override get emptyText(): string {
    return this.endText;
  }

  override typeSelete(key: SortKey): void {
    this.directions[key] = !this.directions[key];
    this.sorting = { key, ascending: this.directions[key] };
    this.showAllProduct();
  }

  protected override begin(): void {
    this.filter = new StorefrontFilter();
    this.directions = directionsAtFirst();
    this.sorting = { key: 'time', ascending: false };
  }

  protected override async ask(
    ...page: [pageNum: number, pageSize: number, query: ListingQuery]
  ): Promise<ApiResult<ListedItem[]>> {
    // Without a seller the platform would list the goods of all.
    if (!this.seller()) return succeeded([]);
    const answer = await super.ask(...page);
    if (!answer.success) void this.dialogs.showToast(loadFailure(answer));
    return answer;
  }
}
