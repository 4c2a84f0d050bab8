import { Component, ElementRef, inject, model } from '@angular/core';

export type AlbumTab = '简介' | '节目';

/** Leads from what introduces an album to its programs and back: `<app-album-tabs [(tab)]="tab" />` */
@Component({
  selector: 'app-album-tabs',
  template: `
    <div class="chips" role="tablist">
      @for (one of tabs; track one) {
        <button
          type="button"
          role="tab"
          [class.on]="one === tab()"
          [attr.aria-selected]="one === tab()"
          (click)="changeType(one)"
        >
          {{ one }}
        </button>
      }
    </div>
  `,
  styles: `
    // Stays in view under the header.
    :host {
      position: sticky;
      top: 0;
      z-index: 5;
      display: block;
    }
    .chips {
      justify-content: space-around;
      border-bottom: 1px solid var(--line);
      background: var(--card);
    }
  `,
})
export class AlbumTabs {
  readonly tab = model.required<AlbumTab>();

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  protected readonly tabs: AlbumTab[] = ['简介', '节目'];

  protected changeType(tab: AlbumTab): void {
    this.tab.set(tab);
    void this.element.closest('ion-content')?.scrollToTop();
  }
}
