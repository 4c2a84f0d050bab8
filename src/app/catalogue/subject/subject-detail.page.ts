import { Component, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type ParamMap } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { shareSocialOutline } from 'ionicons/icons';
import { fromEvent } from 'rxjs';
import type { Subject } from '../../../api/product';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { MediaSlides } from '../../shared/carousel/media-slides';
import { CommonUtil } from '../../shared/common-util';
import { BackToTop } from '../../shared/lists/back-to-top';
import { isVideo } from '../../shared/media/video-covers';
import { PageHeader } from '../../shared/page-header/page-header';
import { PublicationBody } from '../../shared/publications/body/publication-body';
import { FilterPanel } from '../listing/filter-panel';
import { Listing } from '../listing/listing';
import { ListingGrid } from '../listing/listing-grid';
import { orderParam } from '../listing/listing-query';

/** Shows a theme: its pictures, its text and its goods. */
@Component({
  selector: 'app-subject-detail',
  imports: [BackToTop, FilterPanel, IonContent, IonIcon, ListingGrid, MediaSlides, PageHeader, PublicationBody],
  templateUrl: './subject-detail.page.html',
  // A picture and a text, so that the goods don't jump away from a finger when these come.
  styles: `
    .waiting {
      height: 100vh;
      background: linear-gradient(var(--line) 7.5rem, var(--card) 0);
    }
  `,
})
export default class SubjectDetailPage {
  protected themeId?: string;
  protected whereFrom = 'other';
  protected defaultHref = '/';
  protected subjectDetail?: Subject;
  protected isLoading = true;
  /** Stored paths of the pictures and videos at the top. */
  protected slides: string[] = [];
  /** The slide that is seen. */
  protected picture?: string;
  protected readonly listing = new Listing(10, ({ sorting, ...query }) => ({
    path: 'product/itemtheme/queryitmelist',
    params: {
      themeId: this.themeId,
      orderParam: orderParam(sorting),
      goodsClass: query.goodsClass,
      productStyle: '',
      priceDown: query.priceDown,
      priceUp: query.priceUp,
    },
  }));
  private readonly media = viewChild(MediaSlides);

  private readonly http = inject(HttpUtil);
  private readonly common = inject(CommonUtil);
  private readonly dialogs = inject(Dialogs);

  constructor() {
    addIcons({ shareSocialOutline });
    // The page may be open already when another theme is opened.
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe((query) => this.open(query));
    fromEvent(window, 'online')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.subjectDetail ?? this.getSubjectDetail(this.themeId!));
  }

  ionViewWillEnter(): void {
    this.listing.enter();
  }

  /** No film goes on under another page, whichever way leads there. */
  ionViewWillLeave(): void {
    this.media()?.pause();
  }

  protected sharePage(): void {
    const { themeName, themeBanner = '' } = this.subjectDetail!;
    const pictures = this.slides.filter((path) => !isVideo(path));
    void this.common.sharePage({
      kind: 'theme',
      title: themeName ?? '',
      picture: themeBanner,
      corner: true,
      pictures: pictures.length ? pictures : [themeBanner],
      miniPath: `subject-detail/subject-detail?from=${this.whereFrom}&themeId=${this.themeId}&isShare=true`,
    });
  }

  private open(query: ParamMap): void {
    this.whereFrom = query.get('from') || 'other';
    this.defaultHref = query.get('defaultHref') || '/';
    const themeId = query.get('themeId') ?? '';
    if (themeId === this.themeId) return;
    this.themeId = themeId;
    this.subjectDetail = this.picture = undefined;
    this.slides = [];
    this.isLoading = true;
    this.listing.reset();
    void this.getSubjectDetail(themeId);
  }

  private async getSubjectDetail(themeId: string): Promise<void> {
    const { success, data } = await this.http.getData('product/itemtheme/showthemedetailsapp', { themeId });
    if (themeId !== this.themeId) return;
    this.isLoading = false;
    if (!success) return void this.dialogs.toast('网络异常');
    this.subjectDetail = data;
    this.slides = (data.carouselPath || data.themeBanner || '').split(',').filter(Boolean);
    this.picture = this.slides[0];
  }
}
