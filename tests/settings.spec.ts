/*
 * Changes a user's name, signs him out and sends feedback from a help article, each through the
 * pages a user would tap. Requests are made to fail on the way, to see that an error is shown or
 * that nothing is sent twice. The results are then read from the platform's records and from the
 * browser's storages.
 */
import { loseAnswer, people, signIn } from './client';
import { expect, test } from './test';

test('a user changes his name and signs out, and nothing of him is left on the phone', async ({ page, platform }) => {
  // The first user has to be the one who signs in as buyer, because the checks on his name and id
  // use this record.
  const [user] = platform.data.users;
  await signIn(page, people.buyer);
  await page.goto('/tabs/my');
  await page.getByRole('button', { name: '设置' }).click();
  const list = page.locator('app-setting-list');
  await list.getByRole('button', { name: '姓名' }).click();
  // The blanks around the name are deliberate: the platform must end up with the name without
  // them.
  await page.getByPlaceholder('请输入姓名').fill(' 王芳芳 ');
  // Only the first request is cut off. The name that arrives below was therefore sent a second
  // time, from the same form.
  await page.route('**/modifyuserinformation', (route) => route.abort(), { times: 1 });
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('网络异常，请重新尝试')).toBeVisible();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(list.getByText('王芳芳')).toBeVisible();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  expect(user.userName).toBe('王芳芳');
  // Signing out is first called off and then confirmed, so the question has to come up again after
  // a refusal.
  await list.getByRole('button', { name: '退出登录' }).click();
  await page.getByRole('button', { name: '取消' }).click();
  await expect(page.getByText('确定要退出登录吗？')).toBeHidden();
  await list.getByRole('button', { name: '退出登录' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page).toHaveURL(/tabs\/index$/);
  await expect(list).toHaveCount(0);
  // Until the request has been made, `?.` yields undefined, and the poll goes on instead of
  // throwing.
  await expect
    .poll(() => platform.requests.find(({ path }) => path === 'chat/offLine')?.params)
    .toMatchObject({ userId: user.userId, type: 2 });
  const stored = await page.evaluate(() => [{ ...localStorage }, { ...sessionStorage }]);
  expect(stored[0]).toMatchObject({ tempCompanyType: '', isSpotGoods: 'Y' });
  // The id is sought as text in both storages, so it is found even inside a longer entry or in a
  // name.
  expect(JSON.stringify(stored)).not.toContain(user.userId);
  expect(stored[0]).not.toHaveProperty('showRebate');
  // After a reload nothing in memory is left to rely on, so the client must find itself signed out
  // from what is stored.
  await page.reload();
  await page.getByRole('tab', { name: '我的' }).click();
  await expect(page.getByText('点击登录')).toBeVisible();
});

test('an article that doesn’t help leads to a word to the platform', async ({ page, platform }) => {
  await signIn(page, people.buyer);
  await page.goto('/my-setting/help-center');
  await page.getByRole('button', { name: '怎样申请退货' }).click();
  await page.getByRole('button', { name: '未解决,去反馈' }).click();
  const form = page.locator('app-feedback');
  await form.getByRole('button', { name: '提交' }).click();
  await expect(page.getByText('请填写反馈内容')).toBeVisible();
  await form.getByLabel('反馈内容').fill('找不到退货按钮');
  await loseAnswer(page, 'addfeedback');
  await form.getByRole('button', { name: '提交' }).click();
  await expect(page).toHaveURL(/help-detail/);
  // The lists must be of equal length, so a submission that was stored twice would fail here.
  expect(platform.data.feedback).toMatchObject([{ feedbackDesc: '找不到退货按钮', opinionType: 1, username: '王芳' }]);
  expect(platform.data.helpArticles[3].resolved).toBe(-1);
});
