/*
 * Exercises the join-ordercard popup that /ordering opens, both for a new purchase and for
 * changing what is already in the cart. The helpers find a row by its size within the colour tab
 * that is chosen at the moment, so a test has to choose the colour first. What the popup shows is
 * then compared with the platform's cart, with the requests it recorded, or with what was handed
 * over to the confirmation page. The cart tests rewrite lines of platform.data.truck before
 * signing in and later read the same objects to see what a save did.
 */
import type { Page } from '@playwright/test';
import { cutLine, handedOver, people, pressBack, signIn } from './client';
import { expect, test } from './test';

test.use({ edition: 'showcase' });

const popup = (page: Page) => page.locator('join-ordercard');
/** The row of a combination, with its buttons. */
const row = (page: Page, size: string) =>
  popup(page)
    .getByRole('listitem')
    .filter({ has: page.getByRole('button', { name: size, exact: true }) });

/**
 * Acts on the colour tab that is open. It waits for the alert to disappear, because the next tap
 * would otherwise land on the alert instead of the popup.
 */
async function typeCount(page: Page, size: string, count: string) {
  await row(page, size).getByRole('button', { name: '修改购买数量' }).click();
  await page.locator('ion-alert input').fill(count);
  await page.locator('ion-alert').getByRole('button', { name: '确定' }).click();
  await expect(page.locator('ion-alert')).toHaveCount(0);
}

test('a buyer fills a grid of colours and sizes, and puts it into the cart at the price of its tier', async ({
  page,
  platform,
}) => {
  await signIn(page, people.buyer);
  await page.goto('/ordering?offer=十二色基础款圆领T恤');
  const add = popup(page).getByRole('button', { name: '加入进货车' });
  // A click count of 4 sends four clicks in a row, which takes S from 0 to 4.
  await row(page, 'S').getByRole('button', { name: '增加' }).click({ clickCount: 4 });
  await popup(page).getByRole('tab', { name: '炭灰' }).click();
  await typeCount(page, '4XL', '46');
  await expect(popup(page).getByRole('tab')).toContainText(['砖红 4', '雾蓝']);
  // The tier is chosen by the total over all colours: 4 + 46 = 50 pieces, and 50 × 62.00 =
  // 3,100.00.
  await expect(popup(page)).toContainText('共50件 ×￥62.00= ￥3,100.00');

  await add.click();
  // The minimum holds for each colour apart from the total: 4 pieces of 砖红 are too few although
  // the grid has 50.
  await expect(page.locator('ion-alert')).toContainText('下列规格未达起订量砖红      4');
  await expect(page.locator('ion-alert')).toBeVisible();
  // The phone's back button answers the alert and leaves the popup.
  await pressBack(page);
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await popup(page).getByRole('tab', { name: '砖红' }).click();
  // One more piece in another size brings 砖红 to 5, which is accepted, so sizes of a colour count
  // together.
  await row(page, 'M').getByRole('button', { name: '增加' }).click();
  // The double tap may add the goods just once; the single cart line and its exact counts below
  // would show a second adding.
  await add.dblclick();
  await expect(page.getByText('已加入订货车')).toBeVisible();
  await expect(popup(page)).toHaveCount(0);

  const item = platform.data.items.find(({ productName }) => productName === '十二色基础款圆领T恤')!;
  const lines = platform.data.truck.filter(({ itemId }) => itemId === item.itemId);
  expect(lines).toHaveLength(1);
  expect(lines[0].truckGoodsList.map(({ productStandard, goodsAmount }) => [productStandard, goodsAmount])).toEqual([
    ['{"颜色":"砖红","尺码":"S"}', 4],
    ['{"颜色":"砖红","尺码":"M"}', 1],
    ['{"颜色":"炭灰","尺码":"4XL"}', 46],
  ]);
  const sent = platform.requests.find(({ path }) => path.endsWith('addordertruck'))!;
  expect(sent.params).toMatchObject({ itemCompanyId: item.companyId, goodsClass: '连衣裙', refreshDateFlag: true });
});

test('a buyer orders at once with the best coupons, and finds the choice again on the way back', async ({ page }) => {
  await signIn(page, people.buyer);
  await page.goto('/ordering?offer=可选长度西装裤');
  const button = (name: string) => popup(page).getByRole('button', { name, exact: true });
  await expect(popup(page)).toContainText('已售罄');
  // Only the size is chosen here. Colour and length stay as the popup has preset them, 藏青 and 九分.
  await button('L').click();
  await button('增加').click({ clickCount: 3 });
  await popup(page).getByText('查看加购详情').click();
  await expect(popup(page).getByRole('row', { name: '藏青 L 九分 102.00 3 306.00' })).toBeVisible();
  await button('关闭').last().click();
  await button('立即订购').click();

  await expect(page).toHaveURL(/confirm-order/);
  const {
    goods: [group],
    couponAmount,
  } = await handedOver(page);
  // The line carries 98 as its price while the chosen combination costs 102. The sum follows the
  // combination: 3 × 102 = 306, not 3 × 98 = 294.
  expect(group.truckItemList[0]).toMatchObject({
    price: 98,
    sumAmount: 3,
    sumPrice: 306,
    truckGoodsList: [{ productStandard: '{"颜色":"藏青","尺码":"L","长度":"九分"}', goodsAmount: 3, price: 102 }],
  });
  expect(couponAmount).toBe(25);
  await page.goBack();
  await expect(popup(page)).toContainText('共3件 ￥306.00');
});

