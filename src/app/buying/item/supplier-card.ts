/*
 * Looks up an item's supplier by code and makes the whole card a button to its storefront. The
 * answer is a list of which only the first entry is shown, so an empty list renders nothing once
 * loading is over. A failed load is told in a toast, and the card then stays away.
 */
import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { loadFailure } from '../../core/reason-of';
import { loaded } from '../../shared/loading/loaded';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { supplierTypeLabel } from '../../shared/text/labels';

/** The supplier of an item. A tap leads to its storefront. */
@Component({
  selector: 'app-supplier-card',
  imports: [ResizeImgFullDirective],
  template: `
    @if (supplier.value()?.[0]; as shown) {
      <button type="button" class="card" (click)="goSupplierDetail(shown.supplierCode)">
        <span class="logo"><img [resizeImgFull]="shown.supplierLogo" alt="" /></span>
        <b class="ellipsis">
          {{ shown.supplierName }}
          <small class="ellipsis">{{ shown.city || shown.province }} {{ supplierTypeLabel(shown.supplierType) }}</small>
        </b>
        <span class="button main">进店逛逛</span>
      </button>
    } @else if (supplier.loading()) {
      <div class="card awaited"></div>
    }
  `,
  styleUrl: './seller-card.scss',
})
export class SupplierCard {
  readonly supplierCode = input.required<string>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly router = inject(Router);

  protected readonly supplierTypeLabel = supplierTypeLabel;
  /**
   * The input signal itself is the source, so a new code brings a new request.
   */
  protected readonly supplier = loaded(
    this.supplierCode,
    (supplierCode) => this.http.getData('product/productsuppliermanagement/selectallsupplier', { supplierCode }),
    (failure) => this.dialogs.showToast(loadFailure(failure)),
  );

  /**
   * Gets the code from the entry on display, not from the input, so the tap leads to the supplier
   * that the buyer sees. The current address goes along as defaultHref, read at the moment of the
   * tap.
   */
  protected goSupplierDetail(supplierCode: string): void {
    const defaultHref = this.router.url;
    void this.pages.open('/spot-goods-second-page/supplier-detail', { supplierCode, defaultHref });
  }
}
