/*
 * Plays companies and their staff: one buys a package, one takes in users and gives them rights,
 * and one looks at its fans and purchases. The tests work through the pages as one or more people
 * and compare the screen with the platform's data. That data changes in place, so later steps of a
 * test build on earlier ones. In the long test about joining, answers are lost or delayed to see
 * that what is sent again counts once.
 */
import { idOf } from '../local-platform/data/ids';
import { cutLine, loseAnswer, people, signIn } from './client';
import { expect, test } from './test';

test('a company buys a service package, and reaches others from then on', async ({ page, platform }) => {
  const { data } = platform;
  const company = data.users.find(({ phone }) => phone === people.mallOwner)!.companyId!;
  // The company must start without a package, or the purchase would prove nothing.
  expect(data.companiesWithoutPackage).toContain(company);
  await signIn(page, people.mallOwner);
  await page.goto('/my-tools/combo-home');
  const offer = page.locator('section').filter({ hasText: '基础套餐' });
  await offer.getByRole('button', { name: '立即购买' }).click();
  await expect(page.getByText('¥198.00')).toBeVisible();
  await page.getByRole('button', { name: '立即付款' }).click();
  await page.getByRole('button', { name: '立即支付' }).click();
  await expect(page).toHaveURL(/combo-home/);
  await expect(offer.getByText('已开通')).toBeVisible();
  expect(data.companiesWithoutPackage).not.toContain(company);

  const trial = page.locator('section').filter({ hasText: '体验套餐' });
  // A double click must be borne like a single one: the package is open, and no button is left to
  // claim it again.
  await trial.getByRole('button', { name: '免费领取' }).dblclick();
  await expect(trial.getByText('已开通')).toBeVisible();
  await expect(trial.getByRole('button')).toHaveCount(0);
});

