import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { cartOutline, chevronBack } from 'ionicons/icons';
import { Pages } from '../core/pages';

/** The header of a page that begins with a picture, and lies over it: the ways back and to the cart. */
@Component({
  selector: 'app-picture-header',
  imports: [IonIcon],
  template: `
    <button type="button" aria-label="返回" (click)="pages.back(backTo())"><ion-icon name="chevron-back" /></button>
    <button type="button" aria-label="进货车" (click)="goOrderCarPage()">
      <ion-icon name="cart-outline" />
    </button>
  `,
  styles: `
    :host {
      position: absolute;
      top: calc(0.04rem + var(--ion-safe-area-top, 0px));
      right: 0.08rem;
      left: 0.08rem;
      z-index: 10;
      display: flex;
      justify-content: space-between;
      pointer-events: none;
    }
    button {
      display: grid;
      place-items: center;
      width: 0.88rem;
      height: 0.88rem;
      border: 0.12rem solid transparent;
      border-radius: 50%;
      color: var(--on-accent);
      background: var(--shade) padding-box;
      font-size: 0.36rem;
      pointer-events: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PictureHeader {
  /** Where back leads when there is no page to go back to. */
  readonly backTo = input('/');

  protected readonly pages = inject(Pages);

  constructor() {
    addIcons({ cartOutline, chevronBack });
  }

  protected goOrderCarPage(): void {
    void this.pages.open('/tabs/order-card-new');
  }
}
