/*
 * Checks the page of an item and the ways in and out of it: from a list, a theme, a sign-in or the
 * chat, and on to buying, sharing and collecting. `open` starts at the item itself, whereas a tap
 * on a card brings along what the list knew. Some tests change an item in `platform.data` while
 * its page is open, to see that the page asks again and doesn't rely on what it has. What the
 * buyer did is then read back from the platform's data.
 */
import type { Page } from '@playwright/test';
import { daysAgo } from '../local-platform/data/ids';
import type { Platform } from '../local-platform/server';
import { people, pressBack, sent, signIn, signInHere } from './client';
import { expect, test } from './test';

const itemPage = (page: Page) => page.locator('app-product-detail');
const open = (page: Page, itemId: string) => page.goto(`/product/productDetail?itemId=${itemId}`);
/**
 * Takes the first item whose name contains the text; the `!` means that one is expected to exist.
 */
const named = ({ data }: Platform, name: string) => data.items.find(({ productName }) => productName.includes(name))!;

test('an item shows at once what the list knew of it, and leads back there', async ({ page, platform }) => {
  await signIn(page, people.buyer);
  await page.goto('/product/dayHotSales?type=women');
  const card = page.locator('app-goods-card').nth(2);
  const name = platform.data.items[2].productName;
  await expect(card.locator('img')).toHaveAttribute('src', /^http/);

  let answer = () => {};
  // The promise's function runs at once, so `answer` is the real release before the route is set
  // up. Once released, the promise stays settled and later requests for the item pass without a
  // wait.
  const held = new Promise<void>((done) => (answer = done));
  await page.route('**/showitembyid', async (route) => {
    await held;
    await route.continue();
  });
  await card.click();
  // The item's own request is still held here, so name and price can only come from the list.
  await expect(itemPage(page).getByRole('heading', { name })).toBeVisible();
  await expect(itemPage(page).locator('app-sale-bar')).toContainText('￥');
  // What is tapped too soon comes with the rest.
  await page.getByRole('button', { name: '购买' }).click();
  // Opens the gate. The tap on 购买 came before it and isn't repeated, yet the popup must now
  // appear.
  answer();
  const popup = page.getByRole('dialog', { name });
  await popup.getByRole('button', { name: '关闭' }).click();
  await expect(popup).toBeHidden();
  await expect(itemPage(page).getByText('1/5')).toBeVisible();

  await itemPage(page).getByRole('button', { name: '返回' }).click();
  // In view and not merely present: the list must return to where it was left.
  await expect(card).toBeInViewport();

  // A theme leads to other goods: the page that is open already shows them, from its top.
  await card.click();
  await page.getByRole('button', { name: '试试这样搭1' }).click();
  const next = page.locator('app-theme-detail').getByRole('link').last();
  // Read before the tap, since the name is needed to recognise the item afterwards.
  const other = await next.locator('.name').innerText();
  await next.click();
  await expect(itemPage(page).getByRole('heading', { name: other })).toBeInViewport();
  await itemPage(page).getByRole('button', { name: '返回' }).click();
  await expect(next).toBeVisible();
});

test('a visitor signs in from the page and finds prices and his heart there', async ({ page, platform }) => {
  const item = platform.data.items.find(({ priceMode }) => priceMode === 6)!;
  const buyer = platform.data.users.find(({ phone }) => phone === people.buyer)!;
  // Stored before the sign-in, so that the heart must turn up pressed once the page knows who is
  // looking.
  platform.data.collections.push({
    userId: buyer.userId,
    beColId: item.itemId,
    collectionType: '1',
    remarks: {},
    createDate: '',
  });
  await open(page, item.itemId);
  await expect(page.getByText('登录查看价格')).toBeVisible();
  await page.getByRole('button', { name: '收藏' }).click();
  await expect(page).toHaveURL(/security\/login/);
  expect(sent(platform, 'adduserconcernproduct')).toEqual([]);

  // Nobody orders at a visitor's prices, which are none.
  await page.route('**/showitembyid', (route) => route.abort());
  // The item can't be fetched after the sign-in, so the page still has the visitor's version. The
  // first tap on 购买 must report the failure and not open the popup; the second, with the route
  // restored, fetches the item and opens it.
  await signInHere(page, people.buyer);
  const buy = page.getByRole('button', { name: '购买' });
  await buy.click();
  await expect(page.getByText('网络异常，请重新尝试')).toBeVisible();
  await page.unroute('**/showitembyid');
  await buy.click();
  await page.getByRole('dialog', { name: item.productName }).getByRole('button', { name: '关闭' }).click();
  await expect(itemPage(page).locator('app-sale-bar')).toContainText(`￥${item.showPrice}`);
  // `pressed` tells the two states of the heart apart, as its name stays 收藏 in both.
  await page.getByRole('button', { name: '收藏', pressed: true }).click();
  await page.getByRole('button', { name: '取消收藏' }).click();
  await expect(page.getByText('取消成功！')).toBeVisible();
  const collections = () => platform.data.collections.filter(({ userId }) => userId === buyer.userId);
  await expect.poll(collections).toEqual([]);

  await page.getByRole('button', { name: '收藏', pressed: false }).click();
  await expect(page.getByText('收藏成功！')).toBeVisible();
  // Exactly one entry: neither the visitor's tap nor giving the item up may have left another.
  await expect.poll(() => platform.data.interests).toEqual([{ userId: buyer.userId, itemId: item.itemId }]);
});

