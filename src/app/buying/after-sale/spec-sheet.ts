/*
 * Shows a grid of specs with a number field for each, and hands the typed amounts back as a map
 * from spec value to amount. The grid signal doubles as the open state: `open` fills it, `close`
 * empties it, and the sheet is shown while it is set. Typing changes only `chosen`. Confirming
 * checks that map against the limit given to `open` before anything is emitted.
 */
import { Component, computed, inject, output, signal } from '@angular/core';
import { Dialogs } from '../../core/dialogs';
import type { SpecGroup } from '../../shared/goods/spec-grid';
import { filterText } from '../../shared/input/filter-text';
import { Sheet } from '../../shared/sheet';
import { chosenSpecs, type Replacement, replacementProblem } from './exchange';

/**
 * Over the page: how many pieces of which specs go out in place of a row. `sheet.open(grid, before, most)`, and `confirmed`
 * gives what was chosen. `closed` follows every time, with what was typed.
 */
@Component({
  selector: 'app-spec-sheet',
  imports: [Sheet],
  template: `
    <app-sheet [isOpen]="!!grid()" (closed)="close()">
      <ng-template>
        <header class="choice-bar">
          <button type="button" (click)="close()">取消</button>
          <button type="button" (click)="select()">确定</button>
        </header>
        <div class="line head"><span>颜色</span><span>尺码</span><span>库存</span><span>数量</span></div>
        <div class="specs">
          @for (line of lines(); track line.spec.value) {
            <label class="line">
              <span>{{ line.name }}</span>
              <span>{{ line.spec.size }}</span>
              <span>{{ line.stock }}</span>
              <input
                #field
                inputmode="numeric"
                maxlength="7"
                autocomplete="off"
                [attr.aria-label]="line.name + ' ' + line.spec.size"
                [value]="chosen().get(line.spec.value) ?? ''"
                (input)="type(line.spec.value, field)"
              />
            </label>
          }
        </div>
      </ng-template>
    </app-sheet>
  `,
  styles: `
    .specs {
      overflow-y: auto;
      max-height: 60vh;
    }
    .line {
      display: grid;
      grid-template-columns: 2fr 2fr 1fr 1.4rem;
      gap: 0.16rem;
      align-items: center;
      min-height: 0.88rem;
      padding: 0 var(--edge);
      overflow-wrap: anywhere;
    }
    .line + .line {
      border-top: 1px solid var(--line);
    }
    .head {
      min-height: 0.64rem;
      color: var(--ink-3);
      font-size: var(--text-note);
    }
    .head > :last-child {
      text-align: center;
    }
    input {
      width: 100%;
      height: 0.64rem;
      border: 0;
      border-radius: 0.08rem;
      outline: 0;
      background: var(--ground);
      text-align: center;
    }
  `,
})
export class SpecSheet {
  readonly confirmed = output<Replacement>();
  readonly closed = output<Replacement>();

  private readonly dialogs = inject(Dialogs);
  protected readonly grid = signal<SpecGroup[] | undefined>(undefined);
  /**
   * Keyed by the spec's value. A spec without an entry shows an empty field.
   */
  protected readonly chosen = signal<Replacement>(new Map());
  private most = 0;
  /**
   * Stock that is zero, missing or not a number is shown as a slash; other stock keeps the form in
   * which it came.
   */
  protected readonly lines = computed(() =>
    (this.grid() ?? []).flatMap(({ name, subSize }) =>
      subSize.map((spec) => ({ name, spec, stock: Number(spec.inventoryAmount) ? spec.inventoryAmount : '/' })),
    ),
  );

  /**
   * Replaces whatever an earlier opening left behind. The map in `before` is not altered by
   * typing, because `type` works on copies.
   */
  open(grid: SpecGroup[], before: Replacement, most: number): void {
    this.chosen.set(before);
    this.most = most;
    this.grid.set(grid);
  }

  protected close(): void {
    // A sheet that reports its own closing after the grid has gone ends here, so `closed` is
    // emitted once for each opening.
    if (!this.grid()) return;
    this.grid.set(undefined);
    this.closed.emit(this.chosen());
  }

  protected type(value: string, field: HTMLInputElement): void {
    // The filtered text is written back by hand. If a letter is typed after 12 and filtered out,
    // the map still holds 12, the binding sees no change, and the letter would stay in the field.
    field.value = filterText(field.value, { numberOnly: true });
    // An emptied field is kept as an empty string and not as 0, while 007 becomes 7. The map is
    // copied because a signal given the same map again would not report a change.
    this.chosen.update((chosen) => new Map(chosen).set(value, field.value && Number(field.value)));
  }

  protected select(): void {
    const problem = replacementProblem(chosenSpecs(this.grid() ?? [], this.chosen()), this.most);
    // The sheet stays open with all that was typed, so that the amounts can be corrected.
    if (problem) return void this.dialogs.showToast(problem);
    // `confirmed` comes before the `closed` that `close` emits, and both carry the same map.
    this.confirmed.emit(this.chosen());
    this.close();
  }
}
