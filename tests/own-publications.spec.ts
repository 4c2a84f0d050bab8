/*
 * Covers what publishers do with their own demands and activities, and what those who enrolled do
 * with their answers. The first tests work from the publisher's list: a row is opened or its menu
 * used, and afterwards both the row and the platform's record must have followed. Pushing a
 * company into companiesWithoutPackage in the middle of a test takes its package away, after which
 * the same tap leads to combo-home. Dialogs are answered by the text of their buttons, and
 * locators are tied to a page or component because several pages can be in the document at once.
 */
import type { Page } from '@playwright/test';
import { onPage, people, signIn } from './client';
import { expect, test } from './test';

const LIST = '/company-demand-publish/demand-pulish-list';
const answer = (page: Page, text: string) => page.locator('ion-alert').getByRole('button', { name: text });
/**
 * Tied to the list's component, so that the same name on a page opened from it isn't found.
 */
const rowOf = (page: Page, name: string) => page.locator('app-demand-pulish-list article').filter({ hasText: name });

test('a publisher takes back, ends and deletes what he has published, and his list follows', async ({
  page,
  platform,
}) => {
  await signIn(page, people.brandOwner);
  await page.goto(LIST);
  // Reads the platform's record anew at each call. A publication that is gone gives undefined,
  // which Number turns into NaN; that is how the deletion is recognised at the end.
  const stateOf = (name: string) =>
    Number(platform.data.publications.find(({ infoName }) => infoName?.includes(name))?.infoState);

  await rowOf(page, '羊毛混纺面料交流会').click();
  await expect(page).toHaveURL(/[?&]index=\d+&secondType=\d+/);
  await page.getByRole('button', { name: '撤销申请' }).click();
  await expect(page.getByText('撤回成功！')).toBeVisible();
  // The row has to change without the list being opened again.
  await expect(rowOf(page, '羊毛混纺面料交流会')).toContainText('草稿');
  expect(stateOf('羊毛混纺')).toBe(1);

  await rowOf(page, '锦衣坊找原创设计').getByRole('button').first().click();
  await expect(onPage(page).getByText('女装 裙装')).toBeVisible();
  await page.getByRole('button', { name: '结束关闭' }).click();
  await answer(page, '取消').click();
  // State 5 means that cancelling the question has left the publication as it was.
  expect(stateOf('找原创设计')).toBe(5);
  await page.getByRole('button', { name: '结束关闭' }).click();
  await answer(page, '确定').click();
  await expect(rowOf(page, '锦衣坊找原创设计')).toContainText('已结束');
  // Once it has ended, the row offers no menu any more.
  await expect(rowOf(page, '锦衣坊找原创设计').getByRole('button', { name: '更多' })).toHaveCount(0);

  await rowOf(page, '寻找牛仔品类设计师').click();
  // The reason for the refusal comes up by itself when the row is opened, and has to be dismissed
  // before the page can be used.
  await expect(page.locator('ion-alert')).toContainText('原因：图片与内容不符');
  await answer(page, '我知道了').click();
  await page.getByRole('button', { name: '删除' }).click();
  await answer(page, '确定').click();
  await expect(page.getByText('删除成功！')).toBeVisible();
  await expect(rowOf(page, '寻找牛仔品类设计师')).toHaveCount(0);
  expect(stateOf('牛仔品类')).toBeNaN();
});

test('published rows are refreshed as far as the package goes, and shared', async ({ page, platform }) => {
  await signIn(page, people.brandOwner);
  await page.goto(LIST);
  // Taken from the first publication, so the test relies on that one belonging to the user who
  // signs in.
  const { companyId } = platform.data.publications[0];
  const more = rowOf(page, '锦衣坊找原创设计').getByRole('button', { name: '更多' });
  await more.click();
  await page.getByRole('button', { name: '刷新' }).click();
  await expect(page.getByText('刷新成功')).toBeVisible();
  // Refreshing moves the row to the top of the list.
  await expect(page.locator('app-demand-pulish-list article').first()).toContainText('锦衣坊找原创设计');

  await more.click();
  await page.locator('ion-modal').getByRole('button', { name: '分享' }).click();
  // The class tells the sharing sheet from the menu it was opened from, which is a modal too.
  const sharing = page.locator('ion-modal.see-through');
  await expect(sharing).toContainText('微信');
  await sharing.getByText('取消', { exact: true }).click();
  // The sheet has to be gone before the menu is opened again, or it would catch the tap.
  await expect(sharing).toHaveCount(0);

  platform.data.companiesWithoutPackage.push(companyId);
  await more.click();
  await page.getByRole('button', { name: '刷新' }).click();
  await expect(page).toHaveURL(/combo-home/);
});

