/*
 * Fetches a supplier by his code and shows his name, market, address and phone number in a sheet.
 * The `supplier` signal is the whole state: the sheet is open while it holds one, and closing
 * means emptying it.
 */
import { Component, inject, signal } from '@angular/core';
import type { Supplier } from '../../../api/product';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { loadFailure } from '../../core/reason-of';
import { Sheet } from '../../shared/sheet';

/** From whom a seller has his goods, over the page. */
@Component({
  selector: 'app-supplier-sheet',
  imports: [Sheet],
  template: `
    <app-sheet [isOpen]="!!supplier()" (closed)="close()">
      <ng-template>
        @if (supplier(); as supplier) {
          <div>
            <h2>{{ supplier.supplierName }}</h2>
            @if (supplier.affiliationBazaar) {
              <p>市场：{{ supplier.affiliationBazaar }}</p>
            }
            <p>地址：{{ addressOf(supplier) }}</p>
            <p>联系方式：{{ supplier.contactPhone }}</p>
            <button type="button" class="button full" (click)="close()">确定</button>
          </div>
        }
      </ng-template>
    </app-sheet>
  `,
  styles: `
    div {
      padding: 0.32rem var(--edge) 0.24rem;
    }
    h2 {
      font-size: var(--text-title);
      font-weight: 600;
    }
    p {
      margin-top: 0.16rem;
      color: var(--ink-2);
    }
    .button {
      margin-top: 0.32rem;
    }
  `,
})
export class SupplierSheet {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly asking = new OneAtATime();
  protected readonly supplier = signal<Supplier | undefined>(undefined);

  /**
   * Loads first and opens afterwards, so the sheet doesn't appear without content. The reply is a
   * list of which the first entry is taken; an empty list leaves the signal undefined and the
   * sheet closed, without a message. A failed call shows a toast instead.
   */
  async open(supplierCode: string): Promise<void> {
    await this.asking.run(async () => {
      const request = { supplierCode };
      const reply = await this.http.getData('product/productsuppliermanagement/selectallsupplier', request);
      if (reply.success) this.supplier.set(reply.data[0]);
      else await this.dialogs.showToast(loadFailure(reply));
    });
  }

  protected close(): void {
    this.supplier.set(undefined);
  }

  /**
   * Where province and city have the same name it is written once: 北京市, 北京市, 朝阳区 becomes 北京市朝阳区.
   * `join` turns missing parts into empty text.
   */
  protected addressOf({ province, city, region, address }: Supplier): string {
    return [province, city === province ? '' : city, region, address].join('');
  }
}