test('somebody asks to join a company, which takes him in and gives him rights', async ({ page, platform }) => {
  const { users, companies, joinRequests, smsCodes } = platform.data;
  const [buyer] = users;
  await signIn(page, people.buyer);
  await page.goto('/internal-users');
  await expect(page.getByText('还没有内部用户')).toBeVisible();
  await page.goto('/my-tools/company-list');
  await page.getByPlaceholder('输入企业名称').fill('锦衣坊');
  await page.getByRole('button', { name: '搜索' }).click();
  await expect(page.getByText('青禾原创设计工作室')).toBeHidden();
  // Every first answer is lost: what was asked for is done all the same, and once.
  for (const call of ['addapply', 'answerapply']) await loseAnswer(page, call);
  await page.getByRole('button', { name: '申请加入' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('待审核')).toBeVisible();
  // One request was there before, and this one is added. A repeat after the lost answer must not
  // make a third.
  expect(joinRequests).toHaveLength(2);

  await signIn(page, people.brandOwner);
  await page.goto('/internal-users');
  const list = page.locator('app-internal-users');
  await list.locator('div.row').filter({ hasText: buyer.phone }).getByRole('button', { name: '同意' }).click();
  await list.getByRole('button', { name: buyer.phone }).click();
  const form = page.locator('app-inner-user');
  await form.getByRole('checkbox', { name: '在线客服' }).click();
  await form.getByRole('checkbox', { name: '学院' }).click();
  await form.getByRole('button', { name: '保存' }).click();
  await expect(list.getByRole('button', { name: buyer.phone })).toContainText('学院、在线客服');
  // The two ticked rights are stored as one string, joined by a comma.
  expect(buyer).toMatchObject({ companyId: companies[0].companyId, judgeId: '2002,101201' });

  // Who was taken in by an answer that came late isn't refused by the next one, and nobody says so.
  let arrive = async (): Promise<unknown> => undefined;
  await page.route(
    '**/answerapply',
    (route, sent) => {
      arrive = () => page.request.post(sent.url(), { headers: sent.headers(), data: sent.postData() });
      return route.abort();
    },
    { times: 1 },
  );
  const other = list.locator('div.row').filter({ has: page.getByRole('button', { name: '拒绝' }) });
  await other.getByRole('button', { name: '同意' }).click();
  await expect(page.getByText('网络异常，请重新尝试')).toBeVisible();
  // Sent outside the page, the approval reaches the platform while the list still offers 拒绝. That
  // button then must not undo it: the user is told that this change wasn't submitted, and the row
  // loses its buttons or goes.
  await arrive();
  await other.getByRole('button', { name: '拒绝' }).click();
  await expect(page.getByText('这次的修改还没有提交，请核对')).toBeVisible();
  await expect(other).toHaveCount(0);

  // Nobody takes the rights of whoever registered the company.
  await signIn(page, people.customerService);
  const clerk = users.find(({ phone }) => phone === people.customerService)!;
  // The right is written straight into the platform's data, and the page is opened afterwards so
  // that it can find it.
  clerk.judgeId = '1006';
  await page.goto('/internal-users');
  await list.getByRole('button', { name: people.brandOwner }).click();
  await expect(form.getByText('不能修改企业创建者的权限')).toBeVisible();
  await expect(form.getByRole('checkbox', { name: '内部用户' })).toBeDisabled();
  await page.goto('/internal-users');

  // A new one agrees by the code on his phone.
  await list.getByRole('button', { name: '添加内部用户' }).click();
  await form.getByLabel('姓名').fill('新店员');
  await form.getByLabel('手机号').fill('13900000001');
  await form.getByRole('button', { name: '获取验证码' }).click();
  // The code may arrive some time after the click, so it is waited for; its value is needed
  // further down.
  await expect.poll(() => smsCodes).toHaveLength(1);
  await form.getByPlaceholder('请输入验证码').fill('000000');
  await form.getByRole('button', { name: '保存' }).click();
  await expect(page.getByText('验证码错误')).toBeVisible();
  // Rights that are taken away again after a lost answer aren't granted.
  await form.getByRole('checkbox', { name: '内部用户' }).click();
  // The first try is sent with 内部用户 ticked and loses its answer; the second goes out with the tick
  // removed. What is stored must follow the second, hence the new user with an empty judgeId.
  await cutLine(page, 'addinneruser');
  await form.getByPlaceholder('请输入验证码').fill(smsCodes[0].code);
  await form.getByRole('button', { name: '保存' }).click();
  await expect(page.getByText('可能已经提交成功')).toBeVisible();
  await page.context().setOffline(false);
  await form.getByRole('checkbox', { name: '内部用户' }).click();
  await form.getByRole('button', { name: '保存' }).click();
  await expect(list.getByRole('button', { name: '新店员' })).toBeVisible();
  expect(users.find(({ phone }) => phone === '13900000001')).toMatchObject({ userName: '新店员', judgeId: '' });
});

test('a company sees who follows it, and what it has to buy for its orders', async ({ page, platform }) => {
  await signIn(page, people.studioOwner);
  await page.goto('/my-tools/enterprise-fans');
  await page.getByRole('button', { name: '悦木' }).click();
  const { companyId } = platform.data.companies[2];
  await expect(page).toHaveURL(new RegExp(`retailers-detail\\?channelId=${companyId}`));

  await page.goto('/my-tools/purchase-note');
  const note = page.locator('section').filter({ hasText: '恒制' });
  await expect(note).toContainText('共1款20件');
  await note.getByRole('button', { name: '恒制' }).click();
  const supplier = page.locator('app-supplier-statistics');
  // Ten of the thirty pieces are on their way.
  await expect(supplier.getByText('30', { exact: true })).toBeVisible();
  await supplier.getByRole('tab', { name: '订单' }).click();
  await supplier.getByRole('button', { name: '速干五分运动短裤' }).first().click();
  await expect(page).toHaveURL(/order-detail\?orderId=.*userType=seller/);

  // A phone would stand still over all orders of some years: they are drawn as far as he scrolls.
  const { orders } = platform.data;
  const ordered = orders.find(({ orderId }) => page.url().includes(orderId))!;
  // Fifty copies with ids of their own join the one order, so 51 cards are due. The list draws 20
  // at first and more as its last card comes into view.
  for (let one = 0; one < 50; one++) orders.push({ ...structuredClone(ordered), orderId: idOf(99, one) });
  await page.goBack();
  await page.reload();
  await supplier.getByRole('tab', { name: '订单' }).click();
  const cards = supplier.locator('app-order-card');
  await expect(cards).toHaveCount(20);
  const end = supplier.getByText('已显示完所有数据');
  // Each turn scrolls to the last card drawn so far, until the notice of the end appears. The
  // count is final only then.
  while (!(await end.isVisible())) await cards.last().scrollIntoViewIfNeeded();
  await expect(cards).toHaveCount(51);
});
