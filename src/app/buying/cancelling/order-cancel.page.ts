/*
 * Shows the order that was handed over, has the buyer choose a reason on another page, and sends
 * the request to cancel. The answer of the reason page lands in the `reason` field, from which
 * `submit` takes the code. After the reply, flags are left for the pages below, the outcome is
 * shown, and the page closes if the request succeeded and the user is still on it.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { storefrontOutline } from 'ionicons/icons';
import { OrderState, type SentOrder } from '../../../api/order';
import { backWithout } from '../../core/back-without';
import { Dialogs } from '../../core/dialogs';
import { handedOver } from '../../core/handed-over';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import type { ChosenReason } from '../../core/picked';
import { failureOf } from '../../core/reason-of';
import { field } from '../../shared/forms/field';
import { Forms } from '../../shared/forms/forms';
import { PageField } from '../../shared/forms/page-field';
import { ReturnFlags } from '../../shared/ordering/return-flags';
import { PageHeader } from '../../shared/page-header/page-header';
import { StateWord } from '../../shared/widgets/state-word';
import { stateTexts } from '../orders/order-codes';
import { OrderLook } from '../orders/order-look';
import { OrderRows } from '../orders/order-rows';
import { partnerName } from '../orders/order-texts';
import { type OrderView, type ShownOrder, shownOrder } from '../orders/shown-order';

const SAFETY_TIME = 8000;
/** The user has time to read that it was sent. */
const CLOSE_AFTER = 1000;
/**
 * Shared by `shownOrder` and the rows in the template, so that both work with the same side and
 * place.
 */
const VIEW: OrderView = { side: 'buyer', place: 'list' };

/** A buyer asks the platform to cancel an order. */
@Component({
  selector: 'app-order-cancel',
  imports: [IonContent, IonIcon, OrderRows, PageField, PageHeader, Forms, StateWord],
  template: `
    <app-page-header title="申请取消订单" />
    <ion-content>
      @if (order(); as order) {
        <section class="card">
          <h2>
            <span><ion-icon name="storefront-outline" />{{ partnerName(order, 'buyer') }}</span>
            <app-state [word]="stateTexts[order.orderState]?.label ?? ''" />
          </h2>
          <app-order-rows [order]="order" [viewer]="view" plain />
        </section>
        <div class="form">
          <div class="field">
            <label>取消原因</label>
            <app-page-field [formControl]="reason" [ask]="askForReason" [words]="textOfReason" />
          </div>
        </div>
      }
    </ion-content>
    <div class="dock">
      <button type="button" class="button full" [disabled]="!order() || sending.busy()" (click)="submit()">提交</button>
    </div>
  `,
  styles: `
    h2 {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: 0.56rem;
      font-weight: 600;
    }
    span {
      display: flex;
      gap: 0.08rem;
      align-items: center;
    }
    ion-icon {
      color: var(--ink-3);
    }
    app-state {
      font-weight: 400;
      font-size: 0.26rem;
    }
  `,
})
export default class OrderCancelPage {
  readonly orderData = input(undefined, { transform: handedOver<SentOrder> });
  /** The order's place in the list below. */
  readonly refreshIndex = input<string>();
  /**
   * Compared with one name only, to tell whether the buyer came from the order's detail page.
   */
  readonly sourcePage = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly flags = inject(ReturnFlags);
  private readonly look = inject(OrderLook);

  protected readonly view = VIEW;
  /**
   * Undefined as long as no order was handed over. The template then shows neither card nor field
   * and the button is disabled, which is what the non-null assertions further down rely on.
   */
  protected readonly order = computed(() => {
    const order = this.orderData();
    return order && shownOrder(order, VIEW);
  });
  protected readonly reason = field<ChosenReason | null>(null);
  /**
   * Its `busy` disables the button while a request is under way.
   */
  protected readonly sending = new OneAtATime();
  protected readonly partnerName = partnerName;
  protected readonly stateTexts = stateTexts;

  constructor() {
    backWithout(this.orderData);
    addIcons({ storefrontOutline });
  }

  /**
   * An arrow function held in a property, because the template passes it on as a value and it must
   * keep its `this`. It resolves with the chosen reason.
   */
  protected readonly askForReason = (known: ChosenReason | null): Promise<ChosenReason> => {
    const { orderState, confrimContract } = this.order()!;
    // Without a contract the state is -1, which matches neither 1 nor 3, so the reason that
    // depends on the contract isn't offered.
    const state = { orderState, confirmState: confrimContract?.confirmState ?? -1 };
    return this.pages.ask('/my-order/cancel-resaon', { reasonID: known?.reasonID, ...state }, 'ReasonPageCallBack');
  };
  protected readonly textOfReason = ({ reasonText }: ChosenReason): string => reasonText;

  protected async submit(): Promise<void> {
    // Taken before the first await, so that it stands for the page as it was when the button was
    // tapped.
    const isHere = this.pages.mark();
    await this.sending.run(async () => {
      const { orderId } = this.order()!;
      // What is unknown goes out as an empty string: the company when there is no user access, and
      // the reason as long as none is chosen.
      const wish = {
        orderId,
        companyId: this.http.getUserAccess()?.companyId ?? '',
        cancelReason: this.reason.value?.reasonID ?? '',
        ...({ reasonDesc: '', voucher: '' } as const),
      };
      // Tells by the order's own state that it has been cancelled. It is passed to `look.for` with
      // the order's id, and the result goes along with the request to `doOnce`.
      const isCancelled = ({ orderState }: ShownOrder) => orderState === OrderState.ORDER_CANCELLED;
      const reply = await this.dialogs.covered(
        () => this.http.doOnce('order/spotorder/ordercancel', wish, this.look.for([orderId], isCancelled)),
        SAFETY_TIME,
      );
      // The detail page is to be refreshed only if the buyer came from there. The place in the
      // list is passed on in either case.
      const refreshDetail = this.sourcePage() === 'OrderDetailPage';
      // What stands in the way may be that the order has changed.
      this.flags.leave({ refreshDetail, refreshIndex: this.refreshIndex() });
      // After a failure the page stays open with the reason still chosen, and the button can be
      // used again once this run has ended.
      await this.dialogs.showToast(reply.success ? '提交成功' : failureOf(reply, '提交失败'));
      // The page may be open for another order by then.
      if (reply.success && isHere()) await this.pages.leave(isHere, CLOSE_AFTER);
    });
  }
}
