// npm run screens [-- word …] [--user retailer] [--width 320,375,430]
// Takes a picture of every page of the route table, or of those whose path contains one of the words, in each width.
import { chromium, devices, type Browser, type Page } from '@playwright/test';
import { mkdirSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { startPlatform } from '../local-platform/server';
import { people } from '../local-platform/data/users';
import { openedBefore, signIn, watchFaults } from '../tests/client';
import { exampleQueries } from './example-queries';
import { buildClient, Failure, findChromium, installChromium, installPackages, main, root } from './steps.mjs';

/**
 * Photographs the client's pages with a headless Chromium. The paths come from the router of a
 * running client, not from a list kept here, so the first page is opened and, if asked, signed in
 * before anything else is known. Several lanes then work at once, each with its own page and
 * platform, and take paths from the front of one shared array until it is empty. What a page or
 * its platform complains of is printed below the picture it came up with.
 */
const folder = join(root, 'screens');
const lanes = 6;
const usualWidth = 375;
const screenOf = (width: number) => ({ width, height: 667 });

interface Route {
  path?: string;
  redirectTo?: unknown;
  loadChildren?: unknown;
  children?: Route[];
  _loadedRoutes?: Route[];
}

/** The route table, as Angular shows it to its developer tools in builds that aren't optimised. */
async function readRoutes(page: Page): Promise<Route[]> {
  const json = await page.evaluate(() => {
    const { ng } = window as unknown as { ng: Record<string, (subject: unknown) => { config: Route[] }> };
    const router = ng['ɵgetRouterInstance'](ng['getInjector'](document.querySelector('app-root')));
    // JSON would drop functions, so they become `true`: that keeps `loadChildren` visible as a
    // sign that a route is lazy. Other keys with an underscore are left out.
    return JSON.stringify(router.config, (key, value) =>
      typeof value === 'function' ? true : key.startsWith('_') && key !== '_loadedRoutes' ? undefined : value,
    );
  });
  return JSON.parse(json);
}

/** Every path that shows a page, once the lazy modules are there: the client loads them after its start. */
async function readPaths(page: Page): Promise<string[]> {
  // Reads the table anew every 100 ms while a lazy route has no routes yet. After 300 waits it
  // settles for the paths found so far instead of failing.
  for (let tries = 0; ; tries++) {
    const paths = new Set<string>();
    let loading = false;
    const visit = (routes: Route[], above: string) => {
      for (const route of routes) {
        // Empty parts drop out: `tabs` with a child of path '' gives `tabs`, not `tabs/`.
        const path = [above, route.path].filter(Boolean).join('/');
        const below = route.children ?? route._loadedRoutes;
        // A route with routes below it isn't counted itself, only what it leads to.
        if (below) visit(below, path);
        else if (route.loadChildren) loading = true;
        else if (route.redirectTo === undefined && route.path !== '**') paths.add(path);
      }
    };
    visit(await readRoutes(page), '');
    if (!loading || tries === 300) return [...paths];
    await page.waitForTimeout(100);
  }
}

/** Opens the client on a platform of its own, so that what one page does changes no other picture. */
async function openClient(browser: Browser, clientFolder: string, { user = '', firstRun = false }) {
  // Port 0 lets the system pick a free one, so that several platforms can run side by side.
  const platform = await startPlatform({ port: 0, clientFolder });
  const context = await browser.newContext({
    ...devices['iPhone SE'],
    userAgent: undefined,
    viewport: screenOf(usualWidth),
    screen: screenOf(usualWidth),
    baseURL: platform.url,
    storageState: firstRun ? undefined : openedBefore(platform.url),
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
  });
  const page = await context.newPage();
  await page.goto('/');
  await settle(page);
  if (user) await signIn(page, user);
  return { page, platform };
}

/** Waits until the page has what it asked for and stands still. */
async function settle(page: Page) {
  // A page that never stops asking is pictured all the same after 5 seconds.
  await page.waitForLoadState('networkidle', { timeout: 5000 }).catch(() => undefined);
  await page.waitForTimeout(150);
}

await main(async () => {
  const { values, positionals: words } = parseArgs({
    allowPositionals: true,
    options: { user: { type: 'string', default: '' }, width: { type: 'string', default: String(usualWidth) } },
  });
  // `--user` takes a key of `people` or one of its values; empty means that nobody signs in.
  const user = values.user in people ? people[values.user as keyof typeof people] : values.user;
  if (user && !(Object.values(people) as string[]).includes(user)) {
    throw new Failure(`Nobody is called "${values.user}". There are ${Object.keys(people).join(', ')}.`);
  }
  const widths = values.width.split(',').map(Number);
  await installPackages();
  await installChromium();
  const clientFolder = await buildClient('showcase');
  const browser = await chromium.launch({ executablePath: findChromium() });
  const first = await openClient(browser, clientFolder, { user });
  const paths = await readPaths(first.page);
  for (const path of Object.keys(exampleQueries)) {
    if (!paths.includes(path)) console.log(`example-queries.ts names a page that isn't there: ${path}`);
  }
  const wanted = paths.filter((path) => !words.length || words.some((word) => path.includes(word)));

  // A run with words keeps the other pictures and replaces only its own.
  if (!words.length) rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });

  // The welcome page shows itself on the first run alone.
  const welcome = wanted.filter((path) => path === 'boot');
  const left = wanted.filter((path) => path !== 'boot');
  const takePictures = async ({ page, platform }: typeof first, left: string[]) => {
    const faults: string[] = [];
    watchFaults(page, faults);
    // The test is against undefined because '' is a path too. Nothing is awaited between taking a
    // path and holding it, so no two lanes get the same one.
    for (let path = left.shift(); path !== undefined; path = left.shift()) {
      const query = new URLSearchParams(exampleQueries[path]).toString();
      for (const width of widths) {
        await page.setViewportSize(screenOf(width));
        await page.goto(query ? `${path}?${query}` : path).catch((error: Error) => faults.push(error.message));
        await settle(page);
        // `goods/:id` becomes `goods-id.png` in the usual width and `goods-id-320.png` in 320.
        const file = `${path.replace(/[/:]+/g, '-')}${width === usualWidth ? '' : `-${width}`}.png`;
        await page.screenshot({ path: join(folder, file) });
        const shown = new URL(page.url()).pathname.slice(1);
        console.log(`screens/${file}${shown === path ? '' : `  (leads to ${shown})`}`);
        // `splice(0)` empties the arrays in place: the watcher goes on filling the same one, and
        // no fault is printed twice.
        for (const fault of [...faults.splice(0), ...platform.problems.splice(0)]) console.log(`    ${fault}`);
      }
    }
  };
  // The page that read the routes is the first lane, hence one less to open: 3 paths open 2 more,
  // and none opens none.
  await Promise.all([
    takePictures(first, left),
    ...Array.from({ length: Math.min(lanes, left.length) - 1 }, async () =>
      takePictures(await openClient(browser, clientFolder, { user }), left),
    ),
    welcome.length && takePictures(await openClient(browser, clientFolder, { firstRun: true }), welcome),
  ]);
  console.log(`${wanted.length} of ${paths.length} pages`);
  // The browser and the platforms are still open here and could keep the process alive.
  process.exit(0);
});
