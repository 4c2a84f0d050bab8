/*
 * Follows a user's session through reloads, second tabs, lost browser storage and sign-ins
 * elsewhere. The tests drive real pages with Playwright and read or change the records of the
 * platform the pages talk to, `platform.data` and `platform.requests`. A session is ended by
 * overwriting the user's entry in `platform.data.terminals`; the client learns of it only with a
 * later request, so each such test also brings one about. The client acts on its own time, so what
 * it does is mostly polled for rather than read once.
 */
import type { Page } from '@playwright/test';
import { people, signIn, signInHere } from './client';
import { row, sheet } from './forms';
import { expect, test } from './test';

const { buyer } = people;

/**
 * A locator is looked up anew at each use, so it stays good across reloads, and the argument lets
 * the same search serve a second tab.
 */
const cartTab = (page: Page) => page.locator('ion-tab-button', { hasText: '进货车' });

test('a signed-in user stays signed in, is known to the chat server, and sees his cart and messages counted', async ({
  page,
  platform,
}) => {
  const user = platform.data.users.find(({ phone }) => phone === buyer)!;
  await signIn(page, buyer);
  // This loads the client anew. What follows therefore rests on what the browser kept, not on what
  // the sign-in left in memory.
  await page.goto('/tabs/index');
  // The number itself doesn't matter, only that one has arrived: "3" and "99+" both pass, an empty
  // badge doesn't.
  await expect(cartTab(page).locator('.badge')).toHaveText(/^\d+\+?$/);
  const counters = () => page.evaluate(() => localStorage.getItem('MessageList'));
  await expect.poll(counters).toContain('"Push"');
  // The answer is part of the match because a refused renewal has the same path.
  const renewal = { path: 'user/login/loginbytoken', answer: expect.objectContaining({ flag: true }) };
  await expect.poll(() => platform.requests).toContainEqual(expect.objectContaining(renewal));
  const start = { userId: user.userId, bootType: 1 };
  await expect.poll(() => platform.data.bootRecords).toContainEqual(expect.objectContaining(start));

  // `toEqual` takes the whole list of keys, so a second user left in the chat would fail here as
  // well.
  await expect.poll(() => [...platform.data.chatUsers.keys()]).toEqual([user.userId]);

  // Both storages go into one text, so the token is sought in every name and value at once.
  const kept = await page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }]));
  // The token comes from a request the client really made. It is checked for being there first,
  // since without one the search below would have nothing to look for.
  const { token } = platform.requests.findLast(({ path }) => path === 'order/ordertruck/getmytruck')!.params;
  expect(token).toBeTruthy();
  expect(kept).not.toContain(token);
});

/**
 * This function runs inside the page through `evaluate`, so it can use nothing from this module.
 * It turns the two nested database events into one promise and yields only the names of the
 * entries, not their values.
 */
const namesInDatabase = () =>
  new Promise<IDBValidKey[]>((found) => {
    const opening = indexedDB.open('__kstr');
    opening.onsuccess = () => {
      const names = opening.result.transaction('keyvaluepairs').objectStore('keyvaluepairs').getAllKeys();
      names.onsuccess = () => found(names.result);
      // Closing lets the transaction already begun run to its end, so the names still arrive. An
      // open connection could block a later upgrade of the database by the client.
      opening.result.close();
    };
  });

test('whoever has lost what the browser kept for the client is known from its database', async ({ page }) => {
  await signIn(page, buyer);
  await expect(cartTab(page).locator('.badge')).toHaveText(/^\d+\+?$/);
  // An earlier version kept one history for all who used the phone.
  await page.evaluate(() => localStorage.setItem('spot-goods-search-history', '碎花裙'));
  // The button has to appear twice: first from the old entry written above, and again when both
  // storages have been emptied.
  const searched = page.locator('app-goods-classes').getByRole('button', { name: '碎花裙' });
  await page.goto('/tabs/search-bar');
  await expect(searched).toBeVisible();
  // The database gets its copy a moment later.
  await expect.poll(() => page.evaluate(namesInDatabase)).toContainEqual(expect.stringMatching(/^spot-goods.*@/));
  // This must come after the poll above. Emptied earlier, the storages could take the history with
  // them before the database had its copy.
  await page.evaluate(() => [localStorage, sessionStorage].forEach((storage) => storage.clear()));
  // Of all that was cleared only this entry returns, so the name and the history found below must
  // have come from the database.
  await page.evaluate(() => localStorage.setItem('firstIn', '1'));
  await page.goto('/tabs/my');
  await expect(page.getByText('王芳').first()).toBeVisible();
  await page.goto('/tabs/search-bar');
  await expect(searched).toBeVisible();
});

