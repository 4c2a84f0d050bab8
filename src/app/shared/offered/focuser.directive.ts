/*
 * Waits a second after the view is ready, then focuses the first input inside the host and calls
 * showKeyboard; destroying the directive earlier cancels the timer.
 */
import { type AfterViewInit, Directive, ElementRef, inject, type OnDestroy } from '@angular/core';
import { showKeyboard } from '../../phone/keyboard';

/** Puts the cursor into the field once the page has come in. */
@Directive({ selector: '[focuser]' })
export class FocuserDirective implements AfterViewInit, OnDestroy {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private timer?: ReturnType<typeof setTimeout>;

  ngAfterViewInit(): void {
    this.timer = setTimeout(() => {
      // Only descendants are searched, so the attribute belongs on an element around the input.
      this.host.querySelector('input')?.focus();
      showKeyboard();
    }, 1000);
  }

  ngOnDestroy(): void {
    clearTimeout(this.timer);
  }
}
