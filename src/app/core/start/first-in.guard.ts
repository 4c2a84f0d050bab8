import { inject, Injectable } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  type CanActivate,
  Router,
  type RouterStateSnapshot,
  type UrlTree,
} from '@angular/router';

/** Holds the home screens back until the user has accepted the agreement, and the welcome page afterwards. */
@Injectable({ providedIn: 'root' })
export class FirstInGuard implements CanActivate {
  private readonly router = inject(Router);

  canActivate(route: ActivatedRouteSnapshot, state: RouterStateSnapshot): boolean | UrlTree {
    if (localStorage.getItem('firstIn') === '1') {
      if (route.routeConfig?.path !== 'boot') return true;
      // The user stays where he is; a run that begins here has no page to stay on.
      return this.router.navigated ? false : this.router.parseUrl('/tabs/index');
    }
    if (state.url.includes('boot')) return true;
    void this.router.navigateByUrl('/boot');
    return false;
  }
}
