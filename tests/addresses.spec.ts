/*
 * Plays a buyer who looks after his delivery addresses in a real browser, and compares what the
 * pages show with what the platform has stored. The first test goes through adding, default,
 * editing and deleting on his own pages, with failures of the line in between. The second opens
 * the same addresses for an order and checks what each way back hands over, as an answer or as a
 * flag in `sessionStorage`. Steps build on each other within a test, so their order matters.
 */
import type { Page } from '@playwright/test';
import { answer, ask } from './asking';
import { cutLine, people, pressBack, signIn } from './client';
import { expect, test } from './test';

const field = (page: Page, label: string) => page.locator('.field', { hasText: label }).locator('input, textarea');
const card = (page: Page, text: string) => page.locator('.card', { hasText: text });
const save = (page: Page) => page.getByRole('button', { name: '保存' });

test('a buyer keeps his addresses, also from a text that he has pasted', async ({ page, platform }) => {
  const { data } = platform;
  const { userId } = data.users.find(({ phone }) => phone === people.buyer)!;
  // A function, because the rows change during the test. Deleted rows may still be in the list
  // with a mark, so they are left out here.
  const stored = () => data.addresses.filter((row) => row.userId === userId && !row.isDeleted);
  await signIn(page, people.buyer);
  await page.goto('/tabs/my');
  await page.getByRole('button', { name: '收货地址' }).click();
  await expect(page.locator('app-address-lines')).toHaveCount(3);

  await page.getByRole('button', { name: '添加新地址' }).click();
  await save(page).click();
  await expect(page.getByText('请填写收货人!')).toBeVisible();
  // The phone number has spaces in it and the province and city lack 省 and 市; the form has to show
  // all of them in full.
  const pasted = '李小棉 139 1234 5678 江苏南京鼓楼区中山北路26号';
  await page.getByRole('textbox', { name: '地址智能识别' }).fill(pasted);
  await page.getByRole('button', { name: '识别' }).click();
  await expect(field(page, '收货人')).toHaveValue('李小棉');
  await expect(page.getByText('江苏省 南京市 鼓楼区')).toBeVisible();
  // Eleven digits alone aren't enough: this differs from the number that passes only in its second
  // digit.
  await field(page, '联系电话').fill('12912345678');
  await save(page).click();
  await expect(page.getByText('请输入正确的手机号码!')).toBeVisible();
  await field(page, '联系电话').fill('13912345678');

  // Two taps add one address, and a lost line loses nothing that was typed.
  await page.context().setOffline(true);
  await save(page).click();
  await expect(page.getByText('提交失败')).toBeVisible();
  await page.context().setOffline(false);
  await cutLine(page, 'addreceiptaddress');
  await save(page).click();
  // Here the page can't tell whether the address was stored, so the message differs from the one
  // shown offline.
  await expect(page.getByText('网络异常，可能已经提交成功，请稍后再试')).toBeVisible();
  await page.context().setOffline(false);
  await save(page).dblclick();
  await expect(card(page, '江苏省南京市鼓楼区中山北路26号')).toContainText('李小棉 13912345678');
  // Three from the beginning and one new, after four presses in all: one offline, one with the
  // line cut and two at once.
  expect(stored()).toHaveLength(4);

  // What the platform says of a refusal isn't for buyers here.
  const refusal = { flag: false, data: { errorCode: 'order_data_update_sys', errorMessage: '数据库操作异常' } };
  // With `times: 1` only the first press gets this refusal; the second one reaches the platform.
  await page.route('**/setdefaultaddress', (route) => route.fulfill({ json: refusal }), { times: 1 });
  await card(page, '李小棉').getByRole('button', { name: '设为默认地址' }).click();
  await expect(page.getByText('设置失败!')).toBeVisible();
  await card(page, '李小棉').getByRole('button', { name: '设为默认地址' }).click();
  await expect(page.getByText('设置成功!')).toBeVisible();
  // The new address comes last. The zeros show that the earlier default one has lost its mark, so
  // there is a single default.
  expect(stored().map(({ isDefault }) => isDefault)).toEqual([0, 0, 0, 1]);

  await card(page, '李小棉').getByRole('button', { name: '编辑' }).click();
  await field(page, '详细地址').fill('中山北路28号');
  await save(page).click();
  // The card is found by the name, since the address on it has just changed.
  await expect(card(page, '李小棉')).toContainText('中山北路28号');
  await card(page, '李小棉').getByRole('button', { name: '编辑' }).click();
  await page.getByRole('button', { name: '删除地址' }).click();
  await page.getByRole('button', { name: '确认' }).click();
  await expect(page.locator('app-address-lines')).toHaveCount(3);
  await expect(card(page, '李小棉')).toHaveCount(0);
  expect(stored()).toHaveLength(3);
  // A press while the page of the address still closes belongs to that.
  await expect(page.locator('app-my-address-edit')).toHaveCount(0);
  await pressBack(page);
  await expect(page).toHaveURL(/tabs\/my$/);
});

