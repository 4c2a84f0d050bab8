/*
 * Browser tests of the classroom: subscribing to albums with and without a price, playing their
 * films, opening pages by link, leaving a page while an answer is due, and keeping a list of
 * albums. The tests look up their records in the platform's data, drive the page by the names of
 * its buttons, and check what it shows and, in places, what the platform was asked. These are the
 * records that the platform answers from, so a test changes one to change what comes next.
 */
import type { Page } from '@playwright/test';
import type { Platform } from '../local-platform/server';
import { asked, holdBack, onPage, people, signIn, signInHere } from './client';
import { expect, test } from './test';

/**
 * A string matches a part of the name: '订阅' also finds '订阅￥68' and '已订阅'. Of several matches the
 * first one is tapped, so a test has to know in which state the page is.
 */
const tap = (page: Page, name: string | RegExp) => onPage(page).getByRole('button', { name }).first().click();
const back = (page: Page) => tap(page, '返回');
const albumNamed = ({ data }: Platform, name: string) => data.albums.find(({ albumName }) => albumName === name)!;
const programsOf = ({ data }: Platform, { albumId }: { albumId: string }) =>
  data.programs.filter((program) => program.albumId === albumId);
const link = (name: string, { albumId, programId }: { albumId: string; programId: string }) =>
  `/infomodule/${name}?${new URLSearchParams({ albumId, programId, isOnly: '1' })}`;
const openAlbum = (page: Page, { albumId }: { albumId: string }) =>
  page.goto(`/infomodule/FashionClassroomDetailPage?albumId=${albumId}`);
const slider = (page: Page) => page.getByRole('slider', { name: '播放进度' });
const title = (page: Page) => page.locator('app-player h1');
const time = (page: Page) => page.locator('app-player .times span').first();
const isPaused = (page: Page) => page.locator('app-player video').evaluate((video: HTMLVideoElement) => video.paused);

test('a buyer pays for an album, hears it, and goes on where he stopped', async ({ page, platform }) => {
  await signIn(page, people.buyer);
  const album = albumNamed(platform, '开一家赚钱的女装店');
  await openAlbum(page, album);
  await tap(page, /试穿率决定成交率/);
  await expect(page.getByText('专辑还未订阅，不能查看！')).toBeVisible();

  // The second tap must not ask again: the list of calls below has to hold exactly one entry.
  await onPage(page).getByRole('button', { name: '订阅￥199' }).dblclick();
  await page.getByRole('button', { name: '立即付款' }).click();
  await page.getByRole('dialog', { name: '微信' }).getByRole('button', { name: '立即支付' }).click();
  await expect(onPage(page).getByRole('button', { name: '已订阅' })).toBeVisible();
  expect(asked(platform, 'infosubscribe').map(({ params }) => params)).toEqual([
    expect.objectContaining({ sellerInfoId: album.albumId, orderEnrollType: 4, chargeName: album.albumName }),
  ]);

  await tap(page, /试穿率决定成交率/);
  // Waits until the film really runs, so that the slider is moved while it plays.
  await expect(time(page)).toHaveText('00:01');
  await slider(page).fill('50');
  await expect(time(page)).toHaveText(/00:2[4-9]/);
  // The phone ends the client, and he opens it again.
  await openAlbum(page, album);
  // The share that was played is part of the button's name, so the tap itself waits until 50 to 59
  // percent are shown. The player then has to go on near that second, not at 00:00.
  await tap(page, /试穿率决定成交率.*已播5\d%/);
  await expect(time(page)).toHaveText(/00:2[5-9]/);
  // The next is to be read, and only marked; the one after it is a film.
  await tap(page, '下一集');
  await expect(title(page)).toHaveText('试穿率决定成交率');
  await tap(page, '下一集');
  await expect(title(page)).toHaveText('价格带怎么搭');
  await expect.poll(() => isPaused(page)).toBe(false);
  // At its end it stops: nobody has asked for another one.
  await slider(page).fill('99.9');
  // The test presses no pause: it goes close to the end, and the film has to stop by itself.
  await expect.poll(() => isPaused(page)).toBe(true);
  await tap(page, '播放列表');
  await expect(page.locator('ion-modal .on')).toHaveText('价格带怎么搭');
  await page.locator('ion-modal').getByRole('button', { name: '试穿率决定成交率', exact: true }).click();
  await expect(title(page)).toHaveText('试穿率决定成交率');
  await expect(time(page)).toHaveText(/00:2[5-9]/);
  await back(page);

  await expect(onPage(page).getByRole('button', { name: /试穿率决定成交率.*已播5\d%/ })).toBeVisible();
  await tap(page, '已订阅');
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('付费信息不支持退订！')).toBeVisible();
});

