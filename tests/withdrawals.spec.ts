/*
 * Follows withdrawals from the form to the platform's books, and above all checks that money goes
 * out once and to the right bank. openForm signs in and walks to the form, which puts the balance
 * page behind it, where a successful withdrawal returns. The tests then fill in card and amount,
 * disturb calls where needed, and compare the screen with the requests to addWithdrawal and the
 * stored withdrawals. The last two cover what has to be settled first: the agreement and a
 * verified name.
 */
import type { Page } from '@playwright/test';
import { holdBack, people, pressBack, signIn } from './client';
import { expect, test } from './test';

const addWithdrawal = 'pay/withdrawal/addcashwithdrawal';
const submit = (page: Page) => page.getByRole('button', { name: '申请提现' });
const amount = (page: Page) => page.getByPlaceholder('输入提现金额');
const cardNumber = (page: Page) => page.getByPlaceholder('请输入银行卡号');

/** From the My tab to the form, as a user goes. */
async function openForm(page: Page, phone: string) {
  await signIn(page, phone);
  await page.goto('/tabs/my');
  await page.getByRole('button', { name: '资产' }).click();
  await page.getByRole('button', { name: '可提现' }).click();
  // '提现' is also part of '可提现' and '申请提现', hence exact.
  await page.locator('app-balance-detail').getByRole('button', { name: '提现', exact: true }).click();
}

test('a withdrawal goes out once and stands first in the ledger', async ({ page, platform }) => {
  await openForm(page, people.buyer);
  await expect(cardNumber(page)).toHaveValue('6222021234567890123');
  // The buyer has 1317.5, so this is too much. The hint stands on the page while he types; the tap
  // repeats it in a toast, which is why the next check looks inside ion-toast.
  await amount(page).fill('2000');
  await expect(page.getByText('提现额不能超过余额')).toBeVisible();
  await submit(page).click();
  await expect(page.locator('ion-toast').getByText('提现额不能超过余额')).toBeVisible();

  // The bank of a number that was typed just before the tap is waited for.
  await cardNumber(page).fill('6217001234567890123');
  await amount(page).fill('317.5');
  await cardNumber(page).focus();
  await submit(page).dblclick();
  await expect(page.getByText('提现申请已提交')).toBeVisible();
  await expect(page).toHaveURL(/asset\/balanceDetailPage$/);
  const ledger = page.locator('app-balance-detail');
  await expect(ledger.locator('.rows button').first()).toContainText('-317.5');
  // 1317.5 less 317.5.
  await expect(ledger.locator('.summary')).toContainText('1000');
  await expect(ledger.getByText('-317.5')).toHaveCount(1);

  expect(platform.requests.filter(({ path }) => path === addWithdrawal)).toHaveLength(1);
  // The test doesn't choose a bank: its name comes from the number typed.
  expect(platform.data.withdrawals[0]).toMatchObject({ outofAmount: 317.5, bankName: '中国建设银行' });
  // The number typed into the form must not stay behind in the session's storage. The copy into a
  // plain object lets evaluate return the entries.
  expect(JSON.stringify(await page.evaluate(() => ({ ...sessionStorage })))).not.toContain('6217001234567890123');
});

test('an answer that gets lost leads to no second payout', async ({ page, platform }) => {
  await openForm(page, people.buyer);
  await expect(amount(page)).toBeVisible();
  // What he types while the balance is on its way holds.
  const balance = await holdBack(page, 'mycashaccount');
  // Set before the reload, so that it catches the balance request of the fresh page.
  await page.reload();
  const come = await balance.asked;
  // Asks for everything while the amount isn't known yet. If this were still carried out when the
  // balance comes, 1317.5 would replace the 100 typed after it.
  await page.getByRole('button', { name: '全部提现' }).click();
  await amount(page).fill('100');
  await come();
  // The platform gets the request, the phone no answer, nor any other for a while.
  let isLost = false;
  await page.route('**/pay/*/*', async (route) => {
    const isRequest = route.request().url().includes('addcash');
    // fetch carries the request to the platform and brings its answer here, where the abort below
    // drops it. The withdrawal is booked, but the page can't know.
    if (isRequest) await route.fetch();
    // Once set, it stays set: calls before the withdrawal pass, and those after it fail until the
    // route is removed.
    isLost ||= isRequest;
    await (isLost ? route.abort() : route.continue());
  });
  await submit(page).click();
  const isTold = page.getByText('网络异常，可能已经提交成功，请稍后再试');
  await expect(isTold).toBeVisible();
  // Waits for the message to go before the count below, which looks once and doesn't wait.
  await expect(isTold).toBeHidden();
  // The user had time to read it: nothing has taken its place, such as a balance that can't be had either.
  expect(await page.getByText('获取余额失败').count()).toBe(0);
  await expect(amount(page)).toHaveValue('100');
  await page.unroute('**/pay/*/*');
  await page.reload();
  // After the reload the card is filled in late; submitting earlier would send the form without
  // it.
  await expect(cardNumber(page)).not.toHaveValue('');
  await amount(page).fill('100');
  await submit(page).click();
  await expect(page.getByText('提现申请已提交')).toBeVisible();
  // The same withdrawal was submitted twice, and the second time the page reported success without
  // asking the platform for another. A second payout would leave 1117.5 instead of 1217.5.
  expect(platform.requests.filter(({ path }) => path === addWithdrawal)).toHaveLength(1);
  expect(platform.data.users[0].assets.amount).toBe(1217.5);
});

