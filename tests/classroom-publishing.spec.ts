/*
 * Takes a company through writing, saving, publishing and managing albums and their programs, and
 * checks the stored records after the page has confirmed. An album form leads to pages for its
 * content, its charges and its programs, and each of those returns to the form behind it. Much of
 * the testing concerns that chain: what one page has stored must not be lost or overwritten by
 * another. Requests are cut or aborted at chosen points to see what the forms keep and whether a
 * second try repeats anything.
 */
import type { Page } from '@playwright/test';
import { cutLine, people, signIn } from './client';
import { pick, row, tap } from './forms';
import { expect, test } from './test';

const FORMS = '/company-demand-publish/fashion-classroom-publish-module';
const FORM = `${FORMS}/fashion-classroom-publish`;
const ALBUM = '/infomodule/PublishFashionClassroomDetailPage';
/**
 * An alert that is closing can still be in the document, so the newest is taken.
 */
const alertOf = (page: Page) => page.locator('ion-alert').last();

/** Writes a text on the page that a row leads to. */
async function writeBlocks(page: Page, label: string, text: string): Promise<void> {
  await row(page, label).click();
  await tap(page, '添加文字');
  await page.locator('app-add-content').getByRole('textbox').fill(text);
  await tap(page, '提交');
  // The text must have reached the editor before it is saved, or an empty content would be stored.
  await expect(page.locator('#editable')).toContainText(text);
  // Limited to the editor, because the form behind it can have a button of the same name.
  await tap(page.locator('app-demand-custom-tempelate'), '保存');
  await expect(row(page, label)).toHaveText('已填写');
}

test('a company writes a paid album with a program, and keeps it as a draft', async ({ page, platform }) => {
  await signIn(page, people.thirdParty);
  await page.goto(FORM);
  // Even a draft needs a title, so the empty form is refused.
  await tap(page, '保存草稿');
  await expect(page.getByText('保存草稿至少要填写活动主题！')).toBeVisible();
  await row(page, '内容标题').fill('买手的一天');
  // The content can't be opened before a category is chosen.
  await row(page, '图文/音视频').click();
  await expect(page.getByText('请填写分类！')).toBeVisible();
  await pick(page, '分类', '行业知识');
  await pick(page, '类型', '专辑（可添加多个节目）');

  await row(page, '报名与收费(选填)').click();
  await pick(page, '方式', '收费订阅（在线学习内容）');
  // A paid subscription without a price is refused, and the page stays open for the price to be
  // filled in.
  await tap(page, '保存');
  await expect(page.getByText('请正确填写收费金额！')).toBeVisible();
  await row(page, '价格').fill('19.9');
  await tap(page, '保存');
  await expect(row(page, '报名与收费(选填)')).toHaveText('已填写');

  await writeBlocks(page, '图文介绍', '跟着买手走一遍市场');

  // It is stored with its content, though its writer goes back without a word.
  await row(page, '节目（随时可添加）').click();
  await row(page, '节目标题').fill('还没写完');
  await writeBlocks(page, '图文/音视频', '待续');
  await tap(page.locator('app-add-program'), '返回');
  await expect(row(page, '节目（随时可添加）')).toHaveText('已添加');

  await row(page, '节目（随时可添加）').click();
  // The draft left behind above is already number 1.
  await expect(row(page, '节目序号')).toHaveValue('2');
  await row(page, '节目标题').fill('面料市场');
  // A title alone is enough for a draft but not for publishing.
  await tap(page, '发布');
  await expect(page.getByText('请填写节目内容！')).toBeVisible();
  await writeBlocks(page, '图文/音视频', '五点开门');
  await row(page, '收费设置').click();
  await pick(page, '方式', '收费（需订购专辑）');
  await tap(page, '保存');
  await expect(row(page, '收费设置')).toHaveText('已填写');
  // The connection is lost around the publishing, so the page can't tell whether the platform took
  // the program and has to say so.
  await cutLine(page, 'publishprograms');
  await tap(page, '发布');
  await expect(page.getByText('可能已经提交成功')).toBeVisible();
  await page.context().setOffline(false);
  // What is corrected meanwhile is what its readers get.
  await row(page, '节目标题').fill('清晨的面料市场');
  // The second attempt has to update the same program. A duplicate would show as a third record
  // below.
  await tap(page, '发布');
  await expect(page.getByText('发布节目成功!')).toBeVisible();
  await expect(row(page, '节目（随时可添加）')).toHaveText('已添加');

  // Review asks for a cover picture, which a draft can do without.
  await tap(page, '提交审核');
  await expect(page.getByText('请上传封面头图')).toBeVisible();
  await tap(page, '保存草稿');
  await expect(page.getByText('保存草稿成功')).toBeVisible();
  await page.waitForURL('**/tabs/**');

  const albums = platform.data.albums.filter(({ albumName }) => albumName === '买手的一天');
  // The list must match in length, so saving several times may not have made a second album.
  expect(albums).toMatchObject([{ albumType: 2, albumClass: 2, albumState: 1, chargeType: 4, chargeAmount: 19.9 }]);
  expect(albums[0].contentList).toMatchObject([{ contentType: 1, contentData: '跟着买手走一遍市场' }]);
  // Exactly two programs, in the order written: the abandoned one as a draft in state 1, and the
  // published one in state 5 with the corrected title and its charge.
  expect(platform.data.programs.filter(({ albumId }) => albumId === albums[0].albumId)).toMatchObject([
    { programTitle: '还没写完', programState: 1 },
    {
      programTitle: '清晨的面料市场',
      programState: 5,
      programChargeType: 2,
      contentList: [{ contentData: '五点开门' }],
    },
  ]);
});

