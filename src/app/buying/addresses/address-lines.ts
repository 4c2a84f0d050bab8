/*
 * Shows one address as two paragraphs, the person with the phone number above, the joined place
 * and street below. The mark for the default address needs two things: a parent that sets
 * `marksDefault`, and a row for which `isDefault` holds.
 */
import { Component, input } from '@angular/core';
import type { ReceiptAddress } from '../../../api/order';
import { isDefault } from './receipt-address';

/** Who gets it, and where. */
@Component({
  selector: 'app-address-lines',
  template: `
    @let row = address();
    <p class="who">
      <b>{{ row.addressee }}</b> {{ row.contactPhone }}
    </p>
    <p class="where">
      @if (marksDefault() && isDefault(row)) {
        <span>【默认地址】</span>
      }
      {{ row.province }}{{ row.city }}{{ row.region }}{{ row.address }}
    </p>
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
      line-height: 1.5;
      overflow-wrap: anywhere;
    }
    .who {
      color: var(--ink-2);
    }
    b {
      margin-right: 0.16rem;
      color: var(--ink);
      font-size: 0.3rem;
    }
    .where {
      margin-top: 0.04rem;
      color: var(--ink-2);
      font-size: 0.26rem;
    }
    span {
      margin-left: -0.12rem;
      color: var(--accent);
    }
  `,
})
export class AddressLines {
  readonly address = input.required<ReceiptAddress>();
  readonly marksDefault = input(false);
  /**
   * Templates reach only members of their class, so the imported function becomes one.
   */
  protected readonly isDefault = isDefault;
}
