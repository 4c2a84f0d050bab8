/*
 * Runs the real `Talk` against a fake platform and a fake line, to pin that messages arrive and
 * are shown once, in their order, through cuts, restarts and several open talks. `start` builds
 * both fakes over one list of served messages, and the flags below switch the line, the reader's
 * presence and the platform's answers. A typical test settles, breaks something, settles again and
 * compares what was served with what is shown. localStorage survives `resetTestingModule`, which
 * is how a new client on the same phone is played.
 */
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import type { ChatMessage } from '../../../api/chat';
import { failed, succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { ChatService } from '../../core/messages/chat.service';
import { Pages } from '../../core/pages';
import { pause } from '../../core/pause';
import { SegetCurrentDatetime } from '../../shared/text/dates';
import { ChatMsgType } from './said';
import { Talk } from './talk';

/** Without one nothing that is said leaves the phone. */
let hasLine = true;
/** The user has the talk before him. */
let isRead = true;
/** The platform tells what was said. */
let hasAnswers = true;

/** A conversation on the platform, new where nothing was said yet, and a line to it that the test cuts. */
function start(...said: string[]) {
  // What the platform holds, oldest first. Ids are positions as text, so the first message has
  // '0'.
  const served: ChatMessage[] = [];
  // Puts a message on the platform without telling the talk. A test that wants it to come in live
  // passes the result to `message$`.
  const serve = (msg: string, send_id = 'seller', msg_type = 1, creat_time = SegetCurrentDatetime()) => {
    const message = { id: String(served.length), conversation_id: 'c', send_id, msg, msg_type, creat_time };
    served.push(message as ChatMessage);
    return served.at(-1)!;
  };
  said.forEach((msg) => serve(msg, 'seller', 1, '2026-12-01 10:00:00'));
  // A dead line looks like a good one: `sendMessage` still answers true, but nothing is served.
  // With `hasLine` false the talk learns of the failure at once.
  let isDead = false;
  // Counts the requests under way, for `settled` to wait on.
  let awaited = 0;
  const chat = {
    message$: new Subject<{ msgList: ChatMessage }>(),
    conversationId$: new Subject<string>(),
    newServerId$: new Subject<string>(),
    newAcceptId$: new Subject<string>(),
    connected$: new Subject<boolean>(),
    hasLine: async () => hasLine,
    sendMessage: vi.fn(async ({ msg, msgType }: { msg: string; msgType: number }, isDue = () => true) => {
      // `isDue` lets the talk call a message off at the last moment. The answer below depends on
      // `hasLine` alone, so a message that was called off or swallowed is reported like one that
      // arrived.
      if (hasLine && isDue() && !isDead) serve(msg, 'me', msgType);
      return hasLine;
    }),
  };
  const http = {
    viewer: () => 'me',
    isLogin: () => true,
    getUserAccess: () => ({ userId: 'me' }),
    getData: async (path: string, { lastMsgId }: { lastMsgId?: string }) => {
      awaited++;
      // Makes each answer come later, so that a test can act between request and answer.
      await pause(1);
      awaited--;
      if (path === 'chat/getServer') return succeeded({ user_id: 'seller' });
      if (path === 'chat/getMyChatList') return succeeded([]);
      if (path === 'chat/getConversationId') {
        // The platform knows a conversation for this user only once he has said something himself.
        // Until then the talk gets no id from here.
        const hadConversation = served.some(({ send_id }) => send_id === 'me');
        return succeeded(hadConversation ? { hadConversation, conversationId: 'c', serverId: 'seller' } : {});
      }
      if (!hasAnswers) return failed();
      // A page is the 20 messages before `lastMsgId`, or the latest 20 without it. With
      // `lastMsgId` '10' the end is 10 and the start max(0, -10) = 0, which gives ids 0 to 9.
      const end = lastMsgId ? served.findIndex(({ id }) => id === lastMsgId) : served.length;
      return succeeded({ msgList: served.slice(Math.max(0, end - 20), end) });
    },
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: ChatService, useValue: chat },
      { provide: HttpUtil, useValue: http },
      { provide: Pages, useValue: { isOpen: () => isRead } },
    ],
  });
  // The injector takes the place of the view: destroying it ends the talk as leaving the page
  // does. Each call makes another `Talk` over the same fakes, so several can be open at once.
  const open = () => {
    const view = createEnvironmentInjector([Talk], TestBed.inject(EnvironmentInjector));
    const talk = view.get(Talk);
    // With opening messages the talk is the listed conversation 'c'. Without them it starts from a
    // company and has no conversation id yet.
    if (said.length) talk.begin({ conversationId: 'c' }, true);
    else talk.begin({ companyId: 'company' }, false);
    return {
      talk,
      close: () => view.destroy(),
      // History stands before news, and a state follows its text in brackets, as in '在吗？
      // (unsent)'.
      shown: () => [...talk.history.rows, ...talk.news].map(({ msg, state }) => msg + (state ? ` (${state})` : '')),
    };
  };
  const settled = async () => {
    // The pause of 2 ms is longer than the 1 ms of an answer, so a request that follows from
    // another one is under way before the count is looked at.
    do await pause(2);
    while (awaited);
  };
  return {
    ...open(),
    open,
    chat,
    serve,
    served,
    settled,
    /** The line dies unnoticed, does so for a moment, and comes back. */
    async loseLine(meanwhile: () => void) {
      // The order matters: what `meanwhile` says is swallowed before the cut is announced, and the
      // line works again before the talk hears of it. Otherwise whatever is said again at that
      // moment would be lost too.
      isDead = true;
      meanwhile();
      await settled();
      chat.connected$.next(false);
      isDead = false;
      hasLine = true;
      chat.connected$.next(true);
      await settled();
    },
  };
}