test.describe('for an order', () => {
  test.use({ edition: 'showcase' });

  test('an address is chosen, added or made the default one, whichever way leads back', async ({ page }) => {
    await signIn(page, people.buyer);
    const again = () => page.getByRole('button', { name: '打开' }).click();
    const select = page.locator('app-my-address-select');
    // The function runs inside the page and can't see the test's variables, so the flag is handed
    // over as an argument.
    const left = (flag: string) => page.evaluate((flag) => sessionStorage.getItem(flag), flag);

    await ask(page, '/my-address/my-address-select');
    await expect(card(page, '清泰街128号')).toContainText('【默认地址】');
    await card(page, '王建国').click();
    await expect(answer(page)).toContainText('王建国');
    // The choice itself is the answer, so the order isn't told to look its address up again.
    expect(await left('refreshAddress')).toBeNull();

    // Without a choice the order looks its address up again.
    await again();
    await select.getByRole('button', { name: '返回' }).click();
    await expect(page).toHaveURL(/\/ask\?/);
    expect(await left('refreshAddress')).toBe('Y');

    await again();
    await select.getByRole('button', { name: '管理' }).click();
    await card(page, '博园路36号').getByRole('button', { name: '设为默认地址' }).click();
    await expect(page.getByText('设置成功!')).toBeVisible();
    await card(page, '王建国').getByRole('button', { name: '删除' }).click();
    await page.getByRole('button', { name: '确认' }).click();
    await expect(page.getByText('删除成功')).toBeVisible();
    // What was deleted can't be chosen, also while the others can't be had.
    await page.route('**/queryreceiptaddresslist', (route) => route.abort());
    await page.locator('app-my-address-manage').getByRole('button', { name: '返回' }).click();
    await expect(select.getByText('加载失败，点击重试')).toBeVisible();
    // The old cards must go too, or 王建国 could still be tapped after being deleted.
    await expect(select.locator('.card')).toHaveCount(0);
    // Has to come before the retry, which would be aborted like the first load.
    await page.unroute('**/queryreceiptaddresslist');
    await select.getByText('加载失败，点击重试').click();
    await expect(select.locator('.card')).toHaveCount(2);
    await expect(select.locator('.card', { hasText: '【默认地址】' })).toContainText('博园路36号');
    // Region, street, name and phone stand together without separators, so a change in their order
    // or spacing breaks this comparison.
    expect(await left('deleteAddress')).toBe('江苏省苏州市常熟市招商城中心街东区88号王建国13705712233');
    await page.goBack();
    // Nothing was chosen this time, and 王建国 from the first answer is deleted: the order gets the
    // new default address.
    await expect(answer(page)).toContainText('博园路36号');
    await expect(page).toHaveURL(/\/ask\?/);
  });
});
