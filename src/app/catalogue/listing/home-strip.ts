import { Component, computed, effect, inject, input, output, signal } from '@angular/core';
import type { SquareItem } from '../../../api/product';
import { isSet } from '../../core/flags';
import { HttpUtil } from '../../core/http-util';
import { atHand } from '../../core/own-storage';
import { loaded } from '../../shared/loading/loaded';
import { ImgService } from '../../shared/media/img.service';
import { mainColour } from '../../shared/media/main-colour';
import { listOf } from '../../shared/text/json';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { isVideo } from '../../shared/media/video-covers';
import { HANDED_OVER } from '../home/home-config';

/** Takes over the goods that the home tab left for the page it opens. Fewer than three featured ones are not shown. */
function takeHomeItems(): SquareItem[] {
  const left = atHand.read(HANDED_OVER);
  atHand.remove(HANDED_OVER);
  const items = listOf<SquareItem>(left);
  return items.filter(({ whiteFlag }) => isSet(whiteFlag)).length >= 3 ? items : [];
}

/** A row of featured goods, on the main colour of the picture above it. */
@Component({
  selector: 'app-home-strip',
  imports: [ResizeImgFullDirective],
  template: `
    @if (items().length) {
      <div class="strip" [style.background]="colour()">
        @for (item of items(); track $index) {
          <button type="button" (click)="item.itemId && chosen.emit(item.itemId)">
            <span><img [resizeImgFull]="item.briefPath" alt="" /></span>
            {{ item.showPrice ? '￥' + item.showPrice : '登录看价格' }}
          </button>
        }
      </div>
    }
  `,
  styleUrl: './home-strip.scss',
})
export class HomeStrip {
  /** Stored path of the picture above. */
  readonly picture = input<string>();
  readonly chosen = output<string>();

  private readonly http = inject(HttpUtil);
  private readonly images = inject(ImgService);

  private readonly homeItem = takeHomeItems();
  private readonly takenFor = this.http.viewer();
  /** What the home tab would hand over to somebody who has signed in since. */
  private readonly newer = loaded(
    () => (this.homeItem.length && this.http.viewer() !== this.takenFor) || undefined,
    () => this.http.getData('product/spottradeditem/apphomeitems'),
  );
  protected readonly items = computed(() => {
    const squares = Object.values(this.newer.value()?.appHomeConstant?.fourSquares ?? {});
    // One may be missing.
    const fresh = squares.flatMap((square) => listOf(square?.homeItem));
    return this.homeItem.map((item) => fresh.find(({ itemId }) => itemId === item.itemId) ?? item);
  });
  protected readonly colour = signal('');

  constructor() {
    effect(() => {
      const picture = this.picture();
      if (this.homeItem.length && picture && !isVideo(picture)) void this.getBgColor(picture);
    });
  }

  /** A picture that can't be had leaves the colour as it is. */
  private async getBgColor(path: string): Promise<void> {
    try {
      const address = await this.images.displayAddress(path, { longLived: true });
      const colour = await mainColour(address);
      if (path === this.picture()) this.colour.set(`rgb(${colour.join()})`);
    } catch (error) {
      console.warn('The colour of the strip is not known', error);
    }
  }
}
