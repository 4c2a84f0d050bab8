/*
 * Puts a search button and a refresher around an album list that does its own loading. The page
 * keeps no data: a pull is passed on to the list through the view child, and the search button
 * leads to another page once the login check lets the user through.
 */
import { Component, inject, viewChild } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { addIcons } from 'ionicons';
import { searchOutline } from 'ionicons/icons';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { CommonUtil } from '../../shared/common-util';
import { BackToTop } from '../../shared/lists/back-to-top';
import { PageHeader } from '../../shared/page-header/page-header';
import { ShareButton } from '../../shared/page-header/share-button';
import { AlbumList } from '../../shared/publications/albums/album-list';

/** The college: all that the classroom has. */
@Component({
  selector: 'college-component-page',
  imports: [AlbumList, BackToTop, IonContent, IonIcon, IonRefresher, IonRefresherContent, PageHeader, ShareButton],
  template: `
    <app-page-header title="学院">
      <button appShare slot="end" (click)="sharePage()"></button>
    </app-page-header>
    <ion-content>
      <ion-refresher slot="fixed" pullMax="200" (ionRefresh)="doRefresh($event)"
        ><ion-refresher-content
      /></ion-refresher>
      <button type="button" class="search" (click)="goSearchPage()"><ion-icon name="search-outline" />搜索资讯</button>
      <app-album-list />
      <app-back-to-top slot="fixed" />
    </ion-content>
  `,
  styles: `
    .search {
      display: flex;
      gap: 0.12rem;
      align-items: center;
      width: calc(100% - 2 * var(--edge));
      height: 0.8rem;
      margin: var(--gap) var(--edge) 0;
      padding: 0 0.28rem;
      border-radius: 0.4rem;
      color: var(--ink-3);
      background: var(--card);
      font-size: 0.26rem;
    }
  `,
})
export default class CollegeComponentPage {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly common = inject(CommonUtil);
  private readonly albums = viewChild.required(AlbumList);

  constructor() {
    // The template's name "search-outline" finds the icon only once it is registered under
    // searchOutline.
    addIcons({ searchOutline });
  }

  protected async doRefresh({ target }: RefresherCustomEvent): Promise<void> {
    // Awaited so that the refresher stays open until the list has restarted; completing it first
    // would close it over the old albums.
    await this.albums().restart();
    void target.complete();
  }

  protected goSearchPage(): void {
    // The check comes first, and the search opens only if it returns true. With the type "all" the
    // search isn't narrowed from here.
    if (this.http.loginAlert()) void this.pages.open('/infomodule/HomeSearchPage', { type: 'all' });
  }

  protected sharePage(): void {
    void this.common.sharePage({
      title: '学院',
      digest: '服装培训课程',
      miniPath: 'college-component/college-component',
    });
  }
}
