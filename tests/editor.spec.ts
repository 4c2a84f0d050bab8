/*
 * Exercises the two editors of a publication's body, one for flowing text and one for blocks, and
 * the pages that add sounds and pictures to it. A test signs in, opens an editor through ask with
 * its query, works in it as a writer would, and then compares what answer shows with what the
 * local platform has stored. Failures are staged by routes that abort or fake a request, so a
 * route has to be in place before the step that sends it, and gone before the step that should
 * succeed.
 */
import type { Locator, Page } from '@playwright/test';
import { recording } from '../local-platform/pictures/media';
import type { Platform } from '../local-platform/server';
import { answer, ask, button } from './asking';
import { people, signIn, signInHere } from './client';
import { type Photo, photo, pick } from './photos';
import { expect, test } from './test';

test.use({ edition: 'showcase' });

const QUILL = '/company-demand-publish/quill-editor';
const BLOCKS = '/company-demand-publish/demand-custom-tempelate';

/**
 * Hands out the platform's own record and not a copy, so a test can prepare textContent on it
 * before the editor opens and read the saved body from it afterwards.
 */
const draftIn = ({ data }: Platform) => data.publications.find(({ infoState }) => infoState === 1)!;
const text = (page: Page): Locator => page.locator('.ql-editor');

/** Opens a box of the toolbar and taps what it offers. */
async function use(page: Page, tool: string, entry: string): Promise<void> {
  await button(page, tool).click();
  await button(page, entry).click();
}

async function choose(page: Page, open: () => Promise<void>, files: Photo | Photo[]): Promise<void> {
  // The wait for the chooser has to begin before the tap that opens it, or the event could pass
  // unseen. That is why open comes as a function and not as a promise already running.
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), open()]);
  await chooser.setFiles(files);
}

test('a brand writes a body with pictures, numbers and goods, and finds it again as it was', async ({
  page,
  platform,
}) => {
  await signIn(page, people.brandOwner);
  const draft = draftIn(platform);
  // Emptied first, because the pattern for the stored body is anchored at its start and expects
  // the typed paragraph there.
  draft.textContent = '';
  await ask(page, QUILL, { infoId: draft.infoId });
  await text(page).click();
  await page.keyboard.type('两个  空格');
  // Inserted twice to see the numbers count on: the stored body must hold 1 and then 2.
  await use(page, '更多', '添加序号');
  await use(page, '更多', '添加序号');
  // A tap on a block is the way to delete it too.
  await use(page, '更多', '添加分割线');
  await text(page).locator('.ql-line').click();
  await page.keyboard.press('Backspace');
  await expect(text(page).locator('.ql-line')).toHaveCount(0);
  await page.keyboard.type('Sale');
  // Selects back to the start of the line, so that size and weight fall on this word alone.
  await page.keyboard.press('Shift+Home');
  await use(page, '字号', '超大');
  await use(page, '文字样式', '粗体');
  // Drops the selection before the pictures go in; otherwise they would be inserted over the
  // selected word.
  await page.keyboard.press('End');
  // The different endings tell the two pictures apart in the stored body, where their names are
  // new ones.
  const photos = [await photo('a.jpg'), await photo('b.png')];
  await choose(page, () => use(page, '图片和音视频', '多图上传'), photos);
  await expect(text(page).locator('.ql-img')).toHaveCount(2);
  // A tap on a picture is the way to the place below it, and to delete it.
  await text(page).locator('.ql-img').first().click();
  await page.keyboard.type('中间');
  await use(page, '更多', '添加商品');
  await button(page, '连衣裙').first().click();
  const item = page.locator('app-goods-card').first();
  const name = (await item.locator('.name').textContent())!.trim();
  await item.click();
  await expect(text(page).locator('.product-title')).toHaveText(name);
  await button(page, '保存').click();
  await expect(page.getByText('保存成功')).toBeVisible();
  await expect(answer(page)).toHaveText('true');

  const stored = draft.textContent!;
  // The {2} asks for both typed spaces, which HTML would show as one if they were not specially
  // kept.
  expect(stored).toMatch(/^<p>两个 {2}空格<\/p>.*paragraph-num">1<.*paragraph-num">2</);
  expect(stored).toContain('<p><strong style="font-size: 28px;">Sale</strong></p>');
  // The order is the point here: first picture, the text typed after tapping it, the goods, then
  // the second picture. Text put at the end of the body instead would not match.
  expect(stored).toMatch(
    /src="upload\/\w+\/2\/\w+\.jpg".*<p>中间<\/p><div class="ql-product".*<\/div><div class="ql-img-box".*src="upload\/\w+\/2\/\w+\.png"/,
  );
  expect(stored).not.toContain('Signature');

  await ask(page, QUILL, { infoId: draft.infoId });
  const picture = text(page).locator('.ql-img').last();
  // A picture that has not loaded has a natural width of 0, so this shows that the stored path
  // leads to a real image, which the element's presence alone would not.
  await expect.poll(() => picture.evaluate((shown: HTMLImageElement) => shown.naturalWidth)).toBeGreaterThan(0);
  await button(page, '保存').click();
  await expect(answer(page)).toHaveText('true');
  // Opening and saving without an edit must give back the same string, or a body would drift a
  // little with every save.
  expect(draft.textContent).toBe(stored);
});

