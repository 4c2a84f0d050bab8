import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { profileRoutes } from './profiles/profile.routes';
import { subPages } from './registration/sub-pages.routes';

/** Whatever is opened below "company-info" lies over the page before it, of whichever company type that is. */
const routes: Routes = [
  { path: 'choice-identity', loadComponent: () => import('./registration/entry/choice-identity.page') },
  { path: 'register-edidtype', loadComponent: () => import('./registration/entry/register-edidtype.page') },
  ...subPages,
  ...profileRoutes,
  { path: 'brand', loadChildren: () => import('./brand.module').then((m) => m.BrandModule) },
  { path: 'retailers', loadChildren: () => import('./retailers.module').then((m) => m.RetailersModule) },
  {
    path: 'shopping-center',
    loadChildren: () => import('./shopping-center.module').then((m) => m.ShoppingCenterModule),
  },
  {
    path: 'third-party',
    loadChildren: () => import('./third-party-registration.module').then((m) => m.ThirdPartyModule),
  },
  { path: 'studio', loadChildren: () => import('./studio.module').then((m) => m.StudioModule) },
];

/** The pages on which companies register, follow their review and show themselves. */
@NgModule({ imports: [RouterModule.forChild(routes)] })
export class CompanyInfoModule {}
