/*
 * Follows a buyer through the brand hall, storefronts, studios and the college, and checks what
 * each step asks of the local platform or stores there. `hub` builds the addresses and `button`
 * finds a button by its exact name on the page that `onPage` picks. Stored results are polled,
 * because the screen may change before the platform has them. The signed-in user matters: the
 * owner of a studio sees less on its pages than a buyer does.
 */
import type { Page } from '@playwright/test';
import { onPage, people, signIn, signInHere } from './client';
import { expect, test } from './test';

const hub = (page: string) => `/spot-goods-second-page/${page}`;
/**
 * `exact` is needed, as names here contain one another: 收藏 is part of 已收藏, 关注 of 已关注, and 木棉 of
 * 不再搜索木棉.
 */
const button = (page: Page, name: string) => onPage(page).getByRole('button', { name, exact: true });

test('a buyer comes through the brand hall to a supplier, and collects him', async ({ page, platform }) => {
  await signIn(page, people.buyer);
  await page.goto('/');
  await page.getByRole('button', { name: /^品牌馆/ }).click();
  await expect(page.locator('app-supplier-cards button')).toHaveCount(30);
  const asked = platform.requests.filter(({ path }) => path.endsWith('selectallsupplier'));
  // The hall fills its 30 cards with two requests, level 2 before level 1; a third request or the
  // other order would fail.
  expect(asked.map(({ params }) => params['supplierLevel'])).toEqual(['2', '1']);
  await button(page, '更多口碑品牌').click();
  await expect(onPage(page).locator('app-supplier-cards button')).toHaveCount(23);
  await expect(page.getByText('没有更多')).toBeVisible();

  await button(page, '搜索').click();
  await page.getByPlaceholder('搜你想搜的').fill('木棉');
  await page.getByPlaceholder('搜你想搜的').press('Enter');
  await expect(page).toHaveURL(/more-brand/);
  await expect(onPage(page).locator('app-supplier-cards button')).toHaveCount(1);
  // Dropping the word must bring back the full 23, not just clear the label.
  await button(page, '不再搜索木棉').click();
  await expect(onPage(page).locator('app-supplier-cards button')).toHaveCount(23);

  await button(page, '木棉').click();
  await button(page, '收藏').first().click();
  await expect(button(page, '已收藏')).toBeVisible();
  // The goods of the home tab's square aren't his.
  await expect(onPage(page).locator('app-home-strip')).toHaveCount(0);
  const { supplierCode } = platform.data.marketSuppliers.find(({ supplierName }) => supplierName === '木棉')!;
  await expect
    .poll(() => platform.data.collections.at(-1))
    .toMatchObject({ beColId: supplierCode, collectionType: '10' });

  await expect(page.getByText('收藏成功！')).toBeVisible();
  // This tap doesn't give him up yet; 取消收藏 has to confirm it.
  await button(page, '已收藏').click();
  await page.getByRole('button', { name: '取消收藏' }).click();
  await expect(page.getByText('取消成功！')).toBeVisible();
});

