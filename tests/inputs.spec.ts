import { expect, test } from './test';

test.use({ edition: 'showcase' });

test('fields lose what they have no room for, and their form hears of it', async ({ page }) => {
  await page.goto('/inputs');
  const rent = page.getByRole('textbox', { name: '平均租金' });
  await rent.pressSequentially('1x2.345');
  const size = page.locator('#size');
  await size.pressSequentially('40人0');
  await expect(rent).toHaveValue('12.34');
  await expect(page.locator('.note')).toHaveText('12.34 400');

  // The cursor stays where it was.
  await size.press('Home');
  await size.pressSequentially('a1');
  await expect(size).toHaveValue('1400');

  // Nobody has to leave the field before he sees what is left of a pasted text.
  await size.selectText();
  await page.keyboard.insertText('6222 0212');
  await expect(page.locator('.note')).toHaveText('12.34 62220212');
});
