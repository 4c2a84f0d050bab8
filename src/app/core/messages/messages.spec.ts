import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { HttpUtil } from '../http-util';
import { FakePlatform, keepSecrets, refusal, started, success } from '../testing/fake-platform';
import { EventBus } from '../event-bus';
import { drawn } from '../pause';
import { SignedInUser } from '../session/signed-in-user';
import { MyMessageService } from './my-message.service';
import { type PushNotification, PushOpener } from './push-opener';
import { countersOf, UnreadCounter } from './unread-counter';

const COUNT = 'messageserve/push/messagecount';
const CHATS = 'chat/getUnreadNum';
const READ = 'messageserve/push/readmesssage';

afterEach(async () => {
  await started();
  vi.unstubAllGlobals();
});

const signIn = (user: object) => {
  // Requests wait for no proof of the client.
  localStorage.setItem('refreshAppTokenTime', String(Date.now()));
  keepSecrets({ decryptAppToken: 'app-token' });
  TestBed.inject(HttpUtil).setUserAccess({ userId: '71', ...user });
};

it('an individual gets recommendations as his notices too', () => {
  const count = { recommendNum: 4, tradedNum: 1, notifyNum: 2 };
  expect(countersOf(count, 3, 1)).toEqual({ Push: 4, Deal: 1, Notice: 2, Interaction: 3, Record: 0, recommend: 0 });
  expect(countersOf(count, 0, '8')).toMatchObject({ Push: 4, Notice: 4 });
});

it('unread messages are counted, saved and announced; a failed count changes nothing', async () => {
  const answers: Record<string, object> = {
    [COUNT]: success({ recommendNum: 4, tradedNum: 1, notifyNum: 2 }),
    [CHATS]: success({ unReadNum: 3 }),
  };
  new FakePlatform(answers);
  signIn({ companyType: 1 });
  const announced = vi.fn();
  TestBed.inject(EventBus).subscribe('updateMessageNumber', announced);
  const counter = TestBed.inject(UnreadCounter);
  await counter.count();
  answers[CHATS] = refusal('chat_busi');
  await counter.count();
  expect(announced.mock.calls).toEqual([[10]]);
  expect(TestBed.inject(HttpUtil).getMessage()).toMatchObject({ Push: 4, Interaction: 3 });

  // Answers that overtake each other: the latest count holds.
  answers[CHATS] = success({ unReadNum: 0 });
  await Promise.all([counter.count(), counter.count()]);
  expect(announced.mock.calls).toEqual([[10], [7]]);

  void TestBed.inject(SignedInUser).clear();
  await counter.count();
  expect(announced).toHaveBeenLastCalledWith(0);
});

const toOrder = (targetParam: unknown) =>
  ({ extras: { targetUrl: 'OrderDetailPage', targetParam } }) as PushNotification;

it.each<[string, PushNotification, string | null, object | null]>([
  [
    'to an order, as JSON text',
    toOrder('{"messageId":"m1","orderId":"7"}'),
    '/my-order/order-detail',
    { messageId: 'm1' },
  ],
  ['for this user', toOrder({ userId: 71 }), '/my-order/order-detail', { userId: '71', messageId: '', pushId: '' }],
  ['for somebody else', toOrder({ userId: 'u2', pushId: 'p' }), null, { pushId: 'p' }],
  ['to a page that nobody knows', { extras: { targetUrl: 'constructor' } }, null, {}],
  ['without a target', { extras: {} }, '/tabs/information', null],
  ['with its target at the top', { targetUrl: 'OrderDetailPage' }, '/my-order/order-detail', null],
])('a tapped notification %s', async (_, notification, page, read) => {
  const platform = new FakePlatform();
  signIn({});
  const router = TestBed.inject(Router);
  const opened: string[] = [];
  vi.spyOn(router, 'navigateByUrl').mockImplementation(async (url) => !!opened.push(String(url)));
  vi.spyOn(router, 'navigate').mockImplementation(async ([url]) => !!opened.push(url));
  TestBed.inject(PushOpener).open(notification);
  await drawn();
  expect(opened).toEqual(page ? [page] : []);
  await expect.poll(() => platform.count(READ)).toBe(read ? 1 : 0);
  if (read) expect(platform.sent.find(({ path }) => path === READ)!.params).toMatchObject(read);
});

it('the regular count asks only for a signed-in user', async () => {
  const platform = new FakePlatform();
  await TestBed.inject(MyMessageService).getAllMessageUnReadNum();
  expect(platform.count(COUNT)).toBe(0);
});
