import { Directive, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { fromEvent, merge } from 'rxjs';

const events = ['ionViewWillLeave', 'ionViewDidLeave', 'ionViewWillEnter', 'ionViewDidEnter'];

/**
 * On the outlet of a page that holds others. When a page covers that one, and when it leaves again, the toolkit tells
 * the outer page alone: this passes it on to the one that is seen in it.
 */
@Directive({ selector: 'ion-router-outlet[innerPages]' })
export class InnerPagesDirective {
  private readonly outlet = inject(IonRouterOutlet);
  private covered?: HTMLElement;

  constructor() {
    const element: HTMLElement = inject(ElementRef).nativeElement;
    merge(...events.map((name) => fromEvent(document, name, { capture: true })))
      .pipe(takeUntilDestroyed())
      .subscribe(({ type, target }) => {
        if (target instanceof Node && target.contains(element)) this.passOn(type);
      });
  }

  private passOn(event: string): void {
    const { outlet } = this;
    const shown = outlet.getLastRouteView(outlet.getActiveStackId())?.element;
    if (event === 'ionViewWillLeave') this.covered = shown;
    // Another page may have taken its place meanwhile, and is told by the toolkit.
    if (event === 'ionViewWillEnter' && this.covered !== shown) this.covered = undefined;
    this.covered?.dispatchEvent(new CustomEvent(event));
    if (event === 'ionViewDidEnter') this.covered = undefined;
  }
}
