import { computed, Directive, effect, inject, input, untracked, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { RefresherCustomEvent } from '@ionic/angular';
import type { OrderFilter, SentOrder } from '../../../api/order';
import type { Paged } from '../../../api/call';
import { type ApiResult, failed, mapped } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { type OrderTab, Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { PagedList } from '../../shared/lists/paged-list';
import { noteLoading } from '../../shared/ordering/loading-notes';
import { onReturnFlags, ReturnFlags } from '../../shared/ordering/return-flags';
import { tabsOf } from '../../shared/widgets/tabs';
import { OrderActions } from './order-actions';
import type { OrderViewer } from './order-buttons';
import type { ChosenAction } from './order-card';
import type { PlacedOrder } from './order-cards';
import { type ShownOrder, shownOrder } from './shown-order';
import { SignInQuestion } from './sign-in-question';

const PAGE_SIZE = 10;
const ALL = '全部';
const SIGNED_OUT = 'gateway_userlogin_verify_busi';

const filters: Record<OrderTab, Required<OrderFilter>> = {
  [ALL]: { orderState: '', afterSaleState: '' },
  待付款: { orderState: '1', afterSaleState: '' },
  待发货: { orderState: '2', afterSaleState: '' },
  待收货: { orderState: '3', afterSaleState: '' },
  已完成: { orderState: '4', afterSaleState: '' },
  已关闭: { orderState: '5', afterSaleState: '' },
  已取消: { orderState: '6', afterSaleState: '' },
  售后: { orderState: '', afterSaleState: '1' },
};

/**
 * What the lists of buyers and sellers have in common: tabs by state, pages of ten, and single cards that are looked up
 * again when another page has changed their order.
 */
@Directive()
export abstract class OrderList {
  /** The text of a tab. */
  readonly state = input<string>();

  protected readonly http = inject(HttpUtil);
  protected readonly pages = inject(Pages);
  protected readonly dialogs = inject(Dialogs);
  protected readonly flags = inject(ReturnFlags);
  protected readonly actions = inject(OrderActions);
  private readonly signInQuestion = inject(SignInQuestion);
  private readonly content = viewChild.required(IonContent);

  protected readonly tabs = tabsOf(ALL, '待付款', '待发货', '待收货', '已完成', '售后');
  /** Any other text marks no tab, and filters nothing. */
  protected readonly tab = computed(() => (this.state() || ALL) as OrderTab);
  protected readonly orders = new PagedList<ShownOrder>(
    PAGE_SIZE,
    (pageNum, pageSize) => this.ask({ pageNum, pageSize }),
    'short page',
    ({ orderId }) => orderId,
  );
  protected abstract readonly viewer: OrderViewer;
  protected abstract readonly path: '/my-order/order-list' | '/my-order/seller-order-list';

  constructor() {
    noteLoading({ isFirstLoad: 'Y' });
    // Another tab, or somebody else at the phone.
    effect(() => {
      this.tab();
      this.http.viewer();
      untracked(() => void this.reload());
    });
    this.takeFlags();
    onReturnFlags(() => this.takeNews());
  }

  /** A page of the orders that the signed-in user has on his side. */
  protected abstract fetch(page: Paged & OrderFilter): Promise<ApiResult<SentOrder[]>>;

  protected switchState(state: OrderTab): void {
    void this.pages.replace(this.path, { state });
  }

  protected async reload(): Promise<void> {
    this.orders.clear();
    void this.content().scrollToTop();
    await this.load();
  }

  protected async refreshOrderList({ target }: RefresherCustomEvent): Promise<void> {
    await this.load();
    await target.complete();
  }

  protected openOrder({ order: { orderId }, index }: PlacedOrder): void {
    const { side: userType } = this.viewer;
    const place = { refreshIndex: index, spliceIndex: index };
    const defaultHref = `${this.path}?state=${this.tab()}`;
    void this.pages.open('/my-order/order-detail', { orderId, ...place, userType, defaultHref });
  }

  protected async act({ action, row, order, index }: ChosenAction & PlacedOrder): Promise<void> {
    if (action === 'modifyAddress' || action === 'supplier') return;
    const isGone = await this.actions.act(action, order, { ...this.viewer, index }, row);
    if (isGone) this.orders.remove(({ orderId }) => orderId === order.orderId);
  }

  /** Looks up what other pages have changed since the list was seen: they name a place, where another order may be now. */
  private async takeNews(): Promise<void> {
    const news = this.takeFlags();
    const tab = this.tab();
    if (news === 'some') {
      // What is on its way may be older, and is shown until the rest is known.
      if (this.orders.loading) await this.orders.next();
      if (await this.orders.askAgain()) return;
    }
    // What has left the tab doesn't stay in it where a page can't be had. Another tab has begun anew by itself.
    if (news && tab === this.tab()) await this.reload();
  }

  private takeFlags(): 'all' | 'some' | undefined {
    this.flags.take('refreshDetail');
    const places = [this.flags.take('refreshIndex'), this.flags.take('spliceIndex')];
    if (this.flags.take('shouldRefreshList')) return 'all';
    return places.some((place) => place !== undefined) ? 'some' : undefined;
  }

  private async load(): Promise<void> {
    const reply = await this.orders.restart();
    if (reply.success) return;
    if (!this.http.viewer() || reply.data.errorCode === SIGNED_OUT) await this.signInQuestion.ask();
    else await this.dialogs.showToast(reasonOf(reply));
  }

  private async ask(page: Paged): Promise<ApiResult<ShownOrder[]>> {
    if (!this.http.viewer()) return failed();
    const reply = await this.fetch({ ...page, ...filters[this.tab()] });
    noteLoading({ isNeedReloadData: 'N' });
    return mapped(reply, (orders) => orders.map((order) => shownOrder(order, this.viewer)));
  }
}
