/*
 * Browser tests of the order page, on the way from the goods to the cashier or the list of orders.
 * Typically `fillCart` sets prices and amounts in the platform's data, `settle` ticks the goods in
 * the cart and opens the order, and a submit follows. The tests compare the bill on the page, the
 * call that was sent and the orders that the platform holds. Many of them lose, refuse or hold
 * back an answer in between, to see that nothing is ordered twice. Data that the page reads as it
 * opens has to be set before that, and a route before the tap that makes its call.
 */
import type { Page } from '@playwright/test';
import type { Platform } from '../local-platform/server';
import { asked, loseAnswer, people, signIn, signInHere } from './client';
import { expect, test } from './test';

const confirm = (page: Page) => page.locator('app-confirm-order');
const submit = (page: Page) => confirm(page).getByRole('button', { name: '提交订单' });
const alert = (page: Page) => page.locator('ion-alert');
/** A line of the bill. */
const bill = (page: Page, name: string) => confirm(page).locator(`dt:has-text("${name}") + dd`);
/**
 * Gives the platform's own record, not a copy: a test that changes its `assets` changes the
 * balance that the platform reckons with.
 */
const userOf = ({ data }: Platform, phone: string) => data.users.find((user) => user.phone === phone)!;
/**
 * Filters anew at each call, so a length taken before an order can be compared with the one after
 * it.
 */
const ordersOf = (platform: Platform, phone: string) => {
  const { userId } = userOf(platform, phone);
  return platform.data.orders.filter((order) => order.userId === userId);
};

/** Goods of two sellers in the buyer's cart: 6 pieces for 50 yuan from one, 4 for 19.9 from the other. */
function fillCart({ data }: Platform): string[] {
  // Takes the first line of each of the first two sellers in the buyer's cart and returns the
  // product names in that order. Other lines stay in the cart untouched, which is why a test can
  // still find one there after the order.
  const { userId } = data.users.find(({ phone }) => phone === people.buyer)!;
  const lines = data.truck.filter((line) => line.userId === userId);
  const sellers = new Set<string>();
  return lines.flatMap((line) => {
    const item = data.items.find(({ itemId }) => itemId === line.itemId)!;
    // An empty list drops the line from the result: its seller has been taken already, or there
    // are two.
    if (sellers.has(item.companyId) || sellers.size === 2) return [];
    sellers.add(item.companyId);
    // The seller has just been added, so the size is 1 for the first line and 2 for the second: 6
    // × 50 = 300 and 4 × 19.90 = 79.60, together 379.60.
    const priceValue = sellers.size === 1 ? 50 : 19.9;
    const priceList = [{ numberLow: 1, numberUp: 999, priceValue }];
    Object.assign(item, { priceMode: 3, minAmount: 1, priceList, province: '浙江省' });
    // No spec has a price of its own, so the single tier above decides, and the stock of 100
    // covers both amounts.
    for (const row of item.inventoryList) Object.assign(row, { inventoryAmount: 100, price: null });
    // Removes the rows after the first, so that the amount set below is the amount of the whole
    // line.
    line.truckGoodsList.splice(1);
    line.truckGoodsList[0].goodsAmount = sellers.size === 1 ? 6 : 4;
    return [item.productName];
  });
}

async function settle(page: Page, names: string[]) {
  await page.goto('/tabs/order-card-new');
  await settleHere(page, names);
}

/**
 * Needs the cart to be open with these goods unticked, because a click on a ticked box would take
 * it out again.
 */
async function settleHere(page: Page, names: string[]) {
  for (const name of names) await page.locator('app-truck-item', { hasText: name }).getByRole('checkbox').click();
  await page.getByRole('button', { name: '结算' }).click();
  // '运费' is also a part of '运费券抵扣', so two lines of the bill can match and the first is meant.
  // Waiting for the 16 yuan makes sure that the freight has been reckoned before a test goes on.
  await expect(bill(page, '运费').first()).toHaveText('+￥16.00');
}

/** The order is made, and the client loaded anew before it learns of that. */
async function reloadOnTheWay(page: Page) {
  // The route sends the order on to the platform but gives the page no answer, so the page is
  // still waiting when it is reloaded. It works one time: a later submit reaches the platform as
  // usual.
  const made = new Promise<void>((resolve) => {
    void page.route('**/addspotorder', (route) => route.fetch().then(() => resolve()), { times: 1 });
  });
  await submit(page).click();
  await made;
  await page.reload();
}