test('what the editor has saved by itself is not undone by the form behind it', async ({ page, platform }) => {
  const { albumId } = platform.data.albums.find(({ albumName }) => albumName === '店长排班与提成设计')!;
  // Held by reference, so the expectations below see what the platform has written to this record
  // since.
  const program = platform.data.programs.find((row) => row.albumId === albumId)!;
  // Installed before the app loads, so that the timer of the automatic saving runs on this clock.
  await page.clock.install();
  await signIn(page, people.thirdParty);
  await page.goto(`${FORMS}/add-program?albumId=${albumId}&programId=${program.programId}`);
  await row(page, '图文/音视频').click();
  await tap(page, '添加文字');
  await page.locator('app-add-content').getByRole('textbox').fill('新写的一段');
  await tap(page, '提交');
  const editor = page.locator('app-demand-custom-tempelate');
  await expect(editor.locator('#editable')).toContainText('新写的一段');
  const leaveOnceSaved = async (isSaved: () => void) => {
    // The phone has to hear of it, too.
    const saved = page.waitForResponse('**/saveprograms');
    // Moves the clock on by 21 seconds at a time until the platform has the content, without
    // waiting in real time.
    await expect(async () => {
      await page.clock.fastForward('00:21');
      isSaved();
    }).toPass();
    // The page has to have received the whole answer before it is left, not just the platform the
    // request.
    await (await saved).finished();
    await tap(editor, '返回');
  };
  const isWritten = () => expect(program.contentList.at(-1)).toMatchObject({ contentData: '新写的一段' });
  await leaveOnceSaved(isWritten);

  // The way to the editor saves the form.
  await row(page, '图文/音视频').click();
  const blocks = editor.locator('#editable li');
  await expect(blocks.last()).toContainText('新写的一段');
  // Opening the editor has saved the form once more. Had the form sent the content it knew from
  // the start, the new paragraph would be gone.
  isWritten();
  // Counted once and then stepped down, from the last block to the first.
  for (let left = await blocks.count(); left > 0; left--) {
    await tap(blocks.last(), '删除');
    await tap(alertOf(page), '确定');
    // Waits until the block has gone, so that the next round doesn't aim at the one being removed.
    await expect(blocks).toHaveCount(left - 1);
  }
  // An empty content is a change like any other and must be saved by itself, too.
  await leaveOnceSaved(() => expect(program.contentList).toEqual([]));
  await tap(page.locator('app-add-program'), '保存');
  await expect(page.getByText('保存节目成功!')).toBeVisible();
  // The form's own saving must not bring back the blocks that were deleted in the editor.
  expect(program.contentList).toEqual([]);
});

