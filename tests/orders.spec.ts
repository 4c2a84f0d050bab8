/*
 * Follows orders through their list, their own page, the cashier and the confirmation page, mostly
 * as the individual buyer and once as a seller. ordersIn picks orders straight out of the
 * platform's data, and since these are the platform's own objects, a test can change one behind
 * the client's back or read from it what a tap has done. openList signs in and opens the list at a
 * state; from there the tests tap cards, go back, and check both the screen and the recorded
 * requests. Several hold an answer back or cut the line to fix the order of events.
 */
import type { Locator, Page } from '@playwright/test';
import { demoPassword } from '../local-platform/data/users';
import type { Platform } from '../local-platform/server';
import { button } from './asking';
import { cutLine, holdBack, people, signIn, tapNotification } from './client';
import { expect, test } from './test';

/**
 * A card's accessible name is the order id, so one order can be found whatever its state or place
 * in the list.
 */
const card = (page: Page, orderId: string): Locator => page.getByRole('article', { name: orderId });
/** A button on the page of an order: the cards below it have the same ones. */
const inDetail = (page: Page, name: string): Locator =>
  page.locator('app-order-detail').getByRole('button', { name, exact: true });
/**
 * The exact name matters, because by default a name also matches as a part of a longer one.
 */
const tab = (page: Page, name: string): Locator => page.getByRole('tab', { name, exact: true });

/** The orders of the individual buyer in a state, the latest first. */
const ordersIn = ({ data }: Platform, state: number) => {
  const { userId } = data.users.find(({ phone }) => phone === people.buyer)!;
  // The filter makes a new array, so sorting leaves the platform's own order of records alone. The
  // elements are still its records: setting orderState on one changes what the client is told
  // next. The dates are compared as text.
  return data.orders
    .filter((order) => order.userId === userId && Number(order.orderState) === state)
    .sort((one, other) => other.buyDate.localeCompare(one.buyDate));
};

/**
 * Takes the state as the text of its tab, which has to be encoded for the address.
 */
async function openList(page: Page, state: string): Promise<void> {
  await signIn(page, people.buyer);
  await page.goto(`/my-order/order-list?state=${encodeURIComponent(state)}`);
}

/**
 * Expects the cashier to be open already, and goes through the Alipay dialog to a payment that
 * succeeds.
 */
async function pay(page: Page): Promise<void> {
  await page.getByRole('radio', { name: '支付宝支付' }).click();
  await page.getByRole('button', { name: '立即支付', exact: true }).click();
  await page.getByRole('dialog', { name: '支付宝' }).getByRole('button', { name: '确认付款' }).click();
}

test('an order is paid later, from its card or its page', async ({ page, platform }) => {
  // Picked once at the start, so both stay at hand after their state has changed.
  const [order, other] = ordersIn(platform, 1);
  await openList(page, '待付款');
  await card(page, order.orderId).getByRole('button', { name: '去付款' }).click();
  await pay(page);
  await expect(page).toHaveURL(/\/my-order\/order-list/);
  await expect(card(page, order.orderId)).toContainText('待发货');
  expect(order.orderState).toBe(2);

  await tab(page, '待付款').click();
  // Wait for the other card first. While the list is still loading it has no cards, and the check
  // for absence after this would pass for nothing.
  await expect(card(page, other.orderId)).toBeVisible();
  await expect(card(page, order.orderId)).toHaveCount(0);

  await card(page, other.orderId).locator('.goods-row').first().click();
  await inDetail(page, '去付款').click();
  await pay(page);
  await expect(page.getByRole('heading', { name: '待卖方发货' })).toBeVisible();
  // The cashier is gone, and the order is there once.
  await page.goBack();
  await expect(tab(page, '待付款')).toHaveAttribute('aria-selected', 'true');
  await expect(card(page, other.orderId)).toHaveCount(0);
});

