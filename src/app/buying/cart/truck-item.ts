/*
 * Shows one cart item that its parent hands in, already counted as a TruckItemView, and opens what
 * belongs to it: the product's page or a sheet with its sizes. The class keeps no copy of the
 * item: its getter and handlers read the input when they run, and so go by the one handed in last.
 * Changes to the item are left to the injected services, which the template can reach.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { PriceMode } from '../../../api/product';
import { Dialogs } from '../../core/dialogs';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { isSoldBy, modeTag } from '../../shared/goods/price-mode';
import { specText } from '../../shared/goods/spec-text';
import { ResizeImgDirective } from '../../shared/media/resize-img.directive';
import { fullMoney } from '../../shared/text/numbers';
import { Cart } from './cart';
import { ItemEdit } from './item-edit';
import { Mark } from './mark';
import { SizeDetail } from './size-detail';
import { isEnough, type TruckItemView } from './truck-item-view';

/** An item of the cart: a row of its seller's card, or a card of its own with a large picture. */
@Component({
  selector: 'app-truck-item',
  imports: [IonIcon, Mark, ResizeImgDirective],
  templateUrl: './truck-item.html',
  styleUrl: './truck-item.scss',
  host: { '[class.large]': 'large()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TruckItemCard {
  readonly item = input.required<TruckItemView>();
  /**
   * booleanAttribute turns a bare attribute into true, and the text 'false' into false.
   */
  readonly large = input(false, { transform: booleanAttribute });

  protected readonly cart = inject(Cart);
  protected readonly edit = inject(ItemEdit);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly opening = new OneAtATime();

  /**
   * A template reaches only members of its class, so imported functions are handed on as fields.
   */
  protected readonly modeTag = modeTag;
  protected readonly specText = specText;
  protected readonly isEnough = isEnough;
  protected readonly fullMoney = fullMoney;

  /** A sale with a price for each spec has none for a piece. */
  protected get hasOnePrice(): boolean {
    return !isSoldBy(PriceMode.SPEC_PRICE, this.item());
  }

  protected productDetail(): void {
    void this.pages.open('/product/productDetail', {
      itemId: this.item().itemId,
      backHref: '/tabs/order-card-new',
    });
  }

  protected showSizeDetail(): void {
    // An item off the shelves still has its rows here: toTruckItemView leaves them out of the
    // count, not out of the list.
    const componentProps = { sizeList: this.item().truckGoodsList };
    void this.opening.run(() => this.dialogs.modal({ component: SizeDetail, componentProps, cssClass: 'sheet' }));
  }
}