test('a buyer orders from two sellers with coupons and his balance, and pays what he was shown', async ({
  page,
  platform,
}) => {
  const buyer = userOf(platform, people.buyer);
  buyer.assets.amount = 60.5;
  const names = fillCart(platform);
  const before = ordersOf(platform, people.buyer).length;
  await signIn(page, people.buyer);
  await settle(page, names);

  // 300 and 79.60 for the goods; two coupons that go together, and one for the freight.
  const total = bill(page, '应付金额');
  await expect(bill(page, '商品金额')).toHaveText('￥379.60');
  await expect(bill(page, '现金券抵扣')).toHaveText('-￥25.00');
  await expect(bill(page, '运费券抵扣')).toHaveText('-￥12.00');
  await expect(total).toHaveText('￥298.10');
  // The balance is in use from the start, so this click turns it off. Before it: 379.60 − 25 + 16
  // − 12 − 60.50 = 298.10; after it 60.50 more, 358.60.
  await confirm(page).getByRole('switch', { name: '余额抵扣' }).click();
  await expect(total).toHaveText('￥358.60');
  await confirm(page).getByRole('radio', { name: '上门自提' }).click();
  // Without freight its coupon falls away too: 358.60 − 16 + 12 = 354.60.
  await expect(total).toHaveText('￥354.60');

  // What is typed outlives a look at the coupons. Another one is chosen while there is no freight: the coupon for that
  // comes back with it.
  await confirm(page).getByLabel('备注').first().fill('周一发货');
  await confirm(page).getByText('现金券', { exact: true }).click();
  // A click turns a choice round: the first two, worth 25 together, are put aside and the third,
  // worth 20, is taken. 379.60 − 20 = 359.60.
  for (const name of ['满百立减', '女装满减', '新人专享券']) await page.getByRole('checkbox', { name }).click();
  await page.getByRole('button', { name: '确定', exact: true }).click();
  await expect(total).toHaveText('￥359.60');
  await confirm(page).getByRole('radio', { name: '卖家寄付' }).click();
  await confirm(page).getByRole('switch', { name: '余额抵扣' }).click();
  // Freight, its coupon and the balance are back: 359.60 + 16 − 12 − 60.50 = 303.10, which is also
  // what has to be paid in the end.
  await expect(total).toHaveText('￥303.10');

  // Holds the deletion from the cart back. The promise gives a function that lets it go, so the
  // test can look at the cart before and after.
  const clearing = new Promise<() => Promise<void>>((hold) => {
    void page.route('**/delgoodsrow', (route) => hold(() => route.continue()));
  });
  await submit(page).dblclick();
  await expect(page).toHaveURL(/spot-payment/);
  // What lies behind the old count is new: one order for each seller, although submit was tapped
  // twice.
  const orders = ordersOf(platform, people.buyer).slice(before);
  expect(orders).toMatchObject([{ orderSumAmount: 6 }, { orderSumAmount: 4 }]);
  expect(asked(platform, 'addspotorder')).toHaveLength(1);
  expect(asked(platform, 'addspotorder')[0].params).toMatchObject({ allAmount: 10, cashAmount: 60.5 });
  // The empty object asks nothing of the second order; it is there because the lengths of the
  // lists have to agree.
  expect(asked(platform, 'addspotorder')[0].params['orderList']).toMatchObject([{ buyLeaveWord: '周一发货' }, {}]);
  expect(buyer.assets.amount).toBe(0);

  await page.getByRole('button', { name: '立即支付', exact: true }).click();
  await page.getByRole('dialog', { name: '微信' }).getByRole('button', { name: '立即支付' }).click();
  await expect(page).toHaveURL(/order-list/);
  expect(platform.data.payments).toEqual([{ payIds: expect.any(String), amount: 303.1 }]);
  // Nothing that is ordered already can be ordered again on the way back, also before it has left the cart.
  await page.goBack();
  await expect(page).toHaveURL(/order-card-new/);
  const inCart = page.locator('app-truck-item');
  // The goods just ordered still stand in the cart, but none may be ticked, or they could go into
  // a second order.
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0);
  await expect(inCart).toHaveCount(3);
  await (
    await clearing
  )();
  // Three lines less the two that were ordered.
  await expect(inCart).toHaveCount(1);
});