test('a visitor is asked to sign in, subscribes, and thinks better of it', async ({ page, platform }) => {
  const album = albumNamed(platform, '橱窗陈列从零到一');
  await openAlbum(page, album);
  await tap(page, '订阅');
  await expect(page.getByText('你还没有登录，请先登录！')).toBeVisible();
  await page.getByRole('button', { name: '去登录' }).click();
  await signInHere(page, people.buyer);
  await tap(page, '订阅');
  await expect(page.getByText('订阅成功')).toBeVisible();
  await tap(page, '已订阅');
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('取消订阅成功')).toBeVisible();
  // Without `exact` the name '已订阅' would match too, and the check would pass while he is still
  // subscribed.
  await expect(onPage(page).getByRole('button', { name: '订阅', exact: true })).toBeVisible();
  // It has got a price since then.
  album.chargeAmount = 68;
  // The page still offers the album without a price, so this tap rests on what was read before the
  // change. It has to lead to a button with the new price.
  await tap(page, '订阅');
  await expect(page.getByText('价格已更新，请核对后继续')).toBeVisible();
  await expect(onPage(page).getByRole('button', { name: '订阅￥68' })).toBeVisible();
});

test('a link leads past no gate', async ({ page, platform }) => {
  const programs = programsOf(platform, albumNamed(platform, '开一家赚钱的女装店'));
  await page.goto(link('FashionClassroomShowDetailPage', programs[2]));
  await expect(page.getByText('专辑还未订阅，不能查看！')).toBeVisible();
  // Looked at after the message has come, since a count of zero also holds on a page that has
  // loaded nothing yet.
  await expect(page.locator('app-block-list')).toHaveCount(0);
  await page.goto(link('FashionClassroomShowPlayPage', programs[3]));
  await expect(page.getByText('专辑还未订阅，不能查看！')).toBeVisible();
  await expect(page.locator('app-player video')).not.toHaveAttribute('src');
  // What the platform says of an album that is gone isn't for readers.
  await openAlbum(page, { albumId: 'gone' });
  await expect(page.getByText('获取信息失败')).toBeVisible();
  await expect(onPage(page).getByRole('button', { name: '加载失败，点击重试' })).toBeVisible();
  await expect(page.getByText('该专辑不存在或已删除')).toHaveCount(0);
});

test('whoever has left before the answer is led nowhere', async ({ page, platform }) => {
  // Keeps the answer to a call back, leaves the page by its back button, and lets the answer go
  // once a tab is in view. `act` has to return while the answer is still held, because it is
  // awaited before `goOn` can be called.
  const leaveBefore = async (call: string, act: () => Promise<unknown>) => {
    const answer = await holdBack(page, call);
    await act();
    const goOn = await answer.asked;
    await back(page);
    await expect(page).toHaveURL(/\/tabs\//);
    // The wait begins before the answer is let go, or the answer could pass unseen.
    const come = page.waitForResponse(`**/${call}`);
    await goOn();
    await (await come).finished();
    // The address is right already, so a check at once would prove nothing. This gives a late
    // answer the time to lead somewhere.
    await page.waitForTimeout(300);
    await expect(page).toHaveURL(/\/tabs\//);
  };
  await signIn(page, people.buyer);
  const album = albumNamed(platform, '开一家赚钱的女装店');
  await openAlbum(page, album);
  await leaveBefore('infosubscribe', () => tap(page, '订阅￥199'));
  const [free, , , paid] = programsOf(platform, album);
  await leaveBefore('showalbumsinfodetail', () => page.goto(link('FashionClassroomShowPlayPage', paid)));
  // Nothing begins to play behind the next page.
  await page.goto(link('FashionClassroomShowPlayPage', free));
  await expect(title(page)).toHaveText(free.programTitle);
  // Noted before the next one is asked for: if the late list started another programme, the count
  // would grow.
  const played = asked(platform, 'showprogramsdetails').length;
  await leaveBefore('showalbumprogramlist', () => tap(page, '下一集'));
  expect(asked(platform, 'showprogramsdetails')).toHaveLength(played);
});

test('a retailer keeps his classroom in order', async ({ page, platform }) => {
  await signIn(page, people.retailer);
  await page.goto('/infomodule/fashionClassroomPage');
  const names = onPage(page).locator('.row b');
  const actionsOf = async (name: string) => {
    await onPage(page).locator('.row', { hasText: name }).getByRole('button', { name: '更多操作' }).click();
    return page.locator('ion-modal');
  };
  await expect(names.first()).toHaveText('童装选品四步法');
  await (await actionsOf('怎样给滞销款定价')).getByRole('button', { name: '置顶' }).click();
  // Pinned, it is expected in the second place, not the first.
  await expect(names.nth(1)).toHaveText('怎样给滞销款定价');

  await (await actionsOf('怎样给滞销款定价')).getByRole('button', { name: '取消报名' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('取消报名成功')).toBeVisible();
  await expect(names.filter({ hasText: '怎样给滞销款定价' })).toHaveCount(0);

  // Taken back on the album's own page, it is gone here too.
  await names.filter({ hasText: '童装选品四步法' }).click();
  await tap(page, '已报名');
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('取消报名成功')).toBeVisible();
  await back(page);
  // The test doesn't reload the list: what was cancelled on the album's page has to leave it
  // without that.
  await expect(names.filter({ hasText: '童装选品四步法' })).toHaveCount(0);

  platform.data.users.find(({ phone }) => phone === people.retailer)!.judgeId = '';
  await page.getByRole('tab', { name: '发布管理' }).click();
  await expect(page.getByText('没有学院管理权限，请联系企业管理员')).toBeVisible();
  // Counted over the whole test, so a second request in an earlier step would fail here too.
  expect(asked(platform, 'querymyalbums')).toHaveLength(1);
});
