/*
 * Drives the company pages in a browser: the public page of a brand or studio, the contact details
 * behind it, and a studio's goods with their search. The tests act through the visible Chinese
 * labels, then compare the screen with `platform.data`, the rows behind the pages, or with
 * `platform.requests`, the log of what was asked. Steps lean on the ones before, since the sign-in
 * and the browser history carry over within a test.
 */
import type { Page } from '@playwright/test';
import { onPage, people, signIn, signInHere } from './client';
import { expect, test } from './test';

/**
 * The exact match matters because 关注 is contained in 取消关注: a looser search would take the one
 * button for the other.
 */
const button = (page: Page, name: string) => onPage(page).getByRole('button', { name, exact: true });

test('a retailer looks at a brand, follows and shares it, and reaches its people', async ({ page, platform }) => {
  const [brand] = platform.data.companies;
  // Emptied before the page loads, so that the button starts as 关注 and one tap leaves one row.
  platform.data.concerns = [];
  await signIn(page, people.retailer);
  await page.goto(`/company-info/brand/brand-detail?brandId=${brand.companyId}`);
  await expect(page.getByText('女装、上装、外套、男装、裤装')).toBeVisible();

  await button(page, '关注').click();
  await expect(page.getByText('已经关注成功，可以在动态中,查看她的动态')).toBeVisible();
  // The row is written by a request that the test doesn't wait for, hence the poll. An array has
  // to match in length too, so a second row would fail.
  await expect.poll(() => platform.data.concerns).toMatchObject([{ caredId: brand.companyId, caredType: 1 }]);
  await button(page, '取消关注').click();
  // Declining the question has to leave the company followed, so the button still reads 取消关注 once
  // the alert is gone.
  await page.getByRole('button', { name: '容我想想' }).click();
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await expect(button(page, '取消关注')).toBeVisible();

  await button(page, '分享').click();
  await expect(page.locator('ion-modal')).toContainText('微信');
  await page.locator('ion-modal').getByText('取消', { exact: true }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);

  await page.locator('app-media-slides img').first().click();
  // The banner, four new styles and three shops.
  const viewer = page.locator('.pswp');
  // 1 + 4 + 3 = 8, and the first picture of the slides stands second because the banner counts as
  // 1.
  await expect(viewer).toContainText('2 / 8');
  // It can't be closed while it opens, and takes a while to go.
  await expect(async () => {
    // A round may find the viewer already gone; the count then spares it a click that can't
    // succeed. The short timeouts end a failed round soon, so that the next one can try again.
    if (await viewer.count()) await viewer.getByRole('button', { name: '关闭' }).click({ timeout: 1000 });
    await expect(viewer).toHaveCount(0, { timeout: 1000 });
  }).toPass();

  await button(page, '联系信息').click();
  await expect(page).toHaveURL(/contact-information/);
  await expect(onPage(page).getByText(brand.deptContactList![0].phone)).toBeVisible();
  await button(page, '返回').click();
  await button(page, '留言').click();
  await expect(page).toHaveURL(/WebChatPage\?chatData=.*idType=brandId/);
});

test('contacts are for approved companies, as far as their packages reach', async ({ page, platform }) => {
  const { companies } = platform.data;
  const [brand, retailer] = ['锦衣坊', '街角'].map((name) =>
    companies.find((row) => row.companyAbbreviation === name)!,
  );
  const open = async ({ companyId }: typeof brand, path: string) => {
    await page.goto(`/company-info/${path}=${companyId}`);
    await button(page, '联系信息').click();
  };
  await open(brand, 'brand/brand-detail?brandId');
  await signInHere(page, people.waitingBrand);
  await button(page, '联系信息').click();
  await expect(page.getByText('请继续完善企业信息并通过审核')).toBeVisible();

  await signIn(page, people.mallOwner);
  await open(retailer, 'retailers/retailers-detail?channelId');
  await expect(page.locator('ion-alert')).toContainText('暂时不能查看该联系信息');
  await page.getByRole('button', { name: '我知道了' }).click();
  await open(brand, 'brand/brand-detail?brandId');
  // Nobody pays twice where the platform hears of it late.
  await page.route('**/api/paid/**', (route) => route.fulfill());
  const offer = page.getByRole('region', { name: '基础套餐' });
  await offer.getByRole('button', { name: '立即购买' }).click();
  await page.getByRole('button', { name: '立即付款' }).click();
  await page.getByRole('button', { name: '立即支付' }).click();
  await expect(page).toHaveURL(/combo-home/);
  await page.goBack();
  await button(page, '联系信息').click();
  // The other package is waited for first: a count of zero would also hold before the offers are
  // drawn.
  await expect(page.getByRole('region', { name: '标准套餐' }).getByRole('button')).toHaveText('立即购买');
  await expect(offer.getByRole('button')).toHaveCount(0);
});

