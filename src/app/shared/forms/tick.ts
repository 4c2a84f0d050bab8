/*
 * Draws a filled or an empty circle according to one input. It handles no taps, so the element
 * around it has to keep the state.
 */
import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkCircle, ellipseOutline } from 'ionicons/icons';

/** The mark on what can be chosen: `<button role="checkbox" [attr.aria-checked]="on"><app-tick [on]="on" /></button>`. */
@Component({
  selector: 'app-tick',
  imports: [IonIcon],
  template: `<ion-icon [name]="on() ? 'checkmark-circle' : 'ellipse-outline'" [class.on]="on()" />`,
  styles: `
    ion-icon {
      display: block;
      color: var(--line-2);
      font-size: 0.4rem;
    }
    .on {
      color: var(--accent);
    }
  `,
})
export class Tick {
  readonly on = input.required<boolean>();

  /**
   * The icons have to be registered before the template can find them by name.
   */
  constructor() {
    addIcons({ checkmarkCircle, ellipseOutline });
  }
}
