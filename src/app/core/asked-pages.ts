import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';

/** An address from outside has no past in this tab, other than one that is loaded again. */
const isAsked: CanActivateFn = () => {
  const router = inject(Router);
  return router.navigated || !!history.state || router.parseUrl('/tabs/index');
};

/**
 * Pages that show what another one gives them: titles, hints and texts for something that they pick or write. Nobody
 * begins there, for a link could have them say anything.
 */
export const askedPages = (routes: Routes): Routes =>
  routes.map((route) => ({ ...route, canActivate: [...(route.canActivate ?? []), isAsked] }));
