/*
 * Checks the home tab against the local platform: where its parts lead, which taps are recorded,
 * how themes follow the chosen style, when prices show, and what is left when requests fail. Tests
 * that need special content change `platform.data` or the reply before the page opens. Lost
 * connections are played by aborting the api routes, which stay cut until they are unrouted, even
 * across a reload. `clicks` reads the record of taps from the browser's own storage.
 */
import type { Page } from '@playwright/test';
import { signInHere } from './client';
import { expect, test } from './test';

/**
 * Reads the record as it is at that moment, without waiting; a missing entry counts as an empty
 * list.
 */
const clicks = (page: Page) =>
  page.evaluate(() => JSON.parse(localStorage.getItem('click-record-list') || '[]') as { positionIndex: string }[]);

test('every part of the home tab leads to its page, and its taps are counted', async ({ page, platform }) => {
  const { home, themes } = platform.data;
  // The title has to be set before the page opens, as it turns up again in the recorded name
  // 首页方格区1_春款.
  home.fourSquares.fourSquare01 = { ...home.fourSquares.fourSquare01, title: '春款' };
  await page.goto('/');
  const tab = page.locator('app-index');
  // Waits for the address, so that the next tap can't hit the page that is being left.
  const back = async () => {
    await page.goBack();
    await expect(page).toHaveURL(/tabs\/index$/);
  };

  await expect(tab.getByText('浙江省 王女士 刚刚下了一笔订单')).toBeVisible();
  // Two taps in a row open one page. Further down the theme itself has the same name.
  await tab.locator('.adverts').getByRole('button', { name: '春日上新' }).first().dblclick();
  await expect(page).toHaveURL(`/product/subjectDetailPage?themeId=${themes[0].themeId}&from=other`);
  await back();

  await tab.getByRole('button', { name: /春款/ }).click();
  await expect(page).toHaveURL('/product/dayHotSales?type=dayNew');
  await expect(page.locator('app-home-strip button').first()).toBeVisible();
  await back();

  await tab
    .getByRole('button', { name: /超高性价比/ })
    .first()
    .click();
  await expect(page).toHaveURL(`/product/dayHotSales?themeId=${home.promotionThemeId}&type=daySale`);
  await back();

  // Hidden offers are skipped before counting, so this is the fourth that can be seen.
  await tab.locator('.offer:visible').nth(3).click();
  await expect(page).toHaveURL(/product\/productDetail\?itemId=\w+&backHref=tabs%2Findex$/);
  await back();

  await tab.locator('app-theme-card .items button').first().click();
  await expect(page).toHaveURL(`/product/productDetail?itemId=${themes[0].itemIds[0]}&backHref=tabs%2Findex`);

  // The themes may come, and count as chosen, before or after the first tap.
  const counted = await clicks(page);
  // Five taps have opened pages, but there are four records: the style 全部, the advert, the square
  // and 首页超高性价比. The offer and the theme's item add none, and the double tap adds one. The length
  // rules out extras, while `arrayContaining` leaves the order open.
  expect(counted).toHaveLength(4);
  expect(counted).toEqual(
    expect.arrayContaining([
      expect.objectContaining({ positionIndex: '首页专题分类_全部' }),
      expect.objectContaining({ positionIndex: '首页顶部轮播_位置1', recordNumber: 1, busiId: themes[0].themeId }),
      expect.objectContaining({ positionIndex: '首页方格区1_春款' }),
      expect.objectContaining({ positionIndex: '首页超高性价比', recordNumber: 2 }),
    ]),
  );
});

test('themes follow the chosen style, also one that is chosen while others are on their way', async ({
  page,
  platform,
  faults,
}) => {
  await page.goto('/');
  const tab = page.locator('app-index');
  const banners = tab.locator('app-theme-card .banner');

  // Three taps without a pause, so answers may overlap. A late one for 甜美 or 通勤 must not replace
  // the single theme of the last choice.
  await tab.getByRole('button', { name: '甜美' }).click();
  await tab.getByRole('button', { name: '通勤' }).click();
  await tab.getByRole('button', { name: '针织', exact: true }).click();
  await expect(banners).toHaveCount(1);
  await expect(banners).toHaveAccessibleName('温柔针织');
  expect(platform.requests).toContainEqual(
    expect.objectContaining({
      path: 'product/itemtheme/showthemelist',
      params: expect.objectContaining({ pageNum: 1, pageSize: 3, styleType: '1', secondStyle: '针织' }),
    }),
  );

  // Every theme comes once one scrolls.
  await tab.getByRole('button', { name: '全部', exact: true }).first().click();
  // The short wait of 100 ms makes an unfinished round fail quickly and scroll again. With the
  // usual wait a round would sit still although the next themes come by scrolling.
  await expect(async () => {
    await banners.last().scrollIntoViewIfNeeded();
    await expect(banners).toHaveCount(platform.data.themes.length, { timeout: 100 });
  }).toPass();
  await expect(tab.getByText('已显示完所有数据')).toBeVisible();

  // A pull brings all of them back, unless the line is bad.
  const chosen = tab.locator('.chips .on');
  // Sends the refresher's event directly instead of playing the gesture.
  const pull = () => tab.locator('ion-refresher').dispatchEvent('ionRefresh');
  await tab.getByRole('button', { name: '甜美' }).click();
  await expect(banners.first()).toHaveAccessibleName('碎花集');
  await page.route('**/api/**', (route) => route.abort());
  // The listener is set up before the pull, so the failure can't pass unseen. Without waiting for
  // it, the checks below could pass before the refresh had even failed.
  await Promise.all([page.waitForEvent('requestfailed', (request) => request.url().includes('apphomeitems')), pull()]);
  await expect(banners.first()).toHaveAccessibleName('碎花集');
  await expect(chosen).toHaveText('甜美');
  await page.unroute('**/api/**');
  // A pull that succeeds also resets the style, from 甜美 to 全部; the failed one had to leave it
  // alone.
  await pull();
  await expect(banners.first()).toHaveAccessibleName(platform.data.themes[0].themeName);
  await expect(chosen).toHaveText('全部');
  // Emptied in place: the test holds the fixture's own array, and assigning a new one would not
  // reach it.
  faults.length = 0;
});

