/*
 * Serves the cart page at the empty path below whatever route loads this module.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import OrderCardNewPage from './order-card-new.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: OrderCardNewPage }])] })
export class OrderCardNewPageModule {}
