/*
 * Lets the buyer check chosen goods, their address, delivery, coupons and costs, and sends them as
 * orders. The goods handed in become one OrderInHand, which the address and the costs both read;
 * the costs also follow the address's province, so another address can change the freight. Sending
 * is held back until addresses and costs have loaded and stood for a while, then passes the
 * refusals and the check for failed freight before OrderPlacing gets the finished submission. If
 * no order is made, the costs are asked for again.
 */
import { Component, computed, effect, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward, informationCircleOutline, locationOutline } from 'ionicons/icons';
import { FreightOption } from '../../../api/order';
import { settings } from '../../../settings/settings';
import { backWithout } from '../../core/back-without';
import { Dialogs } from '../../core/dialogs';
import { handedOver } from '../../core/handed-over';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import type { OrderToConfirm } from '../../core/picked';
import { reasonOf, UNREACHABLE } from '../../core/reason-of';
import { holdsInput, UnsavedInput } from '../../core/unsaved-input';
import { openInApp } from '../../phone/in-app-browser';
import { ServicePhones } from '../../shared/companies/service-phones';
import { couponQuery } from '../../shared/ordering/coupon-query';
import { PageHeader } from '../../shared/page-header/page-header';
import { fullMoney, sumOf } from '../../shared/text/numbers';
import { AddressLines } from '../addresses/address-lines';
import { isTooMuch, TOO_MUCH } from '../payment/payment-limit';
import { NoCancelNotices } from '../rules/no-cancel-notices';
import { OrderAddress } from './order-address';
import { dueOf } from './order-amounts';
import { OrderCosts } from './order-costs';
import { goodsRefusal, itemsOf } from './order-goods';
import { OrderInHand } from './order-in-hand';
import { OrderPlacing } from './order-placing';
import { submissionOf } from './order-submission';
import { OrderedGoods } from './ordered-goods';

/** Before an order can be sent, the buyer gets this long to see what it costs by now. */
const SETTLED_AFTER = 2000;

/** For whoever comes without an order. */
const NOTHING: OrderToConfirm = { name: '', goods: [], couponIdList: [], couponAmount: 0 };

const DELIVERIES = [
  { option: FreightOption.SELLER_SHIPS, name: '卖家寄付' },
  { option: FreightOption.SELF_PICKUP, name: '上门自提' },
  { option: FreightOption.FREIGHT_COLLECT, name: '到付运费' },
];

/** Makes orders of chosen goods, one for each seller. */
@Component({
  selector: 'app-confirm-order',
  templateUrl: './confirm-order.page.html',
  styleUrl: './confirm-order.page.scss',
  imports: [AddressLines, IonContent, IonIcon, NoCancelNotices, OrderedGoods, PageHeader, ServicePhones],
  providers: [OrderPlacing],
})
export default class ConfirmOrderPage {
  readonly data = input(undefined, { transform: handedOver<OrderToConfirm> });
  readonly fromwhere = input<'orderDetail' | 'orderList'>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly unsaved = inject(UnsavedInput);
  protected readonly placing = inject(OrderPlacing);
  protected readonly deliveries = DELIVERIES;

  /**
   * Other data makes a new OrderInHand, and all that reads order() is computed anew from it.
   */
  protected readonly order = computed(() => new OrderInHand(this.data() ?? NOTHING));
  /**
   * This and OrderCosts call inject() as they are built, so they must be made in a field or the
   * constructor. The costs take address.province and therefore have to come after the address.
   */
  protected readonly address = new OrderAddress(this.order);
  protected readonly goods = computed(() => this.order().goods);
  private readonly items = computed(() => itemsOf(this.goods()));
  protected readonly priceModes = computed(() => this.items().map(({ priceMode }) => priceMode));
  protected readonly totalSection = computed(() => this.items().length);
  protected readonly totalAmount = computed(() => sumOf(this.items(), ({ sumAmount }) => sumAmount));
  protected readonly costs = new OrderCosts(this.order, this.address.province);
  protected readonly isReady = signal(false);

  constructor() {
    backWithout(this.data);
    // Input is held only while a remark differs from what was handed in and the order isn't done;
    // after that the buyer may go without being asked.
    holdsInput(
      () => this.hasRemark && !this.placing.isDone(this.order()),
      () => this.mayLeave(),
    );
    addIcons({ chevronForward, informationCircleOutline, locationOutline });
    // Each start or end of loading runs this again. If the costs begin to load 1.5 seconds into
    // the wait, the cleanup stops the timer, and the full two seconds begin anew once loading
    // ends. Without the cleanup, an old timer would open the order while new prices are on their
    // way.
    effect((onCleanup) => {
      this.isReady.set(false);
      if (this.address.addresses.loading() || this.costs.loading()) return;
      const settled = setTimeout(() => this.isReady.set(true), SETTLED_AFTER);
      onCleanup(() => clearTimeout(settled));
    });
  }

  protected readonly fullMoney = fullMoney;

