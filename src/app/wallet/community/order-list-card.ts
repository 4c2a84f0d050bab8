/*
 * Draws one order: receiver and state, the goods, then date, amount paid and rebate. It only reads
 * the order, and the state's wording and the amount paid come from the helpers in `order-words`.
 * Fee and rebate are turned into numbers before the test, so that a text such as "0.00" counts as
 * zero and hides them.
 */
import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { personOutline } from 'ionicons/icons';
import type { CommunityOrder } from '../../../api/community';
import { specText } from '../../shared/goods/spec-text';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { StateWord } from '../../shared/widgets/state-word';
import { orderStateLabel, paidAmount } from './order-words';

/** An order by which the user earns. It can only be looked at. */
@Component({
  selector: 'order-list-card',
  imports: [IonIcon, ResizeImgFullDirective, StateWord],
  template: `
    @let order = orderDetail();
    <header>
      <span class="ellipsis"><ion-icon name="person-outline" />收货人：{{ order.addressee }}</span>
      <app-state [word]="stateLabel(order.orderState)" viewer="onlooker" />
    </header>
    @for (row of order.orderRowList; track $index) {
      <div class="goods-row">
        <span class="pic"><img [resizeImgFull]="row.briefPath?.split(',')?.[0]" isResize="true" alt="" /></span>
        <p class="two-lines">{{ row.itemName }}</p>
        <b><i class="yen">￥</i>{{ row.itemPrice }}</b>
        <small class="ellipsis">规格：{{ specText(row.productStandard) }}</small>
        <small>×{{ row.goodsAmount }}</small>
      </div>
    }
    <footer>
      <p>订单时间：{{ order.buyDate }}</p>
      <p>
        <span>
          实付金额：{{ paidAmount(order) }}元
          @if (+(order.sendFee ?? 0) > 0) {
            （运费{{ order.sendFee }}元）
          }
        </span>
        @if (+(order.awardAmount ?? 0)) {
          <b>返利：{{ order.awardAmount }}</b>
        }
      </p>
    </footer>
  `,
  styleUrl: './order-list-card.scss',
})
export class OrderListCardComponent {
  /**
   * A row's `briefPath` may hold several paths with commas between them; of "a.jpg,b.jpg" only
   * "a.jpg" is drawn.
   */
  readonly orderDetail = input.required<CommunityOrder>();

  /**
   * A template sees only members of its class, so the imported functions are passed on as fields.
   */
  protected readonly stateLabel = orderStateLabel;
  protected readonly specText = specText;
  protected readonly paidAmount = paidAmount;

  constructor() {
    // Registers the icon that the template asks for by the name `person-outline`.
    addIcons({ personOutline });
  }
}