test('goods cost the same in the cart and in the order, also without tiers and with a price for each spec', async ({
  page,
  platform,
}) => {
  const names = fillCart(platform);
  const [team, trousers] = names.map((name) => platform.data.items.find(({ productName }) => productName === name)!);
  // Without tiers the shown price counts: 6 × 66.40 = 398.40.
  Object.assign(team, { priceMode: 6, priceList: [], showPrice: 66.4 });
  Object.assign(trousers, { priceMode: 8, priceList: [], showPrice: 30 });
  // The price of the spec has to win over the shown price of 30: 4 × 35.15 = 140.60, where 30
  // would give 120.
  for (const row of trousers.inventoryList) row.price = 35.15;
  userOf(platform, people.buyer).assets.amount = 20;
  await signIn(page, people.buyer);
  await settle(page, names);
  // 6 × 66.40 and 4 × 35.15.
  await expect(bill(page, '商品金额')).toHaveText('￥539.00');
  // Without an answer the orders are found all the same.
  await loseAnswer(page, 'addspotorder');
  await submit(page).click();
  await expect(page).toHaveURL(/spot-payment/);
  const { orderList, ...sent } = asked(platform, 'addspotorder')[0].params;
  expect(orderList).toMatchObject([
    { sumPrice: 398.4, orderRowList: [{ itemPrice: 66.4 }] },
    { sumPrice: 140.6, orderRowList: [{ itemPrice: 35.15 }] },
  ]);
  // The goods less the balance plus the freight, 535. No coupon is part of this sum.
  expect(sent).toMatchObject({ allPrice: 539 - 20 + 16 });
});

test('nobody orders for an address that nobody ships to, and the goods go to the one added instead', async ({
  page,
  platform,
}) => {
  const { userId } = userOf(platform, people.buyer);
  const mine = platform.data.addresses.filter((address) => address.userId === userId);
  const names = fillCart(platform);
  await signIn(page, people.buyer);
  await settle(page, names);
  // Changed after the order page has opened with an address that goods can be sent to. The list of
  // addresses then shows the new province, and choosing it there brings it into the order.
  Object.assign(mine[0], { province: '台湾省', city: '台北市', region: '' });
  await confirm(page).locator('app-address-lines').click();
  await page.locator('app-my-address-select').getByText('台湾省').click();
  await expect(bill(page, '运费').first()).toHaveText('暂不支持配送');
  await submit(page).click();
  await expect(alert(page)).toContainText('您的收货地址暂不支持收货，请选择其他地址!');
  await alert(page).getByRole('button', { name: 'OK' }).click();

  // Deleted where addresses are kept: the order falls back on another one, and says so.
  await confirm(page).locator('app-address-lines').click();
  await page.getByRole('button', { name: '管理' }).click();
  const gone = page.locator('app-my-address-manage .card', { hasText: '台湾省' });
  await gone.getByRole('button', { name: '删除' }).click();
  await page.getByRole('button', { name: '确认' }).click();
  // The deletion has to be through before he goes back, or the order might still find the address.
  await expect(gone).toHaveCount(0);
  await page.goBack();
  // Waits for the first step back to arrive, so that the second one starts from the right page.
  await expect(page).toHaveURL(/my-address-select/);
  await page.goBack();
  await expect(alert(page)).toContainText('当前选择的收货地址已被您删除');
  await alert(page).getByRole('button', { name: 'OK' }).click();
  await expect(confirm(page).locator('app-address-lines')).toContainText('清泰街128号');
  await expect(bill(page, '运费').first()).toHaveText('+￥16.00');
  // Covers the test up to here: the submit for the address without delivery was stopped before a
  // call was made.
  expect(asked(platform, 'addspotorder')).toEqual([]);

  // The one that is added can't be read back at first: the goods don't go to the old one meanwhile.
  await confirm(page).locator('app-address-lines').click();
  await page.getByRole('button', { name: '添加新地址' }).click();
  const edit = page.locator('app-my-address-edit');
  // The text names province, city and district in short; the full names have to come out of it.
  await edit.getByRole('textbox', { name: '地址智能识别' }).fill('李小棉 13912345678 江苏南京鼓楼区中山北路26号');
  await edit.getByRole('button', { name: '识别' }).click();
  await expect(edit.getByText('江苏省 南京市 鼓楼区')).toBeVisible();
  await edit.getByRole('button', { name: '保存' }).click();
  await expect(page.locator('app-my-address-select')).toContainText('中山北路26号');
  // Set once the new address has been seen in the list, so the failure meets the order page as it
  // reads the addresses again. It lasts until `unroute`, however often the page tries.
  await page.route('**/queryreceiptaddresslist', (route) => route.abort());
  await page.locator('app-my-address-select').getByRole('button', { name: '返回' }).click();
  const again = confirm(page).locator('.address', { hasText: '加载失败，点击重试' });
  await expect(again).toBeVisible();
  await page.unroute('**/queryreceiptaddresslist');
  await again.click();
  await expect(confirm(page).locator('app-address-lines')).toContainText('中山北路26号');
});

