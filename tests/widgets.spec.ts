import { expect, test } from './test';

test.use({ edition: 'showcase' });

test('a list goes on until its end, asks again for a page that failed, and leads back to its top', async ({
  page,
  platform,
  faults,
}) => {
  let isDown = false;
  await page.route(/itemsearch.*pageNum%22%3A3\b/, (route) => (isDown ? route.abort() : route.continue()));
  await page.goto('/list');
  const cards = page.locator('.goods-grid .goods');
  await expect(cards.first()).toBeVisible();

  isDown = true;
  const last = cards.last();
  const again = page.getByRole('button', { name: '加载失败，点击重试' });
  while (!(await again.isVisible())) await last.scrollIntoViewIfNeeded();
  await expect(cards).toHaveCount(20);
  isDown = false;
  await again.click();
  await expect.poll(() => cards.count()).toBeGreaterThanOrEqual(30);

  const pages = platform.requests
    .filter(({ path }) => path.endsWith('itemsearch'))
    .map(({ params }) => params['pageNum']);
  expect(pages.slice(0, 3)).toEqual([1, 2, 3]);
  await page.getByRole('button', { name: '回到顶部' }).click();
  await expect(cards.first()).toBeInViewport();

  await page.getByRole('button', { name: '火星服' }).click();
  await expect(page.getByText('没有数据~')).toBeVisible();
  faults.length = 0;
});

test('the bar of classes keeps the neighbours of the chosen one in view', async ({ page }) => {
  await page.goto('/list');
  const button = (name: string) => page.locator('scoll-selete-bar').getByRole('button', { name, exact: true });
  await button('童装').click();
  await expect(button('半身裙')).toBeInViewport({ ratio: 1 });
  await button('半身裙').click();
  await expect(button('火星服')).toBeInViewport({ ratio: 1 });
  await button('童装').click();
  await expect(button('牛仔')).toBeInViewport({ ratio: 1 });
});

test('the evaluations of an item show their pictures in full', async ({ page, platform }) => {
  const [{ itemId }] = platform.data.evaluations;
  const ofItem = platform.data.evaluations.filter((evaluation) => evaluation.itemId === itemId);
  Object.assign(ofItem[0], { userName: '', phone: '', scoreQuality: 3 });
  platform.data.items = platform.data.items.filter((item) => item.itemId === itemId);
  await page.goto('/list');
  await page.locator('.goods-grid .goods').click();

  const first = page.locator('article').first();
  await expect(first).toContainText('匿名用户');
  await expect(first.locator('ion-icon[name=star]')).toHaveCount(3);
  await page.locator('app-comment-lists app-list-end').scrollIntoViewIfNeeded();
  await expect(page.locator('article')).toHaveCount(ofItem.length);
  await expect(page.locator('app-comment-lists').getByText('已显示完所有数据')).toBeVisible();

  await first.getByRole('button', { name: '查看大图' }).nth(1).click();
  const viewer = page.locator('.pswp');
  // Also over those that have not been near the screen.
  await expect(viewer).toContainText(`2 / ${await page.locator('article .pictures img').count()}`);
  await expect(viewer.locator('img.pswp__img').first()).toHaveJSProperty('naturalWidth', 750);
  await viewer.tap({ position: { x: 180, y: 640 } });
  await expect(viewer).toBeHidden();
});

test('a form takes several values, one reason and a place', async ({ page }) => {
  await page.goto('/form');
  const row = (label: string) => page.locator('.field', { hasText: label });
  const confirm = page.getByRole('button', { name: '确定' });

  await row('风格').click();
  await expect(page.getByRole('button', { name: '甜美', pressed: true })).toBeVisible();
  await page.getByRole('button', { name: '运动' }).click();
  await confirm.click();
  await expect(row('风格')).toContainText('通勤 甜美 运动');

  await row('退款原因').click();
  await page.getByText('发错货').click();
  await confirm.click();
  await expect(row('退款原因')).toContainText('发错货');

  await page.getByRole('button', { name: '浙江省 杭州市 西湖区' }).click();
  await page.locator('ion-picker-column').first().getByText('江苏省').click();
  await expect(page.locator('ion-picker-column').nth(1)).toContainText('苏州市');
  await confirm.click();
  await expect(page.getByText('320000-320100-320101 江苏省-南京市-市辖区')).toBeVisible();
});