test('an order that was paid on another phone meanwhile says so behind the cashier', async ({ page, platform }) => {
  const [order] = ordersIn(platform, 1);
  await openList(page, '待付款');
  // Registered before the tap, because an answer that comes earlier than the wait would be missed.
  const known = page.waitForResponse(/queryitemorderdetailstoapp/);
  await card(page, order.orderId).getByRole('button', { name: '去付款' }).click();
  await known;
  // Changed only after the cashier has read the order. Any sooner, and it would learn of the
  // payment while opening, and the refusal at the tap would not be reached.
  order.orderState = 2;
  await page.getByRole('button', { name: '立即支付', exact: true }).click();
  await expect(page.getByText('请勿重复付款')).toBeVisible();
  await page.goBack();
  await expect(card(page, order.orderId)).toHaveCount(0);
});

test('what lapsed goes back into the cart, is ordered again and deleted', async ({ page, platform }) => {
  const order = ordersIn(platform, 5).find(({ cancelReason }) => cancelReason === '超期未付款')!;
  const { userId } = order;
  // Looks into the cart anew at each call, so it can be asked after the tap.
  const inCart = () => platform.data.truck.filter((line) => line.userId === userId).map(({ itemId }) => itemId);
  // An order can have several rows of the same item; the set keeps each item once.
  const items = [...new Set(order.orderRowList.map(({ itemId }) => itemId))];
  // Enough to cover the whole sum, so submitting the order leads straight to the paid order and
  // not to the cashier.
  platform.data.users.find((user) => user.userId === userId)!.assets.amount = 100_000;
  await openList(page, '全部');
  await card(page, order.orderId).getByRole('button', { name: '加入进货车' }).click();
  await expect(page.getByText('已加入订货车')).toBeVisible();
  // Other things may lie in the cart too; only the items of this order have to be among them.
  expect(inCart()).toEqual(expect.arrayContaining(items));

  await card(page, order.orderId).getByText(order.orderRowList[0].itemName).first().click();
  await expect(page.getByRole('heading', { name: '订单关闭' })).toBeVisible();
  await inDetail(page, '重新提交').click();
  await expect(page).toHaveURL(/\/place-order\/confirm-order\?.*fromwhere=orderDetail/);
  // The latest such request counts, as earlier steps may have asked for coupons as well.
  const coupons = platform.requests.findLast(({ path }) => path.endsWith('getavailablecoupon'))!;
  expect(coupons.params).toMatchObject({ couponType: 1 });
  for (const { itemName } of order.orderRowList) {
    await expect(page.locator('app-confirm-order').getByText(itemName).first()).toBeVisible();
  }
  // His balance pays it, and he sees the new order.
  await page.getByRole('button', { name: '提交订单' }).click();
  await expect(page.getByRole('heading', { name: '待卖方发货' })).toBeVisible();
  await page.goBack();

  await inDetail(page, '删除订单').click();
  await button(page, '确认').click();
  await expect(page).toHaveURL(/\/my-order\/order-list/);
  await expect(card(page, order.orderId)).toHaveCount(0);
  // Noted on the order for the buyer alone; the seller is not in the list.
  expect(order.deletedBy).toEqual(['buyer']);
});

test('the page of an order that a notification has opened stays when another one is deleted late', async ({
  page,
  platform,
}) => {
  const [closed] = ordersIn(platform, 5);
  const [other] = ordersIn(platform, 2);
  await openList(page, '全部');
  await card(page, closed.orderId).locator('.goods-row').first().click();
  // The deletion is caught before it is confirmed, so that the notification can open another page
  // while its answer is still due.
  const deletion = await holdBack(page, 'delorder');
  await inDetail(page, '删除订单').click();
  await button(page, '确认').click();
  // Resolves once the deletion has been requested. Opening the notification before that would not
  // test a late answer.
  const goOn = await deletion.asked;
  await tapNotification(page, 'OrderDetailPage', { orderId: other.orderId });
  await expect(page.getByRole('heading', { name: '待卖方发货' })).toBeVisible();
  await goOn();
  const done = page.getByText('删除成功');
  await expect(done).toBeVisible();
  // Seeing the message come and go gives a wrong navigation time to happen before the heading is
  // checked again.
  await expect(done).toBeHidden();
  await expect(page.getByRole('heading', { name: '待卖方发货' })).toBeVisible();
});

