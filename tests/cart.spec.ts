/*
 * Drives the cart page in a browser and compares what it shows with the platform's data. The tests
 * hold the platform's own objects: they shape amounts, minimums and prices before signing in, act
 * on the page, then read the same objects or the order handed over. Cards are found by product
 * name and the pieces of an item are edited in a popup. What is arranged in the data has to stand
 * before the page loads it, except where a test changes the platform behind an open page on
 * purpose.
 */
import type { Page } from '@playwright/test';
import type { Platform } from '../local-platform/server';
import { handedOver, people, signIn, signInHere } from './client';
import { expect, test } from './test';

/**
 * Matches by part of the text, so the product names used in one cart must not contain one another.
 */
const card = (page: Page, name: string) => page.locator('app-truck-item', { hasText: name });
/**
 * A click toggles: marking the same card a second time takes the mark away again.
 */
const mark = (page: Page, name: string) => card(page, name).getByRole('checkbox').click();
const foot = (page: Page) => page.locator('app-order-car-new footer');

/** What the buyer has in the cart on the platform, with the offer of each. */
const cartOf = ({ data }: Platform, phone: string) => {
  // The phone has to belong to a known user. For an unknown one there is nothing to take the id
  // from, and the test stops here.
  const { userId } = data.users.find((user) => user.phone === phone)!;
  // Keeps the order of the platform's list, which is what lets the tests speak of the first or
  // third line.
  const lines = data.truck.filter((line) => line.userId === userId);
  // The line is a shallow copy, but its item and its truckGoodsList are still the platform's
  // objects. Changing those in place reaches the platform, while setting a field of the line
  // itself would not.
  return lines.map((line) => ({ ...line, item: data.items.find(({ itemId }) => itemId === line.itemId)! }));
};

test('a buyer marks items, sees what they cost after coupons, and settles them', async ({ page, platform }) => {
  const [first, , third] = cartOf(platform, people.buyer);
  // A minimum of 3 against the 2 pieces set below, so this item is one short and must block the
  // order.
  Object.assign(first.item, {
    minAmount: 3,
    priceMode: 3,
    priceList: [{ numberLow: 1, numberUp: 99, priceValue: 89 }],
  });
  Object.assign(third.item, {
    minAmount: 1,
    priceMode: 3,
    priceList: [{ numberLow: 1, numberUp: 99, priceValue: 50 }],
  });
  // Cuts the line down to a single kind of piece, so that the amount set next is the amount of the
  // whole item.
  first.truckGoodsList.splice(1);
  first.truckGoodsList[0].goodsAmount = 2;
  third.truckGoodsList.splice(1);
  // 3 pieces at 50 make 150, and the minimum of 1 is met.
  third.truckGoodsList[0].goodsAmount = 3;
  await signIn(page, people.buyer);
  await page.goto('/tabs/order-card-new');
  await expect(foot(page)).toContainText('合计：￥0.00');

  const settle = page.getByRole('button', { name: '结算' });
  // Nothing is marked yet, so the button has to answer with a hint instead of leaving the page.
  await settle.click();
  await expect(page.getByText('您还没有选择任何商品!')).toBeVisible();

  await mark(page, first.item.productName);
  await expect(card(page, first.item.productName)).toContainText('未达到最低起订量 3 件');
  await settle.click();
  await expect(page.getByText('当前订单列表中有商品没有达到起订数!')).toBeVisible();
  // Unmarks the item below its minimum, which would otherwise hold up the order of the third one
  // as well.
  await mark(page, first.item.productName);

  await mark(page, third.item.productName);
  // 150 for the goods less 15 from coupons leaves 135. The same 15 has to turn up in the order
  // below.
  await expect(foot(page)).toContainText('券后合计：￥135.00');
  await expect(foot(page)).toContainText('(还差650.00元免运费)');
  await settle.click();
  await expect(page).toHaveURL(/place-order\/confirm-order/);
  const order = await handedOver(page);
  const [group, ...others] = order.goods;
  // Only one item was marked, so there must be no second group of goods.
  expect(others).toEqual([]);
  // An array has to match in length too, so a further item in the group would fail here.
  expect(group.truckItemList).toMatchObject([{ itemId: third.itemId, price: 50, sumAmount: 3 }]);
  expect(group.truckItemList[0].truckGoodsList).toMatchObject([{ goodsAmount: 3, isChecked: true }]);
  expect(order.couponAmount).toBe(15);

  // Back in the cart everything is as it was left.
  await page.goBack();
  await expect(card(page, third.item.productName).getByRole('checkbox')).toBeChecked();
});