test('a publisher sees whom an activity has reached, and calls them within his package', async ({ page, platform }) => {
  await signIn(page, people.brandOwner);
  const [fair] = platform.data.publications;
  await page.goto(`/company-demand-publish/new-activity-publish-detail?infoId=${fair.infoId}`);
  // Counts the requests for contact details so far. It is a function because the number is
  // compared at several moments.
  const looks = () => platform.requests.filter(({ path }) => path.endsWith('contactsimplify')).length;
  await page.getByRole('button', { name: '报名阅读清单' }).click();
  await page.getByRole('button', { name: '更多报名' }).click();
  const rows = onPage(page).locator('app-counterpart-row');
  await expect(rows).toHaveCount(12);
  // Being in the document is enough here; the text need not be visible.
  await expect(page.getByText('已显示完所有数据')).toBeAttached();

  const first = rows.filter({ hasText: '广州鹿野服饰有限公司' });
  await first.getByRole('button', { name: '138****0025' }).click();
  await expect(page.locator('ion-alert')).toContainText('是否拨打电话?');
  await answer(page, '取消').click();
  await expect(page.locator('ion-alert')).toHaveCount(0);
  // The look is counted as soon as the number is tapped, although the call itself was cancelled.
  expect(looks()).toBe(1);
  await first.getByText('广州鹿野').click();
  await expect(page.getByText('13800000025')).toBeVisible();
  await expect(onPage(page).getByText('大衣专场')).toBeVisible();
  await page.getByRole('button', { name: '企业名称' }).click();
  await expect(page).toHaveURL(/brand-detail\?brandId=/);

  // From here on the company has no package, and the list is opened anew by its address.
  platform.data.companiesWithoutPackage.push(fair.companyId);
  await page.goto(`/company-demand-publish/promotion-activites-view-list?activitiesId=${fair.infoId}`);
  await rows.filter({ hasText: '成都锦里天街购物中心' }).getByRole('button', { name: '主页' }).click();
  // The home page of a company can be visited without a package; only the contact details need
  // one.
  await expect(page).toHaveURL(/shopping-center-detail/);
  await page.goBack();
  // Just one more look than after the cancelled call, though a detail page and two companies' home
  // pages were opened since.
  expect(looks()).toBe(2);
  await rows.filter({ hasText: '成都锦里天街购物中心' }).getByText('成都锦里').click();
  await expect(page).toHaveURL(/combo-home/);
});

test('whoever has enrolled changes his answer to a demand, and takes back an enrolment', async ({ page, platform }) => {
  await signIn(page, people.retailer);
  await page.goto('/infomodule/MgActivityPage');
  const cards = page.locator('app-mg-activity article');
  await cards.filter({ hasText: '锦衣坊找原创设计' }).getByRole('button', { name: '我的报名' }).click();
  await page.getByRole('button', { name: '重新编辑' }).click();
  const submit = page.getByRole('button', { name: '提交' });
  // Sent with neither words nor pictures, which is refused, as one of the two is required.
  await submit.click();
  await expect(page.getByText('合作说明和上传图片二选一！')).toBeVisible();
  const words = page.getByRole('button', { name: '合作说明' });
  await words.click();
  // The line break and the double space are there on purpose: they are stored as <br> and &ensp;,
  // as the check of the record shows.
  await page.getByPlaceholder('请输入文字描述……').fill('有样衣\n可改  两次');
  await page.getByRole('button', { name: '保存' }).click();
  await expect(words).toHaveText('已填写');
  await page.getByLabel('联系人').fill('赵店长');
  await submit.click();
  await expect(page.getByText('修改信息成功')).toBeVisible();
  await expect(onPage(page).getByText('赵店长')).toBeVisible();
  await expect(onPage(page).getByText('有样衣')).toBeVisible();
  expect(platform.data.enrolls.find(({ contactName }) => contactName === '赵店长')).toMatchObject({
    bidDesc: '有样衣<br>可改&ensp;两次',
    followNum: '',
  });

  await onPage(page).getByRole('button', { name: '返回' }).click();
  const fair = cards.filter({ hasText: '锦衣坊秋冬订货会' });
  // Counted just before the withdrawal, so that exactly one enrolment must be missing afterwards.
  const before = platform.data.enrolls.length;
  await fair.getByRole('button', { name: '我的报名' }).click();
  await page.getByRole('button', { name: '取消报名' }).click();
  await answer(page, '确定').click();
  await expect(page.getByText('取消报名成功')).toBeVisible();
  await expect(fair).toHaveCount(0);
  expect(platform.data.enrolls).toHaveLength(before - 1);
});
