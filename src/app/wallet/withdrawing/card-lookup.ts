import { settings } from '../../../settings/settings';
import { BankTable } from './bank-table';
import { noCard, type PayoutCard } from './payout-card';

/** What an outside service may take: nobody waits longer to learn a bank's name. */
const TIME_LIMIT = 8000;

/** Whose card a number is, as an outside service knows it. It is told the number and nothing else. */
export async function lookUpCard(bankCardNumber: string): Promise<PayoutCard> {
  const query = new URLSearchParams({ _input_charset: 'utf-8', cardNo: bankCardNumber, cardBinCheck: 'true' });
  const address = `${settings.cardLookupUrl}validateAndCacheCardInfo.json?${query}`;
  try {
    const response = await fetch(address, { signal: AbortSignal.timeout(TIME_LIMIT) });
    const { bank: bankCode, cardType } = (await response.json()) as { bank?: string; cardType?: string };
    const bank = new BankTable().data.find((bank) => bank.bankCode === bankCode);
    if (!bank) return noCard(bankCardNumber, true);
    return { ...noCard(bankCardNumber), bankCode: bank.bankCode, bankName: bank.bankNane, cardType: cardType ?? '' };
  } catch {
    return noCard(bankCardNumber, true);
  }
}
