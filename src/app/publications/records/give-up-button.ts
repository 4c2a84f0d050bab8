/*
 * Draws a small cross on a native button and gives it a label for screen readers. It has no output
 * of its own: the parent listens to the button's click.
 */
import { Component } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';

/** Ends a collection, from the upper corner of what was collected: `<button appGiveUp (click)="…"></button>`. */
@Component({
  selector: 'button[appGiveUp]',
  imports: [IonIcon],
  template: '<ion-icon name="close" />',
  styles: `
    :host {
      position: absolute;
      top: 0;
      right: 0;
      place-items: start end;
      padding: 0.12rem;
    }
    ion-icon {
      padding: 0.06rem;
      border-radius: 50%;
      color: var(--on-accent);
      background: var(--shade);
      font-size: 0.28rem;
    }
  `,
  host: { type: 'button', class: 'icon', 'aria-label': '取消收藏' },
})
export class GiveUpButton {
  constructor() {
    // `ion-icon` looks icons up by name, so the cross must be registered.
    addIcons({ close });
  }
}
