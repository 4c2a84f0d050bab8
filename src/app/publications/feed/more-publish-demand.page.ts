/*
 * Lists the publications of one company under a title that depends on the type in the route. The
 * list starts over whenever the company id changes, and a tap opens the publication's brief page.
 */
import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import type { InfoItem } from '../../../api/infomanage';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { ListEnd } from '../../shared/lists/list-end';
import { PagedList } from '../../shared/lists/paged-list';
import { PageHeader } from '../../shared/page-header/page-header';
import { BriefRow } from '../../shared/publications/brief-row';
import { briefInfoRoute } from '../../shared/publications/info-detail-route';

/** All that one company has published. */
@Component({
  selector: 'app-more-publish-demand',
  imports: [BriefRow, IonContent, IonRefresher, IonRefresherContent, ListEnd, PageHeader],
  template: `
    <app-page-header [title]="title()" />
    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="doRefresh($event)"><ion-refresher-content /></ion-refresher>
      @for (info of infos.rows; track info.infoId) {
        <button appBriefRow [info]="info" (click)="open(info)"></button>
      }
      <app-list-end [list]="infos" (next)="infos.next()" />
    </ion-content>
  `,
})
export default class MorePublishDemandComponent {
  readonly companyId = input('');
  readonly infoType = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);

  /**
   * The type comes as a string, which finds the numeric keys as well: '1' gives '招商' and '2' gives
   * '资讯'. Anything else, a missing type included, falls through to '活动'.
   */
  protected readonly title = computed(() => ({ 1: '招商', 2: '资讯' })[this.infoType() ?? ''] ?? '活动');
  /**
   * Asks for nine rows at a time. The company id isn't captured here but handed over with each
   * restart().
   */
  protected readonly infos = new PagedList<InfoItem, string>(
    9,
    (pageNum, pageSize, companyId) =>
      this.http.getData('infomanage/infomanage/showcompanyinfolist', { pageNum, pageSize, companyId }),
    'empty page',
  );

  constructor() {
    effect(() => {
      // Read outside untracked(), so this is the one signal that runs the effect again. Signals
      // read while the list restarts don't count.
      const companyId = this.companyId();
      untracked(() => {
        // Rows of the former company must not stand there while those of the new one load.
        this.infos.clear();
        void this.infos.restart(companyId);
      });
    });
  }

  protected async doRefresh({ target }: RefresherCustomEvent): Promise<void> {
    // No clear() here: the company is the same, so its rows may stay during the reload.
    await this.infos.restart(this.companyId());
    void target.complete();
  }

  protected open(info: InfoItem): void {
    void this.pages.open(briefInfoRoute(info), { infoId: info.infoId });
  }
}
