import { inject, Injectable } from '@angular/core';
import { type ApiResult, failed, mapped, succeeded } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { ServerConstants } from '../../core/server-constants';
import { SellingConstants } from '../selling-constants';
import { copyOf, type CurrentItem, newItem, type OfferedProduct, readItem, usualRebates } from './current-item';
import { latestThemes } from './theme-choice';

/** Days on sale where the platform names no other number. */
const USUAL_DAYS = 10;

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

  /** What the platform doesn't tell stays open: the seller fills it in. */
  async fresh(product: OfferedProduct): Promise<ApiResult<CurrentItem>> {
    const user = this.http.getUserAccess();
    if (!user) return failed();
    const [constants, shelf, studio] = await Promise.all([
      this.constants.getProductConstant(),
      this.serverConstants.json<{ display_interval?: number }>('ITEM_SHELF'),
      this.http.getData('company/studio/checkstudiobycompanyid', { companyId: user.companyId ?? '' }),
    ]);
    const { province, city } = studio.success ? studio.data : {};
    return succeeded({
      ...newItem(product, user, Number(shelf?.display_interval) || USUAL_DAYS),
      ...(constants.success && usualRebates(constants.data)),
      ...{ province, city, thematicId: latestThemes().item },
    });
  }
}
