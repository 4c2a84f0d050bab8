import type { Page } from '@playwright/test';
import { signIn } from './client';
import { expect, test } from './test';

const buyer = '13800000001';

const cartTab = (page: Page) => page.locator('ion-tab-button', { hasText: '进货车' });

test('a signed-in user stays signed in, is known to the chat server, and sees his cart and messages counted', async ({
  page,
  platform,
}) => {
  const user = platform.data.users.find(({ phone }) => phone === buyer)!;
  await signIn(page, buyer);
  await page.goto('/tabs/index');
  await expect(cartTab(page).locator('.badge')).toHaveText(/^\d+\+?$/);
  const counters = () => page.evaluate(() => localStorage.getItem('MessageList'));
  await expect.poll(counters).toContain('"Push"');
  const renewal = platform.requests.findLast(({ path }) => path === 'user/login/loginbytoken');
  expect(renewal?.answer).toMatchObject({ flag: true });
  expect(platform.data.bootRecords).toContainEqual(expect.objectContaining({ userId: user.userId, bootType: 1 }));

  const kept = await page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }]));
  const { token } = platform.requests.findLast(({ path }) => path === 'order/ordertruck/getmytruck')!.params;
  expect(token).toBeTruthy();
  expect(kept).not.toContain(token);
});

test('the tabs of a browser share one session', async ({ page, context, platform }) => {
  const other = await context.newPage();
  await other.goto('/tabs/index');
  await expect(cartTab(other)).toBeVisible();
  await signIn(page, buyer);
  await cartTab(other).click();
  await other.getByRole('tab', { name: '我的' }).click();
  await expect(other.getByText(buyer).last()).toBeVisible();
  const asked = () => platform.requests.findLast(({ path }) => path === 'pay/cashaccount/myassets');
  await expect.poll(asked).toMatchObject({ answer: { flag: true } });
});

test('a sign-in on another phone ends the session here and says so', async ({ page, platform }) => {
  await signIn(page, buyer);
  await expect(cartTab(page).locator('.badge')).toBeVisible();
  // The client is closed meanwhile: it would notice at once.
  await page.goto('about:blank');
  const { userId } = platform.data.users.find(({ phone }) => phone === buyer)!;
  platform.data.terminals.set(userId, 'another phone');
  await page.goto('/tabs/index');
  await expect(page.getByText('账号已退出，请重新登录。')).toBeVisible();
  await expect(page).toHaveURL(/\/tabs\/my$/);
  await expect(cartTab(page).locator('.badge')).toBeHidden();
  await page.getByRole('button', { name: '去登录' }).click();
  await expect(page).toHaveURL(/\/security\/login$/);
});

test('a tapped notification marks its message as read and opens its page', async ({ page, platform }) => {
  await page.goto('/tabs/index');
  await expect(cartTab(page)).toBeVisible();
  await page.evaluate(() => {
    const extras = { targetUrl: 'OrderDetailPage', targetParam: '{"orderId":"7","messageId":"m1"}' };
    document.dispatchEvent(new CustomEvent('jpush.openNotification', { detail: { extras } }));
  });
  await expect(page).toHaveURL(/\/my-order\/order-detail\?orderId=7/);
  await expect
    .poll(() => platform.requests.find(({ path }) => path === 'messageserve/push/readmesssage'))
    .toMatchObject({ params: { messageId: 'm1' }, answer: { flag: true } });
});
