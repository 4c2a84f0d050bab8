import { test as base, type Page } from '@playwright/test';
import { startPlatform, type Platform } from '../local-platform/server';

export { expect } from '@playwright/test';

interface Fixtures {
  /** This test's own trading platform: read and change its data, read what the client asked. */
  platform: Platform;
  /** What went wrong in the page so far. A test that ends with any has failed: one that provokes some empties it. */
  faults: string[];
}

/** Notes every error of the page and its scripts. */
export function watchFaults(page: Page, faults: string[]) {
  page.on('console', (message) => {
    if (message.type() === 'error') faults.push(`${message.text()} (${message.location().url})`);
  });
  page.on('pageerror', (error) => faults.push(error.stack ?? String(error)));
}

export const test = base.extend<Fixtures>({
  // eslint-disable-next-line no-empty-pattern
  platform: async ({}, use) => {
    const platform = await startPlatform({ port: 0, clientFolder: 'dist/local' });
    await use(platform);
    await platform.stop();
  },
  baseURL: ({ platform }, use) => use(platform.url),
  faults: async ({ platform }, use) => {
    const faults: string[] = [];
    await use(faults);
    base.expect([...faults, ...platform.problems], 'errors in the page and calls that the platform lacks').toEqual([]);
  },
  page: async ({ page, faults }, use) => {
    watchFaults(page, faults);
    await use(page);
  },
});
