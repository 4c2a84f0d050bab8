import { Location } from '@angular/common';
import { type ComponentRef, inject, Injectable } from '@angular/core';
import {
  ChildrenOutletContexts,
  type Event,
  NavigationCancel,
  NavigationCancellationCode,
  NavigationEnd,
  NavigationError,
  NavigationSkipped,
  NavigationStart,
  type OutletContext,
  Router,
  RouteReuseStrategy,
  UrlSerializer,
} from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { filter, first, firstValueFrom } from 'rxjs';
import { atHand, WAY } from './own-storage';
import type { PageReuse } from './page-reuse';
import { pause } from './pause';

/** What the browser takes for a step in its history, at the very most. */
const LONGEST_STEP = 500;

interface Step {
  id: number;
  /** Where it lies in the browser's history, by the router's count: each run numbers its pages anew. */
  place?: number;
  path: string;
}

/** A page as the toolkit keeps it. */
interface View {
  url: string;
  element: HTMLElement;
  ref: ComponentRef<unknown>;
  unlistenEvents(): void;
  /** Where its inner pages lie, once it was left. */
  savedData?: Map<string, OutletContext>;
}

/** The pages of an outlet, in the order in which they lie. */
interface Stack {
  views: View[];
  /** Tabs lie beside each other. */
  tabsPrefix?: string[];
  /** Ends once they have changed places. */
  runningTask?: Promise<unknown>;
}

/** A page on which something can be typed. */
interface Form {
  path: string;
  element: Element;
}

/** Pages that don't change places by then are one and the same to the toolkit. */
const LONGEST_START = 500;
/** By then the page below is there, or a question lies over the page. */
const LONGEST_WAY = 3000;

