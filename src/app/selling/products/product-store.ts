import { inject, Injectable } from '@angular/core';
import type { Code } from '../../../api/call';
import type { ListedProduct, ProductRequest, SellerProduct } from '../../../api/selling';
import { type ApiResult, failed, mapped, succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { reasonOf } from '../../core/reason-of';
import { type Comparison, newcomer } from '../../core/requests/once-only';
import { ItemState } from '../codes';
import { resubmitted } from '../prices/item-request';
import { refusalText } from '../refusal-text';
import { Saved } from '../../shared/loading/saved';

const keyOf = ({ productId }: ListedProduct) => productId;

/** A company's products on the platform. */
@Injectable({ providedIn: 'root' })
export class ProductStore {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly saved = inject(Saved);

  /** An answer without a product counts as none. */
  async load(productId: string): Promise<ApiResult<SellerProduct>> {
    const reply = await this.http.getData('product/product/queryproductbyid', { productId });
    if (!reply.success) return reply;
    const { productId: id, productName = '', ...product } = reply.data;
    return id ? succeeded({ ...product, productId: id, productName }) : failed();
  }

  /** `writing` stands for what is described. Tells the seller what has become of it; gives its id, or nothing where it wasn't stored. */
  async save(product: ProductRequest, writing: object): Promise<string | undefined> {
    const reply = await this.dialogs.covered(() => this.send(product, writing));
    if (!reply.success) {
      void this.dialogs.showToast(reasonOf(reply, '保存出错'));
      return undefined;
    }
    this.saved.add('product');
    void this.dialogs.showToast('保存成功');
    return reply.data.productId ?? product.productId ?? '';
  }

  /** A new one that the platform has already, by a try whose answer was lost, becomes what the seller has now. */
  private send(product: ProductRequest, writing: object): Promise<ApiResult<Partial<SellerProduct>>> {
    const modify = (productId: string) => this.http.getData('product/product/modifyproduct', { ...product, productId });
    if (product.productId) return modify(product.productId);
    const { userId = '', companyId } = this.http.getUserAccess() ?? {};
    // Long enough for all products of a week: nobody promises the newest first.
    const latest = { salesOrder: '', productState: '', timeInterval: 7, pageNum: 1, pageSize: 200 } as const;
    const save: Comparison<ProductRequest, ListedProduct[], ListedProduct> = {
      of: writing,
      see: () => this.http.getData('product/product/queryproductlistbyself', { userId, companyId, ...latest }),
      made: (sent, now, before) =>
        newcomer(now, before, keyOf, ({ productName }) => productName.trim() === sent.productName.trim()),
      corrected: ({ productId }) => modify(productId),
      needs: 'productId',
      unseen: null,
    };
    return this.http.doOnce('product/product/addproduct', product, save);
  }

  /**
   * The first offer that buyers can order shows what the product has become, once the platform has looked at it again. The
   * rest of it stays as it is by now: its stock has gone down while the seller wrote.
   */
  async resubmitOffer({ itemList }: SellerProduct, product: ProductRequest): Promise<void> {
    const isOnSale = ({ itemState }: { itemState: Code }) => Number(itemState) === ItemState.ON_SALE;
    const offer = itemList?.find(isOnSale);
    if (!offer) return;
    const { itemId } = offer;
    const item = await this.http.getData('product/spottradeditem/queryitembyid', { itemId });
    if (item.success && !isOnSale(item.data)) return;
    const reply = item.success
      ? await this.http.doOnce('product/spottradeditem/savecheck', resubmitted(item.data, product), async () =>
          mapped(await this.http.getData('product/spottradeditem/queryitembyid', { itemId }), (now) => !isOnSale(now)),
        )
      : item;
    if (!reply.success) void this.dialogs.showToast(refusalText(reply, '修改失败'));
  }
}
