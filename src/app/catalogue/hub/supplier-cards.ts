/*
 * Draws a button for each supplier, with a picture chosen by the look, or the name where there is
 * none. The look also sets a class on the host, so the styles can tell both kinds apart. The
 * buttons are tracked by supplierCode, which therefore has to be unique within the list.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import type { Supplier } from '../../../api/product';
import { Pages } from '../../core/pages';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import type { SupplierGroup } from './supplier-groups';

/** Suppliers by their pictures or by their logos. A tap opens the storefront. */
@Component({
  selector: 'app-supplier-cards',
  imports: [IonIcon, ResizeImgFullDirective],
  template: `
    @for (supplier of suppliers(); track supplier.supplierCode) {
      <button type="button" [attr.aria-label]="supplier.supplierName" (click)="goSupplierDetail(supplier)">
        @if (pictureOf(supplier); as picture) {
          <img [resizeImgFull]="picture" alt="" />
        } @else {
          <b class="two-lines">{{ supplier.supplierName }}</b>
        }
        @if (look() === 'pictures') {
          <span>进入品牌<ion-icon name="chevron-forward" /></span>
        }
      </button>
    }
  `,
  styleUrl: './supplier-cards.scss',
  host: { '[class.logos]': "look() === 'logos'" },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SupplierCards {
  readonly suppliers = input.required<Supplier[]>();
  readonly look = input.required<SupplierGroup['cards']>();

  private readonly pages = inject(Pages);

  constructor() {
    addIcons({ chevronForward });
  }

  /**
   * Logos come from a field of their own; otherwise the first of the comma-separated pictures is
   * taken, so "a.jpg,b.jpg" gives "a.jpg". Without a picture the result is undefined and the
   * template writes the name instead.
   */
  protected pictureOf({ supplierLogo, carouselPic }: Supplier): string | undefined {
    return this.look() === 'logos' ? supplierLogo : carouselPic?.split(',')[0];
  }

  protected goSupplierDetail({ supplierCode }: Supplier): void {
    void this.pages.open('/spot-goods-second-page/supplier-detail', { supplierCode });
  }
}
