/*
 * Shows one placeholder page, to which any other address is redirected.
 */
import type { Routes } from '@angular/router';
import { PlaceholderPage } from './placeholder.page';

export const routes: Routes = [
  { path: 'tabs/index', component: PlaceholderPage },
  { path: '**', redirectTo: 'tabs/index' },
];
