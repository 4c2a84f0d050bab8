import { Injectable } from '@angular/core';
import type { ActivatedRouteSnapshot } from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';

/** A page that is opened while it is in view gets its new query, unless it has to begin anew. */
@Injectable()
export class PageReuse extends IonicRouteStrategy {
  /** For the navigation that is under way. */
  isAnew = false;

  override shouldReuseRoute(future: ActivatedRouteSnapshot, current: ActivatedRouteSnapshot): boolean {
    const isPage = !future.firstChild;
    return super.shouldReuseRoute(future, current) && !(isPage && this.isAnew);
  }
}
