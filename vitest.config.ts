import { defineConfig } from 'vitest/config';

export default defineConfig({
  // A worker that ends while a console line is still on its way to the runner fails the whole run.
  test: { disableConsoleIntercept: true },
});