test('whoever gets no answer is led to his orders, and orders nothing twice', async ({ page, platform }) => {
  const before = ordersOf(platform, people.buyer).length;
  const names = fillCart(platform);
  await signIn(page, people.buyer);
  await settle(page, names);

  // Refused: he learns why, and may try again.
  const { coupons } = platform.data;
  const used = coupons.find(
    ({ userId, couponName }) => userId === userOf(platform, people.buyer).userId && couponName === '满百立减',
  )!;
  // Spent on the platform while the order page still has it among its choices, so the refusal
  // comes with the submit.
  used.state = '2';
  await submit(page).click();
  await expect(alert(page)).toContainText('现金券已失效，请重新选择');
  await alert(page).getByRole('button', { name: '确定' }).click();
  // The coupon that is gone can't be seen among the others: looking at them is enough to be rid of it.
  await expect(bill(page, '现金券抵扣')).toHaveText('-￥25.00');
  await confirm(page).getByText('现金券', { exact: true }).click();
  await expect(page.getByText('已选择优惠券 2 张')).toBeVisible();
  await page.locator('app-coupon-select').getByRole('button', { name: '确定', exact: true }).click();
  await expect(bill(page, '现金券抵扣')).not.toHaveText('-￥25.00');

  // Nobody can look what became of it either.
  await page.route('**/addspotorder', async (route) => {
    // Set inside the order's own route, because the client already looks at the list of orders
    // before it sends one. That first look has to succeed; the one after the lost answer must not.
    await page.route('**/querymyorderlist', (look) => look.abort());
    await route.fetch();
    await route.abort();
  });
  await submit(page).click();
  await expect(alert(page)).toContainText('订单可能已经提交');
  await page.unroute('**/querymyorderlist');
  await page.getByRole('button', { name: '查看订单' }).click();
  await expect(page).toHaveURL(/order-list/);
  // The order did arrive, and one time: two sellers, two orders more.
  expect(ordersOf(platform, people.buyer)).toHaveLength(before + 2);
  await page.goBack();
  await expect(page).toHaveURL(/order-card-new/);
});

test('an order that is not there yet may be on its way: it is not sent again', async ({ page, platform }) => {
  const names = fillCart(platform);
  await signIn(page, people.buyer);
  await settle(page, names);
  // It never arrives, and the page is loaded anew before anybody could know.
  const left = new Promise<void>((resolve) => {
    // The handler neither passes the call on nor ends it. The platform hears nothing, and the page
    // can't tell this from a slow answer.
    void page.route('**/addspotorder', () => resolve());
  });
  await submit(page).click();
  await left;
  await page.reload();
  // The reloaded page has to remember the first try: it warns instead of ordering again, although
  // the platform holds no such order.
  await submit(page).click();
  await expect(alert(page)).toContainText('订单可能已经提交');
  await page.unroute('**/addspotorder');
  await alert(page).getByRole('button', { name: '查看订单' }).click();
  await expect(page).toHaveURL(/order-list/);
  expect(asked(platform, 'addspotorder')).toEqual([]);

  await settle(page, names);
  // The goods are still in the cart, as nothing was ordered. Here the call fails at once, and that
  // too has to count as an order that may be on its way.
  await page.route('**/addspotorder', (route) => route.abort(), { times: 1 });
  await submit(page).click();
  await expect(alert(page)).toContainText('订单可能已经提交');
});