test('what was ordered on another phone is not ordered again from a cart that shows it still', async ({
  page,
  platform,
}) => {
  // The second line stays in the cart. The third is the one that vanishes on the platform.
  const [, { item: kept }, { item, truckId }] = cartOf(platform, people.buyer);
  // With a minimum of 1 the amount can't be what stops this order.
  Object.assign(item, { minAmount: 1, priceMode: 3 });
  await signIn(page, people.buyer);
  await page.goto('/tabs/order-card-new');
  await mark(page, kept.productName);
  await mark(page, item.productName);
  // Done after the page has loaded and both items are marked, so that the page holds a line the
  // platform no longer has. The list is replaced, not edited, and cartOf would read the new one.
  platform.data.truck = platform.data.truck.filter((line) => line.truckId !== truckId);
  await page.getByRole('button', { name: '结算' }).click();
  await expect(page.getByText(`“${item.productName}”已更新，请核对后再结算`)).toBeVisible();
  // The refusal also refreshes the cart: the vanished item goes, while the other keeps its mark
  // and the buyer stays on the page.
  await expect(card(page, item.productName)).toHaveCount(0);
  await expect(card(page, kept.productName).getByRole('checkbox')).toBeChecked();
  await expect(page).toHaveURL(/order-card-new/);
});

