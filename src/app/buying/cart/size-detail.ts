/*
 * Lays out the rows it is given as one grid and works out each sum in the template, as price times
 * pieces: 2.5 for 4 pieces gives 10. Without a price both money cells stay empty but are still
 * rendered, because a missing cell would pull the following ones into the wrong column. Nothing is
 * changed here, and the button only closes the modal.
 */
import { Component, input } from '@angular/core';
import type { TruckGoods } from '../../../api/order';
import { modalCloser } from '../../core/modal-closer';
import { specText } from '../../shared/goods/spec-text';
import { fullMoney } from '../../shared/text/numbers';

/** All specs of an item with their pieces and what they cost. */
@Component({
  selector: 'app-size-detail',
  template: `
    <ul>
      @for (row of sizeList(); track $index) {
        <li>
          <b>{{ specText(row.productStandard) }}</b>
          <span>{{ row.price ? '￥' + row.price : '' }}</span>
          <span>x{{ row.goodsAmount }}</span>
          <span class="sum">{{ row.price ? '￥' + fullMoney(+row.price * +row.goodsAmount) : '' }}</span>
        </li>
      }
    </ul>
    <button type="button" class="button full" (click)="hiddenMask()">确定</button>
  `,
  styles: `
    :host {
      padding: 0.16rem var(--edge) calc(0.16rem + var(--ion-safe-area-bottom, 0px));
    }
    ul {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto auto auto;
      overflow-y: auto;
      max-height: 60vh;
      margin-bottom: 0.16rem;
    }
    // All rows share their columns.
    li {
      display: contents;
    }
    li > * {
      display: flex;
      align-items: center;
      min-height: 0.8rem;
      padding-block: 0.12rem;
      border-bottom: 1px solid var(--line);
    }
    b {
      font-weight: 400;
      overflow-wrap: anywhere;
    }
    span {
      justify-content: flex-end;
      padding-left: 0.24rem;
      color: var(--ink-2);
    }
    .sum {
      color: var(--accent);
      font-weight: 600;
    }
  `,
})
export class SizeDetail {
  readonly sizeList = input.required<TruckGoods[]>();
  /**
   * Templates reach only members of their class, so the imported functions are handed on as
   * fields.
   */
  protected readonly specText = specText;
  protected readonly fullMoney = fullMoney;
  /**
   * Made once together with the component; the button calls the function that is kept here.
   */
  protected readonly hiddenMask = modalCloser();
}
