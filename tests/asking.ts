import type { Locator, Page } from '@playwright/test';

/** Opens a page as a form does that wants something from it. Records are handed over to it. */
export async function ask(page: Page, path: string, query: Record<string, string | object> = {}): Promise<void> {
  const texts = Object.entries(query).map(([name, value]) =>
    typeof value === 'string' ? [name, value] : [`record.${name}`, JSON.stringify(value)],
  );
  await page.goto(`/ask?${new URLSearchParams([['page', path], ...texts])}`);
  await page.getByRole('button', { name: '打开' }).click();
  await page.waitForURL((url) => url.pathname === path);
}

/** What such a page has handed back, as JSON text. */
export const answer = (page: Page): Locator => page.locator('#answer');
export const button = (page: Page, name: string): Locator => page.getByRole('button', { name, exact: true });
