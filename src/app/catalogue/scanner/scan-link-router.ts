import { inject, Injectable } from '@angular/core';
import type { ListedItem } from '../../../api/product';
import { type ApiResult, failed, succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { ShortLinks } from '../../shared/sharing/short-links';
import { isShortLink, isWebEdition, type ScanTarget, sharedTarget, webEditionTarget } from './scanned-link';

const scanners = ['/spot-goods-second-page/qr-scan', '/spot-goods-second-page/barcode-scanner'];

/** The longest code that goods have. */
const CODE_LENGTH = 11;

/** The first goods whose codes begin like this, with the prices and hearts of whoever is looking. */
export const findByCode = (http: HttpUtil, productCode: string): Promise<ApiResult<ListedItem[]>> =>
  http.getData('product/spottradeditem/itemsearch', {
    productPayOrder: 'DECREASE',
    itemType: 2,
    productCode,
    pageNum: 1,
    pageSize: 10,
    userId: http.viewer() || undefined,
    collectFlag: true,
  });

function goodsTarget(found: ListedItem[], productCode: string): ScanTarget {
  const [{ itemId }, ...others] = found;
  if (!others.length) return { page: '/product/productDetail', query: { itemId, backHref: 'tabs/index' } };
  return { page: '/spot-goods-second-page/scan-result-product-list', query: { data: found, productCode } };
}

/** Finds out what a scanned text stands for: goods by their code, a page by its link, or just a text. */
@Injectable({ providedIn: 'root' })
export class ScanLinkRouter {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly shortLinks = inject(ShortLinks);

  /**
   * Opens what was scanned in the place of the scanner, unless the user has left that meanwhile. False when that can't
   * be found out: the user has been told.
   */
  async itemSearch(text: string): Promise<boolean> {
    const target = await this.targetOf(text).catch(() => failed());
    if (!scanners.some((page) => this.pages.isOpen(page))) return true;
    if (target.success) await this.pages.replaceWith(target.data.page, target.data.query);
    else await this.dialogs.showToast(reasonOf(target));
    return target.success;
  }

  private async targetOf(text: string): Promise<ApiResult<ScanTarget>> {
    const productCode = text.slice(0, CODE_LENGTH);
    const found = await findByCode(this.http, productCode);
    if (!found.success) return found;
    if (found.data.length) return succeeded(goodsTarget(found.data, productCode));
    const plainText: ScanTarget = { page: '/spot-goods-second-page/scan-result', query: { text } };
    return succeeded((await this.jumpPage(text)) ?? plainText);
  }

  /** The page behind a link. Nothing for what is no link of the platform. */
  private async jumpPage(text: string): Promise<ScanTarget | undefined> {
    const shared = sharedTarget(text);
    if (shared) return shared;
    if (!isShortLink(text)) return isWebEdition(text) ? webEditionTarget(text) : undefined;
    const link = await this.shortLinks.expand(text);
    return webEditionTarget(link) ?? sharedTarget(link);
  }
}