test('an order is made where the platform lists none, after a refusal and not twice', async ({ page, platform }) => {
  const before = ordersOf(platform, people.buyer).length;
  const names = fillCart(platform);
  await signIn(page, people.buyer);
  await settle(page, names);
  // The platform answers here, but with a refusal, so the client can't compare its order with
  // those already made.
  const refusal = { flag: false, data: { errorCode: 'order_list_busi', errorMessage: '没有权限' } };
  await page.route('**/querymyorderlist', (route) => route.fulfill({ json: refusal }));
  const { assets } = userOf(platform, people.buyer);
  const { amount } = assets;
  // Taken away after the bill was shown: the order still counts on the balance, and the platform
  // refuses it. This is a clear answer, so after it another try has to be possible.
  assets.amount = 0;
  await submit(page).click();
  await expect(alert(page)).toContainText('余额不足');
  assets.amount = amount;
  await alert(page).getByRole('button', { name: '确定' }).click();
  await loseAnswer(page, 'addspotorder');
  await submit(page).click();
  await expect(alert(page)).toContainText('订单可能已经提交');
  await page.reload();
  await submit(page).click();
  await expect(alert(page)).toContainText('订单可能已经提交');
  // Of three submits the first was refused, the second made both orders and the third was stopped
  // by the warning.
  expect(ordersOf(platform, people.buyer)).toHaveLength(before + 2);
});

test('an order waits on its page while a gateway answers for the platform', async ({ page, platform }) => {
  const before = ordersOf(platform, people.buyer).length;
  const names = fillCart(platform);
  await signIn(page, people.buyer);
  await settle(page, names);
  const remark = confirm(page).getByLabel('备注').first();
  await remark.fill('周一发货');
  const calls = /\/(order|pay|marketing|user|commons)\//;
  // A page of HTML with status 502 is no answer of the platform. It meets every call whose path
  // has one of these parts, until `unroute`.
  await page.route(calls, (route) => route.fulfill({ status: 502, body: '<html>Bad Gateway</html>' }));
  await submit(page).click();
  await expect(alert(page)).toContainText('网络异常，请重新尝试');
  await page.unroute(calls);
  await alert(page).getByRole('button', { name: '确定' }).click();
  await expect(remark).toHaveValue('周一发货');
  await submit(page).click();
  // Polled, because the click returns before the platform has made the orders.
  await expect.poll(() => ordersOf(platform, people.buyer)).toHaveLength(before + 2);
});

test('whose session ends as he orders is asked once to sign in, and orders then', async ({ page, platform }) => {
  const before = ordersOf(platform, people.buyer).length;
  const names = fillCart(platform);
  await signIn(page, people.buyer);
  await settle(page, names);
  // Whoever has typed nothing finds himself on the My tab a second after the prompt.
  await confirm(page).getByLabel('备注').first().fill('周一发货');
  const { userId } = userOf(platform, people.buyer);
  await page.route(
    '**/querymyorderlist',
    (look) => {
      // The session passes to another phone just as the client looks for earlier orders, so this
      // look is refused and the order itself isn't sent.
      platform.data.terminals.set(userId, 'another phone');
      return look.continue();
    },
    { times: 1 },
  );
  await submit(page).click();
  await alert(page).getByRole('button', { name: '去登录' }).click();
  await signInHere(page, people.buyer);
  // Signing in sends nothing by itself: the buyer has to submit again.
  expect(asked(platform, 'addspotorder')).toEqual([]);
  await submit(page).click();
  await expect.poll(() => ordersOf(platform, people.buyer)).toHaveLength(before + 2);
});

test('an order whose page is loaded anew on the way is made once, and leaves in the cart what came there since', async ({
  page,
  platform,
}) => {
  const before = ordersOf(platform, people.buyer).length;
  const names = fillCart(platform);
  userOf(platform, people.buyer).assets.amount = 0;
  await signIn(page, people.buyer);
  await settle(page, names);
  const { truck, items } = platform.data;
  const [more, gone] = names.map((name) =>
    truck.find(({ itemId }) => items.find((item) => item.itemId === itemId)?.productName === name),
  );
  // Added after the order page has opened: the cart now holds 8 of it while the order is for 6, so
  // 2 have to stay.
  more!.truckGoodsList[0].goodsAmount += 2;
  await reloadOnTheWay(page);
  await submit(page).click();
  await expect(page).toHaveURL(/spot-payment/);
  // Submitted twice, before and after the reload, and still one order for each seller.
  expect(ordersOf(platform, people.buyer)).toHaveLength(before + 2);
  // `toContain` compares by identity, so this asks for the very line that was found above.
  await expect.poll(() => platform.data.truck).not.toContain(gone);
  expect(platform.data.truck).toContain(more);
  expect(more!.truckGoodsList).toMatchObject([{ goodsAmount: 2 }]);
});

