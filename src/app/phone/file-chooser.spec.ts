/*
 * Drives chooseFiles down its path for browsers that never tell of a cancel, with fake timers in
 * place of real waiting.
 */
import { chooseFiles } from './file-chooser';

describe('a cancelled chooser', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it('gives nothing, also where the browser tells nobody: with the next tap on the page', async () => {
    // This class has no getSetCookie on its prototype, so chooseFiles falls back to listening for
    // a click.
    vi.stubGlobal('Headers', class {});
    const done = vi.fn();
    void chooseFiles({ accept: 'image/*' }).then(done);
    // The second half of a double tap.
    document.body.click();
    await vi.advanceTimersByTimeAsync(1000);
    expect(done).not.toHaveBeenCalled();
    document.body.click();
    await vi.advanceTimersByTimeAsync(0);
    expect(done).toHaveBeenCalledWith([]);
    expect(document.querySelector('input')).toBeNull();
  });
});