const pathOf = (url: string) => url.split(/[?#]/)[0];
/** Pages of one group lie in an outlet of their own. */
const isGroup = ({ element }: View) => !!element.querySelector('ion-router-outlet');
const leadsTo = (path: string, view: View) => (isGroup(view) ? path.startsWith(`${view.url}/`) : view.url === path);
const isRefused = (event: Event) =>
  event instanceof NavigationCancel && event.code === NavigationCancellationCode.GuardRejected;
const isOvertaken = (event: Event) =>
  event instanceof NavigationCancel && event.code === NavigationCancellationCode.SupersededByNewNavigation;
const hasEnded = (event: Event): event is NavigationEnd | NavigationCancel | NavigationError | NavigationSkipped =>
  [NavigationEnd, NavigationCancel, NavigationError, NavigationSkipped].some((end) => event instanceof end);

/** Ends once the router has heard of the browser's next step, which it does a moment later. */
const wentOn = () =>
  new Promise<void>((done) => {
    addEventListener('popstate', () => setTimeout(done), { once: true });
    setTimeout(done, LONGEST_STEP);
  });

/**
 * The toolkit goes back by opening the page below once more, and the browser then holds the closed page for the next
 * one to go back to. This goes back in the browser's own history wherever the page lies there.
 */
@Injectable()
export class StraightNavController extends NavController {
  private readonly history = inject(Location);
  private readonly pages = inject(Router);
  private readonly outlets = inject(ChildrenOutletContexts);
  private readonly reuse = inject(RouteReuseStrategy) as PageReuse;
  /** What the browser holds of this run and of those that it goes on with, and where in it the user is. */
  private steps: Step[] = [];
  private at = 0;
  /** Where in it the navigation that is under way leads; -1 for a page that is opened. */
  private to = -1;
  private returning?: Promise<boolean>;
  /** The browser is on its way to where the user stays after all. */
  private restored?: Promise<void>;

  constructor() {
    super(inject(Platform), inject(Location), inject(UrlSerializer), inject(Router));
    this.pages.events.subscribe((event) => {
      if (event instanceof NavigationStart) this.to = this.find(event);
      if (event instanceof NavigationEnd) this.follow(event, this.to);
      if (isRefused(event) && this.to >= 0) this.restored = wentOn();
    });
  }

  /** To the page that opened this one, also where that lies in another outlet. */
  override pop(): Promise<boolean> {
    return this.at > 0 ? this.return(-1) : super.pop();
  }

  /** A second tap on the way back is the same one: it would close another page. */
  override navigateBack(...[url, options]: Parameters<NavController['navigateBack']>): Promise<boolean> {
    const path = pathOf(String(url));
    const below = this.steps.findLastIndex((step, index) => index < this.at && step.path === path);
    // Without a page below, the closed one gives its place to the one that is opened instead.
    if (below < 0) return super.navigateBack(url, { replaceUrl: true, ...options });
    return this.return(below - this.at, options);
  }

  /**
   * The toolkit keeps one page for each path, and drops what was opened over it when it is shown again. Where the browser
   * goes to a page that was dropped, the toolkit would drop all others too: here those that lie below it stay.
   */
  override consumeTransition(): ReturnType<NavController['consumeTransition']> {
    const transition = super.consumeTransition();
    const { topOutlet } = this as unknown as { topOutlet: { stackCtrl: Stack } };
    const { views, tabsPrefix } = topOutlet.stackCtrl;
    const navigation = this.pages.currentNavigation();
    if (!navigation || this.to < 0 || tabsPrefix || !views.length) return transition;
    const path = pathOf(String(navigation.finalUrl));
    if (views.some((view) => leadsTo(path, view))) return transition;
    // To the toolkit that is a page in the place of the last one.
    navigation.extras.replaceUrl = !this.liesBelow(views.at(-1)!);
    return { ...transition, direction: 'forward' };
  }

  /**
   * Whether the user comes to a page when he goes on back from where the navigation leads. A group goes with the page that he
   * leaves: that would still lie there.
   */
  private liesBelow(view: View): boolean {
    const left = this.steps[this.at].path;
    const isLeft = leadsTo(left, view);
    return this.steps.slice(0, this.to).some(({ path }) => (isLeft ? path === left : leadsTo(path, view)));
  }

  /** Whether a page lies there still. One that goes out doesn't, though it can be seen for a moment. */
  holds({ element }: Form): boolean {
    const place = this.placesOf(element).at(-1);
    return !!place && !isGroup(place.view);
  }

  /**
   * Whether the navigation that is under way, to this path, closes a page: the toolkit keeps those below the one that it
   * shows, and all when it opens one over them. `isAnew`: it won't find the page that it has for this path (see `renew`).
   */
  closes(page: Form, path: string, isAnew: boolean): boolean {
    if (page.path === path) return isAnew;
    const { direction, guessDirection } = this as unknown as Record<string, string>;
    const opens = (direction === 'auto' ? guessDirection : direction) === 'forward';
    const leadsThere = (view: View) => leadsTo(path, view) && (isGroup(view) || !isAnew);
    for (const { stack, view } of this.placesOf(page.element)) {
      const { views } = stack;
      const own = views.indexOf(view);
      const next = views.findIndex(leadsThere);
      if (next === own) continue;
      if (next >= 0) return next < own;
      if (this.to >= 0) return own === views.length - 1 && !this.liesBelow(view);
      return !opens || (!!this.pages.currentNavigation()?.extras.replaceUrl && own === views.length - 1);
    }
    return false;
  }

  /** Has the navigation that is under way make a page anew, where the toolkit would show the one that it has. */
  renew({ path, element }: Form): void {
    const { stack, view } = this.placesOf(element).at(-1)!;
    const { id } = this.pages.currentNavigation()!;
    const isInView = pathOf(this.pages.url) === path;
    // The toolkit knows it by that.
    view.url = '';
    this.reuse.isAnew = true;
    this.pages.events.pipe(first((event) => hasEnded(event) && event.id === id)).subscribe((end) => {
      this.reuse.isAnew = false;
      if (end instanceof NavigationEnd) void this.close(stack, view, isInView);
      else view.url = path;
    });
  }

  private async close(stack: Stack, view: View, isInView: boolean): Promise<void> {
    if (isInView) await stack.runningTask;
    if (!stack.views.includes(view)) return;
    stack.views = stack.views.filter((one) => one !== view);
    view.ref.destroy();
    view.unlistenEvents();
  }

  /** The outlets in which a page lies, the outermost first, with the page in each that is or holds it. */
  private placesOf(element: Element): { stack: Stack; view: View }[] {
    const places = [];
    let context = this.outlets.getContext('primary');
    while (context?.outlet) {
      const { stackCtrl: stack } = context.outlet as unknown as { stackCtrl: Stack };
      const view = stack.views.find((one) => one.element.contains(element));
      if (!view) break;
      places.push({ stack, view });
      context = view.savedData?.get('primary') ?? context.children.getContext('primary');
    }
    return places;
  }

  private return(steps: number, options?: Parameters<NavController['navigateBack']>[1]): Promise<boolean> {
    return (this.returning ??= this.goBy(steps, options).finally(() => (this.returning = undefined)));
  }

  private async goBy(steps: number, options?: Parameters<NavController['navigateBack']>[1]): Promise<boolean> {
    await this.restored;
    // A page that is still on its way is given up, which tells nothing of the way back.
    const givenUp = this.pages.currentNavigation()?.id;
    const ends = this.pages.events.pipe(filter(hasEnded));
    const arrived = firstValueFrom(ends.pipe(filter(({ id }) => id !== givenUp)));
    this.setDirection('back', options?.animated, options?.animationDirection, options?.animation);
    void this.keepTapsFrom(arrived);
    this.history.historyGo(steps);
    const end = await arrived;
    // Whoever stays with what he has typed, or goes elsewhere by then, is where he wants to be.
    return end instanceof NavigationEnd || isRefused(end) || isOvertaken(end);
  }

  /** Ends once the way that is under way is refused, and the browser is back at the page that was to be left. */
  async refused(): Promise<void> {
    await Promise.race([firstValueFrom(this.pages.events.pipe(filter(hasEnded))), pause(LONGEST_STEP)]);
    await this.restored;
  }

  /** A second tap would close another page. The toolkit sees to that itself, but only once the pages change places. */
  private async keepTapsFrom(arrived: Promise<Event>): Promise<void> {
    const outlet = document.querySelector<HTMLElement>('ion-router-outlet');
    const change = new Promise((begins) => {
      document.addEventListener('ionViewWillLeave', begins, { capture: true, once: true });
    });
    outlet?.style.setProperty('pointer-events', 'none');
    // Whatever the browser makes of the step, the page answers again.
    const end = await Promise.race([arrived, pause(LONGEST_WAY)]);
    if (end instanceof NavigationEnd) await Promise.race([change, pause(LONGEST_START)]);
    outlet?.style.removeProperty('pointer-events');
  }

  /** Which step the browser goes to by itself; -1 for a page that is opened, or that lies elsewhere in its history. */
  private find({ id, restoredState, url }: NavigationStart): number {
    // A tab that was opened from another one has a copy of its steps, but begins here.
    if (!restoredState) return -1;
    const isStart = id === 1;
    // The phone had thrown the client away, and loads it anew.
    if (isStart) this.steps = JSON.parse(atHand.read(WAY) ?? '[]');
    const { navigationId, ɵrouterPageId: place } = restoredState;
    const known = this.steps.findIndex(
      (step) => step.id === navigationId && step.place === place && step.path === pathOf(url),
    );
    if (known < 0) this.steps = [];
    // Where the first page leads elsewhere, that takes its place.
    else if (isStart) this.at = known;
    // To the router every such way is a replacement, and the toolkit would drop whichever page came last.
    else this.pages.currentNavigation()!.extras.replaceUrl = false;
    return known;
  }

  private follow({ id, urlAfterRedirects }: NavigationEnd, known: number): void {
    if (known < 0) {
      const takesPlace = !!this.pages.currentNavigation()?.extras.replaceUrl;
      this.steps.length = Math.min(this.steps.length, takesPlace ? this.at : this.at + 1);
    }
    this.at = known < 0 ? this.steps.length : known;
    const place = (this.history.getState() as { ɵrouterPageId?: number } | null)?.ɵrouterPageId;
    // The router numbers a page anew whenever it is shown.
    this.steps[this.at] = { id, place, path: pathOf(urlAfterRedirects) };
    // Also on the way back: a visitor who has signed in there has another place in the storage.
    atHand.write(WAY, JSON.stringify(this.steps));
  }
}
