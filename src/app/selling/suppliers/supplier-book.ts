import { inject, Injectable } from '@angular/core';
import type { ChangedSupplier, ProductSupplier } from '../../../api/suppliers';
import { type ApiResult, mapped, succeeded } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import type { Comparison } from '../../core/requests/once-only';
import { type SupplierForm, changedSupplier, newSupplier } from './supplier-form';

const PATH = 'product/productsuppliermanagement';

const coded = (suppliers: ProductSupplier[], code: string) =>
  suppliers.find(({ supplierCode }) => supplierCode === code);

/** The suppliers whom the user has noted. A code stands for one of them, but the platform finds them by their names. */
@Injectable({ providedIn: 'root' })
export class SupplierBook {
  private readonly http = inject(HttpUtil);
  /** What a supplier was called on a form since it was opened: the platform may have him by any of these names. */
  private readonly names = new WeakMap<SupplierForm, Set<string>>();

  /** Notes a new supplier, or what the form says of a known one. */
  save(form: SupplierForm, known?: ProductSupplier): Promise<ApiResult<unknown>> {
    const names = this.names.get(form) ?? new Set(known && [known.supplierName]);
    this.names.set(form, names.add(form.getRawValue().supplierName));
    const comparison: Comparison<ProductSupplier, ProductSupplier[], ProductSupplier> = {
      of: form,
      see: () => this.called([...names]),
      // A known one who keeps his code can be told the same once more.
      made: ({ supplierCode }, now, before) => (!coded(before, supplierCode) && coded(now, supplierCode)) || false,
      corrected: (made) => this.change(changedSupplier(form, made)),
      ...(!known && { unseen: null }),
    };
    return known
      ? this.http.doOnce(`${PATH}/updateproductsupplierbysupplierid`, changedSupplier(form, known), comparison)
      : this.http.doOnce(`${PATH}/addproductsupplier`, newSupplier(form, this.http.viewer()), comparison);
  }

  delete({ supplierName, supplierCode, parentCompanyId }: ProductSupplier): Promise<ApiResult<unknown>> {
    const request = { userId: this.http.viewer(), supplierCode, parentCompanyId };
    return this.http.doOnce(`${PATH}/deleteproductsupplierbysupplierid`, request, async () =>
      mapped(await this.called([supplierName]), (found) => !coded(found, supplierCode)),
    );
  }

  private change(changes: ChangedSupplier): Promise<ApiResult<unknown>> {
    const { supplierName, supplierCode, oldSupplierCode } = changes;
    return this.http.doOnce(`${PATH}/updateproductsupplierbysupplierid`, changes, async () =>
      mapped(
        await this.called([supplierName]),
        (now) => supplierCode !== oldSupplierCode && !!coded(now, supplierCode),
      ),
    );
  }

  private async called(names: string[]): Promise<ApiResult<ProductSupplier[]>> {
    const found: ProductSupplier[] = [];
    for (const searchTerm of names) {
      const search = { userId: this.http.viewer(), searchTerm, pageNum: 1, pageSize: 50 };
      const rows = await this.http.getData(`${PATH}/selectproductsupplier`, search);
      if (!rows.success) return rows;
      found.push(...rows.data);
    }
    return succeeded(found);
  }
}
