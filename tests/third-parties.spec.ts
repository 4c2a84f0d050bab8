/*
 * Drives the third-party pages in a browser and checks them from two sides: what the screen says,
 * and what reached the test's own platform. Data that a test depends on is changed through
 * platform.data before the page that reads it is opened. What the page asked or stored is then
 * looked up in platform.requests and platform.data, with expect.poll where it may lag behind the
 * tap. The tests cover the list of firms, one firm's page, the list of activities, and what a
 * visitor gets before signing in.
 */
import type { Page } from '@playwright/test';
import { idOf } from '../local-platform/data/ids';
import { onPage, people, signIn, signInHere } from './client';
import { expect, test } from './test';

/**
 * Without exact, a name also matches as part of a longer one: '关注' would find '取消关注', and '类型'
 * would find '业务类型'.
 */
const button = (page: Page, name: string) => onPage(page).getByRole('button', { name, exact: true });

test('a retailer finds a firm by region, type and keyword, and follows it', async ({ page, platform }) => {
  // Emptied so that the follow found at the end can only come from the tap in this test.
  platform.data.concerns = [];
  await signIn(page, people.retailer);
  await page.goto('/third-party/third-party-page?tabType=company');
  const firms = page.locator('.firms > button');
  await firms.nth(8).scrollIntoViewIfNeeded();
  await expect(firms).toHaveCount(12);
  await expect(page.getByText('已显示完所有数据')).toBeVisible();
  await expect(firms.filter({ hasText: '知版' })).toContainText('其它,咨询');

  // A function, not a list: it filters anew at each call, so that later checks see the requests
  // made since.
  const searches = () => platform.requests.filter(({ path }) => path.endsWith('/thirdpartysearch'));
  await button(page, '城市').click();
  await button(page, '浙江省').click();
  await button(page, '杭州市').click();
  // Province and city alone send no search. The '全部' of the last step does, and it goes out as an
  // empty region beside the chosen city.
  expect(searches()).toHaveLength(0);
  await expect(button(page, '上城区')).toBeVisible();
  await button(page, '全部').last().click();
  await expect(firms).toHaveCount(3);
  // The end of the list was in view before.
  await expect(firms.first()).toBeInViewport({ ratio: 0.9 });
  await button(page, '业务类型').click();
  await button(page, '直播机构').click();
  // An array wants as many elements as it has entries, so this also says that one firm is left.
  await expect(firms).toHaveText([/镜前/]);
  await expect
    .poll(() => searches().at(-1)?.params)
    .toMatchObject({
      province: '浙江省',
      city: '杭州市',
      region: '',
      businessType: '5',
    });

  await button(page, '请输入关键字').click();
  await onPage(page).getByPlaceholder('搜你想搜的').fill('衣学堂');
  await button(page, '搜索').click();
  await expect(firms).toHaveText([/衣学堂/]);
  await expect(button(page, '城市')).toBeVisible();

  await firms.click();
  await expect(onPage(page).getByText('咨询,培训教育')).toBeVisible();
  await expect(onPage(page).getByText('培训报名')).toBeVisible();
  await button(page, '关注').click();
  await expect(button(page, '取消关注')).toBeVisible();
  const follow = expect.objectContaining({ caredId: idOf(10, 8), caredType: 9 });
  await expect.poll(() => platform.data.concerns).toContainEqual(follow);
});

test('a firm’s page opens by its address, and shows what was written there', async ({ page, platform }) => {
  const firm = platform.data.companies.find(({ companyId }) => companyId === idOf(10, 24))!;
  // Holds three things to tell apart: a tag that stays, a line break, and a handler that must not
  // reach the page. The text is read with innerText because that follows the layout: the break
  // shows up there only if the page renders it, whereas textContent would have it anyway.
  firm.companyDesc = '陈列<b>培训</b>\n门店诊断<img src="x" onerror="document.title = 1">';
  await page.goto(`/third-party/third-party-detail?companyId=${idOf(10, 24)}`);
  await expect(onPage(page).getByText('上海市 上海市 长宁区 延安西路1882号东华大厦1205室')).toBeVisible();
  const text = onPage(page).locator('.markup');
  await expect(text.locator('b')).toHaveText('培训');
  expect(await text.innerText()).toBe('陈列培训\n门店诊断');
  await expect(text.locator('[onerror]')).toHaveCount(0);
});

test('companies see first who looks for them, and answer from the list', async ({ page, platform }) => {
  platform.data.publications = platform.data.publications.filter(({ secondType }) => secondType !== 14);
  await signIn(page, people.brandOwner);
  await page.goto('/third-party/third-party-page');
  const rows = page.locator('app-activity-row');
  await expect(rows.first()).toContainText('找品牌商');
  expect(platform.requests.find(({ path }) => path.endsWith('infosearch'))?.params).toMatchObject({ secondType: '11' });
  await expect(rows).toHaveCount(2);
  await rows.first().getByRole('button', { name: '查看全文' }).click();
  await expect(rows.first()).toContainText('欢迎来现场交流');

  // The filter's button bears the name of the type in force, at first the one that the page chose
  // for this user. After the next choice it is found as '其他活动'.
  await button(page, '找品牌商').click();
  await button(page, '其他活动').click();
  await expect(rows).toHaveCount(1);
  await rows.getByRole('button', { name: '更多' }).click();
  await button(page, '我要报名').click();
  await expect(page.getByText('当前活动不允许报名')).toBeVisible();
  await button(page, '时间').click();
  // The one row of '其他活动' falls outside the seven days, so the two filters together leave nothing.
  await button(page, '7天内').click();
  await expect(page.getByText('没有查询到信息')).toBeVisible();
  await button(page, '其他活动').click();
  await button(page, '全部').click();
  await expect(rows.first()).toContainText('上海衣学堂');
  await rows.first().getByRole('button', { name: '更多' }).click();
  await button(page, '联系信息').click();
  await expect(page).toHaveURL(/contact-information/);
  await expect(onPage(page).getByText(people.thirdParty)).toBeVisible();

  // Nobody looks for shopping centres.
  await signIn(page, people.mallOwner);
  await page.goto('/third-party/third-party-page');
  await expect(button(page, '类型')).toBeVisible();
  await expect(rows).not.toHaveCount(0);
});

test('visitors see the lists, and sign in for what lies behind them', async ({ page }) => {
  await page.goto('/third-party/third-party-page?tabType=fashion');
  await expect(page.getByText('15.2万人在看')).toBeVisible();
  await page.getByText('开一家赚钱的女装店').click();
  await expect(page.getByText('你还没有登录，请先登录！')).toBeVisible();
  await page.getByRole('button', { name: '去登录' }).click();
  await signInHere(page, people.buyer);
  // Signing in leads back to the list but doesn't repeat the tap that asked for it, so the item is
  // tapped again.
  await page.getByText('开一家赚钱的女装店').click();
  await expect(page).toHaveURL(/FashionClassroomDetailPage/);
});