beforeEach(() => {
  // Messages kept by one test would otherwise go out in the next.
  localStorage.clear();
  hasLine = isRead = hasAnswers = true;
});

it('after a lost line each message stands there once, and what never arrived goes out again', async () => {
  const { talk, serve, served, settled, loseLine, shown } = start('您好');
  await settled();
  talk.replymessage('好的');
  // With `true`, as the pending card passes it, the card is sent but not listed in the talk. Its
  // state is still kept up to date.
  const card = talk.replymessage('{"itemId":"1"}', ChatMsgType.PRODUCT_CARD, true);
  await settled();
  await loseLine(() => {
    talk.replymessage('好的');
    serve('样衣寄出了');
  });
  // The second '好的' reaches the platform after '样衣寄出了', yet stands here where the user wrote it.
  expect(shown()).toEqual(['您好', '好的', '好的', '样衣寄出了']);
  expect(served.map(({ msg }) => msg).filter((msg) => msg === '好的')).toHaveLength(2);
  expect(card.state).toBeUndefined();
});

it('what no line has taken stays on the phone, and waits for a tap', async () => {
  const first = start('您好');
  await first.settled();
  hasLine = false;
  // Settling after each text lets the first one fail before the second is written.
  for (const text of ['给您五折，只限今天', '在吗？']) {
    first.talk.replymessage(text);
    await first.settled();
  }
  const unsent = ['您好', '给您五折，只限今天 (unsent)', '在吗？ (unsent)'];
  expect(first.shown()).toEqual(unsent);
  hasLine = true;

  // So did earlier versions keep it, whatever its writer had read.
  const [name] = Object.keys(localStorage).sort();
  const { said, message } = JSON.parse(localStorage.getItem(name)!);
  // An entry still marked 'sending' must come back as 'unsent' too, not go out by itself.
  localStorage.setItem(name, JSON.stringify({ said: { ...said, state: 'sending' }, message }));
  // The client has begun anew meanwhile.
  TestBed.resetTestingModule();
  const { talk, chat, settled, shown } = start('您好');
  await settled();
  chat.connected$.next(true);
  await settled();
  // Neither the new start nor the returning line may send what the user has seen fail.
  expect(chat.sendMessage).not.toHaveBeenCalled();
  expect(shown()).toEqual(unsent);
  vi.spyOn(TestBed.inject(Dialogs), 'confirm').mockResolvedValue(true);
  await talk.delete(talk.news[0]);
  // After the deletion the second message has moved up to index 0, so this is '在吗？'.
  talk.again(talk.news[0]);
  await settled();
  expect(chat.sendMessage.mock.calls.map(([{ msg }]) => msg)).toEqual(['在吗？']);
  expect(shown()).toEqual(['您好', '在吗？']);
  // Both a deleted and a delivered message leave nothing behind in storage.
  expect(localStorage).toHaveLength(0);
});

