import {
  afterNextRender,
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
import { fromEvent } from 'rxjs';
import { settings } from '../../../../settings/settings';
import { Pages } from '../../../core/pages';
import { SecurityService } from '../../../core/session/security.service';
import { isIOS } from '../../../phone/system';
import { CommonUtil } from '../../common-util';
import { servedWidth } from '../../media/fitting';
import { ImgService } from '../../media/img.service';
import { VideoCovers } from '../../media/video-covers';
import { getVideoPoster, setAudioPlayer, setVideoPlayer } from './players';
import { signRichText } from './rich-text';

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

  private readonly body = viewChild.required<ElementRef<HTMLElement>>('body');
  private readonly images = inject(ImgService);
  private readonly security = inject(SecurityService);
  private readonly covers = inject(VideoCovers);
  private readonly common = inject(CommonUtil);
  private readonly router = inject(Router);
  private readonly pages = inject(Pages);

  constructor() {
    effect(() => void this.show(this.html()));
    const left = inject(DestroyRef);
    afterNextRender(() => {
      const body = this.body().nativeElement;
      body.addEventListener('click', ({ target }) => this.tapped(target as HTMLElement));
      // Nothing goes on playing under the next page.
      const page = body.closest('.ion-page') ?? body;
      fromEvent(page, 'ionViewWillLeave')
        .pipe(takeUntilDestroyed(left))
        .subscribe(() => body.querySelectorAll<HTMLMediaElement>('audio, video').forEach((player) => player.pause()));
    });
  }

  private async show(html: string): Promise<void> {
    // Addresses are signed in the text, so the credentials have to be there first.
    await this.security.getOSSReadAccessSignatureTimer();
    if (html !== this.html()) return;
    const body = this.body().nativeElement;
    const stored = new Map<string, string>();
    const width = servedWidth(body.clientWidth);
    body.innerHTML = signRichText(html, (path, isPicture) => {
      const address = this.images.getOSSURLSignature(path, isPicture ? { width } : {});
      stored.set(address, path.split('?')[0].replace(settings.imgBaseUrl, ''));
      return address;
    });
    setAudioPlayer(body);
    setVideoPlayer(body, isIOS());
    getVideoPoster(body, (address) => this.covers.firstPicture(stored.get(address)!));
  }

  private tapped(target: HTMLElement): void {
    const itemId = decoded(target.closest('.ql-product-box')?.id);
    if (itemId) {
      const backHref = this.router.url;
      void this.pages.open('/product/productDetail', { itemId, backHref });
    } else if (target instanceof HTMLImageElement && target.matches('.ql-img')) {
      void this.common.photoSwipe('.ion-page:not(.ion-page-hidden) .ql-img', target);
    }
  }
}

/** Empty when it isn't Base64. */
function decoded(id = ''): string {
  try {
    return atob(id);
  } catch {
    return '';
  }
}
