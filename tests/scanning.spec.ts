/*
 * Checks which page a scanned, pictured or typed code opens. The camera is a film written to the
 * temporary folder while the tests load, because its path goes into the browser's launch
 * arguments. The first test scans that film; the group after it takes the camera away and hands
 * over drawn codes or typed text. Expected ids are read from the platform's data.
 */
import { writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import QRCode from 'qrcode';
import sharp from 'sharp';
import { barcode, qrCode } from '../local-platform/pictures/codes';
import { findChromium } from '../tools/steps.mjs';
import { people, signInHere } from './client';
import { expect, test } from './test';

/** A film that shows nothing but a QR code, for the browser's pretended camera. */
function film(text: string): string {
  const [width, height, field] = [640, 480, 8];
  const { size, data } = QRCode.create(text).modules;
  // The brightness plane has one byte for a pixel; in video range 235 is white and 16 black.
  const picture = Buffer.alloc(width * height, 235);
  // TM1101002 fits a code of 21 modules, thus 168 pixels a side: left is 236 and top 156.
  const [left, top] = [width, height].map((side) => Math.floor((side - size * field) / 2));
  data.forEach((isDark, at) => {
    // Module 22 lies in row 1, column 1, so its first byte is (156 + 8) * 640 + 236 + 8 = 105204.
    const start = (top + Math.floor(at / size) * field) * width + left + (at % size) * field;
    for (let line = 0; isDark && line < field; line++)
      picture.fill(16, start + line * width, start + line * width + field);
  });
  // The process id keeps workers that run side by side from writing over one another's film.
  const file = join(tmpdir(), `tamsora-code-${process.pid}.y4m`);
  // C420 puts two quarter-size colour planes after the brightness, together half as many bytes;
  // 128 in them means no colour.
  const head = `YUV4MPEG2 W${width} H${height} F5:1 Ip A1:1 C420jpeg\nFRAME\n`;
  writeFileSync(file, Buffer.concat([Buffer.from(head), picture, Buffer.alloc((width * height) / 2, 128)]));
  return file;
}

// Playwright refuses launch options inside a group, as they need a new worker. That is why the
// group below removes the camera within the page instead.
test.use({
  launchOptions: {
    executablePath: findChromium(),
    args: [
      '--use-fake-device-for-media-stream',
      '--use-fake-ui-for-media-stream',
      `--use-file-for-fake-video-capture=${film('TM1101002')}`,
    ],
  },
});

const scanner = '/spot-goods-second-page/qr-scan';

/** Chooses a photograph of a code, a little askew. */
async function choosePicture(page: Page, [viewBox, content]: ReturnType<typeof qrCode>) {
  const code = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${viewBox}" width="900">${content}</svg>`;
  // JPEG knows no transparency, so the drawing gets a white ground first. The uneven borders then
  // move the code off the centre.
  const buffer = await sharp(Buffer.from(code))
    .flatten({ background: '#fff' })
    .rotate(3, { background: '#fff' })
    .extend({ top: 600, bottom: 300, left: 200, right: 400, background: '#d9c6a8' })
    .jpeg()
    .toBuffer();
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    page.getByRole('button', { name: '选择图片' }).click(),
  ]);
  await chooser.setFiles({ name: 'code.jpg', mimeType: 'image/jpeg', buffer });
}

test('the camera reads the code of an item, whose page takes the place of the scanner', async ({ page, platform }) => {
  await page.goto('/');
  await page.getByRole('button', { name: '扫一扫' }).click();
  await expect(page).toHaveURL(`/product/productDetail?itemId=${platform.data.items[1].itemId}&backHref=tabs%2Findex`);
  await expect(page.locator('html.cameraView')).toHaveCount(0);
  await page.getByRole('button', { name: '返回' }).last().click();
  await expect(page).toHaveURL(/tabs\/index/);
});

test.describe('without a camera', () => {
  // The script runs before the page's own on every load, so it has to be added before the first
  // visit.
  test.beforeEach(({ page }) =>
    page.addInitScript(() => Object.defineProperty(navigator, 'mediaDevices', { value: undefined })),
  );

  test('codes in pictures open what they stand for', async ({ page, platform }) => {
    await page.goto(scanner);
    await expect(page.getByText('无法使用相机')).toBeVisible();
    await choosePicture(page, barcode('TM1101001'));
    await expect(page).toHaveURL(new RegExp(`productDetail\\?itemId=${platform.data.items[0].itemId}`));

    // As on a poster. Whether a drawn code can be read depends on its text: this one is always the same.
    await page.goto(scanner);
    const { themeId } = platform.data.themes[0];
    await choosePicture(page, qrCode(`https://www.tamsora.example/wx/#/subject-detail/${themeId}/home`));
    await expect(page).toHaveURL(new RegExp(`subjectDetailPage\\?themeId=${themeId}&from=home`));
  });

  test('a typed code lists its goods, a short link opens its page, and an unknown address is opened by nobody but the user', async ({
    page,
    context,
    platform,
  }) => {
    // Loading the scanner anew each time keeps the result of one text from passing for that of the
    // next.
    const type = async (text: string) => {
      await page.goto(scanner);
      await page.getByRole('button', { name: '手动输入' }).click();
      await page.locator('ion-alert input').fill(text);
      await page.getByRole('button', { name: '确定' }).click();
    };
    await type('TM1101');
    const goods = page.locator('app-goods-card');
    await expect(goods).toHaveCount(10);
    await expect(goods.first()).toContainText('登录看价格');
    // A guest's tap leads to signing in and isn't remembered as a wish: the heart is tapped again
    // afterwards.
    await goods.first().getByRole('button', { name: '收藏' }).click();
    await signInHere(page, people.buyer);
    await expect(goods.first()).toContainText('￥');
    await goods.first().getByRole('button', { name: '收藏' }).click();
    await expect(goods.first().getByRole('button', { name: '取消收藏' })).toBeVisible();
    // The heart shows at once, and the page is left right away.
    await expect.poll(() => platform.data.collections.at(-1)?.beColId).toBe(platform.data.items[0].itemId);
    await type('TM1101');
    await expect(goods.first().getByRole('button', { name: '取消收藏' })).toBeVisible();

    const { url, data } = platform;
    // The link carries a userCode too, but the address expected below ends right after the
    // supplierCode.
    data.shortLinks.push(`${url}/web/web-edition/spot-goods-second-page/supplier-detail?supplierCode=S1000&userCode=1`);
    await type(`${url}/s/1`);
    await expect(page).toHaveURL(/supplier-detail\?supplierCode=S1000$/);

    await type('https://www.example.com/');
    await expect(page.getByText('文本内容：')).toBeVisible();
    expect(context.pages()).toHaveLength(1);
    const [opened] = await Promise.all([
      context.waitForEvent('page'),
      page.getByRole('button', { name: '打开网页' }).click(),
    ]);
    await opened.close();

    await type('javascript:alert(1)');
    // Waiting for the text first matters: a button counts as hidden even before the result is
    // drawn.
    await expect(page.getByText('javascript:alert(1)')).toBeVisible();
    await expect(page.getByRole('button', { name: '打开网页' })).toBeHidden();
  });
});
