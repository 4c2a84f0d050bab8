/*
 * Drives the flows that follow a purchase (sending, receiving, evaluating, cancelling, refunding,
 * exchanging and reporting a transfer) through the browser, against a platform whose data lives in
 * the same process. A test takes an order out of that data, signs somebody in and works through
 * the forms. It then compares three things: what the page shows, which calls the platform has
 * logged, and the order object itself, which the platform changes in place. Several tests write to
 * that object while a form is open, to play another user. Others hold back, abort or lose single
 * calls, and these hooks have to be in place before the tap that sends the call.
 */
import type { Locator, Page } from '@playwright/test';
import { idOf } from '../local-platform/data/ids';
import { demoPassword } from '../local-platform/data/users';
import type { Platform } from '../local-platform/server';
import { button } from './asking';
import { asked, cutLine, holdBack, loseAnswer, otherPhone, people, pressBack, signIn, tapNotification } from './client';
import { photo, pick } from './photos';
import { expect, test } from './test';

/**
 * A locator is looked up anew at each use, so the same expression can find the card on a list,
 * click it, and later prove with a count of 0 that it has left the list.
 */
const card = (page: Page, orderId: string): Locator => page.getByRole('article', { name: orderId });
/**
 * Gives the platform's own object, not a copy: what a test writes to it is served to the page, and
 * what the platform records can be read from it afterwards. The exclamation mark silences the type
 * check only, so a number without an order fails at the first property that is read.
 */
const orderOf = ({ data }: Platform, number: number) => data.orders.find((row) => row.orderId === idOf(73, number))!;
/**
 * Loads the document anew, so nothing that the page held in memory before is left. The state is
 * the Chinese name of the tab and has to be encoded for the query.
 */
const onList = (page: Page, side: 'order-list' | 'seller-order-list', state: string) =>
  page.goto(`/my-order/${side}?state=${encodeURIComponent(state)}`);

