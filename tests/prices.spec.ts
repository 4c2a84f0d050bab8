/*
 * Follows the offers of one studio through the price settings: setting prices, saving drafts,
 * submitting, copying, withdrawing and deleting them. The pages are worked as a user would, and
 * the outcome is read from `platform.data`, whose records are live objects. Tests also change
 * those records directly, to play somebody else who was quicker. Much of the code is about timing:
 * a request is held, cut off or answered falsely before the click that sends it, and let go once
 * the page is in the state to be tested. Offers are picked by their `itemState`, a number that the
 * pages show as words such as 草稿 or 待审核.
 */
import type { Page } from '@playwright/test';
import { idOf } from '../local-platform/data/ids';
import type { Platform } from '../local-platform/server';
import { cutLine, holdBack, loseAnswer, people, pressBack, signIn, signInHere } from './client';
import { expect, test } from './test';

/**
 * The name must match as a whole. Otherwise `M` would find every button with an m in its name.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const choice = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true });
const settings = (page: Page) => page.locator('app-price-settings');
/**
 * Compares a part of the path, so paths that go on after `save` are counted as well.
 */
const saved = ({ requests }: Platform) => requests.filter(({ path }) => path.includes('spottradeditem/save'));

const studio = idOf(10, 2);
/**
 * Gives the first match as the platform's own record, not a copy: changing it changes what the
 * platform knows, and later reads see what the platform has done to it. The data must hold an
 * offer of the studio in that state.
 */
const offerIn = ({ data }: Platform, state: number) =>
  data.items.find(({ companyId, itemState }) => companyId === studio && itemState === state)!;

/**
 * `more` is added to the address as it stands, so it has to begin with `&`.
 */
const openOffer = (page: Page, itemId: string, more = '') =>
  page.goto(`/productManage/priceSettingsPage?pageAction=priceSetting&itemId=${itemId}${more}`);

test('a seller sells a product in tiers while there is some, and buyers get what he has set', async ({
  page,
  platform,
}) => {
  const product = platform.data.products.find(({ companyId }) => companyId === studio)!;
  await signIn(page, people.studioOwner);
  // The seller doesn't wait for what the platform says of new offers.
  let answer = (): void => undefined;
  // Holds the request until `answer` is called. The promise hands out its `resolve` at once, but
  // TypeScript can't see that, hence the empty function as a first value.
  const isAsked = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/checkstudiobycompanyid', (route) => isAsked.then(() => route.continue()));
  await page.goto(`/productManage/productDetailinfoPage?productId=${product.productId}`);
  await button(page, '配置新价格').click();

  await button(page, '配置阶梯价').click();
  // The first tier ends at 49, so the second starts at 50. Saving is refused until that one has a
  // price too.
  await page.getByLabel('第1档结束量').fill('49');
  await page.getByLabel('第1档售价').fill('66');
  await button(page, '保存').click();
  await expect(page.getByText('数量段或价格配置有误')).toBeVisible();
  await page.getByLabel('第2档售价').fill('59.5');
  // On iPhones a tap leaves the cursor in the field.
  await button(page, '保存').dispatchEvent('mousedown');
  // Events dispatched this way don't move the focus, so the price just typed must be saved without
  // the field being left.
  await button(page, '保存').dispatchEvent('click');
  await expect(settings(page).getByRole('cell', { name: '￥59.5' })).toBeVisible();

  // The request is still held here, so no place of dispatch is filled in. It must appear by itself
  // once the answer comes, after the tiers have been set.
  await expect(settings(page)).toContainText('点击选择发货地');
  answer();
  await expect(settings(page)).not.toContainText('点击选择发货地');
  await choice(page, '限制').click();
  await button(page, '展开').click();
  await page.getByRole('heading', { name: '商品规格' }).getByRole('button', { name: '编辑', exact: true }).click();
  await button(page, '尺码').click();
  await button(page, '字母码').click();
  const rows = settings(page).locator('app-stock-list .field');
  // Eight rows become six when XL goes, so each size takes two rows and three sizes remain.
  await expect(rows).toHaveCount(8);
  await rows.nth(1).getByRole('textbox').fill('60');
  // What was typed stays where other specs come or go.
  await choice(page, 'XL').click();
  await expect(rows).toHaveCount(6);
  await expect(rows.nth(1).getByRole('textbox')).toHaveValue('60');

  // Neither the double click nor the lost answer may lead to a second offer. That is why the save
  // requests are counted below.
  await loseAnswer(page, 'savecheck');
  await button(page, '提交审核').dblclick();
  await expect(page.getByText('提交审核成功')).toBeVisible();
  await expect(page).toHaveURL(/productDetailinfoPage/);
  expect(saved(platform)).toHaveLength(1);
  expect(saved(platform)[0].params).toMatchObject({ briefPath: product.briefPath });
  const offer = platform.data.items.at(-1)!;
  expect(offer).toMatchObject({ itemState: 2, priceMode: 3, inventoryLimit: 2, productId: product.productId });
  // The 60 stands in the second row, where it was typed. Rows left blank are stored as 0.
  expect(offer.inventoryList.map(({ inventoryAmount }) => inventoryAmount)).toEqual([0, 60, 0, 0, 0, 0]);

  // The state is set by hand before the buyer opens the product, as no step here approves the
  // offer.
  offer.itemState = 6;
  await signIn(page, people.buyer);
  await page.goto(`/product/productDetail?itemId=${offer.itemId}`);
  await button(page, '购买').click();
  const popup = page.getByRole('dialog', { name: offer.productName });
  const size = popup.getByRole('listitem').filter({ has: button(page, 'M') });
  await size.getByRole('button', { name: '修改购买数量' }).click();
  await page.locator('ion-alert input').fill('50');
  await page.locator('ion-alert').getByRole('button', { name: '确定' }).click();
  // 50 pieces just reach the second tier: 50 * 59.50 = 2,975.00. With 49 the price would still be
  // 66.
  await expect(popup).toContainText('共50件 ×￥59.50= ￥2,975.00');
  await expect(popup.getByRole('listitem')).toHaveCount(3);
});