test('the tabs of a browser share one session', async ({ page, context, platform }) => {
  // A page of the same context shares `localStorage` with the first but has its own
  // `sessionStorage`. It is opened before the sign-in so that it starts without a session.
  const other = await context.newPage();
  await other.goto('/tabs/index');
  await expect(cartTab(other)).toBeVisible();
  await signIn(page, buyer);
  // There is no `goto` here on purpose: a reload would read the session afresh and prove nothing
  // about a client that is already running.
  await cartTab(other).click();
  await other.getByRole('tab', { name: '我的' }).click();
  await expect(other.getByText(buyer).last()).toBeVisible();
  // Only the last request counts, so one refused before the sign-in does no harm. Until there is
  // one the result is undefined, which doesn't match, and the poll goes on.
  const asked = () => platform.requests.findLast(({ path }) => path === 'pay/cashaccount/myassets');
  await expect.poll(asked).toMatchObject({ answer: { flag: true } });
});

test('a sign-in on another phone ends the session here and says so', async ({ page, platform }) => {
  await signIn(page, buyer);
  await expect(cartTab(page).locator('.badge')).toBeVisible();
  // The client is closed meanwhile: it would notice at once.
  await page.goto('about:blank');
  const { userId } = platform.data.users.find(({ phone }) => phone === buyer)!;
  // Another value in this entry is all it takes to play a second phone; no other client has to
  // run.
  platform.data.terminals.set(userId, 'another phone');
  await page.goto('/tabs/index');
  await expect(page.getByText('账号已退出，请重新登录。')).toBeVisible();
  await expect(page).toHaveURL(/\/tabs\/my$/);
  await expect(cartTab(page).locator('.badge')).toBeHidden();
  await page.getByRole('button', { name: '去登录' }).click();
  await expect(page).toHaveURL(/\/security\/login$/);
});

test('whose session ends over a filled form is asked once to sign in, and goes on with it', async ({
  page,
  platform,
}) => {
  const { userId } = platform.data.users.find(({ phone }) => phone === people.productManager)!;
  const pieces = page.getByLabel('数量').first();
  await signIn(page, people.productManager);
  await page.goto(`/my-order/seller-order-list?state=${encodeURIComponent('待发货')}`);
  await page.getByRole('article').getByRole('button', { name: '批量退款' }).first().click();
  await pieces.fill('1');
  // As the submission looks at the order: before the tap, a late request of the page might learn of it first.
  await page.route(
    '**/queryitemorderdetailstoapp',
    (look) => {
      // The change is made while the request is held, so this very request is the first to meet
      // it. The route serves one time only: if it stayed, repeating the submission after the new
      // sign-in would end that session too.
      platform.data.terminals.set(userId, 'another phone');
      return look.continue();
    },
    { times: 1 },
  );
  await page.getByRole('button', { name: '提交' }).click();
  // A click fails if its locator matches two buttons, so a second prompt lying open would show up
  // here.
  await page.locator('ion-alert').getByRole('button', { name: '去登录' }).click();
  await signInHere(page, people.productManager);
  // The value typed before the session ended is still there, which means that the form was kept
  // and not opened anew.
  await expect(pieces).toHaveValue('1');
});

test('whoever taps "去登录" at once stays on the sign-in page; the next user takes over the chat', async ({
  page,
  platform,
}) => {
  const idOf = (phone: string) => platform.data.users.find((user) => user.phone === phone)!.userId;
  const inChat = () => [...platform.data.chatUsers.keys()];
  await signIn(page, buyer);
  await expect.poll(inChat).toEqual([idOf(buyer)]);
  // The move to the My tab comes a second after the prompt, here somewhat later: a busy machine taps slowly.
  const delay = 3000;
  // Only timers of exactly 1000 ms are stretched, to 3000; one of 500 keeps its time. The delay is
  // handed over as an argument because the function runs in the page, and the replacement lasts
  // until the next load.
  await page.evaluate((delay) => {
    const start = setTimeout;
    Object.assign(window, { setTimeout: (work: () => void, time = 0) => start(work, time === 1000 ? delay : time) });
  }, delay);
  platform.data.terminals.set(idOf(buyer), 'another phone');
  // A push has the messages counted, which the platform refuses.
  await page.evaluate(() => document.dispatchEvent(new CustomEvent('jpush.receiveNotification', { detail: {} })));
  await page.getByRole('button', { name: '去登录' }).click();
  await expect.poll(inChat).toEqual([]);
  // `toHaveURL` is content as soon as the address fits, which it may do before the postponed move.
  // Waiting the full 3000 ms gives that move its chance to spoil the address.
  await page.waitForTimeout(delay);
  await expect(page).toHaveURL(/\/security\/login$/);
  // For somebody else the client begins anew.
  const anew = page.waitForEvent('load');
  // The wait for `load` is set up before this sign-in, since the event might otherwise be over
  // before anybody listens.
  await signInHere(page, people.retailer);
  await anew;
  await expect.poll(inChat).toEqual([idOf(people.retailer)]);
});

