/*
 * Plays a shopper in the browser against the local platform and checks how lists of goods are
 * searched, sorted, filtered, paged and priced, and what a theme's own text and film do. Where a
 * test needs special goods or themes, it alters `platform.data` before it opens the page, and
 * later reads `platform.requests` to learn what the page asked for. `load` is the shared way to
 * bring in further pages by scrolling. Several tests hold back or cut the network and restore it
 * midway, so their steps can't be swapped.
 */
import type { Locator } from '@playwright/test';
import { holdBack, onPage, people, pressBack, signInHere } from './client';
import { expect, test } from './test';

/** Scrolls to the last of the cards until there are as many as wanted. */
async function load(cards: Locator, count: number) {
  // Each round scrolls to whichever card is last by then and counts once; a count that is too low
  // starts the next round. With 10 cards there and 20 wanted, the first round fails at 10 and its
  // scroll has to fetch the rest. A list with fewer goods than wanted can't pass, so ask for no
  // more than the list holds.
  await expect(async () => {
    await cards.last().scrollIntoViewIfNeeded();
    expect(await cards.count()).toBeGreaterThanOrEqual(count);
  }).toPass();
}

test('themes that come after the classes push none of them away', async ({ page }) => {
  // The hold has to stand before the page opens, or the request could slip through. `asked` yields
  // the function that lets it go on.
  const { asked } = await holdBack(page, 'product/itemtheme/showthemelist');
  await page.goto('/tabs/search-bar');
  const goOn = await asked;
  const line = page.locator('section').getByRole('button', { name: '女装', exact: true });
  await expect(line).toBeVisible();
  // Measured while the themes are still held back. `toEqual` compares place and size, so themes
  // that took up room only on arrival would show as a different y.
  const before = await line.boundingBox();
  await goOn();
  await expect(page.locator('.themes img')).toHaveCount(4);
  expect(await line.boundingBox()).toEqual(before);
});

test('a buyer finds goods by class, by keyword and among earlier searches', async ({ page, platform }) => {
  const [, , children, others] = platform.data.goodsClasses;
  // Both states are set before the page opens, so that its first answer carries them. The array
  // given to `toHaveText` below must match the buttons in number and in order.
  [children.state, others.state] = [0, 1];
  await page.goto('/tabs/search-bar');
  const cards = page.locator('app-goods-card');
  // A function, because the platform's record grows: each call filters it anew.
  const asked = () => platform.requests.filter(({ path }) => path.endsWith('itemsearch')).map(({ params }) => params);

  await expect(page.getByRole('navigation').getByRole('button')).toHaveText(['最新专题', '女装', '男装', '其它']);
  await page.getByRole('navigation').getByRole('button', { name: '男装' }).click();
  const polo = page.getByRole('button', { name: 'POLO衫' });
  await expect(polo).toBeInViewport();
  await polo.click();
  await expect(cards.first()).toContainText('POLO衫');
  await expect(page.getByRole('heading', { name: '男装 / 上装 / POLO衫' })).toBeVisible();

  await page.getByRole('button', { name: '返回' }).click();
  // The blanks are there to be trimmed: the request is compared below with exactly 百搭.
  await page.getByPlaceholder('请输入关键字').fill(' 百搭 ');
  await page.getByPlaceholder('请输入关键字').press('Enter');
  await load(cards, 20);

  // What is typed meanwhile is neither searched nor remembered.
  await page.getByPlaceholder('请输入关键字').fill('西');
  await load(cards, 30);
  // The class must have been asked for just once. A second page of it would land in `byKeyword`
  // and spoil the page numbers 1, 2, 3.
  const [byClass, ...byKeyword] = asked();
  expect(byClass).toMatchObject({ searchTerm: '', goodsClass: '140102' });
  // Cut to three, since scrolling to the thirtieth card may already have asked for a fourth page,
  // and arrays of different length don't match.
  expect(byKeyword.slice(0, 3)).toMatchObject([1, 2, 3].map((pageNum) => ({ searchTerm: '百搭', pageNum })));
  expect(byKeyword[0]).not.toHaveProperty('goodsClass');
  await pressBack(page);
  await expect(page.locator('.history .term')).toHaveText(['百搭']);
  await page.getByRole('button', { name: '清空' }).click();
  await expect(page.getByText('历史搜索')).toBeHidden();
});

