/*
 * Follows users who leave a form by the arrow, the phone's key, the browser or a notification, and
 * checks when they are asked first and what the form holds afterwards. Typically a test types
 * something, goes away, and then answers the question in ion-alert or sees it vanish. Orders and
 * publications are picked from the platform's data by state and owner. The waits between the steps
 * matter, because a press during a change of pages can count as the same way back.
 */
import type { Page } from '@playwright/test';
import { idOf } from '../local-platform/data/ids';
import { ask, button } from './asking';
import { holdBack, onPage, people, pressBack, signIn, tapNotification } from './client';
import { pick, row, tap } from './forms';
import { expect, test } from './test';

test.use({ edition: 'showcase' });

const form = '/company-demand-publish/fill-content';
const onForm = (page: Page) => expect(page).toHaveURL((url) => url.pathname === form);

test('what was typed goes by no way out unless its writer says so', async ({ page }) => {
  // A way is kept as a function because each round goes it twice, first to stay and then to leave.
  // Two quick presses of the key must count like one. A goBack that is held up may fail, which is
  // ignored here since the question and the address tell the outcome.
  const ways: [name: string, go: () => Promise<unknown>][] = [
    ['the arrow', () => page.getByRole('button', { name: '返回' }).last().click()],
    ["the phone's key", () => pressBack(page)],
    ["the phone's key, quickly pressed twice", () => pressBack(page, true)],
    ['the browser', () => page.goBack({ waitUntil: 'commit' }).catch(() => undefined)],
  ];
  const question = page.locator('ion-alert');
  for (const [name, go] of ways) {
    await test.step(name, async () => {
      await ask(page, form, { title: '备注', pageType: 'remark' });
      await page.locator('textarea').fill('周五前发货');
      await go();
      await question.getByRole('button', { name: '继续填写' }).click();
      // The question must be gone before the way is tried again, or the old one could be mistaken
      // for the new one.
      await expect(question).toBeHidden();
      await onForm(page);
      await expect(page.locator('textarea')).toHaveValue('周五前发货');
      await go();
      await question.getByRole('button', { name: '坚持返回' }).click();
      await expect(page).toHaveURL(/\/ask/);
    });
  }
});

test('whoever is asked whether he leaves, and taps a notification, finds his form below its page', async ({
  page,
  platform,
}) => {
  const question = page.locator('ion-alert');
  const [{ infoId }] = platform.data.publications;
  await signIn(page, people.brandOwner);
  await page.goto('/tabs/information');
  await tap(page, '发布');
  await page.locator('ion-modal').getByText('资讯', { exact: true }).click();
  await row(page, '主题').fill('早春面料展');
  // The second round starts from the form that the first one came back to, so the topic typed once
  // has to survive both notifications.
  for (const leave of [() => tap(page, '返回'), () => pressBack(page)]) {
    await leave();
    await expect(question).toContainText('确定离开');
    await tapNotification(page, 'newActivityDetailPage', { infoId });
    await expect(page).toHaveURL(/newActivityDetailPage/);
    // Nobody has answered the question: the notification itself has to close it, or it would stand
    // over the new page.
    await expect(question).toHaveCount(0);
    await tap(page, '返回');
    await expect(page).toHaveURL(/activity-publish/);
    await expect(row(page, '主题')).toHaveValue('早春面料展');
  }
  await tap(page, '返回');
  await question.getByRole('button', { name: '确定' }).click();
  await expect(page).toHaveURL(/tabs\/information/);
});

test('whoever is asked whether he leaves while his form is sent goes once it is stored, and one page back', async ({
  page,
  platform,
}) => {
  await signIn(page, people.brandOwner);
  for (const leave of [() => pressBack(page), () => page.goBack({ waitUntil: 'commit' }).catch(() => undefined)]) {
    await page.goto('/tabs/information');
    await tap(page, '发布');
    await page.locator('ion-modal').getByText('资讯', { exact: true }).click();
    await pick(page, '类型', '行业动态');
    await row(page, '主题').fill('棉价观察');
    // The request has to be caught before the button is tapped. `asked` yields once the draft is
    // on its way, and the function it gives lets it go on, so the question opens while the form is
    // still being sent.
    const { asked } = await holdBack(page, 'savedraft');
    await tap(page, '保存草稿');
    const goOn = await asked;
    await leave();
    await expect(page.locator('ion-alert')).toContainText('确定离开');
    await goOn();
    await expect(page.getByText('保存草稿成功')).toBeVisible();
    // The stored draft settles the question without an answer. Ending at the tabs shows that the
    // saving and the user's own way back add up to one step, not two.
    await expect(page.locator('app-activity-publish')).toHaveCount(0);
    await expect(page.locator('ion-alert')).toHaveCount(0);
    await expect(page).toHaveURL(/tabs\/information/);
  }
  // One draft for each of the two ways; a third would mean that one was stored twice.
  expect(platform.data.publications.filter(({ infoName }) => infoName === '棉价观察')).toHaveLength(2);
});

