import sharp from 'sharp';
import { people, signIn } from './client';
import { photo, pick } from './photos';
import { expect, test } from './test';

// The platform serves dist/showcase because of this; /pickers and /form are opened from there.
test.use({ edition: 'showcase' });
test.beforeEach(({ page }) => signIn(page, people.buyer));

test('pictures are picked, put in order, shrunk, uploaded and shown from the store', async ({ page, platform }) => {
  // Has to be in the store before the page opens with its key. The picker then starts with one
  // picture, and the two picked ones make three.
  platform.data.files.set('old.jpg', { type: 'image/jpeg', body: (await photo('old.jpg')).buffer });
  await page.goto('/pickers?key=old.jpg');
  // The first is twice as wide as the 800 allowed here, so it is halved: 1600 × 1001 becomes 800 ×
  // 500. The second is exactly 800 wide and keeps its height of 900, so height alone doesn't cause
  // shrinking.
  const files = [await photo('裙子.png', 1600, 1001), await photo('small.jpg', 800, 900)];
  await pick(page, 'img_multiple_select', '从手机相册选择（多张）', files);
  await expect(page.locator('#count')).toHaveText('3');

  const pictures = page.locator('.picture');
  // Moves the old picture from first to last. The keys must come out in this new order, with
  // 'old.jpg' unchanged because it isn't uploaded again.
  await pictures.nth(0).dragTo(pictures.nth(2));
  await expect(pictures.nth(2).locator('img')).toHaveAttribute('src', /old\.jpg/);
  await page.getByRole('button', { name: '保存图片' }).click();
  await expect(page.getByText('图片上传完成')).toBeVisible();

  const keys = (await page.locator('#stored').textContent())!.split(' ');
  // The key keeps the extension of the picked file, although the bytes behind this .png are jpeg.
  // Its Chinese name doesn't get into the key: \w matches no such characters.
  expect(keys).toEqual([expect.stringMatching(/\/2\/\w+\.png$/), expect.stringMatching(/\.jpg$/), 'old.jpg']);
  const stored = await Promise.all(keys.map((key) => sharp(platform.data.files.get(key)!.body).metadata()));
  expect(stored.map(({ format, width, height }) => `${format} ${width} × ${height}`)).toEqual([
    'jpeg 800 × 500',
    'jpeg 800 × 900',
    'jpeg 300 × 300',
  ]);
  await expect(pictures.nth(0).locator('img')).toHaveAttribute('src', /\/oss\/.*\.png\?OSSAccessKeyId/);
  // An img has a naturalWidth of 0 until it is loaded, and also when loading failed.
  await expect(pictures.nth(0).locator('img')).not.toHaveJSProperty('naturalWidth', 0);
});

test('a picture that does not arrive stays new and is sent again', async ({ page, platform }) => {
  await page.goto('/pickers');
  const files = [await photo('a.jpg'), await photo('b.png')];
  await pick(page, 'img_multiple_select', '从手机相册选择（多张）', files);
  // The name of the picked file stands in the upload's body, so this refuses one picture and lets
  // the other through. The body is binary; latin1 makes one character of each byte, which leaves
  // ASCII names searchable.
  const refuse = (body: string | null) => !!body?.includes('b.png');
  await page.route('**/oss', (route) =>
    refuse(route.request().postDataBuffer()!.toString('latin1')) ? route.abort() : route.continue(),
  );
  const save = page.getByRole('button', { name: '保存图片' });
  await save.click();
  await expect(page.getByText('上传失败，请重试')).toBeVisible();
  await expect(page.locator('#stored')).toBeEmpty();

  await page.unroute('**/oss');
  await save.click();
  await expect(page.locator('#stored')).toHaveText(/^upload\S+\.jpg upload\S+\.png$/);
  // The first picture arrived with the first save. Sent again under another key, it would make
  // three files.
  expect(platform.data.files.size).toBe(2);
});