test('prices are hidden from a visitor, and there once he has signed in', async ({ page }) => {
  // A square may be missing.
  await page.route('**/apphomeitems*', async (route) => {
    // The real reply is fetched and passed on with one square set to null, so everything else in
    // it stays as the platform sent it.
    const response = await route.fetch();
    const reply = await response.json();
    reply.data.appHomeConstant.fourSquares.fourSquare04 = null;
    await route.fulfill({ response, json: reply });
  });
  await page.goto('/');
  const tab = page.locator('app-index');
  const hidden = '登录看价格';
  await expect(tab.locator('.offer').first()).toHaveText(hidden);
  await expect(tab.locator('app-theme-card .items button').first()).toHaveText(hidden);

  await tab.getByRole('button', { name: /今日新款/ }).click();
  const strip = page.locator('app-home-strip button').first();
  await expect(strip).toHaveText(hidden);
  await page.locator('app-goods-card').getByRole('button', { name: '收藏' }).first().click();
  await signInHere(page, '13800000001');
  await expect(strip).toHaveText(/￥\d/);
  // Going back must show prices on the home tab too, though the sign-in took place on another
  // page.
  await page.goBack();
  await expect(tab.locator('.offer').first()).toHaveText(/￥\d/);
  await expect(tab.getByText(hidden)).toHaveCount(0);
});

test('the home tab says when nothing can be had, and keeps what it has on a bad line', async ({ page }) => {
  const losePlatform = () => page.route('**/api/**', (route) => route.abort());
  await losePlatform();
  await page.goto('/');
  const retry = page.getByRole('button', { name: '加载失败，点击重试' });
  // One locator for several parts: a count of 0 means that not even empty frames are drawn while
  // there is nothing to show.
  const parts = page.locator('.adverts img, .squares, .offer, app-theme-card .items');
  await expect(retry).toBeVisible();
  await expect(parts).toHaveCount(0);
  await page.unroute('**/api/**');
  await retry.click();
  const isWhole = async () => {
    for (const part of ['.adverts img', '.deals app-ticker', '.offer', 'app-theme-card .items'])
      await expect(page.locator('app-index').locator(part).first()).toBeVisible();
  };
  await isWhole();

  await losePlatform();
  await page.locator('app-index ion-refresher').dispatchEvent('ionRefresh');
  // Attached is enough, since the button may lie outside the view when the tab has kept its
  // content.
  await expect(retry).toBeAttached();
  await isWhole();

  // The next start has it too, but for today's orders.
  await page.reload();
  // The api routes are still cut after the reload, so what is shown can't stem from an answer to
  // this start. The ticker is left out of the list, as it isn't kept.
  await expect(retry).toBeAttached();
  for (const part of ['.adverts img', '.offer', 'app-theme-card .items'])
    await expect(page.locator('app-index').locator(part).first()).toBeVisible();
});

test('a square may lead to the themes of one style', async ({ page, platform }) => {
  Object.assign(platform.data.home.fourSquares.fourSquare01, {
    titleNew: '通勤西装',
    pageMarkNew: 'homeThemeList',
    pageParamNew: { styleType: '1' },
  });
  await page.goto('/');
  await page.getByRole('button', { name: /通勤西装/ }).click();
  const list = page.locator('app-home-theme-list');
  await expect(list.getByText('通勤')).toBeVisible();
  // `exact` keeps a button whose name merely contains 西装 from matching.
  await list.getByRole('button', { name: '西装', exact: true }).click();
  await expect(list.locator('.banner')).toHaveCount(1);
  await list.locator('.banner').click();
  await expect(page).toHaveURL(/product\/subjectDetailPage\?themeId=\w+&from=other$/);
});
