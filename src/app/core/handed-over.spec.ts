/*
 * Follows a record from one page to the next: `addressed` stores it and puts its name into the
 * query, and `handedOver` reads it back by that name. What is stored belongs to the signed-in
 * user, so each test begins with empty storages and u1 signed in.
 */
import { addressed, handedOver } from './handed-over';
import { dropOthersAtHand } from './own-storage';

const signIn = (userId: string) => localStorage.setItem('userAccess', JSON.stringify({ userId }));

beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
  signIn('u1');
});

it('hands records over by name, and leaves in the address what belongs there', () => {
  const order = { orderId: '7', rows: [{ amount: 3 }] };
  const query = addressed({ data: order, orderId: '7', couponIdList: ['c1', 'c2'], isNew: undefined });
  expect(query).toEqual({ data: expect.stringMatching(/^\d+$/), orderId: '7', couponIdList: ['c1', 'c2'] });
  expect(handedOver(String(query['data']))).toEqual(order);
});

it('takes nothing that comes with an address, and nothing that was handed to somebody else', () => {
  const { data } = addressed({ data: { phone: '13800000001' } });
  expect(handedOver('{"phone":"13800000002"}')).toBeUndefined();
  // The record is withheld from u2, not deleted: u1 finds it again below.
  signIn('u2');
  expect(handedOver(String(data))).toBeUndefined();
  signIn('u1');
  dropOthersAtHand();
  expect(handedOver(String(data))).toEqual({ phone: '13800000001' });
  // For the next user's start, and after a sign-out.
  localStorage.clear();
  dropOthersAtHand();
  expect(sessionStorage).toHaveLength(0);
});

it('keeps the latest records, each under a name of its own', () => {
  // Each new record leaves at most 49 older ones, so numbers 10 to 59 remain.
  const names = Array.from({ length: 60 }, (_, number) => String(addressed({ data: { number } })['data']));
  expect(handedOver(names[59])).toEqual({ number: 59 });
  expect(handedOver(names[0])).toBeUndefined();
  expect(sessionStorage).toHaveLength(50);
});

it('keeps large ones as far as they leave room for the session', () => {
  const text = 'x'.repeat(300_000);
  const names = Array.from({ length: 20 }, (_, number) => String(addressed({ data: { number, text } })['data']));
  // Six texts of 300,000 characters make 1.8 million, within `ROOM`; a seventh would pass 2
  // million.
  expect(names.flatMap((name) => handedOver<{ number: number }>(name)?.number ?? [])).toEqual([14, 15, 16, 17, 18, 19]);
});