it('what nobody has read as failed goes out with the next line, in its order, though the client begins anew', async () => {
  const first = start('您好');
  await first.settled();
  // The difference from the test before: nobody has the talk open when the messages fail, so they
  // go out without a tap.
  hasLine = isRead = false;
  for (const text of ['在吗？', '给您五折']) {
    first.talk.replymessage(text);
    await first.settled();
  }
  first.close();

  hasLine = true;
  TestBed.resetTestingModule();
  const { served, settled, shown } = start('您好');
  await settled();
  expect(served.map(({ msg }) => msg)).toEqual(['您好', '在吗？', '给您五折']);
  expect(shown()).toEqual(['您好', '在吗？', '给您五折']);
  expect(localStorage).toHaveLength(0);
});

it('what a dead line has swallowed is said again before what was said since, though the talk is closed', async () => {
  const { talk, served, settled, close, loseLine } = start('您好');
  await settled();
  // The talk is closed before the cut is announced, so the repeating has to work after its
  // injector is destroyed.
  await loseLine(() => {
    talk.replymessage('给您五折');
    hasLine = isRead = false;
    talk.replymessage('在吗？');
    close();
  });
  expect(served.map(({ msg }) => msg)).toEqual(['您好', '给您五折', '在吗？']);
});

it('the same words said twice, long before a short cut and right before it, are not said a third time', async () => {
  const { talk, chat, serve, served, settled, loseLine } = start('您好');
  await settled();
  talk.replymessage('好的');
  await settled();
  // These 25 push the first '好的' off the latest page, which then holds '7' to '25' and one '好的'.
  // Whoever expects two on that page would say it a third time.
  for (let count = 1; count <= 25; count++) chat.message$.next({ msgList: serve(String(count)) });
  talk.replymessage('好的');
  await settled();
  await loseLine(() => undefined);
  expect(served.filter(({ msg }) => msg === '好的')).toHaveLength(2);
});

it('what was said before the talk was there is not said again after a short cut', async () => {
  // There is no `settled` before the first words, so they are written before the first page is
  // there to place them by.
  const { talk, served, settled, loseLine } = start('您好');
  talk.replymessage('在吗？');
  talk.replymessage('有货吗？');
  await settled();
  await loseLine(() => undefined);
  expect(served.map(({ msg }) => msg)).toEqual(['您好', '在吗？', '有货吗？']);
});

it('what was swallowed goes before what is said since, also where the line is back for a moment only', async () => {
  const { talk, chat, served, settled, loseLine } = start('您好');
  await settled();
  // The line comes back, but the talk can't learn whether '在吗？' arrived, so it has to hold that
  // question open.
  hasAnswers = false;
  await loseLine(() => talk.replymessage('在吗？'));
  chat.connected$.next(true);
  // From here on a message waits for the line instead of failing at once. That leaves '有货吗？'
  // waiting when the line returns, where it could overtake the swallowed one.
  chat.hasLine = async () => {
    while (!hasLine) await pause(1);
    return true;
  };
  hasLine = false;
  chat.connected$.next(false);
  talk.replymessage('有货吗？');
  await settled();
  hasAnswers = hasLine = true;
  chat.connected$.next(true);
  await settled();
  expect(served.map(({ msg }) => msg)).toEqual(['您好', '在吗？', '有货吗？']);
});

it('what is said while the client is being closed stays on the phone', async () => {
  const { talk, chat, served, settled } = start('您好');
  await settled();
  dispatchEvent(new Event('pagehide'));
  talk.replymessage('在吗？');
  await settled();
  // One served message is the opening one, and the one entry in storage is '在吗？'.
  expect([served.length, localStorage.length]).toEqual([1, 1]);
  // The browser has only put it aside.
  dispatchEvent(new Event('pageshow'));
  chat.connected$.next(true);
  await settled();
  expect(served.map(({ msg }) => msg)).toEqual(['您好', '在吗？']);
});

