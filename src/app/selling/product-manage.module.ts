import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import ProductManagePage from './product-manage.page';

/** A seller's products, the offers in which he sells them, and his suppliers. */
@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        component: ProductManagePage,
        children: [
          { path: 'productSearchPage', loadComponent: () => import('./products/product-search.page') },
          { path: 'productDetailinfoPage', loadComponent: () => import('./products/product-detailinfo.page') },
          { path: 'newproductPutawayPage', loadComponent: () => import('./products/newproduct-putaway.page') },
          { path: 'categorySelectPage', loadComponent: () => import('./products/category-select.page') },
          { path: 'buyerListPage', loadComponent: () => import('./products/buyer-list.page') },
          { path: 'myPutawayPage', loadComponent: () => import('./products/my-putaway.page') },
          { path: 'supplierListPage', loadComponent: () => import('./suppliers/supplier-list.page') },
          { path: 'supplierAddPage', loadComponent: () => import('./suppliers/supplier-add.page') },

          // How they are sold.
          { path: 'priceSettingsPage', loadComponent: () => import('./prices/price-settings.page') },
          { path: 'numberListPage', loadComponent: () => import('./prices/number-list.page') },
          { path: 'subjectListPage', loadComponent: () => import('./prices/subject-list.page') },
        ],
      },
    ]),
  ],
})
export class ProductManagePageModule {}