test('the sign-in page is there for screen readers, whatever lay over the page where the session ended', async ({
  page,
  platform,
}) => {
  await signIn(page, people.brandOwner);
  await page.goto('/company-demand-publish/activity-publish');
  await row(page, '主题').fill('棉价观察');
  await row(page, '类型').click();
  // The sheet has to be open when the session ends, as it is the thing that could leave traces on
  // the page.
  await expect(sheet(page)).toBeVisible();
  const { userId } = platform.data.users.find(({ phone }) => phone === people.brandOwner)!;
  platform.data.terminals.set(userId, 'another phone');
  await page.evaluate(() => document.dispatchEvent(new CustomEvent('jpush.receiveNotification', { detail: {} })));
  await page.getByRole('button', { name: '去登录' }).click();
  await expect(page).toHaveURL(/\/security\/login$/);
  // A search by role passes over whatever is hidden from assistive technology, so finding the
  // button shows that the sheet no longer hides the page.
  await expect(page.getByRole('button', { name: '登录', exact: true })).toBeVisible();
  // Ionic puts this class on the body while an overlay is open, and it stops scrolling. Left
  // behind, it would outlive the sheet.
  await expect(page.locator('body')).not.toHaveClass(/backdrop-no-scroll/);
});

test('a tapped notification marks its message as read and opens its page', async ({ page, platform }) => {
  const { userId } = platform.data.users.find(({ phone }) => phone === buyer)!;
  // The poll at the end reads this same object again, so it has to be the platform's own record
  // and not a copy. The state goes from 1 to 2.
  const message = platform.data.messages.find((row) => row.userId === userId && row.messageState === 1)!;
  await signIn(page, buyer);
  await expect(cartTab(page)).toBeVisible();
  await page.evaluate((messageId) => {
    // `targetParam` is JSON text inside the extras, not an object. From it the `orderId` 7 reaches
    // the address as `?orderId=7`, while `messageId` tells which record to mark.
    const extras = { targetUrl: 'OrderDetailPage', targetParam: JSON.stringify({ orderId: '7', messageId }) };
    document.dispatchEvent(new CustomEvent('jpush.openNotification', { detail: { extras } }));
  }, message.messageId);
  await expect(page).toHaveURL(/\/my-order\/order-detail\?orderId=7/);
  await expect.poll(() => message.messageState).toBe(2);
});

test('a page and what was typed there belong to the user who opened it, until he signs out', async ({
  page,
  context,
  platform,
}) => {
  const addressee = page.getByPlaceholder('请输入收货人');
  const other = await context.newPage();
  // Ends the buyer's session and returns only when `userAccess` is gone from the storage both tabs
  // share. Signing in before that could have the late ending strike the new session.
  const endSession = async () => {
    const { userId } = platform.data.users.find(({ phone }) => phone === buyer)!;
    platform.data.terminals.set(userId, 'another phone');
    await other.goto('/tabs/my');
    // Either tab may be the one that is refused.
    await expect.poll(() => other.evaluate(() => localStorage.getItem('userAccess'))).toBeNull();
  };
  await signIn(page, buyer);
  await page.goto('/my-address/my-address-edit');
  await addressee.fill('张三');
  await endSession();
  // The same user comes back, in the other tab, and the first tab keeps his text. Further down a
  // different user signs in the same way, and the field is emptied.
  await signIn(other, buyer);
  await expect(addressee).toHaveValue('张三');

  await endSession();
  await signIn(other, people.retailer);
  await expect(addressee).toBeEmpty();

  // Nobody is asked about what he has typed: he isn't at this tab.
  await addressee.fill('李四');
  await other.goto('/my-setting/setting-list');
  await other.getByRole('button', { name: '退出登录' }).click();
  await other.getByRole('button', { name: '确定' }).click();
  await expect(other).toHaveURL(/\/tabs\/index$/);
  // Nobody has touched this tab since the name was typed: it has to follow the sign-out made in
  // the other one.
  await expect(page).toHaveURL(/\/tabs\/index$/);
});
