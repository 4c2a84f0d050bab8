/*
 * Checks what the host page does around the app: it sets the root font from the window's width,
 * marks the kind of terminal, notes picture sizes and closes the guide. Two of the tests call the
 * page's global functions directly.
 */
import { expect, test } from './test';

const iphone = 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X)';
const android = 'Mozilla/5.0 (Linux; Android 14)';
const mac = 'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)';

// The font is the width divided by 7.5: 375 gives 50px and 414 gives 55.2px, while 1024 stops at
// 60px. The last column must be in alphabetical order, because the classes found are sorted before
// they are compared.
for (const [name, userAgent, width, height, rootFont, marks] of [
  ['a small iPhone', iphone, 375, 667, '50px', ['is-ios-terminal']],
  ['an iPhone with a notch', iphone, 414, 896, '55.2px', ['iphonex', 'is-ios-terminal']],
  ['an Android phone of the same size', android, 375, 812, '50px', ['is-android-terminal']],
  ['a computer', mac, 1024, 700, '60px', ['is-ios-terminal']],
] as const) {
  test.describe(name, () => {
    test.use({ userAgent, viewport: { width, height }, screen: { width, height } });

    test('gets its root font and its marks', async ({ page }) => {
      await page.goto('/');
      await expect(page.locator('html')).toHaveCSS('font-size', rootFont);
      const classes = await page.locator('.app-root').evaluate((element) => [...element.classList]);
      expect(classes.filter((name) => /iphonex|terminal/.test(name)).sort()).toEqual(marks);
    });
  });
}

test('the root font stays right when the phone is turned, and when the phone enlarges all text', async ({ page }) => {
  await page.goto('/');
  await page.setViewportSize({ width: 420, height: 375 });
  await expect(page.locator('html')).toHaveCSS('font-size', '56px');

  // `shown` keeps the real function, which the replacement would otherwise call in a circle. To
  // appear as 56px at 110 %, the style must be set to about 50.91px.
  const corrected = await page.evaluate(() => {
    const shown = getComputedStyle;
    // What a web view reports at a text size of 110 %.
    window.getComputedStyle = (element) => ({
      ...shown(element),
      fontSize: `${parseFloat(shown(element).fontSize) * 1.1}px`,
    });
    resize();
    return parseFloat(document.documentElement.style.fontSize);
  });
  expect(corrected * 1.1).toBeCloseTo(56, 2);
});

test('a loaded picture notes its size for the photo viewer', async ({ page }) => {
  await page.goto('/');
  const size = await page.evaluate(async () => {
    const img = new Image(1000, 500);
    img.src = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" width="1000" height="500"/>')}`;
    await img.decode();
    // The picture is decoded first, so its size is known. 1000 by 500 becomes 376 by 188, still
    // two to one.
    photoSwiteImageOnlod(img);
    return img.dataset['size'];
  });
  expect(size).toBe('376x188');
});

test('a tap closes the guide for newcomers', async ({ page }) => {
  await page.goto('/');
  const guide = page.locator('body > .guide-box');
  await guide.evaluate((box) => {
    box.querySelector('.guide-img')!.append(new Image());
    (box as HTMLElement).style.display = 'block';
  });
  await guide.click();
  await expect(guide).toBeHidden();
  await expect(guide.locator('img')).toHaveCount(0);
});
