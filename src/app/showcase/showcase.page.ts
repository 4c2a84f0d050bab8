import { Component, inject } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';

/** The way to all pieces. */
@Component({
  selector: 'app-showcase',
  imports: [IonContent, RouterLink],
  template: `
    <ion-content>
      <nav class="form">
        @for (path of paths; track path) {
          <a class="field" [routerLink]="'/' + path">{{ path }}</a>
        }
      </nav>
    </ion-content>
  `,
})
export default class ShowcasePage {
  protected readonly paths = inject(Router).config.flatMap(({ path }) => (path && path !== '**' ? path : []));
}
