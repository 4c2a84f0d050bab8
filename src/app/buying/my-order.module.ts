import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import MyOrderPage from './my-order.page';

/** All that happens to an order once it is placed. */
@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        component: MyOrderPage,
        children: [
          { path: 'order-list', loadComponent: () => import('./orders/order-list.page') },
          { path: 'order-detail', loadComponent: () => import('./orders/order-detail.page') },
          { path: 'seller-order-list', loadComponent: () => import('./orders/seller-order-list.page') },
          { path: 'order-cancel', loadComponent: () => import('./cancelling/order-cancel.page') },
          { path: 'cancel-resaon', loadComponent: () => import('./cancelling/cancel-reason.page') },
          { path: 'confirm-receipt', loadComponent: () => import('./orders/confirm-receipt.page') },
          { path: 'payment-feedback', loadComponent: () => import('./payment/payment-feedback.page') },
          { path: 'order-evaluation', loadComponent: () => import('./evaluation/order-evaluation.page') },
          { path: 'order-delivery', loadComponent: () => import('./parcels/order-delivery.page') },
          { path: 'logistics-info', loadComponent: () => import('./parcels/logistics-info.page') },
          { path: 'logistics-detail', loadComponent: () => import('./parcels/logistics-detail.page') },
          { path: 'logistics-list', loadComponent: () => import('./parcels/logistics-list.page') },
          { path: 'order-refund', loadComponent: () => import('./after-sale/order-refund.page') },
          { path: 'order-exchange', loadComponent: () => import('./after-sale/order-exchange.page') },
          { path: 'oreder-after-sale', loadComponent: () => import('./after-sale/order-after-sale.page') },
        ],
      },
    ]),
  ],
})
export class MyOrderModule {}
