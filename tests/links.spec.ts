/*
 * Opens the app by links whose parameters name the wrong record, a forged way back or search
 * words, and checks what the user meets and what the platform has stored. The tests look at the
 * page for refusals and addresses, and at the platform's data and requests for changes. The last
 * test puts several pages into one browser context to see what a change of user leaves behind.
 */
import type { Page } from '@playwright/test';
import { idOf } from '../local-platform/data/ids';
import { people, signIn } from './client';
import { row, sheet } from './forms';
import { expect, test } from './test';

// What somebody can write into a link that he sends to a user, and what the next one at the phone finds.

const home = /\/tabs\/index$/;
/**
 * The last match is taken, since a page below the current one can hold a button of the same name.
 */
const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();

test('a form leaves records of another kind as they are', async ({ page, platform }) => {
  const { publications } = platform.data;
  const changes = () => platform.requests.filter(({ path }) => /savedraft|savecheck|update|modify/.test(path));
  const [fair] = publications;
  const demand = publications.find(({ infoName }) => infoName?.includes('锦衣坊找原创设计'))!;
  // The records are live objects of the platform, so a copy as text is kept to compare with.
  const before = JSON.stringify([fair, demand]);
  await signIn(page, people.brandOwner);
  const cases = [
    ['company-info/shopping-center/shopping-center-intro-info', '提交', '您已有所属企业'],
    ['company-info/retailers/retailers-intro-info', '提交', '您已有所属企业'],
    [`company-demand-publish/demand-pulish?infoId=${fair.infoId}`, '保存草稿', '该信息是资讯'],
    [`company-demand-publish/activity-publish?myActivity=${demand.infoId}`, '保存草稿', '该信息是需求'],
  ];
  for (const [path, button, reason] of cases) {
    const refusal = page.locator('ion-toast', { hasText: reason });
    await page.goto(`/${path}`);
    await expect(refusal).toBeVisible();
    // The refusal on opening has to be gone, or it would be taken for the answer to the button.
    await expect(refusal).toHaveCount(0);
    await tap(page, button);
    await expect(refusal.last()).toBeVisible();
  }
  expect(changes()).toEqual([]);
  expect(JSON.stringify([fair, demand])).toBe(before);
});

test('a program stays in its album, whichever one a link names', async ({ page, platform }) => {
  const { albums, programs } = platform.data;
  await signIn(page, people.thirdParty);
  const own = albums.filter(({ publishCompanyId }) => publishCompanyId === idOf(10, 8)).map(({ albumId }) => albumId);
  const program = programs.find(({ albumId }) => own.includes(albumId))!;
  const { albumId } = program;
  // The link pairs the program with another album of the same company, so ownership alone doesn't
  // give the mismatch away. Saving has to change the title and leave albumId alone.
  const other = own.find((one) => one !== albumId);
  const form = '/company-demand-publish/fashion-classroom-publish-module/add-program';
  await page.goto(`${form}?albumId=${other}&programId=${program.programId}`);
  await expect(row(page, '节目标题')).toHaveValue(program.programTitle);
  await row(page, '节目标题').fill('新的标题');
  await tap(page, '保存');
  await expect(page.getByText(/(发布|保存)节目成功!/)).toBeVisible();
  expect(program).toMatchObject({ programTitle: '新的标题', albumId });
});

