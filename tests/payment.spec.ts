/*
 * Takes orders through the cashier at /place-order/spot-payment, and a course through the payment
 * page that another page opens. openCashier hands the orders over first and then opens the address
 * that refers to them. The tests answer simulated WeChat and Alipay dialogs, and compare
 * platform.data.payments and the recorded requests with what was tapped. Many of them are about
 * timing: double taps, a reload in the middle of a payment, an order paid elsewhere, or an answer
 * that arrives after the user has left.
 */
import type { Page } from '@playwright/test';
import type { Platform } from '../local-platform/server';
import { answer, ask } from './asking';
import { asked, handOver, holdBack, people, pressBack, signIn } from './client';
import { expect, test } from './test';

/** The user's orders that wait for his money: the small one first, then one that can be paid by bank transfer. */
const unpaid = ({ data }: Platform, phone = people.buyer) => {
  // Filters anew at each call and returns the platform's own orders. An order set to state 2 is
  // therefore missing from the next result, while a test that already holds it sees its changes.
  const { userId } = data.users.find((user) => user.phone === phone)!;
  return data.orders.filter((order) => order.userId === userId && order.orderState === 1);
};

/**
 * The orders have to be handed over before the page opens, because the address carries only their
 * key, 1. The road holds further parameters, such as the page the user came from, which decide
 * where he goes afterwards.
 */
async function openCashier(page: Page, orders: object[], road: Record<string, string> = {}) {
  await handOver(page, '1', orders);
  await page.goto(`/place-order/spot-payment?${new URLSearchParams({ orderData: '1', ...road })}`);
}

/**
 * The WeChat dialog has a button with the same name, so this can match two buttons while that
 * dialog is open.
 */
const pay = (page: Page) => page.getByRole('button', { name: '立即支付', exact: true });
const wechat = (page: Page) => page.getByRole('dialog', { name: '微信' });
const alipay = (page: Page) => page.getByRole('dialog', { name: '支付宝' });
const flags = (page: Page) =>
  page.evaluate(() => {
    // Read inside the browser. A key that was never set is undefined, which toEqual treats like a
    // missing one, so an expected object that leaves it out also checks that it isn't set.
    const { shouldRefreshList, refreshDetail, refreshIndex } = sessionStorage;
    return { shouldRefreshList, refreshDetail, refreshIndex };
  });

// Signs in before each test, including those of the nested group.
test.beforeEach(({ page }) => signIn(page, people.buyer));

test('an order is paid once, whatever is tapped', async ({ page, platform }) => {
  const [order] = unpaid(platform);
  await openCashier(page, [order], { fromwhere: 'orderDetail', sourcePage: 'OrderDetailPage', refreshIndex: '0' });
  await expect(page.getByRole('radio', { name: '支付宝支付' })).toBeVisible();
  // The small order is not offered the bank transfer.
  await expect(page.getByText('银行转账')).toHaveCount(0);

  await page.getByRole('radio', { name: '支付宝支付' }).click();
  // Two quick taps, but the platform may be asked once; the count after the dialog proves it.
  await pay(page).dblclick();
  await alipay(page).getByRole('button', { name: '取消' }).click();
  await expect(page.getByText('您取消了支付!')).toBeVisible();
  expect(asked(platform, 'payfororder')).toHaveLength(1);

  await page.getByRole('radio', { name: '微信支付' }).click();
  await pay(page).click();
  await wechat(page).getByRole('button', { name: '支付失败' }).click();
  await expect(page.getByText('支付失败!')).toBeVisible();
  // Neither the cancelled nor the failed attempt may leave a payment behind.
  expect(platform.data.payments).toEqual([]);

  await pay(page).dblclick();
  await wechat(page).getByRole('button', { name: '立即支付' }).click();
  await expect(page.getByText('支付成功!')).toBeVisible();
  // Impatient: the order comes in the place of the cashier all the same, and once.
  await pay(page).click({ force: true });
  await page.getByRole('button', { name: '返回' }).click();
  await expect(page).toHaveURL(new RegExp(`/my-order/order-detail\\?orderId=${order.orderId}$`));
  expect(platform.data.payments).toEqual([{ payIds: expect.any(String), amount: order.dealPrice }]);
  // One request for each attempt: cancelled in Alipay, failed in WeChat, paid in WeChat. The
  // double taps and the impatient tap add none.
  expect(asked(platform, 'payfororder')).toHaveLength(3);
  expect(order.orderState).toBe(2);
  expect(await flags(page)).toEqual({ refreshDetail: 'Y', refreshIndex: '0' });
  // Leaves time for a delayed step of the cashier that would move the user on a second time.
  await page.waitForTimeout(1600);
  await expect(page).toHaveURL(/order-detail/);

  // From an old card of a list: the platform knows better.
  await openCashier(page, [order]);
  await expect(page.getByText('订单已付款或已关闭，请勿重复付款')).toBeVisible();
  await expect(page).toHaveURL(/order-list/);
});

