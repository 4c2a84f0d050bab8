/*
 * Lets a buyer or seller choose rows of an order and how many pieces of each to give back, then
 * sends the refund. The loaded order yields the rows, the rows yield one part each, and the choice
 * and the parts together yield the total. Typing changes only the parts. The base class uploads,
 * sends and moves on to the records, while this page supplies the request and the text of a
 * refusal.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { RefundRow } from '../../../api/after-sale';
import type { Refused } from '../../core/api-result';
import { OpenedHere } from '../../core/opened-here';
import { reasonOf } from '../../core/reason-of';
import { isSame } from '../../shared/is-same';
import { LoadState } from '../../shared/loading/load-state';
import { PageHeader } from '../../shared/page-header/page-header';
import { fullMoney, wholeCents } from '../../shared/text/numbers';
import { NoMsgModule } from '../../shared/widgets/no-msg';
import { progressText } from '../orders/order-texts';
import type { ShownRow } from '../orders/shown-order';
import { askVisitors } from '../orders/sign-in-question';
import { SignInFirst } from '../../shared/widgets/sign-in-first';
import { ChosenRow, ChosenRows } from '../row-choice/chosen-rows';
import { PieceCount } from '../row-choice/piece-count';
import { RowChoice } from '../row-choice/row-choice';
import { AfterSaleApplication } from './after-sale-application';
import { GroundsForm } from './grounds-form';
import { offeredRefundReasons } from './reasons';
import { changedPart, type Part, partNow, piecesLeft, refundableRows, refundProblem, refundRow } from './refund';

/** Either side of an order has some or all of its goods given back. */
@Component({
  selector: 'app-order-refund',
  imports: [
    ChosenRow,
    ChosenRows,
    GroundsForm,
    IonContent,
    LoadState,
    NoMsgModule,
    PageHeader,
    PieceCount,
    SignInFirst,
  ],
  templateUrl: './order-refund.page.html',
})
export default class OrderRefundPage extends AfterSaleApplication {
  /**
   * Decides which reasons and rows are offered, which checks apply and which request is sent;
   * without a side in the address it is the buyer.
   */
  private readonly side = computed(() => (this.userType() === 'seller' ? 'seller' : 'buyer'));

  protected readonly reasons = computed(() => offeredRefundReasons[this.side()]);
  /** What was chosen stays while they are the same. */
  protected readonly rows = computed(
    () => {
      const order = this.order.value();
      return order ? refundableRows(order, this.side(), this.rowId()) : [];
    },
    { equal: isSame },
  );
  /** An address from elsewhere may come from the other side, which would have all of it back by one tap. */
  protected readonly choice = new RowChoice(
    () => this.rows().map(({ rowId }) => rowId),
    inject(OpenedHere).isMarked() ? 'all' : 'none',
  );
  /** What is given back of each row, by its id. The number stays as far as there is so much left. */
  protected readonly parts = linkedSignal<ShownRow[], Map<string, Part>>({
    source: this.rows,
    // Runs again when the rows change, not when a number is typed. The first time there is no
    // earlier map, so partNow gets undefined; rows that have gone drop out because the map is
    // built from the new ones.
    computation: (rows, before) => new Map(rows.map((row) => [row.rowId, partNow(row, before?.value.get(row.rowId))])),
  });
  private readonly chosenRows = computed(() => this.rows().filter(({ rowId }) => this.choice.has(rowId)));
  /**
   * Floating-point sums drift, as 0.1 + 0.2 gives 0.30000000000000004, so the total passes through
   * wholeCents once at the end.
   */
  protected readonly maxRefundMoney = computed(() =>
    wholeCents(this.chosenRows().reduce((sum, row) => sum + this.partOf(row).money, 0)),
  );
  protected readonly piecesLeft = piecesLeft;
  /** Buyers can't give back what has left: here they see which rows that are. */
  protected readonly progressOf = (row: ShownRow): string[] => [progressText(row)].filter(Boolean);
  protected readonly fullMoney = fullMoney;

  constructor() {
    super();
    askVisitors();
  }

  protected amountChange(pieces: number | '', row: ShownRow): void {
    // A new Map is needed: a signal compares by identity, and changing the old one in place would
    // leave the total as it was.
    this.parts.update((parts) => new Map(parts).set(row.rowId, changedPart(row, this.partOf(row), pieces)));
    this.form.markAsDirty();
  }

  protected async commitRefund(): Promise<void> {
    const chosen = this.chosenRows();
    // Checked before apply, so that nothing is uploaded for an application that can't be sent.
    const problem = refundProblem(this.order.value(), this.side(), chosen.map(this.partOf));
    if (problem) return this.dialogs.showToast(problem);
    // This callback runs once the uploads are stored, which is why the grounds come in as an
    // argument instead of being read earlier.
    await this.apply((grounds) => {
      const refundList = chosen.map((row) => refundRow(this.orderId()!, row, this.partOf(row), grounds));
      // Each sent row carries its id and number of pieces, by which a refund whose answer was lost
      // is looked for in the order's records.
      const noted = this.noted('refund', (sent: { refundList: RefundRow[] }) => sent.refundList);
      return this.side() === 'seller'
        ? this.http.doOnce('order/spotorder/refundbyseller', { refundList }, noted)
        : this.http.doOnce('order/spotorder/refundbybuyer', { refundList }, noted);
    });
  }

  protected refusalText(refused: Refused): string {
    if (this.side() === 'seller') return reasonOf(refused, '提交失败');
    return refused.data.errorCode === 'order_buyerrefund_aftersend_busy'
      ? '订单已更新，请刷新重试'
      : reasonOf(refused, '提交失败');
  }

  /**
   * Every row has a part, since the parts are built from the same rows. Being an arrow function,
   * it keeps its `this` when it is handed to map as it stands.
   */
  private readonly partOf = ({ rowId }: ShownRow): Part => this.parts().get(rowId)!;
}
