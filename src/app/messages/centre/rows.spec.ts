/*
 * Tests how messages and conversations become rows, and that lists show each row once while the
 * server's data moves under them. The first two tests call the row functions directly, the third
 * renders ConversationList with a faked chat and HTTP service, and the last drives a LiveList
 * against an array that plays the server.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import type { PushMessage } from '../../../api/messageserve';
import { type ApiResult, succeeded } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { ChatService } from '../../core/messages/chat.service';
import { ConversationList } from './conversation-list';
import { shownConversation } from './conversation-row';
import { LiveList } from './live-list';
import { secondType } from './message-row';

const GAP = '\u00a0\u00a0';

// Each case gives a name, the fields that differ from the plain message below, and the part of the
// row to compare. The person's resumeStatus of 0 still counts as set, and a secondType of -1 is
// raised to 0.
it.each<[string, Partial<PushMessage>, object]>([
  [
    'a plain one',
    { msgType: 5, specialMessage: '{"abbreviation":"x"}' },
    { title: '标题', text: '内容', secondType: 0 },
  ],
  [
    'a company',
    {
      specialMessage: JSON.stringify({
        abbreviation: '悦木',
        companyType: '3',
        logoPath: 'a.png',
        infoName: '找',
        secondType: 11,
      }),
    },
    { title: '悦木', text: `零售商${GAP}找`, picture: 'a.png', secondType: 11 },
  ],
  [
    'a person who looks for work',
    {
      specialMessage:
        '{"resumeStatus":0,"personName":"李想","companyType":8,"desiredPosition":"陈列师","secondType":-1}',
    },
    { title: '人才推荐', text: `精英人才${GAP}李想${GAP}陈列师`, secondType: 0 },
  ],
  ['one that cannot be read', { specialMessage: '{' }, { title: '标题', text: '内容', secondType: 0 }],
])('a recommendation: %s', (_, message, row) => {
  // Type 3 isn't among the plain types, so specialMessage is read unless a case sets a type of its
  // own, as the first does with 5.
  const plain = { msgType: 3, messageTitle: '标题', messageContent: '内容' } as PushMessage;
  expect(secondType({ ...plain, ...message })).toMatchObject(row);
});

it('a conversation tells the hour of today, else the day, and names what is no text', () => {
  // Months count from 0, so this is 5 March, 20:00. The second time below is only 23 hours earlier
  // but on another day, and therefore shows its date.
  const now = new Date(2027, 2, 5, 20);
  const row = { conversation_id: 'c', unread_num: 0, overView_msg: '{"itemId":"1"}' };
  expect(shownConversation({ ...row, refresh_time: '2027-03-05 09:05:00', msg_type: 5 }, now)).toMatchObject({
    refresh_time: '09:05',
    overView_msg: '[商品]',
  });
  expect(shownConversation({ ...row, refresh_time: '2027-03-04 21:00:00' }, now).refresh_time).toBe('2027-03-04');
});

it('a conversation stands in the list once, although its id comes as a number there and as a text here', async () => {
  // Never reports an intersection, so nothing that waits for one runs here.
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      readonly observe = vi.fn();
      readonly unobserve = vi.fn();
      readonly disconnect = vi.fn();
    },
  );
  const serverChatList$ = new Subject<object[]>();
  const chat = { serverChatList$, turnedOver$: new Subject(), connected$: new Subject() };
  const talk = { conversation_id: 7, send_companyName: '锦衣坊', unread_num: 0 };
  const http = { getUserAccess: () => ({ userId: 'u1' }), getData: async () => succeeded([talk]) };
  TestBed.configureTestingModule({
    providers: [
      { provide: ChatService, useValue: chat },
      { provide: HttpUtil, useValue: http },
    ],
  });
  const list = TestBed.createComponent(ConversationList);
  await list.whenStable();
  // The same conversation with its id as text and one unread message: it has to replace the row
  // with the number 7, not join it.
  serverChatList$.next([{ ...talk, conversation_id: '7', unread_num: 1 }]);
  list.detectChanges();
  expect(list.nativeElement.querySelectorAll('.row')).toHaveLength(1);
  expect(list.nativeElement.querySelector('.badge').textContent).toBe('1');
});

it('a list whose rows come and go shows each of them once, and all of them', async () => {
  let served = Array.from({ length: 25 }, (_, index) => index);
  const ask = async (page: number, size: number): Promise<ApiResult<number[]>> =>
    succeeded(served.slice((page - 1) * size, page * size));
  // The constructor injects services, hence the injection context.
  const list = TestBed.runInInjectionContext(() => new LiveList<number>(10, ask, (row) => row));
  await list.restart();
  // Two are deleted, one moves up from a page that isn't here yet, and one is new.
  served = [99, 22, ...served.filter((row) => ![3, 4, 22].includes(row))];
  list.remove((row) => [3, 4].includes(row));
  // Each call puts its rows on top, so 22 goes first and 99 last to match the served order 99, 22,
  // 0, 1, 2, 5.
  list.put([22]);
  list.put([99]);
  // The limit makes a list that never ends fail the comparison instead of hanging the test.
  for (let tries = 0; !list.ended && tries < 9; tries++) await list.next();
  // Compares order as well as content, so a row that is missing, doubled or misplaced fails.
  expect(list.rows).toEqual(served);
});
