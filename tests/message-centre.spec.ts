/*
 * Goes through the message centre by type: reading, following, deleting, and looking in without
 * signing in. Rows and badges tell what the user sees, while the platform's requests and data tell
 * what was really done. Badges count unread messages, so they can vanish while rows remain.
 */
import type { Page } from '@playwright/test';
import { people, signIn, slide } from './client';
import { expect, test } from './test';

const rows = (page: Page) => page.locator('app-message-list ion-item-sliding');
const tab = (page: Page, name: string) => page.getByRole('tab', { name });

test('a message is read once and leads to its page; counters follow', async ({ page, platform }) => {
  await signIn(page, people.buyer);
  await page.goto('/message/all-message');
  await tab(page, '交易').click();
  await expect(tab(page, '交易').locator('.badge')).toHaveText('3');
  await rows(page).first().click();
  await expect(page).toHaveURL(/\/my-order\/order-detail\?orderId=\d+/);
  await page.goBack();
  await expect(tab(page, '交易').locator('.badge')).toHaveText('2');
  await expect(rows(page).first().getByLabel('未读')).toBeHidden();
  // The same message is opened again. It has been read, so this must send no second request, as
  // the count of one below shows.
  await rows(page).first().click();
  await expect(page).toHaveURL(/order-detail/);
  expect(platform.requests.filter(({ path }) => path.includes('readmesssage'))).toHaveLength(1);
  await page.goBack();

  // Further pages come by themselves.
  await expect(rows(page)).toHaveCount(12);
  await expect(page.getByText('已显示完所有数据')).toBeAttached();

  await tab(page, '推送').click();
  await rows(page).filter({ hasText: '春季新款到货' }).click();
  await expect(page).toHaveURL(/\/tabs\/information$/);
});

test('messages are deleted one by one, or all of a type', async ({ page, platform }) => {
  const { data } = platform;
  const { userId } = data.users.find(({ phone }) => phone === people.brandOwner)!;
  // Counts at the moment of the call, so it tells the result only when called after the deletion.
  const left = (type: number) => data.messages.filter((row) => row.userId === userId && row.msgType === type).length;
  await signIn(page, people.brandOwner);
  await page.goto('/message/all-message');
  await tab(page, '通知').click();
  await expect(tab(page, '通知').locator('.badge')).toHaveText('1');
  await slide(rows(page).first(), '删除本条');
  await expect(page.getByText('删除成功')).toBeVisible();
  await expect(rows(page)).toHaveCount(1);
  // The deleted message was the unread one, so the badge goes although one message remains.
  await expect(tab(page, '通知').locator('.badge')).toBeHidden();
  await slide(rows(page).first(), '删除所有');
  await expect(page.getByText('清空所有通知消息吗？')).toBeVisible();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('没有通知~')).toBeVisible();
  expect(left(2)).toBe(0);

  // Of the recommendations only those of the same type go.
  await tab(page, '推送').click();
  await expect(rows(page)).toHaveCount(5);
  await slide(rows(page).first(), '删除所有');
  await page.getByRole('button', { name: '确定' }).click();
  // Five rows become four: 删除所有 took the one message of its type and left the other types under
  // the same tab.
  await expect(rows(page)).toHaveCount(4);
  await expect(tab(page, '推送').locator('.badge')).toHaveText('4');
});

test('a visitor is asked to sign in', async ({ page, platform }) => {
  await page.goto('/message/all-message');
  await expect(page.getByText('请先登录')).toBeVisible();
  await tab(page, '交易').click();
  await expect(page.getByText('请先登录')).toBeVisible();
  // Asking to sign in isn't enough: no message or chat path may have been requested for a visitor.
  expect(platform.requests.filter(({ path }) => /messageserve|^chat/.test(path))).toEqual([]);
});
