import { test as base } from '@playwright/test';
import { startPlatform, type Platform } from '../local-platform/server';
import { openedBefore, watchFaults } from './client';

export { expect } from '@playwright/test';

interface Fixtures {
  /** "showcase" for the pages of shared pieces: `test.use({ edition: 'showcase' })`. */
  edition: 'local' | 'showcase';
  /** A phone on which the client was never opened: `test.use({ firstRun: true })`. */
  firstRun: boolean;
  /** This test's own trading platform: read and change its data, read what the client asked. */
  platform: Platform;
  /** What went wrong in the page so far. A test that ends with any has failed: one that provokes some empties it. */
  faults: string[];
}

export const test = base.extend<Fixtures>({
  edition: ['local', { option: true }],
  firstRun: [false, { option: true }],
  platform: async ({ edition }, use) => {
    const platform = await startPlatform({ port: 0, clientFolder: `dist/${edition}` });
    await use(platform);
    await platform.stop();
  },
  baseURL: ({ platform }, use) => use(platform.url),
  storageState: ({ platform, firstRun }, use) => use(firstRun ? undefined : openedBefore(platform.url)),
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
