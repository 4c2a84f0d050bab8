import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { onLeaving } from '../loading/shown-again';
import { servedWidth } from '../media/fitting';
import { ImgService } from '../media/img.service';
import { NO_PICTURE } from '../media/no-picture';
import { OssSignDirective } from '../media/oss-sign.directive';
import { VideoCovers } from '../media/video-covers';

/** A stored video under its first picture, as high as that. A tap plays it, the next one pauses it. */
@Component({
  selector: 'app-covered-video',
  imports: [OssSignDirective],
  template: `
    <video
      #video
      playsinline
      preload="metadata"
      [ossSign]="path()"
      (loadstart)="isAwaited && start()"
      (play)="showState()"
      (pause)="showState()"
    ></video>
    <img [src]="cover()" [class.away]="!isCovered()" alt="" />
    <button type="button" [attr.aria-label]="isPlaying() ? '暂停' : '播放'" (click)="toggle()">
      @if (!isPlaying()) {
        <svg viewBox="0 0 48 48">
          <circle cx="24" cy="24" r="23" />
          <path d="m19 14 16 10-16 10z" />
        </svg>
      }
    </button>
  `,
  styleUrl: './covered-video.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoveredVideo {
  /** Stored path. */
  readonly path = input.required<string>();
  /** The stored picture that it lies under, where that isn't its own first one. */
  readonly picture = input<string>();
  /** The first picture couldn't be had. */
  readonly noCover = output<void>();

  protected readonly cover = signal(NO_PICTURE);
  protected readonly isPlaying = signal(false);
  protected readonly isCovered = signal(true);
  /** It has failed, and is to play as soon as it is loaded anew. */
  protected isAwaited = false;
  private readonly video = viewChild.required<ElementRef<HTMLVideoElement>>('video');
  private readonly covers = inject(VideoCovers);
  private readonly page = inject(DestroyRef);
  private readonly images = inject(ImgService);

  constructor() {
    effect(() => void this.showCover(this.path(), this.picture()));
    onLeaving(() => this.pause(true));
  }

  play(): void {
    const video = this.video().nativeElement;
    this.isAwaited = !!video.error;
    if (this.isAwaited) video.dispatchEvent(new Event('askAgain'));
    else this.start();
  }

  /** Browsers may refuse to before the user has touched the page. */
  protected start(): void {
    this.isAwaited = false;
    this.isCovered.set(false);
    this.video()
      .nativeElement.play()
      .catch(() => this.isCovered.set(true));
  }

  /** `covered` brings the first picture back; otherwise the frame that was seen last stays. */
  pause(covered = false): void {
    const video = this.video().nativeElement;
    this.isAwaited = false;
    if (video.paused) return;
    video.pause();
    this.isCovered.set(covered);
  }

  protected toggle(): void {
    const video = this.video().nativeElement;
    if (video.paused && !this.isAwaited) this.play();
    else this.pause(true);
  }

  protected showState(): void {
    this.isPlaying.set(!this.video().nativeElement.paused);
  }

  private async showCover(path: string, picture?: string): Promise<void> {
    this.cover.set(NO_PICTURE);
    const address = await (picture
      ? this.images.displayAddress(picture, { width: servedWidth(this.video().nativeElement.clientWidth) })
      : this.covers.firstPicture(path));
    if (path !== this.path() || this.page.destroyed) return;
    this.cover.set(address || NO_PICTURE);
    if (!address) this.noCover.emit();
  }
}