test('an order that was made for another address is not taken for the one that its buyer has chosen since', async ({
  page,
  platform,
}) => {
  const before = ordersOf(platform, people.buyer).length;
  const names = fillCart(platform);
  await signIn(page, people.buyer);
  await settle(page, names);
  await reloadOnTheWay(page);
  await confirm(page).locator('app-address-lines').click();
  await page.locator('app-my-address-select').getByText('王建国').click();
  await expect(confirm(page).locator('app-address-lines')).toContainText('王建国');
  // The earlier order went to the old address. It may neither pass for this one nor be followed by
  // a second one unasked, so the buyer is sent to look.
  await submit(page).click();
  await expect(alert(page)).toContainText('请先查看我的订单，以免重复下单');
  await alert(page).getByRole('button', { name: '查看订单' }).click();
  await expect(page).toHaveURL(/order-list/);
  expect(ordersOf(platform, people.buyer)).toHaveLength(before + 2);
});

test('what is ordered leaves the cart once there is a line, also a size that was just added', async ({
  page,
  platform,
}) => {
  userOf(platform, people.buyer).assets.amount = 0;
  const names = fillCart(platform);
  const { truck, items } = platform.data;
  const lines = names.map((name) =>
    truck.find(({ itemId }) => items.find((item) => item.itemId === itemId)?.productName === name),
  );
  await signIn(page, people.buyer);
  await page.goto('/tabs/order-card-new');
  // Two switches for the route below: `isLineGone` makes each reading of the cart fail, and
  // `isHeld` notes that one reading has been left without an answer.
  let [isLineGone, isHeld] = [false, false];
  await page.route('**/getmytruck', (route) => {
    if (isLineGone) return route.abort();
    // The cart shows the new size before it has read it back.
    const isOfItem = !decodeURIComponent(route.request().postData()!).includes('"itemId":""');
    // Holds exactly one call: the first reading of a single item after a size was added. Readings
    // before that pass, as nothing has been added, and later ones pass because `isHeld` is true by
    // then.
    const isFree = isHeld || !isOfItem || !asked(platform, 'addordertruck').length;
    isHeld ||= !isFree;
    return isFree ? route.continue() : undefined;
  });
  await page.locator('app-truck-item', { hasText: names[0] }).getByRole('button', { name: '编辑' }).click();
  const popup = page.locator('join-ordercard');
  await popup.getByRole('button', { name: '增加' }).last().click();
  await popup.getByRole('button', { name: '确定修改' }).click();
  await expect(popup).toHaveCount(0);
  // The platform has both sizes while the page still waits for its reading.
  expect(lines[0]!.truckGoodsList).toHaveLength(2);
  for (const name of names) await page.locator('app-truck-item', { hasText: name }).getByRole('checkbox').click();
  await page.getByRole('button', { name: '结算' }).click();

  // From the order on, the cart can't be read, so the client can't find out what is left to
  // delete.
  await page.route('**/addspotorder', (route) => {
    isLineGone = true;
    return route.continue();
  });
  // Another size comes there while the answer to the deletion is lost.
  const [gone, kept] = lines;
  // The same item in another size, with a row id of its own. It was not ordered, so clearing the
  // cart later must leave it.
  const other = { ...kept!.truckGoodsList[0], goodsRowId: 'other', productStandard: '{"尺码":"均码"}' };
  await page.route(
    '**/delgoodsrow',
    async (route) => {
      // The platform deletes first and the new size comes after that; then the answer is lost. A
      // client that repeats its deletion must not take the new row along.
      await route.fetch();
      kept!.truckGoodsList.push(other);
      await route.abort();
    },
    { times: 1 },
  );
  // The wait begins before the submit, or the failed reading could be over before anybody listens.
  const lost = page.waitForEvent('requestfailed', (request) => request.url().endsWith('getmytruck'));
  await submit(page).click();
  await expect(page).toHaveURL(/spot-payment/);
  await lost;
  isLineGone = false;
  // The browser was not offline, it was the route that failed the calls, so no such event comes by
  // itself. The page is told here that it may try again.
  await page.evaluate(() => dispatchEvent(new Event('online')));
  await expect.poll(() => platform.data.truck).not.toContain(gone);
  expect(platform.data.truck).toContain(kept);
  // The ordered row is gone and the later one is left, alone and unchanged.
  expect(kept!.truckGoodsList).toEqual([other]);
});

