import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    // Each worker loads the stand-in for a browser first, which takes longer than its tests.
    pool: 'threads',
    maxWorkers: 3,
    // A worker that ends while a console line is still on its way to the runner fails the whole run.
    disableConsoleIntercept: true,
  },
});
