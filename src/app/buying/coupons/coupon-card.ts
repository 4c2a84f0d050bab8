/*
 * Draws one coupon as a card, with its amount, name and explanation. Content that the parent marks
 * with the validity attribute lands within the text, and the rest, such as a button, after it. It
 * keeps no state beyond its inputs.
 */
import { booleanAttribute, Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { carOutline } from 'ionicons/icons';
import type { Coupon } from '../../../api/marketing';

/** A coupon, or a kind of coupon. The page puts its validity and what can be done with it inside. */
@Component({
  selector: 'app-coupon-card',
  imports: [IonIcon],
  template: `
    @let shown = coupon();
    <p class="amount">
      @switch (sign()) {
        @case ('money') {
          <small>￥</small>
        }
        @case ('freight') {
          <ion-icon name="car-outline" aria-label="运费" />
        }
      }
      <b [class.long]="('' + shown.couponAmount).length > 4">{{ shown.couponAmount }}</b>
      @if (shown.fullReduction !== undefined) {
        <span>满{{ shown.fullReduction }}元可用</span>
      }
    </p>
    <div class="text">
      <h2 class="ellipsis">{{ shown.couponName }}</h2>
      <p class="two-lines">{{ shown.couponExplain }}</p>
      <p><ng-content select="[validity]" /></p>
    </div>
    <ng-content />
  `,
  styleUrl: './coupon-card.scss',
  host: { class: 'card', '[class.faded]': 'faded()' },
})
export class CouponCard {
  /**
   * Without a fullReduction the line about the least amount is left out, but a 0 is shown. An
   * amount of more than four characters gets the class long: 99.95 does, 1000 doesn't.
   */
  readonly coupon = input.required<Partial<Coupon>>();
  /** What stands before the amount. */
  readonly sign = input<'money' | 'freight'>();
  /**
   * Thanks to the transform a bare attribute counts as true.
   */
  readonly faded = input(false, { transform: booleanAttribute });

  constructor() {
    addIcons({ carOutline });
  }
}