test('what of a lapsed order finds no room in the cart is told after the rest has gone there', async ({
  page,
  platform,
}) => {
  const order = ordersIn(platform, 5).find(({ cancelReason }) => cancelReason === '超期未付款')!;
  const [first] = order.orderRowList;
  const other = platform.data.items.find(({ itemId }) => itemId !== first.itemId)!;
  // Two rows with different items, so that one can be taken and the other refused. The second is a
  // copy of the first with another item, name and row id.
  order.orderRowList = [first, { ...first, itemId: other.itemId, itemName: other.productName, rowId: 'other' }];
  // Tells the two requests apart by the item id in their body: the other item is answered with the
  // error of a full cart, the first goes on to the platform.
  await page.route('**/addordertruck', (route) =>
    route.request().postData()!.includes(other.itemId)
      ? route.fulfill({ json: { flag: false, data: { errorCode: 'truck_rowoverflow_error_busi' } } })
      : route.continue(),
  );
  // A text that no tab has marks none, and the platform gets no filter.
  await openList(page, '其它');
  await expect(page.locator('app-order-list').getByRole('tab', { selected: true })).toHaveCount(0);
  await card(page, order.orderId).getByRole('button', { name: '加入进货车' }).click();
  await expect(page.getByText('已加入订货车')).toBeVisible();
  await expect(page.getByText('订货车已满！')).toBeVisible();
  const list = platform.requests.findLast(({ path }) => path.endsWith('querymyorderlist'))!;
  // The parameter has to be missing altogether; an unknown state sent along could empty the list.
  expect(list.params).not.toHaveProperty('orderState');
});

test('back from all orders lies the page that led to them, also after one was made anew', async ({
  page,
  platform,
}) => {
  const order = ordersIn(platform, 5).find(({ cancelReason }) => cancelReason === '超期未付款')!;
  // He has something left to pay.
  platform.data.users.find(({ userId }) => userId === order.userId)!.assets.amount = 0;
  await signIn(page, people.buyer);
  await page.goto('/tabs/my');
  await page.getByText('全部订单').click();
  // The new order is made from the card, so the confirmation page and the cashier come to lie
  // above the list.
  await card(page, order.orderId).getByRole('button', { name: '重新提交' }).click();
  await page.getByRole('button', { name: '提交订单' }).click();
  await expect(page).toHaveURL(/spot-payment/);
  // Ionic keeps the pages below in the document, each with a back button of its own, so the
  // locator is tied to the page on top.
  await page.locator('app-spot-payment').getByRole('button', { name: '返回' }).click();
  await expect(tab(page, '全部')).toHaveAttribute('aria-selected', 'true');
  await page.locator('app-order-list').getByRole('button', { name: '返回' }).click();
  // Neither the confirmation page nor the cashier may turn up on this way back.
  await expect(page).toHaveURL(/\/tabs\/my$/);
});

test('an address without its record leads back', async ({ page }) => {
  await signIn(page, people.buyer);
  await page.goto('/my-order/order-list');
  // Each of these pages needs a record that is handed over beforehand. None is here, so the number
  // in the address points to nothing, as with an old link.
  for (const path of ['my-order/order-cancel', 'my-order/confirm-receipt', 'place-order/spot-payment']) {
    await page.goto(`/${path}?orderData=1`);
    await expect(page).toHaveURL(/\/tabs\/index$/);
  }
});