test('an offer can do what its state allows, after a question', async ({ page, platform }) => {
  await signIn(page, people.studioOwner);
  // `to` is the state afterwards, and `undefined` stands for an offer that no longer exists.
  const steps: [from: number, action: string, question: string, done: string, to: number | undefined][] = [
    [2, '撤销审核', '确定要撤销审核？', '撤销成功', 1],
    [5, '下架', '确定要停止销售？', '停止销售成功', 7],
    [4, '删除', '确定要删除？', '删除成功', undefined],
  ];
  for (const [from, action, question, done, to] of steps) {
    const offer = offerIn(platform, from);
    await openOffer(page, offer.itemId);
    await button(page, action).click();
    await expect(page.locator('ion-alert')).toContainText(question);
    await page.locator('ion-alert').getByRole('button', { name: '确定' }).click();
    await expect(page.getByText(done)).toBeVisible();
    // A deleted offer isn't found, so the optional chain gives `undefined` and matches `to` in
    // that case too.
    expect(platform.data.items.find(({ itemId }) => itemId === offer.itemId)?.itemState).toBe(to);
  }

  // Somebody else was quicker: the platform says why not.
  const offer = offerIn(platform, 6);
  await openOffer(page, offer.itemId);
  // The page must have loaded the offer as it was before the state changes behind its back.
  // Otherwise it would simply show the new state.
  await expect(button(page, '下架')).toBeVisible();
  await expect(settings(page).locator('input')).toHaveCount(0);
  offer.itemState = 8;
  await button(page, '下架').click();
  await page.locator('ion-alert').getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('当前状态不能进行此操作')).toBeVisible();
  await expect(settings(page)).toBeVisible();

  // What has gone on sale meanwhile isn't taken off by storing its draft.
  const draft = offerIn(platform, 1);
  await openOffer(page, draft.itemId);
  // Again the draft has to be open as a draft first, so that the page works from a state that is
  // out of date.
  await expect(button(page, '保存草稿')).toBeVisible();
  draft.itemState = 6;
  await button(page, '保存草稿').click();
  await expect(page.getByText('该价格的状态已更新，请重新打开后核对')).toBeVisible();
  expect(draft.itemState).toBe(6);
});

