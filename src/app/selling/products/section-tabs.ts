import { afterNextRender, Component, computed, DestroyRef, ElementRef, inject, input, signal } from '@angular/core';
import { Tabs, tabsOf } from '../../shared/widgets/tabs';

/** How long the way to a section takes, in ms. */
const SCROLL_TIME = 300;

/**
 * Stays at the top of a long page and tells in which section the user is. A tap leads to another one. Each section begins
 * with its title: `<h2 data-section="基本信息">`.
 */
@Component({
  selector: 'app-section-tabs',
  imports: [Tabs],
  template: ` <app-tabs wide [tabs]="tabs()" [chosen]="current()" (choose)="scrollTo($event)" /> `,
  styles: `
    :host {
      position: sticky;
      top: 0;
      z-index: 5;
      display: block;
    }
  `,
})
export class SectionTabs {
  readonly titles = input.required<string[]>();

  protected readonly tabs = computed(() => tabsOf(...this.titles()));
  protected readonly current = signal('');
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly left = new AbortController();

  constructor() {
    inject(DestroyRef).onDestroy(() => this.left.abort());
    afterNextRender(() => this.follow());
  }

  protected async scrollTo(title: string): Promise<void> {
    const content = this.element.closest('ion-content')!;
    const scroller = await content.getScrollElement();
    const distance = this.distanceTo(title);
    if (distance !== undefined) await content.scrollToPoint(0, scroller.scrollTop + distance, SCROLL_TIME);
  }

  private async follow(): Promise<void> {
    const scroller = await this.element.closest('ion-content')?.getScrollElement();
    const options = { passive: true, signal: this.left.signal };
    this.current.set(this.titles()[0]);
    scroller?.addEventListener('scroll', () => this.mark(), options);
  }

  /** The last section whose title has come up to the tabs; above the first one the mark stays. */
  private mark(): void {
    const title = this.titles().findLast((name) => (this.distanceTo(name) ?? Infinity) < 1);
    if (title) this.current.set(title);
  }

  /** How far the title of a section lies below the tabs. */
  private distanceTo(title: string): number | undefined {
    const heading = this.element.closest('ion-content')?.querySelector(`[data-section="${title}"]`);
    if (!heading) return undefined;
    return heading.getBoundingClientRect().top - this.element.getBoundingClientRect().bottom;
  }
}
