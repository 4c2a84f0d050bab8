/*
 * Tests conversations from both ends: pages in one or two browsers write and read, and people
 * without a page speak through a bare socket. What arrives is checked in the bubbles, in the
 * counters and in the platform's stored messages. The tests of a bad line take hold of the web
 * sockets before the app opens them, then cut, silence and restore the connection. They compare
 * what the writer sees with what the platform has received. The last test fills one conversation
 * with generated messages and measures the scrolling.
 */
import type { Page, WebSocketRoute } from '@playwright/test';
import sharp from 'sharp';
import { io } from 'socket.io-client';
import { daysAgo, idOf } from '../local-platform/data/ids';
import type { Platform } from '../local-platform/server';
import { issueToken } from '../local-platform/session';
import { handOver, otherPhone, people, signIn } from './client';
import { expect, test } from './test';

/** Has somebody without a browser of his own say something in his first conversation. */
function sayAs({ url, data }: Platform, person: string, msg: string) {
  const { userId } = data.users.find(({ phone }) => phone === person)!;
  // The person may be on either side of it, and the first match in the platform's order counts.
  const { conversationId } = data.conversations.find((row) => [row.customerId, row.serverId].includes(userId))!;
  const auth = { token: issueToken(userId) };
  // Runs outside the browser, so a page that is offline doesn't hinder it. Without reconnection a
  // failed attempt is not repeated.
  const socket = io(`${url}?userId=${userId}`, { path: '/wxsocket/socket.io', reconnection: false, auth });
  // The client holds this back until the connection stands, so there is no need to wait for it.
  socket.emit('send', { conversationId, msg, msgType: 1 });
}

const bubbles = (page: Page) => page.locator('app-talk-message .bubble');
const rows = (page: Page) => page.locator('app-conversation-list .row');

async function say(page: Page, text: string) {
  await page.getByRole('textbox', { name: '消息' }).fill(text);
  await page.getByRole('textbox', { name: '消息' }).press('Enter');
}

const openFromList = async (page: Page, name: string) => {
  await page.goto('/message/all-message');
  await rows(page).filter({ hasText: name }).click();
  // Waits for the history, so that a test doesn't write into a conversation that is still loading.
  // The conversation must therefore have at least one bubble.
  await expect(bubbles(page).last()).toBeVisible();
};

test('a buyer and a seller talk; counters rise and fall with it', async ({ page, platform, browser }) => {
  // A second phone stays open beside the first, so that both sides are seen at the same time.
  const seller = await otherPhone(browser, platform, people.customerService);
  await seller.goto('/message/all-message');
  await expect(rows(seller)).toHaveCount(3);

  await signIn(page, people.buyer);
  await openFromList(page, '杭州锦衣坊');
  await say(page, '还有蓝色的吗？\n<b>急</b>');
  // The comparison folds the line break into a space. The tags have to appear as typed: had they
  // been taken for markup, they would be missing from the text.
  await expect(bubbles(page).last()).toHaveText('还有蓝色的吗？ <b>急</b>');
  // A new message brings its conversation to the top of the list.
  await expect(rows(seller).first()).toContainText('王芳');
  await expect(rows(seller).first().locator('.badge')).toHaveText('1');
  // One of these three is the message just sent, so two were unread before.
  await expect(seller.getByRole('tab', { name: '沟通' }).locator('.badge')).toHaveText('3');

  await rows(seller).first().click();
  await expect(bubbles(seller).last()).toHaveText('还有蓝色的吗？ <b>急</b>');
  await say(seller, '有的');
  // The same words twice are two messages, and must not be merged into one as a repetition.
  await say(seller, '有的');
  await expect(bubbles(page).last()).toHaveText('有的');
  await expect(bubbles(page).nth(-2)).toHaveText('有的');

  // Another customer's words have their own place.
  sayAs(platform, people.retailer, '尾货我要了');
  // The stranger's message must be stored before the next one is written. Once that next one is on
  // the screen, the absence of the stranger's means something and isn't just a matter of waiting
  // longer.
  await expect.poll(() => platform.data.chatMessages.at(-1)?.msg).toBe('尾货我要了');
  await say(page, '谢谢');
  await expect(bubbles(seller).last()).toHaveText('谢谢');
  await expect(seller.getByText('尾货我要了')).toBeHidden();

  // Pages left behind can stay in the document, so the button of the topmost one is taken.
  await seller.getByRole('button', { name: '返回' }).last().click();
  await expect(rows(seller).first()).toContainText('谢谢');
  await expect(rows(seller).first().locator('.badge')).toBeHidden();
  // Still 3, though for other reasons: reading the buyer's message took one away, and the
  // retailer's added one.
  await expect(seller.getByRole('tab', { name: '沟通' }).locator('.badge')).toHaveText('3');
});

