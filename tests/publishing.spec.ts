/*
 * Follows activities and demands from the empty form through its pages for sessions, address,
 * contact and body until they are stored, submitted, changed or deleted.
 * `platform.data.publications` is a live array, so its length before and after tells whether a
 * step made a new row or changed the one it had. In these rows `infoState` is 1 after a draft is
 * saved, 2 after submission and 5 while published. Several tests lose, delay or block requests,
 * and such a disturbance has to be set up before the tap that sends the request.
 */
import type { Page } from '@playwright/test';
import { cutLine, holdBack, loseAnswer, people, pressBack, signIn } from './client';
import { pick, row, sheet, tap } from './forms';
import { expect, test } from './test';

/**
 * Expects the form to be on screen and leaves it there. The click into the editor gives it the
 * focus, without which the keystrokes would go elsewhere, and the last check waits until the form
 * is back and knows of the body.
 */
async function writeBody(page: Page, text: string): Promise<void> {
  await row(page, '详情内容').click();
  await page.locator('.ql-editor').click();
  await page.keyboard.type(text);
  await tap(page, '保存');
  await expect(row(page, '详情内容')).toHaveText('已填写');
}

test('a brand writes an activity with sessions, address, contact and body, and submits it', async ({
  page,
  platform,
}) => {
  const { publications } = platform.data;
  const before = publications.length;
  await signIn(page, people.brandOwner);
  await page.goto('/tabs/information');
  await tap(page, '发布');
  await sheet(page).getByText('资讯', { exact: true }).click();
  await page.waitForURL('**/activity-publish');

  // An empty form is refused with the name of a missing field, here the type.
  await tap(page, '提交审核');
  await expect(page.getByText('请填写活动类型！')).toBeVisible();
  await pick(page, '类型', '会展');
  await row(page, '主题').fill('早春面料展');

  await row(page, '场次（选填）').click();
  for (const title of ['开幕', '论坛', '闭幕']) {
    await tap(page, '+添加场次');
    await row(page, '标题').fill(title);
    await tap(page, '保存信息');
  }
  // The section is found by its text, so the middle one of the three goes and its neighbours stay.
  await tap(page.locator('section', { hasText: '论坛' }), '删除');
  await tap(page, '编辑');
  await row(page, '地址').fill('2 号厅');
  // What was changed holds without being saved.
  await tap(page, '返回');
  await expect(page.getByText('地址：2 号厅')).toBeVisible();
  // A new one goes only when its writer says so.
  await tap(page, '+添加场次');
  await row(page, '标题').fill('晚宴');
  await tap(page, '返回');
  await page.locator('ion-alert').getByRole('button', { name: '确定' }).click();
  // Waits until the session's page has gone; the next tap on 返回 could otherwise hit the page that
  // is just leaving.
  await expect(row(page, '标题')).toHaveCount(0);
  await tap(page, '返回');
  // Three were saved, one was deleted and the banquet was given up, which leaves two.
  await expect(row(page, '场次（选填）')).toHaveText('已添加2场');

  await row(page, '地址（选填）').click();
  await page.locator('app-place-field').getByRole('button').click();
  await sheet(page).getByRole('button', { name: '确定' }).click();
  await page.locator('page-map').getByRole('textbox').fill('长安街1号');
  await page.locator('page-map').getByRole('button', { name: '确定' }).click();
  await expect(row(page, '地址（选填）')).toContainText('北京市');

  await row(page, '联系信息').click();
  // The phone starts as the number of the signed-in account; choosing a registered contact has to
  // replace it.
  await expect(row(page, '手机')).toHaveValue(people.brandOwner);
  await tap(page, '使用企业注册填写的联系人');
  await page.locator('app-select-contacts .row').last().click();
  await expect(row(page, '手机')).not.toHaveValue(people.brandOwner);
  await tap(page, '保存信息');

  await writeBody(page, '欢迎到场');
  // Opening or saving the body has already stored the form as a draft. `slice` yields just the
  // rows added since the start, and `others` proves that there is one. `info` is the platform's
  // own object, so the checks after submission read the same row again.
  const [info, ...others] = publications.slice(before);
  expect(others).toEqual([]);
  expect(info).toMatchObject({ infoState: 1, infoName: '早春面料展', textContent: '<p>欢迎到场</p>' });

  await page.getByRole('switch').click();
  await tap(page, '提交审核');
  await expect(page.getByText('提交审核成功')).toBeVisible();
  await page.waitForURL('**/tabs/information');
  // Submitting changes the draft that is there and adds no second row.
  expect(publications).toHaveLength(before + 1);
  expect(info).toMatchObject({ infoState: 2, secondType: 2, province: '北京市', address: '长安街1号', enrollType: 0 });
  expect(info).toMatchObject({ textContent: '<p>欢迎到场</p>', contactPhone: expect.stringMatching(/^139/) });
  // The ids are consecutive again: 闭幕 was added third but is stored as 2, since 论坛 was deleted.
  expect(JSON.parse(info.sceneInfo!)).toMatchObject([
    { scene_id: 1, scene_desc: '开幕' },
    { scene_id: 2, scene_desc: '闭幕' },
  ]);

  // The way back to the form begins another one: this one is in its review.
  await page.goForward();
  await expect(row(page, '主题')).toHaveValue('');
});

