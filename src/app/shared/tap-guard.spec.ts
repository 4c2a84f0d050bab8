/*
 * Drives one `TapGuard` through a slow opening, a failing one and a last one, with promises that
 * the test settles by hand.
 */
import { TapGuard } from './tap-guard';

describe('TapGuard', () => {
  it('ignores taps until the first has opened its page, also when that fails', async () => {
    const guard = new TapGuard();
    const opened: string[] = [];
    let arrive!: () => void;
    let fail!: (reason: Error) => void;

    // `admit` runs `open` before its first await, so `arrive` is set once this line is done.
    const first = guard.admit(() => (opened.push('first'), new Promise<void>((done) => (arrive = done))));
    await guard.admit(() => opened.push('too soon'));
    arrive();
    await first;

    const second = guard.admit(() => (opened.push('second'), new Promise((_, refuse) => (fail = refuse))));
    fail(new Error('no such page'));
    // The error reaches the caller, and the guard is free by then, so "third" gets in.
    await expect(second).rejects.toThrow('no such page');

    await guard.admit(() => opened.push('third'));
    expect(opened).toEqual(['first', 'second', 'third']);
  });
});
