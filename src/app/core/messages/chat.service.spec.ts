import { TestBed } from '@angular/core/testing';
import { EventBus } from '../event-bus';
import { HttpUtil } from '../http-util';
import { SessionEnd } from '../session/session-end';
import { SessionSecrets } from '../session/session-secrets';
import { FakePlatform, started } from '../testing/fake-platform';
import { chatRegistration, type ChatSendRecord, ChatService } from './chat.service';

/** The chat's script, with one connection that the tests look at. */
const socket = { connected: true, on: vi.fn(), emit: vi.fn(), close: vi.fn() };
const script = { io: vi.fn(() => socket) };

beforeEach(() => {
  vi.clearAllMocks();
  vi.doMock('socket.io-client', () => script);
});
afterEach(async () => {
  await started();
  vi.unstubAllGlobals();
});

function start(userId: string): ChatService {
  new FakePlatform();
  TestBed.inject(HttpUtil).setUserAccess({ userId });
  return TestBed.inject(ChatService);
}

it('is there for the next use when its script did not arrive at first', async () => {
  const lost = () => {
    throw new Error('no network');
  };
  vi.doMock('socket.io-client', () => Object.defineProperty({}, 'io', { get: lost, enumerable: true }));
  const chat = start('u1');
  await chat.register(chatRegistration({ userId: 'u1' }));
  vi.doMock('socket.io-client', () => script);
  const message = { msg: 'hello' } as ChatSendRecord;
  await chat.sendMessage(message);
  expect(socket.emit.mock.calls).toEqual([
    ['registerMsg', expect.objectContaining({ userId: 'u1' })],
    ['send', message],
  ]);
});

it('belongs to whoever is signed in', async () => {
  start('u1');
  const known = () => socket.emit.mock.calls.map(([, { userId }]) => userId);
  TestBed.tick();
  await expect.poll(() => known()).toEqual(['u1']);
  void TestBed.inject(SessionEnd).endSession();
  TestBed.tick();
  await expect.poll(() => socket.close).toHaveBeenCalledOnce();
  // A start that still goes on would never end: nothing is asked any more once the next user is there.
  await started();
  TestBed.inject(HttpUtil).setUserAccess({ userId: 'u2' });
  TestBed.tick();
  await expect.poll(() => known()).toEqual(['u1', 'u2']);
});

it('makes the user known again after a lost line, and has his messages counted', async () => {
  const chat = start('u1');
  const counted = vi.fn();
  TestBed.inject(EventBus).subscribe('MessageNum', counted);
  await chat.register(chatRegistration({ userId: 'u1' }));
  const line = (event: string) => socket.on.mock.calls.find(([name]) => name === event)![1]();
  line('connect');
  expect(counted).not.toHaveBeenCalled();
  line('disconnect');
  line('connect');
  await expect.poll(() => socket.emit).toHaveBeenCalledTimes(2);
  expect(counted).toHaveBeenCalledOnce();
});

it('proves with each handshake who the user is', async () => {
  await start('u1').register(chatRegistration({ userId: 'u1' }));
  const [[, { auth }]] = script.io.mock.calls as unknown as [[string, { auth(prove: (proof: object) => void): void }]];
  for (const token of ['first', 'renewed']) {
    await TestBed.inject(SessionSecrets).set('token', token);
    expect(await new Promise(auth)).toEqual({ token });
  }
});

it('is opened again a while after a refusal, in one row of tries, although somebody writes meanwhile', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const chat = start('u1');
  const refuse = () => socket.on.mock.calls.findLast(([name]) => name === 'connect_error')![1]();
  await chat.register(chatRegistration({ userId: 'u1' }));
  refuse();
  await vi.advanceTimersByTimeAsync(5000);
  await chat.sendMessage({ msg: 'hello' } as ChatSendRecord);
  refuse();
  await vi.advanceTimersByTimeAsync(5000);
  expect(script.io).toHaveBeenCalledTimes(2);
  await vi.advanceTimersByTimeAsync(5000);
  vi.useRealTimers();
  await expect.poll(() => script.io).toHaveBeenCalledTimes(3);
});

it('takes no user without an id', async () => {
  await start('').register(chatRegistration({} as { userId: string }));
  expect(script.io).not.toHaveBeenCalled();
});