test('nobody writes on a page for which no form waits any more', async ({ page }) => {
  // The way out of a page without a form is the same in both cases: a message, the plain address
  // of the activity form, and the form itself in view.
  const isOver = async () => {
    await expect(page.getByText('页面已失效，请重新打开').last()).toBeVisible();
    await expect(page).toHaveURL(/\/activity-publish$/);
    await expect(row(page, '联系信息')).toBeVisible();
  };
  await signIn(page, people.brandOwner);
  await page.goto('/company-demand-publish/activity-publish');
  await row(page, '联系信息').click();
  await tap(page, '使用企业注册填写的联系人');
  await expect(page).toHaveURL(/\/select-contacts\?/);
  // The phone has thrown the client away: both pages go.
  await page.reload();
  await isOver();

  await row(page, '联系信息').click();
  await row(page, '姓名').fill('王芳');
  await tap(page, '保存信息');
  await expect(row(page, '联系信息')).toContainText('已填写');
  // The contact page was closed by saving, so going forward opens it with nobody waiting for its
  // result. It must go back by itself and leave the saved contact alone.
  await page.goForward();
  await isOver();
  await expect(row(page, '联系信息')).toContainText('已填写');
});

test('a published activity is changed in place, once it has arrived', async ({ page, platform }) => {
  const [fair] = platform.data.publications;
  // Copied before anything happens, since `fair` is the row that the platform changes.
  const { textContent } = fair;
  await signIn(page, people.brandOwner);
  await page.route('**/querymyinfodetails', (route) => route.abort());
  await page.goto(`/company-demand-publish/activity-publish?changeType=1&myActivity=${fair.infoId}`);
  await expect(page.getByText('加载失败，点击重试')).toBeVisible();
  await page.unroute('**/querymyinfodetails');
  // The details haven't arrived at this tap, so the form may only report the failed query. Sending
  // it now would put empty fields over the published activity, whose body is compared at the end.
  await tap(page, '确认修改');
  await expect(page.getByText('查询失败').last()).toBeVisible();
  await row(page, '主题').fill('新的主题');
  await tap(page, '确认修改');
  await expect(page.getByText('修改成功！')).toBeVisible();
  // State 5 shows that the activity stayed online throughout. The check after it makes sure that
  // neither of the two calls for drafts and reviews was used on the way.
  expect(fair).toMatchObject({ infoName: '新的主题', infoState: 5, textContent });
  expect(platform.requests.filter(({ path }) => /save(draft|check)$/.test(path))).toEqual([]);
});

test('whoever looks into a published activity changes nothing, and takes it down knowingly', async ({
  page,
  platform,
}) => {
  const [fair] = platform.data.publications;
  const { textContent } = fair;
  const question = page.locator('ion-alert');
  // Waits for the alert to carry the expected text, answers it and waits until it is gone. Without
  // the last wait the next question could be looked for in the alert that is still closing.
  const answer = async (text: string, name: string) => {
    await expect(question).toContainText(text);
    await question.getByRole('button', { name }).click();
    await expect(question).toBeHidden();
  };
  await signIn(page, people.brandOwner);
  // Without `changeType` the form offers to save a draft instead of confirming a change, and a
  // draft would take the activity offline.
  await page.goto(`/company-demand-publish/activity-publish?myActivity=${fair.infoId}`);
  await row(page, '详情内容').click();
  await page.locator('.ql-editor').getByText('走访手记').click();
  await page.keyboard.type('还没想好');
  await tap(page, '保存');
  await answer('读者马上会看到新的内容', '取消');
  await tap(page.locator('app-quill-editor'), '返回');
  // Confirming here throws the typed words away, so the old body is expected in both checks below.
  await answer('您还未保存当前信息', '确定');
  await tap(page, '保存草稿');
  // The question names the 12 people enrolled. Declined, it leaves state 5; confirmed, the row
  // becomes a draft with state 1.
  await answer('已报名的12人', '取消');
  expect(fair).toMatchObject({ infoState: 5, textContent });
  await tap(page, '保存草稿');
  await answer('已报名的12人', '确定');
  await expect(page.getByText('保存草稿成功')).toBeVisible();
  expect(fair).toMatchObject({ infoState: 1, textContent });
});