test('a look at another page of the same group and back asks nothing about a form below', async ({ page }) => {
  const question = page.locator('ion-alert');
  await signIn(page, people.buyer);
  await page.goto('/tabs/order-card-new');
  await page.locator('app-truck-item').nth(1).getByRole('checkbox').click();
  await page.getByRole('button', { name: '结算' }).click();
  const remark = page.locator('app-confirm-order').getByLabel('备注');
  await remark.fill('周一发货');
  await page.locator('app-confirm-order').getByText('现金券', { exact: true }).click();
  await page.getByRole('button', { name: '领取更多' }).click();
  await expect(page).toHaveURL(/coupon-receive-center/);
  await tap(page, '返回');
  await expect(page).toHaveURL(/coupon-select/);
  await tap(page, '返回');
  await expect(page).toHaveURL(/confirm-order/);
  await expect(remark).toHaveValue('周一发货');
  // The guard still works after the detour: it kept quiet while pages above the form were closed,
  // and asks now that the form itself is to be closed.
  await tap(page, '返回');
  await expect(question).toContainText('退出后商品可能被抢购一空');
});

test('what is typed for an order never goes out for another one', async ({ page, platform }) => {
  // At least two of this seller's orders have to be in state 2: one gets a number typed, and the
  // other must not receive it.
  const waiting = platform.data.orders.filter(
    ({ orderState, sellCompanyId }) => orderState === 2 && sellCompanyId === idOf(10, 2),
  );
  const question = page.locator('ion-alert');
  const number = page.locator('app-order-delivery').getByLabel('物流单号');
  const [one, other] = waiting;
  await signIn(page, people.studioOwner);
  await page.goto(`/my-order/seller-order-list?state=${encodeURIComponent('待发货')}`);
  await page.getByRole('article', { name: one.orderId }).getByRole('button', { name: '发货' }).click();
  await number.fill('YT100');
  await expect(page.locator('app-seller-order-list')).toBeHidden();
  await tapNotification(page, 'OrderDetailPage', { orderId: other.orderId, userType: 'seller' });
  const ship = page.locator('app-order-detail').getByRole('button', { name: '发货' });
  // The form for the first order still lies below with YT100 in it. 取消 stays with the second
  // order's page; 确定 gives the old form up, and the form for the second order opens empty.
  await ship.click();
  await question.getByRole('button', { name: '取消' }).click();
  await expect(question).toBeHidden();
  await expect(page).toHaveURL(/order-detail/);
  await ship.click();
  await question.getByRole('button', { name: '确定' }).click();
  await expect(page).toHaveURL((url) => url.pathname.endsWith('order-delivery') && url.search.includes(other.orderId));
  await expect(number).toHaveValue('');
  // A single form in the DOM means that the old one was removed and not merely covered.
  await expect(page.locator('app-order-delivery')).toHaveCount(1);
  // The ways on and back are as before.
  await tap(page, '返回');
  await ship.click();
  await number.fill('YT200');
  // Back twice, past the question, leads to the form for the first order.
  const back = () => page.evaluate(() => history.back());
  await back();
  // The handle holds this very question. The next way back brings another that matches the same
  // locator, so the test waits until the first is detached before it clicks 确定.
  const first = await question.elementHandle();
  await back();
  await expect(page).toHaveURL((url) => url.search.includes(one.orderId));
  // It makes room for the next one.
  await page.waitForFunction((gone) => !gone?.isConnected, first);
  await question.getByRole('button', { name: '确定' }).click();
  await expect(number).toHaveValue('');
  await expect(page.locator('app-order-delivery')).toHaveCount(1);
});

