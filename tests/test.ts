import { test as base } from '@playwright/test';
import { startPlatform, type Platform } from '../local-platform/server';
import { given, lacking } from '../tools/old-phones.mjs';
import { built, edition, type Edition } from './build';
import { watchFaults } from './client';

export { expect } from '@playwright/test';

interface Fixtures {
  /** The build to go through. Tests of shared pieces need "showcase": `test.use({ edition: 'showcase' })`. */
  edition: Edition;
  /** A phone on which the client was never opened: `test.use({ firstRun: true })`. */
  firstRun: boolean;
  /** This test's own trading platform: read and change its data, read what the client asked. */
  platform: Platform;
  /** What went wrong in the page so far. A test that ends with any has failed. */
  faults: string[];
}

/** The test runner itself calls these in the page. */
const needed = ['Element.prototype.checkVisibility', 'URL.parse'];
const lost = [...given, ...lacking].filter((path) => !needed.includes(path));

/** Takes from the browser what the oldest phones lack. */
function forget(paths: string[]): void {
  for (const path of paths) {
    const names = path.split('.');
    const last = names.pop()!;
    const owner = names.reduce<object | undefined>((from, name) => from && Reflect.get(from, name), window);
    if (owner) Reflect.deleteProperty(owner, last);
  }
}

export const test = base.extend<Fixtures>({
  edition: [edition, { option: true }],
  firstRun: [false, { option: true }],
  platform: async ({ edition }, use) => {
    const platform = await startPlatform({ port: 0, clientFolder: `dist/${edition}` });
    await use(platform);
    await platform.stop();
  },
  baseURL: ({ platform }, use) => use(platform.url),
  faults: async ({ platform }, use) => {
    const faults: string[] = [];
    await use(faults);
    base.expect([...faults, ...platform.problems], 'errors in the page and calls that the platform lacks').toEqual([]);
  },
  page: [
    async ({ page, context, faults, firstRun }, use) => {
      if (!firstRun) {
        // A stored state would do the same, but opens a page of its own for it.
        const start = await context.addInitScript(() => {
          if (location.protocol !== 'about:') localStorage.setItem('firstIn', '1');
        });
        page.once('domcontentloaded', () => void start.dispose());
      }
      await context.addInitScript(forget, lost);
      watchFaults(page, faults);
      await built();
      await use(page);
      // Closed while they run, some pages keep their browser busy for minutes.
      const phones = context.browser()!.contexts();
      for (const open of phones.flatMap((phone) => phone.pages())) await open.goto('about:blank');
      for (const phone of phones) if (phone !== context) await phone.close();
    },
    // The first tests wait for the build.
    { scope: 'test', timeout: 300_000 },
  ],
});
