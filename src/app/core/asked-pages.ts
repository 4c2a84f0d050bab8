import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';
import { OpenedHere } from './opened-here';

const isAsked: CanActivateFn = () => inject(OpenedHere).isMarked() || inject(Router).parseUrl('/tabs/index');

/**
 * Pages that show what another one gives them: titles, hints and texts for something that they pick or write. Nobody
 * begins there, for a link could have them say anything, and nobody finds there what somebody else has typed.
 */
export const askedPages = (routes: Routes): Routes =>
  routes.map((route) => ({ ...route, canActivate: [...(route.canActivate ?? []), isAsked] }));
