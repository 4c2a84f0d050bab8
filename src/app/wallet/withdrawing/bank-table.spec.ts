/*
 * Guards the table of banks: the size of each group, codes that don't repeat, and the one bank
 * that has two names.
 */
import { BankTable } from './bank-table';

it('holds every bank once, in the groups from which one is chosen', () => {
  const { data, newBankList } = new BankTable();
  expect(newBankList.map(({ key, bankList }) => key + bankList.length).join(' ')).toBe(
    'A3 B4 C10 D8 E1 F4 G13 H19 J16 K4 L8 N8 P3 Q4 S13 T5 W7 X6 Y7 Z22',
  );
  // The group sizes above add up to 165 as well, so a code that occurred twice would make the set
  // smaller.
  expect(new Set(data.map(({ bankCode }) => bankCode)).size).toBe(165);
  for (const { bankNane, searchText } of data) expect(searchText, bankNane).toHaveLength(bankNane.length);
});

it('names one bank otherwise for the lookup than for choosing', () => {
  const { data, newBankList } = new BankTable();
  const isIt = ({ bankCode }: { bankCode: string }) => bankCode === 'CZRCB';
  expect(data.find(isIt)!.bankNane).toBe('常州农村信用联社');
  expect(newBankList.flatMap(({ bankList }) => bankList).find(isIt)).toEqual({
    bankCode: 'CZRCB',
    bankNane: '江南农村商业银行',
    searchText: 'jnncsyyh',
  });
});
