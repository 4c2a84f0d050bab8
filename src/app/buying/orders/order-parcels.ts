/*
 * Sums up the shipping of an order in one text and one time, both derived from the `order` input
 * by computed signals. A single parcel has its trace loaded, and the summary changes by itself
 * when that arrives. Several parcels are only counted, and no trace is asked for on their behalf.
 */
import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward, cubeOutline } from 'ionicons/icons';
import { OrderState } from '../../../api/order';
import { loadedTrace } from '../parcels/loaded-trace';
import type { ShownOrder } from './shown-order';

/** Where the parcels of an order are, in two lines. Shows nothing before the first one. */
@Component({
  selector: 'app-order-parcels',
  imports: [IonIcon],
  template: `
    @if (summary(); as summary) {
      <ion-icon name="cube-outline" />
      <span>
        <b class="two-lines">{{ summary.text }}</b>
        <small>{{ summary.time }}</small>
      </span>
      <ion-icon name="chevron-forward" />
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 0.16rem;
      align-items: center;
    }
    span {
      flex: 1;
      min-width: 0;
    }
    b {
      font-weight: 400;
      line-height: 1.4;
    }
    small {
      color: var(--ink-3);
      font-size: var(--text-note);
    }
    ion-icon {
      flex: none;
      color: var(--ink-3);
      font-size: 0.36rem;
    }
  `,
})
export class OrderParcels {
  readonly order = input.required<ShownOrder>();

  /**
   * Undefined for no parcel as well as for several, so a trace belongs to the one parcel or to
   * none.
   */
  private readonly only = computed(() => {
    const { logistics } = this.order();
    return logistics?.length === 1 ? logistics[0] : undefined;
  });
  private readonly trace = loadedTrace(this.only);

  protected readonly summary = computed(() => {
    const { logistics, orderState } = this.order();
    const parcel = logistics?.[0];
    if (!parcel) return undefined;
    // Every state but `AWAITING_SHIPMENT` reads as sent completely, so three parcels in that state
    // give 该订单已拆成3个包裹发出，部分发货，点击查看详情。
    const sent = orderState === OrderState.AWAITING_SHIPMENT ? '部分发货' : '已发完';
    if (logistics.length > 1) {
      return { text: `该订单已拆成${logistics.length}个包裹发出，${sent}，点击查看详情。`, time: parcel.createDate };
    }
    // Until the trace has a value there are no steps, and the text below falls back to carrier and
    // number.
    const steps = this.trace.value() ?? [];
    // Once it has arrived, that matters more than what was noted later.
    const step = steps.find(({ context }) => context?.includes('签收')) ?? steps[0];
    // A step needs both its text and its time; if either is lacking, the parcel's own creation
    // date is shown.
    return step?.context && step.time
      ? { text: `${sent}，点击查看详情。${step.context}`, time: step.time }
      : {
          text: `${parcel.logisticsCompanyName}：${parcel.oddNumber}。${sent}，点击查看详情。`,
          time: parcel.createDate,
        };
  });

  constructor() {
    addIcons({ chevronForward, cubeOutline });
  }
}
