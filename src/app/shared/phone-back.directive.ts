import { DestroyRef, Directive, ElementRef, inject, output } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { overlays } from '../core/dialogs';

/** Above the client's own handler, which leaves the page. */
const PRIORITY = 102;

/** On what covers a page or the better part of it: while it is seen, the phone's back button is its own. */
@Directive({ selector: '[phoneBack]' })
export class PhoneBackDirective {
  readonly phoneBack = output<void>();

  constructor() {
    const element: HTMLElement = inject(ElementRef).nativeElement;
    // A question over it is answered first.
    const isUppermost = () =>
      !!element.getClientRects().length && overlays().every((overlay) => overlay.contains(element));
    const listening = inject(Platform).backButton.subscribeWithPriority(PRIORITY, (next) =>
      isUppermost() ? this.phoneBack.emit() : next(),
    );
    inject(DestroyRef).onDestroy(() => listening.unsubscribe());
  }
}
