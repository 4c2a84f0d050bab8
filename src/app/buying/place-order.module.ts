import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import PlaceOrderPage from './place-order.page';

/** The way from the chosen goods to the paid order. */
@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        component: PlaceOrderPage,
        children: [
          { path: 'confirm-order', loadComponent: () => import('./confirm-order/confirm-order.page') },
          { path: 'order-description', loadComponent: () => import('./rules/order-description.page') },
          { path: 'coupon-select', loadComponent: () => import('./coupons/coupon-select.page') },
          { path: 'coupon-receive-center', loadComponent: () => import('./coupons/coupon-receive-center.page') },
          { path: 'spot-payment', loadComponent: () => import('./payment/spot-payment.page') },
          { path: 'bank-transfer', loadComponent: () => import('./payment/bank-transfer.page') },
          { path: 'payment-page', loadComponent: () => import('./payment/payment-page.page') },
        ],
      },
    ]),
  ],
})
export class PlaceOrderModule {}
