/*
 * Drives the pages that choose or fill in something for a form, and checks what they give back.
 * `ask` opens a page with the data it starts from, the test works its buttons, and `answer` holds
 * the outcome as JSON text, so strings are compared with their quotes. Pictures are chosen through
 * `pick`, films through a file chooser waited for on the spot. `platform.data` is what lies behind
 * the pages: tests put files in it beforehand or count what has arrived. Failures are made with
 * `page.route` and ended with `page.unroute`, so that the same page can then show that it
 * recovers.
 */
import { answer, ask, button } from './asking';
import { holdBack, people, signIn } from './client';
import { photo, pick } from './photos';
import { expect, test } from './test';

test.use({ edition: 'showcase' });

test('a page for one picture hands back what it shows, and stays while that is not stored', async ({
  page,
  platform,
}) => {
  await signIn(page, people.brandOwner);
  const path = '/company-demand-publish/upload-banner';
  const old = { bannerPathData: 'portraits/1.jpg' };
  await ask(page, path, old);
  // Nothing was changed, so the key comes back as it went in.
  await button(page, '确定').click();
  await expect(answer(page)).toHaveText('"portraits/1.jpg"');

  await ask(page, path, old);
  await pick(page, 'img_one_select', '从手机相册选择', await photo('new.jpg'));
  // The upload is broken after the picture has been chosen, because this page sends it on 确定 and
  // not before. Once the route is gone, a second 确定 must send the same picture without another
  // choice.
  await page.route('**/oss', (route) => route.abort());
  await button(page, '确定').click();
  await expect(page.getByText('上传失败，请重试')).toBeVisible();
  await page.unroute('**/oss');
  await button(page, '确定').click();
  // The stored picture has a new key, not the old one. One file in the store means that the
  // aborted attempt left nothing there.
  await expect(answer(page)).toHaveText(/^"upload\/.*\/1\/.*\.jpg"$/);
  expect(platform.data.files.size).toBe(1);

  await ask(page, path, old);
  // Deleting hands back an empty string at once, with no 确定. That differs from a page that had no
  // picture to begin with, which gives `null` below.
  await button(page, '删除').click();
  await expect(answer(page)).toHaveText('""');

  await ask(page, '/company-demand-publish/upload-logo');
  await button(page, '确定').click();
  await expect(answer(page)).toHaveText('null');
});

test('a set of pictures is counted, and none will do where some are too few', async ({ page }) => {
  await signIn(page, people.brandOwner);
  const path = '/company-info/upload-multiple-page';
  // The minimum is passed as text. With two pictures 确定 is refused, and one more makes the three
  // that are needed.
  await ask(page, path, { imagesDataIn: 'portraits/1.jpg,portraits/2.jpg', minImagesCount: '3' });
  await expect(page.getByText('已有 2张/最多9张')).toBeVisible();
  await button(page, '确定').click();
  await expect(page.getByText('终端形象图片最少上传3张')).toBeVisible();
  await pick(page, 'img_multiple_select', '从手机相册选择（多张）', await photo('new.jpg'));
  await expect(page.getByText('已有 3张/最多9张')).toBeVisible();
  await button(page, '确定').click();
  // The keys are joined by commas, with the old ones first in their order and the new one at the
  // end.
  await expect(answer(page)).toHaveText(/^"portraits\/1\.jpg,portraits\/2\.jpg,upload\/.*\.jpg"$/);

  await ask(page, path, { imagesDataIn: 'portraits/1.jpg', minImagesCount: '3' });
  // This takes away the only picture. None is accepted although the minimum is 3, whereas the two
  // pictures above were too few.
  await button(page, '删除').click();
  await button(page, '返回').click();
  await page.locator('ion-alert').getByRole('button', { name: '取消' }).click();
  // The alert has to be gone before the next click, as it could still lie over the button.
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await button(page, '确定').click();
  await expect(answer(page)).toHaveText('""');
});

test('a film is kept until another one is stored or it is deleted', async ({ page, platform }) => {
  await signIn(page, people.brandOwner);
  // The old film needs a file behind its key, since the page is opened with it.
  platform.data.files.set('films/old.mp4', { type: 'video/mp4', body: Buffer.from('film') });
  const choose = async () => {
    // The wait for the chooser starts together with the click. If it began after the click, the
    // event could already have passed.
    const [chooser] = await Promise.all([page.waitForEvent('filechooser'), button(page, '添加视频').click()]);
    await chooser.setFiles({ name: 'new.mp4', mimeType: 'video/mp4', buffer: Buffer.from('film') });
  };
  const path = '/company-info/upload-video';
  await ask(page, path, { videoData: 'films/old.mp4' });
  await button(page, '确定').click();
  await expect(answer(page)).toHaveText('"films/old.mp4"');

  await ask(page, path, { videoData: 'films/old.mp4' });
  // Unlike the page for one picture, this one stays open after deleting, so another film can be
  // added.
  await button(page, '删除').click();
  await page.route('**/oss', (route) => route.abort());
  // A film is sent as soon as it is chosen, so the failure shows without 确定. The button to add one
  // must then be back for the next try.
  await choose();
  await expect(page.getByText('上传失败，请重试')).toBeVisible();
  await expect(button(page, '添加视频')).toBeVisible();
  await page.unroute('**/oss');
  await choose();
  await expect(page.locator('app-covered-video')).toBeVisible();
  await button(page, '确定').click();
  await expect(answer(page)).toHaveText(/^"upload\/.*\/1\/.*\.mp4"$/);
});