test('each of several private customers gets what is written to him', async ({ page, platform }) => {
  await signIn(page, people.studioOwner);
  const customers = [people.distributor, people.newcomer].map((phone) =>
    platform.data.users.find((user) => user.phone === phone)!,
  );
  const open = async ({ userId, phone }: (typeof customers)[number]) => {
    // The customer is handed over under his phone number, and the address then names just that
    // key.
    await handOver(page, phone, { companyId: '0'.repeat(24), userId, phone });
    await page.goto(`/message/WebChatPage?chatData=${phone}`);
  };
  for (const customer of customers) {
    await open(customer);
    const msg = `给${customer.phone}的价格`;
    await say(page, msg);
    // The phone number in the text makes it unique, so the receiver found belongs to this very
    // message.
    const heard = () => platform.data.chatMessages.find((message) => message.msg === msg)?.accept_id;
    await expect.poll(heard).toBe(customer.userId);
  }
  await open(customers[0]);
  // Back with the first customer, his own message has to be there and not the one written to the
  // second.
  await expect(bubbles(page).first()).toHaveText(`给${customers[0].phone}的价格`);
});

test('what the user comes from is sent as a card, and opens', async ({ page, platform, browser }) => {
  const { items, companies } = platform.data;
  const { companyId, companyName } = companies[14];
  const item = items.find((row) => row.companyId === companyId)!;
  await signIn(page, people.buyer);
  // Anybody can write an address.
  await page.goto('/message/WebChatPage?chatData={"companyName":"Tamsora官方客服"}');
  await expect(page.getByText('没有消息')).toBeVisible();
  // The name in the address must not be shown as if the platform had given it.
  await expect(page.getByText('Tamsora官方客服')).toHaveCount(0);
  await page.goto(`/product/productDetail?itemId=${item.itemId}`);
  await page.getByRole('button', { name: '客服' }).click();
  await expect(page.getByText(companyName)).toBeVisible();
  // Coming from a product only prepares the card. Nothing is said until the user sends it.
  await expect(bubbles(page)).toHaveCount(0);
  await page.locator('app-pending-card').getByRole('button', { name: '发送' }).click();
  await expect(page.getByText('已发送')).toBeVisible();
  // Whoever isn't there answers by himself.
  await expect(bubbles(page)).toHaveText('这款有现货，您要多少件？');

  const seller = await otherPhone(browser, platform, people.secondStudioOwner);
  await openFromList(seller, '王芳');
  await seller.locator('app-talk-card').getByRole('button').click();
  // The card leads the seller to the product and carries the way back to the chat, with its slash
  // encoded.
  await expect(seller).toHaveURL(`/product/productDetail?itemId=${item.itemId}&backHref=message%2FWebChatPage`);
});

test('pictures and videos are stored and shown', async ({ page, platform }) => {
  await signIn(page, people.buyer);
  await openFromList(page, '青禾');
  const text = page.getByRole('textbox', { name: '消息' });
  // An unfinished text that has to outlast both uploads.
  await text.fill('还没写完');
  await page.getByRole('button', { name: '更多' }).click();
  const pick = async (open: () => Promise<void>, name: string, mimeType: string, buffer: Buffer) => {
    // The wait for the file chooser begins together with the click, since an event fired before
    // the wait would be missed.
    const [chooser] = await Promise.all([page.waitForEvent('filechooser'), open()]);
    await chooser.setFiles({ name, mimeType, buffer });
  };

  await page.getByRole('button', { name: '图片', exact: true }).click();
  const photo = sharp({ create: { width: 300, height: 600, channels: 3, background: '#07a' } });
  const fromAlbum = () => page.getByRole('button', { name: '从手机相册选择' }).click();
  await pick(fromAlbum, 'a.jpg', 'image/jpeg', await photo.jpeg().toBuffer());
  // The address must be that of the storage, so a preview from the phone's memory would not do.
  await expect(bubbles(page).last().getByAltText('图片')).toHaveAttribute('src', /\/oss\/upload/);
  await expect(text).toHaveValue('还没写完');
  const { userId } = platform.data.users.find(({ phone }) => phone === people.buyer)!;
  // Polls for one message among the others that has this type and a path containing this part;
  // further fields are ignored.
  const stored = (msg_type: number, path: string) =>
    expect
      .poll(() => platform.data.chatMessages)
      .toContainEqual(expect.objectContaining({ msg_type, msg: expect.stringContaining(path) }));
  await stored(2, `upload/${userId}/2/`);

  await pick(
    () => page.getByRole('button', { name: '视频', exact: true }).click(),
    'a.mp4',
    'video/mp4',
    Buffer.from('film'),
  );
  await expect(bubbles(page).getByRole('button', { name: '播放' })).toBeVisible();
  await expect(text).toHaveValue('还没写完');
  await stored(3, '.mp4');
});