test('a body is neither lost nor emptied while the platform does not answer', async ({ page, platform }) => {
  await signIn(page, people.brandOwner);
  const fair = draftIn(platform);
  const before = fair.textContent;
  await page.route('**/querymyinfodetails', (route) => route.abort());
  await ask(page, QUILL, { infoId: fair.infoId });
  const again = page.getByText('加载失败，点击重试');
  await expect(again).toBeVisible();
  // Nothing has been loaded yet, so saving now would put an empty body in place of the stored one.
  await expect(button(page, '保存')).toBeDisabled();
  await page.unroute('**/querymyinfodetails');
  await again.click();
  await text(page).getByText('走访手记').click();
  await page.keyboard.type('新的');
  await page.route('**/savecontent', (route) => route.abort());
  await button(page, '返回').click();
  // Here the writer leaves and agrees to save, but the request fails. The editor must stay open
  // with the new words, since the platform still has the old body.
  await page.locator('ion-alert').getByRole('button', { name: '保存' }).click();
  await expect(page.getByText('网络异常，请重新尝试')).toBeVisible();
  await expect(text(page)).toContainText('新的');
  expect(fair.textContent).toBe(before);

  // Saving could succeed again from here on, so an unchanged body below shows that leaving by the
  // other choice sends nothing, not that it failed.
  await page.unroute('**/savecontent');
  await button(page, '返回').click();
  await page.locator('ion-alert').getByRole('button', { name: '确定' }).click();
  await expect(answer(page)).toBeEmpty();
  expect(fair.textContent).toBe(before);
});

test('what a session that ends has kept from the platform is there after the next sign-in', async ({
  page,
  platform,
}) => {
  await signIn(page, people.brandOwner);
  const fair = draftIn(platform);
  await ask(page, QUILL, { infoId: fair.infoId });
  await text(page).getByText('走访手记').click();
  await page.keyboard.type('没存上');
  // Only the saving request gets this answer. It arrives as an ordinary response with flag false,
  // and its errorCode is what tells the page that the session is over.
  const isOver = { errorCode: 'user_token_abate_busi', errorMessage: '登录已过期' };
  await page.route('**/savecontent', (route) => route.fulfill({ json: { flag: false, data: isOver } }));
  await button(page, '保存').click();
  await button(page, '去登录').click();
  await page.unroute('**/savecontent');
  await signInHere(page, people.brandOwner);
  await ask(page, QUILL, { infoId: fair.infoId });
  // The kept text is offered and not put in unasked; the writer has to accept it. It reaches the
  // platform only with the save that follows.
  await button(page, '恢复').click();
  await expect(text(page)).toContainText('没存上');
  await button(page, '保存').click();
  await expect(answer(page)).toHaveText('true');
  expect(fair.textContent).toContain('没存上');
});

