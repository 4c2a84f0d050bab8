import { expect, test } from './test';

test('the client starts', async ({ page }) => {
  await page.goto('/');
  await expect(page.locator('app-root ion-app')).toBeVisible();
});