test('whoever pays in an app for which the phone throws the client away finds his order', async ({
  page,
  platform,
}) => {
  const [order] = unpaid(platform);
  await openCashier(page, [order], { fromwhere: 'orderDetail', sourcePage: 'OrderDetailPage', refreshIndex: '0' });
  await pay(page).click();
  await expect(wechat(page)).toBeVisible();
  // Paid while the dialog was open. The reload then throws away all that the client had in memory,
  // so the outcome can only come from the platform.
  order.orderState = 2;
  await page.reload();
  await expect(page.getByText('订单已付款或已关闭，请勿重复付款')).toBeVisible();
  await expect(page).toHaveURL(new RegExp(`/my-order/order-detail\\?orderId=${order.orderId}$`));
  await expect(page.getByRole('heading', { name: '待卖方发货' })).toBeVisible();

  // The same with the deposit of a transfer.
  const [large] = unpaid(platform);
  // The first order has been paid and has dropped out of the unpaid ones, so the first of those is
  // now the one that allows a transfer.
  await openCashier(page, [large]);
  await page.getByRole('radio', { name: '银行转账' }).click();
  await pay(page).click();
  await page.getByRole('button', { name: '支付定金' }).click();
  await expect(wechat(page)).toBeVisible();
  // Marks the deposit as paid on the platform's side, again without a word to the client.
  large.payRecord[0].payState = 4;
  await page.reload();
  await expect(page.getByText('定金已支付，请完成银行转账')).toBeVisible();
  await expect(page.getByRole('article', { name: large.orderId })).toContainText('转账后上传回单');
});

test('whoever comes back to the cashier learns that his order is paid by now, also on a slow line', async ({
  page,
  platform,
}) => {
  const [, order] = unpaid(platform);
  await openCashier(page, [order]);
  await page.getByRole('radio', { name: '银行转账' }).click();
  await pay(page).click();
  const deposit = page.getByRole('button', { name: '支付定金' });
  // The button is enabled only once the order's details have arrived. Waiting for it makes sure
  // that the request held back next is the new one, made on the way back.
  await expect(deposit).toBeEnabled();
  order.orderState = 2;
  const look = await holdBack(page, 'queryitemorderdetailstoapp');
  await pressBack(page);
  const goOn = await look.asked;
  // The page goes at once and doesn't wait for the answer, which is still held.
  await expect(deposit).toHaveCount(0);
  await goOn();
  await expect(page.getByText('订单已付款或已关闭，请勿重复付款')).toBeVisible();
  await expect(page).toHaveURL(/order-list/);
});

test('nobody is asked for money for a page that he has left', async ({ page, platform }) => {
  const orders = unpaid(platform);
  // Becomes a function that lets the request go on. Until it is called, the request hangs and the
  // user has time to leave.
  const held = new Promise<() => Promise<void>>((hold) => {
    void page.route('**/payfororder', (route) => hold(() => route.continue()));
  });
  await openCashier(page, orders, { sourcePage: 'ConfirmOrderPage' });
  // Both orders are paid together, so the cashier has to show the sum of their prices.
  const sum = orders.reduce((sum, { dealPrice }) => sum + dealPrice, 0);
  await expect(page.locator('.dock')).toContainText(sum.toLocaleString('en', { minimumFractionDigits: 2 }));
  await pay(page).click();
  const goOn = await held;
  // The orders exist: back leads to them, and not to where they were made.
  await page.getByRole('button', { name: '返回' }).click();
  await expect(page).toHaveURL(/\/my-order\/order-list\?state=/);
  await expect(page.getByRole('article', { name: orders[0].orderId })).toBeVisible();
  // Waits from before the release, or the answer could be over already.
  const answer = page.waitForResponse(/payfororder/);
  await goOn();
  await (await answer).finished();
  // An absence can't be waited for, so a dialog gets a moment to appear before the check that none
  // has.
  await page.waitForTimeout(300);
  await expect(wechat(page)).toHaveCount(0);
  // One request pays for both orders, with their ids in the order in which they were handed over.
  expect(asked(platform, 'payfororder')[0].params['orderIdList']).toEqual(orders.map(({ orderId }) => orderId));
});

