/*
 * Ties the cart's services to the template and decides when the cart is loaded. Cart, CartActions,
 * CartCoupons and ItemEdit are provided by the component, so they share one Cart that lives as
 * long as the page does. A change of viewer and the return flags both lead to update(), which
 * drops another user's rows and loads only while the page is open. Pulling to refresh goes
 * straight to the cart instead.
 */
import { Component, effect, inject, signal, untracked, viewChild } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { addIcons } from 'ionicons';
import { chevronDown, gridOutline, listOutline, storefrontOutline } from 'ionicons/icons';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { ListEnd } from '../../shared/lists/list-end';
import { FreeDelivery } from '../../shared/ordering/free-delivery';
import { JoinOrdercardModule } from '../../shared/ordering/join-ordercard/join-ordercard.component';
import { noteLoading } from '../../shared/ordering/loading-notes';
import { onReturnFlags, ReturnFlags } from '../../shared/ordering/return-flags';
import { PageHeader } from '../../shared/page-header/page-header';
import { Cart } from './cart';
import { CartActions } from './cart-actions';
import { CartClasses } from './cart-classes';
import { CartCoupons } from './cart-coupons';
import { CartTotal } from './cart-total';
import { EmptyCart } from './empty-cart';
import { ItemEdit } from './item-edit';
import { Mark } from './mark';
import { TruckItemCard } from './truck-item';

/** The purchase cart: buyers mark what they have put into it, and order, collect or delete that. */
@Component({
  selector: 'app-order-car-new',
  imports: [
    CartClasses,
    CartTotal,
    EmptyCart,
    IonContent,
    IonIcon,
    IonRefresher,
    IonRefresherContent,
    JoinOrdercardModule,
    ListEnd,
    Mark,
    PageHeader,
    TruckItemCard,
  ],
  providers: [Cart, CartActions, CartCoupons, ItemEdit],
  templateUrl: './order-card-new.page.html',
  styleUrl: './order-card-new.page.scss',
})
export default class OrderCardNewPage {
  protected readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly flags = inject(ReturnFlags);
  protected readonly cart = inject(Cart);
  protected readonly actions = inject(CartActions);
  protected readonly coupons = inject(CartCoupons);
  protected readonly edit = inject(ItemEdit);
  protected readonly freeDelivery = inject(FreeDelivery);

  /** The foot offers to delete and to collect what is marked, in place of ordering it. */
  protected readonly editStatus = signal(false);
  protected readonly isShowSizeTotal = signal(false);
  private readonly content = viewChild.required(IonContent);
  /**
   * The viewer for whom update() last got as far as loading.
   */
  private loadedFor = '';

  constructor() {
    addIcons({ chevronDown, gridOutline, listOutline, storefrontOutline });
    // Only viewer() is meant to trigger this. update() also reads and changes the state of the
    // cart, which could run the effect again if it were tracked.
    effect(() => {
      this.http.viewer();
      untracked(() => this.update());
    });
    onReturnFlags(() => this.update());
    // Mode and class are read just to be tracked: either brings other rows, which are to be seen
    // from the top.
    effect(() => {
      this.cart.modleType();
      this.cart.classType();
      void this.content().scrollToTop();
    });
  }

  /**
   * Ionic calls this whenever the page has been entered, so a visitor who declines is asked again
   * next time.
   */
  async ionViewDidEnter(): Promise<void> {
    if (this.http.viewer()) return;
    const signIn = { header: '提示', message: '你还没有登录，请先登录！', short: true };
    if (await this.dialogs.confirm(signIn)) this.signIn();
  }

  protected signIn(): void {
    noteLoading({ isFirstLoad: 'N' });
    void this.pages.open('/security/login', { from: 'orderCard' });
  }

  protected async refreshMytruck({ target }: RefresherCustomEvent): Promise<void> {
    void this.freeDelivery.ask();
    const reply = await this.cart.getmytruck();
    // Done for a failed reply too, as the refresher stays open until it is told to complete.
    await target.complete();
    if (!reply.success) await this.dialogs.showToast(reasonOf(reply));
  }

  protected goShopping(): void {
    void this.pages.open('/tabs/index');
  }

  /** Loads what hasn't been seen yet: another user's cart, or one that was changed elsewhere. */
  private update(): void {
    const viewer = this.http.viewer();
    const isOther = viewer !== this.loadedFor;
    // Comes before the check for an open page, so the former user's rows and popup go even if
    // nothing can be loaded yet. With loadedFor reset, the next call still sees another user and
    // loads.
    if (isOther) {
      this.loadedFor = '';
      this.cart.items.clear();
      this.edit.sizedata.set(undefined);
    }
    // Whoever is still signing in comes here afterwards.
    if (!viewer || !this.pages.isOpen('/tabs/order-card-new')) return;
    // Taken ahead of the condition: inside it, `||` would skip the flag for another user.
    const isChanged = !!this.flags.take('isNeedReloadOrderCarData');
    // Otherwise the rows stay as they are, and only a page that failed is asked for again.
    if (isOther || isChanged) {
      void this.freeDelivery.ask();
      this.cart.resetDate();
    } else if (this.cart.items.failed) void this.cart.next();
    // Set without waiting for the answer, so a second call meanwhile doesn't start over.
    this.loadedFor = viewer;
  }
}