  protected async couponSelect(): Promise<void> {
    // Read before the coupon page opens, as the freight may change while the buyer is there. The
    // callback files his freight coupons under this amount and the province; OrderCosts uses them
    // only as long as both still match.
    const { tempTotalPrice, freightAmount } = this.costs.amounts();
    const result = await this.pages.ask(
      '/place-order/coupon-select',
      {
        select: true,
        sumPrice: tempTotalPrice,
        freightPrice: freightAmount,
        couponIdList: JSON.stringify(this.costs.couponIdList()),
        freightCouponIdList: JSON.stringify(this.costs.freightCouponIdList()),
        data: couponQuery(this.goods()),
      },
      'CouponSelectPageCallback',
    );
    this.costs.couponSelectCallback(result, freightAmount);
  }

  protected ShippingPolicy(): void {
    void openInApp(`${settings.shareBaseUrl}freight.html`);
  }

  protected async submitOrder(): Promise<void> {
    if (!this.isReady()) return;
    await this.placing.work.run(async () => {
      // Must come first: it is what makes sure that there is an address, on which the
      // addressData()! below relies.
      const refusal = this.refusal();
      if (refusal) return void (await this.ask({ header: '提示!', subHeader: refusal, buttons: ['OK'] }));
      const { costs, address } = this;
      // An address to which nobody ships was refused above, so this is a failure of another kind.
      // Without a value for the freight the amounts reckon with no fees, and the order would go
      // out too cheap. After asking again it ends here; the buyer has to submit once more.
      if (costs.freight.failure()) return this.askForFreight();
      const isMade = await this.placing.place({
        order: this.order(),
        submission: submissionOf(this.goods(), this.http.getUserAccess(), costs.amounts(), {
          address: address.addressData()!,
          freightOption: costs.freightOption(),
          isBalanceDeduction: costs.isBalanceDeduction(),
          couponIdList: costs.couponIdList(),
          freightCouponIdList: costs.freightCouponIdList(),
        }),
        fromwhere: this.fromwhere(),
      });
      // Not awaited, so that the work ends at once. While the costs load, isReady is false, and
      // the buyer sees the new amounts before he can try again.
      if (!isMade) void costs.renew();
    });
  }

  protected async goBack(): Promise<void> {
    await this.placing.work.run(async () => {
      if (await this.mayLeave()) await this.unsaved.settled(() => this.pages.back());
    });
  }

  private async mayLeave(): Promise<boolean> {
    const role = await this.ask({
      subHeader: '退出后商品可能被抢购一空，你确定退出吗？',
      buttons: [
        { text: '确定退出', role: 'leave' },
        { text: '我再想想', role: 'cancel' },
      ],
    });
    // Only the button for leaving counts. An alert closed in another way has another role or none,
    // and the buyer stays.
    return role === 'leave';
  }

  /** The buyer has written something to a seller. */
  private get hasRemark(): boolean {
    // Compared by position with the goods as handed in, so both lists must keep the same order. A
    // remark that came along with them is not new input, and a missing one equals an empty one.
    const given = this.data()?.goods ?? [];
    return this.goods().some(({ buyLeaveWord }, index) => (buyLeaveWord ?? '') !== (given[index]?.buyLeaveWord ?? ''));
  }

  /** Until it is answered nothing else begins. */
  private async ask(question: Parameters<Dialogs['alert']>[0]): Promise<string | undefined> {
    return (await (await this.dialogs.alert(question)).onDidDismiss()).role;
  }

  /**
   * Gives the first reason against sending, or an empty text if there is none. Address and
   * delivery come before the goods, and the payment limit is looked at last.
   */
  private refusal(): string {
    if (!this.address.addressData()) return '请选择收货地址!';
    if (!this.costs.isSupportDistribution()) return '您的收货地址暂不支持收货，请选择其他地址!';
    return goodsRefusal(this.goods()) || (this.isTooMuch() ? TOO_MUCH : '');
  }

  /** An order that can't be paid isn't made: balance, coupons and cart would be gone. */
  private isTooMuch(): boolean {
    const amounts = this.costs.amounts();
    // The limit holds for each seller's order, not for the sum. With goods and freight of 820 in
    // all and 410 left to pay, a seller with goods for 500 and a fee of 12 is due 512 / 820 * 410
    // = 256.
    return couponQuery(this.goods()).some(({ companyId, sumPrice }) => isTooMuch(dueOf(companyId, sumPrice, amounts)));
  }

  /** Nothing is sent at a price that the buyer hasn't seen. */
  private async askForFreight(): Promise<void> {
    const { freight } = this.costs;
    // The failure is read only after the reload, so the message tells how the second try went.
    // Neither outcome sends the order.
    await freight.reload();
    const failure = freight.failure();
    await this.dialogs.showToast(
      failure ? reasonOf(failure, '运费获取失败', UNREACHABLE) : '运费已更新，请确认金额后提交',
    );
  }
}
