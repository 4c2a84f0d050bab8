/*
 * Opens the share sheet for different kinds of pages and follows what leaves it: cards, posters,
 * picture files and copied links. The sheet is reached mostly through a showcase page with one
 * button for each kind, and its own buttons are found through `control`. Downloads and held
 * answers are waited for from before the tap that causes them. Several tests go on using the same
 * sheet after a failure or a refusal, so the order of the taps matters.
 */
import sharp from 'sharp';
import { people, signIn } from './client';
import { expect, test } from './test';
import type { Page } from '@playwright/test';

// The tests read the clipboard back, which Chromium refuses to a page without this permission.
test.use({ edition: 'showcase', permissions: ['clipboard-read', 'clipboard-write'] });

/** Opens the share sheet as a page of this kind does. */
async function share(page: Page, kind: string) {
  await page.goto('/share');
  await page.getByRole('button', { name: kind, exact: true }).click();
  // Waiting here lets the callers use the sheet's buttons directly, and tells a sheet that never
  // opened from a missing button.
  await expect(page.locator('share-component')).toBeVisible();
}

/**
 * `exact` is needed because names contain each other: 下载 would also match 下载图片, and a click on two
 * matches fails.
 */
const control = (page: Page, name: string) =>
  page.locator('share-component').getByRole('button', { name, exact: true });

// The promise is returned, so no test starts before the sign-in is done.
test.beforeEach(({ page }) => signIn(page, people.buyer));

test('a product goes to WeChat as a card that leads to it, and the sheet closes once it is sent', async ({ page }) => {
  await share(page, '商品');
  await control(page, '微信好友').click();
  const wechat = page.getByRole('dialog', { name: '微信' });
  await expect(wechat).toContainText(/仅89元 \| .*连衣裙/);
  // A picture that failed to load has a natural width of 0, so this tells a loaded one of the
  // expected size from an empty frame.
  await expect(wechat.locator('.picture')).toHaveJSProperty('naturalWidth', 200);
  await wechat.getByRole('button', { name: '取消' }).click();
  await expect(page.getByText('分享取消')).toBeVisible();

  // The sheet isn't opened again: after a cancelled card it must still be there to try once more.
  await control(page, '微信好友').click();
  const address = await wechat.locator('.address').textContent();
  await wechat.getByRole('button', { name: '发送', exact: true }).click();
  await expect(page.locator('share-component')).toHaveCount(0);

  // One address lies within the other. The card's link carries the page in `redirect_uri`, and
  // `searchParams` decodes it, so that it can be taken apart as a URL of its own.
  const shared = new URL(new URL(address!).searchParams.get('redirect_uri')!);
  expect(shared.pathname).toBe('/web/web-edition/product/productDetail');
  // `toEqual` allows no further parameters, so anything added to the shared link has to be entered
  // here too.
  expect(Object.fromEntries(shared.searchParams)).toEqual({
    itemId: expect.any(String),
    userCode: 'U00001',
    shareUserName: 'regularUserLabel',
  });
});

test('a poster is saved with its picture and its code', async ({ page }) => {
  await share(page, '商品');
  await control(page, '二维码图片').click();
  await expect(page.getByAltText('二维码').first()).toBeVisible();
  // The wait is set up before the tap, as the download might start before a later one listens.
  const download = page.waitForEvent('download');
  await control(page, '保存图片').click();
  const poster = await (await download).path();
  await expect(page.getByText('保存成功')).toBeVisible();

  const { width, height } = await sharp(poster).metadata();
  expect(width).toBe(840);
  const part = async (left: number, top: number, width: number, height: number) => {
    // sharp's `stats` looks at the input and not at pending operations. The cut piece is therefore
    // written to a buffer first; otherwise the means would be those of the whole poster.
    const { channels } = await sharp(await sharp(poster).extract({ left, top, width, height }).toBuffer()).stats();
    // A fourth channel would be transparency, so only the three colours are kept, each as its mean
    // from 0 to 255.
    return channels.slice(0, 3).map(({ mean }) => Math.round(mean));
  };
  // The dress is red in the middle of the picture, the code half black.
  const [red, green] = await part(380, Math.round(height! * 0.4), 80, 80);
  // White and grey have equal channels and fail here. With red 200 and green 120 the test is 200 >
  // 160, which passes.
  expect(red).toBeGreaterThan(green + 40);
  // The place is counted from the lower edge because the height isn't fixed: a poster 1200 high is
  // measured from 970 to 1070. A blank area would give about 255 and a black one about 0, both
  // outside 80 to 180.
  const [grey] = await part(600, height! - 230, 150, 100);
  expect(grey).toBeGreaterThan(80);
  expect(grey).toBeLessThan(180);
});

