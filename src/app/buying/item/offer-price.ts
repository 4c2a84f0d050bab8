import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { HttpUtil } from '../../core/http-util';

/** Where the platform hides a price it sends none, or 0. */
export const isPrice = (amount: number | null | undefined): boolean => Number(amount) > 0;

/** A price as the seller wrote it, or the way to it: the platform shows most prices to signed-in users alone. */
@Component({
  selector: 'app-offer-price',
  template: `
    @if (isPrice(of())) {
      <small>￥</small>{{ of() }}
    } @else {
      <button type="button" (click)="http.loginAlert()">登录查看价格</button>
    }
  `,
  styles: `
    :host {
      color: var(--accent);
      font-weight: 700;
      white-space: nowrap;
    }
    small {
      font-size: 0.6em;
    }
    button {
      position: relative;
      font-size: max(0.24rem, 0.6em);
      font-weight: 600;
    }
    button::after {
      position: absolute;
      inset: -0.24rem 0;
      content: '';
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfferPrice {
  readonly of = input.required<number | null | undefined>();

  protected readonly isPrice = isPrice;
  protected readonly http = inject(HttpUtil);
}
