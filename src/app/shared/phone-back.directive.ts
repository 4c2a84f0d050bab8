import { DestroyRef, Directive, inject, output } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

/** Above the client's own handler, which leaves the page. */
const PRIORITY = 102;

/** On what lies over a page: while it is there, the phone's back button is its own. */
@Directive({ selector: '[phoneBack]' })
export class PhoneBackDirective {
  readonly phoneBack = output<void>();

  constructor() {
    const listening = inject(Platform).backButton.subscribeWithPriority(PRIORITY, () => this.phoneBack.emit());
    inject(DestroyRef).onDestroy(() => listening.unsubscribe());
  }
}
