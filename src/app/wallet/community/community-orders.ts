/*
 * Draws a card for each order and an end of the list that asks for the next page. It fetches
 * nothing of its own accord: the page that hands in the list also has to begin it.
 */
import { Component, input } from '@angular/core';
import type { CommunityOrder } from '../../../api/community';
import { ListEnd, type ListState } from '../../shared/lists/list-end';
import { OrderListCardComponent } from './order-list-card';

/**
 * Names just what is needed here, so lists with different filters fit.
 */
interface OrderList extends ListState {
  readonly rows: CommunityOrder[];
  next(): unknown;
}

/** Orders by which the user earns, page by page. */
@Component({
  selector: 'app-community-orders',
  imports: [ListEnd, OrderListCardComponent],
  template: `
    @for (order of list().rows; track order.orderId) {
      <order-list-card class="card" [orderDetail]="order" />
    }
    <app-list-end [list]="list()" empty="没有数据~" (next)="list().next()" />
  `,
  styles: `
    app-list-end {
      margin-top: var(--gap);
    }
  `,
})
export class CommunityOrders {
  readonly list = input.required<OrderList>();
}
