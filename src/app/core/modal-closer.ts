import { ElementRef, inject } from '@angular/core';

/**
 * For a component that is shown by `Dialogs.modal`: `close = modalCloser()` closes the modal around it. A second tap
 * while that goes down closes nothing else.
 */
export function modalCloser(): (data?: unknown) => void {
  const element: HTMLElement = inject(ElementRef).nativeElement;
  return (data) => void element.closest('ion-modal')?.dismiss(data);
}