test('a new program is not written before it is known whether its album is paid', async ({ page, platform }) => {
  const { albumId } = platform.data.albums.find(({ albumName }) => albumName === '门店直播入门')!;
  await signIn(page, people.thirdParty);
  // The program's form depends on its album, and that request fails here.
  await page.route('**/queryalbumsinfodetail', (route) => route.abort());
  await page.goto(`${FORMS}/add-program?albumId=${albumId}`);
  const again = page.getByText('加载失败，点击重试');
  await expect(again).toBeVisible();
  // No field may be offered while the charge of the album is unknown.
  await expect(row(page, '节目标题')).toHaveCount(0);
  await page.unroute('**/queryalbumsinfodetail');
  await again.click();
  // The album is a paid one, so its programs have a charge to set.
  await expect(row(page, '收费设置')).toBeVisible();
});

test('an album that becomes free opens all its programs', async ({ page, platform }) => {
  const album = platform.data.albums.find(({ albumName }) => albumName === '门店直播入门')!;
  await signIn(page, people.thirdParty);
  await page.goto(`${ALBUM}?albumId=${album.albumId}`);
  await tap(page, '编辑信息');
  // The type is fixed once the album exists.
  await expect(row(page, '类型')).toBeDisabled();
  // Declined first, then accepted. The second round finds the price still at 68, which shows that
  // declining changed nothing.
  for (const answer of ['取消', '确定']) {
    await row(page, '报名与收费(选填)').click();
    await expect(row(page, '价格')).toHaveValue('68');
    await pick(page, '方式', '免费订阅（在线学习内容）');
    await tap(page, '保存');
    await expect(alertOf(page)).toContainText('您是否确认要转换成免费专辑?');
    await tap(alertOf(page), answer);
    // The alert has to be gone before the next round, which would otherwise tap through it.
    await expect(alertOf(page)).toHaveCount(0);
  }
  await expect(page.getByText('保存成功')).toBeVisible();
  await expect(row(page, '内容标题')).toHaveValue('门店直播入门');
  expect(album).toMatchObject({ albumState: 5, chargeType: 3, chargeAmount: 0 });
  const programs = platform.data.programs.filter(({ albumId }) => albumId === album.albumId);
  // As sets, this says that there is at least one program and that each has charge type 1.
  expect(new Set(programs.map(({ programChargeType }) => programChargeType))).toEqual(new Set([1]));

  // All of that is stored.
  await tap(page.locator('app-fashion-classroom-publish'), '返回');
  await expect(page).toHaveURL(new RegExp(ALBUM));
});

