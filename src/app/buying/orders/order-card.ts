/*
 * Draws one order as a card and reports what the user does with it, without changing anything
 * itself. The order and its viewer come in as inputs, and the partner's name, the state and the
 * buttons are computed from them. Clicks leave through three outputs: the goods open the order,
 * the partner's name asks for the partner, and the buttons of the rows and of the footer share
 * `act`. A seller also sees the order's wishes.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward, personOutline, storefrontOutline } from 'ionicons/icons';
import { StateWord } from '../../shared/widgets/state-word';
import { type OrderAction, orderButtons, type OrderViewer, type RowAction } from './order-buttons';
import { OrderRows } from './order-rows';
import { OrderSummary } from './order-summary';
import { partnerName, stateLabel } from './order-texts';
import { OrderWishes } from './order-wishes';
import type { ShownOrder, ShownRow } from './shown-order';

export interface ChosenAction {
  action: OrderAction | RowAction;
  /**
   * Missing when the action is meant for the whole order, as with the buttons in the footer.
   */
  row?: ShownRow;
}

/** An order in a list: who it is with, its state, its goods, and what can be done with it. */
@Component({
  selector: 'app-order-card',
  imports: [IonIcon, OrderRows, OrderSummary, OrderWishes, StateWord],
  template: `
    <header>
      @if (viewer().side === 'seller') {
        <button type="button" class="partner" (click)="partnerChosen.emit()">
          <ion-icon name="person-outline" />{{ partner() }}<ion-icon name="chevron-forward" />
        </button>
      } @else {
        <span class="partner"><ion-icon name="storefront-outline" />{{ partner() }}</span>
      }
      <app-state [word]="label()" [viewer]="viewer().side" />
    </header>
    @if (viewer().side === 'seller') {
      <app-order-wishes [order]="order()" />
    }
    <app-order-rows [order]="order()" [viewer]="viewer()" (chosen)="opened.emit()" (act)="act.emit($event)" />
    <app-order-summary [order]="order()" />
    @if (buttons().length) {
      <footer class="buttons">
        @for (button of buttons(); track button.action) {
          <button
            type="button"
            class="button"
            [class.main]="button.isMain"
            (click)="act.emit({ action: button.action })"
          >
            {{ button.text }}
          </button>
        }
      </footer>
    }
  `,
  styles: `
    // Cards far from the screen cost nothing, however many there are.
    :host {
      display: block;
      contain-intrinsic-size: auto 5.4rem;
      content-visibility: auto;
    }
    header {
      display: flex;
      gap: 0.16rem;
      align-items: center;
      justify-content: space-between;
      margin-top: -0.12rem;
    }
    .partner {
      display: flex;
      gap: 0.08rem;
      align-items: center;
      min-width: 0;
      min-height: 0.8rem;
      font-weight: 600;
    }
    ion-icon {
      flex: none;
      color: var(--ink-3);
      font-size: 0.3rem;
    }
    app-state {
      font-size: 0.26rem;
    }
    footer {
      justify-content: flex-end;
      padding-top: 0.2rem;
    }
  `,
  host: { class: 'card', role: 'article', '[attr.aria-label]': '"订单" + order().orderId' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderCard {
  readonly order = input.required<ShownOrder>();
  readonly viewer = input.required<OrderViewer>();
  readonly opened = output<void>();
  /**
   * Fires for sellers only, because a buyer sees the partner's name as plain text.
   */
  readonly partnerChosen = output<void>();
  /**
   * Joins two sources: what the rows emit is passed on as it is, and the footer wraps its bare
   * action into a `ChosenAction`.
   */
  readonly act = output<ChosenAction>();

  protected readonly partner = computed(() => partnerName(this.order(), this.viewer().side));
  protected readonly label = computed(() => stateLabel(this.order()));
  /**
   * Inputs compare by identity, so the buttons follow when the list puts a new order object in
   * place, but not when fields of the same object are changed.
   */
  protected readonly buttons = computed(() => orderButtons(this.order(), this.viewer()));

  constructor() {
    // The template asks for icons by their names with hyphens, such as "person-outline" for
    // `personOutline`; an icon used there has to be registered here as well.
    addIcons({ chevronForward, personOutline, storefrontOutline });
  }
}
