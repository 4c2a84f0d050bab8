/*
 * Shows the product or order that the user comes from, with a button that hands it to `Talk` as a
 * card message. Before the first tap the card's own `isSent` picks between button and note.
 * Afterwards the message that `Talk` returned decides: the button is disabled while it is
 * 'sending', can be tapped again once it is 'unsent', and gives way to the note when no state is
 * left.
 */
import { Component, inject, input } from '@angular/core';
import type { ChatOrderCard, ChatProductCard } from '../../../api/chat';
import { ChatMsgType, type Said } from './said';
import { Talk } from './talk';
import { TalkCard } from './talk-card';

/** The goods or the order that the user comes from. He can send the card, which stays where it is. */
@Component({
  selector: 'app-pending-card',
  imports: [TalkCard],
  template: `
    <app-talk-card [product]="product()" [order]="order()">
      @if (said ? !said.state : (product() ?? order())?.isSent) {
        <p>{{ order() ? '查看详情' : '已发送' }}</p>
      } @else {
        <button
          type="button"
          class="button main"
          [disabled]="said?.state === 'sending'"
          (click)="$event.stopPropagation(); send()"
        >
          发送
        </button>
      }
    </app-talk-card>
  `,
  styles: `
    :host {
      display: grid;
      justify-content: center;
      padding: 0.12rem var(--edge);
    }
    p,
    .button {
      margin: 0.16rem 0 0 auto;
    }
    p {
      color: var(--ink-3);
      font-size: var(--text-note);
      line-height: 0.6rem;
      text-align: right;
    }
    .button {
      display: grid;
    }
  `,
})
export class PendingCard {
  readonly product = input<ChatProductCard>();
  readonly order = input<ChatOrderCard>();

  private readonly talk = inject(Talk);
  /**
   * The very object that `Talk` holds: its `state` changes in place, so it must not be copied.
   */
  protected said?: Said;

  /**
   * The button stops its click from bubbling, since the card around it opens the goods on any
   * click.
   */
  protected send(): void {
    // An order wins over a product both here and in the JSON below, so type and content match.
    const type = this.order() ? ChatMsgType.ORDER_CARD : ChatMsgType.PRODUCT_CARD;
    this.said = this.talk.replymessage(JSON.stringify(this.order() ?? this.product()), type, true);
  }
}