test('money goes to no bank but that of the number in the form', async ({ page, platform }) => {
  await openForm(page, people.buyer);
  await amount(page).fill('100');
  await pressBack(page);
  // Going back with an amount typed in asks first; '取消' stays on the form, where the test goes on.
  await page.getByRole('alertdialog').getByRole('button', { name: '取消' }).click();
  // Too short to be looked up.
  await cardNumber(page).fill('62170012');
  await submit(page).click();
  await expect(page.getByText('请选择银行名称')).toBeVisible();
  await cardNumber(page).fill('6225751234567890');
  await submit(page).click();
  await expect(page.getByText('不能使用信用卡提现').first()).toBeVisible();

  await cardNumber(page).fill('9999991234567890');
  // Leaving the field is enough to look the bank up: the message comes without a submission.
  await amount(page).focus();
  await expect(page.getByText('未查询到归属银行')).toBeVisible();
  await page.getByRole('button', { name: '选择银行', exact: true }).click();
  await page.getByRole('navigation', { name: '字母' }).getByRole('button', { name: 'Z', exact: true }).click();
  await page.getByRole('button', { name: '招商银行' }).click();
  await expect(page.locator('app-withdraw-deposit').getByRole('img', { name: '招商银行' })).toBeVisible();
  await submit(page).click();
  await expect(page).toHaveURL(/asset\/balanceDetailPage$/);
  // The bank picked by hand goes out with the number as typed. The cardId is empty, as no stored
  // card was chosen.
  await expect
    .poll(() => platform.requests.findLast(({ path }) => path === addWithdrawal)?.params)
    .toMatchObject({
      bankCardNumber: '9999991234567890',
      bankCode: 'CMB',
      bankName: '招商银行',
      cardId: '',
    });
});

test('the settlement agreement comes before the first withdrawal, and a card used before can be taken', async ({
  page,
  platform,
}) => {
  await openForm(page, people.retailer);
  const sign = page.getByRole('button', { name: '确定' });
  // Put away, it comes back with the tap that needs it.
  await page.locator('app-withdraw-deposit .layer').click({ position: { x: 5, y: 5 } });
  await expect(sign).toBeHidden();
  await submit(page).click();
  // The two boxes are checked in order, so each missing one is named by itself before the
  // agreement can be signed.
  await sign.click();
  await expect(page.getByText('请确认阅读Tamsora结算协议')).toBeVisible();
  await page.getByRole('checkbox', { name: '我已阅读' }).click();
  await sign.click();
  await expect(page.getByText('请确认声明')).toBeVisible();
  await page.getByRole('checkbox', { name: '我声明' }).click();
  await sign.click();
  await expect(page.getByText('姓名:赵一鸣')).toBeVisible();

  // Fails once and then steps aside, so the retry gets through without removing the route.
  await page.route('**/getmybankcard', (route) => route.abort(), { times: 1 });
  await page.getByRole('button', { name: '选择银行卡' }).click();
  await expect(page.getByText('获取银行列表失败')).toBeVisible();
  await page.getByRole('button', { name: '加载失败，点击重试' }).click();
  await page.getByRole('checkbox', { name: '6214830212345678' }).click();
  await page.getByRole('button', { name: '全部提现' }).click();
  await submit(page).click();
  await expect(page).toHaveURL(/asset\/balanceDetailPage$/);
  await page.locator('app-balance-detail').getByRole('button', { name: '提现', exact: true }).click();
  await expect(page.getByText('没有可提现余额')).toBeVisible();
  expect(platform.data.withdrawals[0]).toMatchObject({ bankName: '招商银行', cashRemaind: 0 });
});

test('who has no verified name tells it first', async ({ page, platform }) => {
  await signIn(page, people.studioOwner);
  await page.goto('/asset/balanceDetailPage');
  await page.getByRole('button', { name: '提现', exact: true }).click();
  await expect(page.getByText('请先完成实名认证')).toBeVisible();
  const form = page.locator('app-identity-authentication');
  await expect(form.getByText('身份证照片不清晰，请重新上传')).toBeVisible();
  // The form comes filled in from the refused application, so the name has to be cleared to be
  // missing.
  await form.getByLabel('姓名').fill('');
  await form.getByRole('button', { name: '提交' }).click();
  await expect(page.getByText('请填写姓名')).toBeVisible();
  await form.getByLabel('姓名').fill('林青禾');
  await form.getByRole('button', { name: '提交' }).click();
  await expect(form.getByText('待审核')).toBeVisible();
  // New applications are added at the end, unlike withdrawals, whose newest is at index 0. State 1
  // goes with the '待审核' on the screen.
  await expect.poll(() => platform.data.realNames.at(-1)).toMatchObject({ userName: '林青禾', state: 1 });
});
