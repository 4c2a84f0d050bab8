import { Component, inject } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { HttpUtil } from '../core/http-util';
import { InnerPagesDirective } from '../shared/inner-pages.directive';
import { PageHeader } from '../shared/page-header/page-header';
import { SignInFirst } from '../shared/widgets/sign-in-first';

/** Holds the pages of the wallet. Visitors have none: they are led to the sign-in, and then see the page. */
@Component({
  selector: 'app-asset',
  imports: [InnerPagesDirective, IonRouterOutlet, PageHeader, SignInFirst],
  template: `
    <ion-router-outlet innerPages />
    @if (!http.viewer()) {
      <div class="visitor">
        <app-page-header title="资产" backTo="/tabs/my" />
        <app-sign-in-first />
      </div>
    }
  `,
  styles: `
    .visitor {
      position: absolute;
      inset: 0;
      z-index: 10;
      background: var(--ground);
    }
  `,
})
export default class AssetPage {
  protected readonly http = inject(HttpUtil);
}
