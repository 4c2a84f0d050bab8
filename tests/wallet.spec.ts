/*
 * Walks through the pages of the wallet: from the chart to a month's orders, the promotion of a
 * member, invoices, and the way in for visitors. What the screen shows is compared with
 * platform.data and with the parameters of the requests made. The invoice tests also disturb
 * single calls with loseAnswer, cutLine and holdBack, which have to be in place before the tap
 * that makes the call. Pages left behind can stay in the document, so many locators start from the
 * element of one page.
 */
import { cutLine, holdBack, loseAnswer, people, pressBack, signIn, signInHere } from './client';
import { expect, test } from './test';

test('the wallet leads from its chart to the orders behind a month', async ({ page, platform }) => {
  await signIn(page, people.brandOwner);
  await page.goto('/asset/myAsset');
  const home = page.locator('app-my-asset');
  await expect(home.getByRole('img', { name: '12563.00' })).toBeVisible();
  await expect(home.getByRole('img', { name: '销售额' })).toBeVisible();
  // Changed after the wallet has opened: the empty text appears only if the tab fetches its
  // figures when it is tapped.
  platform.data.members = [];
  await home.getByRole('tab', { name: '社群用户新增' }).click();
  await expect(home.getByText('最近七天暂无数据')).toBeVisible();

  await home.getByRole('button', { name: /^交易额/ }).click();
  const months = page.locator('app-club-earning section').filter({ hasText: '未完成订单' });
  const label = await months.first().getByRole('heading').textContent();
  await months.first().getByRole('button', { name: '已到账收益' }).click();
  const detail = page.locator('app-club-earning-detail');
  await expect(detail.getByText(`${label}社群利润明细`)).toBeVisible();
  // Takes the runs of digits out of the heading: one with 2031 and 04 gives '2031-04-01 00:00:00'.
  // The month isn't padded here, so heading and request must write it alike.
  const [year, month] = label!.match(/\d+/g)!;
  // The last such request counts, since pages passed on the way may have made the same call.
  await expect
    .poll(() => platform.requests.findLast(({ path }) => path.endsWith('listthismonth'))!.params['startDate'])
    .toBe(`${year}-${month}-01 00:00:00`);
  await detail.getByRole('tab', { name: '未完成订单' }).click();
  await expect(detail.getByText(/^(待发货|待收货)$/).first()).toBeVisible();
  await expect
    .poll(() => platform.requests.findLast(({ path }) => path.endsWith('mycommunityorder'))?.params)
    .toMatchObject({
      profitState: 2,
      orderBelongto: 2,
    });

  // What changed meanwhile shows up on the way back.
  platform.data.users[2].assets.amount = 5;
  await page.goBack();
  await page.goBack();
  await expect(home.getByText('5.00', { exact: true })).toBeVisible();
});

test('a user promotes one of his people', async ({ page, platform }) => {
  await signIn(page, people.brandOwner);
  // Somebody invited by the signed-in user, who is users[2]; for anyone else the platform refuses
  // the promotion.
  const { phone } = platform.data.members.find(({ inviterId }) => inviterId === platform.data.users[2].userId)!;
  await page.goto('/asset/distribution');
  const submit = page.getByRole('button', { name: '提交' });
  await submit.click();
  await expect(page.getByText('手机号不能为空!')).toBeVisible();
  // Well-formed, so it passes the form's own checks and shows them in turn: first the missing
  // number, then the missing choice. That it is none of his people comes up only once both are
  // filled in.
  await page.getByLabel('手机号').fill('13900000000');
  await submit.click();
  await expect(page.getByText('未选择操作方式!')).toBeVisible();
  await page.getByText('授权分销').click();
  await submit.click();
  await expect(page.getByText('该手机号不是您的下级')).toBeVisible();
  await page.getByLabel('手机号').fill(phone);
  await submit.click();
  await expect(page.getByText('操作成功')).toBeVisible();

  await page.goto('/asset/clubLivenessPage');
  await expect(page.getByRole('row').filter({ hasText: phone })).toContainText('二级分销');
  await page.getByRole('tab', { name: '本月活跃' }).click();
  await expect(page.getByRole('img', { name: '1' })).toBeVisible();
  await page.getByRole('button', { name: phone }).click();
  await expect(page.getByText('是否拨打电话?')).toBeVisible();
});