test('a balance and coupons that could not be had are no missing ones', async ({ page, platform }) => {
  userOf(platform, people.buyer).assets.amount = 50;
  const names = fillCart(platform);
  await signIn(page, people.buyer);
  const lost = ['**/mycashaccount', '**/getavailablecoupon'];
  // Set before the order page opens, so that its first reading of both fails.
  for (const call of lost) await page.route(call, (route) => route.abort());
  await settle(page, names);
  const again = confirm(page).getByRole('button', { name: '可用余额：加载失败，点击重试' });
  const coupons = confirm(page).getByRole('button', { name: '现金券' });
  await expect(coupons).toContainText('加载失败，点击重试');
  await expect(again).toBeVisible();
  for (const call of lost) await page.unroute(call);
  await again.click();
  await expect(bill(page, '余额抵扣')).toHaveText('-￥50.00');
  // After a failure the tap on the line leads to the coupons, which are read by then.
  await coupons.click();
  await page.getByRole('checkbox', { name: '新人专享券' }).click();
  await page.getByRole('button', { name: '确定', exact: true }).click();
  await expect(coupons).toContainText('-￥20.00');
});

test('what a buyer has chosen and written for an order outlives a look at another app, and at its goods', async ({
  page,
  platform,
}) => {
  userOf(platform, people.buyer).assets.amount = 60.5;
  const names = fillCart(platform);
  await signIn(page, people.buyer);
  // The item's page lies below the order: the way to it again closes all that lies over it.
  const { itemId } = platform.data.items.find(({ productName }) => productName === names[0])!;
  await page.goto(`/product/productDetail?itemId=${itemId}`);
  await page.getByRole('button', { name: '进货车' }).click();
  // The cart was reached from the item's page and is already open. Going to it by address, as
  // `settle` does, would load the client anew.
  await settleHere(page, names);
  const address = confirm(page).locator('app-address-lines');
  await address.click();
  await page.locator('app-my-address-select').getByText('王建国').click();
  await confirm(page).getByLabel('备注').last().fill('周一发货');
  await confirm(page).getByRole('radio', { name: '到付运费' }).click();
  await confirm(page).getByRole('switch', { name: '余额抵扣' }).click();

  // Asked three times: right after the choices, after a way back from the item's page, and after a
  // reload.
  const standsThere = async () => {
    await expect(address).toContainText('王建国');
    await expect(confirm(page).getByRole('radio', { name: '到付运费' })).toBeChecked();
    await expect(confirm(page).getByRole('switch', { name: '余额抵扣' })).not.toBeChecked();
    await expect(confirm(page).getByLabel('备注').last()).toHaveValue('周一发货');
  };
  await standsThere();
  await confirm(page).getByText(names[0]).click();
  await alert(page).getByRole('button', { name: '确定退出' }).click();
  await expect(page).toHaveURL(/productDetail/);
  await expect(confirm(page)).toHaveCount(0);
  await page.goBack();
  await standsThere();
  await page.reload();
  await standsThere();
  await submit(page).click();
  await expect(page).toHaveURL(/spot-payment/);
  const [{ params }] = asked(platform, 'addspotorder');
  expect(params).toMatchObject({ addressee: '王建国', cashUse: false, cashAmount: 0 });
  // One choice of freight holds for both orders, while the remark belongs to the second seller.
  expect(params['orderList']).toMatchObject([{ freightOption: 2 }, { freightOption: 2, buyLeaveWord: '周一发货' }]);
});

