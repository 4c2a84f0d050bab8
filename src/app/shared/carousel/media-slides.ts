import {
  afterNextRender,
  afterRenderEffect,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  NgZone,
  output,
  viewChild,
  viewChildren,
} from '@angular/core';
import { OssSignDirective } from '../media/oss-sign.directive';
import { CommonUtil } from '../common-util';
import { isVideo } from '../media/video-covers';
import { CoveredVideo } from './covered-video';

/** Stored pictures and videos side by side, moved by hand. The box is as high as the one it shows; a tap enlarges it. */
@Component({
  selector: 'app-media-slides',
  imports: [CoveredVideo, OssSignDirective],
  template: `
    <div class="track" #track>
      @for (path of paths(); track $index) {
        <div class="slide" #slide>
          @if (isVideo(path)) {
            <app-covered-video [path]="path" [picture]="$index ? undefined : cover()" />
          } @else {
            <img
              class="in-gallery"
              [ossSign]="path"
              [style.background-image]="$index ? null : copy()"
              alt=""
              (click)="enlarge($event)"
            />
          }
        </div>
      }
    </div>
    <span class="counter">{{ current() + 1 }}/{{ paths().length }}</span>
  `,
  styleUrl: './media-slides.scss',
  host: { '[class.square]': 'square()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MediaSlides {
  readonly paths = input.required<string[]>();
  /** All in squares, as goods are shown. */
  readonly square = input(false, { transform: booleanAttribute });
  /** The stored picture that a video at the start lies under, in place of its own first one. */
  readonly cover = input<string>();
  /** The address of a small copy of the first picture: it is seen until that has come. */
  readonly atHand = input<string>();
  /** The path of the slide that has come into view. */
  readonly changed = output<string>();

  protected readonly copy = computed(() => this.atHand() && `url("${this.atHand()}")`);
  protected readonly isVideo = isVideo;
  /** The same pictures may come once more, with a record that was asked for again: then the user stays where he is. */
  private readonly shown = computed(() => this.paths().join());
  protected readonly current = linkedSignal({ source: this.shown, computation: () => 0 });
  private readonly track = viewChild.required<ElementRef<HTMLElement>>('track');
  private readonly slides = viewChildren<ElementRef<HTMLElement>>('slide');
  private readonly videos = viewChildren(CoveredVideo);
  private readonly zone = inject(NgZone);
  private readonly common = inject(CommonUtil);

  constructor() {
    const sizes = new ResizeObserver(() => this.fit());
    inject(DestroyRef).onDestroy(() => sizes.disconnect());
    afterNextRender(() =>
      this.zone.runOutsideAngular(() =>
        this.track().nativeElement.addEventListener('scroll', () => this.moved(), { passive: true }),
      ),
    );
    afterRenderEffect(() => {
      this.shown();
      this.track().nativeElement.scrollLeft = 0;
      sizes.disconnect();
      for (const slide of this.slides()) sizes.observe(slide.nativeElement);
    });
  }

  /** Stops a playing video, for a page that opens another one. */
  pause(): void {
    for (const video of this.videos()) video.pause(true);
  }

  protected enlarge({ target }: MouseEvent): void {
    void this.common.enlarge(target as HTMLImageElement);
  }

  private moved(): void {
    const { scrollLeft, clientWidth } = this.track().nativeElement;
    const index = Math.round(scrollLeft / clientWidth);
    if (index === this.current() || !this.paths()[index]) return;
    this.zone.run(() => {
      this.current.set(index);
      for (const video of this.videos()) video.pause();
      this.changed.emit(this.paths()[index]);
    });
    this.fit();
  }

  private fit(): void {
    const height = this.slides()[this.current()]?.nativeElement.offsetHeight;
    if (height) this.track().nativeElement.style.height = `${height}px`;
  }
}
