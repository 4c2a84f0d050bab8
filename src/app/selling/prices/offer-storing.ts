import { inject, Injectable } from '@angular/core';
import type { ItemRequest, SellerItem } from '../../../api/selling';
import type { UserAccess } from '../../../api/user';
import { type ApiResult, failed, mapped, mayBeDone, succeeded } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { listedPrice } from '../../shared/goods/price-mode';
import { parseDate } from '../../shared/text/dates';
import { ItemState } from '../codes';
import type { CurrentItem } from './current-item';
import { itemRequest } from './item-request';

/** What the platform has of an offer that is written, or of the product that a new one is for. */
interface SeenOffers {
  itemIds: string[];
  /** The offer itself, or those that the product has got since. */
  offers: SellerItem[];
}

const isOpen = ({ itemState }: SellerItem): boolean => [ItemState.DRAFT, ItemState.REFUSED].includes(Number(itemState));

/** Which price the platform shows of an offer in tiers is its own choice. */
const priceOf = (item: SellerItem | ItemRequest): number =>
  Number(item.priceList?.[0]?.priceValue || listedPrice({ ...item, priceMode: Number(item.priceMode) }) || 0);

const startOf = ({ startDate }: SellerItem | ItemRequest): number => parseDate(startDate ?? '')?.getTime() ?? 0;

/** A product's offers are known by these. Colleagues add some, too. */
const isAlike = (sent: ItemRequest, item: SellerItem): boolean =>
  Number(sent.priceMode) === Number(item.priceMode) &&
  priceOf(sent) === priceOf(item) &&
  startOf(sent) === startOf(item);

/** Has the platform store what a seller has set, also where an earlier try has arrived without an answer. */
@Injectable({ providedIn: 'root' })
export class OfferStoring {
  private readonly http = inject(HttpUtil);

  /** Keeps a draft, or has the offer reviewed. `writing` stands for what is set: a second new offer is another one. */
  store(
    item: CurrentItem,
    state: ItemState.DRAFT | ItemState.WAITING,
    user: UserAccess,
    writing: object,
  ): Promise<ApiResult<unknown>> {
    const request = itemRequest(item, state, user);
    const isNew = !item.itemId;
    return this.http.doOnce(pathOf(request), request, {
      of: writing,
      see: (before?: SeenOffers) => (isNew ? this.offersOf(item.productId, before) : this.stored(item.itemId!)),
      // A colleague has handed it in: storing it would take it off sale.
      unless: ({ offers: [offer] }) => (isNew || isOpen(offer) ? undefined : '该价格的状态已更新，请重新打开后核对'),
      // A draft that is there already is the same once more.
      made: (sent, { offers }, before) =>
        (isNew
          ? offers.find((offer) => isAlike(sent, offer))
          : offers.find((offer) => sent.itemState !== ItemState.DRAFT && !isOpen(offer) && isOpen(before.offers[0]))) ??
        false,
      corrected: (made) => this.correct(made, { ...request, itemId: made.itemId }),
    });
  }

  /** What waits for its review can't be changed: it is taken back first. */
  private async correct({ itemId }: SellerItem, request: ItemRequest): Promise<ApiResult<unknown>> {
    const now = await this.http.getData('product/spottradeditem/queryitembyid', { itemId });
    if (!now.success) return now;
    if (!isOpen(now.data)) {
      const isBack = async () => mapped(await this.stored(itemId), ({ offers }) => isOpen(offers[0]));
      const back = await this.http.doOnce('product/item/revokecheck', { itemId }, isBack);
      if (!back.success) return back;
    }
    return this.http.doOnce(pathOf(request), request, async () =>
      request.itemState === ItemState.DRAFT
        ? succeeded(false)
        : mapped(await this.stored(itemId), ({ offers }) => !isOpen(offers[0])),
    );
  }

  private async stored(itemId: string): Promise<ApiResult<SeenOffers>> {
    const item = await this.http.getData('product/spottradeditem/queryitembyid', { itemId });
    return mapped(item, (offer) => ({ itemIds: [itemId], offers: [offer] }));
  }

  private async offersOf(productId: string, before?: SeenOffers): Promise<ApiResult<SeenOffers>> {
    const product = await this.http.getData('product/product/queryproductbyid', { productId });
    if (!product.success) return product;
    const itemIds = (product.data.itemList ?? []).map(({ itemId }) => itemId);
    const offers: SellerItem[] = [];
    for (const itemId of before ? itemIds.filter((id) => !before.itemIds.includes(id)) : []) {
      const item = await this.http.getData('product/spottradeditem/queryitembyid', { itemId });
      if (item.success) offers.push(item.data);
      // Somebody has deleted it meanwhile, unless nobody can tell.
      else if (mayBeDone(item)) return failed();
    }
    return succeeded({ itemIds, offers });
  }
}

const pathOf = ({ itemState }: ItemRequest) =>
  itemState === ItemState.DRAFT ? 'product/spottradeditem/savedraft' : 'product/spottradeditem/savecheck';
