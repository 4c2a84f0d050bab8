/*
 * Turns a ledger record or a withdrawal into pairs of label and value, in the order in which they
 * are shown. Rows may be partial: a missing field keeps its label.
 */
import { LedgerChangeType, type LedgerRecord, type WithdrawalRecord } from '../../../api/pay';
import { walletRecordLabel } from '../../shared/text/labels';

export type Line = [label: string, value: string | number | null | undefined];

/**
 * A missing or unlisted type counts as 收入, since Number(undefined) is NaN and matches neither
 * entry.
 */
const EXPENSES = [LedgerChangeType.ORDER_PAYMENT, LedgerChangeType.WITHDRAWAL];

/** A line of the ledger, in words. */
export const ledgerLines = (row: Partial<LedgerRecord>): Line[] => [
  ['流水号：', row.recordId],
  ['类型：', walletRecordLabel(row.changeType)],
  [EXPENSES.includes(Number(row.changeType)) ? '支出：' : '收入：', yuan(row.changeAmount)],
  ['时间：', row.createDate],
  ['余额：', yuan(row.amount)],
  ['备注：', row.reason],
];

/** A withdrawal, in words. */
export const withdrawalLines = (row: Partial<WithdrawalRecord>): Line[] => [
  ['流水号：', row.withdrawalId],
  ['类型：', '提现'],
  ['金额', yuan(row.outofAmount)],
  ['提现方式：', row.bankName && `${row.bankName}(${row.bankCardNumber})`],
  ['时间：', row.createDate],
  ['余额：', yuan(row.cashRemaind)],
  ['备注：', row.reason],
];

/**
 * Tested against undefined and null, not for truth, so that 0 gives 0元.
 */
const yuan = (amount?: number) => (amount === undefined || amount === null ? '' : `${amount}元`);
