/*
 * Draws a table of the chosen rows, with the total of pieces and of money below it. Rows and sums
 * are read through `chosen`, and nothing is changed here. Rows are tracked by `productStandard`,
 * so each may occur only once. The amount of a row is worked out in the template, where `+` turns
 * a price given as text into a number: 3 pieces at "2.5" make 7.5. The table alone scrolls, so the
 * close button and the total stay in view however long it gets.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { specText } from '../../goods/spec-text';
import { PhoneBackDirective } from '../../phone-back.directive';
import { fullMoney } from '../../text/numbers';
import type { ChosenGoods } from './chosen-goods';

/** What is chosen, each combination with its price: rises over the sheet on which it is chosen. */
@Component({
  selector: 'app-chosen-list',
  imports: [IonIcon, PhoneBackDirective],
  template: `
    <button type="button" class="icon" aria-label="关闭" (click)="showChoiceDetail.emit()">
      <ion-icon name="close" />
    </button>
    <div class="table" (phoneBack)="showChoiceDetail.emit()">
      <table>
        <thead>
          <tr>
            <th>规格</th>
            <th>价格</th>
            <th>数量</th>
            <th>金额</th>
          </tr>
        </thead>
        <tbody>
          @for (row of chosen().ordered(); track row.productStandard) {
            <tr>
              <td>{{ specText(row.productStandard) }}</td>
              <td>{{ fullMoney(row.price) }}</td>
              <td>{{ row.goodsAmount }}</td>
              <td>{{ fullMoney(row.goodsAmount * +row.price!) }}</td>
            </tr>
          }
        </tbody>
      </table>
    </div>
    <p>
      总计：<b>{{ chosen().orderSumAmount() }}</b
      >件 <span class="price"><small>￥</small>{{ fullMoney(chosen().sumPrice()) }}</span>
    </p>
  `,
  styles: `
    :host {
      position: absolute;
      inset: auto 0 0;
      z-index: 20;
      display: flex;
      flex-direction: column;
      max-height: 100%;
      padding-bottom: var(--ion-safe-area-bottom, 0px);
      border-radius: var(--radius) var(--radius) 0 0;
      background: var(--card);
      box-shadow: 0 0 0.2rem var(--line-2);
    }
    .icon {
      align-self: flex-end;
    }
    .table {
      overflow-y: auto;
      padding: 0 var(--edge);
      overscroll-behavior: contain;
    }
    table {
      width: 100%;
    }
    th,
    td {
      height: 0.72rem;
      border-bottom: 1px solid var(--line);
      padding-left: 0.16rem;
      text-align: right;
      white-space: nowrap;
    }
    th {
      color: var(--ink-3);
      font-size: var(--text-note);
      font-weight: 400;
    }
    :is(th, td):first-child {
      padding: 0;
      text-align: left;
      white-space: normal;
    }
    p {
      padding: 0.24rem var(--edge);
      text-align: right;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChosenList {
  /**
   * Reading a required input before the parent has bound it throws, so it can't be used in a
   * constructor.
   */
  readonly chosen = input.required<ChosenGoods>();
  /**
   * Emitted by the close button and by `phoneBack` alike. The list doesn't hide itself: it stays
   * until its parent takes it away.
   */
  readonly showChoiceDetail = output<void>();

  /**
   * A template reaches only members of its class, so imported functions need a field.
   */
  protected readonly specText = specText;
  protected readonly fullMoney = fullMoney;
}
