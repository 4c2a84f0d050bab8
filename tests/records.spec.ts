/*
 * Drives a signed-in user's own lists in the browser: collections, footprints, followed companies
 * and enrolments. Outcomes are checked on two sides, in what the page shows and in what reached
 * the platform, either as a request found through sent or as rows in platform.data. Some tests
 * write a state into platform.data first and then load the page that has to show it. Where a row
 * is to disappear, its title or the number of rows is read before the action, because afterwards
 * there is nothing left to compare with.
 */
import { people, sent, signIn, slide } from './client';
import { expect, test } from './test';

test('collections are narrowed, opened, bought and given up', async ({ page, context, platform }) => {
  await signIn(page, people.retailer);
  await page.goto('/infomodule/myCollection');
  const goods = page.locator('app-my-collection [appKeptGoods]');
  await page.getByRole('button', { name: '男装' }).click();
  // The click returns before the request has necessarily gone out, so the newest one is polled for
  // instead of being read once.
  await expect
    .poll(() => sent(platform, 'getcollectionlistbyuserid').at(-1))
    .toMatchObject({ beSpecialType: '140000' });

  await page.getByRole('tab', { name: '信息' }).click();
  const demand = page.locator('app-my-collection [appInformationRow]', { hasText: '找' }).first();
  // Read while the row is still there: the text is what identifies it after the way back, when it
  // must be gone.
  const title = (await demand.locator('.name').textContent())!;
  await demand.click();
  await expect(page).toHaveURL(/DemandDetailPage\?infoId=/);
  // Given up there, it is gone here too.
  await page.locator('demand-detail').getByRole('button', { name: '取消收藏' }).click();
  // The page and its alert both have a button of this name, so each click is limited to its own
  // container.
  await page.locator('ion-alert').getByRole('button', { name: '取消收藏' }).click();
  await expect(page.getByText('取消成功！')).toBeVisible();
  await page.goBack();
  await expect(page.locator('app-my-collection').getByText(title)).toHaveCount(0);
  await page.getByRole('tab', { name: '品牌/档口' }).click();
  await page.getByRole('button', { name: '青禾' }).click();
  await expect(page).toHaveURL(/supplier-detail\?supplierCode=S1001/);
  await page.goBack();

  // The class that was chosen holds.
  await page.getByRole('tab', { name: '商品' }).click();
  await expect(goods.first()).toBeVisible();
  await expect
    .poll(() => sent(platform, 'getcollectionlistbyuserid').at(-1))
    .toMatchObject({ beSpecialType: '140000' });
  const name = (await goods.first().locator('.title').textContent())!;
  // A number, not a reference to the array, so it keeps its value when a collection is removed
  // below.
  const before = platform.data.collections.length;
  await goods.first().getByRole('button', { name: '取消收藏' }).click();
  // Without exact, 取消 would also match 取消收藏, since names are matched by substring. This answer
  // must leave the collection alone, which the unchanged length shows once the alert has gone.
  await page.getByRole('button', { name: '取消', exact: true }).click();
  await expect(page.locator('ion-alert')).toHaveCount(0);
  expect(platform.data.collections).toHaveLength(before);
  await goods.first().getByRole('button', { name: '取消收藏' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('取消收藏成功')).toBeVisible();
  await expect(goods.filter({ hasText: name })).toHaveCount(0);
  // After the removal the list is asked for without a class: the last request carries null where
  // 140000 stood before.
  await expect.poll(() => sent(platform, 'getcollectionlistbyuserid').at(-1)).toMatchObject({ beSpecialType: null });
  expect(platform.data.collections).toHaveLength(before - 1);

  // Somebody else signs in, who has none.
  await signIn(await context.newPage(), people.brandOwner);
  await expect(page.getByText('您还没有收藏，快去逛逛吧～')).toBeVisible();
});

test('what was taken down can be given up, and whoever had enrolled reads that it is off', async ({
  page,
  platform,
}) => {
  const { publications, collections, users, enrolls } = platform.data;
  const { userId } = users.find(({ phone }) => phone === people.retailer)!;
  const isKept = ({ infoId }: { infoId: string }) =>
    collections.some((row) => row.userId === userId && row.beColId === infoId);
  const kept = publications.find(isKept)!;
  // Set before the page is opened, so the list is already loaded with the changed publication in
  // it.
  kept.infoState = 1;
  await signIn(page, people.retailer);
  await page.goto('/infomodule/myCollection');
  await page.getByRole('tab', { name: '信息' }).click();
  const row = page.locator('app-my-collection .kept', { hasText: kept.infoName });
  await row.getByRole('button', { name: '取消收藏' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(row).toHaveCount(0);
  // Read through platform.data again, which holds even if the removal put a new array in place of
  // the one taken above.
  expect(platform.data.collections.some((one) => one.userId === userId && one.beColId === kept.infoId)).toBe(false);

  const [fair] = publications;
  // A precondition: the first publication must be one in which this user is enrolled, or there
  // would be no card to look for.
  expect(enrolls.some((one) => one.userId === userId && one.infoId === fair.infoId)).toBe(true);
  fair.infoState = 7;
  await page.goto('/infomodule/MgActivityPage');
  const card = page.locator('app-mg-activity article', { hasText: fair.infoName });
  await expect(card).toContainText('已取消');
  await card.click();
  await expect(page.locator('.dock')).not.toContainText('我要报名');
  await expect(page.locator('[appPublicationCard]')).toContainText('已取消');
});

test('what is opened becomes a footprint, and can be bought from there', async ({ page, platform }) => {
  await signIn(page, people.brandOwner);
  await page.goto('/infomodule/myFootprint');
  await expect(page.getByText('您还没有任何足迹，快去逛逛吧～')).toBeVisible();

  const { companyId } = platform.data.users.find(({ phone }) => phone === people.brandOwner)!;
  const onSale = platform.data.items.filter(({ priceMode, itemState }) => priceMode === 3 && itemState === 6);
  // One item of the user's own company and one of another, because only the second may go into the
  // cart.
  const own = onSale.find((item) => item.companyId === companyId)!;
  const other = onSale.find((item) => item.companyId !== companyId)!;
  const [info] = platform.data.publications;
  // The order matters. The own item is opened first and the other one second, and footprints list
  // the newest first, so the other item is found at index 0 and the own one at index 1.
  for (const { itemId } of [own, other]) {
    await page.goto(`/product/productDetail?itemId=${itemId}`);
    // Seeing the loaded page keeps the next navigation from cutting this visit short before it
    // counts as a footprint.
    await expect(page.getByRole('button', { name: '参数' })).toBeVisible();
  }
  await page.goto(`/infomodule/newActivityDetailPage?infoId=${info.infoId}`);
  await expect(page.getByRole('heading', { name: info.infoName }).first()).toBeVisible();

  await page.goto('/infomodule/myFootprint');
  const goods = page.locator('[appKeptGoods]');
  await expect(goods).toHaveCount(2);
  await goods.nth(1).getByRole('button', { name: '加入进货车' }).click();
  await expect(page.getByText('不能购买自己发布的商品')).toBeVisible();
  await goods.first().getByRole('button', { name: '加入进货车' }).click();
  await expect(page.locator('join-ordercard')).toContainText(other.productName);

  await page.goto('/infomodule/myFootprint');
  await page.getByRole('tab', { name: '近一周' }).click();
  await expect(goods).toHaveCount(2);
  // The key has to be missing altogether, which is stricter than being null.
  await expect.poll(() => sent(platform, 'showitembrowsehistory').at(-1)).not.toHaveProperty('specialType');
  await page.getByRole('tab', { name: '信息' }).click();
  await page.getByRole('button', { name: info.infoName }).click();
  await expect(page).toHaveURL(new RegExp(`newActivityDetailPage\\?infoId=${info.infoId}`));
});

test('a follow opens its company, and ends with a slide', async ({ page, platform }) => {
  await signIn(page, people.retailer);
  await page.goto('/infomodule/myAttention');
  const rows = page.locator('app-my-attention ion-item-sliding');
  const brand = rows.filter({ hasText: '杭州锦衣坊服饰有限公司' });
  await expect(brand).toContainText('品牌商');
  await brand.locator('.row').click();
  await expect(page).toHaveURL(/brand-detail\?.*brandId=/);
  await page.goBack();

  // The base for both checks after the slide: the page and the user's stored rows must each have
  // exactly one fewer.
  const count = await rows.count();
  await slide(brand, '取消关注');
  await expect(page.getByText('操作成功')).toBeVisible();
  await expect(rows).toHaveCount(count - 1);
  const { userId } = platform.data.users.find(({ phone }) => phone === people.retailer)!;
  expect(platform.data.concerns.filter((row) => row.userId === userId)).toHaveLength(count - 1);
});

test('enrolments of all kinds are listed, and those of colleagues for who may see them', async ({ page, platform }) => {
  await signIn(page, people.retailer);
  await page.goto('/infomodule/MgActivityPage');
  const cards = page.locator('app-mg-activity article');
  await cards.filter({ hasText: '锦衣坊秋冬订货会' }).getByRole('button', { name: '我的报名' }).click();
  await expect(page).toHaveURL(/promotion-activities-edit-list\?enrollId=.*day=\d/);
  await page.goBack();

  await page.getByRole('tab', { name: '订货组货' }).click();
  // The parts stand in separate elements, so any white space between them is allowed. The number
  // of days depends on when the test runs, hence a digit instead of a value.
  await expect(cards.filter({ hasText: '早秋女装联合订货' })).toContainText(/待付款\s*倒计时: \d天\s*去付款/);
  await expect(cards.filter({ hasText: '夏装清仓组货' })).toContainText(/已取消报名\s*（退款中）\s*已结束\s*删除/);
  await page.getByRole('tab', { name: '平台活动' }).click();
  await expect(cards.filter({ hasText: '春季开店扶持计划' })).toContainText('进行中');
  await page.getByRole('tab', { name: '信息' }).click();
  // What counts here is the request for the enrolments of the company, not a card on the page.
  await expect.poll(() => sent(platform, 'querycompanyinfoenrolls').at(-1)).toMatchObject({ infoType: 3 });
});
