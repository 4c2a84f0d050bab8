import type { Page } from '@playwright/test';

/** Notes every error of the page and its scripts. */
export function watchFaults(page: Page, faults: string[]) {
  page.on('console', (message) => {
    if (message.type() === 'error') faults.push(`${message.text()} (${message.location().url})`);
  });
  page.on('pageerror', (error) => faults.push(error.stack ?? String(error)));
}

/** The storage of a phone on which the client was opened before: no welcome page, no question for consent. */
export const openedBefore = (origin: string) => ({
  cookies: [],
  origins: [{ origin, localStorage: [{ name: 'firstIn', value: '1' }] }],
});

/** Signs in on the client's own sign-in page. */
export async function signIn(_page: Page, _phone: string): Promise<void> {
  throw new Error('The client has no sign-in page yet.');
}