test('pictures change places, and the text follows', async ({ page, platform }) => {
  await signIn(page, people.brandOwner);
  const fair = draftIn(platform);
  const box = (path: string) =>
    `<div class="ql-img-box" contenteditable="false"><img src="${path}" class="ql-img"></div>`;
  // The pictures start as 1, 2, 3 with a paragraph after the first. Dragging the first row to the
  // end must give 2, 3, 1.
  fair.textContent = `${box('goods/1-0.jpg')}<p>中间</p>${box('goods/2-0.jpg')}${box('goods/3-0.jpg')}`;
  await ask(page, QUILL, { infoId: fair.infoId });
  await use(page, '更多', '图片排序');
  const rows = page.locator('#editable li');
  await expect(rows).toHaveCount(3);
  await rows.first().dragTo(rows.last());
  await expect(rows.last().locator('img')).toHaveAttribute('src', /goods\/1-0/);
  await page.locator('quill-img-change-page').getByRole('button', { name: '保存' }).click();
  await expect(text(page).locator('.ql-img').first()).toHaveAttribute('src', /goods\/2-0/);
  // The editor's own save button was not pressed, so saving in the sorting page has already stored
  // the new order. The pattern takes one digit after the slash, so goods/2-0.jpg yields goods/2.
  expect(fair.textContent!.match(/goods\/\d/g)).toEqual(['goods/2', 'goods/3', 'goods/1']);
});

test('a body is written block by block, and handed back as it is stored', async ({ page, platform }) => {
  await signIn(page, people.brandOwner);
  const demand = platform.data.publications.find(({ secondType, companyId }) => secondType === 12 && companyId)!;
  const blocks = [
    { contentType: 1, contentData: '第一段', contentId: 'first' },
    { contentType: 4, contentData: 'media/publication.mp3', contentTitle: '介绍.mp3', contentTimeLength: 20 },
  ];
  const customTemplate = { blocks };
  // The phone also keeps a text of the same publication, which is none of them.
  const kept = ({ infoId, userId }: typeof demand) => `unsavedBody_${infoId}@${userId}`;
  // The value is a JSON string, hence the quotes within the quotes. It has to be there before the
  // editor of blocks opens, which must neither offer it nor clear it away.
  await page.evaluate((name) => localStorage.setItem(name, '"<p>没存上</p>"'), kept(demand));
  await ask(page, BLOCKS, { infoId: demand.infoId, customTemplate, contentList_history: 'demand_contentList' });
  const rows = page.locator('#editable li');

  await page.getByText('第一段').click();
  // The angle bracket and the line break are there to test escaping: the row shows them as typed,
  // while the stored block has &lt; and <br>.
  await page.getByRole('textbox').fill('价格 <100\n包邮');
  await button(page, '提交').click();
  await expect(rows.first()).toContainText('价格 <100');

  await rows.nth(1).getByRole('button', { name: '插入' }).click();
  // Asked for on the second row, so the pictures go between the text and the sound: text, a, b,
  // sound makes 4 rows.
  await button(page, '在上方插入图片').click();
  const photos = [await photo('a.jpg'), await photo('b.png')];
  await pick(page, 'app-add-image', '从手机相册选择（多张）', photos);
  await button(page, '提交').click();
  await expect(rows).toHaveCount(4);
  await button(page, '添加空行').click();
  // The blank row was added at the end, at index 4. Once it is moved to the top, the sound is last
  // again and is the row deleted next, which brings 5 rows back to 4.
  await rows.nth(4).dragTo(rows.first());
  await expect(rows.first()).toContainText('空行');
  await rows.last().getByRole('button', { name: '删除' }).click();
  await page.locator('ion-alert').getByRole('button', { name: '确定' }).click();
  await expect(rows).toHaveCount(4);

  await button(page, '返回').click();
  // Cancelling the question keeps the writer in the editor, with the changes still there to be
  // saved.
  await page.locator('ion-alert').getByRole('button', { name: '取消' }).click();
  await button(page, '保存').click();
  await expect(answer(page)).not.toBeEmpty();
  // The blocks are numbered anew from 1 in their final order, whatever order they were made in.
  // The edited text keeps the contentId it came with, so it remains the same block.
  expect(demand.contentList).toMatchObject([
    { contentNum: 1, contentType: 5, contentData: '' },
    { contentNum: 2, contentType: 1, contentData: '价格 &lt;100<br>包邮', contentId: 'first' },
    { contentNum: 3, contentType: 2, contentData: expect.stringMatching(/\/1\/\w+\.jpg$/) },
    { contentNum: 4, contentType: 2, contentData: expect.stringMatching(/\/1\/\w+\.png$/) },
  ]);
  expect(JSON.parse((await answer(page).textContent())!)).toEqual(demand.contentList);
  // The key is the name given as contentList_history with the user's id after it.
  const saved = await page.evaluate(({ userId }) => sessionStorage.getItem(`demand_contentList@${userId}`), demand);
  expect(JSON.parse(saved!)).toEqual(demand.contentList);
  expect(await page.evaluate((name) => localStorage.getItem(name), kept(demand))).toContain('没存上');
});