test('a refund is chosen by whoever comes by a link, and begins whole by the button of the order', async ({ page }) => {
  const orderId = idOf(73, 13);
  const refund = `/my-order/order-refund?orderId=${orderId}&userType=seller`;
  const rows = page.locator('app-order-refund').getByRole('checkbox');
  // all() doesn't wait, and gives an empty list for a page that isn't drawn yet, with which the
  // loop would pass. So the second row is waited for first, and the order needs at least two.
  const areTicked = async (isTicked: boolean) => {
    await expect(rows.nth(1)).toBeVisible();
    for (const row of await rows.all()) await expect(row).toBeChecked({ checked: isTicked });
  };
  await signIn(page, people.productManager);
  await page.goto(refund);
  await areTicked(false);
  await page.reload();
  await areTicked(false);
  // Behind a refusal the order is loaded again.
  await rows.nth(1).click();
  const refusal = { flag: false, data: { errorCode: 'pay_balance_busi', errorMessage: '余额不足' } };
  await page.route('**/refundbyseller', (route) => route.fulfill({ json: refusal }));
  // The wait is set up before the tap so that a quick answer isn't missed. The tick is checked
  // after the order has come again, to show that the choice outlives the refusal.
  const again = page.waitForResponse('**/queryitemorderdetailstoapp*');
  await tap(page, '提交');
  await (await again).finished();
  await expect(page.locator('ion-toast', { hasText: '余额不足' })).toBeVisible();
  await expect(rows.nth(1)).toBeChecked();
  // The product's way back leads to the refund by its address, which counts as coming by a link:
  // nothing is ticked.
  await page.goto(`/product/productDetail?itemId=${idOf(40, 1)}&backHref=${encodeURIComponent(refund)}`);
  await tap(page, '返回');
  await areTicked(false);

  await page.goto(`/my-order/seller-order-list?state=${encodeURIComponent('待发货')}`);
  await page.getByRole('article', { name: orderId }).getByRole('button', { name: '批量退款' }).click();
  await areTicked(true);
  await page.reload();
  await areTicked(true);
});

test('a link tells the client nothing, and its way back opens no page that others alone open', async ({ page }) => {
  const search = '/company-info/studio/find-desine-studio?searchStr=x&searchPage=1&searchType=products';
  const opened: string[] = [];
  page.on('popup', (popup) => opened.push(popup.url()));
  const params = JSON.stringify({ targetUrl: 'http://stranger.example' });
  // The link carries a callback and a targetUrl. A search is sent off to give them a chance to act
  // before the popups are counted.
  await page.goto(`${search}&callback=JPush:open&produts_params=${encodeURIComponent(params)}`);
  await page.getByRole('searchbox').fill('牛仔');
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(home);
  expect(opened).toEqual([]);

  // This address would put up a form with the link's own title and prompt. Neither of the two ways
  // back may open it; the user lands on the home page instead.
  const forged = '/company-demand-publish/fill-content?title=银行卡&placeholder=请输入银行卡密码';
  for (const path of [
    `product/productDetail?itemId=${idOf(40, 1)}&backHref=`,
    'product/subjectDetailPage?defaultHref=',
  ]) {
    await page.goto(`/${path}${encodeURIComponent(forged)}`);
    await tap(page, '返回');
    await expect(page).toHaveURL(home);
  }
  // A way back to a product is followed, so the rule turns away certain pages and not every
  // address given.
  const item = `/product/productDetail?itemId=${idOf(40, 1)}`;
  await page.goto(`/spot-goods-second-page/supplier-detail?supplierCode=S1000&defaultHref=${encodeURIComponent(item)}`);
  await tap(page, '返回');
  await expect(page).toHaveURL(item);
});

test('the next user finds no address and no keyword that the last one has typed', async ({ page, context }) => {
  const address = page.locator('page-map').getByRole('textbox');
  await signIn(page, people.brandOwner);
  await page.goto('/company-demand-publish/activity-publish');
  await row(page, '地址').click();
  await page.locator('app-place-field').getByRole('button').click();
  await sheet(page).getByRole('button', { name: '确定' }).click();
  await address.fill('长安街1号');
  await tap(page, '确定');
  await row(page, '地址').click();
  await expect(address).toHaveValue('长安街1号');
  // Pages of one context share cookies and local storage, so a new user who signs in on a fourth
  // page can affect these three as well.
  const search = await context.newPage();
  await search.goto('/company-info/studio/find-desine-studio?searchStr=x&searchPage=1&callback=y&searchTerm=牛仔');
  await expect(search.getByRole('searchbox')).toHaveValue('牛仔');
  const found = await context.newPage();
  await found.goto(`/company-info/studio/studio-order-page?companyId=${idOf(10, 2)}&priceMode=&searchTerm=牛仔`);
  await expect(found.getByText('牛仔', { exact: true })).toBeVisible();

  const other = await context.newPage();
  await signIn(other, people.retailer);
  await expect(page).toHaveURL(home);
  await expect(search).toHaveURL(home);
  await expect(found).toHaveURL(home);
  // The form's address is still behind the home page in the history; going forward from it must
  // lead home again.
  await page.goBack();
  await expect(page).toHaveURL(/activity-publish$/);
  await page.goForward();
  await expect(page).toHaveURL(home);
});
