import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkCircle, ellipseOutline } from 'ionicons/icons';

/** Words to tick: `<button appTick [on]="isLasting" (click)="isLasting = !isLasting">长期</button>` */
@Component({
  selector: 'button[appTick]',
  imports: [IonIcon],
  template: `<ion-icon [name]="on() ? 'checkmark-circle' : 'ellipse-outline'" [class.on]="on()" /><ng-content />`,
  styles: `
    :host {
      display: flex;
      flex: none;
      gap: 0.08rem;
      align-items: center;
      min-height: 0.8rem;
    }

    :host(:disabled) {
      opacity: 0.4;
    }

    ion-icon {
      color: var(--line-2);
      font-size: 0.4rem;

      &.on {
        color: var(--accent);
      }
    }
  `,
  host: { type: 'button', role: 'checkbox', '[attr.aria-checked]': 'on()' },
})
export class Tick {
  readonly on = input.required<boolean>();

  constructor() {
    addIcons({ checkmarkCircle, ellipseOutline });
  }
}
