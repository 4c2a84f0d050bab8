import type { InvoiceOrderGroup, InvoiceOrderRow } from '../../../api/pay';
import { money } from '../../shared/text/numbers';

/** Which of the listed purchases the user wants on his invoice. */
export class Selection {
  private readonly chosen = new Set<string>();
  /** 0 until something is chosen, then a text with two decimals. */
  totalPrice: string | 0 = 0;
  idList: string[] = [];
  allText: '全选' | '取消全选' = '全选';
  /** It comes to all that can be invoiced. */
  isAll = false;

  constructor(private readonly groups: () => InvoiceOrderGroup[]) {}

  isChoice({ ioId }: InvoiceOrderRow): boolean {
    return this.chosen.has(ioId);
  }

  isChoiceAll(group: InvoiceOrderGroup): boolean {
    const rows = rowsOf(group);
    return rows.length > 0 && rows.every((row) => this.isChoice(row));
  }

  choiceOrder(group: InvoiceOrderGroup, total: unknown): void {
    this.mark(rowsOf(group), !this.isChoiceAll(group));
    this.getIsAll(total);
  }

  choiceSmallOrder(row: InvoiceOrderRow, total: unknown): void {
    this.mark([row], !this.isChoice(row));
    this.getIsAll(total);
  }

  /** Everything that is loaded, or nothing. */
  getAll(): void {
    const isWanted = this.allText === '全选';
    this.allText = isWanted ? '取消全选' : '全选';
    this.mark(this.groups().flatMap(rowsOf), isWanted);
  }

  /** The purchases have come anew: what was invoiced elsewhere isn't chosen any more. */
  renew(total: unknown): void {
    if (!this.chosen.size) return;
    this.mark([], true);
    this.getIsAll(total);
  }

  getIsAll(total: unknown): void {
    this.isAll = total !== undefined && Number(total) === Number(this.totalPrice);
    this.allText = this.isAll ? '取消全选' : '全选';
  }

  private mark(rows: InvoiceOrderRow[], isChosen: boolean): void {
    for (const { ioId } of rows) this.chosen[isChosen ? 'add' : 'delete'](ioId);
    const chosen = this.groups()
      .flatMap(rowsOf)
      .filter((row) => this.isChoice(row));
    this.idList = chosen.map(({ ioId }) => ioId);
    this.totalPrice = money(chosen.reduce((sum, { price }) => sum + Number(price), 0));
  }
}

export const rowsOf = ({ invoiceOrderList }: InvoiceOrderGroup): InvoiceOrderRow[] => invoiceOrderList ?? [];
