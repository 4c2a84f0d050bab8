/*
 * Shows a parcel with its goods, its pictures and its trace, all worked out from what the page
 * before handed over. The parcel and the rows of the whole order arrive as inputs; computed
 * signals pick out this parcel's rows and, from them, the name of a reported error. The trace
 * alone is loaded from the server, by the parcel's number. From here the parcel can also be taken
 * to the delivery page.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { arrowUp, checkmark, locationOutline } from 'ionicons/icons';
import type { OrderParcel, ParcelRow } from '../../../api/order';
import { backWithout } from '../../core/back-without';
import { handedOver } from '../../core/handed-over';
import { Pages } from '../../core/pages';
import { CommonUtil } from '../../shared/common-util';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { ResizeImgDirective } from '../../shared/media/resize-img.directive';
import { PageHeader } from '../../shared/page-header/page-header';
import { formatStrDate } from '../../shared/text/dates';
import { loadedTrace } from './loaded-trace';
import { ParcelGoods } from './parcel-goods';
import { parcelErrors } from './shipping';

/** One parcel of an order, and the way that it has gone. */
@Component({
  selector: 'app-logistics-detail',
  imports: [IonContent, IonIcon, PageHeader, ParcelGoods, ResizeImgDirective, ResizeImgFullDirective],
  templateUrl: './logistics-detail.page.html',
  styleUrl: './logistics-detail.page.scss',
})
export default class LogisticsDetailPage {
  /** The parcel, and what lies in all parcels of its order. */
  readonly logisticsData = input(undefined, { transform: handedOver<OrderParcel> });
  readonly orderLogistics = input(undefined, { transform: handedOver<ParcelRow[]> });
  readonly userType = input<'buyer' | 'seller'>();
  /** The order's place in the list below. */
  readonly refreshIndex = input<string>();

  private readonly pages = inject(Pages);
  private readonly common = inject(CommonUtil);

  /**
   * Without a `userType` the page is not the seller's.
   */
  protected readonly isSeller = computed(() => this.userType() === 'seller');
  /**
   * The order's rows cover several parcels, so they are narrowed by `logisticsId`. The comparison
   * is strict: a number and a string with the same digits would not match.
   */
  protected readonly rows = computed(() =>
    (this.orderLogistics() ?? []).filter(({ logisticsId }) => logisticsId === this.logisticsData()?.logisticsId),
  );
  /** The first row speaks for the parcel. */
  protected readonly errorName = computed(
    () => parcelErrors.find(({ value }) => value === Number(this.rows()[0]?.errorType))?.name,
  );
  /**
   * The inspection picture comes before the waybill's list, and a missing or empty path is left
   * out.
   */
  protected readonly pictures = computed(() =>
    [this.logisticsData()?.confirmInspectPath, this.logisticsData()?.logisticsListPath].filter(Boolean),
  );
  /**
   * Gets the signal itself and not its value, since inputs are not yet set while fields are
   * initialised.
   */
  protected readonly trace = loadedTrace(this.logisticsData);
  /**
   * Templates reach members of the class, not imports, hence this field.
   */
  protected readonly timeOf = formatStrDate;

  constructor() {
    backWithout(this.logisticsData);
    addIcons({ arrowUp, checkmark, locationOutline });
  }

  /**
   * The selector names this component's tag and the class `waybill` in its template, so renaming
   * either has to be followed here.
   */
  protected enlarge(photo: HTMLImageElement): void {
    void this.common.photoSwipe('app-logistics-detail .waybill img', photo);
  }

  protected exceptionHandling(): void {
    // Needs a parcel: without one the destructuring throws, so this may be called only once
    // `logisticsData` is there.
    const { orderId, logisticsId } = this.logisticsData()!;
    void this.pages.open('/my-order/order-delivery', {
      orderId,
      logisticsId,
      refreshIndex: this.refreshIndex(),
      reload: 'Y',
    });
  }
}