test('a poster without its picture is not saved, and is once the picture can be had', async ({ page }) => {
  // The pattern takes in only the goods pictures of this width, so the others and the code still
  // load. The same pattern serves to lift the block again.
  const goodsPicture = /oss\/goods\/.*w_450/;
  await page.route(goodsPicture, (route) => route.abort());
  await share(page, '商品');
  await control(page, '二维码图片').click();
  await expect(page.getByAltText('二维码').first()).toBeVisible();
  await control(page, '保存图片').click();
  await expect(page.getByText('图片加载失败，请重试')).toBeVisible();

  await page.unroute(goodsPicture);
  const download = page.waitForEvent('download');
  // The same sheet is used, so the failed picture has to be fetched once more and not be
  // remembered as lost.
  await control(page, '保存图片').click();
  await download;
  await expect(page.getByText('保存成功')).toBeVisible();
});

test('nothing opens once the page is left, and the next page shares itself', async ({ page }) => {
  // The promise puts its own `done` in place of this empty function at once, so calling `answer`
  // later releases the request.
  let answer = () => undefined as void;
  const held = new Promise<void>((done) => (answer = done));
  await page.route('**/sharecode', async (route) => {
    // Once `held` is resolved it stays so: requests of the second sheet pass without delay.
    await held;
    await route.continue();
  });
  await page.goto('/showcase');
  await page.getByRole('link', { name: 'share' }).click();
  await page.getByRole('button', { name: '普通页面' }).click();
  // The tap is answered at once, and the rest comes later.
  await expect(page.getByRole('status', { name: '正在加载' })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('link', { name: 'share' })).toBeVisible();
  const answered = page.waitForResponse('**/sharecode');
  answer();
  // Only now, with the answer in, does the absence of a sheet mean anything; before it, none could
  // have opened.
  await answered;
  await page.getByRole('link', { name: 'share' }).click();
  await expect(page.locator('share-component')).toHaveCount(0);

  await page.getByRole('button', { name: '普通页面' }).click();
  await control(page, 'QQ好友').click();
  await expect(page.getByRole('dialog', { name: 'QQ' })).toContainText('/web-edition/share?');
  await page.goBack();
  await expect(page.locator('share-component')).toHaveCount(0);
});

test('a double tap opens one photo viewer, which closes with its page', async ({ page }) => {
  await page.goto('/showcase');
  await page.getByRole('link', { name: 'share' }).click();
  // The index starts at 0, so this is the second photo, which the viewer must announce as "2 / ".
  await page.locator('.photo').nth(1).dblclick();
  await expect(page.locator('.pswp__img').last()).toHaveJSProperty('naturalWidth', 750);
  await expect(page.locator('.pswp')).toContainText('2 / ');
  await expect(page.locator('.pswp')).toHaveCount(1);
  await page.goBack();
  await expect(page.locator('.pswp')).toHaveCount(0);
});

