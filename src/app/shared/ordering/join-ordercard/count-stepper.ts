/*
 * Shows one count and hands every change back to the `ChosenGoods` it was read from, keeping no
 * copy. Both ways of changing it, by a step or by typing, end in `set`.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { ChosenGoods } from './chosen-goods';
import type { Combination } from './combination';
import { CountQuestion } from './count-question';
import { stepped } from './counts';

/** How much is chosen of a combination, between a button for less and one for more. A tap on the count asks for it. */
@Component({
  selector: 'app-count-stepper',
  template: `
    <button type="button" class="less" aria-label="减少" [disabled]="!count()" (click)="step('reduce')"></button>
    <button type="button" class="count" [attr.aria-label]="'修改购买数量 ' + count()" (click)="modifyCount()">
      {{ count() }}
    </button>
    <button type="button" class="more" aria-label="增加" [disabled]="isFull()" (click)="step('add')"></button>
  `,
  styleUrl: './count-stepper.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CountStepper {
  readonly chosen = input.required<ChosenGoods>();
  readonly of = input.required<Combination>();

  private readonly question = inject(CountQuestion);
  protected readonly count = computed(() => this.chosen().count(this.of()));
  /**
   * An untouched count is '', which `Number` makes 0: full only where the stock is 0. Without a
   * stock the limit is Infinity, which no count reaches.
   */
  protected readonly isFull = computed(() => Number(this.count()) >= (this.of().stock ?? Infinity));

  protected step(step: 'add' | 'reduce'): void {
    this.chosen().set(this.of(), stepped(this.count(), step));
  }

  protected modifyCount(): void {
    // Held from before the question, so that the answer goes to this combination even if `of`
    // changes meanwhile. With `most` undefined, `countProblem` falls back to Infinity.
    const combination = this.of();
    const most = this.chosen().isLimited() ? combination.stock : undefined;
    void this.question.ask(this.count(), most, (count) => this.chosen().set(combination, count));
  }
}
