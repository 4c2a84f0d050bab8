import { booleanAttribute, Component, inject, input, signal } from '@angular/core';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { type PagePath, Pages } from '../../core/pages';
import { isOfOwnCompany } from '../../core/session/user-access';
import { OfferOpener } from '../goods/offer-opener';
import { type PreparedItem, prepared } from '../goods/prepared-item';
import { onShownAgain } from '../loading/shown-again';
import { BuyingPopup } from './buying-popup';

/** Puts goods of a list into the cart. Stands at the end of the page: `<app-cart-adder #cart page="…" />`. */
@Component({
  selector: 'app-cart-adder',
  imports: [BuyingPopup],
  template: `
    @if (item(); as item) {
      <app-buying-popup opened [item]="item" (closed)="this.item.set(undefined)" />
    }
  `,
})
export class CartAdder {
  /** The page around it: whoever has left it meanwhile isn't followed. */
  readonly page = input.required<PagePath>();
  /** Nobody buys what his own company sells. */
  readonly refusesOwn = input(false, { transform: booleanAttribute });

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly opener = inject(OfferOpener);
  private readonly opening = new OneAtATime();
  protected readonly item = signal<PreparedItem | undefined>(undefined);

  constructor() {
    onShownAgain(() => this.renew());
  }

  async add(itemId: string): Promise<void> {
    if (!this.http.loginAlert()) return;
    const item = await this.opening.run(() => this.opener.load(itemId));
    if (!item || !this.pages.isOpen(this.page())) return;
    if (this.refusesOwn() && this.isOwn(item)) return this.dialogs.showToast('不能购买自己发布的商品');
    this.item.set(item);
  }

  /** Whoever was refused for an old price or stock orders again from the popup that he left open. */
  private async renew(): Promise<void> {
    const open = this.item();
    if (!open) return;
    const { success, data } = await this.http.getData('product/spottradeditem/showitembyid', { itemId: open.itemId });
    if (success && this.item() === open) this.item.set(prepared(data));
  }

  private isOwn(item: PreparedItem): boolean {
    return isOfOwnCompany(item, this.http.getUserAccess());
  }
}