it('a talk that is opened again while its messages are in doubt shows each once', async () => {
  const { talk, open, chat, served, settled, close } = start('您好');
  await settled();
  talk.replymessage('在吗？');
  talk.replymessage('有货吗？');
  await settled();
  // Only the last message is confirmed. '在吗？' is still in doubt when the line goes, although the
  // platform has it.
  chat.message$.next({ msgList: served.at(-1)! });
  chat.connected$.next(false);
  close();
  const { shown } = open();
  await settled();
  // The reopened talk finds the same words both on the platform's page and among what the phone
  // has kept.
  expect(shown()).toEqual(['您好', '在吗？', '有货吗？']);
});

it('words that crossed others on the way are not taken for the same ones said later and swallowed', async () => {
  const { talk, chat, serve, served, settled, loseLine } = start('您好');
  await settled();
  // On the platform this stands before '好的', but the talk hears of it only afterwards.
  const crossing = serve('样衣寄出了');
  talk.replymessage('好的');
  await settled();
  chat.message$.next({ msgList: crossing });
  // Since '样衣寄出了' the platform already lists one '好的'. Counted from there, the swallowed one is
  // the second: `hasArrived` finds 1, needs 2, and it has to go out again.
  await loseLine(() => talk.replymessage('好的'));
  expect(served.map(({ msg }) => msg)).toEqual(['您好', '样衣寄出了', '好的', '好的']);
});

it('two tabs that hold the same agree on what became of it', async () => {
  const first = start('您好');
  await first.settled();
  hasLine = false;
  for (const text of ['在吗？', '算了']) {
    first.talk.replymessage(text);
    await first.settled();
  }
  // The sorted keys follow the order of writing: '在吗？' first, then '算了'.
  const [asked, given] = Object.keys(localStorage).sort();

  TestBed.resetTestingModule();
  const second = start('您好');
  await second.settled();
  // Browsers tell the other tabs alone.
  dispatchEvent(new StorageEvent('storage', { key: asked, newValue: null }));
  // A key that is simply removed means that its message went out, so '在吗？' stays, without a state.
  // Here another value comes before the removal, which marks the message as withdrawn, and '算了'
  // disappears.
  for (const newValue of ['', null]) dispatchEvent(new StorageEvent('storage', { key: given, newValue }));
  expect(second.shown()).toEqual(['您好', '在吗？']);
});

it('who has missed more than a page begins anew with the latest one, and what never arrived is said again', async () => {
  const { talk, serve, served, settled, loseLine, shown } = start('您好');
  await settled();
  talk.replymessage('在的');
  await settled();
  await loseLine(() => {
    talk.replymessage('在吗？');
    // With more than the 20 of a page missed, the latest page no longer joins on to what is shown.
    for (let count = 1; count <= 25; count++) serve(String(count));
  });
  expect(shown().slice(-3)).toEqual(['24', '25', '在吗？']);
  // Keeping the old rows and adding to them would give 28: two from before, the 25, and '在吗？'.
  expect(shown().length).toBeLessThan(25);
  expect(served.filter(({ send_id }) => send_id === 'me').map(({ msg }) => msg)).toEqual(['在的', '在吗？']);
});

it('what a dead line has swallowed outlives the client, and no older words are taken for it', async () => {
  const first = start('您好');
  // The same words from the same user, but long before. They must not pass for the ones that are
  // swallowed below.
  first.serve('在吗？', 'me', 1, '2026-12-01 10:00:00');
  // So that nobody knows here what was said before.
  hasAnswers = false;
  await first.settled();
  await first.loseLine(() => first.talk.replymessage('在吗？'));
  expect(first.served.filter(({ msg }) => msg === '在吗？')).toHaveLength(1);

  hasAnswers = true;
  TestBed.resetTestingModule();
  const later = start('您好');
  // `start` has made a new, empty platform, so the older words have to be put there again.
  // `hasArrived` must leave them out by their time, as they lie beyond the 26 hours that it allows
  // for clocks.
  later.serve('在吗？', 'me', 1, '2026-12-01 10:00:00');
  await later.settled();
  expect(later.served.map(({ msg }) => msg)).toEqual(['您好', '在吗？', '在吗？']);
  expect(localStorage).toHaveLength(0);
});

it('what is written or arrives before the first page does not stand there twice', async () => {
  const { talk, chat, serve, settled, shown } = start('好的');
  // The page is cut from `served` only after its pause, so it already holds what comes in live
  // before that. Both ways must lead to one row.
  chat.message$.next({ msgList: serve('在吗？') });
  talk.replymessage('好的');
  chat.message$.next({ msgList: serve('谢谢') });
  await settled();
  // The first '好的' is the seller's and the last one the user's: the same words from two senders
  // are no repeat.
  expect(shown()).toEqual(['好的', '在吗？', '谢谢', '好的']);
});