test('the chosen pictures of a product are downloaded', async ({ page }) => {
  await share(page, '商品');
  await control(page, '下载图片').click();
  // All pictures are chosen at first. With none left, the download must ask for a choice.
  await control(page, '取消全选').click();
  await control(page, '下载').click();
  await expect(page.getByText('请选择图片')).toBeVisible();

  const files: string[] = [];
  // `path` waits until a file is complete, so the list counts finished downloads only. They end in
  // their own time, hence the poll on the length further down.
  page.on('download', async (download) => files.push(await download.path()));
  await page.locator('share-component [aria-pressed]').nth(1).click();
  await page.locator('share-component [aria-pressed]').nth(3).click();
  await control(page, '下载').click();
  await expect(page.getByText('下载成功。商品标题已经复制，分享时可直接粘贴')).toBeVisible();
  await expect(page.locator('share-component')).toHaveCount(0);
  await expect.poll(() => files).toHaveLength(2);
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain('连衣裙');
});

test('a copied link leads to the page, from whichever service it comes', async ({ page, platform }) => {
  platform.data.shortLinksFail = true;
  await share(page, '主题');
  await control(page, '复制链接').click();
  await expect(page.getByText('商品标题与链接已复制成功')).toBeVisible();
  // The copied text is the title, a line break, 抢购： and the link. Splitting at the middle part
  // gives exactly the two others.
  const [title, link] = (await page.evaluate(() => navigator.clipboard.readText())).split('\n抢购：');
  expect(title).toBe(platform.data.themes[1].themeName);
  // With `manual` the redirect isn't followed, so the `location` header can be read to see where
  // the short link leads.
  const { headers } = await fetch(link, { redirect: 'manual' });
  expect(headers.get('location')).toContain(`themeId=${platform.data.themes[1].themeId}`);
});

test('without any short link the user and an operator are told, and cards still go out', async ({ page, platform }) => {
  platform.data.shortLinksFail = true;
  // In the test before, a link was still to be had with `shortLinksFail` set. With this constant
  // gone too, there is none.
  delete platform.data.constants['BJQ_HKVNL_UIVMR_HOJR_TIQPVS_PV54'];
  await share(page, '资讯');
  await expect(page.getByText('短连接获取失败')).toBeVisible();
  // A function, so that each poll filters the requests made up to then.
  const alerts = () => platform.requests.filter(({ path }) => path.endsWith('sendsysmessage'));
  await expect.poll(alerts).toMatchObject([{ params: { phone: 13800000000, message: '短连接获取失败' } }]);

  await control(page, '二维码图片').click();
  await control(page, '保存图片').click();
  await expect(page.getByText('图片加载中...')).toBeVisible();
  await control(page, '取消').click();

  await share(page, '资讯');
  await control(page, 'QQ好友').click();
  await expect(page.getByRole('dialog', { name: 'QQ' })).toContainText('/infomodule/newActivityDetailPage?infoId=1');
  // One for each sheet, however often it has tried.
  await expect.poll(() => alerts().length).toBe(2);
});

test('only pages that the mini program has go there', async ({ page }) => {
  await share(page, '普通页面');
  await control(page, '小程序').click();
  await expect(page.getByText('此页面暂不支持分享小程序')).toBeVisible();
  // The refusal leaves the sheet open, and it has to be closed before the next one is opened.
  await control(page, '取消').click();

  await share(page, '邀请');
  await control(page, '小程序').click();
  const wechat = page.getByRole('dialog', { name: '微信' });
  await expect(wechat).toContainText('/moduleIndependent/pages/new-user-registration/new-user-registration?name=王芳');
  await expect(wechat.locator('.poster')).toHaveJSProperty('naturalWidth', 375);
});

test('a sheet with nothing to share closes by itself, however soon that is known', async ({ page }) => {
  await page.goto('/make-money/make-money-page');
  // The block is set after the page has loaded, so it meets only what the tap asks for. The
  // failure can then be known while the modal is still opening, and the modal must go all the
  // same.
  await page.route('**/sharecode', (route) => route.abort());
  await page.getByRole('button', { name: '立即邀请' }).first().click();
  await expect(page.getByText('网络异常，请重新尝试')).toBeVisible();
  await expect(page.locator('ion-modal')).toHaveCount(0);
});
