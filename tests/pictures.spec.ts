/*
 * Checks how pictures are loaded and laid out on `/pictures`, which takes the keys to show from
 * its address. Most tests first put plain JPEGs of a known size into `platform.data.files`, since
 * the page can ask for them as soon as it opens. `naturalWidth` and `naturalHeight` then tell
 * which size really arrived, while CSS and bounding boxes tell how it lies on the screen. Failures
 * come from routes set before `goto`, for the same reason.
 */
import sharp from 'sharp';
import { expect, test } from './test';

test.use({ edition: 'showcase' });

test('a page full of pictures asks for those near the screen, in the size shown', async ({ page, platform }) => {
  // The keys differ in their folder alone, so pictures told apart by file name would be mixed up.
  const keys = Array.from({ length: 60 }, (_, index) => `goods/${index}/same-name.jpg`);
  for (const [index, key] of keys.entries()) {
    // Each picture gets its own colour. The last one has 59 * 4 = 236, still within the 255 a
    // channel allows.
    const background = { r: index * 4, g: 120, b: 160 };
    const body = await sharp({ create: { width: 1000, height: 500, channels: 3, background } })
      .jpeg()
      .toBuffer();
    platform.data.files.set(key, { type: 'image/jpeg', body });
  }
  const asked: URL[] = [];
  // Listening starts before `goto`, or the first requests would be missed.
  page.on('request', (request) => {
    if (request.url().includes('OSSAccessKeyId')) asked.push(new URL(request.url()));
  });

  await page.goto(`/pictures?${new URLSearchParams(keys.map((key) => ['key', key]))}`);
  const pictures = page.locator('.goods img');
  await expect(pictures.first()).toHaveJSProperty('naturalWidth', 360);
  // A check that something was not asked for means little while requests are still starting, so
  // the page has to come to rest first.
  await page.waitForLoadState('networkidle');
  expect(asked.filter(({ pathname }) => pathname.includes(keys[59]))).toEqual([]);
  const signers = platform.requests.filter(({ path }) => path.includes('getreadaccess'));
  // One request for read access has to do for the pictures loaded so far, not one for each.
  expect(signers).toHaveLength(1);

  // The place is kept, so that nothing moves when pictures come.
  const last = pictures.nth(59);
  // Measured before the picture is loaded: the place is already square, though the picture itself
  // is 1000 by 500.
  const place = await last.boundingBox();
  expect(place).toMatchObject({ width: place!.height });
  await last.scrollIntoViewIfNeeded();
  await expect(last).toHaveJSProperty('naturalWidth', 360);
  expect(new URL(await last.evaluate((picture: HTMLImageElement) => picture.src)).pathname).toContain(keys[59]);
});

test('pictures lie in their places as the screen asks', async ({ page, platform }) => {
  const picture = sharp({ create: { width: 1000, height: 500, channels: 3, background: '#07a' } });
  platform.data.files.set('a.jpg', { type: 'image/jpeg', body: await picture.jpeg().toBuffer() });
  await page.goto('/pictures?key=a.jpg');

  await expect(page.locator('#covering img')).toHaveCSS('object-fit', 'cover');
  await expect(page.locator('#whole img')).toHaveCSS('object-fit', 'contain');
  await expect(page.locator('#background')).toHaveCSS('background-image', /oss\/a\.jpg/);
  await expect(page.locator('#fitted')).toHaveCSS('height', '86px');
  await expect(page.locator('video')).toHaveCSS('height', '90px');
  await expect(page.locator('video')).toHaveAttribute('poster', /oss\/a\.jpg/);
  await expect(page.locator('#copy')).toHaveAttribute('src', /^data:image\/png/);
  // The copy is a PNG held in the address itself, scaled down from the 500 pixels of the stored
  // picture.
  await expect(page.locator('#copy')).toHaveJSProperty('naturalHeight', 225);
});

test('a wide and low picture keeps its height where it would cover its place', async ({ page, platform }) => {
  const picture = sharp({ create: { width: 1000, height: 150, channels: 3, background: '#07a' } });
  platform.data.files.set('a.jpg', { type: 'image/jpeg', body: await picture.jpeg().toBuffer() });
  await page.goto('/pictures?key=a.jpg');
  // At 1000 by 150 the picture is far wider than it is high. It is shown unscaled and arrives in
  // its full width, not reduced to 360 as in the first test.
  await expect(page.locator('#covering img')).toHaveCSS('object-fit', 'none');
  await expect(page.locator('#covering img')).toHaveJSProperty('naturalWidth', 1000);
});

test('what cannot be had leaves a placeholder in its place', async ({ page }) => {
  await page.route('**/oss/**', (route) => route.fulfill({ status: 404 }));
  await page.goto('/pictures?key=a.jpg');
  const pictures = page.locator('.box img');
  await expect(page.locator('.box img[data-missing]')).toHaveCount(await pictures.count());
  // A broken image has a natural width of 0, so any other value proves that the placeholder itself
  // was loaded. `all` doesn't wait for elements, which is why the count comes first.
  for (const picture of await pictures.all()) await expect(picture).not.toHaveJSProperty('naturalWidth', 0);
  await expect(page.locator('video')).toHaveAttribute('poster', /^data:/);
  const box = await page.locator('#covering').boundingBox();
  expect(await page.locator('#covering img').boundingBox()).toEqual(box);
});

test('a picture that fails once is asked for again', async ({ page, platform }) => {
  const picture = sharp({ create: { width: 300, height: 300, channels: 3, background: '#07a' } });
  platform.data.files.set('a.jpg', { type: 'image/jpeg', body: await picture.jpeg().toBuffer() });
  await page.clock.install();
  // Aborts requests for the picture unless `&t=1` follows in the address. So `oss/a.jpg?x=1` fails
  // and `oss/a.jpg?x=1&t=1` gets through, which is how the second attempt is told from the first.
  await page.route(/oss\/a\.jpg(?!.*&t=1)/, (route) => route.abort());
  await page.goto('/pictures?key=a.jpg');

  const shown = page.locator('.goods img').first();
  await expect(shown).toHaveAttribute('src', /oss\/a\.jpg/);
  // The clock is the installed one, so the wait before the next attempt passes without the test
  // waiting three real seconds.
  await page.clock.runFor(3000);
  await expect(shown).toHaveJSProperty('naturalWidth', 300);
});
