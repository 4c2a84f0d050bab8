import { Component, computed, effect, inject, input, linkedSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import type { LogisticsCompany } from '../../../api/after-sale';
import { mapped } from '../../core/api-result';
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
import { ChosenRow, ChosenRows } from '../row-choice/chosen-rows';
import { PieceCount } from '../row-choice/piece-count';
import { RowChoice } from '../row-choice/row-choice';
import { PICKED_UP, SELF_PICKUP } from './firms';
import {
  asPacked,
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
  /** What was chosen and typed for them stays while they are the same. */
  protected readonly rows = computed<SendableRow[]>(
    () => (this.isAgain() ? (this.parcelRows.value() ?? []) : rowsToSend(this.order.value())),
    { equal: isSame },
  );
  protected readonly choice = new RowChoice(() => this.rows().map(({ rowId }) => rowId), 'none');
  private readonly chosenRows = computed(() =>
    this.isAgain() ? this.rows() : this.rows().filter(({ rowId }) => this.choice.has(rowId)),
  );
  /** How much of each row is sent now, by its id. */
  protected readonly pieces = linkedSignal(
    () => new Map<string, number | ''>(this.rows().map(({ rowId, left }) => [rowId, left])),
  );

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

  protected amountChange(pieces: number | '', { rowId }: SendableRow): void {
    this.pieces.update((known) => new Map(known).set(rowId, pieces));
    this.form.markAsDirty();
  }

  protected async submit(): Promise<void> {
    if (this.form.invalid) return;
    if (!this.chosenRows().length) return this.dialogs.showToast('请选择发货商品');
    await this.sending.run(async () => {
      if (!(await this.uploads.store(this.form))) return;
      const problem = await this.dialogs.covered(async () => (await this.changeSinceSeen()) ?? this.send());
      await this.dialogs.showToast(problem ?? '提交成功');
      if (problem !== undefined) return;
      this.form.markAsPristine();
      await this.pages.leave('/my-order/order-delivery', CLOSE_AFTER);
    });
  }

  /** The buyer may have cancelled, or chosen another address: the seller sees that before anything leaves. */
  private async changeSinceSeen(): Promise<string | undefined> {
    const seen = asPacked(this.order.value());
    await this.order.reload();
    const failure = this.order.failure();
    if (failure) return reasonOf(failure);
    if (isSame(seen, asPacked(this.order.value()))) return undefined;
    this.flags.leave({ refreshDetail: true, spliceIndex: this.spliceIndex() });
    return '订单已更新，请核对后再提交';
  }

  /** Gives what the user is told when it fails. */
  private async send(): Promise<string | undefined> {
    const orderId = this.orderId() ?? '';
    const rows = this.chosenRows().map((row): SentRow => ({ ...row, pieces: Number(this.pieces().get(row.rowId)) }));
    const { firm, logisticsOddNumber: oddNumber, logisticsListPath: logisticsPath, ...error } = this.form.getRawValue();
    const logisticsId = this.logisticsId();
    if (logisticsId) {
      const refusal = await this.report(parcelError({ orderId, logisticsId }, rows, error));
      if (refusal !== undefined) return refusal;
      // The order has changed by this: nobody else's doing, should the parcel have to be sent again.
      await this.order.reload();
    }
    const { logisticsCompanyName, logisticsCompanyNumber: companyNumber } = firm!;
    const parcel = {
      receiptId: this.order.value()?.receiptId,
      itemId: this.rows()[0].itemId,
      logisticsList: shippedRows(orderId, rows),
      ...{ logisticsCompanyName, companyNumber, oddNumber, logisticsPath },
    };
    const known = new Set(this.order.value()?.logistics?.map((one) => one.logisticsId));
    const isRecorded = this.look.for([orderId], ({ logistics }) =>
      (logistics ?? []).some((one) => !known.has(one.logisticsId) && one.oddNumber === oddNumber),
    );
    const reply = await this.http.doOnce('order/spotorder/shippingrecord', parcel, isRecorded);
    const isOutdated = !reply.success && reply.data.errorCode === 'order_shipping_sentamount_busi';
    // Without an answer the parcel may be on its way all the same: every page looks for what is still here.
    this.flags.leave({ refreshDetail: true, spliceIndex: this.spliceIndex(), reloadLogistics: this.reload() === 'Y' });
    if (reply.success) return undefined;
    void this.order.reload();
    return isOutdated ? '订单已更新，请刷新重试' : reasonOf(reply, '提交失败');
  }

  /** Tells what was wrong with the parcel: once, as long as the user doesn't say something else. */
  private async report(error: ReturnType<typeof parcelError>): Promise<string | undefined> {
    const text = JSON.stringify(error);
    if (text === this.reported) return undefined;
    const { logisticsId } = error;
    const isNoted = async () =>
      mapped(
        await this.http.getData('order/order/queryorderlogisticsbylogistics', { logisticsId }),
        ({ orderLogistics }) => orderLogistics?.[0]?.errorReason === error.orderLogisticsList[0].errorReason,
      );
    const reply = await this.http.doOnce('order/order/logisticsinfoerror', error, isNoted);
    if (!reply.success) return reasonOf(reply, '提交失败');
    this.reported = text;
    return undefined;
  }
}
