/*
 * Starts Chromium with text size adjustment switched on, enlarges all letters to 130% by a style
 * sheet, and compares the digits that a rolling sum displays with the sum it announces. What is
 * displayed is worked out inside the page from positions, since a window can hold more digits than
 * the one that is seen.
 */
import { findChromium } from '../tools/steps.mjs';
import { people, signIn } from './client';
import { expect, test } from './test';

test.use({
  launchOptions: {
    executablePath: findChromium(),
    args: [
      '--blink-settings=textSizeAdjustEnabled=true',
      '--enable-blink-features=TextSizeAdjust,TextSizeAdjustImprovements',
    ],
  },
});

/** The digits that stand in the middle of their windows. */
const shownSum = () =>
  [...document.querySelectorAll('app-rolling-number b')]
    .map((frame) => {
      const middle = (element: Element | Range) => {
        const { top, bottom } = element.getBoundingClientRect();
        return (top + bottom) / 2;
      };
      const texts = document.createTreeWalker(frame, NodeFilter.SHOW_TEXT);
      for (let text = texts.nextNode(); text; text = texts.nextNode()) {
        const range = document.createRange();
        range.selectNode(text);
        // A window from 100 to 120 has its middle at 110: a digit with its middle at 109 counts,
        // one at 130 doesn't. Between two digits the result is '?', which matches no sum.
        if (Math.abs(middle(range) - middle(frame)) < 2) return text.textContent;
      }
      return '?';
    })
    .join('');

test('a phone with larger letters shows sums as they are, and all else in its size', async ({ page }) => {
  await page.addInitScript(() => {
    const letters = new CSSStyleSheet();
    letters.replaceSync('* { text-size-adjust: 130% !important }');
    document.adoptedStyleSheets = [letters];
  });
  await signIn(page, people.retailer);
  await page.goto('/asset/myAsset');
  const sum = page.locator('app-rolling-number');
  await expect(sum).toHaveAccessibleName(/^[1-9]\d+\.\d\d$/);
  // The digits may still be rolling, so they are read again until they match.
  await expect.poll(() => page.evaluate(shownSum)).toBe(await sum.getAttribute('aria-label'));
  const rem = await page.evaluate(() => {
    const box = document.body.appendChild(document.createElement('div'));
    box.style.width = '1rem';
    return box.getBoundingClientRect().width;
  });
  expect(rem).toBe(50);
});
