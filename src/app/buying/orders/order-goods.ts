/*
 * Draws one item of an order or parcel as a line with its picture, name, specs, price and count.
 * It asks only for the few fields in `Goods`, so any object that has them can be passed in. The
 * picture, the specs and the mark on the picture are computed from raw fields, and the rest is
 * shown as given.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { Code } from '../../../api/call';
import { modeTag } from '../../shared/goods/price-mode';
import { specValues } from '../../shared/goods/spec-text';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { firstPicture } from './order-texts';

/** What tells the goods of an order or a parcel. */
export interface Goods {
  briefPath: string;
  itemName: string;
  productStandard: string;
  /**
   * Without a mode that `modeTag` has a text for, the picture carries no mark.
   */
  priceMode?: Code;
}

/** One item and spec in a line: `<app-order-goods [goods]="row" [count]="row.goodsAmount" />`. */
@Component({
  selector: 'app-order-goods',
  imports: [ResizeImgFullDirective],
  template: `
    <span class="pic">
      <img [resizeImgFull]="picture()" alt="" />
      @if (mode()) {
        <i>{{ mode() }}</i>
      }
    </span>
    <span class="what">
      <b class="two-lines">
        @for (tag of tags(); track tag) {
          <span class="tag">{{ tag }}</span>
        }
        {{ goods().itemName }}
      </b>
      <span class="specs">
        @for (spec of specs(); track $index) {
          <small>{{ spec }}</small>
        }
      </span>
      @for (note of notes(); track note) {
        <em>{{ note }}</em>
      }
    </span>
    <span class="count">
      @if (price() !== undefined) {
        <b><i class="yen">￥</i>{{ price() }}</b>
      }
      @if (count() !== undefined) {
        <small>×{{ count() }}</small>
      }
    </span>
  `,
  styleUrl: './order-goods.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderGoods {
  readonly goods = input.required<Goods>();
  /** Marks before the name. */
  readonly tags = input<string[]>([]);
  /** Lines under its specs. */
  readonly notes = input<string[]>([]);
  /**
   * Only undefined hides the price, so a price of 0 is shown. The count works the same way.
   */
  readonly price = input<number | string>();
  readonly count = input<number>();

  protected readonly picture = computed(() => firstPicture(this.goods().briefPath));
  /**
   * The template tracks specs by position, so equal values may repeat, whereas tags and notes are
   * tracked by their text and should differ from each other.
   */
  protected readonly specs = computed(() => specValues(this.goods().productStandard));
  protected readonly mode = computed(() => modeTag(this.goods()));
}