it('who takes a talk over finds the words of his colleague on his own side', () => {
  const { talk } = start('您好');
  talk.begin({ conversationId: 'c', userId: 'customer' }, true);
  // Neither sender is the user 'me'. What goes to the customer counts as the user's own side,
  // whoever of the company wrote it.
  const isMine = (send_id: string, accept_id: string) => talk.isMine({ send_id, accept_id } as ChatMessage);
  expect([isMine('colleague', 'customer'), isMine('customer', 'colleague')]).toEqual([true, false]);
});

it('a new conversation is not taken for others that begin or go on meanwhile', async () => {
  const { talk, chat, serve, settled, shown } = start();
  await settled();
  // The chat service announces ids for whatever conversation they belong to. The user has said
  // nothing here yet, so the platform confirms none, and the talk must not adopt them.
  chat.conversationId$.next('other');
  chat.newAcceptId$.next('stranger');
  await pause(150);
  await settled();
  chat.message$.next({ msgList: { ...serve('别家的话', 'stranger'), conversation_id: 'other' } });
  talk.replymessage('您好');
  await settled();
  const [[sent]] = chat.sendMessage.mock.calls;
  expect(sent).toMatchObject({ conversationId: undefined, acceptServeId: 'seller' });
  // By now '您好' is served, so the platform does know 'c' for this user. The talk takes the id only
  // after asking, hence the poll.
  chat.conversationId$.next('c');
  await expect.poll(() => talk.conversationId).toBe('c');
  expect(shown()).toEqual(['您好']);
});

it('the conversation with somebody without a company is found by his own id, on whichever page', async () => {
  const { talk, settled } = start();
  // Ids tell page and row: the third page has three rows, 300 to 302, so 'customer-302' is the
  // last row of the last page.
  const row = (index: number) => ({ conversation_id: index, send_user_id: `customer-${index}` });
  const http = TestBed.inject(HttpUtil);
  vi.spyOn(http, 'getData').mockImplementation((async (path: string, { pageNum }: { pageNum: number }) =>
    succeeded(
      path === 'chat/getMyChatList'
        ? Array.from({ length: pageNum < 3 ? 20 : 3 }, (_, index) => row(pageNum * 100 + index))
        : { msgList: [] },
    )) as never);
  const found = async (userId: string) => {
    // The same `Talk` is used twice, and must not keep the id found before.
    talk.conversationId = undefined;
    talk.begin({ companyId: '0'.repeat(24), userId }, false);
    await settled();
    await talk.history.restart();
    return talk.conversationId;
  };
  expect(await found('customer-302')).toBe(302);
  // Pages from the third on always have 3 rows, so the search has to end at the first one that
  // isn't full.
  expect(await found('stranger')).toBeUndefined();
});

it('what is written before the conversation is found goes to somebody without a company himself', async () => {
  const { talk, chat, settled } = start();
  talk.begin({ userId: 'customer' }, false);
  talk.replymessage('您好');
  await settled();
  // `chat/getServer` would name 'seller'. The partner's own id shows that the message did not go
  // to a server of some company.
  expect(chat.sendMessage.mock.calls[0][0]).toMatchObject({ acceptServeId: 'customer' });
});

it('what somebody without a company was to get waits in the talk with him alone', async () => {
  const { talk, settled } = start();
  hasLine = false;
  const waiting = (userId: string) => {
    talk.begin({ userId }, false);
    return talk.news.map(({ msg }) => msg);
  };
  waiting('customer');
  talk.replymessage('给您五折');
  await settled();
  // Evaluated from left to right: first the talk with somebody else, then back to the customer,
  // whose message comes up again.
  expect([waiting('other'), waiting('customer')]).toEqual([[], ['给您五折']]);
});

it('a conversation that the company begins is known by its first message', async () => {
  const { talk, chat, serve, settled, shown } = start();
  await settled();
  chat.message$.next({ msgList: serve('您好，需要什么？') });
  expect(shown()).toEqual(['您好，需要什么？']);
  // The platform still gives no id, since the user has said nothing. It comes from the message
  // itself, whose sender is the one expected.
  expect(talk.conversationId).toBe('c');
});