test('a form that still goes out takes nothing with it when the next one for another order is opened', async ({
  page,
  platform,
}) => {
  const [one, other] = platform.data.orders.filter(
    ({ orderState, sellCompanyId }) => orderState === 2 && sellCompanyId === idOf(10, 2),
  );
  const form = page.locator('app-order-delivery');
  await signIn(page, people.studioOwner);
  await page.goto(`/my-order/order-delivery?orderId=${one.orderId}`);
  await expect(form).toBeVisible();
  await tapNotification(page, 'OrderDetailPage', { orderId: other.orderId, userType: 'seller' });
  await page.locator('app-order-detail').getByRole('button', { name: '发货' }).click();
  await expect(page).toHaveURL((url) => url.search.includes(other.orderId) && url.pathname.endsWith('order-delivery'));
  await expect(page.locator('app-order-detail')).toBeHidden();
  await pressBack(page);
  // Until the page is there, a second press is the same way back.
  await expect(onPage(page).and(page.locator('app-order-detail'))).toBeVisible();
  await pressBack(page);
  // Two presses lead from the second form over the order's page to the first form, which must be
  // there although another one of its kind has come and gone.
  await expect(page).toHaveURL((url) => url.search.includes(one.orderId));
  await expect(form.getByLabel('物流单号')).toBeVisible();
});

test('back past pages that were opened twice nothing below has gone, and nobody is asked about it', async ({
  page,
  platform,
}) => {
  const { orderId } = platform.data.orders.find(
    ({ orderState, sellCompanyId }) => orderState === 2 && sellCompanyId === idOf(10, 2),
  )!;
  const number = page.locator('app-order-delivery').getByLabel('物流单号');
  // A tap that doesn't lead to the page within 1500 ms is repeated, so the helper returns only
  // with the address reached.
  const open = async (mark: string, query: object, path: string) => {
    await expect(async () => {
      await tapNotification(page, mark, query);
      await expect(page).toHaveURL((url) => url.pathname.endsWith(path), { timeout: 1500 });
    }).toPass();
  };
  const studio = ['StudioDetailComponent', { studioId: idOf(10, 2) }, 'studio-detail'] as const;
  await signIn(page, people.studioOwner);
  await page.goto(`/my-order/order-delivery?orderId=${orderId}`);
  await number.fill('YT100');
  await open(...studio);
  await open('newActivityDetailPage', { infoId: idOf(60, 1) }, 'newActivityDetailPage');
  // The pile is now form, studio, activity, studio. Three presses take it down to the form; the
  // studio occurs twice, and closing the upper one must leave the lower one and the typed number
  // in place.
  await open(...studio);
  // Until the page is there, a second press is the same way back.
  for (const selector of ['app-new-activity-detail', 'studio-detail', 'app-order-delivery']) {
    await pressBack(page);
    await expect(onPage(page).and(page.locator(selector))).toBeVisible();
  }
  await expect(number).toHaveValue('YT100');
});

test('a way that closes two forms asks about both at once', async ({ page, platform }) => {
  const { infoId } = platform.data.publications.find(
    ({ companyId, infoType, infoState }) => companyId === idOf(10, 1) && infoType === 1 && infoState === 1,
  )!;
  const question = page.locator('ion-alert');
  await signIn(page, people.brandOwner);
  await page.goto('/tabs/my');
  await expect(page.locator('app-my')).toBeVisible();
  await tapNotification(page, 'newActivityMyDetailPage', { infoId });
  await tap(page, '编辑信息');
  await row(page, '主题').fill('棉价观察');
  await row(page, '联系信息').click();
  await page.locator('app-contact-info input').first().fill('王芳');
  // Without a page of its own it leads to the tabs.
  await page.evaluate(() => document.dispatchEvent(new CustomEvent('jpush.openNotification', { detail: {} })));
  // One answer has to serve for the publication and the contact form above it; a second question
  // would be found by the count below.
  await question.getByRole('button', { name: '确定' }).click();
  await expect(page).toHaveURL(/tabs\/information/);
  await expect(question).toHaveCount(0);
});

test('a copy of an offer begins with what is stored, not with what was typed for the offer itself', async ({
  page,
  platform,
}) => {
  const { itemId } = platform.data.items.find((item) => item.companyId === idOf(10, 2) && item.itemState === 1)!;
  const question = page.locator('ion-alert');
  const least = page.locator('app-price-settings').getByLabel('单笔订单最小起订量');
  await signIn(page, people.studioOwner);
  await page.goto(`/productManage/priceSettingsPage?pageAction=priceSetting&itemId=${itemId}`);
  // Read before anything is typed: this is what the copy has to begin with, while 77 stays
  // unsaved.
  const stored = await least.inputValue();
  await least.fill('77');
  await page.locator('app-price-settings .name').click();
  const copy = button(page, '复制配置').first();
  await copy.click();
  await question.getByRole('button', { name: '确定' }).click();
  await expect(page).toHaveURL(/isCopy/);
  await expect(least).toHaveValue(stored);
});