test('a form sends its pictures before itself, and keeps those that did not arrive', async ({ page, platform }) => {
  await page.goto('/form');
  await page.locator('app-place-field').getByRole('button').click();
  await page.getByRole('button', { name: '确定' }).click();
  await pick(page, 'img_one_select', '从手机相册选择', [await photo('licence.png', 1000, 300)]);
  const files = [await photo('a.jpg', 1600, 300), await photo('b.jpg')];
  await pick(page, 'img_multiple_select', '从手机相册选择（多张）', files);
  const refuse = (body: string | null) => !!body?.includes('b.jpg');
  await page.route('**/oss', (route) =>
    refuse(route.request().postDataBuffer()!.toString('latin1')) ? route.abort() : route.continue(),
  );
  const send = page.getByRole('button', { name: '提交审核' });
  await send.click();
  await expect(page.getByText('上传失败，请重试')).toBeVisible();
  await expect(page.locator('#sent')).toBeEmpty();

  await page.unroute('**/oss');
  await send.click();
  await expect(page.locator('#sent')).not.toBeEmpty();
  const { licence, pictures, style } = JSON.parse((await page.locator('#sent').textContent())!);
  expect(style).toBe('通勤,甜美');
  const widths = await Promise.all(
    [licence, ...pictures].map(async (key) => (await sharp(platform.data.files.get(key)!.body).metadata()).width),
  );
  // The licence is limited to 800 (from 1000) and the pictures to 1280 (from 1600); the last, 300
  // wide, isn't enlarged.
  expect(widths).toEqual([800, 1280, 300]);
  expect(platform.data.files.size).toBe(3);
});

test('a picture that cannot be read is named when it is picked, and the others are taken', async ({ page }) => {
  await page.goto('/pickers');
  // Name and type say jpeg, so the fault can only be found by reading the content.
  const broken = { name: 'b.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('no picture') };
  await pick(page, 'img_multiple_select', '从手机相册选择（多张）', [await photo('a.jpg'), broken]);
  await expect(page.getByText('1张图片已损坏或格式不支持，请换一张')).toBeVisible();
  await expect(page.locator('#count')).toHaveText('1');
  await pick(page, 'img_one_select', '拍照', [broken]);
  // The earlier message, '1张图片…', contains this text too and may still be showing; first() avoids
  // a failure over two matches.
  await expect(page.getByText('图片已损坏或格式不支持，请换一张').first()).toBeVisible();
  await page.getByRole('button', { name: '保存图片' }).click();
  await expect(page.locator('#stored')).toHaveText(/\.jpg$/);
});

test('a full picker takes no more', async ({ page, platform }) => {
  platform.data.files.set('old.jpg', { type: 'image/jpeg', body: (await photo('old.jpg')).buffer });
  // One stored and two picked make three, with room for two: the first new one is taken and the
  // other left out.
  await page.goto('/pickers?key=old.jpg&most=2');
  const files = [await photo('a.jpg'), await photo('b.png')];
  await pick(page, 'img_multiple_select', '从手机相册选择（多张）', files);
  const full = page.getByText('已达到图片总数量，不能再添加了');
  await expect(full).toBeVisible();
  await expect(page.locator('#count')).toHaveText('2');

  await page.getByRole('button', { name: '删除' }).first().click();
  await expect(page.locator('#count')).toHaveText('1');
});

test('one picture replaces the one before; videos are checked', async ({ page, platform }) => {
  await page.goto('/pickers');
  await pick(page, 'img_one_select', '拍照', [await photo('a.jpg')]);
  await expect(page.locator('img_one_select img')).toHaveAttribute('src', /^blob:/);
  await pick(page, 'img_one_select', '从手机相册选择', [await photo('b.png')]);
  await page.getByRole('button', { name: '保存执照' }).click();
  await expect(page.locator('#stored')).toHaveText(/^upload\S+\/1\/\S+\.png$/);
  expect(platform.data.files.size).toBe(1);

  // Both files claim the type video/mp4, so it is the extension that decides.
  for (const [name, result] of [
    ['a.m4v', '手机视频只支持mp4、mov格式'],
    ['a.mov', /\/1\/\S+\.mov$/],
  ] as const) {
    // The wait has to start before the tap, or the event could pass unheard.
    const [chooser] = await Promise.all([
      page.waitForEvent('filechooser'),
      page.getByRole('button', { name: '视频' }).click(),
    ]);
    await chooser.setFiles({ name, mimeType: 'video/mp4', buffer: Buffer.from('film') });
    await expect(page.getByText(result)).toBeVisible();
  }
});