test('a draft that was published elsewhere meanwhile goes offline neither by a look nor unasked', async ({
  page,
  platform,
}) => {
  const [fair] = platform.data.publications;
  const question = page.locator('ion-alert');
  fair.infoState = 1;
  await signIn(page, people.brandOwner);
  await page.goto(`/company-demand-publish/activity-publish?myActivity=${fair.infoId}`);
  // The form must have loaded the row as a draft before its state changes, or it would see a
  // published activity from the start.
  await expect(row(page, '主题')).toHaveValue(fair.infoName);
  fair.infoState = 5;
  // Opening the body stores the form first, and that is when the new state is noticed. This tap
  // ends in the message; the next one opens the editor.
  await row(page, '详情内容').click();
  await expect(page.getByText('该信息的状态已更新，请核对后继续')).toBeVisible();
  await row(page, '详情内容').click();
  await expect(page.locator('.ql-editor')).toBeVisible();
  await tap(page.locator('app-quill-editor'), '返回');
  await tap(page, '保存草稿');
  await expect(question).toContainText('该信息已发布，保存后会先下架');
  // The question is still unanswered at this point, so nothing may have changed yet.
  expect(fair.infoState).toBe(5);
});

test('what is handed in once stays one, whatever becomes of the answer', async ({ page, platform }) => {
  const { publications } = platform.data;
  const before = publications.length;
  await signIn(page, people.brandOwner);
  await page.goto('/company-demand-publish/activity-publish');
  await pick(page, '类型', '行业动态');
  await row(page, '主题').fill('棉价观察');
  await page.getByRole('radio', { name: '链接网页' }).click();
  await row(page, '内容页面链接').fill('example.com');
  await loseAnswer(page, 'savecheck');
  await tap(page, '提交审核');
  // Although the answer is lost, the form reports success and leaves, and the platform holds one
  // new row.
  await expect(page.getByText('提交审核成功')).toBeVisible();
  await expect(page).not.toHaveURL(/activity-publish/);
  expect(publications).toHaveLength(before + 1);
  // The link was typed without a scheme and is stored with http in front.
  expect(publications.at(-1)).toMatchObject({ infoName: '棉价观察', infoUrl: 'http://example.com' });

  // Nobody can tell what became of the first try: the second one changes what that has made.
  await page.goto('/company-demand-publish/activity-publish');
  await pick(page, '类型', '行业动态');
  await row(page, '主题').fill('纱价');
  // `route.fetch` lets the platform store the draft, then its answer is thrown away. The list in
  // which the client could look for the draft fails once too, so it can't tell whether anything
  // was stored. `times` lets the second try through.
  await page.route(
    '**/savedraft',
    (route) =>
      route.fetch().then(async () => {
        await page.route('**/querymyinfolist', (list) => list.abort(), { times: 1 });
        await route.abort();
      }),
    { times: 1 },
  );
  await tap(page, '保存草稿');
  await expect(page.getByText('可能已经提交成功')).toBeVisible();
  await row(page, '主题').fill('纱价观察');
  await tap(page, '保存草稿');
  await expect(page.getByText('保存草稿成功')).toBeVisible();
  // One row comes from the submitted activity and one from this draft; a third would mean that the
  // second save had created its own.
  expect(publications).toHaveLength(before + 2);
  const draft = publications.at(-1)!;
  expect(draft).toMatchObject({ infoName: '纱价观察' });

  // What is corrected before the second tap is what the reviewers get.
  await page.goto(`/company-demand-publish/activity-publish?myActivity=${draft.infoId}`);
  await page.getByRole('radio', { name: '链接网页' }).click();
  await row(page, '内容页面链接').fill('example.com');
  await cutLine(page, 'savecheck');
  await tap(page, '提交审核');
  await expect(page.getByText('可能已经提交成功')).toBeVisible();
  // The line has stayed cut until now. The title is corrected after the uncertain first try, and
  // the row must end up with the correction rather than with what was sent first.
  await page.context().setOffline(false);
  await row(page, '主题').fill('纱价周报');
  await tap(page, '提交审核');
  await expect(page.getByText('提交审核成功')).toBeVisible();
  expect(draft).toMatchObject({ infoName: '纱价周报', infoState: 2 });
  expect(publications).toHaveLength(before + 2);

  const { infoId } = publications.find(({ infoName }) => infoName === '寻找牛仔品类设计师')!;
  await page.goto(`/company-demand-publish/demand-publish-detail?infoId=${infoId}`);
  await page.getByRole('button', { name: '我知道了' }).click();
  // Deletion gets the same treatment: the lost answer must not turn into an error for the writer.
  await loseAnswer(page, 'deleteinfo');
  await tap(page, '删除');
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('删除成功！')).toBeVisible();
});

