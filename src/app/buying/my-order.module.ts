import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import PlaceholderPage from '../core/placeholder.page';
import MyOrderPage from './my-order.page';

/** All that happens to an order once it is placed. */
@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        component: MyOrderPage,
        children: [
          // Aren't there yet.
          { path: 'order-list', loadComponent: () => import('./orders/order-list.page') },
          { path: 'order-detail', loadComponent: () => import('./orders/order-detail.page') },
          { path: 'seller-order-list', loadComponent: () => import('./orders/seller-order-list.page') },
          { path: 'order-cancel', component: PlaceholderPage },
          { path: 'cancel-resaon', component: PlaceholderPage },
          { path: 'confirm-receipt', component: PlaceholderPage },
          { path: 'payment-feedback', component: PlaceholderPage },
          { path: 'order-evaluation', component: PlaceholderPage },
          { path: 'order-delivery', component: PlaceholderPage },
          { path: 'logistics-info', component: PlaceholderPage },
          { path: 'logistics-detail', component: PlaceholderPage },
          { path: 'logistics-list', component: PlaceholderPage },
          { path: 'order-refund', component: PlaceholderPage },
          { path: 'order-exchange', component: PlaceholderPage },
          { path: 'oreder-after-sale', component: PlaceholderPage },
        ],
      },
    ]),
  ],
})
export class MyOrderModule {}
