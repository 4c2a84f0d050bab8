/*
 * Draws a card with the addressee and phone of an order above its address, which is joined from
 * province, city, region and street without separators, as Chinese addresses are written. It only
 * reads its input.
 */
import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { locationOutline } from 'ionicons/icons';
import type { ShownOrder } from './shown-order';

/** Who gets an order, and where. */
@Component({
  selector: 'app-order-receiver',
  imports: [IonIcon],
  template: `
    @let to = order();
    <ion-icon name="location-outline" />
    <div>
      <b>{{ to.addressee }}&nbsp;&nbsp;&nbsp;&nbsp;{{ to.contactPhone }}</b>
      <p>{{ to.receiptProvince }}{{ to.receiptCity }}{{ to.receiptRegion }}{{ to.address }}</p>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      gap: 0.16rem;
      align-items: center;
    }
    ion-icon {
      flex: none;
      color: var(--accent);
      font-size: 0.4rem;
    }
    div {
      min-width: 0;
      overflow-wrap: anywhere;
    }
    p {
      margin-top: 0.06rem;
      color: var(--ink-2);
      font-size: 0.26rem;
    }
  `,
  host: { class: 'card' },
})
export class OrderReceiver {
  readonly order = input.required<ShownOrder>();

  constructor() {
    // The template names the icon by text, so it has to be registered here; `locationOutline` is
    // found as `location-outline`.
    addIcons({ locationOutline });
  }
}
