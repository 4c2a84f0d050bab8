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

it('shows which button has begun the work until that has ended', async () => {
  const guard = new OneAtATime();
  const button = document.createElement('button');
  button.innerHTML = '<i>领取</i>';
  let end!: () => void;
  button.onclick = () => void guard.run(() => new Promise<void>((done) => (end = done)));
  document.body.append(button);

  button.querySelector('i')!.click();
  expect(button.getAttribute('aria-busy')).toBe('true');
  end();
  await expect.poll(() => button.hasAttribute('aria-busy')).toBe(false);
  button.remove();
});