test('while the line is lost a message is held up, says so and waits; afterwards nothing is missing', async ({
  page,
  context,
  platform,
  faults,
}) => {
  // Collected so that the test can close connections that are already open, which going offline is
  // not relied on to do.
  const sockets: WebSocketRoute[] = [];
  // Set up before signing in, because a route catches only sockets opened after it.
  await page.routeWebSocket(/wxsocket/, (socket) => {
    sockets.push(socket);
    socket.connectToServer();
  });
  await signIn(page, people.buyer);
  await openFromList(page, '青禾');
  await context.setOffline(true);
  for (const socket of sockets) await socket.close();
  await say(page, '收到了吗？');
  // Both are said while the buyer can't hear them, and must reach him later without his asking.
  sayAs(platform, people.studioOwner, '样衣寄出了');
  sayAs(platform, people.customerService, '已经发货了');
  const again = page.getByRole('button', { name: '发送失败，点击重试' });
  await expect(again).toBeVisible();
  await page.getByRole('textbox', { name: '消息' }).fill('还没写完');
  const arrived = () => platform.data.chatMessages.filter(({ msg }) => msg === '收到了吗？').length;
  // The button to try again is already there, and nothing has been stored yet.
  expect(arrived()).toBe(0);

  await page.getByRole('button', { name: '返回' }).last().click();

  await context.setOffline(false);
  // The connection is tried anew every few seconds.
  await expect(rows(page).filter({ hasText: '已经发货了' }).locator('.badge')).toHaveText('3', { timeout: 30_000 });
  await rows(page).filter({ hasText: '青禾' }).click();
  // Exactly once: neither lost in the gap nor shown twice by the reload and the new connection.
  await expect(bubbles(page).filter({ hasText: '样衣寄出了' })).toHaveCount(1);
  // It may have been written anew by now, or be out of date: that is for its writer to say.
  expect(arrived()).toBe(0);
  await again.click();
  await expect.poll(arrived).toBe(1);
  await expect(bubbles(page).filter({ hasText: '收到了吗？' })).toHaveCount(1);
  // The bubble that failed turns into the one that was sent, so no second copy and no button
  // remain.
  await expect(again).toHaveCount(0);
  await expect(page.getByRole('textbox', { name: '消息' })).toHaveValue('还没写完');
  // Empties the shared array in place, so that its other holders no longer see the errors that
  // being offline caused.
  faults.length = 0;
});