test('the way back from a shared item ends on no order without its id, and asks no visitor for one', async ({
  page,
  platform,
}) => {
  const [{ itemId }] = platform.data.items;
  // The path of an order's page without the orderId it needs. Following it as it stands would open
  // a page that has no order to show.
  const backHref = '/my-order/order-detail';
  const link = `/product/productDetail?${new URLSearchParams({ itemId, backHref })}`;
  const comesHome = async () => {
    await page.goto(link);
    await page.getByRole('button', { name: '返回' }).click();
    await expect(page).toHaveURL(/\/tabs\/index$/);
    await expect(page.locator('ion-alert')).toHaveCount(0);
  };
  // The visitor goes first, because the sign-in after it would hold for the rest of the test.
  await comesHome();
  await signIn(page, people.buyer);
  await comesHome();
});

test('several orders are received together, with the password', async ({ page, platform }) => {
  const [pressed, other] = ordersIn(platform, 3);
  await openList(page, '待收货');
  await card(page, pressed.orderId).getByRole('button', { name: '确认收货' }).click();
  const waiting = (orderId: string) => page.getByRole('checkbox', { name: orderId });
  // The order whose button was tapped is ticked from the start; the other has to be added by hand.
  await expect(waiting(pressed.orderId)).toBeChecked();
  await waiting(other.orderId).click();
  await page.locator('ion-modal').getByRole('button', { name: '确认收货' }).click();

  const password = page.getByLabel('请输入用户密码');
  await expect(button(page, '提交')).toBeDisabled();
  await password.fill('wrong');
  await button(page, '提交').click();
  await expect(page.getByText('密码错误，请重新输入')).toBeVisible();
  // What was typed stays in the field, so a slip can be corrected without typing it all again.
  await expect(password).toHaveValue('wrong');
  await password.fill(demoPassword);
  // Without a line the list below isn't asked for: that it can't be had would take the place of what he reads.
  await cutLine(page, 'confirmgoodsreceiptarray');
  await button(page, '提交').click();
  await expect(page.getByText('网络异常，可能已经提交成功，请稍后再试')).toBeVisible();
  // As long as the outcome is unknown, both orders have to stay in the list.
  await expect(page.locator('app-order-card')).toHaveCount(2);
  await page.context().setOffline(false);
  await button(page, '提交').dblclick();
  await expect(page.getByText('您还没有相关的订单')).toBeVisible();
  expect([pressed.orderState, other.orderState]).toEqual([4, 4]);
  const sent = platform.requests.filter(({ path }) => path.endsWith('confirmgoodsreceiptarray'));
  // Three taps with the right password make two requests: one on the line that was cut, and one
  // for the double tap. The wrong password never got as far as this call. Each request carries
  // both ids, the tapped order first.
  expect(sent.map(({ params }) => params['orderIdArray'])).toEqual([
    [pressed.orderId, other.orderId],
    [pressed.orderId, other.orderId],
  ]);
});

test('a seller finds a new order by a keyword, and sees who has ordered', async ({ page, platform }) => {
  // These are the buyer's orders; the test relies on the latest one having been placed with the
  // seller who signs in next.
  const [order] = ordersIn(platform, 2);
  await signIn(page, people.studioOwner);
  await page.goto('/my-order/seller-order-list');
  await tab(page, '待发货').click();
  await expect(card(page, order.orderId)).toContainText('待发货');
  await page.getByPlaceholder('请输入关键字').fill(order.orderId);
  await button(page, '搜索').click();
  // Waits until the search has taken effect. The order was already in the list before, so its card
  // alone would prove nothing.
  await expect(page.locator('app-order-card')).toHaveCount(1);
  await card(page, order.orderId).getByRole('button', { name: people.buyer }).click();
  await expect(page.getByText('买家信息')).toBeVisible();
  // The buyer's details lie over the list and have to go before the card can be tapped.
  await button(page, '关闭').click();
  await card(page, order.orderId).getByText(order.orderRowList[0].itemName).first().click();
  await expect(page.locator('app-order-detail').getByText('麻烦发顺丰')).toBeVisible();
  await inDetail(page, '发货').click();
  await expect(page).toHaveURL(/\/my-order\/order-delivery\?orderId=\d+&spliceIndex=0/);
});
