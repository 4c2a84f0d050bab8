/*
 * Compares the full wording of a ledger line and of a withdrawal, with labels and values joined
 * into one string, so that order, units and blanks are checked together.
 */
import { ledgerLines, withdrawalLines } from './entry-lines';

const inOneLine = (lines: [string, unknown][]) => lines.map(([label, value]) => `${label}${value ?? ''}`).join(' ');

it('puts a line of the ledger and a withdrawal into words', () => {
  // A balance of 0 has to read 0元; just a missing amount leaves the place behind its label blank.
  const row = { recordId: 'r1', changeType: 12, changeAmount: 200, amount: 0, createDate: '2024-05-10 08:00:00' };
  expect(inOneLine(ledgerLines(row))).toBe(
    '流水号：r1 类型：提现 支出：200元 时间：2024-05-10 08:00:00 余额：0元 备注：',
  );
  // Rebate that is taken back counts as income, and unknown codes have no words.
  expect(inOneLine(ledgerLines({ changeType: 13 }))).toContain('类型：退货返利扣除 收入：');
  expect(inOneLine(ledgerLines({ changeType: 20 }))).toContain('类型： 收入：');

  const withdrawal = {
    withdrawalId: 'w1',
    outofAmount: 50.5,
    cashRemaind: 9,
    bankName: '招商银行',
    bankCardNumber: '62',
  };
  expect(inOneLine(withdrawalLines({ ...withdrawal, reason: '工资' }))).toBe(
    '流水号：w1 类型：提现 金额50.5元 提现方式：招商银行(62) 时间： 余额：9元 备注：工资',
  );
});
