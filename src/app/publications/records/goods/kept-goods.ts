/*
 * Draws one item with its picture, price mode, name and price, plus a cart button and, if wanted,
 * a button to give it up. It changes nothing itself: the parent hears `buy` and `remove`, and
 * opens the item on a click on the host element.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { cartOutline } from 'ionicons/icons';
import type { Code } from '../../../../api/call';
import { modeName } from '../../../shared/goods/price-mode';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { groupedMoney, money } from '../../../shared/text/numbers';
import { GiveUpButton } from '../give-up-button';

/** What is shown of an item that a user has collected or looked at: as it was then. */
export interface KeptItem {
  name?: string;
  picture?: string | null;
  /**
   * When `money` makes nothing of it, the price and its sign are both left out.
   */
  price?: Code | null;
  priceMode?: Code;
}

/** An item among a user's own records: `<div appKeptGoods [item]="…" (click)="open()">`. */
@Component({
  selector: '[appKeptGoods]',
  imports: [GiveUpButton, IonIcon, ResizeImgFullDirective],
  template: `
    @let shown = item();
    <div class="pic">
      <img src="assets/icon/img_icon_loading_1_1.png" [resizeImgFull]="shown.picture" alt="" />
      @if (modeName(shown.priceMode); as mode) {
        <span class="mode">{{ mode }}</span>
      }
    </div>
    <p class="title ellipsis">{{ shown.name }}</p>
    <p class="cost">
      @if (money(shown.price); as price) {
        <span class="price"><small>￥</small> {{ groupedMoney(price) }}</span>
      }
    </p>
    <button type="button" class="icon cart" aria-label="加入进货车" (click)="$event.stopPropagation(); buy.emit()">
      <ion-icon name="cart-outline" />
    </button>
    @if (removable()) {
      <button appGiveUp (click)="$event.stopPropagation(); remove.emit()"></button>
    }
  `,
  styleUrl: './kept-goods.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'goods', role: 'link' },
})
export class KeptGoods {
  readonly item = input.required<KeptItem>();
  /**
   * The transform lets the bare attribute `removable` count as true.
   */
  readonly removable = input(false, { transform: booleanAttribute });
  /**
   * The click behind this and `remove` is stopped at the button, or it would reach the host and
   * open the item too.
   */
  readonly buy = output<void>();
  readonly remove = output<void>();

  /**
   * These functions are fields because the template can't see imports.
   */
  protected readonly modeName = modeName;
  protected readonly money = money;
  protected readonly groupedMoney = groupedMoney;

  constructor() {
    addIcons({ cartOutline });
  }
}