test('a draft that is stored while its writer is elsewhere stays one', async ({ page, platform }) => {
  const { publications } = platform.data;
  const before = publications.length;
  await signIn(page, people.brandOwner);
  await page.goto('/company-demand-publish/activity-publish');
  await pick(page, '类型', '行业动态');
  await row(page, '主题').fill('棉价观察');
  // `asked` settles once the draft has been sent and gives the function that lets the request go
  // on. In between, the writer can be led to another page.
  const { asked } = await holdBack(page, 'savedraft');
  await row(page, '详情内容').click();
  const goOn = await asked;
  // Fires the event of a tapped push notification, which opens an order while the draft is still
  // under way.
  await page.evaluate(() => {
    const extras = { targetUrl: 'OrderDetailPage', targetParam: { orderId: '7' } };
    document.dispatchEvent(new CustomEvent('jpush.openNotification', { detail: { extras } }));
  });
  await page.waitForURL('**/order-detail?*');
  // The wait has to begin before the request is released, or the response could pass unnoticed.
  const saved = page.waitForResponse('**/savedraft');
  await goOn();
  await (await saved).finished();
  // The answer with the stored draft came while the form was out of sight. Saving again must still
  // change that draft, so there is one new row.
  await page.goBack();
  await tap(page, '保存草稿');
  await expect(page.getByText('保存草稿成功')).toBeVisible();
  expect(publications).toHaveLength(before + 1);
});

test('what is stored already stays the same publication when the phone loads the client anew', async ({
  page,
  platform,
}) => {
  const { publications } = platform.data;
  const before = publications.length;
  await signIn(page, people.brandOwner);
  await page.goto('/company-demand-publish/activity-publish');
  await pick(page, '类型', '行业动态');
  await row(page, '主题').fill('棉价观察');
  await row(page, '详情内容').click();
  // Reaching the editor means that the form has been stored. The reload then wipes the client's
  // memory, and the form has to be rebuilt from the stored row, title included.
  await expect(page).toHaveURL(/\/quill-editor\?/);
  await page.reload();
  await tap(page, '返回');
  await expect(row(page, '主题')).toHaveValue('棉价观察');
  await tap(page, '保存草稿');
  await expect(page.getByText('保存草稿成功')).toBeVisible();
  expect(publications).toHaveLength(before + 1);
});

test('a demand that is made of blocks is written on in blocks', async ({ page, platform }) => {
  const demand = platform.data.publications.find(({ infoType, infoState }) => infoType === 2 && infoState === 4)!;
  const contentList = [{ contentType: 1, contentData: '第一段' }];
  // Changes the platform's row itself. The text is emptied so that the blocks are the one body the
  // demand has.
  Object.assign(demand, { textContent: '', contentList });
  await signIn(page, people.brandOwner);
  await page.goto(`/company-demand-publish/demand-pulish?infoId=${demand.infoId}`);
  await row(page, '详情内容').click();
  const editor = page.locator('app-demand-custom-tempelate');
  await expect(editor).toContainText('第一段');
  await tap(editor, '预览');
  // Its text is there a moment before it is seen, and what isn't seen isn't closed.
  await expect(page.locator('app-preview').getByText('第一段')).toBeVisible();
  // The phone's key closes the preview alone.
  await expect(async () => {
    // Nothing is closed that is still on its way in.
    await pressBack(page);
    // The wait of 3 seconds gives the preview time to leave. A second press too early could close
    // the editor beneath it, which is needed next.
    await expect(page.locator('app-preview')).toHaveCount(0, { timeout: 3000 });
  }).toPass();
  await tap(editor, '添加空行');
  await tap(editor, '保存');
  await tap(page, '保存草稿');
  await expect(page.getByText('保存成功！').last()).toBeVisible();
  // The old block keeps its place, and the blank line follows as a block of type 5.
  expect(demand.contentList).toMatchObject([{ contentData: '第一段' }, { contentType: 5 }]);
});

