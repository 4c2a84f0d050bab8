/** What is known of a card. It holds for its number alone: another number may be another bank's. */
export interface PayoutCard {
  bankCardNumber: string;
  /** Empty while the bank isn't known. */
  bankCode: string;
  bankName: string;
  /** "CC" for a credit card. */
  cardType: string;
  /** Of a card that was used before. */
  cardId: string;
  /** Nobody knows whose number it is. */
  isUnknown: boolean;
}

export const noCard = (bankCardNumber = '', isUnknown = false): PayoutCard => ({
  bankCardNumber,
  bankCode: '',
  bankName: '',
  cardType: '',
  cardId: '',
  isUnknown,
});

export const isCreditCard = ({ cardType }: PayoutCard): boolean => cardType === 'CC';

const LEAST = 50;
const MOST = 100_000;

/** What the user has to be told before he can withdraw; nothing when all is well. */
export function withdrawalProblem(
  outofAmount: number,
  balance: number,
  realName: { isVerified: boolean; name: string },
  card: PayoutCard,
): string | undefined {
  if (!outofAmount) return '请填写提现金额';
  if (outofAmount < LEAST || outofAmount > MOST) return '请输入正确的提现金额';
  if (outofAmount > balance) return '提现额不能超过余额';
  if (!realName.isVerified) return '请先完成实名验证';
  if (!card.bankCardNumber) return '请填写银行卡号';
  if (!realName.name) return '请先完成实名认证';
  if (!card.bankName) return '请选择银行名称';
  if (isCreditCard(card)) return '不能使用信用卡提现';
  return undefined;
}
