import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { cartOutline, chevronBack } from 'ionicons/icons';
import { Pages } from '../../core/pages';

/**
 * The header of a page that begins with a picture, and lies over it: the way back, and what the page puts inside. Without
 * anything inside there is the way to the cart.
 */
@Component({
  selector: 'app-picture-header',
  imports: [IonIcon],
  template: `
    <button type="button" aria-label="返回" (click)="pages.back(backTo())"><ion-icon name="chevron-back" /></button>
    <b class="ellipsis">{{ title() }}</b>
    <ng-content>
      <button type="button" aria-label="进货车" (click)="goOrderCarPage()"><ion-icon name="cart-outline" /></button>
    </ng-content>
  `,
  styleUrl: './picture-header.scss',
  host: { '[class.bar]': 'title()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PictureHeader {
  /** Where back leads when there is no page to go back to. */
  readonly backTo = input('/');
  /** Makes it a title bar: for pages whose picture has scrolled away. */
  readonly title = input<string>();

  protected readonly pages = inject(Pages);

  constructor() {
    addIcons({ cartOutline, chevronBack });
  }

  protected goOrderCarPage(): void {
    void this.pages.open('/tabs/order-card-new');
  }
}