test('the deposit of a bank transfer is paid online, the rest later', async ({ page, platform }) => {
  const [, order] = unpaid(platform);
  await openCashier(page, [order], { fromwhere: 'orderList', sourcePage: 'OrderList4BuyerPage', refreshIndex: '1' });
  await page.getByRole('radio', { name: '银行转账' }).click();
  await pay(page).click();
  const transfer = page.locator('.field', { hasText: '银行转账金额' });
  // A tenth of the price, rounded to the cent. For a price of 1234.56 this gives 12345.6, rounded
  // 12346, and so 123.46.
  const deposit = Math.round(order.dealPrice * 10) / 100;
  // While the deposit counts towards the price, only the rest is transferred. With the box cleared
  // below, it is the full price.
  await expect(transfer).toContainText(`￥${order.dealPrice - deposit}`);

  await page.getByRole('checkbox', { name: '定金充当货款' }).click();
  await expect(page.getByText('则在收到银行转账后，原路退回收到的定金')).toBeVisible();
  await expect(transfer).toContainText(`￥${order.dealPrice}`);

  await page.getByRole('radio', { name: '支付宝支付' }).click();
  await page.getByRole('button', { name: '支付定金' }).dblclick();
  await alipay(page).getByRole('button', { name: '确认付款' }).click();
  await expect(page).toHaveURL(/\/my-order\/order-list/);
  expect(platform.data.payments).toEqual([{ payIds: expect.any(String), amount: deposit }]);
  expect(asked(platform, 'payorderdeposit')).toHaveLength(1);
  // The order still waits for its money, as only the deposit has come in. offsetDeposit is 0
  // because the box was cleared.
  expect(order).toMatchObject({ orderState: 1, offsetDeposit: 0 });
  await expect(page.getByRole('article', { name: order.orderId })).toContainText('转账后上传回单');

  // Neither the whole nor the deposit can be paid again.
  await openCashier(page, [order]);
  // The cashier opens with this order as before, and the refusal comes at the tap.
  await pay(page).click();
  await expect(page.getByText('定金已支付，请完成银行转账')).toBeVisible();
});

test('no deposit is paid before the order has said whether it counts', async ({ page, platform }) => {
  const [, order] = unpaid(platform);
  // Set on the platform before the cashier opens, so the cleared box can only come from the
  // order's details.
  order.offsetDeposit = 0;
  // Every look at the details fails until the route is removed, so the retry fails too if it is
  // tapped earlier.
  await page.route('**/queryitemorderdetailstoapp', (route) => route.abort());
  await openCashier(page, [order]);
  await page.getByRole('radio', { name: '银行转账' }).click();
  await pay(page).click();
  const deposit = page.getByRole('button', { name: '支付定金' });
  const again = page.getByRole('button', { name: '加载失败，点击重试' });
  await expect(again).toBeVisible();
  // Without the details it is unknown whether the deposit counts, so paying has to stay
  // impossible.
  await expect(deposit).toBeDisabled();
  await page.unroute('**/queryitemorderdetailstoapp');
  await again.click();
  await expect(page.getByRole('checkbox', { name: '定金充当货款' })).not.toBeChecked();
  await expect(page.getByText('支付定金金额(9%)')).toBeVisible();
  await expect(page.locator('.field', { hasText: '银行转账金额' })).toContainText(`￥${order.dealPrice}`);
  await deposit.click();
  await wechat(page).getByRole('button', { name: '立即支付' }).click();
  await expect(page.getByRole('article', { name: order.orderId })).toBeVisible();
  expect(order.offsetDeposit).toBe(0);
  // No cashier lies below, to ask for the whole sum.
  await page.getByTitle('我的订单').getByRole('button', { name: '返回' }).click();
  await expect(page).toHaveURL(/\/tabs\//);
});

test('too much at once is refused for every way', async ({ page, platform }) => {
  const [order] = unpaid(platform);
  // One cent above 100,000. It is set on a copy, so the platform's order keeps its price.
  await openCashier(page, [{ ...order, dealPrice: 100_000.01 }]);
  for (const way of ['微信支付', '支付宝支付', '银行转账']) {
    await page.getByRole('radio', { name: way }).click();
    await pay(page).click();
    // The messages of the ways before may still be on the screen; the last one belongs to this
    // tap.
    await expect(page.getByText('订单金额超过限制，请分批下单支付').last()).toBeVisible();
  }
  expect(asked(platform, 'payfororder')).toEqual([]);
});

test.describe('for another page', () => {
  test.use({ edition: 'showcase' });

  test('a course is paid once, and the page that sells it learns of it', async ({ page, platform }) => {
    const payData = platform.data.bills;
    // Opens the payment page again with the same bills from the page that asks, so one test can go
    // through leaving, paying and trying twice.
    const again = () => page.getByRole('button', { name: '打开' }).click();
    const submit = page.getByRole('button', { name: '立即付款' });

    await ask(page, '/place-order/payment-page', { payData });
    await expect(page.getByText('¥199.00')).toBeVisible();
    await page.getByRole('button', { name: '返回' }).last().click();
    await expect(page).toHaveURL(/\/ask\?/);
    await expect(answer(page)).toHaveText('');

    await again();
    await submit.dblclick();
    await wechat(page).getByRole('button', { name: '立即支付' }).click();
    await expect(page).toHaveURL(/\/ask\?/);
    await expect(answer(page)).toHaveText('""');
    // The double tap on the button has led to a single payment.
    expect(platform.data.payments).toHaveLength(1);

    await again();
    await submit.click();
    // The same bills are paid by now, so the second visit is refused at the tap and no payment is
    // added.
    await expect(page.getByText('已付款，请勿重复付款')).toBeVisible();
    expect(platform.data.payments).toHaveLength(1);
  });
});
