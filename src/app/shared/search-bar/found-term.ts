/*
 * Shows the keyword the parent passes in as a button, and renders nothing while it is undefined or
 * empty. It holds no state: a tap only emits `forget`, so the button stays until the parent clears
 * the keyword.
 */
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';

/** Says by which keyword a list is narrowed. A tap gives it up. */
@Component({
  selector: 'app-found-term',
  imports: [IonIcon],
  template: `
    @if (keyword(); as term) {
      <button type="button" class="term" [attr.aria-label]="'不再搜索' + term" (click)="forget.emit()">
        <span class="ellipsis">搜索“{{ term }}”</span><ion-icon name="close" />
      </button>
    }
  `,
  styles: `
    button {
      display: flex;
      gap: 0.08rem;
      align-items: center;
      max-width: calc(100% - 2 * var(--edge));
      margin: -0.12rem var(--edge) 0.04rem;
      background-color: var(--card);
    }
    ion-icon {
      flex: none;
    }
  `,
})
export class FoundTerm {
  readonly keyword = input<string>();
  readonly forget = output<void>();

  constructor() {
    // The template's `<ion-icon name="close">` finds its drawing by this key.
    addIcons({ close });
  }
}
