/*
 * Maps the first part of a URL to the area that serves it, mostly by scripts that are loaded apart
 * from the client. The router tries the entries from top to bottom and goes on to the next one
 * when the children of a match don't fit the rest, so their order is part of their meaning. Before
 * export, each entry that isn't a redirect gets `leadsToPage` as a further guard. An unknown URL
 * falls through to the last entry and ends at the home tab, as an empty one does.
 */
import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';
import type { KeywordPagePath } from './core/pages';
import { buyingRoutes } from './buying/product.routes';
import { FirstInGuard } from './core/start/first-in.guard';
import { TabsPageModule } from './frame/tabs/tabs.module';
import WelcomePage from './frame/welcome/welcome.page';

/**
 * Used by 'boot', 'tabs', both 'product' entries and 'infomodule'. The other entries have no such
 * guard at this level.
 */
const canActivate = [FirstInGuard];

/** A path that only holds others leads home. */
const leadsToPage: CanActivateFn = (_, { root }) => {
  // The guard sits on the top entry, but the answer depends on the deepest route that matched, so
  // it walks down from the root of the new state.
  let route = root;
  while (route.firstChild) route = route.firstChild;
  // The root has no `routeConfig`; the empty object then stands in and the guard lets it pass.
  const { children, loadChildren } = route.routeConfig ?? {};
  // A deepest route with children of its own has no page to show. If the walk ends at 'my-tools',
  // for example, its `loadChildren` makes this a redirect to '/tabs/index'; a route with just a
  // component gives true.
  return !children && !loadChildren ? true : inject(Router).parseUrl('/tabs/index');
};

/** The first entry that matches wins. */
const entries: Routes = [
  { path: 'boot', component: WelcomePage, canActivate },
  // What most starts show first comes with the client itself, and so does the home tab.
  { path: 'tabs', loadChildren: () => TabsPageModule, canActivate },
  // Where one doesn't have the page, the next one is asked.
  { path: 'product', children: buyingRoutes, canActivate },
  {
    path: 'product',
    loadChildren: () => import('./catalogue/product.module').then((m) => m.ProductPageModule),
    canActivate,
  },
  { path: 'security', loadChildren: () => import('./account/security.module').then((m) => m.SecurityModule) },
  {
    path: 'infomodule',
    loadChildren: () => import('./publications/infomodule.module').then((m) => m.InfomodulePageModule),
    canActivate,
  },
  // The same page as in the wallet.
  {
    path: 'my-setting/club-my-supervisor',
    // Has to stand before 'my-setting', which matches the same beginning: further down, that
    // module would be loaded and asked first.
    loadComponent: () => import('./wallet/contact/club-my-supervisor.page'),
  },
  { path: 'my-setting', loadChildren: () => import('./account/my-setting.module').then((m) => m.MySettingPageModule) },
  { path: 'my-order', loadChildren: () => import('./buying/my-order.module').then((m) => m.MyOrderModule) },
  { path: 'my-address', loadChildren: () => import('./buying/my-address.module').then((m) => m.MyAddressModule) },
  {
    path: 'internal-users',
    loadChildren: () => import('./account/internal-users.module').then((m) => m.InternalUsersPageModule),
  },
  { path: 'place-order', loadChildren: () => import('./buying/place-order.module').then((m) => m.PlaceOrderModule) },
  { path: 'message', loadChildren: () => import('./messages/message.module').then((m) => m.MessagePageModule) },
  { path: 'asset', loadChildren: () => import('./wallet/asset.module').then((m) => m.AssetPageModule) },
  {
    path: 'productManage/FindDesinerStudioPagwe',
    // Stands before 'productManage' for the same reason. In the data below, `satisfies` lets the
    // compiler check the path against KeywordPagePath.
    loadComponent: () => import('./picking/keyword/find-desine-studio.page'),
    data: { path: '/productManage/FindDesinerStudioPagwe' satisfies KeywordPagePath, folded: 11 },
  },
  {
    path: 'productManage',
    loadChildren: () => import('./selling/product-manage.module').then((m) => m.ProductManagePageModule),
  },
  {
    path: 'spot-goods-second-page',
    loadChildren: () => import('./catalogue/hub/spot-goods.module').then((m) => m.SpotGoodsSecondPageModule),
  },
  {
    path: 'second-level-page',
    loadChildren: () => import('./picking/second-level.module').then((m) => m.SecondLevelPageModule),
  },
  { path: 'make-money', loadChildren: () => import('./account/make-money.module').then((m) => m.MakeMoneyModule) },
  { path: 'my-tools/purchase-note', loadComponent: () => import('./buying/purchasing/purchase-note.page') },
  { path: 'my-tools/supplier-statistics', loadComponent: () => import('./buying/purchasing/supplier-statistics.page') },
  { path: 'my-tools', loadChildren: () => import('./account/my-tools.module').then((m) => m.MyToolsModule) },
  {
    path: 'third-party',
    loadChildren: () => import('./companies/third-parties/third-party.module').then((m) => m.ThirdPartyModule),
  },
  {
    path: 'more-info-list',
    loadChildren: () => import('./publications/more-info-list.module').then((m) => m.MoreInfoListModule),
  },
  {
    path: 'company-demand-publish',
    children: [
      { path: 'quill_add_product', loadComponent: () => import('./catalogue/search/quill-add-product.page') },
      { path: '', loadChildren: () => import('./picking/form-pages.routes').then((m) => m.formPages) },
      {
        path: '',
        // An empty path consumes nothing, so both empty siblings get the whole rest of the URL.
        // This module is asked only where `formPages` has no match.
        loadChildren: () => import('./publications/demand-publish.module').then((m) => m.CompanyDemandPublishModule),
      },
    ],
  },
  {
    path: 'company-info',
    loadChildren: () => import('./companies/company-info.module').then((m) => m.CompanyInfoModule),
  },
  { path: '', redirectTo: 'tabs/index', pathMatch: 'full' },
  { path: '**', redirectTo: 'tabs/index' },
];

/**
 * Redirects are passed on untouched, because Angular rejects a route that has both `redirectTo`
 * and `canActivate`. Elsewhere the guards of the entry keep their place before the added one.
 */
export const routes: Routes = entries.map((entry) =>
  entry.redirectTo === undefined ? { ...entry, canActivate: [...(entry.canActivate ?? []), leadsToPage] } : entry,
);