test('a copy of an offer on sale becomes another one, and a lost line costs nothing that was typed', async ({
  page,
  platform,
}) => {
  const offer = platform.data.items.find((item) => item.companyId === studio && item.priceMode === 7)!;
  // `offer` is the live record, so a real copy is needed to notice later whether it was touched.
  const before = structuredClone(offer);
  await signIn(page, people.studioOwner);
  await openOffer(page, offer.itemId, '&isCopy=true');
  await expect(button(page, '删除')).toBeHidden();
  // A number that stops at the point is not taken as a price.
  await page.getByLabel('秒杀价').fill('5.');
  await button(page, '提交审核').click();
  await expect(page.getByText('请填写正确的秒杀价格')).toBeVisible();

  await page.getByLabel('秒杀价').fill('29.9');
  // The first attempt doesn't reach the platform. The second is made without typing again, so 29.9
  // can come only from what the page has kept.
  await page.route('**/savedraft', (route) => route.abort());
  await button(page, '保存草稿').click();
  await expect(page.getByText('网络异常，请稍后重试')).toBeVisible();
  await page.unroute('**/savedraft');
  await button(page, '保存草稿').click();
  await expect(page.getByText('保存成功')).toBeVisible();

  expect(offer).toEqual(before);
  // The new offer is a draft at the end of the list. It takes the start date from the original,
  // and its single price tier follows the corrected price.
  await expect
    .poll(() => platform.data.items.at(-1))
    .toMatchObject({
      itemState: 1,
      priceMode: 7,
      finalPrice: 29.9,
      startDate: before.startDate,
      priceList: [{ numberLow: 1, numberUp: 999999999, priceValue: 29.9 }],
    });
});

test('what a seller corrects after a lost answer is what buyers pay', async ({ page, platform }) => {
  const product = platform.data.products.find(({ companyId }) => companyId === studio)!;
  // A function, because the list is to be read afresh each time. `before` later serves as the
  // index of the first offer added by this test.
  const offers = () => platform.data.items.filter(({ productId }) => productId === product.productId);
  const before = offers().length;
  await signIn(page, people.studioOwner);
  await page.goto(`/productManage/productDetailinfoPage?productId=${product.productId}`);
  await button(page, '配置新价格').click();
  await expect(settings(page)).not.toContainText('点击选择发货地');
  await page.getByLabel('价格', { exact: true }).fill('5');
  // The submission arrives although its answer does not: the offer is stored at 5, and the page
  // can only say that it may have succeeded.
  await cutLine(page, 'savecheck');
  await button(page, '提交审核').click();
  await expect(page.getByText('可能已经提交成功')).toBeVisible();
  expect(offers().at(-1)).toMatchObject({ showPrice: 5, itemState: 2 });
  // A colleague sells the same product, too.
  platform.data.items.push({ ...structuredClone(offers()[0]), itemId: idOf(99, 1), showPrice: 77, priceList: [] });

  // The line returns before the corrected price is sent.
  await page.context().setOffline(false);
  await page.getByLabel('价格', { exact: true }).fill('500');
  await button(page, '提交审核').click();
  await expect(page.getByText('提交审核成功')).toBeVisible();
  // Exactly two offers may have been added. The seller's own is changed from 5 to 500 in its
  // place, without a third one, and the colleague's keeps its 77 although it came last and belongs
  // to the same product.
  expect(offers().slice(before)).toMatchObject([
    { showPrice: 500, itemState: 2 },
    { itemId: idOf(99, 1), showPrice: 77 },
  ]);
});

test('a late answer leaves the offer alone to which the seller has gone on', async ({ page, platform }) => {
  const next = offerIn(platform, 4);
  await signIn(page, people.studioOwner);
  await page.goto('/productManage/productSearchPage');
  const list = page.locator('app-product-search');
  // Both the tab and the entry are found by the name of the state, so one entry in that state has
  // to be listed.
  const open = async (state: string) => {
    await list.getByRole('tab', { name: state }).click();
    await list.locator('.goods', { hasText: state }).click();
  };
  await page.getByRole('tab', { name: '价格' }).click();
  await open('草稿');
  let answer = () => {};
  const gone = new Promise<void>((resolve) => (answer = resolve));
  // The draft is held on its way until `answer` is called, which leaves time to open another
  // offer.
  await page.route('**/savedraft', (route) => gone.then(() => route.continue()));
  await button(page, '保存草稿').click();
  // Nothing can be changed meanwhile, but nobody has to wait.
  await expect(page.locator('ion-loading')).toBeVisible();
  await pressBack(page);
  await open('未通过');
  // The other offer must be on the screen before the answer is let go, or it wouldn't come late.
  await expect(settings(page)).toContainText(next.productName);
  answer();
  await expect(page.getByText('保存成功')).toBeVisible();
  // Waiting until the message has gone gives the page time to go astray. The address must still be
  // that of the offer opened last.
  await expect(page.getByText('保存成功')).toBeHidden();
  await expect(page).toHaveURL(new RegExp(next.itemId));
});