test('an item in the cart is changed, also when a save breaks off half-way, or deleted', async ({ page, platform }) => {
  const [changed, deleted] = platform.data.truck;
  for (const [line, size] of [[changed, 'S'] as const, [deleted, 'M'] as const]) {
    const { itemStandard } = platform.data.items.find(({ itemId }) => itemId === line.itemId)!;
    // Gives the line one row for each colour of its item, all in the same size, with counts rising
    // from 1. Two colours in S become rows S0 and S1 with 1 and 2 pieces, which the tabs show
    // later.
    line.truckGoodsList = (JSON.parse(itemStandard).颜色 as string[]).map((colour, row) => ({
      ...line.truckGoodsList[0],
      goodsRowId: `${size}${row}`,
      productStandard: JSON.stringify({ 颜色: colour, 尺码: size }),
      goodsAmount: row + 1,
    }));
  }
  await signIn(page, people.buyer);
  await page.goto('/ordering');
  const open = ({ itemId }: typeof changed) =>
    page.getByRole('button', { name: platform.data.items.find((item) => item.itemId === itemId)!.productName }).click();
  const save = popup(page).getByRole('button', { name: '确定修改' });

  await open(changed);
  await expect(popup(page).getByRole('tab')).toHaveText(['玫红 1', '炭灰 2']);
  // The edits that follow need three kinds of write: S of the first colour goes from 1 to 4, S of
  // the second is taken out, and M of the second comes in with 3.
  await typeCount(page, 'S', '4');
  await popup(page).getByRole('tab', { name: '炭灰' }).click();
  await typeCount(page, 'S', '');
  await typeCount(page, 'M', '3');
  // Fails the deletion once, after the change has already gone through. The second save then has
  // to carry on from there.
  await page.route('**/delgoodsrow', (route) => route.abort(), { times: 1 });
  await save.click();
  await expect(page.getByText('操作失败!')).toBeVisible();
  await save.click();
  await expect(popup(page)).toHaveCount(0);
  const writes = platform.requests.map(({ path }) => path.split('/').at(-1)!);
  // The aborted deletion never reached the platform. A change sent again by the second save would
  // stand here twice.
  expect(writes.filter((path) => /^(changegoodsamont|delgoodsrow|addordertruck)$/.test(path))).toEqual([
    'changegoodsamont',
    'delgoodsrow',
    'addordertruck',
  ]);
  expect(changed.truckGoodsList.map(({ productStandard, goodsAmount }) => [productStandard, goodsAmount])).toEqual([
    ['{"颜色":"玫红","尺码":"S"}', 4],
    ['{"颜色":"炭灰","尺码":"M"}', 3],
  ]);
  // The page that opened the popup is told of the whole edit, one entry of each kind, although it
  // took two saves.
  const told = JSON.parse(await page.locator('#outcome').innerText());
  expect([told.change.length, told.delete.length, told.add.length]).toEqual([1, 1, 1]);

  await open(deleted);
  // With the rows of both colours at 0 nothing is left to save, so the popup asks first and then
  // deletes the whole line.
  await typeCount(page, 'M', '0');
  await popup(page).getByRole('tab', { name: '炭灰' }).click();
  await typeCount(page, 'M', '0');
  await save.click();
  await page.locator('ion-alert').getByRole('button', { name: '确定' }).click();
  await expect(page.locator('#outcome')).toHaveText('"delete"');
  // Compares by identity, so it is this very line that must be gone.
  expect(platform.data.truck).not.toContain(deleted);
});

test('an edit whose answer was lost leaves in the cart what it says by now', async ({ page, platform }) => {
  const [{ itemId, truckGoodsList }] = platform.data.truck;
  const { itemStandard, productName } = platform.data.items.find((item) => item.itemId === itemId)!;
  const [colour] = JSON.parse(itemStandard).颜色 as string[];
  Object.assign(truckGoodsList[0], { productStandard: JSON.stringify({ 颜色: colour, 尺码: 'S' }), goodsAmount: 1 });
  // Shortened in place, because this array belongs to the platform's cart and is read again at the
  // end.
  truckGoodsList.splice(1);
  await signIn(page, people.buyer);
  await page.goto('/ordering');
  await page.getByRole('button', { name: productName }).click();
  const save = popup(page).getByRole('button', { name: '确定修改' });
  await typeCount(page, 'M', '4');
  await cutLine(page, 'addordertruck');
  await save.click();
  await expect(page.getByText('网络异常，可能已经提交成功，请稍后再试')).toBeVisible();
  // The context has to be online again before the second save can get through.
  await page.context().setOffline(false);
  await typeCount(page, 'M', '6');
  await save.click();
  await expect(popup(page)).toHaveCount(0);
  // M is there once, with the later count. A blind second adding would leave another row, or 4 + 6
  // = 10 pieces.
  expect(truckGoodsList.map(({ goodsAmount }) => goodsAmount)).toEqual([1, 6]);
});
