import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { FreightOption } from '../../../api/order';
import type { ShownOrder } from './shown-order';

/** How the buyer gets his goods where nobody simply sends them, and what he has written: for whoever packs them. */
@Component({
  selector: 'app-order-wishes',
  template: `
    @if (delivery(); as text) {
      <b class="tag">{{ text }}</b>
    }
    @if (order().buyLeaveWord; as message) {
      <p>买家留言：{{ message }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    p {
      padding: 0.08rem 0;
      color: var(--accent);
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderWishes {
  readonly order = input.required<Pick<ShownOrder, 'freightOption' | 'buyLeaveWord'>>();
  protected readonly delivery = computed(
    () =>
      ({ [FreightOption.SELF_PICKUP]: '上门自提', [FreightOption.FREIGHT_COLLECT]: '到付运费' })[
        Number(this.order().freightOption)
      ],
  );
}