test('prices appear for all goods on the page after a sign-in, and a heart collects', async ({ page, platform }) => {
  const buyer = platform.data.users.find(({ phone }) => phone === people.buyer)!;
  const [first, second] = platform.data.items;
  // The second item is the buyer's before he signs in, so its heart must be filled afterwards
  // without a tap. The first stays free for the tap that has to collect it.
  const collected = { userId: buyer.userId, beColId: second.itemId, collectionType: '1', remarks: {}, createDate: '' };
  platform.data.collections.push(collected);
  await page.goto('/product/dayHotSales?type=women');
  const cards = page.locator('app-goods-card');
  await load(cards, 12);
  const hidden = cards.getByText('登录看价格');
  await expect(hidden.first()).toBeVisible();
  await cards.first().getByRole('button', { name: '收藏' }).click();
  await expect(page).toHaveURL(/security\/login/);
  await signInHere(page, people.buyer);
  await expect(page).toHaveURL(/dayHotSales/);
  // Waits until no card at all hides its price, those of later pages included.
  await expect(hidden).toHaveCount(0);
  await expect(cards.nth(1).getByRole('button', { name: '取消收藏' })).toBeVisible();

  // The whole list is renewed by one request: if 20 cards were loaded, it asks for page 1 with a
  // size of 20. Asking for the usual page alone would leave later cards without prices or shorten
  // the list.
  const count = await cards.count();
  const sizes = platform.requests.filter(({ path }) => path.endsWith('itemsearch')).map(({ params }) => params);
  expect(sizes.at(-1)).toMatchObject({ pageNum: 1, pageSize: count });

  // The tap that led to the sign-in collected nothing, so the heart still bears its first name and
  // is tapped again.
  await cards.first().getByRole('button', { name: '收藏' }).click();
  await expect(cards.first().getByRole('button', { name: '取消收藏' })).toBeVisible();
  await expect.poll(() => platform.data.collections.map(({ beColId }) => beColId)).toContain(first.itemId);
});

test('a listing says by which word it is narrowed, and drops it', async ({ page }) => {
  await page.goto('/product/dayHotSales?type=women');
  const cards = page.locator('app-goods-card');
  await page.getByRole('button', { name: '搜索' }).click();
  await page.getByPlaceholder('输入搜索内容').fill('围裙');
  await page.getByPlaceholder('输入搜索内容').press('Enter');
  await expect(page.getByText('没有找到符合条件的商品')).toBeVisible();
  await expect(cards).toHaveCount(0);
  // The word is part of the button's name, so this one locator checks both that the page names it
  // and that it can be dropped.
  await page.getByRole('button', { name: '不再搜索围裙' }).click();
  await expect(cards.first()).toBeVisible();
});

test('a list that loses the network goes on by itself, pictures included', async ({ page, context }) => {
  await page.goto('/product/dayHotSales?type=women');
  const cards = page.locator('app-goods-card');
  // The second page lies below the screen, and its pictures wait.
  await expect(cards.nth(11)).toBeAttached();
  // Nothing may be under way when the line is cut, or a late answer could still add cards after
  // they are counted.
  await page.waitForLoadState('networkidle');
  await context.setOffline(true);
  const count = await cards.count();
  // Bound to a fixed place, not to `last()`, which would move on to another card once more have
  // come. The check after the return of the network must look at this same picture.
  const picture = cards.nth(count - 1).locator('img');
  await picture.scrollIntoViewIfNeeded();
  await expect(page.getByText('加载失败，点击重试')).toBeVisible();
  await expect(picture).toHaveAttribute('src', /^data:/);

  await context.setOffline(false);
  // Nothing is tapped here: the return of the network alone must fetch the next page.
  await expect.poll(() => cards.count()).toBeGreaterThan(count);
  await expect(picture).toHaveAttribute('src', /^http/);
});

test('a list is sorted and filtered, and keeps to what it was asked for until the next tap', async ({
  page,
  platform,
}) => {
  // More than 30 goods are needed because `load` below wants 30 cards of the unfiltered list.
  const { themeId } = platform.data.themes.find(({ itemIds }) => itemIds.length > 30)!;
  await page.goto(`/product/subjectDetailPage?themeId=${themeId}`);
  const cards = page.locator('app-goods-card');
  const asked = () =>
    platform.requests.filter(({ path }) => path.endsWith('queryitmelist')).map(({ params }) => params);

  await page.getByRole('button', { name: '价格' }).click();
  await page.getByRole('button', { name: '价格' }).click();
  await page.getByRole('button', { name: '筛选' }).click();
  await page.getByRole('button', { name: '70-150' }).click();
  // Leaves the sheet without 完成. The choice of 70-150 must not reach the pages loaded next, which
  // is why `priceDown` is still expected to be null.
  await pressBack(page);
  await expect(page.getByRole('button', { name: '完成' })).toBeHidden();
  await load(cards, 30);
  await expect.poll(() => asked().at(-1)).toMatchObject({ orderParam: 'show_price asc', priceDown: null });

  await page.getByRole('button', { name: '筛选' }).click();
  // No range is picked this time: the sheet has kept the earlier one, and 完成 puts it to use. The
  // list then starts over at page 1, with its first card back in view.
  await page.getByRole('button', { name: '完成' }).click();
  await expect(() => expect(asked().at(-1)).toMatchObject({ pageNum: 1, priceDown: 70, priceUp: 150 })).toPass();
  await expect(cards.first()).toBeInViewport();
});

