/*
 * Shows a single order and keeps it up to date while it is open. The page's inputs give the viewer
 * and the order to load, and from these the countdown, the buttons and the sums are computed.
 * Actions go to `OrderActions`; when one reports the order as gone, the page tells the list below
 * through `ReturnFlags` and leaves. The same flags make this page load its order again, both after
 * other pages have changed it and when its deadline has passed.
 */
import { Component, computed, effect, inject, input, linkedSignal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import {
  callOutline,
  carOutline,
  chatbubbleEllipsesOutline,
  checkmarkCircleOutline,
  chevronForward,
  closeCircleOutline,
  createOutline,
  cubeOutline,
  walletOutline,
} from 'ionicons/icons';
import { OrderState } from '../../../api/order';
import { backWithout } from '../../core/back-without';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { isOperator } from '../../core/session/user-access';
import { ServicePhones } from '../../shared/companies/service-phones';
import { Copier } from '../../shared/copier';
import { LoadState } from '../../shared/loading/load-state';
import { onReturnFlags, ReturnFlags } from '../../shared/ordering/return-flags';
import { PageHeader } from '../../shared/page-header/page-header';
import { clock } from '../../shared/text/clock';
import { fullMoney, wholeCents } from '../../shared/text/numbers';
import { stateColour } from '../../shared/widgets/state-word';
import { NoCancelNotices } from '../rules/no-cancel-notices';
import { BuyerPanel } from './buyer-panel';
import { loadedOrder } from './loaded-order';
import { OrderActions } from './order-actions';
import { orderButtons, type OrderViewer } from './order-buttons';
import type { ChosenAction } from './order-card';
import { abnormalStateText, abnormalTypeText, stateTexts } from './order-codes';
import { countDownText, deadlineOf } from './order-deadlines';
import { OrderParcels } from './order-parcels';
import { OrderReceiver } from './order-receiver';
import { OrderRecords } from './order-records';
import { OrderRows } from './order-rows';
import { OrderSummary } from './order-summary';
import { partnerName, stateLabel } from './order-texts';
import type { ShownOrder } from './shown-order';
import { askVisitors } from './sign-in-question';
import { SignInFirst } from '../../shared/widgets/sign-in-first';

/** The platform needs a moment to close an order whose time is up. */
const CLOSES_WITHIN = 3000;
/** Longer messages are cut until the user wants to read them. */
const SHORT_MESSAGE = 44;

/**
 * States without an entry, which are closed and cancelled orders, get the cross from `iconOf`.
 */
const icons: Record<number, string> = {
  [OrderState.AWAITING_PAYMENT]: 'wallet-outline',
  [OrderState.AWAITING_SHIPMENT]: 'car-outline',
  [OrderState.AWAITING_RECEIPT]: 'cube-outline',
  [OrderState.ORDER_COMPLETED]: 'checkmark-circle-outline',
  [OrderState.ORDER_MODIFYING]: 'create-outline',
};

/** One order, as its buyer or its seller sees it. */
@Component({
  selector: 'app-order-detail',
  providers: [OrderActions],
  imports: [
    BuyerPanel,
    IonContent,
    IonIcon,
    LoadState,
    NoCancelNotices,
    OrderParcels,
    OrderReceiver,
    OrderRecords,
    OrderRows,
    OrderSummary,
    PageHeader,
    ServicePhones,
    SignInFirst,
  ],
  templateUrl: './order-detail.page.html',
  styleUrl: './order-detail.page.scss',
})
export default class OrderDetailPage {
  readonly orderId = input<string>();
  readonly userType = input<string>();
  /** The order's place in the list below, under the two names that pages read. */
  readonly refreshIndex = input<string>();
  readonly spliceIndex = input<string>();
  /** Any text. */
  readonly readOnly = input<string>();
  /**
   * Handed to `pages.leave` when the order is gone.
   */
  readonly defaultHref = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly flags = inject(ReturnFlags);
  protected readonly actions = inject(OrderActions);
  protected readonly copier = inject(Copier);

  protected readonly viewer = computed<OrderViewer>(() => {
    // Everything but "seller" means the buyer, a missing value included.
    const side = this.userType() === 'seller' ? 'seller' : 'buyer';
    // Operator rights count on the seller's side only, so an operator who looks at an order as its
    // buyer gets the buyer's buttons. Being signed in is checked before the access is read.
    const operates = side === 'seller' && !!this.http.viewer() && isOperator(this.http.getUserAccess());
    // As any text turns `readOnly` on, "false" does so too; only a missing or empty value leaves
    // the buttons.
    return { side, place: 'detail', isOperator: operates, readOnly: !!this.readOnly() };
  });
  /**
   * The key is falsy until there are both a signed-in user and an id.
   */
  protected readonly order = loadedOrder(() => this.http.viewer() && this.orderId(), this.viewer);

  private readonly now = clock();
  /**
   * Leaves out `now` on purpose of the countdown: `deadlineOf` takes the time once, when the order
   * or viewer changes. Were it to follow the clock, it would give undefined at the very moment the
   * deadline is reached, and `isTimeUp` would not turn true. A closing time assumed for an order
   * without a limit would also move on with each tick.
   */
  private readonly deadline = computed(() => {
    const order = this.order.value();
    return order && deadlineOf(order, this.viewer().side);
  });
  protected readonly countDown = computed(() => {
    const deadline = this.deadline();
    return deadline && countDownText(deadline, this.now());
  });
  /**
   * Without a deadline the limit is Infinity, so the time is not up. The value is a boolean, so
   * the effect that reads it runs when it flips and not with each tick of the clock.
   */
  private readonly isTimeUp = computed(() => this.now() >= (this.deadline()?.until ?? Infinity));

  protected readonly buttons = computed(() => {
    const order = this.order.value();
    return order ? orderButtons(order, this.viewer()) : [];
  });
  protected readonly sums = computed(() => {
    // The default covers only undefined, as before the order has loaded; `couponUseList` may also
    // be null and is caught below.
    const { orderRowList = [], couponUseList } = this.order.value() ?? {};
    // Amounts and types may come as text, so both are converted. Coupons of type "1" with "5" and
    // type 1 with 2.5 give 7.5 for `couponsOf(1)` and 0 for `couponsOf(4)`.
    const couponsOf = (type: number) =>
      (couponUseList ?? [])
        .filter(({ couponType }) => Number(couponType) === type)
        .reduce((sum, { occupyAmount }) => sum + Number(occupyAmount), 0);
    return {
      productSumPrice: wholeCents(orderRowList.reduce((sum, { sumPrice }) => sum + Number(sumPrice), 0)),
      couponAmount1: couponsOf(1),
      couponAmount2: couponsOf(4),
    };
  });
  protected readonly priceModes = computed(
    () => this.order.value()?.orderRowList.map(({ priceMode }) => priceMode) ?? [],
  );
  /**
   * A message of 44 characters is still shown whole, one of 45 is cut.
   */
  protected readonly isLongMessage = computed(() => (this.order.value()?.buyLeaveWord ?? '').length > SHORT_MESSAGE);
  /**
   * Can be set by the user, and falls back to false when the page moves to another order.
   */
  protected readonly viewMore = linkedSignal({ source: this.orderId, computation: () => false });

  protected readonly states = OrderState;
  protected readonly stateTexts = stateTexts;
  protected readonly partnerName = partnerName;
  protected readonly fullMoney = fullMoney;

  constructor() {
    addIcons({ callOutline, carOutline, chatbubbleEllipsesOutline, checkmarkCircleOutline, chevronForward });
    addIcons({ closeCircleOutline, createOutline, cubeOutline, walletOutline });
    // The way back from an item may name this page alone.
    backWithout(this.orderId);
    askVisitors(() => !this.orderId());
    // `endCountDown` reads `refreshIndex`, and without `untracked` a change of that input would
    // start a second timer.
    effect(() => {
      if (this.isTimeUp()) untracked(() => this.endCountDown());
    });
    // Runs for each newly loaded order, so the notice comes again after a reload as long as the
    // order has such records.
    effect(() => {
      const order = this.order.value();
      if (order?.orderAbnormalList?.length) untracked(() => void this.tellAbnormalPayment(order));
    });
    onReturnFlags(() => {
      // The list below has to hear of `refreshIndex` as well.
      if (this.flags.take('refreshDetail') || this.flags.read('refreshIndex')) void this.order.reload();
    });
  }

  protected iconOf({ orderState }: ShownOrder): string {
    return icons[orderState] ?? 'close-circle-outline';
  }

  protected colourOf(order: ShownOrder): string {
    // An order under modification has no `label` in `stateTexts`, so its header text stands in to
    // find a colour.
    return stateColour(stateLabel(order) || '订单修改中', this.viewer().side);
  }

  protected openItem({ itemId }: { itemId: string }): void {
    void this.pages.open('/product/productDetail', { itemId, backHref: '/my-order/order-detail' });
  }

  protected async act({ action, row }: ChosenAction, order: ShownOrder): Promise<void> {
    // The viewer of this page does not set `seesSuppliers`, so there is nothing to do for this
    // action.
    if (action === 'supplier') return;
    if (action === 'modifyAddress') {
      // The order stays where it is after a new address, so it is only loaded again, and the page
      // is not left.
      if (await this.actions.modifyAddress(order)) await this.order.reload();
      return;
    }
    // The list may have named the order's place under either input; `spliceIndex` wins when both
    // are given.
    const index = this.spliceIndex() ?? this.refreshIndex();
    // Taken before the action is awaited, since the user may have moved to another page by the
    // time it ends.
    const isHere = this.pages.mark();
    const isGone = await this.actions.act(action, order, { ...this.viewer(), index }, row);
    if (!isGone) return;
    // Left before the page goes, so that the list finds it on return.
    this.flags.leave({ spliceIndex: index });
    await this.pages.leave(isHere, 500, this.defaultHref());
  }

  /** Has the order loaded again, here and in the list below, wherever the user is by then. */
  private endCountDown(): void {
    // Read now and not in the timer, because the input may belong to another order three seconds
    // later.
    const refreshIndex = this.refreshIndex();
    setTimeout(() => this.flags.leave({ refreshDetail: true, refreshIndex }), CLOSES_WITHIN);
  }

  private async tellAbnormalPayment({ orderAbnormalList }: ShownOrder): Promise<void> {
    // Only the first record is told. The caller has made sure that the list is not empty, which
    // the assertion relies on.
    const [{ abnormalType, abnormalState }] = orderAbnormalList!;
    const explanation = abnormalStateText(abnormalState)?.explanation;
    // A duplicate payment that is done reads "重复付款: 订单异常付款，您付款项已经原路退回。" An unknown type also
    // counts as "重复付款", and an unknown state leaves nothing after the colon.
    await this.dialogs.alert({
      header: '付款异常记录',
      message: `${abnormalTypeText(abnormalType) || '重复付款'}: ${explanation ? `${explanation}。` : ''}`,
    });
  }
}
