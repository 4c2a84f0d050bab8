import { Component, contentChild, QueryList, viewChild } from '@angular/core';
import { IonTabs } from '@ionic/angular/common';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { InnerPagesDirective } from '../../shared/inner-pages.directive';

/**
 * The pages of the tabs, above the tab bar. The toolkit's own <ion-tabs> does the same, but imports the list of all of
 * its parts: whatever any page uses of them would come with the first screen.
 */
@Component({
  selector: 'ion-tabs',
  imports: [InnerPagesDirective, IonRouterOutlet],
  template: `
    <div class="pages">
      <ion-router-outlet
        innerPages
        tabs="true"
        (stackWillChange)="onStackWillChange($event)"
        (stackDidChange)="onStackDidChange($event)"
      />
    </div>
    <ng-content />
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0;
      display: flex;
      flex-direction: column;
      contain: strict;
    }
    .pages {
      position: relative;
      flex: 1;
      contain: strict;
    }
  `,
})
export class TabPages extends IonTabs {
  private readonly pages = viewChild.required(IonRouterOutlet);
  private readonly bar = contentChild.required(IonTabBar);

  get outlet(): IonRouterOutlet {
    return this.pages();
  }

  get tabBar(): IonTabBar {
    return this.bar();
  }

  // For tabs without pages of their own, and bars that move.
  readonly tabs = new QueryList();
  readonly tabBars = new QueryList();
}
