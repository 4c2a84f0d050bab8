import { Component } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { shareSocialOutline } from 'ionicons/icons';

/**
 * The share button of a title bar: `<button appShare slot="end" (click)="sharePage()"></button>`. Elsewhere it may have a
 * word in it.
 */
@Component({
  selector: 'button[appShare]',
  imports: [IonIcon],
  template: '<ion-icon name="share-social-outline" /><ng-content />',
  host: { type: 'button', 'aria-label': '分享' },
})
export class ShareButton {
  constructor() {
    addIcons({ shareSocialOutline });
  }
}