test('nothing is handed back while a film is on its way, however long that takes', async ({ page }) => {
  // The clock is replaced before the page is opened, so that its timers run on the one that is
  // moved forward below.
  await page.clock.install();
  await signIn(page, people.brandOwner);
  await ask(page, '/company-info/upload-video');
  // The request is caught from here on, so this has to come before the film is chosen. `asked`
  // resolves once the upload has been sent, with the function that lets it go on.
  const upload = await holdBack(page, 'oss');
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), button(page, '添加视频').click()]);
  await chooser.setFiles({ name: 'new.mp4', mimeType: 'video/mp4', buffer: Buffer.from('film') });
  const goOn = await upload.asked;
  // Two minutes pass while the upload is still held. The loading indicator is gone by then, yet 确定
  // must answer with a message and not with an unfinished film.
  await page.clock.fastForward(120_000);
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await button(page, '确定').click();
  await expect(page.getByText('正在上传中请稍后')).toBeVisible();
  await goOn();
  await expect(page.locator('app-covered-video')).toBeVisible();
  await button(page, '确定').click();
  await expect(answer(page)).toHaveText(/^"upload\/.*\.mp4"$/);
});

test('a long text is not lost by going back, and may be empty where its form says so', async ({ page }) => {
  const path = '/company-demand-publish/fill-content';
  // A locator looks for its element at each use, so this one also serves after `ask` has opened
  // the page again.
  const text = page.getByRole('textbox');
  await ask(page, path, { title: '一句话介绍', pageType: 'albumAbstract' });
  await button(page, '保存').click();
  await expect(page.getByText('添加内容不能为空！')).toBeVisible();
  // 25 times two characters makes 50, of which the field keeps 40. The saved value is therefore
  // the pair repeated 20 times.
  await text.pressSequentially('面料'.repeat(25));
  await expect(page.getByText('40/40')).toBeVisible();
  await button(page, '返回').click();
  await button(page, '继续填写').click();
  await button(page, '保存').click();
  await expect(answer(page)).toHaveText(JSON.stringify({ key: 'albumAbstract', value: '面料'.repeat(20) }));

  // The old text has four characters, hence 4/1600. Emptied, it may be saved for `brandDesc`,
  // while `albumAbstract` above refused to be empty.
  await ask(page, path, { title: '品牌介绍', pageType: 'brandDesc', content: { text: '旧的介绍' } });
  await expect(page.getByText('4/1600')).toBeVisible();
  await text.clear();
  await button(page, '保存').click();
  await expect(answer(page)).toHaveText('{"key":"brandDesc","value":""}');

  await ask(page, path, { title: '品牌介绍', pageType: 'brandDesc', content: { text: '旧的介绍' } });
  await text.fill('新的介绍');
  await button(page, '返回').click();
  // Giving up the change hands back nothing at all: the answer is blank, neither the old text nor
  // `null`.
  await button(page, '坚持返回').click();
  await expect(answer(page)).toBeVisible();
  await expect(answer(page)).toBeEmpty();
});

test('an address needs a place that is known, and a street', async ({ page }) => {
  const path = '/company-demand-publish/map-page';
  const marks = page.locator('page-map .form ion-icon');
  const coordinate = '{"lng":"","lat":""}';
  // The province is unknown but the street is filled in, so one mark shows. Clearing takes the
  // street away too, which makes two.
  await ask(page, path, { province: '火星', city: '杭州市', address: '文三路' });
  await button(page, '确定').click();
  await expect(marks.filter({ visible: true })).toHaveCount(1);
  await button(page, '清空').click();
  await expect(marks.filter({ visible: true })).toHaveCount(2);
  await page.locator('app-place-field').getByRole('button').click();
  // The choice is confirmed without moving anything, so the place is the one offered first: 北京市,
  // 北京市, 东城区.
  await page.locator('ion-modal').getByRole('button', { name: '确定' }).click();
  await page.getByRole('textbox').fill('长安街1号');
  await button(page, '确定').last().click();
  const picked = { province: '北京市', city: '北京市', region: '东城区', address: '长安街1号', coordinate };
  await expect(answer(page)).toHaveText(JSON.stringify(picked));

  // Here the province is known, and that is enough to be accepted. The unknown city is handed back
  // as it was, but the region below it is emptied.
  await ask(page, path, { province: '浙江省', city: '火星', region: '西湖区', address: '文三路' });
  await button(page, '确定').click();
  const known = { province: '浙江省', city: '火星', region: '', address: '文三路', coordinate };
  await expect(answer(page)).toHaveText(JSON.stringify(known));
});

test('goods classes are chosen with those below them, once the tree is there', async ({ page, platform }) => {
  await signIn(page, people.brandOwner);
  // The route must stand before the page opens, because the tree is asked for on opening.
  await page.route('**/querygoodsclass*', (route) => route.abort());
  await ask(page, '/company-demand-publish/category-selection');
  await expect(page.getByText('网络异常，请重新尝试')).toBeVisible();
  await page.unroute('**/querygoodsclass*');
  await button(page, '加载失败，点击重试').click();

  const [women, men] = platform.data.goodsClasses;
  const classes = page.locator('.choice-grid');
  await classes.getByText(women.name).click();
  await classes.getByText(women.childList![1].name).click();
  await classes.getByText(women.childList![0].name).click();
  await classes.getByText(men.name).click();
  // The second child was chosen above and is taken off again through its entry in `.rows`. What
  // remains is the parent, its first child and the other class, in the order in which they were
  // clicked.
  await page.locator('.rows').getByText(women.childList![1].name).click();
  await button(page, '确定').click();
  const chosen = [women, women.childList![0], men];
  const names = chosen.map(({ name }) => name).join();
  const values = chosen.map(({ value }) => value).join();
  await expect(answer(page)).toHaveText(JSON.stringify({ lastbtnname: names, lastbtnvalue: values, index: 1 }));
});