test('programs stay paid where their album does not become free after all', async ({ page, platform }) => {
  const album = platform.data.albums.find(({ albumName }) => albumName === '门店直播入门')!;
  // A function, because the charges are read twice: before the change and after it.
  const charges = () =>
    platform.data.programs.filter(({ albumId }) => albumId === album.albumId).map((row) => row.programChargeType);
  const before = charges();
  // Without a paid program to begin with, the comparison at the end would prove nothing.
  expect(before).toContain(2);
  await signIn(page, people.thirdParty);
  await page.goto(`${FORM}?albumId=${album.albumId}`);
  // Fails a single time, so the later saving gets through.
  await page.route('**/publishedalbumedit', (route) => route.abort(), { times: 1 });
  await row(page, '报名与收费(选填)').click();
  await pick(page, '方式', '免费订阅（在线学习内容）');
  await tap(page, '保存');
  await tap(alertOf(page), '确定');
  // The album could not be made free, so its programs must not have been opened ahead of it.
  await expect(page.getByText('网络异常，请重新尝试')).toBeVisible();
  await row(page, '报名与收费(选填)').click();
  await pick(page, '方式', '收费订阅（在线学习内容）');
  await row(page, '价格').fill('88');
  await tap(page, '保存');
  // The page of charges must have closed, since the save button of the form behind it has the same
  // name.
  await expect(page.locator('app-enroll-charge')).toHaveCount(0);
  await tap(page, '保存');
  await expect(page.getByText('保存成功')).toBeVisible();
  expect(album).toMatchObject({ chargeType: 4, chargeAmount: 88 });
  // Compared program by program in the same order, so those that were free stay free as well.
  expect(charges()).toEqual(before);
});

test('a company looks after its albums in every state', async ({ page, platform }) => {
  const { albums } = platform.data;
  const open = (name: string) => {
    const { albumId } = albums.find(({ albumName }) => albumName === name)!;
    return page.goto(`${ALBUM}?albumId=${albumId}`);
  };
  await signIn(page, people.thirdParty);
  await open('大码女装选款要点');
  // A rejected album gives the reason as soon as it is opened.
  await expect(alertOf(page)).toContainText('原因：封面图片不清晰，请更换后重新提交');
  await tap(alertOf(page), '我知道了');

  const programs = page.locator('.program');
  await expect(programs).toHaveCount(9);
  await tap(programs.first(), '删除节目');
  await expect(alertOf(page)).toContainText('节目标题：先数人头，再谈租金');
  await tap(alertOf(page), '确定');
  // One of nine is gone, and the alert that follows has to be dismissed before the list can be
  // used.
  await expect(programs).toHaveCount(8);
  await tap(alertOf(page), '我知道了');
  // A single sound is played at once.
  await programs.first().getByRole('button').first().click();
  const player = page.locator('app-publish-fashion-classroom-show-play');
  await expect(player).toContainText('第一批货怎么订');
  await expect(player).toContainText('草稿');
  // Taps on the way to another page count once this one has come in.
  await expect(player).toContainText('00:02');
  // The next one is to be read.
  await tap(player, '下一集');
  await expect(page.locator('app-publish-fashion-classroom-show-detail h1')).toHaveText('橱窗三天换一次');
  // Index 1 is the second program, counted from zero.
  await expect(page).toHaveURL(/[?&]index=1&pageNum=1/);
  // Back from there, the one after it is next.
  await tap(alertOf(page), '我知道了');
  await tap(page.locator('app-publish-fashion-classroom-show-detail'), '返回');
  await expect(player).toContainText('第一批货怎么订');
  await expect(player).toContainText('00:02');
  await tap(player, '下一集');
  // The program that was read counts as passed: the player still shows the first, yet goes on to
  // the third.
  await expect(player).toContainText('试穿率决定成交率');

  await open('小红书种草笔记写法');
  // The application is withdrawn first, and the album is deleted after that.
  await tap(page, '撤销申请');
  await expect(page.getByText('撤销成功！')).toBeVisible();
  await tap(page, '删除');
  await tap(alertOf(page), '确定');
  await expect(page.getByText('删除成功！')).toBeVisible();
  await expect(page).toHaveURL(/\/infomodule\/fashionClassroomPage/);
  // Deleting keeps the record and sets its state to 0.
  expect(albums.find(({ albumName }) => albumName === '小红书种草笔记写法')!.albumState).toBe(0);

  await open('童装选品四步法');
  await tap(page, '10人报名');
  // The list has to hold as many people as the button has promised.
  await expect(page.locator('app-enroll-list .row')).toHaveCount(10);
  await expect(page.getByText('已显示完所有数据')).toBeVisible();
});
