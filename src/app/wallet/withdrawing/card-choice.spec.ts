/*
 * Tests how the card in the form follows its number while lookups are still open. A stub in place
 * of fetch keeps each request under its card number, and the tests answer through the lookups map
 * in the order they want to try. A bank may show just with the number it belongs to.
 */
import { CardChoice } from './card-choice';
import { noCard } from './payout-card';

const ICBC = '6222021234567890123';
const OTHER = '9999991234567890';

/** Answers to the lookups of the test, sent by hand. */
const lookups = new Map<string, (reply: object) => Promise<void>>();

beforeEach(() => {
  lookups.clear();
  vi.stubGlobal('fetch', (address: string) => {
    const number = new URL(address).searchParams.get('cardNo')!;
    return new Promise((resolve) => {
      lookups.set(number, async (reply) => {
        resolve(Response.json(reply));
        // The timer fires after the promise steps that the reply sets off, so the card has been
        // dealt with when the test goes on.
        await new Promise((done) => setTimeout(done));
      });
    });
  });
});
afterEach(() => void vi.unstubAllGlobals());

const type = (choice: CardChoice, number: string) => {
  choice.number.set(number);
  void choice.getBank();
};
const bankOf = (choice: CardChoice) => choice.card().bankName;

it('knows a bank for its own number alone', async () => {
  const choice = new CardChoice();
  choice.take({ ...noCard(ICBC), bankCode: 'ICBC', bankName: '中国工商银行', cardId: 'card-1' });
  // The last digit goes from 3 to 4 and the card turns blank. What was found is hidden, not lost:
  // with the old number back, card-1 shows again without a lookup.
  choice.number.set(ICBC.slice(0, -1) + '4');
  expect(choice.card()).toEqual(noCard(choice.number()));
  choice.number.set(ICBC);
  expect(choice.card().cardId).toBe('card-1');
});

it('drops the bank of a number that was typed over, in whichever order the answers come', async () => {
  const choice = new CardChoice();
  type(choice, OTHER);
  type(choice, ICBC);
  await lookups.get(ICBC)!({ bank: 'ICBC', cardType: 'DC' });
  await lookups.get(OTHER)!({ bank: 'CMB', cardType: 'CC' });
  expect([bankOf(choice), choice.card().cardType]).toEqual(['中国工商银行', 'DC']);

  type(choice, OTHER);
  await lookups.get(OTHER)!({ bank: 'a bank that the table lacks' });
  expect([bankOf(choice), choice.card().isUnknown]).toEqual(['', true]);
});

it('keeps the bank that the user has chosen, for the number that he chose it for', async () => {
  const bank = { bankCode: 'CZRCB', bankNane: '江南农村商业银行', searchText: '' };
  const choice = new CardChoice();
  type(choice, OTHER);
  choice.takeBank(OTHER, bank);
  await lookups.get(OTHER)!({ bank: 'CMB' });
  expect(bankOf(choice)).toBe('江南农村商业银行');

  // His last card came while he chose a bank for an empty field.
  choice.take(noCard());
  choice.take({ ...noCard(ICBC), bankCode: 'ICBC', bankName: '中国工商银行' });
  choice.takeBank('', bank);
  expect(bankOf(choice)).toBe('中国工商银行');
});

it('finds the bank of a number whose field was never left, and looks up none that is too short', async () => {
  const choice = new CardChoice();
  // These are 12 digits, and a lookup needs more than 12; the 13 digits below are enough.
  type(choice, '622202123456');
  expect(lookups.size).toBe(0);
  choice.number.set('6222021234567');
  // The request goes out before settled first waits, so the map already holds it on the next line.
  const settled = choice.settled();
  await lookups.get('6222021234567')!({ bank: 'CZRCB' });
  expect((await settled).bankName).toBe('常州农村信用联社');
});
