import { Component, computed, input, signal } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import type { StockRow } from '../../../api/selling';
import { FormPart } from '../../shared/forms/form-part';
import { InputFilterDirective } from '../../shared/input/input-filter.directive';
import type { SpecTree } from '../standards/spec-tree';
import { stockRows } from './stock-rows';

/** Twenty colours in ten sizes and five lengths are a thousand rows. So many are built at a time. */
const AT_A_TIME = 50;

/**
 * The stock of every combination of specs, as a field of a form:
 * `<app-stock-list formControlName="inventoryList" [standardDataIn]="standards" />`
 * The field also remembers the combinations that aren't sold at the moment.
 */
@Component({
  selector: 'app-stock-list',
  imports: [InputFilterDirective],
  template: `
    <h2>库存量</h2>
    <div class="rows" (scroll)="reach($event)">
      @for (row of stockList().slice(0, reached()); track row.productStandard; let index = $index) {
        <div class="field">
          <label [for]="'kc' + index">{{ row.productStandard }}</label>
          @if (disabled()) {
            <span>{{ row.inventoryAmount || 0 }}</span>
          } @else {
            <input
              #amount
              inputFilter
              numberOnly="true"
              inputmode="numeric"
              maxlength="8"
              placeholder="请输入"
              [id]="'kc' + index"
              [name]="'kc' + index"
              [value]="row.inventoryAmount"
              (input)="note(row, amount.value)"
              (blur)="onlyNumber(row, amount)"
            />
          }
        </div>
      }
    </div>
  `,
  styleUrl: './stock-list.component.scss',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: StockListComponent, multi: true }],
})
export class StockListComponent extends FormPart<StockRow[]> {
  readonly standardDataIn = input<SpecTree | null>();

  private readonly known = signal<StockRow[]>([]);
  protected readonly stockList = computed(() => stockRows(this.standardDataIn(), this.known()));

  protected readonly reached = signal(AT_A_TIME);

  writeValue(rows: StockRow[] | null): void {
    this.known.set(rows ?? []);
  }

  /** More rows before the last one comes into view. */
  protected reach({ target }: Event): void {
    const { scrollHeight, scrollTop, clientHeight } = target as HTMLElement;
    const isNear = scrollHeight - scrollTop < 3 * clientHeight;
    if (isNear && this.reached() < this.stockList().length) this.reached.update((count) => count + AT_A_TIME);
  }

  protected note({ productStandard }: StockRow, inventoryAmount: string | number): void {
    const others = this.known().filter((row) => row.productStandard !== productStandard);
    this.known.set([...others, { productStandard, inventoryAmount }]);
    this.give(this.known());
  }

  protected onlyNumber(row: StockRow, field: HTMLInputElement): void {
    const amount = Number(field.value.replace(/\D/g, ''));
    this.note(row, amount);
    field.value = String(amount);
  }
}
