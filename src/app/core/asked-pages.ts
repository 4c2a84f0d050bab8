import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';

/** An address from outside has no past in this tab, other than one that is loaded again. */
const isAsked: CanActivateFn = () => {
  const router = inject(Router);
  return router.navigated || !!history.state || router.parseUrl('/tabs/index');
};

/**
 * Pages that pick or write something for another one, with titles, hints and texts that it gives them. Nobody begins
 * there: a link could have them say anything.
 */
export const askedPages = (routes: Routes): Routes =>
  routes.map((route) => ({ ...route, canActivate: [...(route.canActivate ?? []), isAsked] }));
