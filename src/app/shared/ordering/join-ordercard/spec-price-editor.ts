import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { ResizeImgFullDirective } from '../../media/resize-img-full.directive';
import type { ChosenGoods } from './chosen-goods';
import { CountStepper } from './count-stepper';
import type { PricePath } from './price-path';

/** One combination at a time, chosen by a value of each spec: for items whose combinations have their own prices. */
@Component({
  selector: 'app-spec-price-editor',
  imports: [CountStepper, ResizeImgFullDirective],
  templateUrl: './spec-price-editor.html',
  styleUrls: ['./editor.scss', './spec-price-editor.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpecPriceEditor {
  readonly chosen = input.required<ChosenGoods>();
  readonly path = input.required<PricePath>();
  /** A value with a picture was chosen. */
  readonly pictured = output<string>();
  readonly showChoiceDetail = output<void>();

  /** Empty where buyers don't see the stock. */
  protected readonly stock = computed(() => {
    const left = this.path().combination()?.stock;
    const isShown = Number(this.chosen().item().showInventory) === 1 && left !== undefined;
    if (!isShown) return '';
    return left > 0 ? `库存量：${left}` : '已售罄';
  });

  protected specificationsItemClick(level: number, index: number, imgUrl?: string | null): void {
    if (imgUrl) this.pictured.emit(imgUrl);
    this.path().specificationsItemClick(level, index);
  }
}
