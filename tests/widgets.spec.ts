/*
 * Tries the shared pieces on the showcase's /list and /form pages, without signing in: the endless
 * list, the bar of classes, the evaluations with their picture viewer, and the fields of a form.
 * Data and routes are set up before the page opens, so that its first requests already meet them.
 * The list test then switches its route between failing and working with a flag.
 */
import { expect, test } from './test';

test.use({ edition: 'showcase' });

test('a list goes on until its end, asks again for a page that failed, and leads back to its top', async ({
  page,
  platform,
}) => {
  let isDown = false;
  // The parameters are JSON encoded into the address: %22 is the quotation mark and %3A the colon.
  // The \b keeps page 3 from also matching page 30.
  await page.route(/itemsearch.*pageNum%22%3A3\b/, (route) => (isDown ? route.abort() : route.continue()));
  await page.goto('/list');
  const cards = page.locator('.goods-grid .goods');
  await expect(cards.first()).toBeVisible();

  isDown = true;
  const last = cards.last();
  const again = page.getByRole('button', { name: '加载失败，点击重试' });
  // A locator is looked up anew at each use, so last is whichever card is last by then. Each round
  // can bring in another page, until page 3 fails and the button appears.
  while (!(await again.isVisible())) await last.scrollIntoViewIfNeeded();
  await expect(cards).toHaveCount(20);
  isDown = false;
  await again.click();
  // Two pages gave 20 cards and the third makes 30. The fourth may be there already, so more is
  // allowed.
  await expect.poll(() => cards.count()).toBeGreaterThanOrEqual(30);

  const pages = platform.requests
    .filter(({ path }) => path.endsWith('itemsearch'))
    .map(({ params }) => params['pageNum']);
  // Aborted calls don't reach the platform, so page 3 stands here once, from the retry. A page
  // fetched twice would break the order.
  expect(pages.slice(0, 3)).toEqual([1, 2, 3]);
  await page.getByRole('button', { name: '回到顶部' }).click();
  await expect(cards.first()).toBeInViewport();

  await page.getByRole('button', { name: '火星服' }).click();
  await expect(page.getByText('没有数据~')).toBeVisible();
});

test('the bar of classes keeps the neighbours of the chosen one in view', async ({ page }) => {
  await page.goto('/list');
  const button = (name: string) => page.locator('scoll-selete-bar').getByRole('button', { name, exact: true });
  await button('童装').click();
  // A ratio of 1 wants the whole button in view. The neighbour on one side is checked on the way
  // along the bar, and the one on the other side after coming back.
  await expect(button('半身裙')).toBeInViewport({ ratio: 1 });
  await button('半身裙').click();
  await expect(button('火星服')).toBeInViewport({ ratio: 1 });
  await button('童装').click();
  await expect(button('牛仔')).toBeInViewport({ ratio: 1 });
});

test('the evaluations of an item show their pictures in full', async ({ page, platform }) => {
  const [{ itemId }] = platform.data.evaluations;
  const ofItem = platform.data.evaluations.filter((evaluation) => evaluation.itemId === itemId);
  // filter copies the list but not its entries, so this changes the platform's own data. With
  // neither name nor phone the card shows '匿名用户', and the score of 3 gives three stars.
  Object.assign(ofItem[0], { userName: '', phone: '', scoreQuality: 3 });
  // Leaves a single item, so that the tap on '.goods' below has one target.
  platform.data.items = platform.data.items.filter((item) => item.itemId === itemId);
  await page.goto('/list');
  await page.locator('.goods-grid .goods').click();

  const first = page.locator('app-evaluation-card').first();
  await expect(first).toContainText('匿名用户');
  await expect(first.locator('ion-icon[name=star]')).toHaveCount(3);
  await page.locator('app-comment-lists app-list-end').scrollIntoViewIfNeeded();
  await expect(page.locator('app-evaluation-card')).toHaveCount(ofItem.length);
  await expect(page.locator('app-comment-lists').getByText('已显示完所有数据')).toBeVisible();

  await first.getByRole('button', { name: '查看大图' }).nth(1).click();
  const viewer = page.locator('.pswp');
  // Also over those that have not been near the screen.
  await expect(viewer).toContainText(`2 / ${await page.locator('app-evaluation-card .pictures img').count()}`);
  await expect(viewer.locator('img.pswp__img').first()).toHaveJSProperty('naturalWidth', 750);
  await viewer.tap({ position: { x: 180, y: 640 } });
  await expect(viewer).toBeHidden();
});

test('a form takes several values, one reason and a place, and says what is missing', async ({ page, platform }) => {
  await page.route('**/querystaticdatabykey', async (route) => {
    // Other keys go on to the platform. Of the answer given here, '1000-99999' is offered on the
    // page as '1000+'.
    if (!route.request().postData()?.includes('rang_price_ss')) return route.continue();
    await route.fulfill({ json: { flag: true, data: [{ name: '100-300' }, { name: '1000-99999' }] } });
  });
  await page.goto('/form');
  const row = (label: string) => page.locator('.field', { hasText: label });
  const choose = async (label: string, ...names: string[]) => {
    await row(label).getByRole('button').click();
    for (const name of names) await page.locator('demand-pop').getByText(name, { exact: true }).click();
    await page.getByRole('button', { name: '确定' }).click();
    // Waits until the panel is gone, so that the next choice doesn't meet the old one.
    await expect(page.locator('demand-pop')).toHaveCount(0);
  };

  await page.getByRole('button', { name: '提交审核' }).click();
  await expect(page.getByText('请选择完整的省/市/区!')).toBeVisible();
  const red = 'rgb(237, 72, 97)';
  for (const label of ['所在地区', '营业执照', '产品图片'])
    await expect(row(label).locator('label')).toHaveCSS('color', red);
  await expect(row('风格').locator('label')).not.toHaveCSS('color', red);

  // The field starts with '通勤' and '甜美'. Tapping '甜美' takes it away and '运动' is added, which
  // leaves '通勤 运动'.
  await choose('风格', '甜美', '运动');
  await expect(row('风格')).toContainText('通勤 运动');
  await choose('价位段', '1000+');
  await choose('合作方式', '联营', '代理');
  await choose('业务类型', '咨询', '物流');
  await choose('原因', '发错货');
  await choose('原因', '不想要了');

  await row('所在地区').getByRole('button').click();
  // Repeats tap and check together, because a tap during the turning may miss. The short timeout
  // inside ends a failed try early enough for another.
  await expect(async () => {
    // The wheels still turn to what is chosen when they open.
    await page.locator('ion-picker-column').first().getByText('江苏省').click();
    await expect(page.locator('ion-picker-column').nth(1)).toContainText('苏州市', { timeout: 2000 });
  }).toPass();
  await page.getByRole('button', { name: '确定' }).click();
  // '苏州市' above only showed that the cities of the province had come. The second and third wheels
  // weren't touched and stand on '南京市' and '市辖区'.
  await expect(row('所在地区')).toContainText('江苏省 南京市 市辖区');
  await expect(row('所在地区').locator('label')).not.toHaveCSS('color', red);
  expect(platform.requests.some(({ path }) => path.endsWith('getuploadaccess'))).toBe(false);
});