test('a buyer has himself reminded of a sale, and can buy once it begins', async ({ page, platform }) => {
  const item = named(platform, '即将开团');
  await signIn(page, people.buyer);
  await open(page, item.itemId);
  await expect(page.getByText('距开始：')).toBeVisible();
  await page.getByRole('button', { name: '开团提醒我' }).click();
  await expect(page.getByRole('button', { name: '已设置开团提醒' })).toBeDisabled();
  expect(platform.data.reminders).toMatchObject([{ targetId: item.itemId, remindTime: item.startDate }]);

  // The seller brings it forward, which the page learns as it is shown again.
  item.startDate = daysAgo(-3 / 86_400);
  // Minus 3 / 86_400 days ago is three seconds ahead. The trip to the chat makes the page ask
  // again, and the tap on 购买 after it waits until that button is there.
  await page.getByRole('button', { name: '客服' }).click();
  await expect(page).toHaveURL(/WebChatPage/);
  await pressBack(page);
  await page.getByRole('button', { name: '购买' }).click();
  await expect(page.getByText('距结束：')).toBeVisible();

  // What he has chosen stays while he looks at the item once more.
  const popup = page.getByRole('dialog', { name: item.productName });
  await popup.getByRole('button', { name: '增加' }).first().click();
  await popup.getByRole('button', { name: '关闭' }).click();
  await expect(popup).toBeHidden();
  await page.getByRole('button', { name: '购买' }).click();
  // One piece was added before the popup was closed; a popup that started over wouldn't show it.
  await expect(popup).toContainText('共1件');
});

test('an item is shared, and its seller and its evaluations are a tap away', async ({ page, platform }) => {
  const [item] = platform.data.items;
  await signIn(page, people.buyer);
  await open(page, item.itemId);
  await page.getByRole('button', { name: '分享' }).last().click();
  await page.getByRole('button', { name: '微信好友' }).click();
  await expect(page.getByText(`仅${item.showPrice}元 | ${item.productName}`)).toBeVisible();
  await pressBack(page);

  // Opened anew, so that the rest doesn't depend on where going back from the share led.
  await open(page, item.itemId);
  await page.getByRole('button', { name: '查看全部评价' }).click();
  // While the sheet still rises its end may be in view, and the next ones come, too.
  await expect(page.locator('app-comment-lists app-evaluation-card').nth(9)).toBeAttached();
  await page.getByRole('button', { name: '关闭' }).click();

  await page.getByRole('button', { name: '关注店铺' }).click();
  await expect(page.getByRole('button', { name: '已关注' })).toBeVisible();
  await expect.poll(() => platform.data.concerns.at(-1)).toMatchObject({ caredId: item.companyId });
  await page.getByRole('button', { name: '参数' }).click();
  await expect(page.locator('app-facts-sheet')).toContainText(item.material);
  await page.getByRole('button', { name: '完成' }).click();
  await page.getByRole('button', { name: '客服' }).click();
  await expect(page).toHaveURL(/WebChatPage\?chatData=/);
});

test('each of the goods of a theme can be looked at or bought at once', async ({ page, platform }) => {
  // More than 20 goods, so that the twentieth row awaited below exists and further goods have to
  // be loaded after the first ones.
  const theme = platform.data.themes.find(({ itemIds }) => itemIds.length > 20)!;
  const first = platform.data.items.find(({ itemId }) => itemId === theme.itemIds[0])!;
  await signIn(page, people.buyer);
  // Some have no banner.
  await page.goto(`/product/themeDetail?themeId=${theme.themeId}`);
  await expect(page.locator('app-theme-detail').getByRole('link').first()).toBeVisible();
  await page.goto(`/product/themeDetail?themeId=${theme.themeId}&themeBanner=${theme.themeBanner}`);
  await expect(page.locator('app-theme-detail .banner img')).toHaveJSProperty('complete', true);
  await expect(page.locator('app-theme-detail .banner img')).toHaveAttribute('src', new RegExp(theme.themeBanner));
  const rows = page.locator('app-theme-detail').getByRole('link');
  await expect(rows.nth(19)).toBeAttached();

  // Changed after the rows were drawn. The page can't know of it from its list, so the tap must
  // ask the platform and refuse before any popup is created.
  first.endDate = daysAgo(1);
  await rows.first().getByRole('button', { name: '立即购买' }).click();
  await expect(page.getByText('下单已结束，不能购买')).toBeVisible();
  await expect(page.locator('join-ordercard')).toHaveCount(0);
  // Minus one day ago is tomorrow. The same row must now work, so the refusal can't have been
  // remembered.
  first.endDate = daysAgo(-1);
  await rows.first().getByRole('button', { name: '立即购买' }).click();
  const popup = page.getByRole('dialog', { name: first.productName });
  await popup.getByRole('button', { name: '增加' }).first().click({ clickCount: 5 });
  await popup.getByRole('button', { name: '加入进货车' }).click();
  await expect(page.getByText('已加入订货车')).toBeVisible();
  // Gone from the page altogether, not just hidden, with the theme still open beneath.
  await expect(popup).toHaveCount(0);
  await expect(rows.first()).toBeVisible();
});
