import { expect, type Browser, type Locator, type Page } from '@playwright/test';
import { demoPassword } from '../local-platform/data/users';
import type { Platform } from '../local-platform/server';

export { people } from '../local-platform/data/users';

/** What a test holds back itself, and what the platform refuses: that is among the platform's own problems. */
const isProvoked = /^Failed to load resource: (net::ERR_(FAILED|INTERNET_DISCONNECTED)|the server responded)/;

/** Notes every error of the page and its scripts. */
export function watchFaults(page: Page, faults: string[]): void {
  page.on('console', (message) => {
    const text = message.text();
    if (message.type() === 'error' && !isProvoked.test(text)) faults.push(`${text} (${message.location().url})`);
  });
  page.on('pageerror', (error) => faults.push(error.stack ?? String(error)));
}

/** The storage of a phone on which the client was opened before: no welcome page, no question for consent. */
export const openedBefore = (origin: string) => ({
  cookies: [],
  origins: [{ origin, localStorage: [{ name: 'firstIn', value: '1' }] }],
});

/** The page in view. */
export const onPage = (page: Page): Locator => page.locator('.ion-page:not(.ion-page-hidden)').last();

/** What the platform was asked by this call. */
export const asked = ({ requests }: Platform, call: string): Platform['requests'] =>
  requests.filter(({ path }) => path.endsWith(call));
/** What was sent with it. */
export const sent = (platform: Platform, call: string): Platform['requests'][number]['params'][] =>
  asked(platform, call).map(({ params }) => params);

/** The platform does what it is asked next by this call, and the phone never hears of it. */
export const loseAnswer = (page: Page, call: string): Promise<unknown> =>
  page.route(`**/${call}`, (route) => route.fetch().then(() => route.abort()), { times: 1 });

/** The same, and the phone has no line from then on, so that it can't look either: until `setOffline(false)`. */
export const cutLine = (page: Page, call: string): Promise<unknown> =>
  page.route(
    `**/${call}`,
    async (route) => {
      await route.fetch();
      await page.context().setOffline(true);
      await route.abort();
    },
    { times: 1 },
  );

/** Signs in by password on the client's own sign-in page. */
export async function signIn(page: Page, phone: string): Promise<void> {
  await page.goto('/security/login');
  await signInHere(page, phone);
}

/** The same for a test that was led to the sign-in page. */
export async function signInHere(page: Page, phone: string): Promise<void> {
  const before = await page.evaluate(() => JSON.parse(localStorage.getItem('userAccess') ?? 'null')?.phone);
  // For somebody else the client begins anew.
  const anew = before && before !== phone ? page.waitForEvent('load') : undefined;
  await page.getByPlaceholder('请输入手机号码').fill(phone);
  await page.getByPlaceholder('请输入登录密码').fill(demoPassword);
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).click();
  await page.getByRole('button', { name: '登录', exact: true }).click();
  await page.waitForURL((url) => !url.pathname.startsWith('/security'));
  await anew;
}

/** Another person's phone, on the same platform. */
export async function otherPhone(browser: Browser, { url }: Platform, person: string): Promise<Page> {
  const context = await browser.newContext({ baseURL: url, storageState: openedBefore(url) });
  const page = await context.newPage();
  await signIn(page, person);
  return page;
}

/**
 * Presses the phone's own back button. As in the toolkit the latest of equals comes first, and may pass it on. `isTwice`
 * presses it again while the page is on its way out, before any question is there.
 */
export const pressBack = (page: Page, isTwice = false): Promise<void> =>
  page.evaluate((isTwice) => {
    const press = () => {
      const handlers: { priority: number; handle: (next: () => void) => void }[] = [];
      const register = (priority: number, handle: (next: () => void) => void) => handlers.unshift({ priority, handle });
      document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
      handlers.sort((one, other) => other.priority - one.priority);
      const pass = () => handlers.shift()?.handle(pass);
      pass();
    };
    if (isTwice) addEventListener('popstate', () => setTimeout(press), { once: true });
    press();
  }, isTwice);

/** Taps a notification that leads to a page with these parameters. */
export const tapNotification = (page: Page, targetUrl: string, targetParam: object): Promise<void> =>
  page.evaluate(
    (extras) => void document.dispatchEvent(new CustomEvent('jpush.openNotification', { detail: { extras } })),
    { targetUrl, targetParam: JSON.stringify(targetParam) },
  );

/** Keeps the next answer to a call back. `asked` gives what lets it go, once the client has asked. */
export async function holdBack(page: Page, call: string): Promise<{ asked: Promise<() => Promise<void>> }> {
  let tell = (_goOn: () => Promise<void>) => {};
  const asked = new Promise<() => Promise<void>>((resolve) => (tell = resolve));
  await page.route(`**/${call}*`, (route) => tell(() => route.continue()), { times: 1 });
  return { asked };
}

/** Slides a row of a list aside and taps one of its actions. */
export async function slide(row: Locator, action: string): Promise<void> {
  const { mouse } = row.page();
  const button = row.getByRole('button', { name: action });
  await expect(async () => {
    const box = (await row.boundingBox())!;
    const [x, y] = [box.x + box.width - 40, box.y + box.height / 2];
    await mouse.move(x, y);
    await mouse.down();
    try {
      await mouse.move(x - 100, y, { steps: 5 });
      // A slow phone follows the finger later.
      await expect(button).toBeInViewport({ timeout: 2000 });
      await mouse.move(x - 200, y, { steps: 5 });
    } finally {
      // The next try begins with a finger that isn't down.
      await mouse.up();
    }
  }).toPass();
  await button.click();
}

/** What was handed last to another page. */
export const handedOver = (page: Page) =>
  page.evaluate(() => {
    const names = Object.keys(sessionStorage).filter((name) => name.startsWith('handed-over-'));
    return JSON.parse(sessionStorage.getItem(names.sort().at(-1)!)!);
  });

/** Hands a record to the page that is opened next, under this name, as pages do. Somebody has to be signed in. */
export const handOver = (page: Page, name: string, record: object) =>
  page.evaluate(
    ([name, text]) => {
      const { userId } = JSON.parse(sessionStorage.getItem('userAccess') ?? localStorage.getItem('userAccess')!);
      sessionStorage.setItem(`handed-over-${name}@${userId}`, text);
    },
    [name, JSON.stringify(record)],
  );
