/*
 * Lays the quantity prices of one item side by side and scrolls the row to the tier that holds.
 * The tiers and the index of the marked one are derived from the same item, so a renewed item
 * moves prices, mark and scroll position together. The template marks by position in the list and
 * the constructor finds the paragraph by that same position, so the paragraphs must stay the
 * host's first children, in list order.
 */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import type { PreparedItem } from '../../shared/goods/prepared-item';
import { isPricedTogether } from '../../shared/goods/price-mode';
import { tierText } from './item-texts';
import { OfferPrice } from './offer-price';
import { currentTier, priceTiers } from './sale-state';

/** The prices by quantity, three in view; fewer fill the row. The one that holds now is marked, and comes into view by itself. */
@Component({
  selector: 'app-price-tiers',
  imports: [OfferPrice],
  template: `
    @for (tier of tiers(); track $index) {
      <p [class.on]="$index === current()" [class.underlined]="isShared()">
        <app-offer-price [of]="tier.priceValue" />
        {{ tierText(item(), tier, $index) }}
      </p>
    }
  `,
  styles: `
    :host {
      display: flex;
      overflow-x: auto;
      overscroll-behavior-x: contain;
      scroll-snap-type: x mandatory;
      scrollbar-width: none;
    }
    p {
      position: relative;
      flex: 1 0 33.333%;
      min-height: 1.06rem;
      padding: 0.08rem 0.08rem 0.2rem;
      color: var(--ink-3);
      font-size: var(--text-note);
      scroll-snap-align: start;
      text-align: center;
    }
    app-offer-price {
      display: block;
      color: var(--ink);
      font-size: 0.34rem;
    }
    .on app-offer-price {
      color: var(--accent);
    }
    .on.underlined::after {
      position: absolute;
      right: calc(50% - 0.3rem);
      bottom: 0.08rem;
      left: calc(50% - 0.3rem);
      height: 0.06rem;
      border-radius: 0.03rem;
      background: var(--accent);
      content: '';
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PriceTiers {
  readonly item = input.required<PreparedItem>();

  protected readonly tierText = tierText;
  protected readonly tiers = computed(() => priceTiers(this.item()));
  protected readonly current = computed(() => currentTier(this.item()));
  protected readonly isShared = computed(() => isPricedTogether(this.item()));

  constructor() {
    const element: HTMLElement = inject(ElementRef).nativeElement;
    // Waits until the paragraphs are in the DOM. It depends on current() alone, so a buyer's own
    // scrolling stays until another tier is reached.
    afterRenderEffect(() => {
      const tier = element.children[this.current()] as HTMLElement | undefined;
      // Both offsets count from the same ancestor as long as the host itself isn't positioned, so
      // their difference is the tier's place within the row. Index -1 finds no child and leaves
      // the row where it is.
      if (tier) element.scrollLeft = tier.offsetLeft - element.offsetLeft;
    });
  }
}
