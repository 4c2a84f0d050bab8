/*
 * Puts the HTML of a publication into the page and brings it to life. An effect runs again
 * whenever the HTML changes or a viewer appears or goes; it waits for BodyMedia to prepare the
 * markup, replaces the whole content of the body and then sets up prices, players and posters on
 * the new elements. The listeners for taps and failed pictures sit on the container, which stays,
 * so they need no renewal when its content is replaced.
 */
import {
  afterNextRender,
  booleanAttribute,
  Component,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { filter, fromEvent } from 'rxjs';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import { isIOS } from '../../../phone/system';
import { CommonUtil } from '../../common-util';
import { BodyMedia } from './body-media';
import { itemOfCard } from './embeds';
import { pause, setAudioPlayer, setVideoPlayer } from './players';

/**
 * The body of a publication as its company wrote it in the editor: cleaned, with its pictures, and with players and
 * product cards that work.
 */
@Component({
  selector: 'app-publication-body',
  template: '<div class="ql-container ql-snow"><div class="ql-editor" #body></div></div>',
  styleUrl: './publication-body.scss',
  encapsulation: ViewEncapsulation.None,
})
export class PublicationBody {
  readonly html = input.required<string>();
  /** Its sounds and films go on under the next page. */
  readonly playsOn = input(false, { transform: booleanAttribute });

  private readonly body = viewChild.required<ElementRef<HTMLElement>>('body');
  private readonly media = inject(BodyMedia);
  private readonly common = inject(CommonUtil);
  private readonly router = inject(Router);
  private readonly pages = inject(Pages);
  private readonly viewer = inject(HttpUtil).viewer;

  constructor() {
    // Both signals are read here, before anything is awaited: an effect doesn't track what is read
    // after an await.
    effect(() => void this.show(this.html(), !!this.viewer()));
    // Fetched while the constructor still has an injection context. The callback below runs later,
    // without one, so takeUntilDestroyed has to be handed this reference.
    const left = inject(DestroyRef);
    afterNextRender(() => {
      const body = this.body().nativeElement;
      body.addEventListener('click', ({ target }) => this.tapped(target as HTMLElement));
      // Such events don't bubble.
      body.addEventListener('error', ({ target }) => void this.media.askAgain(target as HTMLImageElement), true);
      // Ionic sends its leave event to the page element itself and doesn't let it bubble, so a
      // listener on the body inside would miss it.
      const page = body.closest('.ion-page') ?? body;
      fromEvent(page, 'ionViewWillLeave')
        .pipe(
          filter(() => !this.playsOn()),
          takeUntilDestroyed(left),
        )
        .subscribe(() => body.querySelectorAll<HTMLMediaElement>('audio, video').forEach(pause));
    });
  }

  private async show(html: string, seesPrices: boolean): Promise<void> {
    const body = this.body().nativeElement;
    const markup = await this.media.toShow(html, body.clientWidth);
    // Drops a late answer. If the HTML went from A to B while A was being prepared, a run for B is
    // under way, and A's markup must not overwrite it. The same goes for a viewer who signed in or
    // out meanwhile.
    if (html !== this.html() || seesPrices !== !!this.viewer()) return;
    body.innerHTML = markup;
    for (const picture of body.querySelectorAll('img')) {
      const isOwn = picture.matches('.ql-img');
      picture.alt ||= isOwn ? '图片' : '';
      // The width is 0 until a picture has loaded, so fresh ones are marked too. An address
      // already noted here is kept, and unsignRichText passes over the empty mark and reads src.
      if (isOwn && !picture.naturalWidth) picture.dataset['missing'] ??= '';
    }
    // As on every list of goods.
    if (!seesPrices) body.querySelectorAll('.product-price').forEach((price) => (price.textContent = '登录看价格'));
    setAudioPlayer(body);
    setVideoPlayer(body, isIOS());
    this.media.showPosters(body);
  }

  private tapped(target: HTMLElement): void {
    // Cards come first, so a tap on a picture within a card opens the item and not the photo
    // viewer.
    const itemId = itemOfCard(target.closest('.ql-product-box'));
    if (itemId) {
      const backHref = this.router.url;
      void this.pages.open('/product/productDetail', { itemId, backHref });
    } else if (target instanceof HTMLImageElement && target.matches('.ql-img')) {
      void this.common.photoSwipe('.ql-img', target);
    }
  }
}
