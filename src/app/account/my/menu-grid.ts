/*
 * Draws menu entries as buttons and reports the tapped one to its parent, which decides what
 * opens.
 */
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import type { MenuEntry } from './menus';

/** Entries of a menu, four in a row. */
@Component({
  selector: 'app-menu-grid',
  imports: [IonIcon],
  template: `
    @for (entry of entries(); track entry.text) {
      <button [disabled]="entry.isIdle" (click)="chosen.emit(entry)">
        <ion-icon [icon]="entry.icon" />{{ entry.text }}
      </button>
    }
  `,
  styleUrl: './menu-grid.scss',
})
export class MenuGrid {
  /**
   * Texts serve as track keys and must differ. Entries without isIdle stay enabled.
   */
  readonly entries = input.required<MenuEntry[]>();
  readonly chosen = output<MenuEntry>();
}
