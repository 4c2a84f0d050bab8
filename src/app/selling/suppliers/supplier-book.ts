import { inject, Injectable } from '@angular/core';
import type { ChangedSupplier, ProductSupplier } from '../../../api/suppliers';
import { type ApiResult, mapped, succeeded } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';

const PATH = 'product/productsuppliermanagement';

/** What a seller writes into such a record himself: two that have it in common are one. */
const written = ['supplierName', 'contactPhone', 'paymentBank', 'paymentAccount', 'bankAccountName'] as const;

/** The suppliers whom the user has noted. A code stands for one of them. */
@Injectable({ providedIn: 'root' })
export class SupplierBook {
  private readonly http = inject(HttpUtil);

  add(supplier: ProductSupplier): Promise<ApiResult<unknown>> {
    return this.http.doOnce(`${PATH}/addproductsupplier`, supplier, async () =>
      mapped(await this.find(supplier.supplierCode), (found) =>
        written.every((name) => (found?.[name] ?? '') === (supplier[name] ?? '')),
      ),
    );
  }

  /** The same changes once more do no harm, unless they have given him another code. */
  change(changes: ChangedSupplier): Promise<ApiResult<unknown>> {
    const { supplierCode, oldSupplierCode } = changes;
    return this.http.doOnce(`${PATH}/updateproductsupplierbysupplierid`, changes, async () =>
      supplierCode === oldSupplierCode ? succeeded(false) : this.lacks(oldSupplierCode),
    );
  }

  delete({ supplierCode, parentCompanyId }: ProductSupplier): Promise<ApiResult<unknown>> {
    const request = { userId: this.http.viewer(), supplierCode, parentCompanyId };
    return this.http.doOnce(`${PATH}/deleteproductsupplierbysupplierid`, request, () => this.lacks(supplierCode));
  }

  private async lacks(supplierCode: string): Promise<ApiResult<boolean>> {
    return mapped(await this.find(supplierCode), (found) => !found);
  }

  private async find(searchTerm: string): Promise<ApiResult<ProductSupplier | undefined>> {
    const search = { userId: this.http.viewer(), searchTerm, pageNum: 1, pageSize: 50 };
    const rows = await this.http.getData(`${PATH}/selectproductsupplier`, search);
    return mapped(rows, (found) => found.find(({ supplierCode }) => supplierCode === searchTerm));
  }
}
