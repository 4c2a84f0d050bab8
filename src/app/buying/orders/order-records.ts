/*
 * Shows up to three cards about an order: its cancellation, its payments with their refunds, and
 * its abnormal payments. Two computed lists, one for balance used and one for payments, prepare
 * what the second card shows, and that card is left out when both are empty. The texts come from
 * plain functions that turn codes into words. Codes are passed through `Number` before they are
 * compared here, so 2 and '2' count as the same.
 */
import { Component, computed, input } from '@angular/core';
import { type PayRecord, PayState, PayType, PayWay } from '../../../api/order';
import { formatStrDate } from '../../shared/text/dates';
import { abnormalStateText, abnormalTypeText, getReason, payWayText, refundText } from './order-codes';
import type { ShownOrder } from './shown-order';

const { PAY_REPORTED, PAY_AWAITING_CONFIRMATION, PAY_CONFIRMED, PAY_UNPAID, PAY_UNLISTED } = PayState;

/** How a part was paid, and how much of it. */
function paymentText({ payWay, payType, payState, payAbleAmount, payAmount }: PayRecord): string {
  // Only bank transfers get a note about confirmation; other ways of paying show just the sum.
  const isTransfer = Number(payWay) === PayWay.BANK_TRANSFER;
  const state = Number(payState);
  // While a transfer awaits confirmation, the sum due is shown instead of the sum paid.
  const isAwaited = isTransfer && [PAY_REPORTED, PAY_AWAITING_CONFIRMATION].includes(state);
  // A deposit by transfer, confirmed, with 100 paid of 120 due gives 定金-, the way of paying, then
  // 100元(已确认). Still reported, it gives 120元(待确认). A paid sum of 0 is kept, since `??` falls back
  // only on null or undefined.
  return [
    Number(payType) === PayType.DEPOSIT ? '定金-' : '',
    `${payWayText(payWay)} ${isAwaited ? payAbleAmount : (payAmount ?? payAbleAmount)}元`,
    isAwaited ? '(待确认)' : isTransfer && state === PAY_CONFIRMED ? '(已确认)' : '',
  ].join('');
}

const minuteOf = (date: string | undefined): string => formatStrDate(date, 'YYYY-MM-DD HH:mm');

/** What has happened to an order and its money. */
@Component({
  selector: 'app-order-records',
  template: `
    @if (order().cancelReason; as reason) {
      <section class="card">
        <h3>取消记录</h3>
        <p>原因：{{ getReason(reason) }}</p>
        <small>取消时间：{{ order().modifyDate }}</small>
      </section>
    }
    @if (payments().length || balance().length) {
      <section class="card">
        <h3>付款记录</h3>
        @for (use of balance(); track $index) {
          <p>使用余额 {{ use.occupySumPrice }}元</p>
          <small>{{ minuteOf(use.createDate) }}</small>
        }
        @if (balance().length) {
          @for (refund of order().cashRefund; track $index) {
            <p class="refund">-已退款 {{ refund.intoAmount }}元</p>
            <small>退款时间：{{ minuteOf(refund.modifyDate) }} {{ refund.intoDesc }}</small>
          }
        }
        @for (part of payments(); track part.payId) {
          <p>{{ paymentText(part) }}</p>
          <small>{{ part.payDate }}</small>
          @for (refund of part.refunds; track $index) {
            <p class="refund">{{ refundText(refund.refundState) }}{{ refund.refundAmount }}元</p>
            <small>退款时间：{{ minuteOf(refund.modifyDate) }} {{ refund.refundExplain }}</small>
          }
        }
      </section>
    }
    @if (order().orderAbnormalList?.length) {
      <section class="card">
        <h3>付款异常记录</h3>
        @for (payment of order().orderAbnormalList; track $index) {
          <p>异常类型：{{ abnormalTypeText(payment.abnormalType) }}</p>
          <p>异常状态：{{ abnormalState(payment.abnormalState)?.word }}</p>
          <small>{{ abnormalState(payment.abnormalState)?.explanation }}</small>
        }
      </section>
    }
  `,
  styles: `
    h3 {
      margin-bottom: 0.08rem;
      font-weight: 600;
    }
    p {
      margin-top: 0.08rem;
    }
    small {
      color: var(--ink-3);
      font-size: var(--text-note);
    }
    .refund {
      color: var(--accent);
    }
  `,
})
export class OrderRecords {
  readonly order = input.required<ShownOrder>();

  /**
   * An order without `cashList` gives an empty list. The template shows `cashRefund` only when
   * this list has entries.
   */
  protected readonly balance = computed(
    () => this.order().cashList?.filter(({ outofType }) => Number(outofType) === 11) ?? [],
  );
  /**
   * Puts under each part the refunds with its `payId`, compared strictly, so both ids must be of
   * the same type. A refund whose part is filtered out or not found doesn't appear.
   */
  protected readonly payments = computed(() => {
    const { payRecord, refundRecord } = this.order();
    return payRecord
      .filter(({ payState }) => ![PAY_UNPAID, PAY_UNLISTED].includes(Number(payState)))
      .map((part) => ({ ...part, refunds: refundRecord.filter(({ payId }) => payId === part.payId) }));
  });

  /**
   * Templates reach only members of their class, so the imported and local functions are repeated
   * as fields.
   */
  protected readonly getReason = getReason;
  protected readonly paymentText = paymentText;
  protected readonly refundText = refundText;
  protected readonly minuteOf = minuteOf;
  protected readonly abnormalTypeText = abnormalTypeText;
  protected readonly abnormalState = abnormalStateText;
}
