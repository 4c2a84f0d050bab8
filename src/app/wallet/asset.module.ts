/*
 * Declares the routes of the wallet as children of AssetPage, which therefore stays in place while
 * the pages change in its outlet. The paths here are relative to wherever this module is mounted.
 * AssetPage itself is imported directly and comes with the module, while each child is fetched
 * when it is first opened. The empty path shows no page of its own but leads out of the wallet to
 * /tabs/index; it needs pathMatch 'full', because an empty path is a prefix of every address and
 * would otherwise catch the other children too.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import AssetPage from './asset.page';

/** The wallet: the user's money, his community and his invoices. */
@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        component: AssetPage,
        children: [
          { path: '', pathMatch: 'full', redirectTo: '/tabs/index' },
          { path: 'myAsset', loadComponent: () => import('./assets/my-asset.page') },
          { path: 'distribution', loadComponent: () => import('./community/distribution.page') },
          { path: 'clubMySupervisor', loadComponent: () => import('./contact/club-my-supervisor.page') },
          { path: 'balanceDetailPage', loadComponent: () => import('./ledger/balance-detail.page') },
          { path: 'wasteDetailPage', loadComponent: () => import('./ledger/waste-detail.page') },
          { path: 'unfinishedEarningPage', loadComponent: () => import('./community/unfinished-earning.page') },
          { path: 'clubLivenessPage', loadComponent: () => import('./community/club-liveness.page') },
          { path: 'clubEarningPage', loadComponent: () => import('./community/club-earning.page') },
          { path: 'clubEarningDetailPage', loadComponent: () => import('./community/club-earning-detail.page') },
          { path: 'monthEarningPage', loadComponent: () => import('./community/month-earning.page') },
          { path: 'withdrawDepositPage', loadComponent: () => import('./withdrawing/withdraw-deposit.page') },
          { path: 'bankListPage', loadComponent: () => import('./withdrawing/bank-list.page') },
          {
            path: 'withdrawDepositHistoryPage',
            // The router takes the default export of what import() brings, so a page listed in
            // this way has to be exported as default.
            loadComponent: () => import('./withdrawing/withdraw-deposit-history.page'),
          },
          { path: 'invoice', loadComponent: () => import('./invoices/invoice.page') },
          { path: 'invoice-detail', loadComponent: () => import('./invoices/invoice-detail.page') },
          { path: 'other-consume-record', loadComponent: () => import('./invoices/other-consume-record.page') },
          { path: 'product-consume-record', loadComponent: () => import('./invoices/product-consume-record.page') },
          { path: 'get-invoice', loadComponent: () => import('./invoices/get-invoice.page') },
        ],
      },
    ]),
  ],
})
export class AssetPageModule {}
