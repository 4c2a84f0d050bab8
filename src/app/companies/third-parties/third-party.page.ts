import { Component, input, linkedSignal, viewChild } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { BackToTop } from '../../shared/lists/back-to-top';
import { PageHeader } from '../../shared/page-header/page-header';
import { ThirdPartyActivityComponent } from './activities/third-party-activity';
import { ThirdPartyFashionComponent } from './college/third-party-fashion';
import { ThirdPartyCompanyComponent } from './institutions/third-party-company';

/** What each tab does for the page. */
export interface ThirdPartyTab {
  /** Loads the first page again, and resolves when it is here. */
  refreshData(): Promise<unknown>;
}

/** What third parties publish, the lessons of the classroom, and the firms themselves. */
@Component({
  selector: 'app-third-party-page',
  imports: [
    BackToTop,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    PageHeader,
    ThirdPartyActivityComponent,
    ThirdPartyCompanyComponent,
    ThirdPartyFashionComponent,
  ],
  template: `
    <app-page-header title="第三方">
      <nav role="tablist">
        @for (tab of tabs; track tab.type) {
          <button
            type="button"
            role="tab"
            [class.on]="tab.type === current()"
            [attr.aria-selected]="tab.type === current()"
            (click)="clickSegement(tab.type)"
          >
            <span>{{ tab.label }}</span>
          </button>
        }
      </nav>
    </app-page-header>
    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="doRefresh($event)"><ion-refresher-content /></ion-refresher>
      @switch (current()) {
        @case ('activity') {
          <app-third-party-activity #shown />
        }
        @case ('fashion') {
          <app-third-party-fashion #shown />
        }
        @case ('company') {
          <app-third-party-company #shown />
        }
      }
      <app-back-to-top slot="fixed" />
    </ion-content>
  `,
  styles: `
    nav {
      display: flex;
      padding: 0 var(--edge);
      background: var(--card);
    }
    nav button {
      flex: 1;
      height: 0.88rem;
      color: var(--ink-2);
    }
    nav span {
      display: inline-block;
      padding: 0 0.28rem;
      border-radius: 0.28rem;
      line-height: 0.56rem;
    }
    .on span {
      color: var(--on-accent);
      background: var(--accent);
      font-weight: 600;
    }
  `,
})
export default class ThirdPartyPage {
  readonly tabType = input<string>();

  protected readonly tabs = [
    { type: 'activity', label: '活动需求' },
    { type: 'fashion', label: '学院' },
    { type: 'company', label: '机构信息' },
  ];
  protected readonly current = linkedSignal(() => this.tabType() || 'activity');
  private readonly content = viewChild.required(IonContent);
  private readonly shown = viewChild<ThirdPartyTab>('shown');

  protected clickSegement(type: string): void {
    this.current.set(type);
    void this.content().scrollToTop();
  }

  protected async doRefresh({ target }: RefresherCustomEvent): Promise<void> {
    await this.shown()?.refreshData();
    void target.complete();
  }
}