test('a freight coupon that was put aside is spent by no later try, and one that has expired stands in no way', async ({
  page,
  platform,
}) => {
  const { userId, assets } = userOf(platform, people.buyer);
  const names = fillCart(platform);
  await signIn(page, people.buyer);
  await settle(page, names);
  const off = bill(page, '运费券抵扣');
  // A click turns a choice round, so a name puts its coupon aside if it was chosen and takes it if
  // it wasn't.
  const choose = async (...coupons: string[]) => {
    await confirm(page).getByText('现金券', { exact: true }).click();
    for (const name of coupons) await page.getByRole('checkbox', { name }).click();
    await page.locator('app-coupon-select').getByRole('button', { name: '确定', exact: true }).click();
  };
  const refused = async (reason: string) => {
    await submit(page).click();
    await expect(alert(page)).toContainText(reason);
    await alert(page).getByRole('button', { name: '确定' }).click();
  };
  await expect(off).toHaveText('-￥12.00');
  // Puts the coupon of 12 aside and takes the one of 8.
  await choose('运费立减', '运费抵扣');
  await expect(off).toHaveText('-￥8.00');
  platform.data.coupons.find((coupon) => coupon.userId === userId && coupon.couponName === '运费抵扣')!.state = '3';
  await refused('现金券已失效');
  // With the expired one gone, the order falls back on the coupon of 12.
  await expect(off).toHaveText('-￥12.00');

  // This puts the last one aside. The refusal that follows must not bring it back, as the one
  // before did.
  await choose('运费立减');
  await expect(off).toHaveText('-￥0.00');
  assets.amount = 0;
  await refused('余额不足');
  await submit(page).click();
  await expect(page).toHaveURL(/spot-payment/);
  // Refused calls are on record too, so the last one is looked at: it carries no freight coupon.
  expect(asked(platform, 'addspotorder').at(-1)!.params).toMatchObject({ transferCouponIdList: [] });
});

test('an order for which nothing is due stands in the way of none that is paid with it', async ({ page, platform }) => {
  userOf(platform, people.buyer).assets.amount = 0;
  const names = fillCart(platform);
  const gift = platform.data.items.find(({ productName }) => productName === names[1])!;
  // No tier and a shown price of 0 make the second seller's goods free, and picking them up adds
  // no freight.
  Object.assign(gift, { priceList: [], showPrice: 0 });
  await signIn(page, people.buyer);
  await settle(page, names);
  await confirm(page).getByRole('radio', { name: '上门自提' }).click();
  await submit(page).click();
  await page.getByRole('button', { name: '立即支付', exact: true }).click();
  await expect(page.getByRole('dialog', { name: '微信' })).toBeVisible();
  // The payment has been opened but not made: the first order still waits at 1, and the free one
  // stands at 2 without it.
  expect(ordersOf(platform, people.buyer).slice(-2)).toMatchObject([{ orderState: 1 }, { orderState: 2 }]);
});

test.describe('at once', () => {
  test.use({ edition: 'showcase' });

  test('a first order is delivered free, and one that the balance pays needs no cashier', async ({
    page,
    platform,
  }) => {
    // More than the 306 yuan of the order, so the balance can pay it alone.
    userOf(platform, people.brandOwner).assets.amount = 1000;
    await signIn(page, people.brandOwner);
    await page.goto('/ordering?offer=可选长度西装裤');
    const popup = page.locator('join-ordercard');
    await popup.getByRole('button', { name: 'L', exact: true }).click();
    // Three clicks in one call make three pieces: 306 yuan, 102 for one.
    await popup.getByRole('button', { name: '增加' }).click({ clickCount: 3 });
    await popup.getByRole('button', { name: '立即订购' }).click();

    await expect(confirm(page)).toContainText('新人第1单现货签收后可7天无理由退货');
    await expect(confirm(page)).toContainText('共3件 小计: ￥306.00');
    // The order is still there when the page is loaded again.
    await page.reload();
    await expect(bill(page, '运费').first()).toHaveText('包邮');
    await expect(bill(page, '余额抵扣')).toHaveText('-￥306.00');
    await expect(bill(page, '应付金额')).toHaveText('￥0.00');
    await submit(page).click();
    await expect(page).toHaveURL(/order-list/);
    // The list has to hold exactly this order, so he had none before. It has the same state 2 as
    // the free order in the test above.
    expect(ordersOf(platform, people.brandOwner)).toMatchObject([{ dealPrice: 0, sendFee: 0, orderState: 2 }]);
    // Free delivery is known without asking what the freight would cost.
    expect(asked(platform, 'getsendfee')).toEqual([]);
  });
});
