import { DestroyRef, ElementRef, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';

/** The back buttons in the title bars. Some pages ask before they are left, or hand something back: these know. */
@Injectable({ providedIn: 'root' })
export class BackButtons {
  private readonly router = inject(Router);
  private readonly buttons: { path: string; element: HTMLElement; tap(): void }[] = [];

  /** For a title bar: tells what its button does, as long as it is there. */
  add(tap: () => void): void {
    const button = { path: this.path, element: inject(ElementRef).nativeElement, tap };
    this.buttons.push(button);
    inject(DestroyRef).onDestroy(() => this.buttons.splice(this.buttons.indexOf(button), 1));
  }

  /** Does what the button of the page in view does. False where there is none. */
  tap(): boolean {
    const isSeen = (element: HTMLElement) => element.getClientRects().length > 0;
    const button = this.buttons.findLast(({ path, element }) => path === this.path && isSeen(element));
    button?.tap();
    return !!button;
  }

  private get path(): string {
    return this.router.url.split('?')[0];
  }
}
