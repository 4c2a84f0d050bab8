import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate, Router, type RouterStateSnapshot } from '@angular/router';

/** Holds the home screens back until the user has accepted the agreement, and the welcome page afterwards. */
@Injectable({ providedIn: 'root' })
export class FirstInGuard implements CanActivate {
  private readonly router = inject(Router);

  canActivate(route: ActivatedRouteSnapshot, state: RouterStateSnapshot): boolean {
    if (localStorage.getItem('firstIn') === '1') return route.routeConfig?.path !== 'boot';
    if (state.url.includes('boot')) return true;
    void this.router.navigateByUrl('/boot');
    return false;
  }
}
