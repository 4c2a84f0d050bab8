import { Component, computed, effect, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import type { LogisticsCompany, ParcelError } from '../../../api/after-sale';
import { type ApiResult, mapped, type Refused, succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { holdsInput } from '../../core/unsaved-input';
import { ChoiceField } from '../../shared/demand-pop/choice-field';
import { field } from '../../shared/forms/field';
import { FormUploads } from '../../shared/forms/form-uploads';
import { Forms } from '../../shared/forms/forms';
import { PageField } from '../../shared/forms/page-field';
import { isSame } from '../../shared/is-same';
import { LoadState } from '../../shared/loading/load-state';
import { loaded } from '../../shared/loading/loaded';
import { ImgOneSelectComponent } from '../../shared/media/pickers/img-one-select.component';
import { ReturnFlags } from '../../shared/ordering/return-flags';
import { PageHeader } from '../../shared/page-header/page-header';
import { NoMsgModule } from '../../shared/widgets/no-msg';
import { loadedOrder } from '../orders/loaded-order';
import { OrderLook } from '../orders/order-look';
import { OrderReceiver } from '../orders/order-receiver';
import { OrderWishes } from '../orders/order-wishes';
import type { ShownOrder } from '../orders/shown-order';
import { ChosenRow, ChosenRows } from '../row-choice/chosen-rows';
import { PieceCount } from '../row-choice/piece-count';
import { RowChoice } from '../row-choice/row-choice';
import { PICKED_UP, SELF_PICKUP } from './firms';
import {
  asPacked,
  hasNewParcel,
  parcelError,
  parcelErrors,
  rowsToSend,
  rowsToSendAgain,
  type SendableRow,
  type SentRow,
  shippedRows,
} from './shipping';

/** The user has time to read that it was sent. */
const CLOSE_AFTER = 1000;

/** A seller sends goods of an order, or once more what was in a parcel that went wrong. */
@Component({
  selector: 'app-order-delivery',
  imports: [
    ChoiceField,
    ChosenRow,
    ChosenRows,
    ImgOneSelectComponent,
    IonContent,
    LoadState,
    NoMsgModule,
    OrderReceiver,
    OrderWishes,
    PageField,
    PageHeader,
    PieceCount,
    Forms,
  ],
  templateUrl: './order-delivery.page.html',
  styles: `
    img_one_select {
      width: 2.2rem;
      height: 2.2rem;
    }
  `,
})
export default class OrderDeliveryPage {
  readonly orderId = input<string>();
  /** The order's place in the list below. */
  readonly spliceIndex = input<string>();
  /** The parcel that went wrong. */
  readonly logisticsId = input<string>();
  /** "Y": there is a list of parcels below. */
  readonly reload = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly flags = inject(ReturnFlags);
  private readonly uploads = inject(FormUploads);
  private readonly look = inject(OrderLook);

  protected readonly isAgain = computed(() => !!this.logisticsId());
  protected readonly order = loadedOrder(this.orderId, () => ({ side: 'seller', place: 'detail' }));
  protected readonly parcelRows = loaded(
    () => this.logisticsId() || undefined,
    async (logisticsId) =>
      mapped(
        await this.http.getData('order/order/queryorderlogisticsbylogistics', { logisticsId }),
        ({ orderLogistics }) => rowsToSendAgain(orderLogistics ?? []),
      ),
  );
  protected readonly rows = computed<SendableRow[]>(
    () => (this.isAgain() ? (this.parcelRows.value() ?? []) : rowsToSend(this.order.value())),
    { equal: isSame },
  );
  protected readonly choice = new RowChoice(() => this.rows().map(({ rowId }) => rowId), 'none');
  private readonly chosenRows = computed(() =>
    this.isAgain() ? this.rows() : this.rows().filter(({ rowId }) => this.choice.has(rowId)),
  );
  private readonly typed = signal(new Map<string, { pieces: number | ''; row: SendableRow }>());
  /**
   * How much of each row is sent now, by its id. What was typed stays when the order comes anew, if there is so much: of a
   * row that has changed, no more than is left, since some of it may have been given back.
   */
  protected readonly pieces = computed(() => {
    const piecesOf = (row: SendableRow): number | '' => {
      const typed = this.typed().get(row.rowId);
      const most = isSame(row, typed?.row) ? row.most : row.left;
      return typed && Number(typed.pieces) <= most ? typed.pieces : row.left;
    };
    return new Map(this.rows().map((row) => [row.rowId, piecesOf(row)]));
  });

  protected readonly errors = parcelErrors;
  protected readonly form = new FormGroup({
    firm: field<LogisticsCompany | null>(null, '请选择物流公司'),
    logisticsOddNumber: field('', '请输入物流单号'),
    logisticsListPath: field(''),
    errorType: field(''),
    errorReason: field('', '请输入异常原因'),
  });
  protected readonly sending = new OneAtATime();
  /** What the platform knows already of the parcel that went wrong. */
  private reported = '';
  /** Another one for each order, also where the page is the same. `shown` is the order as the seller first packed it here. */
  private readonly parcel = computed((): { orderId: string; logisticsId?: string; shown?: ShownOrder } => ({
    orderId: this.orderId() ?? '',
    logisticsId: this.logisticsId(),
  }));

  constructor() {
    holdsInput(() => this.form.dirty);
    const { errorReason, firm, logisticsOddNumber } = this.form.controls;
    firm.valueChanges.pipe(takeUntilDestroyed()).subscribe((chosen) => {
      // Nobody carries it: there is no number to type. Whoever carries it instead has one of his own.
      if (chosen?.logisticsCompanyNumber === SELF_PICKUP) logisticsOddNumber.setValue(PICKED_UP);
      else if (logisticsOddNumber.value === PICKED_UP) logisticsOddNumber.setValue('');
    });
    effect(() => {
      if (this.isAgain()) errorReason.enable();
      else errorReason.disable();
    });
  }

  protected readonly askForFirm = (): Promise<LogisticsCompany> =>
    this.pages.ask('/my-order/logistics-list', {}, 'LogisticsListPageCallback');
  protected readonly nameOfFirm = ({ logisticsCompanyName }: LogisticsCompany): string => logisticsCompanyName;

  protected amountChange(pieces: number | '', row: SendableRow): void {
    this.typed.update((known) => new Map(known).set(row.rowId, { pieces, row }));
    this.form.markAsDirty();
  }

  protected async submit(): Promise<void> {
    if (this.form.invalid) return;
    if (!this.chosenRows().length) return this.dialogs.showToast('请选择发货商品');
    const isHere = this.pages.mark();
    await this.sending.run(async () => {
      if (!(await this.uploads.store(this.form))) return;
      const reply = await this.dialogs.covered(() => this.send());
      // Without an answer the parcel may be on its way all the same: every page looks for what is still here.
      const reloadLogistics = this.reload() === 'Y';
      this.flags.leave({ refreshDetail: true, spliceIndex: this.spliceIndex(), reloadLogistics });
      await this.dialogs.showToast(reply.success ? '提交成功' : textOf(reply));
      // Where the platform has what was written before it was corrected, the pages below show that.
      if (!reply.success && !reply.isEarlier) return;
      this.form.markAsPristine();
      await this.pages.leave(isHere, CLOSE_AFTER);
    });
  }

  /** The buyer may have cancelled, or chosen another address: the seller sees that before anything leaves. */
  private readonly changeSinceSeen = (now: ShownOrder): string | undefined => {
    if (isSame(asPacked(this.order.value()), asPacked(now))) return undefined;
    void this.order.reload();
    return '订单已更新，请核对后再提交';
  };

  private async send(): Promise<ApiResult<unknown>> {
    const { orderId, logisticsId } = this.parcel();
    const shown = (this.parcel().shown ??= this.order.value());
    const rows = this.chosenRows().map((row): SentRow => ({ ...row, pieces: Number(this.pieces().get(row.rowId)) }));
    const { firm, logisticsOddNumber: oddNumber, logisticsListPath: logisticsPath, ...error } = this.form.getRawValue();
    if (logisticsId) {
      const reply = await this.report(parcelError({ orderId, logisticsId }, rows, error));
      if (!reply.success) return reply;
    }
    const { logisticsCompanyName, logisticsCompanyNumber: companyNumber } = firm!;
    const written = {
      logisticsList: shippedRows(orderId, rows),
      ...{ logisticsCompanyName, companyNumber, oddNumber, logisticsPath },
    };
    const parcel = { receiptId: this.order.value()?.receiptId, itemId: this.rows()[0].itemId, ...written };
    const reply = await this.http.doOnce('order/spotorder/shippingrecord', parcel, {
      of: `parcel ${orderId} ${logisticsId ?? ''}`,
      says: written,
      see: () => this.look.at(orderId),
      // One that the seller saw when he began to pack is no news of what he sends now.
      made: (sent, now, before) => hasNewParcel(sent, now, before) && hasNewParcel(sent, now, shown ?? before),
      unless: this.changeSinceSeen,
    });
    // While a try is in doubt, what was chosen and typed stays as it is.
    if (!reply.success && reply.data.errorCode) void this.order.reload();
    return reply;
  }

  /** Tells what was wrong with the parcel: once, as long as the user doesn't say something else. */
  private async report(error: ParcelError): Promise<ApiResult<unknown>> {
    const text = JSON.stringify(error);
    if (text === this.reported) return succeeded(undefined);
    const { logisticsId, orderLogisticsList } = error;
    const [{ orderId }] = orderLogisticsList;
    const reply = await this.http.doOnce('order/order/logisticsinfoerror', error, {
      of: `error ${logisticsId}`,
      see: async () => {
        const order = await this.look.at(orderId);
        if (!order.success) return order;
        const parcel = await this.http.getData('order/order/queryorderlogisticsbylogistics', { logisticsId });
        return mapped(parcel, ({ orderLogistics }) => ({
          order: order.data,
          reason: orderLogistics?.[0]?.errorReason,
        }));
      },
      made: (sent, now, before) =>
        now.reason === sent.orderLogisticsList[0].errorReason && now.reason !== before.reason,
      // What was said last holds.
      corrected: 'add',
      unless: ({ order }) => this.changeSinceSeen(order),
    });
    if (!reply.success) return reply;
    this.reported = text;
    // The order has changed by this: nobody else's doing.
    await this.order.reload();
    return reply;
  }
}

const textOf = (refused: Refused): string =>
  refused.data.errorCode === 'order_shipping_sentamount_busi'
    ? '订单已更新，请刷新重试'
    : reasonOf(refused, '提交失败');
