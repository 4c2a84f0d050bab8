/*
 * Shows a link for each path in its input, which routes.ts supplies as route data.
 */
import { Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';

/** The way to all pieces. */
@Component({
  selector: 'app-showcase',
  imports: [IonContent, RouterLink],
  template: `
    <ion-content>
      <nav class="form">
        @for (path of paths(); track path) {
          <a class="field" [routerLink]="'/' + path">{{ path }}</a>
        }
      </nav>
    </ion-content>
  `,
})
export default class ShowcasePage {
  /**
   * Has to be named like the key in the route's data, since the router binds inputs by name.
   * Without data there are no links.
   */
  readonly paths = input<string[]>([]);
}
