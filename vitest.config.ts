import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    // Each worker loads the stand-in for a browser first, which takes longer than its tests.
    pool: 'threads',
    maxWorkers: 3,
    // A worker that ends while a console line is still on its way to the runner fails the whole run.
    disableConsoleIntercept: true,
    // Slow machines take their time, as in the journeys. What hangs is seen by `expect.poll`, which also moves a faked
    // clock on by its interval: without one, a long wait leaves the clock as it is.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    expect: { poll: { timeout: 15_000, interval: 0 } },
  },
});
