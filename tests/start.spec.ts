/*
 * Starts the client under awkward conditions: a first run, broken leftovers in storage, addresses
 * without a page, a database that is slow or silent, and scripts that don't arrive. Most of these
 * are set up in the browser, by init scripts or routes, while the platform answers as usual. An
 * init script affects only pages loaded after it, and a route only requests made after it, so
 * their place in a test decides what they hit.
 */
import { people, signIn } from './client';
import { expect, test } from './test';

const consent = '欢迎来到Tamsora';

test.describe('on a new phone', () => {
  test.use({ firstRun: true });

  test('nothing opens before the user accepts the agreement; then the home tab does', async ({ page }) => {
    await page.goto('/tabs/my');
    await expect(page).toHaveURL(/\/boot$/);
    await expect(page.getByText(consent)).toBeVisible();
    // Both are started together, so the wait for the new window already listens when the link is
    // tapped.
    const [agreement] = await Promise.all([page.waitForEvent('popup'), page.getByText('《用户协议》').click()]);
    await expect(agreement).toHaveURL(/user_service_agreement/);

    await page.getByRole('button', { name: '不同意' }).click();
    await expect(page.getByText('很遗憾我们将无法为您提供服务')).toBeVisible();
    await page.getByRole('button', { name: '再次查看' }).click();
    // `exact` is needed here, since 不同意 contains 同意 and would match as well.
    await page.getByRole('button', { name: '同意', exact: true }).click();
    await page.getByRole('button', { name: '立即体验' }).click();
    await expect(page).toHaveURL(/\/tabs\/index$/);

    // Once accepted, the agreement must not come back, neither by its own address nor after a
    // reload.
    await page.goto('/boot');
    await expect(page).toHaveURL(/\/tabs\/index$/);
    await page.reload();
    await expect(page.getByRole('tab', { name: '首页' })).toBeVisible();
    await expect(page.getByText(consent)).toBeHidden();
  });
});

test('the client starts whatever an earlier run has left behind', async ({ page }) => {
  await page.goto('/tabs/index');
  await page.evaluate(() => {
    // Two kinds of damage: a user record that parses but has a null name, and a list cut off after
    // its first brace, on which `JSON.parse` throws.
    const left = { userAccess: '{"userId":"u1","userName":null,"judgeId":1007}', 'click-record-list': '{' };
    Object.assign(localStorage, left, { terminalId: 'phone-1' });
  });
  await page.goto('/tabs/my');
  // A word about his session may lie over it already.
  await expect(page.getByRole('tab', { name: '我的', includeHidden: true })).toBeVisible();
});

test('an address that holds no page, or one that others alone open, leads home', async ({ page }) => {
  const forged = 'company-demand-publish/fill-content?title=请把货款汇到新账户';
  // Each path is loaded as a fresh start, so the client has to turn it away without any page
  // before it to return to.
  for (const path of ['product', 'my-order', 'productManage', 'company-info/brand', 'place-order', forged]) {
    await page.goto(`/${path}`);
    await expect(page).toHaveURL(/\/tabs\/index$/);
  }
  await expect(page.locator('app-index')).toBeVisible();
});

test('a database that never answers keeps nobody from goods and from signing in', async ({ page }) => {
  // The request handed out has no event that ever fires, so anything waiting for the database
  // waits for good. Goods and sign-in must therefore not depend on it.
  await page.addInitScript(() => Object.assign(indexedDB, { open: () => ({}) }));
  await page.goto('/tabs/index');
  await expect(page.locator('app-index').getByRole('button', { name: /￥/ }).first()).toBeVisible();
  await signIn(page, people.buyer);
  await page.getByRole('tab', { name: '我的' }).click();
  await expect(page.getByText('王芳').first()).toBeVisible();
});

test('a slow database loses nobody his sign-in', async ({ page }) => {
  await signIn(page, people.buyer);
  await page.goto('/tabs/my');
  const name = page.getByText('王芳').first();
  await expect(name).toBeVisible();
  // As `open` does it, but after the client has started without what lies there.
  await page.addInitScript(() => {
    // The real `open` is kept before it is replaced, or the late one would call itself. It is
    // bound because the browser's method works only on `indexedDB`.
    const open = indexedDB.open.bind(indexedDB);
    const openLate = (name: string) => {
      // This stands in for the request. The caller sets `onsuccess` on it at once; after 8 seconds
      // the real database is opened, its result copied over and that handler called. Only these
      // two members are passed on.
      const late = {} as { result: IDBDatabase; onsuccess: () => void };
      setTimeout(() => {
        const opening = open(name);
        opening.onsuccess = () => {
          late.result = opening.result;
          late.onsuccess();
        };
      }, 8000);
      return late;
    };
    Object.assign(indexedDB, { open: openLate });
  });
  await page.goto('/tabs/my');
  // The platform refuses whoever comes without his token.
  await expect(page.getByRole('button', { name: '去登录' })).toBeVisible();
  // The name appears without another sign-in: the session was taken up from the database when it
  // came.
  await expect(name).toBeVisible();
});

test('a part that does not arrive is a matter of the line, or of a newer client, which the user may open', async ({
  page,
}) => {
  // The sign-in has brought what shows messages.
  await signIn(page, people.buyer);
  await page.getByRole('tab', { name: '首页' }).click();
  await page.locator('app-index').getByRole('button', { name: /￥/ }).first().click();
  const share = page.getByRole('button', { name: '分享' }).last();
  await expect(share).toBeVisible();
  // The running client keeps the scripts it has. Only parts fetched from now on are lost, and the
  // share sheet is the first.
  await page.route('**/*.js', (route) => route.abort());
  const lost = page.getByText('网络异常，请重新尝试');
  await share.click();
  await expect(lost).toBeVisible();
  // The message must be gone before the next tap, or the old one would be taken for a new one.
  await expect(lost).toBeHidden();

  const main = 'main-NEWER123.js';
  const startPage = { contentType: 'text/html', body: `<script src="${main}" type="module"></script>` };
  // The start page now names another main script, the sign of a newer client. While that script's
  // address still yields HTML, the failure must count as one of the line; only when JavaScript
  // comes from there is the user told of an update.
  await page.route(
    ({ pathname }) => pathname === '/',
    (route) => route.fulfill(startPage),
  );
  // Half of the deployment is there.
  await page.route(`**/${main}`, (route) => route.fulfill(startPage));
  await share.click();
  await expect(lost).toBeVisible();
  await page.route(`**/${main}`, (route) => route.fulfill({ contentType: 'text/javascript' }));
  await share.click();
  await expect(page.getByText('客户端已更新，请保存后重新打开')).toBeVisible();
  await page.unrouteAll();
  // The blocks are lifted first, because reopening loads every script again.
  await Promise.all([page.waitForEvent('load'), page.getByRole('button', { name: '重新打开' }).click()]);
  await share.click();
  await expect(page.locator('share-component')).toBeVisible();
});
