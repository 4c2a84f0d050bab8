/*
 * Tests when Saving sends a text, when it keeps it in localStorage and when it forgets it. The
 * start helper stands in for a page: a test changes page.text, moves the fake clock, and answers
 * each sending through replies in the order they went out. What was sent is in page.sent, with
 * true for the user's wish and false for the timer.
 */
import { TestBed } from '@angular/core/testing';
import { Dialogs } from '../../core/dialogs';
import { Saving } from './saving';

/**
 * Moves the clock by nothing, which lets waiting promises go on without reaching the next 30
 * seconds.
 */
const settled = () => vi.advanceTimersByTimeAsync(0);
const KEPT = 'unsavedBody_i1@';

/**
 * A page that shows what is stored, or what was kept if the user wants that. With `chosen` '' he leaves without an answer.
 * Its replies the test sends by hand.
 */
async function start(stored: string | undefined, chosen = 'restore', isPublished = false) {
  // Has to come before saving.start(), or the interval would run on the real clock.
  vi.useFakeTimers();
  const page = { chosen, text: undefined as string | undefined, sent: [] as [text: string, byUser: boolean][] };
  const alert = async () => ({ onDidDismiss: async () => ({ role: page.chosen }) });
  // A second start() in one test gets fresh services, like a page opened anew, while localStorage
  // carries over what was kept.
  TestBed.resetTestingModule().configureTestingModule({ providers: [{ provide: Dialogs, useValue: { alert } }] });
  const replies: ((isStored: boolean) => void)[] = [];
  const saving = TestBed.runInInjectionContext(
    () =>
      new Saving(
        30_000,
        () => page.text,
        (text: string, byUser) => {
          page.sent.push([text, byUser]);
          // Stays open until the test calls its entry in replies, so that things can happen while
          // a text is on its way.
          return new Promise<boolean>((reply) => replies.push(reply));
        },
      ),
  );
  saving.start();
  const opened = saving.open('i1', (kept) => (page.text = kept ?? stored), isPublished);
  // Without an answer, open() waits until start() asks again; awaiting it here would hang the
  // test.
  await (chosen ? opened : settled());
  return { page, replies, saving };
}

// What is kept belongs to a user: here a visitor, whoever other tests have signed in.
beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});
afterEach(() => vi.useRealTimers());

it('saves by itself what has changed, as long as the page is shown', async () => {
  const { page, replies, saving } = await start('零');
  await vi.advanceTimersByTimeAsync(30_000);
  // An empty text differs from the stored one, but the timer doesn't send it.
  page.text = '';
  await vi.advanceTimersByTimeAsync(30_000);
  expect(page.sent).toEqual([]);
  page.text = '一';
  await vi.advanceTimersByTimeAsync(30_000);
  replies[0](true);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(page.sent).toEqual([['一', false]]);
  page.text = '二';
  saving.leave();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(page.sent).toHaveLength(1);
});

it('keeps on the phone alone what is changed of something published, until its writer saves or drops it', async () => {
  const { page, replies, saving } = await start('零', 'drop', true);
  page.text = '一';
  await vi.advanceTimersByTimeAsync(60_000);
  // The kept text is JSON, hence the quotes within the string.
  expect([page.sent, localStorage.getItem(KEPT)]).toEqual([[], '"一"']);
  saving.drop();
  saving.leave();
  expect([replies, localStorage.getItem(KEPT)]).toEqual([[], null]);
});

it('sends what the user saves after an earlier state, and again after a failure', async () => {
  const { page, replies, saving } = await start('零');
  page.text = '一';
  await vi.advanceTimersByTimeAsync(30_000);
  page.text = '二';
  // Waits behind the sending of 一, which has no reply yet, so 二 goes out only after replies[0].
  const saved = saving.now();
  await settled();
  expect(page.sent).toEqual([['一', false]]);
  replies[0](true);
  await settled();
  expect(page.sent.at(-1)).toEqual(['二', true]);
  replies[1](false);
  expect(await saved).toBe(false);
  // The failure left 一 as the last stored state, so 二 still counts as changed and the timer sends
  // it.
  await vi.advanceTimersByTimeAsync(30_000);
  expect(page.sent.at(-1)).toEqual(['二', false]);
});

it('keeps what was written last when an earlier state arrives after the page was left', async () => {
  const { page, replies, saving } = await start('零');
  page.text = '一';
  void saving.now();
  await settled();
  page.text = '二';
  saving.leave();
  // Now 一 counts as stored, and since the page holds 二 by then, the kept copy stays.
  replies[0](true);
  await settled();
  const again = await start('一');
  expect(again.page.text).toBe('二');
  void again.saving.now();
  await settled();
  again.replies[0](true);
  await settled();
  expect(localStorage.getItem(KEPT)).toBeNull();
});

it('keeps nothing that its user gives up, even if it is on its way', async () => {
  const { page, replies, saving } = await start('零');
  page.text = '一';
  void saving.now();
  await settled();
  page.text = '二';
  saving.drop();
  saving.leave();
  // After drop() a late success no longer sets what is stored, so nothing is compared or kept
  // again.
  replies[0](true);
  await settled();
  expect(localStorage.getItem(KEPT)).toBeNull();
});

it('saves again what its user has given up where he stays after all', async () => {
  const { page, saving } = await start('零');
  page.text = '一';
  saving.drop();
  // Sets the stored state to '', which no JSON text equals; without it now() would return false
  // and send nothing.
  saving.start();
  void saving.now();
  await settled();
  expect(page.sent).toEqual([['一', true]]);
});

it('keeps what was written when another program comes to the front', async () => {
  const { page } = await start('零');
  page.text = '一';
  document.dispatchEvent(new Event('visibilitychange'));
  expect((await start('零', 'drop')).page.text).toBe('零');
});

it('asks again when its user comes back who has left without an answer', async () => {
  localStorage.setItem(KEPT, '"一"');
  const { page, saving } = await start('零', '');
  // Nothing is known as stored while the question is open, so leaving neither overwrites nor
  // removes the kept text.
  saving.leave();
  expect([page.text, localStorage.getItem(KEPT)]).toEqual([undefined, '"一"']);
  page.chosen = 'restore';
  saving.start();
  await settled();
  expect(page.text).toBe('一');
  void saving.now();
  await settled();
  expect(page.sent).toEqual([['一', true]]);
});