test('marked items move to the favourites or are deleted, and the rest of a long cart follows', async ({
  page,
  platform,
}) => {
  const before = cartOf(platform, people.retailer);
  // Lines whose item is in state 7 stay in the cart until the button for invalid goods clears
  // them, so they are counted apart.
  const onSale = before.filter(({ item }) => item.itemState !== 7);
  const [kept, moved, deleted] = onSale.map(({ item }) => item);
  await signIn(page, people.retailer);
  await page.goto('/tabs/order-card-new');
  await page.locator('app-page-header').getByRole('button', { name: '编辑' }).click();
  // Tried with nothing marked first, which must lead to a hint and not to a question.
  await page.getByRole('button', { name: '移到收藏夹' }).click();
  await expect(page.getByText('请选择要操作的商品!')).toBeVisible();

  await mark(page, moved.productName);
  await page.getByRole('button', { name: '移到收藏夹' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(card(page, moved.productName)).toHaveCount(0);
  // The newest favourite is polled for, since the page and the platform's data need not change at
  // the same moment. It has to carry a price along with the item's id.
  await expect
    .poll(() => platform.data.collections.at(-1))
    .toMatchObject({
      beColId: moved.itemId,
      remarks: { showPrice: expect.any(Number) },
    });

  await mark(page, deleted.productName);
  await page.getByRole('button', { name: '删除' }).click();
  await expect(page.getByText('确定要删除吗？')).toBeVisible();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('操作成功')).toBeVisible();
  await expect(card(page, deleted.productName)).toHaveCount(0);
  await expect(card(page, kept.productName)).toBeVisible();

  const cards = page.locator('app-truck-item');
  // Bringing the last card into view makes the cart load more, which puts another card last. The
  // step is repeated until the end is announced, and the short timeout keeps a round without it
  // brief.
  await expect(async () => {
    await cards.last().scrollIntoViewIfNeeded();
    await expect(page.getByText('已显示完所有数据')).toBeVisible({ timeout: 100 });
  }).toPass();
  // One item was moved and one deleted, so two are missing from the full cart, invalid ones still
  // included.
  await expect(cards).toHaveCount(before.length - 2);
  await page.getByRole('button', { name: '清空失效商品' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  // The invalid lines are gone now, which leaves those on sale less the same two.
  await expect(cards).toHaveCount(onSale.length - 2);
  expect(cartOf(platform, people.retailer)).toHaveLength(onSale.length - 2);
});

test('large pictures show one class of the cart, and all again once nothing is left of it', async ({
  page,
  platform,
}) => {
  // Looks in the serialised classes for a list that holds this one name and nothing else, at
  // whatever depth it lies.
  const shirts = cartOf(platform, people.retailer).filter(({ item }) =>
    JSON.stringify(item.goodsClass).includes('["衬衫"]'),
  );
  await signIn(page, people.retailer);
  await page.goto('/tabs/order-card-new');
  await page.getByRole('button', { name: '大图模式' }).click();
  await page.getByRole('button', { name: '统计' }).click();
  await expect(page.getByText(/^均码：\d+件$/)).toBeVisible();

  const cards = page.locator('app-truck-item');
  await page.getByRole('button', { name: '衬衫', exact: true }).click();
  await expect(cards).toHaveCount(shirts.length);
  await page.locator('app-page-header').getByRole('button', { name: '编辑' }).click();
  await page.getByRole('checkbox', { name: '全选' }).click();
  await page.getByRole('button', { name: '删除' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  // Before the deletion the count equals the number of shirts, and a filter left on would then
  // show none. More cards than that means that the other classes are back.
  await expect.poll(() => cards.count()).toBeGreaterThan(shirts.length);
  await expect(page.getByRole('button', { name: '衬衫', exact: true })).toBeHidden();
});

test('the pieces of an item are changed in the popup, and an item without any leaves the cart', async ({
  page,
  platform,
}) => {
  const [first, second] = cartOf(platform, people.buyer);
  for (const { item, truckGoodsList } of [first, second]) {
    Object.assign(item, { priceMode: 3, minAmount: 1, inventoryLimit: 1 });
    // With a single kind of piece left, setting its amount to 0 empties the item.
    truckGoodsList.splice(1);
    truckGoodsList[0].goodsAmount = 1;
  }
  await signIn(page, people.buyer);
  await page.goto('/tabs/order-card-new');
  const popup = page.locator('join-ordercard');
  const change = async ({ item, truckGoodsList }: typeof first, amount: number) => {
    await card(page, item.productName).getByRole('button', { name: '编辑' }).click();
    // The standard of a piece is stored as JSON text, and its colour names the tab to open.
    const { 颜色: colour } = JSON.parse(truckGoodsList[0].productStandard);
    await popup.getByRole('tab', { name: colour }).click();
    // The label contains the present amount, so this works only for a piece that stands at 1, as
    // arranged above.
    await popup.getByRole('button', { name: '修改购买数量 1' }).click();
    await page.locator('ion-alert input').fill(String(amount));
    await page.getByRole('button', { name: '确定', exact: true }).click();
    // At once, while the question still fades and hides the popup from screen readers.
    await popup.getByText('确定修改').click();
  };

  await change(first, 5);
  await expect(card(page, first.item.productName)).toContainText('x5');
  // This is the platform's own list, so the new amount was stored and not merely drawn.
  expect(first.truckGoodsList).toMatchObject([{ goodsAmount: 5 }]);

  await change(second, 0);
  // Chosen by its question, because the alert in which the amount was typed has a button of the
  // same name and may still be fading.
  const sure = page.locator('ion-alert').filter({ hasText: '确定要删除该商品吗？' });
  await sure.getByRole('button', { name: '确定', exact: true }).click();
  await expect(card(page, second.item.productName)).toHaveCount(0);
  // The buyer starts with three lines, and one has left.
  expect(cartOf(platform, people.buyer)).toHaveLength(2);
});

test('a cart is gone with its user, and back when he signs in again', async ({ page, platform }) => {
  await signIn(page, people.buyer);
  await page.goto('/tabs/order-card-new');
  const cards = page.locator('app-truck-item');
  await expect(cards).toHaveCount(3);
  // The popup is left open, so the user is signed out while something lies over the cart.
  await cards.first().getByRole('button', { name: '编辑' }).click();
  await expect(page.locator('join-ordercard')).toBeVisible();
  const [{ userId }] = cartOf(platform, people.buyer);
  // The platform now takes another device for the user's current one, and the page learns of it
  // with its next request.
  platform.data.terminals.set(userId, 'another phone');
  // A push has the messages counted, which the platform refuses.
  await page.evaluate(() => document.dispatchEvent(new CustomEvent('jpush.receiveNotification', { detail: {} })));
  await expect(page).toHaveURL(/\/tabs\/my$/);
  await expect(cards).toHaveCount(0);
  await page.getByRole('button', { name: '去登录' }).click();
  // Going back from the sign-in must leave a usable app, from which the cart is tried again
  // without a user.
  await page.goBack();

  await page.getByRole('tab', { name: '进货车' }).click();
  await expect(page.getByText('你还没有登录，请先登录！')).toBeVisible();
  await page.getByRole('button', { name: '取消' }).click();
  await expect(page.getByText('您还没有登录')).toBeVisible();
  await page.getByRole('button', { name: '去登录' }).click();
  // Signs in on the page already open, since the way back to the cart is part of what is tested.
  await signInHere(page, people.buyer);
  await expect(page).toHaveURL(/\/tabs\/order-card-new$/);
  await expect(cards).toHaveCount(3);
});
