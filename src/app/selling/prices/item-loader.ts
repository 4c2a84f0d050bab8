import { inject, Injectable } from '@angular/core';
import { type ApiResult, failed, mapped, succeeded } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { ServerConstants } from '../../core/server-constants';
import type { Place } from '../../shared/regions/place-field';
import { SellingConstants } from '../selling-constants';
import {
  copyOf,
  type CurrentItem,
  endAfter,
  newItem,
  type OfferedProduct,
  readItem,
  usualRebates,
} from './current-item';
import { latestThemes } from './theme-choice';

/** Days on sale where the platform names no other number. */
const USUAL_DAYS = 10;

/** What the platform or the seller's company has set for new offers. */
export interface UsualItem {
  rebates: Partial<CurrentItem>;
  place: Place;
  endDate: string;
}

/** The offers with which the page of prices begins. */
@Injectable({ providedIn: 'root' })
export class ItemLoader {
  private readonly http = inject(HttpUtil);
  private readonly serverConstants = inject(ServerConstants);
  private readonly constants = inject(SellingConstants);

  async stored(itemId: string, isCopy: boolean): Promise<ApiResult<CurrentItem>> {
    const reply = await this.http.getData('product/spottradeditem/queryitembyid', { itemId });
    return mapped(reply, (item) => (isCopy ? copyOf(readItem(item)) : readItem(item)));
  }

  /** Here at once: what the platform says of new offers comes later. */
  fresh(product: OfferedProduct): ApiResult<CurrentItem> {
    const user = this.http.getUserAccess();
    return user ? succeeded({ ...newItem(product, user, USUAL_DAYS), thematicId: latestThemes().item }) : failed();
  }

  /** With what new offers begin that are on sale from then on. What the platform doesn't tell is left out. */
  async usual(startDate: string): Promise<ApiResult<UsualItem>> {
    const [constants, shelf, studio] = await Promise.all([
      this.constants.getProductConstant(),
      this.serverConstants.json<{ display_interval?: number }>('ITEM_SHELF'),
      this.http.getData('company/studio/checkstudiobycompanyid', {
        companyId: this.http.getUserAccess()?.companyId ?? '',
      }),
    ]);
    const { province = '', city = '' } = studio.success ? studio.data : {};
    return succeeded({
      rebates: constants.success ? usualRebates(constants.data) : {},
      place: { province, city, region: '' },
      endDate: endAfter(Number(shelf?.display_interval) || USUAL_DAYS, startDate),
    });
  }
}