test('what is said on a bad line arrives once, and in its order, although its writer has gone', async ({
  page,
  context,
  platform,
  faults,
}) => {
  const sockets: WebSocketRoute[] = [];
  let isDead = false;
  // On the context and not the page, because a second page is opened later and its socket has to
  // pass here too.
  await context.routeWebSocket(/wxsocket/, (socket) => {
    sockets.push(socket);
    const server = socket.connectToServer();
    // With a handler set, the page's messages are no longer passed on by themselves. While the
    // line is dead they are dropped here, though the socket looks open; the server's messages
    // still come through.
    socket.onMessage((message) => isDead || server.send(message));
  });
  const leave = () => page.getByRole('button', { name: '返回' }).last().click();
  const loseLine = async () => {
    await context.setOffline(true);
    // Takes the sockets out of the list while closing them, so that a second loss deals only with
    // those opened since.
    for (const socket of sockets.splice(0)) await socket.close();
  };
  const { length } = platform.data.chatMessages;
  // Skips what was stored before the test and picks out the numbered sentences, so answers from
  // the other side don't disturb the comparison. A message that doesn't match adds nothing.
  const arrived = () => platform.data.chatMessages.slice(length).flatMap(({ msg }) => /^第.句$/.exec(msg) ?? []);
  await signIn(page, people.buyer);
  await openFromList(page, '青禾');
  await say(page, '第一句');
  await expect.poll(arrived).toEqual(['第一句']);

  isDead = true;
  // Goes into the silent socket: the page has sent it, but the platform gets nothing.
  await say(page, '第二句');
  await expect(page.getByLabel('正在发送')).toHaveCount(0);
  await loseLine();
  // Restored before the connection returns, otherwise the new socket would swallow the messages as
  // well.
  isDead = false;
  await say(page, '第三句');
  await leave();
  await expect(rows(page).first()).toBeVisible();
  await context.setOffline(false);
  // The whole list is compared, so a repeated, missing or overtaking sentence fails. The writer is
  // back in the list of conversations by now.
  await expect.poll(arrived, { timeout: 30_000 }).toEqual(['第一句', '第二句', '第三句']);

  await rows(page).filter({ hasText: '青禾' }).click();
  await expect(bubbles(page).filter({ hasText: '第三句' })).toHaveCount(1);
  await loseLine();
  await say(page, '第四句');
  // The fourth sentence is unsent when its page closes, so it has to survive outside that page.
  await page.close();
  await context.setOffline(false);
  const later = await context.newPage();
  // A new page in the same context shares its storage. It opens the start page, so sending mustn't
  // depend on the chat being open.
  await later.goto('/tabs/index');
  await expect.poll(arrived, { timeout: 30_000 }).toEqual(['第一句', '第二句', '第三句', '第四句']);
  faults.length = 0;
});

test('a conversation of 2,000 messages opens at its end and scrolls back without a jump', async ({
  page,
  platform,
}) => {
  const { data } = platform;
  const [{ conversationId, customerId, serverId }] = data.conversations;
  data.chatMessages = Array.from({ length: 2000 }, (_, index) => {
    // Evenly spaced and rising: the first message is 20 days old, the last a hundredth of a day.
    const time = daysAgo((2000 - index) / 100);
    // Every third message comes from the serving side and every seventh is a picture, while the
    // texts grow up to 59 characters longer. The bubbles thus differ in height, which guessed
    // heights would get wrong. Number 1999 leaves a remainder of 4 when divided by 7, so the last
    // one is a text.
    return {
      id: idOf(62, index),
      conversation_id: conversationId,
      send_id: index % 3 ? customerId : serverId,
      accept_id: index % 3 ? serverId : customerId,
      msg_type: index % 7 ? 1 : 2,
      msg: index % 7 ? `第${index}句 ${'长'.repeat(index % 60)}` : data.items[index % 60].briefPath,
      creat_time: time,
      refresh_time: time,
      send_user_is_read: 1,
      accept_server_is_read: 1,
    };
  });
  await signIn(page, people.buyer);
  await openFromList(page, '杭州锦衣坊');
  await expect(bubbles(page).last()).toBeInViewport();
  await expect(bubbles(page).last()).toContainText('第1999句');

  /** Scrolls on by less than a screen until five pages are here, and notes how far the words in view then leapt. */
  const leaps = await page.locator('app-talk ion-content').evaluate(async (content) => {
    const scroller = await (content as unknown as { getScrollElement(): Promise<HTMLElement> }).getScrollElement();
    const found: number[] = [];
    const said = () => [...content.querySelectorAll('app-talk-message')];
    while (said().length < 100) {
      scroller.scrollTop -= 80;
      // Those at the top may be new, and not laid out yet.
      const inView = said().findLast((one) => one.getBoundingClientRect().top < innerHeight)!;
      // Measured after the scroll step, so the step itself doesn't count as a leap.
      const before = inView.getBoundingClientRect().top;
      // Gives the page three frames to insert older messages above and lay them out.
      for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
      // Rounded, so that shifts of less than half a pixel pass as none.
      found.push(Math.round(inView.getBoundingClientRect().top - before));
    }
    return found.filter(Boolean);
  });
  expect(leaps).toEqual([]);
});