test('the editor of blocks goes on with what it has stored, however its writer comes back to it', async ({
  page,
  platform,
}) => {
  await signIn(page, people.brandOwner);
  const { infoId } = draftIn(platform);
  // Looks the publication up at each call, so that polling sees the latest list. Before the first
  // save there may be no list, and undefined then simply does not match yet.
  const paragraphs = () =>
    platform.data.publications.find((one) => one.infoId === infoId)!.contentList?.map(({ contentData }) => contentData);
  const editor = page.locator('app-demand-custom-tempelate');
  const write = async (words: string) => {
    await button(page, '添加文字').click();
    await page.getByRole('textbox').fill(words);
    await button(page, '提交').click();
    await expect(editor.getByText(words)).toBeVisible();
  };
  await ask(page, BLOCKS, { infoId, customTemplate: { blocks: [{ contentType: 1, contentData: '第一段' }] } });
  await write('第二段');
  await button(page, '保存').click();
  await expect(answer(page)).not.toBeEmpty();
  await expect(editor).toHaveCount(0);
  // Going forward opens the editor from a history entry whose query still holds the first
  // paragraph alone. It must go on from the stored two instead, or the next save would lose the
  // second.
  await page.goForward();
  await write('第三段');
  await button(page, '保存').click();
  await expect(editor).toHaveCount(0);
  await page.goForward();
  await expect(editor.getByText('第三段')).toBeVisible();
  // A reload also wipes what the page held in memory, so the third paragraph can survive only if
  // it was kept elsewhere.
  await page.reload();
  await write('第四段');
  await button(page, '保存').click();
  // Four paragraphs, once each and in the order written, show that no return began again from the
  // query or added a block twice.
  await expect.poll(paragraphs).toEqual(['第一段', '第二段', '第三段', '第四段']);
});