test('a shopping centre looks for brands: it has to say which, and needs a service package', async ({
  page,
  platform,
}) => {
  const { publications } = platform.data;
  await signIn(page, people.mallOwner);
  await page.goto('/company-demand-publish/demand-pulish?demandTypeParam=11');
  await row(page, '需求标题').fill('二楼招商');
  await page.getByRole('radio', { name: '链接网页' }).click();
  // The spaces around the slash are typed on purpose: the stored link must come without them and
  // with a scheme in front.
  await row(page, '需求链接网页').fill('example.com / mall');
  await row(page, '联系信息').click();
  await tap(page, '保存信息');
  await tap(page, '提交审核');
  await expect(page.getByText('请填写意向对象！')).toBeVisible();

  await row(page, '意向对象').click();
  await tap(page, '保存');
  await expect(page.getByText('请添加品类')).toBeVisible();
  await row(page, '品类').click();
  const classes = page.locator('app-category-selection');
  await classes.getByRole('button', { name: '女装' }).first().click();
  await classes.getByRole('button', { name: '确定' }).click();
  await expect(row(page, '品类')).toHaveText('女装');
  for (const [label, name] of Object.entries({
    年龄段: '18-35岁',
    风格: '通勤',
    '价位段(春夏)': '100-300',
    '价位段(秋冬)': '500-1000',
  })) {
    await page.locator('.field', { hasText: label }).getByRole('button').click();
    const pane = page.getByRole('dialog');
    await pane.getByRole('button', { name, exact: true }).click();
    await pane.getByRole('button', { name: '确定' }).click();
    // All four panes are found as `dialog`, so each must be gone before the next is opened, or the
    // click could land in the old one.
    await expect(pane).toBeHidden();
  }
  await tap(page, '保存');
  await expect(row(page, '意向对象')).toHaveText('已填写');

  await tap(page, '提交审核');
  await page.waitForURL('**/my-tools/combo-home');
  // The first submission was turned away for want of a package. Once the company has one, going
  // back must find the form still filled, since it is submitted again without any typing.
  platform.data.companiesWithoutPackage = [];
  await page.goBack();
  await tap(page, '提交审核');
  await expect(page.getByText('提交成功！')).toBeVisible();
  const demand = publications.at(-1)!;
  expect(demand).toMatchObject({ infoState: 2, infoType: 2, infoUrl: 'http://example.com/mall' });
  // Each category is a key with the list of its parts, which is empty when the category was taken
  // without choosing any. The cold price is the pane for autumn and winter.
  expect(demand.infoInvite).toMatchObject({ goodsClass: { 女装: [] }, ageRange: '18-35岁', coldPrice: '500-1000' });
});

test('a body takes the place of a link, and a link that of a body, only if its writer wants that', async ({
  page,
  platform,
}) => {
  const demand = platform.data.publications.find(({ infoType, infoState }) => infoType === 2 && infoState === 4)!;
  // Prepares a demand that has a link and no body, so that opening the editor raises the question.
  Object.assign(demand, { infoUrl: 'https://example.com', textContent: '' });
  await signIn(page, people.brandOwner);
  await page.goto(`/company-demand-publish/demand-pulish?infoId=${demand.infoId}`);
  await page.getByRole('radio', { name: '填写内容' }).click();
  await row(page, '详情内容').click();
  const question = page.locator('ion-alert');
  // Declining must keep the link; the same tap is then repeated and confirmed.
  await question.getByRole('button', { name: '取消' }).click();
  await expect(question).toBeHidden();
  expect(demand.infoUrl).toBe('https://example.com');

  await row(page, '详情内容').click();
  await question.getByRole('button', { name: '确定' }).click();
  // Goods are looked for, which saves the text as it is: there is none yet.
  await tap(page, '更多');
  await tap(page, '添加商品');
  await tap(page.locator('app-quill_add_product'), '返回');
  await page.locator('.ql-editor').click();
  await page.keyboard.type('新的需求');
  await tap(page, '保存');
  await expect(row(page, '详情内容')).toHaveText('已填写');
  await tap(page, '保存草稿');
  await expect(page.getByText('保存成功！')).toBeVisible();
  // The link is emptied once the body has taken its place, and saving as a draft turns state 4
  // into 1.
  expect(demand).toMatchObject({ infoUrl: '', infoState: 1, textContent: '<p>新的需求</p>' });

  await page.goto(`/company-demand-publish/demand-pulish?infoId=${demand.infoId}`);
  await page.getByRole('radio', { name: '链接网页' }).click();
  await row(page, '需求链接网页').fill('example.com');
  // The other way round, the question comes with saving instead of opening. It is declined, so the
  // stored body must be untouched.
  await tap(page, '保存草稿');
  await expect(question).toContainText('此操作会将详情内容删除掉');
  await question.getByRole('button', { name: '取消' }).click();
  await expect(question).toBeHidden();
  expect(demand.textContent).toBe('<p>新的需求</p>');
});
