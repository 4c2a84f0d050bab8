/*
 * Checks the preview of a registration: which actions its dock offers for the state of the company
 * and the rights of the user, and what those actions change. Companies are taken from
 * platform.data by index and are live records, so a test can alter one behind the page's back and
 * see later what an action did to it. Answers are also lost, delayed or blocked on purpose, to see
 * that the page, the My tab and the copy of the user in local storage still agree with the
 * platform.
 */
import type { Page } from '@playwright/test';
import { holdBack, loseAnswer, people, signIn } from './client';
import { expect, test } from './test';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const bar = (page: Page) => page.locator('app-registration-preview .dock').getByRole('button');
/**
 * Reads local storage afresh at each call. A key that isn't there gives null, and so does a
 * missing userAccess after parsing.
 */
const remembered = (page: Page) =>
  page.evaluate(() => ({
    type: localStorage.getItem('tempCompanyType'),
    isSpotGoods: localStorage.getItem('isSpotGoods'),
    user: JSON.parse(localStorage.getItem('userAccess')!),
  }));

test('a draft is found again from the My tab, finished, handed in and taken back', async ({ page, platform }) => {
  const company = platform.data.companies[8];
  await signIn(page, people.draftBrand);
  await page.goto('/tabs/my');
  await button(page, '草稿').click();
  // A list of texts checks number and order as well, so a button too many fails just like a
  // missing one.
  await expect(bar(page)).toHaveText(['删除资料', '介绍信息', '注册信息']);
  await button(page, '注册信息').click();
  await expect(page.getByLabel('品牌名称')).toHaveValue('拾叶');
  // Changed while the form lies over the preview, as if it had happened elsewhere. On the way back
  // the title and the buttons must follow.
  company.brandName = '拾叶集';
  company.companyState = 2;
  await page.goBack();

  // What has changed meanwhile shows at once.
  await expect(page.locator('ion-title', { hasText: '拾叶集' })).toBeVisible();
  await expect(bar(page)).toHaveText(['撤销审核', '介绍信息']);
  // Although the answer to this request is disturbed, the user must read of success and the
  // company must be back in state 1.
  await loseAnswer(page, 'cancelexaminecompany');
  await button(page, '撤销审核').click();
  await expect(page.getByText('撤销审核成功')).toBeVisible();
  await expect(bar(page)).toHaveText(['删除资料', '介绍信息', '注册信息']);
  expect(company.companyState).toBe(1);
  // The phone keeps its own copy of the user's company state, which has to change along with the
  // platform's.
  expect((await remembered(page)).user.companyState).toBe(1);
});

test('what is answered late shows on the My tab, where the user has gone meanwhile', async ({ page }) => {
  await signIn(page, people.waitingBrand);
  await page.goto('/tabs/my');
  await button(page, '待审核').click();
  const { asked } = await holdBack(page, 'cancelexaminecompany');
  await button(page, '撤销审核').click();
  // Resolves once the request has been made, and gives the function that lets it go on.
  const goOn = await asked;
  // Set up before going back, or the response could pass before anybody waits for it.
  const looked = page.waitForResponse('**/getmyuserinfo*');
  await page.goBack();
  // The tab has now loaded the old state completely. So the change to 草稿 below can only come from
  // the late answer and not from this load.
  await (await looked).finished();
  await expect(button(page, '待审核')).toBeVisible();
  await goOn();
  await expect(page.getByText('撤销审核成功')).toBeVisible();
  await expect(button(page, '草稿')).toBeVisible();
});

test('a review that has begun can’t be taken back, and a refusal is explained once', async ({ page, platform }) => {
  const company = platform.data.companies[9];
  await signIn(page, people.waitingBrand);
  await page.goto('/company-info/brand/brand-reg-preview');
  await expect(button(page, '撤销审核')).toBeVisible();
  // Set after the preview was loaded, so the page still offers to take back what can't be taken
  // back any more. The empty reason is what shows as 暂无.
  Object.assign(company, { companyState: 4, reasonType: '资料不完整', reason: '' });
  await button(page, '撤销审核').click();
  await expect(page.getByText('企业状态已变更，不能撤销')).toBeVisible();
  const refusal = page.locator('ion-alert');
  await expect(refusal).toContainText('原因：资料不完整');
  await expect(refusal).toContainText('审核意见：暂无');
  await button(page, '我知道了').click();

  await button(page, '介绍信息').click();
  await expect(page).toHaveURL(/brand-intro-info/);
  const reloaded = page.waitForResponse('**/querybrandbycompanyid*');
  await page.goBack();
  // That no alert is there would be true at once. Waiting for the company to load again makes the
  // check below mean that the refusal isn't shown a second time.
  await reloaded;
  await expect(bar(page)).toHaveText(['删除资料', '介绍信息', '注册信息']);
  await expect(refusal).toHaveCount(0);
});

