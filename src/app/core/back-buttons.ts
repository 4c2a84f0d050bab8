import { DestroyRef, ElementRef, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';

/** The back buttons in the title bars. Some pages ask before they are left, or hand something back: these know. */
@Injectable({ providedIn: 'root' })
export class BackButtons {
  private readonly router = inject(Router);
  private readonly buttons: { path: string; element: HTMLElement; tap(): void; doesMore(): boolean }[] = [];

  /** For a title bar: tells what its button does, as long as it is there, and whether that is more than to go back. */
  add(tap: () => void, doesMore: () => boolean): void {
    const button = { path: this.path, element: inject(ElementRef).nativeElement, tap, doesMore };
    this.buttons.push(button);
    inject(DestroyRef).onDestroy(() => this.buttons.splice(this.buttons.indexOf(button), 1));
  }

  /** Does what the button of the page in view does. False where there is none. */
  tap(): boolean {
    const button = this.inView;
    button?.tap();
    return !!button;
  }

  /** Whether any other way out of the page in view does the same as its button. */
  get isPlain(): boolean {
    return !this.inView?.doesMore();
  }

  private get inView() {
    const isSeen = (element: HTMLElement) => element.getClientRects().length > 0;
    return this.buttons.findLast(({ path, element }) => path === this.path && isSeen(element));
  }

  private get path(): string {
    return this.router.url.split('?')[0];
  }
}
