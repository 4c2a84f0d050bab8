import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationStart, Router, UrlSerializer } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { filter, firstValueFrom } from 'rxjs';

interface Step {
  id: number;
  path: string;
}

const pathOf = (url: string) => url.split(/[?#]/)[0];

/**
 * The toolkit goes back by opening the page below once more, and the browser then holds the closed page for the next
 * one to go back to. This goes back in the browser's own history wherever the page lies there.
 */
@Injectable()
export class StraightNavController extends NavController {
  private readonly history = inject(Location);
  private readonly pages = inject(Router);
  /** What the browser holds of this run, and where in it the user is. */
  private steps: Step[] = [];
  private at = -1;

  constructor() {
    super(inject(Platform), inject(Location), inject(UrlSerializer), inject(Router));
    let restored: number | undefined;
    this.pages.events.subscribe((event) => {
      if (event instanceof NavigationStart) restored = event.restoredState?.navigationId;
      if (event instanceof NavigationEnd) this.follow(event, restored);
    });
  }

  override async navigateBack(...[url, options]: Parameters<NavController['navigateBack']>): Promise<boolean> {
    const path = pathOf(String(url));
    const below = this.steps.findLastIndex((step, index) => index < this.at && step.path === path);
    if (Array.isArray(url) || below < 0) return super.navigateBack(url, options);
    const arrived = firstValueFrom(this.pages.events.pipe(filter((event) => event instanceof NavigationEnd)));
    this.setDirection('back', options?.animated, options?.animationDirection, options?.animation);
    this.history.historyGo(below - this.at);
    await arrived;
    return true;
  }

  private follow({ id, urlAfterRedirects }: NavigationEnd, restored?: number): void {
    const known = this.steps.findIndex((step) => step.id === restored);
    if (restored !== undefined && known >= 0) return void (this.at = known);
    const takesPlace = !!this.pages.currentNavigation()?.extras.replaceUrl;
    this.steps = this.steps.slice(0, takesPlace ? this.at : this.at + 1);
    this.steps.push({ id, path: pathOf(urlAfterRedirects) });
    this.at = this.steps.length - 1;
  }
}
