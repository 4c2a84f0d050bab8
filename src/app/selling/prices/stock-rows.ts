import type { StockRow } from '../../../api/selling';
import { doExchange, getDataArr, type SpecTree } from '../standards/spec-tree';

/** A row for each combination that is sold, with what is known of its stock. The last row that names it holds. */
export function stockRows(tree: SpecTree | null | undefined, known: StockRow[]): StockRow[] {
  const amounts = new Map(known.map((row) => [row.productStandard, row.inventoryAmount]));
  return doExchange(getDataArr(tree)).map((productStandard) => ({
    productStandard,
    inventoryAmount: amounts.get(productStandard) ?? '',
  }));
}