test('a company that was never approved is deleted, another one gets its approved data back', async ({
  page,
  platform,
}) => {
  await signIn(page, people.draftBrand);
  await page.goto('/company-info/brand/brand-reg-preview');
  // Both ways of discarding ask first, report the same success and end on the My tab. They differ
  // in the button and in the question.
  const discard = async (name: string, question: RegExp) => {
    await button(page, name).click();
    await expect(page.locator('ion-alert')).toContainText(question);
    await button(page, '确定').click();
    await expect(page.getByText('操作成功')).toBeVisible();
    await expect(page).toHaveURL(/tabs\/my$/);
  };
  // What the platform would say of the user now doesn't come: the next registration must begin without it.
  await page.route('**/getmyuserinfo*', (route) => route.abort());
  await discard('删除资料', /确定删除企业资料吗/);
  await expect(page.getByText('可更改身份')).toBeVisible();
  expect(await remembered(page)).toMatchObject({
    type: '',
    isSpotGoods: 'Y',
    user: { companyType: '', companyId: '' },
  });
  await page.unroute('**/getmyuserinfo*');
  expect(platform.data.companies.some(({ companyName }) => companyName.includes('拾叶'))).toBe(false);

  const company = platform.data.companies[0];
  const { brandDesc } = company;
  await signIn(page, people.brandOwner);
  await page.goto('/company-info/brand/brand-intro-info');
  // Waits for the stored value, so that the new one isn't typed into a form that is still loading.
  await expect(page.getByLabel('实体店数')).toHaveValue('86');
  await page.getByLabel('实体店数').fill('120');
  await button(page, '提交').click();
  await expect(page).toHaveURL(/tabs\/my/);
  await button(page, '待审核').click();
  await button(page, '撤销审核').click();
  await loseAnswer(page, 'cancelupdatecompany');
  await discard('放弃修改', /恢复原有信息/);
  // The number of shops went from 86 to 120 with the submission and must be 86 again, in the
  // approved state 5.
  expect(company).toMatchObject({ brandDesc, brandSize: '86', companyState: 5 });
  await expect(button(page, '草稿')).toHaveCount(0);
});

test('a studio enlarges the pictures of its registration, and shares its public page', async ({ page }) => {
  await signIn(page, people.studioOwner);
  await page.goto('/tabs/my');
  await button(page, '注册资料').click();
  await page.locator('app-registration-preview').getByRole('button', { name: '分享' }).click();
  await page.getByText('微信好友').click();
  await expect(page.getByText('原创设计：找品牌商')).toBeVisible();
  await button(page, '取消').last().click();
  await button(page, '关闭').click({ position: { x: 100, y: 50 } });
  await page.getByAltText('法定代表人身份证反面').click();
  // Behind the banner, the team, the logo, the licence and the other side of the card.
  await expect(page.locator('.pswp')).toContainText('6 / 9');
});

for (const [who, path, name, actions] of [
  ['retailer', 'retailers/retailers', '南京悦木服装零售有限公司', ['介绍信息', '注册信息']],
  ['mallOwner', 'shopping-center/shopping-center', '锦里天街', ['介绍信息', '注册信息']],
  ['thirdParty', 'third-party/third-party', '衣学堂', ['注册信息']],
  // He has no right to run the company.
  ['staffWithoutRights', 'brand/brand', '锦衣坊', []],
] as const) {
  test(`what can be done with an approved registration: ${who}`, async ({ page }) => {
    await signIn(page, people[who]);
    await page.goto(`/company-info/${path}-reg-preview`);
    // The title shows that the company has loaded. Without this wait, the empty list of buttons
    // expected for staffWithoutRights would hold before anything is drawn.
    await expect(page.locator('ion-title', { hasText: name })).toBeVisible();
    await expect(bar(page)).toHaveText([...actions]);
  });
}
