/*
 * Checks where a wish to chat leads, depending on who is signed in: to the login page, to the chat
 * page or to a toast that refuses. Spies take the place of page changes and toasts, and the tests
 * compare what these were called with.
 */
import { TestBed } from '@angular/core/testing';
import type { UserAccess } from '../../../api/user';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { FakePlatform, started } from '../../core/testing/fake-platform';
import { type ChatOptions, OpenChat } from './open-chat';

afterEach(async () => {
  // Comes before the stubs are removed, so that whatever it waits for still finds them.
  await started();
  vi.unstubAllGlobals();
});

const shop = { userId: 'u1', companyId: 'shop', companyType: 3 };
const seller = { companyId: 'seller', companyName: '锦衣坊', logoPath: 'logo.png', brandDesc: '…' };
/**
 * What the chat page gets of `seller`: `logoPath` turns into `companyLogo`, and `brandDesc` is
 * dropped.
 */
const chatData = { companyId: 'seller', companyName: '锦衣坊', companyLogo: 'logo.png' };

it.each<[string, UserAccess | null, ChatOptions, unknown[]]>([
  ['a visitor', null, {}, ['/security/login']],
  ['a shop', shop, { only: 'others' }, ['/message/WebChatPage', { chatData }]],
  ['a colleague', { ...shop, companyId: 'seller' }, { only: 'others' }, ['自己不能跟自己对话哦']],
  ['an individual', { userId: 'u1', companyType: '8' }, { only: 'companies' }, ['您不能留言']],
])('%s who wants to talk to a company', async (_, user, options, result) => {
  new FakePlatform();
  if (user) TestBed.inject(HttpUtil).setUserAccess(user);
  // One spy serves both pages and toasts, so the comparison of all its calls also proves that a
  // refusal opens no page and a chat shows no toast.
  const seen = vi.fn(async () => undefined);
  vi.spyOn(TestBed.inject(Pages), 'open').mockImplementation(seen);
  vi.spyOn(TestBed.inject(Dialogs), 'showToast').mockImplementation(seen);
  await TestBed.inject(OpenChat).openChat(seller, options);
  expect(seen.mock.calls).toEqual([result]);
});

it('somebody without a company is written to himself', async () => {
  new FakePlatform();
  TestBed.inject(HttpUtil).setUserAccess(shop);
  const open = vi.spyOn(TestBed.inject(Pages), 'open').mockResolvedValue();
  await TestBed.inject(OpenChat).openChat({ companyId: '000000000000000000000000', userId: 'buyer' });
  // The company's id isn't handed on here; the user's id alone names the partner.
  expect(open).toHaveBeenCalledWith('/message/WebChatPage', { chatData: { userId: 'buyer' } });
});
