import { Saving } from './saving';

const settled = () => vi.advanceTimersByTimeAsync(0);

/** A page whose replies the test sends by hand. */
function start(first?: string) {
  vi.useFakeTimers();
  const page = { text: first, sent: [] as [text: string, byUser: boolean][] };
  const replies: ((isStored: boolean) => void)[] = [];
  const saving = new Saving(
    30_000,
    () => page.text,
    (text: string, byUser) => {
      page.sent.push([text, byUser]);
      return new Promise<boolean>((reply) => replies.push(reply));
    },
  );
  saving.start();
  return { page, replies, saving };
}

afterEach(() => vi.useRealTimers());

it('saves by itself what has changed, as long as the page is shown', async () => {
  const { page, replies, saving } = start();
  await vi.advanceTimersByTimeAsync(30_000);
  page.text = '零';
  saving.begin();
  await vi.advanceTimersByTimeAsync(30_000);
  page.text = '';
  await vi.advanceTimersByTimeAsync(30_000);
  expect(page.sent).toEqual([]);
  page.text = '一';
  await vi.advanceTimersByTimeAsync(30_000);
  replies[0](true);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(page.sent).toEqual([['一', false]]);
  page.text = '二';
  saving.stop();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(page.sent).toHaveLength(1);
});

it('sends what the user saves after an earlier state, and again after a failure', async () => {
  const { page, replies, saving } = start('一');
  await vi.advanceTimersByTimeAsync(30_000);
  page.text = '二';
  const saved = saving.now();
  await settled();
  expect(page.sent).toEqual([['一', false]]);
  replies[0](true);
  await settled();
  expect(page.sent.at(-1)).toEqual(['二', true]);
  replies[1](false);
  expect(await saved).toBe(false);
  await vi.advanceTimersByTimeAsync(30_000);
  expect(page.sent.at(-1)).toEqual(['二', false]);
});
