/*
 * Fetches a month's earnings and lists them, in two halves that a page joins. `monthEarnings`
 * makes the loader, which the page keeps in a field and steers through its own signals;
 * `EarningsList` draws whatever loader it is handed. The month comes in a single reply, so there
 * are no pages, and the end of the list serves to load it again.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import type { Code } from '../../../api/call';
import type { LedgerRecord } from '../../../api/pay';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { ListEnd, type ListState } from '../../shared/lists/list-end';
import { type Loaded, loaded } from '../../shared/loading/loaded';
import { OrderTypeModule } from '../../shared/widgets/order-type';
import { CashAccount } from '../cash-account';

/** Which earnings: those of the month that begins then, all of them ("") or of one kind. */
export interface EarningsChoice {
  startDate: string;
  changeType?: Code;
}

/** A month's earnings, for a field of a component. Nothing is asked for without a choice. */
export function monthEarnings(
  choice: () => EarningsChoice | undefined,
  start?: Promise<unknown>,
): Loaded<LedgerRecord[]> {
  // `inject` works only while a component is being created, hence the call from a field and not
  // from a method that runs later.
  const http = inject(HttpUtil);
  const dialogs = inject(Dialogs);
  const { owner } = inject(CashAccount);
  // Owner and choice are both read in the first function, so a change of either asks anew. Without
  // an owner it yields undefined and no request is made, which is what `owner()!` below relies on.
  return loaded(
    () => (owner() ? choice() : undefined),
    async (choice) => {
      // Holds back only what is asked before the promise settles. Later requests pass at once, and
      // without `start` there is nothing to wait for.
      await start;
      return http.getData('pay/cashaccountrecord/getmyrecordlistthismonth', { ...owner()!, ...choice });
    },
    (failure) => dialogs.showToast(reasonOf(failure, '网络异常')),
  );
}

/** What the user has earned, by order. */
@Component({
  selector: 'app-earnings-list',
  imports: [IonIcon, ListEnd, OrderTypeModule],
  template: `
    @for (row of of().value(); track row.recordId) {
      <button class="row" (click)="toOrderDetail(row)">
        <span>
          <b><order-type [typeNum]="row.changeType" /></b>
          <small>{{ row.createDate }}</small>
          <small>订单编号：{{ row.recordId }}</small>
        </span>
        <strong>+{{ row.changeAmount }}</strong>
        <ion-icon name="chevron-forward" />
      </button>
    }
    <app-list-end [list]="state()" empty="没有数据~" end="" (next)="of().reload()" />
  `,
  styles: `
    .row {
      grid-template-columns: minmax(0, 1fr) auto auto;
    }
    strong {
      color: var(--accent);
      font-size: 0.34rem;
    }
    ion-icon {
      color: var(--hint);
    }
  `,
})
export class EarningsList {
  private readonly pages = inject(Pages);
  readonly of = input.required<Loaded<LedgerRecord[]>>();

  /** All of them come at once. */
  protected readonly state = computed<ListState>(() => {
    const { value, loading, failure } = this.of();
    // An empty array is truthy, so a month without earnings counts as ended. A failed load without
    // a value doesn't.
    return { rows: value() ?? [], loading: loading(), ended: !loading() && !!value(), failed: !!failure() };
  });

  constructor() {
    addIcons({ chevronForward });
  }

  protected toOrderDetail(row: LedgerRecord): void {
    // Hands over the whole record, not just its number.
    void this.pages.open('/asset/wasteDetailPage', { data: row, type: 'order' });
  }
}
