/*
 * Drives a tab whose feed follows the chosen category: a paged publications list, or the album
 * list for 'college'. Choosing a category and confirming the filter both end in load(), which
 * fixes the kind to narrow by, empties the list, scrolls up and calls restart(). Pulling to
 * refresh drops the filter and goes straight to restart(), without emptying the list first.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { addIcons } from 'ionicons';
import { createOutline, funnelOutline, searchOutline } from 'ionicons/icons';
import type { HotBroadcastWord } from '../../../../api/infomanage';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import { Ticker } from '../../../shared/carousel/ticker';
import { BackToTop } from '../../../shared/lists/back-to-top';
import { ListEnd } from '../../../shared/lists/list-end';
import { loaded } from '../../../shared/loading/loaded';
import { AlbumList } from '../../../shared/publications/albums/album-list';
import { publishChooser } from '../../../shared/publications/publish-chooser/publish-chooser';
import { Tabs } from '../../../shared/widgets/tabs';
import { PublicationOpener } from '../publication-opener';
import { publicationsList } from '../publications-list';
import { InfoRow } from '../rows/info-row';
import { KindFilter } from './kind-filter';

/**
 * A category with a secondType of its own is tied to that kind, and the filter has no say in it.
 * "as const" keeps the values literal, which gives getList() its narrow parameter type.
 */
const CATEGORIES = [
  { value: 'information', text: '资讯' },
  { value: 'clothingMatching', text: '穿衣搭配', secondType: 32 },
  { value: 'skill', text: '销售技巧', secondType: 33 },
  { value: 'college', text: '学院' },
] as const;
type Category = (typeof CATEGORIES)[number];

const TAGS: Record<string, string> = { tradeBulletin: '快报', active: '头条' };

/** The information tab: what companies and the platform publish, and the albums of the classroom. */
@Component({
  selector: 'app-information',
  imports: [
    AlbumList,
    BackToTop,
    InfoRow,
    IonContent,
    IonHeader,
    IonIcon,
    IonRefresher,
    IonRefresherContent,
    IonToolbar,
    KindFilter,
    ListEnd,
    Tabs,
    Ticker,
  ],
  templateUrl: './information.page.html',
  styleUrls: ['../rows/feed.scss', './information.page.scss'],
})
export default class InformationPage {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  protected readonly opener = inject(PublicationOpener);
  /**
   * Undefined until the view exists. The constructor already loads the first category, so
   * scrolling has to tolerate that.
   */
  private readonly content = viewChild(IonContent);
  protected readonly ticker = viewChild<Ticker<HotBroadcastWord>>(Ticker);

  protected readonly categories = CATEGORIES;
  protected readonly tags = TAGS;
  protected category: Category = CATEGORIES[0];
  protected readonly informationList = publicationsList();
  private readonly albums = viewChild(AlbumList);
  protected readonly hotBroadCastWordData = loaded(
    () => true,
    () => this.http.getData('infomanage/infomanage/queryhotbroadcastword'),
  );

  protected readonly isFilterOpen = signal(false);
  /** The kind that is marked in the filter, and the one by which the feed is narrowed. */
  protected readonly secondType = signal<number | undefined>(undefined);
  protected narrowedBy?: number;

  constructor() {
    addIcons({ createOutline, funnelOutline, searchOutline });
    this.getList(this.category.value);
  }

  /** Begins a category anew, without a filter. */
  protected getList(category: Category['value']): void {
    // The assertion holds because the parameter type is made from the values in CATEGORIES.
    this.category = CATEGORIES.find(({ value }) => value === category)!;
    // Has to come before load(), which would otherwise carry the mark of the former category over
    // into the new one.
    this.secondType.set(undefined);
    this.load();
  }

  /**
   * Until this runs, a tap in the panel changes only the mark: with 32 marked, the feed keeps its
   * old narrowing, and load() then copies 32 into narrowedBy.
   */
  protected queryDemandByFilter(): void {
    this.isFilterOpen.set(false);
    this.load();
  }

  /** The rows stay until the new ones are here. */
  protected async doRefresh({ target }: RefresherCustomEvent): Promise<void> {
    this.secondType.set(undefined);
    this.narrowedBy = undefined;
    // Awaited so that the refresher keeps turning until the reload has ended.
    await this.restart();
    void target.complete();
  }

  protected goHomeSearch(type = 'all'): void {
    void this.pages.open('/infomodule/HomeSearchPage', { type });
  }

  protected async goPublish(): Promise<void> {
    if (this.http.loginAlert()) await this.dialogs.modal(publishChooser);
  }

  private load(): void {
    // A copy and not a live reading, so that later taps in the panel leave the loaded feed and its
    // next restart alone.
    this.narrowedBy = this.secondType();
    this.informationList.clear();
    void this.content()?.scrollToTop();
    void this.restart();
  }

  /**
   * Hands back the promise of the list that is in use, so that doRefresh() can wait for it.
   * Without an album list in view there is nothing to restart.
   */
  private async restart(): Promise<unknown> {
    // The albums load by themselves when they come into view.
    if (this.category.value === 'college') return this.albums()?.restart();
    // For 'skill' this gives 33 whatever the filter says. For 'information' it gives narrowedBy,
    // and while that is undefined publicationsList() asks for the general list instead of
    // searching by kind.
    const secondType = 'secondType' in this.category ? this.category.secondType : this.narrowedBy;
    return this.informationList.restart({ secondType });
  }
}