it('what an earlier run has sent is not said again, and what has failed still waits for its writer', async () => {
  const first = start('您好');
  await first.settled();
  hasLine = false;
  first.talk.replymessage('太贵了');
  await first.settled();
  // '太贵了' failed before the user's eyes and waits for a tap. The next two fail unseen and may go
  // out by themselves.
  isRead = false;
  first.talk.replymessage('同意，来一百件');
  first.talk.replymessage('什么时候发货？');
  await first.settled();

  hasLine = isRead = true;
  TestBed.resetTestingModule();
  const { serve, served, settled, shown } = start('您好');
  // Plays a message that did arrive although the phone never learned of it. It must be recognised
  // and not sent again.
  serve('同意，来一百件', 'me');
  await settled();
  expect(served.map(({ msg }) => msg)).toEqual(['您好', '同意，来一百件', '什么时候发货？']);
  // '同意，来一百件' now belongs to the platform's history, so it stands above '太贵了', which was written
  // earlier.
  expect(shown()).toEqual(['您好', '同意，来一百件', '太贵了 (unsent)', '什么时候发货？']);
});

it('the same words said once more after they had failed arrive once', async () => {
  const { talk, chat, served, settled, loseLine, shown } = start('您好');
  await settled();
  hasLine = isRead = false;
  // The first ones alone.
  vi.spyOn(TestBed.inject(Pages), 'isOpen').mockReturnValueOnce(true);
  talk.replymessage('在吗？');
  talk.replymessage('在吗？');
  await settled();
  hasLine = true;
  chat.connected$.next(true);
  await settled();
  // If the failed one counted as sent, the platform would seem to lack one '在吗？' after this cut,
  // and the second would go out twice.
  await loseLine(() => undefined);
  expect(served.map(({ msg }) => msg)).toEqual(['您好', '在吗？']);
  expect(shown()).toEqual(['您好', '在吗？ (unsent)', '在吗？']);
});

it('a card that is sent again without a line still stands in the talk', async () => {
  const { talk, open, settled, close } = start('您好');
  await settled();
  hasLine = isRead = false;
  talk.replymessage('{"itemId":"1"}', ChatMsgType.PRODUCT_CARD, true);
  close();
  isRead = true;
  // The view that held the card is gone, so the new talk has to list it among its news.
  const later = open();
  await settled();
  later.talk.again(later.talk.news[0]);
  await settled();
  // Sending again fails too, and must not hide the card as its first sending did.
  expect(later.shown()).toEqual(['您好', '{"itemId":"1"} (unsent)']);
});

it('what failed in one conversation neither stands in that with a colleague nor goes there', async () => {
  const { talk, open, chat, serve, settled } = start();
  await settled();
  // The same `Talk` moves on to another conversation, and what fails from here on belongs to that
  // one.
  talk.begin({ conversationId: 'other', userId: 'colleague' }, true);
  hasLine = false;
  talk.replymessage('给您五折');
  await settled();
  // With a message from 'me' the platform names 'c' for the company's talk, which tells it apart
  // from 'other'.
  serve('您好', 'me');
  const { shown } = open();
  await settled();
  expect(shown()).toEqual(['您好']);

  // Before it is known which conversation this is.
  const later = open();
  hasLine = true;
  // Without settling first, the message can still be tapped here. It must go to the conversation
  // it was written in, not to the one on the screen.
  later.talk.again(later.talk.news[0]);
  await settled();
  expect(chat.sendMessage.mock.calls.map(([sent]) => sent)).toEqual([
    expect.objectContaining({ msg: '给您五折', conversationId: 'other', acceptServeId: 'colleague' }),
  ]);
});

it('somebody else than expected who answers first is heard once the conversation is known', async () => {
  const { talk, chat, serve, settled, shown } = start();
  await settled();
  talk.replymessage('您好');
  await settled();
  // The platform named 'seller', so a message from 'colleague' could as well belong to another
  // talk. It has to be held until 'c' is confirmed, not dropped.
  chat.message$.next({ msgList: serve('您好，需要什么？', 'colleague') });
  chat.conversationId$.next('c');
  await expect.poll(shown).toEqual(['您好', '您好，需要什么？']);
});