test('a program is saved with the time that it lasts', async ({ page, platform }) => {
  await signIn(page, people.studioOwner);
  const [{ albumId, programId }] = platform.data.programs;
  const customTemplate = { blocks: [{ contentType: 1, contentData: '导言' }] };
  await ask(page, BLOCKS, { albumId, programId, customTemplate });
  await button(page, '添加空行').click();
  // The client is closed, and begins anew.
  await ask(page, BLOCKS, { albumId, programId, customTemplate });
  await button(page, '恢复').click();
  const rows = page.locator('#editable li');
  // The query brings one block, so the second row is the blank one that was never saved.
  await expect(rows).toHaveCount(2);
  // Back to one row, so that a count of 2 further down can mean only that the sound has been
  // added.
  await rows.last().getByRole('button', { name: '删除' }).click();
  await page.locator('ion-alert').getByRole('button', { name: '确定' }).click();
  await expect(rows).toHaveCount(1);
  await button(page, '添加音频').click();
  const { body } = (await recording('media/publication.mp3'))!;
  const sound = { name: '第一课.mp3', mimeType: 'audio/mpeg', buffer: body };
  const adding = page.locator('app-add-audio');
  await adding.getByRole('button', { name: '保存' }).click();
  await expect(page.getByText('添加内容不能为空！')).toBeVisible();
  await choose(page, () => adding.getByRole('button', { name: '添加音频' }).click(), sound);
  await expect(page.getByText('第一课.mp3')).toBeVisible();
  // The sound may not be ready to save at the first tap, so the tap is repeated until the row
  // appears. The button is looked for first because a save that went through closes the page, and
  // a click would then wait for something that is gone.
  await expect(async () => {
    if (await adding.isVisible()) await adding.getByRole('button', { name: '保存' }).click();
    await expect(rows).toHaveCount(2, { timeout: 1000 });
  }).toPass();
  await page.locator('app-demand-custom-tempelate').getByRole('button', { name: '保存' }).click();
  await expect(answer(page)).not.toBeEmpty();
  // The intro has no length, so the 20 seconds of the one sound make up the whole duration,
  // written 00:20.
  expect(platform.data.programs[0]).toMatchObject({
    albumId,
    contentList: [{ contentType: 1 }, { contentType: 4, contentTitle: '第一课.mp3' }],
    programContentRecord: { duration: '00:20', progress: 0 },
  });
});

test('a sound can be saved although its length was lost at first', async ({ page }) => {
  await signIn(page, people.studioOwner);
  await ask(page, '/company-demand-publish/add-audio');
  // Blocked before the file is chosen, so that the length cannot be read. The name still appears,
  // and the page must refuse to save until the length is known.
  await page.route('**/oss/**', (route) => route.abort());
  const { body } = (await recording('media/publication.mp3'))!;
  const sound = { name: '第一课.mp3', mimeType: 'audio/mpeg', buffer: body };
  await choose(page, () => button(page, '添加音频').click(), sound);
  await expect(page.getByText('第一课.mp3')).toBeVisible();
  await button(page, '保存').click();
  await expect(page.getByText('音频还未加载完成！')).toBeVisible();
  await page.unroute('**/oss/**');
  // The length arrives some time after the way is free again, without the file being chosen anew,
  // so saving is tried until it is handed over.
  await expect(async () => {
    if (await button(page, '保存').isVisible()) await button(page, '保存').click();
    await expect(answer(page)).toContainText('"contentTimeLength":20', { timeout: 1000 });
  }).toPass();
});

test('a set of pictures is handed over as soon as another one is stored', async ({ page }) => {
  await signIn(page, people.brandOwner);
  const path = '/company-demand-publish/upLoad-activeImgs';
  await ask(page, path, { bannerPathData: 'portraits/1.jpg,portraits/2.jpg', imgNum: '3' });
  await expect(page.getByText('最多上传3张')).toBeVisible();
  // Removing the first of two pictures leaves the second. Nothing is uploaded here, so the set
  // goes back only when it is submitted.
  await button(page, '删除').first().click();
  await button(page, '提交').click();
  await expect(answer(page)).toHaveText('"portraits/2.jpg"');

  await ask(page, path, { bannerPathData: 'portraits/1.jpg', imgNum: '3' });
  // No submit follows: the upload itself hands the set back, with the new path after the old one
  // and a comma between them.
  await pick(page, 'app-upload-activeimgs', '从手机相册选择（单张）', await photo('new.jpg'));
  await expect(answer(page)).toHaveText(/^"portraits\/1\.jpg,upload\/\S+\.jpg"$/);
});
