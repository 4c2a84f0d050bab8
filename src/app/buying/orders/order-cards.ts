import { Component, input, output } from '@angular/core';
import { ListEnd } from '../../shared/lists/list-end';
import type { PagedList } from '../../shared/lists/paged-list';
import type { OrderViewer } from './order-buttons';
import { type ChosenAction, OrderCard } from './order-card';
import type { ShownOrder } from './shown-order';

/** An order by its place in the list. */
export interface PlacedOrder {
  order: ShownOrder;
  index: number;
}

/** The orders of a list, and what stands under them. */
@Component({
  selector: 'app-order-cards',
  imports: [ListEnd, OrderCard],
  template: `
    @for (order of orders().rows; track order.orderId; let index = $index) {
      <app-order-card
        [order]="order"
        [viewer]="viewer()"
        (opened)="opened.emit({ order, index })"
        (partnerChosen)="partnerChosen.emit(order)"
        (act)="act.emit({ ...$event, order, index })"
      />
    }
    <app-list-end [list]="orders()" empty="您还没有相关的订单" end="已显示完所有订单" (next)="next()" />
  `,
})
export class OrderCards {
  readonly orders = input.required<PagedList<ShownOrder>>();
  readonly viewer = input.required<OrderViewer>();
  readonly opened = output<PlacedOrder>();
  readonly partnerChosen = output<ShownOrder>();
  readonly act = output<ChosenAction & PlacedOrder>();

  /** Where orders have left the list meanwhile, those that follow have moved up to pages that are here already. */
  protected async next(): Promise<void> {
    const orders = this.orders();
    const before = orders.total;
    await orders.next();
    const isShorter = Number(orders.total) < Number(before);
    if (isShorter && !(await orders.askAgain())) await orders.restart();
  }
}