test('the goods of a storefront are sorted column by column, and filtered', async ({ page, platform }) => {
  await page.goto(hub('supplier-detail?supplierCode=S1000'));
  const cards = page.locator('app-goods-card');
  const asked = () => platform.requests.filter(({ path }) => path.endsWith('itemsearch')).map(({ params }) => params);
  // Taps a column and waits until the newest request has the order. Page 1 is part of the check,
  // since a new order has to start the list over.
  const sort = async (column: string, order: object) => {
    await page.getByRole('button', { name: column }).click();
    await expect(() => expect(asked().at(-1)).toMatchObject({ pageNum: 1, ...order })).toPass();
  };
  await expect(cards.first()).toBeVisible();
  expect(asked()[0]).toMatchObject({ itemModifyDateOrder: 'DECREASE', supplierCode: 'S1000', userId: '' });
  await sort('价格', { priceOrder: 'DECREASE' });
  await sort('价格', { priceOrder: 'INCREASE' });
  // The list opened with the newest first, so the first tap on this column already turns it to
  // INCREASE. The price order must then be gone, as one column sorts at a time.
  await sort('上新时间', { itemModifyDateOrder: 'INCREASE' });
  await expect.poll(() => asked().at(-1)).not.toHaveProperty('priceOrder');

  // Loaded anew, an item still leads back to its seller.
  await cards.first().click();
  await expect(page).toHaveURL(/productDetail/);
  await page.reload();
  await button(page, '返回').click();
  await expect(page).toHaveURL(/supplier-detail\?.*supplierCode=S1000/);
  await expect(cards.first()).toBeVisible();

  await page.getByRole('button', { name: '筛选' }).click();
  await page.getByRole('button', { name: '150以上' }).click();
  const lowest = page.getByPlaceholder('最低价');
  await expect(lowest).toBeEditable();
  await lowest.fill('');
  // Typed key by key, so the field handles each sign as it comes: the point is dropped and 12.5
  // ends as 125, which the request must carry as a number.
  await lowest.pressSequentially('12.5');
  await expect(lowest).toHaveValue('125');
  await page.getByRole('button', { name: '完成' }).click();
  await expect(() => expect(asked().at(-1)).toMatchObject({ priceLow: 125 })).toPass();
});

test('a studio is followed, shared, and shows its licence', async ({ page, platform }) => {
  const studio = platform.data.companies[1];
  await signIn(page, people.buyer);
  await page.goto(hub(`supplier-detail?type=studio&studioId=${studio.companyId}`));
  await button(page, '关注').click();
  await expect(button(page, '已关注')).toBeVisible();
  await expect.poll(() => platform.data.concerns.at(-1)).toMatchObject({ caredId: studio.companyId, caredType: 2 });

  await button(page, '分享').click();
  await expect(page.getByRole('button', { name: '二维码图片' })).toBeVisible();
  // A sheet that still rises can't be closed.
  await expect(async () => {
    // Pressed again in each round; the two seconds below give a sheet that is closing time to go.
    await page.keyboard.press('Escape');
    await expect(page.getByRole('button', { name: '二维码图片' })).toBeHidden({ timeout: 2000 });
  }).toPass();

  // Fails the first request alone, so that the retry button appears and its tap gets through.
  await page.route('**/getadviser', (route) => route.abort(), { times: 1 });
  await page.getByRole('button', { name: studio.companyName }).click();
  await expect(page.getByText('质量评分')).toBeVisible();
  await button(page, '拨打电话').click();
  await page.getByRole('button', { name: '加载失败，点击重试' }).click();
  await expect(page.getByRole('link', { name: '4008000000' })).toHaveAttribute('href', 'tel:4008000000');
  await page.getByRole('button', { name: '关闭' }).click();
  await button(page, '联系客服').click();
  await expect(page).toHaveURL(/WebChatPage/);
});

test("nobody follows or calls his own company, and a visitor signs in to open the college's albums", async ({
  page,
  platform,
}) => {
  const { companyId } = platform.data.companies[1];
  await page.goto(hub('college-component'));
  await page.getByRole('button', { name: /开一家赚钱的女装店/ }).click();
  // The studio's owner is chosen for the second half of the test, where he visits his own company.
  await signInHere(page, people.studioOwner);
  await expect(page).toHaveURL(/college-component/);
  // The sign-in leads back to the college, not on to the album, so the tap is repeated.
  await page.getByRole('button', { name: /开一家赚钱的女装店/ }).click();
  await expect(page).toHaveURL(/FashionClassroomDetailPage\?albumId=/);

  await page.goto(hub(`supplier-detail?type=studio&studioId=${companyId}`));
  // Wait for the page's own text first: `toBeHidden` also passes while nothing has been drawn.
  await expect(page.getByText('独立设计师团队')).toBeVisible();
  await expect(button(page, '关注')).toBeHidden();
  await page.goto(hub(`company-logo-detail?companyId=${companyId}`));
  await expect(page.getByText('营业执照')).toBeVisible();
  await expect(page.getByText('联系客服')).toBeHidden();
  // Looks at everything asked during the test, so an adviser fetched without being shown would be
  // noticed too.
  expect(platform.requests.some(({ path }) => path.endsWith('getadviser'))).toBe(false);
});
