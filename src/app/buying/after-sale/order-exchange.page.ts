import { Component, computed, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { ExchangeRow } from '../../../api/after-sale';
import type { Refused } from '../../core/api-result';
import { OneAtATime } from '../../core/one-at-a-time';
import { atHand } from '../../core/own-storage';
import { reasonOf } from '../../core/reason-of';
import { buildSizeArray, type SpecGroup } from '../../shared/goods/spec-grid';
import { isSame } from '../../shared/is-same';
import { LoadState } from '../../shared/loading/load-state';
import { PageHeader } from '../../shared/page-header/page-header';
import { NoMsgModule } from '../../shared/widgets/no-msg';
import { OrderGoods } from '../orders/order-goods';
import type { ShownRow } from '../orders/shown-order';
import { SignInFirst } from '../../shared/widgets/sign-in-first';
import { ChosenRow, ChosenRows } from '../row-choice/chosen-rows';
import { RowChoice } from '../row-choice/row-choice';
import { AfterSaleApplication } from './after-sale-application';
import { type ChosenSpec, chosenSpecs, exchangeableRows, exchangeRow, type Replacement, withAmounts } from './exchange';
import { GroundsForm } from './grounds-form';
import { offeredExchangeReasons } from './reasons';
import { piecesLeft } from './refund';
import { SpecSheet } from './spec-sheet';

/** The specs of the row that is open, as they were when it was opened again. */
const SNAPSHOT = 'sizeArray';

/** A seller has other specs sent in place of what was ordered. */
@Component({
  selector: 'app-order-exchange',
  imports: [
    ChosenRow,
    ChosenRows,
    GroundsForm,
    IonContent,
    LoadState,
    NoMsgModule,
    OrderGoods,
    PageHeader,
    SignInFirst,
    SpecSheet,
  ],
  templateUrl: './order-exchange.page.html',
  styles: `
    .replacement {
      width: 100%;
      min-height: 0.8rem;
      margin-bottom: 0.12rem;
      padding: 0 0.16rem;
      border-radius: 0.08rem;
      background: var(--ground);
      color: var(--ink-2);
      text-align: left;
    }
  `,
})
export default class OrderExchangePage extends AfterSaleApplication {
  protected readonly reasons = offeredExchangeReasons;
  protected readonly rows = computed(
    () => {
      const order = this.order.value();
      return order ? exchangeableRows(order, this.rowId()) : [];
    },
    { equal: isSame },
  );
  protected readonly choice = new RowChoice(() => this.rows().map(({ rowId }) => rowId), 'all');
  /** What goes out in place of a row, by its id. It counts while the row is as it was then. */
  private readonly replacements = signal(new Map<string, { row: ShownRow; chosen: ChosenSpec[] }>());
  /** The numbers in each row's sheet. */
  private readonly typed = new Map<string, Replacement>();
  private readonly grids = new Map<string, SpecGroup[]>();
  private readonly sheet = viewChild.required(SpecSheet);
  private readonly asking = new OneAtATime();
  private open?: ShownRow;
  protected readonly piecesLeft = piecesLeft;

  protected chosenOf(row: ShownRow): ChosenSpec[] {
    const known = this.replacements().get(row.rowId);
    return known && isSame(known.row, row) ? known.chosen : [];
  }

  /** Opens the specs of the row's item, with what was chosen before. */
  protected async selectItem(row: ShownRow): Promise<void> {
    const grid = await this.asking.run(() => this.gridOf(row));
    if (!grid) return;
    this.open = row;
    const before = this.typed.get(row.rowId);
    // For others than this client's own pages.
    if (before) atHand.write(SNAPSHOT, JSON.stringify(withAmounts(grid, before)));
    this.sheet().open(grid, before ?? new Map(), piecesLeft(row));
  }

  protected select(replacement: Replacement): void {
    const row = this.open!;
    this.typed.set(row.rowId, replacement);
    const chosen = chosenSpecs(this.grids.get(row.itemId)!, replacement);
    this.replacements.update((replacements) => new Map(replacements).set(row.rowId, { row, chosen }));
    this.form.markAsDirty();
  }

  /** What was typed before anything was confirmed is there again the next time. */
  protected keep(replacement: Replacement): void {
    atHand.remove(SNAPSHOT);
    const { rowId } = this.open!;
    if (!this.typed.has(rowId)) this.typed.set(rowId, replacement);
  }

  protected async commitExchange(): Promise<void> {
    // Where one has changed since, he chooses for it anew: half an exchange isn't what he wants.
    const rows = this.rows().filter(({ rowId }) => this.choice.has(rowId) && this.replacements().has(rowId));
    const exchangeRowList = rows.map((row) => exchangeRow(row, this.chosenOf(row)));
    if (!rows.length || rows.some((row) => !this.chosenOf(row).length))
      return this.dialogs.showToast('请选择商品和退货数量');
    const noted = this.noted('exchange', (sent: { exchangeRowList: ExchangeRow[] }) => sent.exchangeRowList);
    const isDone = await this.apply((grounds) =>
      this.http.doOnce(
        'order/spotorder/exchangegoodsbyseller',
        { exchangeRowList, ...grounds },
        { ...noted, isSlow: true },
      ),
    );
    if (isDone) await this.dialogs.showToast('提交成功');
    // The stock may be another one.
    else this.grids.clear();
  }

  protected refusalText(refused: Refused): string {
    return refused.data.errorCode === 'order_exchangeseller_inventoryamount_busi'
      ? '换货库存不足!'
      : reasonOf(refused, '提交失败');
  }

  private async gridOf({ itemId }: ShownRow): Promise<SpecGroup[] | undefined> {
    const known = this.grids.get(itemId);
    if (known) return known;
    // A tap on another row would be lost meanwhile, and the specs don't say whose they are.
    const reply = await this.dialogs.covered(() =>
      this.http.getData('product/spottradeditem/showitembyid', { itemId }),
    );
    if (!reply.success) return void this.dialogs.showToast(reasonOf(reply));
    const { sizeArray } = buildSizeArray(reply.data);
    this.grids.set(itemId, sizeArray);
    return sizeArray;
  }
}