test('chosen goods are invoiced, and then everything else at once', async ({ page, platform }) => {
  await signIn(page, people.brandOwner);
  await page.goto('/asset/invoice');
  const home = page.locator('app-invoice');
  await home.getByRole('button', { name: '商品' }).click();
  const goods = page.locator('app-product-consume-record');
  await goods.getByRole('button', { name: '申请开票' }).click();
  await expect(page.getByText('请先选择要开票的订单')).toBeVisible();
  await goods.locator('section').first().getByRole('checkbox').first().click();
  await goods.getByRole('button', { name: '申请开票' }).click();

  const form = page.locator('app-get-invoice');
  await form.getByRole('radio').nth(1).click();
  await form.getByRole('button', { name: '确定' }).click();
  // A title without a company is a person's.
  await loseAnswer(page, 'writegoodsinvoice');
  // Two taps, and the answer to the call disturbed as well: the page must still report success,
  // and the count below allows a single request.
  await form.getByRole('button', { name: '提交' }).dblclick();
  await expect(page.getByText('开票成功')).toBeVisible();
  await expect(page).toHaveURL(/asset\/invoice$/);
  await expect(home.locator('.row').first()).toContainText('个人');
  // The newest invoice stands first in the platform's data as well as in the list on the page.
  const [invoice] = platform.data.invoices;
  await expect(home.locator('.row').first()).toContainText(`￥${invoice.price}`);
  expect(platform.requests.filter(({ path }) => path.endsWith('writegoodsinvoice'))).toHaveLength(1);

  await home.getByRole('button', { name: '内容' }).click();
  await page.locator('app-other-consume-record').getByRole('button', { name: '申请开票' }).click();
  await form.getByRole('button', { name: '关闭' }).click();
  // What is corrected after a lost answer isn't on the invoice: nobody is told that it is.
  await cutLine(page, 'updateinvoiceorderstatetoapply');
  await form.getByRole('button', { name: '提交' }).click();
  await expect(page.getByText('可能已经提交成功')).toBeVisible();
  // The connection has to be back before the next tap, which must find out that the first
  // application went through. The address is corrected in between, so that the form differs from
  // what was sent.
  await page.context().setOffline(false);
  await form.getByLabel('邮箱').fill('other@tamsora.test');
  await form.getByRole('button', { name: '提交' }).click();
  await expect(page.getByText('这次的修改还没有提交，请核对')).toBeVisible();
  await expect(page).toHaveURL(/asset\/invoice$/);
  // Nothing is left to invoice. The pattern takes '￥0' and '￥0.00' but not '￥0.50' or '￥10', since
  // the label must follow the zero amount directly.
  await expect(home.getByRole('button', { name: '内容' })).toContainText(/￥0(\.00)?\s*内容/);
  await home.getByRole('button', { name: '内容' }).click();
  await expect(page.getByText('没有可开的发票')).toBeVisible();
});

test('what is invoiced late is not offered again to whoever has gone back meanwhile', async ({ page }) => {
  await signIn(page, people.brandOwner);
  await page.goto('/asset/product-consume-record');
  const goods = page.locator('app-product-consume-record section');
  // The section's text identifies it later on; first() would mean another section as soon as this
  // one is gone.
  const name = (await goods.first().textContent())!;
  await goods.first().getByRole('checkbox').first().click();
  await page.getByRole('button', { name: '申请开票' }).click();
  const form = page.locator('app-get-invoice');
  await form.getByRole('radio').first().click();
  await form.getByRole('button', { name: '确定' }).click();
  const application = await holdBack(page, 'writegoodsinvoice');
  await form.getByRole('button', { name: '提交' }).click();
  // Resolves when the request has been made, and gives the function that lets it go on. Going back
  // in between puts the list on screen while the invoice is still pending, so the goods are still
  // there and must vanish afterwards without a reload.
  const goOn = await application.asked;
  await pressBack(page);
  await expect(goods.filter({ hasText: name })).toBeVisible();
  await goOn();
  await expect(goods.filter({ hasText: name })).toHaveCount(0);
});

test('a visitor signs in, and then sees the page of the wallet that he wanted', async ({ page }) => {
  await page.goto('/asset/balanceDetailPage');
  await page.getByRole('button', { name: '去登录' }).click();
  await signInHere(page, people.brandOwner);
  await expect(page.locator('app-balance-detail')).toBeVisible();
  // toBeHidden also passes for text that isn't there yet, so the page itself is waited for first.
  await expect(page.getByText('您还没有登录')).toBeHidden();
});
