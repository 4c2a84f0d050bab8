/*
 * Shows a round button once the `ion-content` around it is scrolled far enough, and scrolls that
 * content back to its top on a click. After the first render it looks up the scrolling element and
 * listens to it. The listener only toggles the class `shown` on the host, and the styles do the
 * fading.
 */
import { afterNextRender, Component, DestroyRef, ElementRef, inject, NgZone } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { arrowUp } from 'ionicons/icons';

/** The page has to be scrolled by more than this before the button shows. */
const FROM = 150;

/** Brings a long page back to its top: `<app-back-to-top slot="fixed" />` inside its `ion-content`. */
@Component({
  selector: 'app-back-to-top',
  imports: [IonIcon],
  template: `<button type="button" aria-label="回到顶部" (click)="toTop()"><ion-icon name="arrow-up" /></button>`,
  styles: `
    :host {
      // Beside the hearts of goods, which stand in a column at the edge.
      right: calc(var(--edge) + 0.92rem);
      bottom: calc(0.4rem + var(--ion-safe-area-bottom, 0px));
      z-index: 5;
      opacity: 0;
      visibility: hidden;
      transition:
        opacity 0.2s,
        visibility 0.2s;
    }
    :host(.shown) {
      opacity: 1;
      visibility: visible;
    }
    button {
      display: grid;
      place-items: center;
      width: 0.8rem;
      height: 0.8rem;
      border: 1px solid var(--line);
      border-radius: 50%;
      background: var(--card);
      color: var(--ink-2);
      font-size: 0.4rem;
    }
  `,
})
export class BackToTop {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly zone = inject(NgZone);
  /**
   * Aborted on destroy, which takes the scroll listener off. If the component goes while
   * `getScrollElement` is still awaited, the signal is aborted already and the listener is never
   * added.
   */
  private readonly left = new AbortController();

  constructor() {
    addIcons({ arrowUp });
    inject(DestroyRef).onDestroy(() => this.left.abort());
    afterNextRender(() => this.watch());
  }

  protected toTop(): void {
    void this.element.closest('ion-content')?.scrollToTop(300);
  }

  private async watch(): Promise<void> {
    const scroller = await this.element.closest('ion-content')?.getScrollElement();
    const options = { passive: true, signal: this.left.signal };
    // Scroll events come in quick succession: outside the zone they start no change detection, and
    // the class needs none, as it is set on the element directly.
    this.zone.runOutsideAngular(() => {
      scroller?.addEventListener(
        'scroll',
        () => this.element.classList.toggle('shown', scroller.scrollTop > FROM),
        options,
      );
    });
  }
}
