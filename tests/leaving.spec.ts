import type { Page } from '@playwright/test';
import { ask } from './asking';
import { pressBack } from './client';
import { expect, test } from './test';

test.use({ edition: 'showcase' });

const form = '/company-demand-publish/fill-content';
const onForm = (page: Page) => expect(page).toHaveURL((url) => url.pathname === form);

test('what was typed goes by no way out unless its writer says so', async ({ page }) => {
  const ways: [name: string, go: () => Promise<unknown>][] = [
    ['the arrow', () => page.getByRole('button', { name: '返回' }).last().click()],
    ["the phone's key", () => pressBack(page)],
    ['the browser', () => page.goBack({ waitUntil: 'commit' }).catch(() => undefined)],
  ];
  const question = page.locator('ion-alert');
  for (const [name, go] of ways) {
    await test.step(name, async () => {
      await ask(page, form, { title: '备注', pageType: 'remark' });
      await page.locator('textarea').fill('周五前发货');
      await go();
      await question.getByRole('button', { name: '继续填写' }).click();
      await expect(question).toBeHidden();
      await onForm(page);
      await expect(page.locator('textarea')).toHaveValue('周五前发货');
      await go();
      await question.getByRole('button', { name: '坚持返回' }).click();
      await expect(page).toHaveURL(/\/ask/);
    });
  }
});
