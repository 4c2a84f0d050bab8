/*
 * Runs `Withdrawals` against a small platform held in memory and checks that each wish for money
 * is paid once, whatever gets lost on the way. `platform` takes a list of fates, used up one by
 * one by the withdrawal requests sent while the line is up. `start` gives a fresh `Withdrawals`,
 * and `ask` sends a request through it. The tests then compare the outcome that the user is told
 * with the account and records, which they share with the platform and may change themselves.
 */
import { TestBed } from '@angular/core/testing';
import type { WithdrawalRecord } from '../../../api/pay';
import { failed, succeeded } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { type Look, OnceOnly } from '../../core/requests/once-only';
import { Withdrawals } from './withdrawals';

/**
 * `toMatchObject` compares just this part, so a refusal matches with or without an error code.
 */
const failure = { success: false };

type Fate = 'answered' | 'answer lost' | 'line lost' | 'request lost' | 'late';

/** An account on a platform that takes one withdrawal for each version of it, behind a line that loses what it's told. */
function platform(...fates: Fate[]) {
  const account = { amount: 1000.1, versionNumber: 7 };
  const records: WithdrawalRecord[] = [];
  const late: (() => void)[] = [];
  // An object, not a plain boolean: tests take it out of the result and still have to switch the
  // same line that `getData` looks at.
  const line = { isDown: false };

  const take = ({ outofAmount, versionNumber }: Record<string, number>) => {
    // Taking a request raises the version, so of two that name 7 the second meets 8 and is
    // refused.
    if (versionNumber !== account.versionNumber)
      return failed({ errorCode: 'pay_cashaccount_version_busi', errorMessage: '账户已变动' });
    // Rounds to whole cents, as binary fractions are inexact: 1000.1 less 100.05 has to be 900.05.
    account.amount = Math.round((account.amount - outofAmount) * 100) / 100;
    account.versionNumber++;
    const withdrawalId = `w${records.length}`;
    records.push({ withdrawalId, outofAmount, cashRemaind: account.amount, outState: 1 } as WithdrawalRecord);
    return succeeded([records.at(-1)]);
  };
  const getData = async (path: string, params: Record<string, number>) => {
    // The caller's next statements run before anything is looked up, so a `late[0]()` right after
    // `ask` is already among the records when they are filtered.
    await Promise.resolve();
    if (line.isDown) return failed();
    if (path === 'pay/withdrawal/showmycashwithdrawal')
      return succeeded(records.filter(({ outState }) => outState === params['outState']));
    // Reading the records returns before this line and uses up no fate.
    const fate = fates.shift() ?? 'answered';
    if (fate === 'late') late.push(() => take(params));
    if (fate === 'late' || fate === 'request lost') return failed();
    const answer = take(params);
    // Set after `take`: the money is booked, but the look at the records fails as well. With
    // 'answer lost' that look still works.
    line.isDown = fate === 'line lost';
    return fate === 'answered' ? answer : failed();
  };

  localStorage.clear();
  const once = new OnceOnly();
  const doOnce = (path: string, params: Record<string, number>, look: Look<unknown>) =>
    once.do(path, () => getData(path, params), look);
  // A second call acts as a new start of the client: the service is new, while the storage, the
  // account and `once` stay.
  const start = () => {
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({
      providers: [{ provide: HttpUtil, useValue: { getData, doOnce, viewer: () => 'u1' } }],
    });
    return TestBed.inject(Withdrawals);
  };
  const card = { cardId: '', bankName: '中国工商银行', bankCardNumber: '6222021234567890123', bankCode: 'ICBC' };
  /** Asks as a page does that has read the account before. */
  const ask = (withdrawals: Withdrawals, outofAmount = 100.05, known = { ...account }) =>
    withdrawals.request({ userId: 'u1' }, known, { outofAmount, ...card });
  return { account, records, late, line, start, ask };
}

it('sends one request for any number of taps, and is free for the next afterwards', async () => {
  const { records, start, ask } = platform();
  const withdrawals = start();
  expect(await Promise.all([ask(withdrawals), ask(withdrawals), ask(withdrawals)])).toEqual([
    'accepted',
    undefined,
    undefined,
  ]);
  expect(records).toHaveLength(1);
  // `ask` copies the account at each call, so this one names version 8 and not 7 again.
  expect(await ask(withdrawals)).toBe('accepted');
  expect(records).toHaveLength(2);
});

it('finds a request whose answer was lost among the records', async () => {
  const { records, start, ask } = platform('answer lost');
  expect(await ask(start())).toBe('accepted');
  expect(records).toHaveLength(1);
  expect(localStorage.length).toBe(0);
});

it('sends nothing more until the records can be read, after a new start neither', async () => {
  const { records, line, start, ask } = platform('line lost');
  let withdrawals = start();
  expect(await ask(withdrawals)).toMatchObject(failure);
  expect(JSON.stringify(localStorage)).not.toContain('6222');
  withdrawals = start();
  expect(await ask(withdrawals)).toMatchObject(failure);
  line.isDown = false;
  // The list kept from the first try is empty, so w0 counts as new and nothing is sent.
  expect(await ask(withdrawals)).toBe('one of several');
  expect(records).toHaveLength(1);
});

it('tries again after a request that never arrived', async () => {
  const { records, start, ask } = platform('request lost');
  const withdrawals = start();
  expect(await ask(withdrawals)).toMatchObject(failure);
  expect(await ask(withdrawals)).toBe('accepted');
  expect(records).toHaveLength(1);
});

it.each(['before the account is read again', 'before the second try', 'in the middle of it'])(
  'pays once for a request that arrives %s',
  async (moment) => {
    const { account, records, late, start, ask } = platform('late');
    const withdrawals = start();
    expect(await ask(withdrawals, 100)).toMatchObject(failure);
    // Now `known` will name version 8, which the platform would accept. It's the new record w0
    // that holds the second request back.
    if (moment.includes('read')) late[0]();
    const known = { ...account };
    if (moment.includes('try')) late[0]();
    const second = ask(withdrawals, 100, known);
    if (moment.includes('middle')) late[0]();
    expect(await second).toBe('one of several');
    expect(records).toHaveLength(1);
  },
);

it('is free again after a refusal, for another sum as well', async () => {
  const { account, records, start, ask } = platform();
  const withdrawals = start();
  expect(await ask(withdrawals, 100, { ...account, versionNumber: 6 })).toMatchObject(failure);
  // An error code is a definite answer, so the note about a doubtful request is removed.
  expect(localStorage.length).toBe(0);
  expect(await ask(withdrawals, 200)).toBe('accepted');
  expect(records.map(({ outofAmount }) => outofAmount)).toEqual([200]);
});

it('takes no record of an earlier wish for this one', async () => {
  const { account, records, line, start, ask } = platform('line lost', 'answered', 'request lost');
  const withdrawals = start();
  await ask(withdrawals, 100.1);
  line.isDown = false;
  // The user is told that it is another one that the platform has, and asks again.
  expect(await ask(withdrawals, 900)).toBe('one of several');
  expect(await ask(withdrawals, 900)).toBe('accepted');

  // The account is full again, and a withdrawal like the last one gets lost or is refused.
  Object.assign(account, { amount: 900, versionNumber: 20 });
  // w1 is for 900 too, but its id was there before this request, so it isn't taken for the lost
  // one.
  expect(await ask(withdrawals, 900)).toMatchObject(failure);
  expect(await ask(withdrawals, 900, { ...account, versionNumber: 19 })).toMatchObject(failure);
  expect(records).toHaveLength(2);
});
