/*
 * Plays the page being hidden and shown again, with fake timers, to check when untilBack stops
 * waiting and what answerOf makes of it.
 */
import { answerOf, untilBack } from './other-app';

describe('another app that never answers', () => {
  const turn = (hidden: boolean) => {
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(hidden);
    document.dispatchEvent(new Event('visibilitychange'));
  };

  beforeEach(() => {
    vi.useFakeTimers();
    vi.stubGlobal('Ionic', { platforms: ['capacitor'] });
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  it('is given up a while after the person is back, not while he is there', async () => {
    const told = vi.fn();
    void answerOf(untilBack(new Promise<void>(() => undefined))).then(told);
    turn(true);
    // While the page is hidden no timer runs, so even ten minutes away don't count.
    await vi.advanceTimersByTimeAsync(600_000);
    turn(false);
    await vi.advanceTimersByTimeAsync(1000);
    // A short look at this app, and back to the other one.
    turn(true);
    // Hiding again dropped the timer after 1000 of its 5000 ms; the next return starts a full
    // wait.
    await vi.advanceTimersByTimeAsync(600_000);
    expect(told).not.toHaveBeenCalled();
    turn(false);
    await vi.advanceTimersByTimeAsync(10_000);
    expect(told).toHaveBeenCalledWith(expect.objectContaining({ done: false, isSilent: true }));
  });

  it('is heard when it answers soon after', async () => {
    const answer = answerOf(untilBack(new Promise((resolve) => setTimeout(() => resolve('paid'), 500))));
    turn(true);
    turn(false);
    // 500 ms is within the 5000 ms of patience, so the answer wins the race.
    await vi.advanceTimersByTimeAsync(500);
    expect(await answer).toEqual({ done: true, value: 'paid' });
  });
});