test('what a company wrote about its goods is shown and plays, but runs no script', async ({ page, platform }) => {
  const theme = platform.data.themes.find(({ carouselPath }) => carouselPath.includes('.mp4'))!;
  // Some of the platform's services write numbers as texts.
  Object.assign(theme, { contentShow: '1' });
  // Added to the end, because the theme's own text holds the sound and the goods that are tapped
  // further down. Either addition would set `window.stolen` if it ran.
  theme.textContent +=
    '<img src="/assets/logo.svg" onload="window.stolen = true"><script>window.stolen = true</script>';
  await page.goto(`/product/subjectDetailPage?themeId=${theme.themeId}`);
  const body = page.locator('.ql-editor');
  // The picture has to be there before the check, which would pass for nothing on a page that
  // hasn't drawn the text yet.
  await expect(body.locator('img[src="/assets/logo.svg"]')).toBeVisible();
  expect(await page.evaluate(() => 'stolen' in window)).toBe(false);

  await body.locator('.audio_play_area').click();
  await expect(body.locator('.audio_play_area')).toHaveClass(/playing/);
  await expect(body.locator('.current_time')).toHaveText('00:01');

  await page.getByRole('button', { name: '播放' }).click();
  const film = page.locator('app-covered-video video');
  const isPaused = (player: Locator) => player.evaluate((medium: HTMLMediaElement) => medium.paused);
  await expect.poll(() => isPaused(film)).toBe(false);
  await expect(page.locator('app-covered-video img')).toBeHidden();
  // One width of the track is one step, from the film to the second of five. The film must have
  // stopped by the time the counter says so, as `isPaused` is then read once, without waiting.
  await page.locator('.track').evaluate((track) => track.scrollBy({ left: track.clientWidth }));
  await expect(page.getByText('2/5')).toBeVisible();
  expect(await isPaused(film)).toBe(true);

  // The film at the top stops under an item, and the text plays on.
  await page.locator('.track').evaluate((track) => track.scrollTo({ left: 0 }));
  await page.getByRole('button', { name: '播放' }).click();
  await expect.poll(() => isPaused(film)).toBe(false);
  await body.locator('.ql-product-box').first().click();
  await expect(page).toHaveURL(/productDetail\?itemId=\d{24}&backHref=/);
  await expect.poll(() => isPaused(film)).toBe(true);
  expect(await isPaused(body.locator('audio'))).toBe(false);
});

test('a film that the line has lost plays as soon as it is back', async ({ page, platform }) => {
  const { themeId } = platform.data.themes.find(({ carouselPath }) => carouselPath.includes('.mp4'))!;
  await page.route('**/*.mp4?*', (route) => route.abort());
  await page.goto(`/product/subjectDetailPage?themeId=${themeId}`);
  const film = page.locator('app-covered-video video');
  const state = () => film.evaluate(({ error, paused }: HTMLMediaElement) => [error?.code, paused]);
  // Code 4 is the media element's error for a source it can't use. In that state `play()` is
  // refused, so the tap below has to load the film anew; the error then is null and its code
  // undefined.
  await expect.poll(state).toEqual([4, true]);
  await page.unroute('**/*.mp4?*');
  await page.getByRole('button', { name: '播放' }).click();
  await expect.poll(state).toEqual([undefined, false]);
});

test('a keyword is typed or picked for the page that asked for it', async ({ page }) => {
  const picker = '/second-level-page/second-level-search-page?type=brand&callback=test';
  await page.goto(picker);
  await expect(page.getByRole('button', { name: '连衣裙' })).toBeVisible();
  await page.getByPlaceholder('搜你想搜的').fill('青禾');
  await page.getByRole('button', { name: '搜索', exact: true }).click();
  // Nobody had asked: the run began here.
  await expect(page).toHaveURL(/tabs\/index/);

  // A fresh load of the app, so the keyword typed above must have outlived the page to be offered
  // here.
  await page.goto(picker);
  await expect(onPage(page).getByRole('button', { name: '青禾' })).toBeVisible();
  await page.getByRole('button', { name: '删除搜索历史' }).click();
  await expect(page.getByText('暂无')).toBeVisible();
});
