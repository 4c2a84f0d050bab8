/*
 * Shows the refunds and exchanges of one order, or of a single row, as the buyer or the seller
 * sees them. The inputs decide which order is loaded and from which side; the records are derived
 * from the loaded order and follow when it or an input changes.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Dialogs } from '../../core/dialogs';
import { CommonUtil } from '../../shared/common-util';
import { LoadState } from '../../shared/loading/load-state';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { noteLoading } from '../../shared/ordering/loading-notes';
import { PageHeader } from '../../shared/page-header/page-header';
import { NoMsgModule } from '../../shared/widgets/no-msg';
import { StateWord } from '../../shared/widgets/state-word';
import { loadedOrder } from '../orders/loaded-order';
import { OrderGoods } from '../orders/order-goods';
import { afterSaleRecords } from './records';

/** What was given back and exchanged of an order. */
@Component({
  selector: 'app-oreder-after-sale',
  imports: [IonContent, LoadState, NoMsgModule, OrderGoods, PageHeader, ResizeImgFullDirective, StateWord],
  templateUrl: './order-after-sale.page.html',
  styleUrl: './order-after-sale.page.scss',
})
export default class OrderAfterSalePage {
  readonly orderId = input<string>();
  /** That row alone. */
  readonly rowId = input<string>();
  readonly userType = input<'buyer' | 'seller'>();

  private readonly dialogs = inject(Dialogs);
  private readonly common = inject(CommonUtil);
  /**
   * Anything but 'seller' counts as the buyer, so an address without a side still works.
   */
  protected readonly side = computed(() => (this.userType() === 'seller' ? 'seller' : 'buyer'));
  protected readonly order = loadedOrder(
    this.orderId,
    () => ({ side: this.side(), place: 'detail' }),
    ({ error }) => error && this.dialogs.showToast(error),
  );
  /**
   * Empty until the order is there, so the template needs no case of its own for a missing value.
   */
  protected readonly records = computed(() => {
    const order = this.order.value();
    return order ? afterSaleRecords(order, this.side(), this.rowId()) : [];
  });

  constructor() {
    noteLoading({ isFirstLoad: 'Y' });
  }

  protected enlarge(picture: HTMLImageElement): void {
    // The tag in this query has to match the component's selector, odd spelling included, or no
    // pictures are found.
    void this.common.photoSwipe('app-oreder-after-sale .vouchers img', picture);
  }
}
