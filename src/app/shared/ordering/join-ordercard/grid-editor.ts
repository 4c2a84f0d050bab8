import {
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import type { ChosenGoods } from './chosen-goods';
import { CountStepper } from './count-stepper';

/** All combinations of an item's specs, a tab for each value of the first one. */
@Component({
  selector: 'app-grid-editor',
  imports: [CountStepper],
  templateUrl: './grid-editor.html',
  styleUrls: ['./editor.scss', './grid-editor.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GridEditor {
  readonly chosen = input.required<ChosenGoods>();
  /** A value was tapped. It may be a colour, which has pictures. */
  readonly choiceImg = output<string>();

  private readonly tabs = viewChild<ElementRef<HTMLElement>>('tabs');
  protected readonly sizeIndex = signal(0);
  protected readonly item = computed(() => this.chosen().item());
  protected readonly rows = computed(() => {
    const combinations = this.chosen().byStandard();
    return this.item().sizeArray[this.sizeIndex()]?.subSize.map(({ size, value }) => ({
      size,
      of: combinations.get(value)!,
    }));
  });
  protected readonly showsStock = computed(() => Number(this.item().showInventory) === 1);

  protected slideClick(caption: string, index: number): void {
    this.sizeIndex.set(index);
    this.choiceImg.emit(caption);
    this.setTopicActive(index);
  }

  /** Scrolls the tabs until the neighbours of the chosen one are in view. */
  private setTopicActive(index: number): void {
    const tabs = this.tabs()!.nativeElement;
    const frame = tabs.getBoundingClientRect();
    const placeOf = (tab: number) => (tabs.children[tab] ?? tabs.children[index]).getBoundingClientRect();
    const hidden =
      Math.min(placeOf(index - 1).left - frame.left, 0) || Math.max(placeOf(index + 1).right - frame.right, 0);
    tabs.scrollBy({ left: hidden, behavior: 'smooth' });
  }
}
