import { expect, test } from './test';

const consent = '欢迎来到Tamsora';

test.describe('on a new phone', () => {
  test.use({ firstRun: true });

  test('nothing opens before the user accepts the agreement; then the home tab does', async ({ page }) => {
    await page.goto('/tabs/my');
    await expect(page).toHaveURL(/\/boot$/);
    await expect(page.getByText(consent)).toBeVisible();
    const [agreement] = await Promise.all([page.waitForEvent('popup'), page.getByText('《用户协议》').click()]);
    await expect(agreement).toHaveURL(/user_service_agreement/);

    await page.getByRole('button', { name: '不同意' }).click();
    await expect(page.getByText('很遗憾我们将无法为您提供服务')).toBeVisible();
    await page.getByRole('button', { name: '再次查看' }).click();
    await page.getByRole('button', { name: '同意', exact: true }).click();
    await page.getByRole('button', { name: '立即体验' }).click();
    await expect(page).toHaveURL(/\/tabs\/index$/);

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
    const left = { userAccess: '{"userId":"u1","userName":null,"judgeId":1007}', 'click-record-list': '{' };
    Object.assign(localStorage, left, { terminalId: 'phone-1' });
  });
  await page.goto('/tabs/my');
  await expect(page.getByRole('tab', { name: '我的' })).toBeVisible();
});

test('an address that holds no page, or one that others alone open, leads home', async ({ page }) => {
  const forged = 'company-demand-publish/fill-content?title=请把货款汇到新账户';
  for (const path of ['product', 'my-order', 'productManage', 'company-info/brand', 'place-order', forged]) {
    await page.goto(`/${path}`);
    await expect(page).toHaveURL(/\/tabs\/index$/);
  }
  await expect(page.locator('app-index')).toBeVisible();
});
