/*
 * Lists the parcels of an order with their goods and leads on to the trace of one or to its
 * delivery page. It starts from the parcels and rows handed over by the page before, then asks the
 * server for the current ones after the first render and again when a return flag says so. Both
 * lists live in linked signals, so a reply can replace what the inputs gave. Opening a parcel
 * fetches its details first and passes them on together with the rows.
 */
import { afterNextRender, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { OrderParcel, ParcelRow } from '../../../api/order';
import { backWithout } from '../../core/back-without';
import { Dialogs } from '../../core/dialogs';
import { handedOver } from '../../core/handed-over';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { onReturnFlags, ReturnFlags } from '../../shared/ordering/return-flags';
import { PageHeader } from '../../shared/page-header/page-header';
import { ParcelGoods } from './parcel-goods';

/** The parcels in which an order was sent. */
@Component({
  selector: 'app-logistics-info',
  imports: [IonContent, PageHeader, ParcelGoods],
  template: `
    <app-page-header title="选择运单" />
    <ion-content>
      <p class="note">{{ parcels().length }}个包裹已发出</p>
      @for (parcel of parcels(); track parcel.logisticsId) {
        <section class="card">
          <h2>{{ parcel.logisticsCompanyName }}：{{ parcel.oddNumber }}</h2>
          <app-parcel-goods [rows]="rowsOf(parcel)" />
          <div class="buttons">
            @if (isWrong(parcel)) {
              <span class="tag">异常补单</span>
            }
            @if (isSeller()) {
              <button type="button" class="button" (click)="exceptionHandling(parcel)">异常处理</button>
            }
            <button type="button" class="button main" (click)="showLogisticsInfo(parcel)">查看物流</button>
          </div>
        </section>
      }
    </ion-content>
  `,
  styles: `
    ion-content {
      --padding-bottom: 0.24rem;
    }
    h2 {
      font-weight: 600;
      overflow-wrap: anywhere;
    }
    .buttons {
      justify-content: flex-end;
      padding-top: 0.12rem;
    }
    .tag {
      margin-right: auto;
    }
  `,
})
export default class LogisticsInfoPage {
  /** The parcels, and what lies in them. */
  readonly logistics = input(undefined, { transform: handedOver<OrderParcel[]> });
  readonly orderLogistics = input(undefined, { transform: handedOver<ParcelRow[]> });
  readonly userType = input<'buyer' | 'seller'>();
  /** The order's place in the list below. */
  readonly refreshIndex = input<string>();
  /**
   * Not used for anything here but handed on with the parcel.
   */
  readonly orderState = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly opening = new OneAtATime();

  protected readonly isSeller = computed(() => this.userType() === 'seller');
  /**
   * Starts from the input and can still be overwritten by a reload; a new value of the input would
   * replace the reloaded one.
   */
  protected readonly parcels = linkedSignal(() => this.logistics() ?? []);
  private readonly rows = linkedSignal(() => this.orderLogistics() ?? []);

  constructor() {
    backWithout(this.logistics);
    // Taken out here because `inject` works during construction but not later, when the callback
    // runs.
    const flags = inject(ReturnFlags);
    // The reload is asked for only if the flag `reloadLogistics` is found.
    onReturnFlags(() => flags.take('reloadLogistics') && void this.reloadLogistics());
    // A page that is loaded anew has been handed those of before.
    afterNextRender(() => void this.reloadLogistics());
  }

  /**
   * A parcel that no row names gets an empty list.
   */
  protected rowsOf({ logisticsId }: OrderParcel): ParcelRow[] {
    return this.rows().filter((row) => row.logisticsId === logisticsId);
  }

  /**
   * The state may come as text: '0', 0 and a missing one mean no error, '1' means one. Without
   * `Number` the text '0' would count as true.
   */
  protected isWrong({ errorState }: OrderParcel): boolean {
    return !!Number(errorState ?? 0);
  }

  /**
   * Runs through `opening`, apart from the reloads, which don't go through it.
   */
  protected async showLogisticsInfo({ logisticsId }: OrderParcel): Promise<void> {
    await this.opening.run(async () => {
      // Marked before the request, so that afterwards it can be told whether the user is still on
      // this page. If he has left, neither a toast nor a new page follows him.
      const isHere = this.pages.mark();
      const request = { logisticsId, refreshIndex: this.refreshIndex() };
      const reply = await this.http.getData('order/order/showlogisticsinfo', request);
      if (!isHere()) return;
      if (!reply.success) return this.dialogs.showToast(reasonOf(reply));
      // The freshly loaded parcel is handed over, not the one from the list. The rows go along
      // unfiltered, because the detail page picks its own by `logisticsId`. A missing `userType`
      // is passed on as buyer.
      await this.pages.open('/my-order/logistics-detail', {
        logisticsData: reply.data,
        orderLogistics: this.rows(),
        userType: this.userType() ?? 'buyer',
        refreshIndex: this.refreshIndex(),
        orderState: this.orderState(),
      });
    });
  }

  protected exceptionHandling({ orderId, logisticsId }: OrderParcel): void {
    void this.pages.open('/my-order/order-delivery', {
      orderId,
      logisticsId,
      refreshIndex: this.refreshIndex(),
      reload: 'Y',
    });
  }

  /** A parcel may have been sent once more. */
  private async reloadLogistics(): Promise<void> {
    // The order's id is taken from the first parcel, so with an empty list there is nothing to ask
    // for. That is also why the first reload waits for the render: in the constructor the inputs
    // are not set yet.
    const orderId = this.parcels()[0]?.orderId;
    if (!orderId) return;
    const { success, data } = await this.http.getData('order/order/queryorderlogistics', { orderId });
    // A failed reply, or one with fewer than two parcels, leaves the page as it was, without a
    // message. If two parcels are shown and three come back, the list is replaced; if one comes
    // back, the two stay.
    if (!success || !data.logistics || data.logistics.length < 2) return;
    // Parcels and rows are replaced together, without waiting in between, so that no parcel is
    // drawn with the rows of the earlier reply.
    this.parcels.set(data.logistics);
    this.rows.set(data.orderLogistics ?? []);
  }
}
