import { OneAtATime } from './one-at-a-time';

describe('OneAtATime', () => {
  it('ignores taps until the first has opened its page, also when that fails', async () => {
    const guard = new OneAtATime();
    const opened: string[] = [];
    let arrive!: () => void;
    let fail!: (reason: Error) => void;

    const first = guard.run(() => (opened.push('first'), new Promise<void>((done) => (arrive = done))));
    await guard.run(() => opened.push('too soon'));
    arrive();
    await first;

    const second = guard.run(() => (opened.push('second'), new Promise((_, refuse) => (fail = refuse))));
    fail(new Error('no such page'));
    await expect(second).rejects.toThrow('no such page');

    await guard.run(() => opened.push('third'));
    expect(opened).toEqual(['first', 'second', 'third']);
  });
});