/** Chooses from the list that rises from the foot of a form. */
async function choose(page: Page, field: string, option: string): Promise<void> {
  // The field is found by any text within it, so a label that is part of another field's text
  // would match both and make the click fail.
  await page.locator('.field').filter({ hasText: field }).getByRole('button').click();
  await page.getByRole('radio', { name: option, exact: true }).click();
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click();
  // The dialog takes a moment to go. Without this wait the next step could still meet the closing
  // one, or find two of them.
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

// Two phones look at one order. The seller sends 2 pieces, then everything that is left, and the
// buyer sees one parcel after the first step and two after the second.
test('an order is sent in parts, and tracked by its buyer', async ({ page, platform, browser }) => {
  const order = orderOf(platform, 3);
  const [first, second] = order.orderRowList;
  // The second phone is handed its user here, so no sign-in step follows for it, and page stays
  // free for the buyer.
  const seller = await otherPhone(browser, platform, people.studioOwner);
  await onList(seller, 'seller-order-list', '待发货');
  await card(seller, order.orderId).getByRole('button', { name: '发货' }).click();
  await seller.getByRole('checkbox', { name: first.itemName }).first().click();
  const count = seller.getByLabel('数量').first();
  // More than there is to send: the form cuts 9 down to the 3 pieces of the row. One tap on the
  // minus button then leaves 2, the amount expected on the row below.
  await count.fill('9');
  await expect(count).toHaveValue('3');
  await button(seller, '减少').first().click();
  await seller.locator('.field').filter({ hasText: '物流公司' }).getByRole('button').click();
  await button(seller, '圆通').click();
  await seller.getByLabel('物流单号').fill('YT100');
  // Somebody else orders meanwhile: the list begins with that, and keeps the other one.
  const newer = { ...structuredClone(order), orderId: 'newer', buyDate: '2099-01-01 08:00:00' };
  // The copy is deep. With a plain spread both orders would share one orderRowList, and the pieces
  // sent from the one would count as sent from the other as well.
  platform.data.orders.push(newer);
  // Two taps in quick succession have to lead to a single call, which the length of the log proves
  // below.
  await button(seller, '提交').dblclick();
  await expect(seller).toHaveURL(/seller-order-list/);
  await expect(card(seller, newer.orderId)).toBeVisible();
  expect(asked(platform, 'shippingrecord')).toHaveLength(1);
  // One row is sent in part and the other not at all, so the order keeps its state. That is why
  // buyer and seller both still find it under 待发货 in the next steps.
  expect([first.sentAmount, second.sentAmount, order.orderState]).toEqual([2, 0, 2]);

  await signIn(page, people.buyer);
  await onList(page, 'order-list', '待发货');
  await card(page, order.orderId).getByRole('button', { name: '查看物流' }).click();
  await expect(page.getByText('乔司营业点已揽收')).toBeVisible();
  // The buyer follows the parcel but can't report trouble with it. The same button is there for a
  // seller in a later test.
  await expect(button(page, '异常处理')).toHaveCount(0);

  await card(seller, order.orderId).getByRole('button', { name: '发货' }).click();
  await expect(seller.getByText('已发2件')).toBeVisible();
  await seller.locator('.field').filter({ hasText: '物流公司' }).getByRole('button').click();
  await button(seller, '客户自提').click();
  // Collection by the customer fills in the parcel number by itself, so the test types none.
  await expect(seller.getByLabel('物流单号')).toHaveValue('客户自提');
  // A courier is chosen but no goods are ticked. The form refuses and stays open, which the next
  // steps rely on.
  await button(seller, '提交').click();
  await expect(seller.getByText('请选择发货商品')).toBeVisible();
  // This box stands for the whole list and ticks what is left of both rows. Once that is sent the
  // order moves on to 待收货, so its card is gone from the list.
  await seller.getByRole('checkbox', { name: '发货商品' }).click();
  // The answer is lost: the parcel is found all the same.
  await loseAnswer(seller, 'shippingrecord');
  await button(seller, '提交').click();
  await expect(seller).toHaveURL(/seller-order-list/);
  await expect(card(seller, order.orderId)).toHaveCount(0);
  expect(order.orderState).toBe(3);

  await onList(page, 'order-list', '待收货');
  await card(page, order.orderId).getByRole('button', { name: '查看物流' }).click();
  await expect(page.getByText('2个包裹已发出')).toBeVisible();

  await page.goto('/message/all-message');
  await page.getByRole('tab', { name: '交易' }).click();
  await expect(page.getByText('单号YT100')).toBeVisible();
});

// The order changes between the moment the form is filled in and the moment it is sent. The seller
// has to be told, and no parcel may be recorded.
test('a seller who packs learns that the buyer has cancelled', async ({ page, platform }) => {
  const order = orderOf(platform, 3);
  await signIn(page, people.studioOwner);
  await onList(page, 'seller-order-list', '待发货');
  await card(page, order.orderId).getByRole('button', { name: '发货' }).click();
  await page.getByRole('checkbox', { name: '发货商品' }).click();
  await page.locator('.field').filter({ hasText: '物流公司' }).getByRole('button').click();
  await button(page, '圆通').click();
  await page.getByLabel('物流单号').fill('YT100');
  // Written straight into the platform's data, as if the buyer had cancelled on his own phone. The
  // open form knows nothing of it until the tap on 提交.
  order.orderState = 6;
  await button(page, '提交').click();
  await expect(page.getByText('没有可以发货的商品')).toBeVisible();
  await button(page, '返回').click();
  // A form that has been filled in asks before it closes, so going back takes a second
  // confirmation.
  await page.locator('ion-alert').getByRole('button', { name: '确定' }).click();
  await expect(card(page, order.orderId)).toHaveCount(0);
  // The log is empty, so the form has noticed the change before it made the call, not through a
  // refusal of the call.
  expect(asked(platform, 'shippingrecord')).toEqual([]);
});

test('goods are received with the password, and evaluated', async ({ page, platform }) => {
  const { orderId, orderRowList } = orderOf(platform, 4);
  await signIn(page, people.buyer);
  await page.goto(`/my-order/order-detail?orderId=${orderId}`);
  // The forms opened from the detail page have buttons of their own. Bound to this element, the
  // names below can only match those of the detail page.
  const detail = page.locator('app-order-detail');
  await detail.getByRole('button', { name: '确认收货' }).click();
  // A wrong password must leave the form open, for the right one is typed into the same field
  // afterwards.
  await page.getByLabel('请输入用户密码').fill('wrong');
  await button(page, '提交').click();
  await expect(page.getByText('密码错误，请重新输入')).toBeVisible();
  await page.getByLabel('请输入用户密码').fill(demoPassword);
  await button(page, '提交').click();
  await expect(page.getByRole('heading', { name: '订单完成' })).toBeVisible();

  await detail.getByRole('button', { name: '评价' }).click();
  // Nothing is rated yet, so this tap must only bring up the message about the missing rating.
  await button(page, '发布').click();
  await expect(page.getByText('请填写物流服务评分')).toBeVisible();
  // The name has to match exactly: 好 is also a part of 非常好, and a click on a locator that finds
  // two elements fails.
  const rate = (label: string, word: string) =>
    page.getByRole('radiogroup', { name: label }).getByRole('radio', { name: word, exact: true }).click();
  await rate('商品评价', '一般');
  await rate('物流服务', '好');
  await rate('服务态度', '非常好');
  await page.getByLabel('评价内容').fill('版型很好');
  await pick(page, 'img_multiple_select', '从手机相册选择（单张）', [await photo('a.jpg')]);
  // The picture goes up before the evaluation does. Publishing only after this message makes sure
  // that evaluationPic names a file the platform holds, as the last line checks.
  await expect(page.getByText('图片上传完成')).toBeVisible();
  await button(page, '发布').click();
  await expect(detail.getByRole('button', { name: '删除订单' })).toBeVisible();
  await expect(detail.getByRole('button', { name: '评价' })).toHaveCount(0);
  const [evaluation] = platform.data.evaluations;
  // 一般 was chosen for the goods and arrives as a score of 3. The evaluation is tied to the item of
  // the first row.
  expect(evaluation).toMatchObject({ itemId: orderRowList[0].itemId, scoreQuality: 3, evaluationContent: '版型很好' });
  expect(platform.data.files.has(evaluation.evaluationPic)).toBe(true);
});

// A seller reports a parcel as refused and sends the goods again with a courier typed in by hand.
// On the way the test covers a late answer and a failure between the two calls that one submission
// makes.
test('what was lost is sent once more', async ({ page, platform }) => {
  const order = orderOf(platform, 12);
  await signIn(page, people.studioOwner);
  await onList(page, 'seller-order-list', '待收货');
  await card(page, order.orderId).getByRole('button', { name: '查看物流' }).click();
  await expect(page.getByText('异常补单')).toHaveCount(1);
  // Whoever has gone back stays there when the parcel comes.
  const parcel = await holdBack(page, 'showlogisticsinfo');
  await button(page, '查看物流').last().click();
  // Resolves once the page has made the call, and gives the function that lets it go on. Going
  // back earlier could leave no call under way, and the test would prove nothing.
  const showParcel = await parcel.asked;
  await pressBack(page);
  await expect(page).toHaveURL(/seller-order-list/);
  await showParcel();
  // Also the proof for the step before: the card can be tapped only if the released call has not
  // led away from the list.
  await card(page, order.orderId).getByRole('button', { name: '查看物流' }).click();
  await button(page, '异常处理').first().click();
  await expect(page.getByText('补发件数').first()).toBeVisible();
  await choose(page, '异常类型', '退签');
  // The list of couriers closes with the tap on a name and has no button to confirm, so choose
  // doesn't fit here.
  await page.locator('.field').filter({ hasText: '物流公司' }).getByRole('button').click();
  await page.getByPlaceholder('搜索').fill('老王');
  // The search leaves out couriers whose name doesn't match. For a name that isn't on the list the
  // seller can add his own.
  await expect(button(page, '安能物流')).toHaveCount(0);
  await button(page, '添加快递').click();
  await page.getByPlaceholder('手工输入吧（不能跟踪物流信息哦）').fill('老王货运');
  await page.locator('ion-alert').getByRole('button', { name: '确定' }).click();
  await page.getByLabel('物流单号').fill('1');
  // A number alone is not enough. The button opens up only when the reason is filled in as well,
  // which the next line does.
  await expect(button(page, '提交')).toBeDisabled();
  await page.getByLabel('异常原因').fill('客户拒收');

  // The second call fails: the first one isn't made again.
  await page.route('**/shippingrecord', (route) => route.abort(), { times: 1 });
  // The report of the trouble goes through and the call for the parcel is aborted. The second tap
  // may only repeat the latter: reporting again would leave two entries for logisticsinfoerror in
  // the log, where one is expected below.
  await button(page, '提交').click();
  await expect(page.getByText('提交失败')).toBeVisible();
  await button(page, '提交').click();
  await expect(page.getByText('3个包裹已发出')).toBeVisible();
  expect(asked(platform, 'logisticsinfoerror')).toHaveLength(1);
  // Looks at the newest entry, and again until it fits. The aborted call never reached the
  // platform, so it isn't in the log.
  await expect
    .poll(() => asked(platform, 'shippingrecord').at(-1)?.params)
    .toMatchObject({
      logisticsCompanyName: '老王货运',
      companyNumber: '',
    });
  // After a reload the page has only what the platform recorded. The order began with one 异常补单 and
  // has two now, and the new parcel can't be tracked because its courier was typed in.
  await page.reload();
  await expect(page.getByText('异常补单')).toHaveCount(2);
  await button(page, '查看物流').last().click();
  await expect(page.getByText('没有相关的物流信息')).toBeVisible();
  await expect(page).toHaveURL(/logistics-detail\?.*refreshIndex=\d+&orderState=3/);
});

test('an order is cancelled with a reason, and another one given back', async ({ page, platform }) => {
  // One order not yet paid, to be cancelled, and one waiting to be sent, to be refunded. They
  // stand on different lists, hence the two visits below.
  const [cancelled, teamSale] = [orderOf(platform, 1), orderOf(platform, 8)];
  await signIn(page, people.buyer);
  await onList(page, 'order-list', '待付款');
  await card(page, cancelled.orderId).getByRole('button', { name: '取消' }).click();
  await page.getByRole('button', { name: '请选择' }).click();
  // The list of reasons can't be confirmed before one is ticked.
  await expect(button(page, '确定')).toBeDisabled();
  await page.getByRole('radio', { name: '信息填写错误' }).click();
  await button(page, '确定').click();
  await expect(page.getByRole('button', { name: '信息填写错误' })).toBeVisible();
  await button(page, '提交').click();
  await expect(page).toHaveURL(/order-list/);
  await expect(card(page, cancelled.orderId)).toHaveCount(0);
  // The tap on 信息填写错误 is stored as cancelReason 2, so this checks the way from the text to the
  // number, too.
  expect(cancelled).toMatchObject({ orderState: 6, cancelReason: 2 });

  await onList(page, 'order-list', '待发货');
  // Exact, because 批量退款 contains the same word and would match as well.
  await card(page, teamSale.orderId).getByRole('button', { name: '退款', exact: true }).first().click();
  const count = page.getByLabel('数量');
  // An emptied amount counts as nothing chosen: the form asks for a number instead of sending one.
  await count.fill('');
  await button(page, '提交').click();
  await expect(page.getByText('请选择退款商品数量')).toBeVisible();
  await count.fill('2');
  await choose(page, '退款原因', '多拍/拍错/不想要');
  await button(page, '提交').dblclick();
  await expect(page.getByText('待确认')).toBeVisible();
  const { refundList } = asked(platform, 'refundbybuyer').at(-1)!.params as { refundList: object[] };
  const [row] = teamSale.orderRowList;
  // Compared as a whole, so an additional field or a second row would fail. The amount follows
  // from the price of one piece times the 2 pieces typed in, and 7 is the reason chosen above.
  expect(refundList).toEqual([
    {
      ...{ orderId: teamSale.orderId, rowId: row.rowId, refundGoodsNumber: 2, refundAmount: row.itemPrice * 2 },
      ...{ applyReason: 7, voucherPath: '' },
    },
  ]);
  expect(asked(platform, 'refundbybuyer')).toHaveLength(1);
  await page.goBack();
  await expect(card(page, teamSale.orderId).getByRole('button', { name: '售后详情' })).toBeVisible();
});

// The order has changed while the buyer chose. After the refusal his other choices have to be as
// he left them, and only the row that has changed needs a decision.
test('where a part of an order has left, the rest is given back as it was chosen', async ({ page, platform }) => {
  const order = orderOf(platform, 8);
  const [first] = order.orderRowList;
  // Three rows of the same item that differ in their rowId alone, with 3 pieces each and a sum
  // that fits. They share one name, so the boxes below are told apart by position.
  const row = (rowId: string) => ({ ...first, rowId, goodsAmount: 3, sumPrice: first.itemPrice * 3 });
  // Replaces the rows on the platform's own object. This has to come before the list is opened, or
  // the page would show the old ones.
  order.orderRowList = ['left', 'kept', 'returned'].map(row);
  await signIn(page, people.buyer);
  await onList(page, 'order-list', '待发货');
  await card(page, order.orderId).getByRole('button', { name: '批量退款' }).click();
  // The form for several rows opens with all of them ticked, so this tap takes the row kept out.
  // The next one lowers the row returned from 3 pieces to 2.
  await page.getByRole('checkbox', { name: first.itemName }).nth(1).click();
  await page.getByRole('button', { name: '减少' }).nth(2).click();
  // One piece of the first row leaves while the form is open, so what the buyer sees no longer
  // agrees with the platform.
  order.orderRowList[0].sentAmount = 1;
  await button(page, '提交').click();
  await expect(page.getByText('订单已更新，请刷新重试')).toBeVisible();
  // Finds the row by the text that only the renewed order shows, so the tap can't come too early.
  // The row is still ticked, and the tap takes it out.
  await page.locator('app-chosen-row', { hasText: '已发1件' }).getByRole('checkbox').click();
  await button(page, '提交').click();
  await expect(page.getByText('待确认')).toBeVisible();
  // Only the row returned is refunded, with the 2 pieces set before the refusal. A row without a
  // refund may lack the field, hence the fallback to 0.
  expect(order.orderRowList.map(({ refundAmount }) => refundAmount ?? 0)).toEqual([0, 0, 2]);
});

test('after a refusal a seller gives back what he has chosen, and no more', async ({ page, platform }) => {
  const { orderId, orderRowList } = orderOf(platform, 13);
  const [row, other] = orderRowList;
  // 6 pieces for 312 make 52 a piece, the price that the amount is checked against later.
  Object.assign(row, { goodsAmount: 6, finalPrice: 312 });
  // A refund of the other one is under way.
  other.afterSaleState = 4;
  await signIn(page, people.productManager);
  await onList(page, 'seller-order-list', '待发货');
  await card(page, orderId).getByRole('button', { name: '批量退款' }).click();
  const rows = page.locator('app-chosen-row');
  // The row whose refund is under way isn't offered, so the form starts with one row.
  await expect(rows).toHaveCount(1);
  const count = page.getByLabel('数量').first();
  await count.fill('1');
  // A colleague has given back another piece, and the refund has ended.
  Object.assign(row, { refundAmount: 1, finalPrice: 260 });
  other.afterSaleState = 2;
  const refusal = { flag: false, data: { errorCode: 'order_refund_busi', errorMessage: '订单已更新' } };
  // The refusal is given in place of the platform, which never sees this call. The route is used
  // up after one answer, so the second tap gets through.
  await page.route('**/refundbyseller', (route) => route.fulfill({ json: refusal }), { times: 1 });
  await button(page, '提交').click();
  await expect(rows).toHaveCount(2);
  await expect(count).toHaveValue('1');
  await expect(page.locator('.field', { hasText: '退款金额' })).toContainText('￥52.00');
  // The other row is on offer again, but the seller never chose it. Ticked by default it would be
  // refunded without his knowing.
  await expect(rows.last().getByRole('checkbox')).not.toBeChecked();
  await button(page, '提交').click();
  await expect(page.getByText('待退款')).toBeVisible();
  // One piece given back by the colleague and one by this form make 2, and the other row stays
  // untouched.
  expect([row.refundAmount, other.refundAmount ?? 0]).toEqual([2, 0]);
});

// A call is released after the user has left the page that made it, once for a query and once for
// a refund. Neither may move him away from the list.
test('what is answered late leads nobody away, and the order shown says so', async ({ page, platform }) => {
  const { orderId, orderRowList } = orderOf(platform, 8);
  await signIn(page, people.buyer);
  await onList(page, 'order-list', '待发货');
  await card(page, orderId).locator('.goods-row').first().click();
  const parcels = await holdBack(page, 'queryorderlogistics');
  await page.locator('app-order-detail').getByRole('button', { name: '查看物流' }).click();
  const showParcels = await parcels.asked;
  await pressBack(page);
  await expect(page).toHaveURL(/order-list/);
  await showParcels();

  const refund = await holdBack(page, 'refundbybuyer');
  await card(page, orderId).getByRole('button', { name: '退款', exact: true }).first().click();
  // Waits until the form has its row, ticked from the start, so that the tap below has something
  // to send.
  await expect(page.getByRole('checkbox', { name: orderRowList[0].itemName })).toBeChecked();
  await button(page, '提交').click();
  const giveBack = await refund.asked;
  await pressBack(page);
  await expect(page).toHaveURL(/order-list/);
  await giveBack();
  // The refund went through although its form was closed, so the card on the list has to show it
  // without a reload.
  await expect(card(page, orderId).getByRole('button', { name: '售后详情' })).toBeVisible();
  await expect(page).toHaveURL(/order-list/);
});

/** Both lead away from the form of a parcel that is on its way, to that of another one. */
const nextParcels: Record<string, (page: Page, platform: Platform) => Promise<void>> = {
  'another order': async (page, platform) => {
    const { orderId } = orderOf(platform, 8);
    // The tap on a notification leads away while the form of the first parcel is still waiting for
    // its answer.
    await tapNotification(page, 'OrderDetailPage', { orderId, userType: 'seller' });
    await page.locator('app-order-detail').getByRole('button', { name: '发货' }).click();
    await page.locator('ion-alert').getByRole('button', { name: '确定' }).click();
  },
  'the next parcel of the same order': async (page, platform) => {
    // Leaving a filled form asks first. The same order is then opened for its next parcel, so the
    // order number alone can't tell the two forms apart.
    await pressBack(page);
    await page.locator('ion-alert').getByRole('button', { name: '确定' }).click();
    await card(page, orderOf(platform, 3).orderId).getByRole('button', { name: '发货' }).click();
  },
};

// Makes one test for each way of leaving. The key completes the title and the function does the
// leaving.
for (const [next, open] of Object.entries(nextParcels)) {
  test(`a late answer closes no form that is open for ${next} by then`, async ({ page, platform }) => {
    // Looked up at each use, so it means the field of the first form before open runs and that of
    // the next form afterwards.
    const number = page.getByLabel('物流单号');
    await signIn(page, people.studioOwner);
    await onList(page, 'seller-order-list', '待发货');
    await card(page, orderOf(platform, 3).orderId).getByRole('button', { name: '发货' }).click();
    await page.getByRole('checkbox', { name: '发货商品' }).click();
    await page.locator('.field').filter({ hasText: '物流公司' }).getByRole('button').click();
    await button(page, '圆通').click();
    await number.fill('YT100');
    const parcel = await holdBack(page, 'shippingrecord');
    await button(page, '提交').click();
    const goOn = await parcel.asked;
    await open(page, platform);
    // Typed before the first call is released, so the value shows at the end whether this form has
    // survived.
    await number.fill('YT200');
    await goOn();
    const done = page.getByText('提交成功');
    await expect(done).toBeVisible();
    // The wait until the message has gone leaves the late answer time to do harm. Checked at once,
    // the number could still be there in a form about to close.
    await expect(done).toBeHidden();
    await expect(number).toHaveValue('YT200');
  });
}

// The seller exchanges one row for the colour and size of the other, then refunds that other one
// with a photo. The buyer finds the photo in the details afterwards.
test('a seller exchanges goods and gives money back, and the buyer sees it', async ({ page, platform, browser }) => {
  const order = orderOf(platform, 13);
  const [row, other] = order.orderRowList;
  const seller = await otherPhone(browser, platform, people.productManager);
  await onList(seller, 'seller-order-list', '待发货');
  await card(seller, order.orderId).getByRole('button', { name: '换货', exact: true }).first().click();
  // This button is there only as long as no replacement is chosen. Its absence later shows that
  // the choice was taken over.
  const open = button(seller, '选择颜色，尺码，数量');
  await open.click();
  // productStandard is JSON text with colour and size under Chinese keys. The two values, joined
  // by a space, are the label of the matching field in the table.
  const { 颜色: colour, 尺码: size } = JSON.parse(other.productStandard);
  await seller.getByLabel(`${colour} ${size}`).fill('99');
  await button(seller, '确定').click();
  await expect(seller.getByText(/请输入正确数量/)).toBeVisible();
  await seller.getByLabel(`${colour} ${size}`).fill('2');
  await button(seller, '确定').click();
  await expect(open).toHaveCount(0);
  // Reads what the dialog keeps in the session storage while it is open: the 2 pieces chosen
  // before must be in it, and cancelling must clear it. It is polled, since the page writes at its
  // own pace.
  const snapshot = () => seller.evaluate(() => sessionStorage.getItem('sizeArray'));
  await seller.locator('.replacement').click();
  await expect.poll(snapshot).toContain('"amount":2');
  await seller.locator('ion-modal').getByRole('button', { name: '取消' }).click();
  await expect.poll(snapshot).toBeNull();
  await button(seller, '返回').click();
  // Declining to leave must keep the form with its replacement, which is submitted right after
  // this.
  await seller.locator('ion-alert').getByRole('button', { name: '取消' }).click();
  await choose(seller, '换货原因', '公司特批');
  await button(seller, '提交').click();
  await expect(seller.getByText('换货信息')).toBeVisible();
  expect(order.orderRowList).toHaveLength(3);
  // The exchange adds a row of its own for the new goods. The order had two rows and has three
  // now.
  expect(order.orderRowList[2]).toMatchObject({ goodsAmount: 2, productStandard: other.productStandard });
  await seller.goBack();

  await card(seller, order.orderId).getByRole('button', { name: '批量退款' }).click();
  // All rows come ticked, so this one tap clears them, and submitting has to be refused.
  await seller.getByRole('checkbox', { name: '退款商品' }).click();
  await button(seller, '提交').click();
  await expect(seller.getByText('请选择退款商品')).toBeVisible();
  await seller.getByRole('checkbox', { name: other.itemName }).nth(1).click();
  await pick(seller, 'img_multiple_select', '从手机相册选择（单张）', [await photo('a.jpg')]);
  await expect(seller.getByText('图片上传完成')).toBeVisible();
  await button(seller, '提交').click();
  await expect(seller.getByText('待退款')).toBeVisible();
  expect([row.afterSaleState, other.afterSaleState]).toEqual([11, 4]);

  await signIn(page, people.buyer);
  await page.goto(`/my-order/order-detail?orderId=${order.orderId}`);
  // The last of these buttons belongs to the refund, the one that was sent with a picture.
  await page.getByRole('button', { name: '售后详情' }).last().click();
  await expect(page.getByText('凭证照片')).toBeVisible();
});

test('a bank transfer is reported with its receipt, and once', async ({ page, platform }) => {
  const order = orderOf(platform, 17);
  await signIn(page, people.retailer);
  await onList(page, 'order-list', '待付款');
  await card(page, order.orderId).getByRole('button', { name: '去付款' }).click();
  const report = page.locator('app-bank-transfer').getByRole('button', { name: '转账后上传回单' });
  await report.click();
  await button(page, '提交').click();
  await expect(page.getByText('请上传转账底单')).toBeVisible();
  await pick(page, 'img_one_select', '从手机相册选择', [await photo('receipt.jpg')]);
  // The receipt is uploaded first and reported second. When the upload fails the report must not
  // go out, so the log stays empty here.
  await page.route('**/oss', (route) => route.abort(), { times: 1 });
  await button(page, '提交').click();
  await expect(page.getByText('上传失败，请重试')).toBeVisible();
  expect(asked(platform, 'addpayvoucher')).toHaveLength(0);
  await button(page, '提交').click();
  // Works only once the form has closed and the page below it is back. The form opened again shows
  // the transfer as reported and can't be sent a second time.
  await report.click();
  await expect(page.locator('.field', { hasText: '订单状态' })).toContainText('已反馈付款');
  await expect(button(page, '提交')).toBeDisabled();
  await pressBack(page);
  await expect(report).toBeVisible();
  await pressBack(page);
  await expect(card(page, order.orderId)).toContainText('已反馈付款');
  const [{ params }] = asked(platform, 'addpayvoucher');
  expect(params).toMatchObject({ payId: order.payRecord[1].payId, payAmount: '', payAccount: '' });
  // The path that was reported has to name a file that arrived, which proves that the second tap
  // has made up for the failed upload.
  expect(platform.data.files.has(params['voucherPath'] as string)).toBe(true);
});

// The phone can't know whether a call has arrived when its answer is missing. The next tap must
// find out: the same content isn't recorded twice, and changed content isn't taken for sent.
test.describe('after a lost answer', () => {
  /** Gives what lets a request arrive that is sent by this, and given up. */
  const delay = async (page: Page, call: string, send: () => Promise<void>) => {
    // Starts to listen before send runs, since a call made earlier would be missed.
    const sent = page.waitForRequest(`**/${call}`);
    await page.route(`**/${call}`, (route) => route.abort(), { times: 1 });
    await send();
    const request = await sent;
    // Sends the same request again from outside the page. Routes set on the page don't apply to
    // it, so it reaches the platform whenever the test wants it to.
    return () => page.request.fetch(request);
  };
  /** Taps again once the phone has a line again. */
  const again = async (page: Page, name = '提交') => {
    const toast = page.getByText('网络异常，可能已经提交成功，请稍后再试');
    await expect(toast).toBeVisible();
    // Waits for the message to go, so that a test can call this twice in a row and the second
    // message isn't mistaken for the first.
    await expect(toast).toHaveCount(0);
    await page.context().setOffline(false);
    await button(page, name).click();
  };
  // Shown when the earlier content has arrived and the form holds something else by now. The
  // change is then not sent.
  const earlier = (page: Page) => page.getByText('您之前提交的内容已经收到，这次的修改还没有提交，请核对');
  const carriedBy = async (page: Page, firm: string, number: string) => {
    await page.locator('.field').filter({ hasText: '物流公司' }).getByRole('button').click();
    await button(page, firm).click();
    await page.getByLabel('物流单号').fill(number);
  };

  test('a part of an order is sent once, and another number for it is not taken for sent', async ({
    page,
    platform,
  }) => {
    const { orderId, orderRowList } = orderOf(platform, 3);
    await signIn(page, people.studioOwner);
    await onList(page, 'seller-order-list', '待发货');
    // In the first round the form is unchanged at the second tap, so it ends in plain success with
    // 1 piece sent. In the second round YT200 has arrived when the number becomes YT300: the
    // seller is told, the count goes from 1 to 2, and YT300 is not sent. Two calls in all.
    for (const [number, sentBefore] of [
      ['YT100', 0],
      ['YT200', 1],
    ] as const) {
      await card(page, orderId).getByRole('button', { name: '发货' }).click();
      await page.getByRole('checkbox', { name: orderRowList[0].itemName }).first().click();
      await page.getByLabel('数量').first().fill('1');
      await carriedBy(page, '圆通', number);
      await cutLine(page, 'shippingrecord');
      await button(page, '提交').click();
      if (sentBefore) await page.getByLabel('物流单号').fill('YT300');
      await again(page);
      await expect(sentBefore ? earlier(page) : page.getByText('提交成功', { exact: true })).toBeVisible();
      await expect(page).toHaveURL(/seller-order-list/);
      expect(orderRowList[0].sentAmount).toBe(sentBefore + 1);
    }
    expect(asked(platform, 'shippingrecord')).toHaveLength(2);
  });

  test('a parcel that arrives while the seller packs it anew is sent once, and the next one is sent, too', async ({
    page,
    platform,
  }) => {
    const { orderId, orderRowList } = orderOf(platform, 3);
    const pack = async () => {
      await card(page, orderId).getByRole('button', { name: '发货' }).click();
      await page.getByRole('checkbox', { name: orderRowList[0].itemName }).first().click();
      await page.getByLabel('数量').first().fill('1');
      await carriedBy(page, '圆通', 'YT100');
    };
    const isSent = page.getByText('提交成功', { exact: true });
    await signIn(page, people.studioOwner);
    await onList(page, 'seller-order-list', '待发货');
    await pack();
    // To the page this call has failed, while the test keeps it back to let it arrive later.
    const arrive = await delay(page, 'shippingrecord', () => button(page, '提交').click());
    await expect(page.getByText('提交失败')).toBeVisible();
    await button(page, '返回').click();
    await page.locator('ion-alert').getByRole('button', { name: '确定' }).click();
    await pack();
    // The first parcel arrives now, after an identical one was packed in a new form. From here on
    // the platform has 1 piece on record.
    await arrive();
    // The first tap has to recognise the parcel that arrived, so the count stays at 1. The second
    // parcel has the same content but is meant as another one, so the count has to reach 2.
    for (const pieces of [1, 2]) {
      await button(page, '提交').click();
      await expect(isSent).toBeVisible();
      await expect(page).toHaveURL(/seller-order-list/);
      expect(orderRowList[0].sentAmount).toBe(pieces);
      // Otherwise the old message would satisfy the check of the next round.
      await expect(isSent).toHaveCount(0);
      if (pieces === 1) await pack();
    }
  });

  test('what was packed is still there when the order has changed meanwhile', async ({ page, platform }) => {
    const { orderId, orderRowList } = orderOf(platform, 3);
    const [first, second] = orderRowList;
    // Room for the figures below: 5 of 6 are packed. A refund of 2 leaves 4, so the form lowers
    // the amount to 4, and when the refund is withdrawn it goes back to the 5 that the seller
    // typed.
    second.goodsAmount = 6;
    await signIn(page, people.studioOwner);
    await onList(page, 'seller-order-list', '待发货');
    await card(page, orderId).getByRole('button', { name: '发货' }).click();
    await page.getByRole('checkbox', { name: '发货商品' }).click();
    await page.getByLabel('数量').first().fill('2');
    await page.getByLabel('数量').nth(1).fill('5');
    await carriedBy(page, '圆通', 'YT100');
    await page.route('**/shippingrecord', (route) => route.abort(), { times: 1 });
    await button(page, '提交').click();
    await expect(page.getByText('提交失败')).toBeVisible();
    Object.assign(second, { refundAmount: 2, afterSaleState: 5, afterSaleList: [] });
    await button(page, '提交').click();
    const isNews = page.getByText('订单已更新，请核对后再提交');
    await expect(isNews).toBeVisible();
    await expect(page.getByLabel('数量').nth(1)).toHaveValue('4');
    // The same message is expected once more below, so the first has to be gone.
    await expect(isNews).toHaveCount(0);
    // The buyer keeps one of them after all.
    Object.assign(second, { refundAmount: 0 });
    await button(page, '提交').click();
    await expect(isNews).toBeVisible();
    await expect(page.getByLabel('数量').nth(1)).toHaveValue('5');
    await button(page, '提交').click();
    await expect(page).toHaveURL(/seller-order-list/);
    expect([first.sentAmount, second.sentAmount]).toEqual([2, 5]);
  });

  test('a lost parcel is replaced by one', async ({ page, platform }) => {
    const { orderId, logistics } = orderOf(platform, 12);
    await signIn(page, people.studioOwner);
    await onList(page, 'seller-order-list', '待收货');
    await card(page, orderId).getByRole('button', { name: '查看物流' }).click();
    await button(page, '异常处理').first().click();
    await choose(page, '异常类型', '丢包');
    await page.getByLabel('异常原因').fill('快递丢件');
    await carriedBy(page, '圆通', 'YT900');
    await cutLine(page, 'logisticsinfoerror');
    await button(page, '提交').click();
    // Set up before the next tap: that tap finds the report already received and goes on to the
    // parcel, whose answer is lost in turn. The tap after it finds the parcel, so each call is
    // logged once.
    await cutLine(page, 'shippingrecord');
    await again(page);
    await again(page);
    await expect(page.getByText(`${logistics!.length + 1}个包裹已发出`)).toBeVisible();
    expect(asked(platform, 'logisticsinfoerror')).toHaveLength(1);
    expect(asked(platform, 'shippingrecord')).toHaveLength(1);
  });

  test('a seller who corrects a refund is led to the one that has arrived', async ({ page, platform }) => {
    const { orderId, orderRowList } = orderOf(platform, 13);
    const [row] = orderRowList;
    // With 6 pieces both 1 and 3 are amounts the form accepts, so the outcome depends on nothing
    // but the lost answer.
    row.goodsAmount = 6;
    await signIn(page, people.productManager);
    await onList(page, 'seller-order-list', '待发货');
    await card(page, orderId).getByRole('button', { name: '退款', exact: true }).first().click();
    const count = page.getByLabel('数量').first();
    await count.fill('1');
    await cutLine(page, 'refundbyseller');
    await button(page, '提交').click();
    await count.fill('3');
    await again(page);
    await expect(earlier(page)).toBeVisible();
    await expect(page.getByText('待退款')).toBeVisible();
    // The refund of 1 piece had arrived. The correction to 3 is not sent, and the seller is shown
    // the refund that exists.
    expect(row.refundAmount).toBe(1);
  });

  test('goods are exchanged once, also from a page that was opened anew', async ({ page, platform }) => {
    const { orderId, orderRowList } = orderOf(platform, 13);
    const { 颜色: colour, 尺码: size } = JSON.parse(orderRowList[1].productStandard);
    // Kept as a number, because the platform adds to this same array.
    const rows = orderRowList.length;
    await signIn(page, people.productManager);
    await onList(page, 'seller-order-list', '待发货');
    // Goes from the list up to the point where only 提交 is left, so it can be used for the first
    // form and for the one opened anew.
    const exchange = async () => {
      await card(page, orderId).getByRole('button', { name: '换货', exact: true }).first().click();
      await button(page, '选择颜色，尺码，数量').click();
      await page.getByLabel(`${colour} ${size}`).fill('1');
      await button(page, '确定').click();
    };
    await exchange();
    // It arrives only after the page was opened anew.
    const arrive = await delay(page, 'exchangegoodsbyseller', () => button(page, '提交').click());
    await expect(page.getByText('网络异常，可能已经提交成功，请稍后再试')).toBeVisible();
    await button(page, '返回').click();
    await page.locator('ion-alert').getByRole('button', { name: '确定' }).click();
    await exchange();
    await arrive();
    expect(orderRowList).toHaveLength(rows + 1);
    // The row is there already from the call that arrived late. This tap must lead to that
    // exchange and not add a second row.
    await button(page, '提交').click();
    await expect(page.getByText('换货信息')).toBeVisible();
    expect(orderRowList).toHaveLength(rows + 1);
  });

  test('an evaluation that was corrected is as it was sent first', async ({ page, platform }) => {
    const received = orderOf(platform, 4);
    // Puts the order where the receipt of the goods would have brought it, without going through
    // the password form.
    Object.assign(received, { orderState: 4, finishDate: new Date().toISOString() });
    await signIn(page, people.buyer);
    await page.goto(`/my-order/order-detail?orderId=${received.orderId}`);
    await page.locator('app-order-detail').getByRole('button', { name: '评价' }).click();
    for (const label of ['物流服务', '服务态度'])
      await page.getByRole('radiogroup', { name: label }).getByRole('radio', { name: '好', exact: true }).click();
    await page.getByLabel('评价内容').first().fill('版型很好');
    await cutLine(page, 'itemevaluation');
    await button(page, '发布').click();
    await page.getByLabel('评价内容').first().fill('掉色');
    await again(page, '发布');
    await expect(earlier(page)).toBeVisible();
    await expect(page.locator('app-order-detail').getByRole('button', { name: '删除订单' })).toBeVisible();
    // The first text was received before the correction was typed, so it stands, and the buyer is
    // told that his change wasn't sent.
    expect(platform.data.evaluations[0].evaluationContent).toBe('版型很好');
  });

  test('a transfer is reported once', async ({ page, platform }) => {
    await signIn(page, people.retailer);
    await onList(page, 'order-list', '待付款');
    await card(page, orderOf(platform, 17).orderId).getByRole('button', { name: '去付款' }).click();
    await page.locator('app-bank-transfer').getByRole('button', { name: '转账后上传回单' }).click();
    await pick(page, 'img_one_select', '从手机相册选择', [await photo('receipt.jpg')]);
    await cutLine(page, 'addpayvoucher');
    await button(page, '提交').click();
    await again(page);
    await expect(page.getByText('提交成功', { exact: true })).toBeVisible();
    expect(asked(platform, 'addpayvoucher')).toHaveLength(1);
  });
});
