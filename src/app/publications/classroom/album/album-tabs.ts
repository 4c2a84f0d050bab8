/*
 * Switches between an album's introduction and its programs. The chosen tab lives in a two-way
 * model, so the page can set it as well as hear of it, and a tap also scrolls the surrounding
 * content to its top.
 */
import { Component, ElementRef, inject, model } from '@angular/core';
import { Tabs, tabsOf } from '../../../shared/widgets/tabs';

export type AlbumTab = '简介' | '节目';

/** Leads from what introduces an album to its programs and back: `<app-album-tabs [(tab)]="tab" />` */
@Component({
  selector: 'app-album-tabs',
  imports: [Tabs],
  template: ` <app-tabs wide [tabs]="tabs" [chosen]="tab()" (choose)="changeType($event)" /> `,
  styles: `
    // Stays in view under the header.
    :host {
      position: sticky;
      top: 0;
      z-index: 5;
      display: block;
    }
  `,
})
export class AlbumTabs {
  readonly tab = model.required<AlbumTab>();

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  protected readonly tabs = tabsOf<AlbumTab>('简介', '节目');

  protected changeType(tab: AlbumTab): void {
    this.tab.set(tab);
    // The bar is sticky and can be tapped far down the page, so the new tab would otherwise open
    // at the old scroll position. Outside an ion-content nothing is scrolled.
    void this.element.closest('ion-content')?.scrollToTop();
  }
}
