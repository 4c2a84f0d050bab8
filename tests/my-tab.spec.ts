/*
 * Drives the tab at /tabs/my in a browser while the data behind it changes. Some tests edit
 * platform.data directly, before the sign-in or while another page is on top, and then go back to
 * see whether the tab has noticed. Others change who is signed in from a second page, or hold a
 * request open to look at the state in between.
 */
import { holdBack, people, pressBack, signIn } from './client';
import { expect, test } from './test';

test('a company sees its figures, and its entries open after their checks', async ({ page, platform }) => {
  const user = platform.data.users[2];
  // Fixed before the tab loads, so the text is predictable: 1234.5 has to appear with a thousands
  // separator and two decimals.
  Object.assign(user.assets, { amount: 1234.5, unreachAmount: 0 });
  await signIn(page, user.phone);
  await page.goto('/tabs/my');
  await expect(page.getByText('1,234.50')).toBeVisible();
  await page.getByRole('button', { name: '待收货' }).click();
  await expect(page).toHaveURL(/my-order\/order-list\?state=/);

  // What changed meanwhile shows up on the way back.
  platform.data.companies[0].companyState = 6;
  await page.goBack();
  await expect(page.getByText('账户已被冻结')).toBeVisible();
  await page.getByRole('button', { name: '我知道了' }).click();
  await expect(page.getByRole('button', { name: '冻结' })).toBeVisible();
  await page.getByRole('button', { name: '收货地址' }).click();
  await expect(page.getByText('此账号该功能已暂停!')).toBeVisible();
  // The tap answers with a message alone; the address proves that no page was opened.
  await expect(page).toHaveURL(/tabs\/my$/);
});

test('a user invites others, with what they get for registering', async ({ page }) => {
  await signIn(page, people.buyer);
  await page.goto('/tabs/my');
  const invite = page.getByRole('button', { name: '分享APP' });
  // Set up before the tap, or the request could slip through and the busy state would never be
  // seen.
  const { asked } = await holdBack(page, 'commons/constant/queryconstantdatabyname');
  await invite.click();
  const goOn = await asked;
  await expect(invite).toHaveAttribute('aria-busy');
  await goOn();
  await page.getByText('微信好友').click();
  await expect(page.getByText('服装工厂现货直供平台，支持一件代发!注册送30现金券')).toBeVisible();
  await page.getByRole('button', { name: '取消' }).last().click();

  // The phone's back button closes the sheet before it speaks of leaving the app.
  const exit = page.getByText('再按一次退出应用');
  await pressBack(page);
  await expect(page.getByText('微信好友')).toBeHidden();
  await expect(exit).toBeHidden();
  await pressBack(page);
  await expect(exit).toBeVisible();
});

test('the tab shows whoever signs in while it is open, and his own money alone', async ({ page, context }) => {
  await page.goto('/tabs/my');
  // Pages of one context share their storage, so a sign-in here can reach the tab without a
  // reload.
  const other = await context.newPage();
  await signIn(other, people.buyer);
  await expect(page.getByText(people.buyer).first()).toBeVisible();
  await expect(page.getByText('累计返利（元）')).toBeVisible();
  // Nobody signs out in between.
  await signIn(other, people.userWithLongName);
  await expect(page.getByText(people.userWithLongName).first()).toBeVisible();
  await expect(page.getByText('累计返利（元）')).toBeHidden();
});

test('a user whom the platform has removed becomes a visitor', async ({ page, platform }) => {
  await signIn(page, people.buyer);
  await page.goto('/tabs/my');
  await page.getByRole('button', { name: '我的足迹' }).click();
  await expect(page).toHaveURL(/myFootprint/);

  // Takes out the first user, so the test relies on people.buyer being first in the list.
  platform.data.users.shift();
  await page.goBack();
  // Perhaps below a message: whichever call learns of it first ends the session.
  await expect(page.getByText('点击登录')).toBeVisible();
  await expect(page.getByText(people.buyer)).toHaveCount(0);
});
