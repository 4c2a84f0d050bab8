import { inject } from '@angular/core';
import type { Code } from '../../../api/call';
import type { InvoiceableTotal, InvoiceOrderRow } from '../../../api/pay';
import { HttpUtil } from '../../core/http-util';
import { type Loaded, loaded } from '../../shared/loading/loaded';
import { onSaved } from '../../shared/loading/saved';
import { reader } from '../../shared/text/labels';
import { CashAccount } from '../cash-account';

/** The two kinds of purchases, as invoices tell them apart. */
export const GOODS = 1;
export const OTHERS = 2;

/** How much can still be invoiced, for a field of a component; asked for again whenever its page is shown. */
export function invoiceableTotals(): Loaded<InvoiceableTotal[]> {
  const http = inject(HttpUtil);
  const totals = loaded(inject(CashAccount).owner, ({ userId }) =>
    http.getData('pay/invoiceorder/getinvoiceorderbyuserid', { userId }),
  );
  onSaved(() => totals.reload());
  return totals;
}

/** The amount of one kind; undefined while it isn't known. */
export const totalOf = (totals: InvoiceableTotal[] | undefined, type: number): Code | undefined =>
  totals?.find(({ orderType }) => Number(orderType) === type)?.itemPrice;

const icons = reader({ 8: 'icon', 3: 'icon_advertising', 5: 'icon_commodity', 2: 'icon_setmeal' }, 'icon_content');

/** The sign of a purchase that isn't goods. */
export const purchaseIcon = (orderType: Code): string => `./assets/icon/${icons(orderType)}.png`;

export const isGoods = ({ orderType }: InvoiceOrderRow): boolean => Number(orderType) === GOODS;

export const firstPicture = ({ briefPath }: InvoiceOrderRow): string | undefined => briefPath?.split(',')[0];
