/*
 * Checks where the ways back lead: the button in the title bar, the back key of the phone, and the
 * history of the browser. The tests walk from the home tab to a list and on to a product, or
 * through the sign-in pages, and compare the address after each step. Reloads, a second tab and a
 * change of user show how long the remembered way lasts and whom it belongs to.
 */
import type { Page } from '@playwright/test';
import { people, pressBack, signIn, signInHere } from './client';
import { expect, test } from './test';

const home = /\/tabs\/index$/;
const list = /\/product\/subjectDetailPage\?/;
const detail = /\/product\/productDetail\?/;

const openList = (page: Page) => page.locator('app-index').getByRole('button', { name: '春日上新' }).first().click();
const openDetail = (page: Page) => page.locator('app-goods-card').first().click();
/** The button in the title bar of the page in view. */
const headerBack = (page: Page) =>
  page
    .locator('.ion-page:not(.ion-page-hidden) > *')
    .getByRole('button', { name: /返回|back/ })
    .last();

test('a closed page never comes back, whichever button closes the next one', async ({ page }) => {
  // Puts a page before the home tab into the history. The last step of the test has to arrive
  // there, which it can't if closed pages have left entries behind.
  await page.goto('/tabs/my');
  await page.getByRole('tab', { name: '首页' }).click();
  const visitDetail = async () => {
    await openDetail(page);
    await expect(page).toHaveURL(detail);
    // The list is hidden only when the change of pages is over, so the next press meets a page at
    // rest.
    await expect(page.locator('app-subject-detail')).toBeHidden();
  };
  await openList(page);
  await visitDetail();
  // Two taps close one page, also while it moves away.
  await headerBack(page).dblclick({ delay: 50 });
  await expect(page).toHaveURL(list);
  // Until the page is there, the next press is the same way back.
  await expect(page.locator('app-subject-detail')).toBeVisible();
  await pressBack(page);
  await expect(page).toHaveURL(home);

  await openList(page);
  await visitDetail();
  await page.goBack();
  await expect(page).toHaveURL(list);
  await visitDetail();
  await pressBack(page);
  await expect(page).toHaveURL(list);
  await headerBack(page).dblclick();
  await expect(page).toHaveURL(home);
  await page.goBack();
  await expect(page).toHaveURL(/\/tabs\/my$/);
});

test('the way back from a sign-in page leads past the others, and the tabs stay as they were', async ({ page }) => {
  await page.goto('/tabs/search-bar');
  await page.getByRole('navigation').getByRole('button', { name: '男装' }).click();
  await page.getByRole('tab', { name: '我的' }).click();
  // Each round opens three sign-in pages on top of each other, and a single step back has to leave
  // them all.
  for (const goBack of [() => headerBack(page).click(), () => pressBack(page), () => page.goBack()]) {
    await page.getByRole('button', { name: '点击登录' }).click();
    await page.locator('app-login').getByRole('button', { name: '验证码登录' }).click();
    await page.locator('app-msg-login').getByRole('button', { name: '新用户去注册' }).click();
    await expect(page).toHaveURL(/\/security\/phone-register$/);
    await goBack();
    await expect(page).toHaveURL(/\/tabs\/my$/);
  }
  await page.getByRole('tab', { name: '分类' }).click();
  // The category chosen at the start is still in view, so the tab has kept its state through all
  // three rounds.
  await expect(page.getByRole('button', { name: 'POLO衫' })).toBeInViewport();
});

test('the way back outlives the page that the phone throws away, for its own tab and its own user', async ({
  page,
  context,
}) => {
  await signIn(page, people.retailer);
  await page.getByRole('tab', { name: '首页' }).click();
  await openList(page);
  await openDetail(page);
  await expect(page).toHaveURL(detail);
  // A reload empties the memory of the page, so the way back to the list must come from what was
  // stored.
  await page.reload();
  await headerBack(page).click();
  await expect(page).toHaveURL(list);
  await page.reload();
  await openDetail(page);
  await expect(page).toHaveURL(detail);
  // It has a copy of what the first one keeps.
  const [second] = await Promise.all([context.waitForEvent('page'), page.evaluate(() => void open(location.href))]);
  // The copy is not this tab's own way, so the button leads home and not to the list.
  await headerBack(second).click();
  await expect(second).toHaveURL(home);
  await second.close();
  await page.reload();
  await headerBack(page).click();
  await expect(page).toHaveURL(list);
  await headerBack(page).click();
  await expect(page).toHaveURL(home);

  await openList(page);
  await openDetail(page);
  await expect(page).toHaveURL(detail);
  // His session ends, and somebody else signs in where he was.
  await page.evaluate(() => {
    localStorage.removeItem('userAccess');
    // The browser sends this event to other documents only, so the page that removed the entry has
    // to be told by hand.
    dispatchEvent(new StorageEvent('storage', { key: 'userAccess' }));
  });
  await page.getByRole('button', { name: '登录查看价格' }).last().click();
  // Has to be set up before the sign-in, which loads the page anew for a different user.
  const anew = page.waitForEvent('load');
  await signInHere(page, people.brandOwner);
  await anew;
  await expect(page).toHaveURL(detail);
  await headerBack(page).click();
  // The list belonged to the way of the user before, so the new one is led home.
  await expect(page).toHaveURL(home);
});
