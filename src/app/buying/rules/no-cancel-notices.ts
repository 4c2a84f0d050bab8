/*
 * Lists the notices on cancelling that apply to an order, with an extra line for a first order.
 * The sale modes of the goods pick entries from `NO_CANCEL_RULES`, and tapping a notice opens the
 * page with the full text of its mode. If nothing applies, the element stays empty and its style
 * hides it.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { Code } from '../../../api/call';
import { Pages } from '../../core/pages';
import { NO_CANCEL_RULES } from './no-cancel-rules';

/** What a buyer has to know about cancelling and returning an order, by how its goods are sold. */
@Component({
  selector: 'app-no-cancel-notices',
  template: `
    @if (isFirstOrder()) {
      <p>新人第1单现货签收后可7天无理由退货</p>
    }
    @for (rule of rules(); track rule.mode) {
      <button type="button" (click)="pages.open('/place-order/order-description', { priceMode: rule.mode })">
        {{ rule.notice }}
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
      margin: var(--gap) var(--edge) 0;
      border-radius: var(--radius);
      color: var(--on-accent-soft);
      background: var(--accent-soft);
      font-size: var(--text-note);
    }
    :host(:empty) {
      display: none;
    }
    p,
    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      width: 100%;
      min-height: 0.8rem;
      padding: 0.1rem 0.2rem;
      text-align: left;
    }
    button::after {
      width: 0.12rem;
      height: 0.12rem;
      border: solid;
      border-width: 1px 1px 0 0;
      content: '';
      transform: rotate(45deg);
    }
  `,
})
export class NoCancelNotices {
  /** The sale modes of the order's goods. */
  readonly priceModes = input.required<Code[]>();
  readonly isFirstOrder = input(false);

  protected readonly pages = inject(Pages);
  protected readonly rules = computed(() => {
    // `includes` compares strictly, so a mode that comes as text has to become a number first.
    const modes = this.priceModes().map(Number);
    // Going through the rules rather than the modes keeps their fixed order and names a mode once,
    // even if several goods share it.
    return NO_CANCEL_RULES.filter(({ mode }) => modes.includes(mode));
  });
}
