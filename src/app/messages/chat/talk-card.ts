/*
 * Draws a product or an order as a card and opens its page on a click anywhere on the host,
 * projected content included. Content that must not open the page therefore has to stop its own
 * click. If both inputs are given, the product wins for picture, name and target, while the label
 * and the total still come from the order.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { ChatOrderCard, ChatProductCard } from '../../../api/chat';
import { Pages } from '../../core/pages';
import { ResizeImgDirective } from '../../shared/media/resize-img.directive';
import { groupedMoney, money } from '../../shared/text/numbers';

/** Goods or an order that the talk is about. A tap anywhere opens them; what the page puts into the card stands below. */
@Component({
  selector: 'app-talk-card',
  imports: [ResizeImgDirective],
  template: `
    @if (order()) {
      <b>订单</b>
    }
    <button type="button">
      <span class="pic">
        <img
          src="assets/icon/img_icon_loading_1_1.png"
          [resizeImg]="(product() ?? order())?.avatar"
          isResize="false"
          alt=""
        />
      </span>
      <span class="name two-lines">{{ (product() ?? order())?.name }}</span>
      @if (order(); as order) {
        <small>共{{ order.sunAmount }}件商品&nbsp;&nbsp; 合计：￥{{ sum() }}</small>
      } @else if (product()?.showPrice || product()?.showPrice === 0) {
        <span class="price"><small>￥</small>{{ product()?.showPrice }}</span>
      }
    </button>
    <ng-content />
  `,
  styleUrl: './talk-card.scss',
  host: { '(click)': 'open()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TalkCard {
  readonly product = input<ChatProductCard>();
  readonly order = input<ChatOrderCard>();

  private readonly pages = inject(Pages);
  /**
   * Formatted again only when the order changes, not each time the template is checked.
   */
  protected readonly sum = computed(() => groupedMoney(money(this.order()?.sumPrice)));

  /**
   * With neither input set, a tap does nothing.
   */
  protected open(): void {
    const [product, order] = [this.product(), this.order()];
    if (product) {
      void this.pages.open('/product/productDetail', { itemId: product.itemId, backHref: 'message/WebChatPage' });
    } else if (order) {
      // The page is opened for the side that `userType` names. On a card in a talk, `orderOf` has
      // already turned that to the reader's own side.
      void this.pages.open('/my-order/order-detail', { orderId: order.orderId, userType: order.userType });
    }
  }
}
