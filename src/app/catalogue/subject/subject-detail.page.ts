/*
 * Loads a theme by the id in the route and derives from that one answer the slides, the slide in
 * view and the text. Until it has come, these signals are empty or undefined instead of failing,
 * so the template may read them at any time; sharePage() may run only afterwards. The goods come
 * apart from it, through a listing with its own filter and sorting.
 */
import { Component, computed, inject, input, linkedSignal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { reasonOf } from '../../core/reason-of';
import { MediaSlides } from '../../shared/carousel/media-slides';
import { CommonUtil } from '../../shared/common-util';
import { BackToTop } from '../../shared/lists/back-to-top';
import { LoadState } from '../../shared/loading/load-state';
import { loaded } from '../../shared/loading/loaded';
import { isVideo } from '../../shared/media/video-covers';
import { PageHeader } from '../../shared/page-header/page-header';
import { ShareButton } from '../../shared/page-header/share-button';
import { PublicationBody } from '../../shared/publications/body/publication-body';
import { FilterPanel } from '../listing/filter-panel';
import { Listing } from '../listing/listing';
import { ListingGrid } from '../listing/listing-grid';
import { orderParam } from '../listing/listing-query';

/** Shows a theme: its pictures, its text and its goods. */
@Component({
  selector: 'app-subject-detail',
  imports: [
    BackToTop,
    FilterPanel,
    IonContent,
    ListingGrid,
    LoadState,
    MediaSlides,
    PageHeader,
    PublicationBody,
    ShareButton,
  ],
  templateUrl: './subject-detail.page.html',
  // A picture and a text, so that the goods don't jump away from a finger when these come.
  styles: `
    .awaited {
      display: block;
      height: 100vh;
      background: var(--card);
    }
  `,
})
export default class SubjectDetailPage {
  readonly themeId = input<string>();
  readonly from = input<string>();
  readonly defaultHref = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly common = inject(CommonUtil);
  private readonly dialogs = inject(Dialogs);

  protected readonly whereFrom = computed(() => this.from() || 'other');
  protected readonly subjectDetail = loaded(
    this.themeId,
    (themeId) => this.http.getData('product/itemtheme/showthemedetailsapp', { themeId }),
    (failure) => this.dialogs.showToast(reasonOf(failure, '网络异常')),
  );
  /**
   * With "||" an empty carouselPath gives way to the banner, as a missing one does. The result is
   * one text joined by commas: "a.jpg,b.jpg" makes two slides. Splitting '' gives one empty part,
   * which the filter in "slides" removes, so a theme without pictures has no slides.
   */
  private readonly carouselPath = computed(() => {
    const { carouselPath, themeBanner } = this.subjectDetail.value() ?? {};
    return carouselPath || themeBanner || '';
  });
  /** Stored paths of the pictures and videos at the top. */
  protected readonly slides = computed(() => this.carouselPath().split(',').filter(Boolean));
  /** The slide that is seen. */
  protected readonly picture = linkedSignal(() => this.slides()[0]);
  private readonly media = viewChild(MediaSlides);
  /** What was written about the theme. */
  protected readonly body = computed(() => {
    const { contentShow, textContent } = this.subjectDetail.value() ?? {};
    // Number() lets both 1 and "1" through. A missing contentShow becomes NaN and hides the text.
    return Number(contentShow) === 1 ? textContent : '';
  });
  /**
   * The theme's id is read inside the callback, so a request names the theme of that moment.
   * Prices are passed on as the filter holds them, null included, whereas storefrontRequest()
   * leaves out a bound that is null.
   */
  protected readonly listing = new Listing(this.themeId, 10, ({ sorting, goodsClass, priceDown, priceUp }) => ({
    path: 'product/itemtheme/queryitmelist',
    params: {
      themeId: this.themeId(),
      orderParam: orderParam(sorting),
      goodsClass,
      productStyle: '',
      priceDown,
      priceUp,
    },
  }));

  /** The film at the top doesn't go on under another page, whichever way leads there. What plays in the text does. */
  ionViewWillLeave(): void {
    // Ionic calls this hook by its name. It keeps a page alive beneath the one opened over it, so
    // ngOnDestroy would come too late. Without slides in the view there is nothing to pause, hence
    // the "?.".
    this.media()?.pause();
  }

  protected sharePage(): void {
    const { themeName = '', themeBanner = '' } = this.subjectDetail.value()!;
    // Of a video and b.jpg only b.jpg is shared; where all slides are videos, the banner takes
    // their place.
    const pictures = this.slides().filter((path) => !isVideo(path));
    void this.common.sharePage({
      kind: 'theme',
      title: themeName,
      picture: themeBanner,
      corner: true,
      pictures: pictures.length ? pictures : [themeBanner],
      miniPath: `subject-detail/subject-detail?from=${this.whereFrom()}&themeId=${this.themeId()}&isShare=true`,
    });
  }
}