test('a brand looks through a studio’s goods, and searches among them', async ({ page, platform }) => {
  const studio = platform.data.companies[1];
  await signIn(page, people.brandOwner);
  await page.goto(`/company-info/studio/studio-detail?studioId=${studio.companyId}`);
  await expect(page.getByText('0 粉丝').or(page.getByText('1 粉丝'))).toBeVisible();
  await page.getByRole('tab', { name: '新品上市' }).click();
  await expect(page.getByRole('link')).toHaveCount(12);
  await expect(page.getByText('被抢光了').first()).toBeVisible();

  await page.getByRole('tab', { name: '全部作品' }).click();
  await expect(button(page, '价格')).toBeVisible();
  // Moves the top of the list out of sight, so that the check after sorting proves that the list
  // returns to its start.
  await page.getByRole('link').nth(8).scrollIntoViewIfNeeded();
  await button(page, '价格').click();
  await expect(page.getByRole('link').first()).toContainText('￥23.50');
  await expect(page.getByRole('link').first()).toBeInViewport();

  await button(page, '专单').click();
  // The studio's page stays in the document beneath the new one, which is why `goods` is looked up
  // through `onPage` from here on.
  await expect(page.locator('studio-detail')).toBeHidden();
  const goods = onPage(page).getByRole('link');
  await expect(goods.first()).toContainText('专单');
  await button(page, '价格').click();
  await expect(goods.first()).toContainText('￥1,401.50');
  await button(page, '请输入关键字').click();
  await onPage(page).getByPlaceholder('搜你想搜的').fill('连衣裙');
  await button(page, '搜索').click();
  await expect(button(page, '连衣裙')).toBeVisible();
  const searched = () => platform.requests.findLast(({ path }) => path === 'product/item/itemsearch')?.params;
  await expect.poll(searched).toMatchObject({
    searchTerm: '连衣裙',
    priceMode: '1',
    itemType: 1,
    companyId: studio.companyId,
    isClearFilter: true,
  });
  // The price order chosen a moment ago must not slip into the search. The poll above has seen the
  // request, so a plain check is enough.
  expect(searched()).not.toHaveProperty('priceOrder');

  // The studio's own page searches too. What was found is searched anew, and back leads past the keywords.
  await button(page, '返回').click();
  await button(page, '请输入关键字').click();
  await onPage(page).getByPlaceholder('搜你想搜的').fill('衬衫');
  await button(page, '搜索').click();
  await expect(goods.first()).toContainText('衬衫');
  await button(page, '衬衫').click();
  await button(page, '西装').click();
  await expect(page.getByText('没有找到符合条件的商品')).toBeVisible();
  await expect(button(page, '西装')).toBeVisible();
  await button(page, '返回').click();
  await button(page, '请输入关键字').click();
  await expect(button(page, '衬衫').first()).toBeVisible();
  await button(page, '删除搜索历史').click();
  await page.getByRole('button', { name: '确认' }).click();
  await expect(onPage(page).getByText('暂无')).toBeVisible();
});

test('a company that is gone has nothing to share or follow', async ({ page }) => {
  await page.goto('/company-info/brand/brand-detail?brandId=gone');
  await expect(page.getByText('没有这家公司')).toBeVisible();
  await expect(button(page, '分享')).toHaveCount(0);
  await expect(button(page, '关注')).toHaveCount(0);
});

test('studios don’t see each other’s goods, and visitors none', async ({ page, platform }) => {
  const path = `/company-info/studio/studio-detail?studioId=${platform.data.companies[1].companyId}`;
  await page.goto(path);
  await page.getByRole('tab', { name: '全部作品' }).click();
  await page.getByRole('button', { name: '去登录' }).click();
  await expect(page).toHaveURL(/security\/login/);
  await signIn(page, people.secondStudioOwner);
  await page.goto(path);
  // Shows that the company has been drawn; the counts of zero below would otherwise pass on a page
  // that is still loading.
  await expect(button(page, '分享')).toBeVisible();
  await expect(button(page, '关注')).toHaveCount(0);
  await expect(button(page, '请输入关键字')).toHaveCount(0);
  await expect(button(page, '联系信息')).toHaveCount(0);
  await page.getByRole('tab', { name: '活动需求' }).click();
  await expect(page.locator('ion-toast')).toContainText('原创设计不能查看工作室信息');
  // The log covers the whole test, so this speaks for the visitor as well as for the second
  // studio. `asked` is a new name because `path` already holds the address.
  expect(platform.requests.filter(({ path: asked }) => asked.startsWith('product/item/query'))).toEqual([]);
});
