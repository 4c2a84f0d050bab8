import type { Locator, Page } from '@playwright/test';
import { expect } from './test';

// How people fill in a form whose rows lead to wheels and to other pages.

export const sheet = (page: Page): Locator => page.locator('ion-modal.show-modal');
export const row = (page: Page, label: string): Locator => page.getByLabel(label, { exact: true }).last();
export const tap = (within: Page | Locator, name: string): Promise<void> =>
  within.getByRole('button', { name, exact: true }).last().click();

/** Turns the wheel of a row to one of its options. */
export async function pick(page: Page, label: string, option: string): Promise<void> {
  // On a busy machine a wheel may rest on its way, and what stands there is taken.
  await expect(async () => {
    await row(page, label).click();
    await sheet(page).getByRole('button', { name: option, exact: true }).click();
    await sheet(page).getByRole('button', { name: '確定' }).click();
    await expect(row(page, label)).toHaveText(option, { timeout: 1000 });
  }).toPass();
}