test('what is answered late stands at once on the page to which the seller has gone back', async ({
  page,
  platform,
}) => {
  const offer = offerIn(platform, 1);
  await signIn(page, people.studioOwner);
  await page.goto('/productManage/productSearchPage');
  await page.getByRole('tab', { name: '价格' }).click();
  // The locator is looked up anew each time, so `toBeHidden` at the end means that no row with 草稿
  // is left.
  const row = page.locator('app-product-search .goods', { hasText: '草稿' }).first();
  await row.click();
  // Has to be set up before the click. `asked` then resolves with the function that lets the
  // submission through.
  const submission = await holdBack(page, 'savecheck');
  await button(page, '提交审核').click();
  const accept = await submission.asked;
  await pressBack(page);
  // The list still shows the old state, as the platform hasn't received the submission. The row
  // must go once it has, without the list being opened again.
  await expect(row).toBeVisible();
  await accept();
  await expect(row).toBeHidden();

  await page.goto(`/productManage/productDetailinfoPage?productId=${offer.productId}`);
  // Builds on the first half: the offer submitted there is the one waiting here, now seen from the
  // page of its product.
  const waiting = page.locator('app-product-detailinfo .offer', { hasText: '待审核' });
  await waiting.getByRole('button').first().click();
  const change = await holdBack(page, 'revokecheck');
  await button(page, '撤销审核').click();
  await page.locator('ion-alert').getByRole('button', { name: '确定' }).click();
  const revoke = await change.asked;
  await pressBack(page);
  // The same order as before: back first, then the answer, so that the page underneath has to
  // change while it is shown.
  await expect(waiting).toBeVisible();
  await revoke();
  await expect(waiting).toBeHidden();
});

test('themes stay chosen while others are looked for, and the next offer begins with them', async ({
  page,
  platform,
}) => {
  const [first] = platform.data.themes;
  const planned = platform.data.plannedThemes[1];
  const offer = offerIn(platform, 1);
  await signIn(page, people.studioOwner);
  await openOffer(page, offer.itemId);
  await page.getByRole('tab', { name: '标准版' }).click();
  // Whoever goes back without a choice can still fill in what he likes.
  await page.getByLabel('添加到专题').click();
  await page.locator('app-subject-list').getByRole('button', { name: '返回' }).click();
  await page.getByLabel('添加到专题').click();
  await choice(page, first.themeName).click();
  // The filter takes the first theme out of sight, but it must stay chosen until 确定.
  await button(page, '男装').click();
  await expect(choice(page, first.themeName)).toBeHidden();
  await button(page, '搜索').click();
  await page.getByPlaceholder('输入要搜索的专题').fill(planned.themeName);
  await page.locator('app-search-bar').getByRole('button', { name: '搜索' }).click();
  await choice(page, planned.themeName).click();
  await button(page, '确定').click();
  // Names and ids are joined by commas in the order of choice, the theme found by searching last.
  await expect(page.getByLabel('添加到专题')).toHaveText(`${first.themeName},${planned.themeName}`);
  await button(page, '保存草稿').click();
  await expect(page.getByText('保存成功')).toBeVisible();
  expect(offer.thematicId).toBe(`${first.themeId},${planned.themeId}`);

  // Nothing is chosen for this new offer of the same product. The themes must come from the one
  // saved just before.
  await page.goto(`/productManage/priceSettingsPage?pageAction=priceSetting-new&productid=${offer.productId}`);
  await page.getByRole('tab', { name: '标准版' }).click();
  await expect(page.getByLabel('添加到专题')).toHaveText(`${first.themeName},${planned.themeName}`);
});

test('a seller whose session has ended signs in again and finds what he had set', async ({ page, platform }) => {
  const { productId } = offerIn(platform, 1);
  await signIn(page, people.studioOwner);
  await page.goto(`/productManage/productDetailinfoPage?productId=${productId}`);
  await button(page, '配置新价格').click();
  await page.getByLabel('价格', { exact: true }).fill('88');
  // Answers in place of the platform, so this attempt stores nothing. The refusal lies in `flag`
  // and `errorCode`, not in the HTTP status.
  await page.route('**/savedraft', (route) =>
    route.fulfill({ json: { flag: false, data: { errorCode: 'user_token_abate_busi', errorMessage: '登录已过期' } } }),
  );
  await button(page, '保存草稿').click();
  await page.locator('ion-alert').getByRole('button', { name: '去登录' }).click();
  // Lifted before signing in, so that the next attempt to save reaches the platform.
  await page.unroute('**/savedraft');
  await signInHere(page, people.studioOwner);
  // The price was not saved before the session ended, so it must have outlived the signing in.
  await expect(page.getByLabel('价格', { exact: true })).toHaveValue('88');
  await button(page, '保存草稿').click();
  await expect(page.getByText('保存成功')).toBeVisible();
  await expect.poll(() => platform.data.items.at(-1)).toMatchObject({ productId, itemState: 1, showPrice: 88 });
});
