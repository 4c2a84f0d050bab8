/*
 * Goes through each message that withdrawalProblem can give, with amounts at the limits and just
 * beyond them. Some rows have several faults and so fix which message comes first.
 */
import { noCard, type PayoutCard, withdrawalProblem } from './payout-card';

const card: PayoutCard = { ...noCard('6222021234567890123'), bankCode: 'ICBC', bankName: '中国工商银行' };
const verified = { isVerified: true, name: '王芳' };

// The columns are message, amount, balance, real name and card. Without a number and a name, the
// card number is asked for first.
it.each<[string | undefined, number, number, typeof verified, PayoutCard]>([
  ['请填写提现金额', 0, 1000, verified, card],
  ['请填写提现金额', NaN, 1000, verified, card],
  ['请输入正确的提现金额', 49.99, 1000, verified, card],
  [undefined, 50, 50, verified, card],
  [undefined, 100_000, 100_000, verified, card],
  ['请输入正确的提现金额', 100_000.01, 200_000, verified, card],
  ['提现额不能超过余额', 100, 99.99, verified, card],
  ['请先完成实名验证', 100, 1000, { isVerified: false, name: '' }, noCard()],
  ['请填写银行卡号', 100, 1000, { isVerified: true, name: '' }, noCard()],
  ['请先完成实名认证', 100, 1000, { isVerified: true, name: '' }, card],
  ['请选择银行名称', 100, 1000, verified, noCard('6222021234567890123')],
  ['不能使用信用卡提现', 100, 1000, verified, { ...card, cardType: 'CC' }],
])('says "%s" for %d of %d', (problem, outofAmount, balance, realName, card) =>
  expect(withdrawalProblem(outofAmount, balance, realName, card)).toBe(problem),
);
