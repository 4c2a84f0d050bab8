/*
 * Drives `StoredRegistration` against a platform kept in memory, mainly to see what is sent after
 * double taps and lost answers. `start` shares one user record between the fake calls and collects
 * in `sent` what goes out. `OnceOnly` is the app's own, so whether something is sent again is
 * decided by real code.
 */
import { FormGroup } from '@angular/forms';
import { TestBed } from '@angular/core/testing';
import type { UserAccess } from '../../../../api/user';
import { type ApiResult, failed, succeeded } from '../../../core/api-result';
import { EventBus } from '../../../core/event-bus';
import { HttpUtil } from '../../../core/http-util';
import { Identity } from '../../../core/identity';
import { type Comparison, type Look, OnceOnly } from '../../../core/requests/once-only';
import { field } from '../../../shared/forms/field';
import type { Registration } from './registration';
import { StoredRegistration } from './stored-registration';

/** A new company's form, and the platform: `answers` tells what becomes of each draft, in turn. */
function start(...answers: ApiResult<unknown>[]) {
  const once = new OnceOnly();
  let user: Partial<UserAccess> = { userId: 'u1', companyId: '0'.repeat(24) };
  const sent: unknown[] = [];
  const http = {
    viewer: () => 'u1',
    getUserAccess: () => user,
    patchUserAccess: (_: string, change: object) => (user = { ...user, ...change }),
    // Each refresh names the company c1, as if a draft had arrived whatever its answer was.
    refreshUserAccess: async () => succeeded((user = { ...user, companyId: 'c1' })),
    doOnce: (path: string, payload: object, look: Look<unknown> | Comparison<object, object, unknown>) => {
      const send = async () => {
        sent.push(path === 'company/companyinfo/cancelexaminecompany' ? 'taken back' : payload);
        // Once the given answers are used up, whatever is sent succeeds with an empty record.
        return answers.shift() ?? succeeded({});
      };
      // Drafts and the taking back pass a function to look with; a first submission passes an
      // object that compares contents.
      return typeof look === 'function' ? once.do(path, send, look) : once.write(payload, send, look);
    },
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpUtil, useValue: http },
      { provide: Identity, useValue: { companyType: '1' } },
      { provide: EventBus, useValue: { publish: () => undefined } },
    ],
  });
  const name = field('', '请先填写企业全称');
  const registration = {
    form: new FormGroup({ companyName: name }),
    name,
    nameless: '没有名称',
    load: async () => succeeded({ companyName: '旧名称', brandId: 'b1' }),
    ids: { brandId: '' },
    payload: () => ({ companyName: name.value }),
    companyType: '1',
    refusedBy: 'message',
  } as unknown as Registration;
  const stored = TestBed.runInInjectionContext(() => new StoredRegistration(() => registration));
  // Setting a value leaves a control pristine, and `isUnsaved` needs a dirty form.
  const type = (text: string) => (name.setValue(text), name.markAsDirty());
  return { stored, sent, type, registration, http };
}

it('submits the company that the draft before has begun, although both were tapped at once', async () => {
  const { stored, sent, type } = start(succeeded({ companyId: 'c1', brandId: 'b1' }));
  // Refused before anything is sent, so the one prepared answer is still there for the next draft.
  expect(await stored.saveDraft()).toBe('没有名称');
  type('新名称');
  expect(await Promise.all([stored.saveDraft(), stored.submit()])).toEqual([undefined, undefined]);
  // The second save waits its turn and so carries both ids from the first answer. As that answer
  // held more than the company's id, nothing is loaded in between.
  expect(sent).toEqual([
    { companyId: '', brandId: '', companyName: '新名称' },
    { companyId: 'c1', brandId: 'b1', companyName: '新名称' },
  ]);
});

it('finds the company that its first draft has begun although the answer was lost', async () => {
  const { stored, sent, type } = start(failed(), failed({ errorMessage: '详情', message: '名称已被注册' }));
  type('新名称');
  expect(await stored.saveDraft()).toBeUndefined();
  expect(await stored.saveDraft()).toBe('名称已被注册');
  // The look found only the company's id, so the second draft loads the record first and gets b1
  // from there.
  expect(sent[1]).toEqual({ companyId: 'c1', brandId: 'b1', companyName: '新名称' });
});

it('doesn’t take a change for handed in because its company waited already', async () => {
  const { stored, http, type } = start(failed(), succeeded({}));
  http.patchUserAccess('u1', { companyId: 'c1', companyState: 2 });
  type('新名称');
  await stored.load();
  // The state was 2 before and is 2 afterwards, which is no proof of arrival, so the failure is
  // told.
  expect(await stored.submit()).toBe('网络异常，请重新尝试');
  expect(await stored.submit()).toBeUndefined();
  // The number 2 was put in above; the text '2' shows that the successful submission has written
  // the state.
  expect(http.getUserAccess()?.companyState).toBe('2');
});

const corrected = { companyId: 'c1', brandId: 'b1', companyName: '新' };

it.each([
  { state: 'waits', companyState: 2, typed: '旧', then: [] },
  { state: 'waits', companyState: 2, typed: '新', then: ['taken back', corrected] },
  { state: 'is being reviewed', companyState: 3, typed: '旧', then: [] },
  { state: 'is approved', companyState: 5, typed: '旧', then: [] },
  { state: 'is approved', companyState: 5, typed: '新', then: [corrected] },
])('after a lost answer, a registration that $state goes out again as $then', async ({ companyState, typed, then }) => {
  const { stored, http, sent, type } = start(failed());
  http.patchUserAccess('u1', { companyId: 'c1', companyState: 1 });
  await stored.load();
  type('旧');
  // It arrives, but neither the answer nor the look gets through.
  const lost = [false, true];
  // The first refresh gets through, the second fails, and later ones succeed because `shift` on an
  // empty list gives undefined.
  http.refreshUserAccess = async () => (lost.shift() ? failed() : succeeded(http.getUserAccess())) as never;
  expect(await stored.submit()).toBe('网络异常，可能已经提交成功，请稍后再试');
  http.patchUserAccess('u1', { companyState });
  type(typed);
  expect(await stored.submit()).toBeUndefined();
  // Leaves out the submission whose answer was lost. The same text isn't sent again; a changed one
  // is, after being taken back if it still waits.
  expect(sent.slice(1)).toEqual(then);
  // The form is still dirty, so this rests on the noted contents, which `payload` renews even when
  // nothing goes out.
  expect(stored.isUnsaved).toBe(false);
});

it('saves nothing over a registration that could not be read', async () => {
  const { stored, sent, type, registration } = start(failed());
  // The reply succeeds, but a number in place of a class list makes filling the form throw, which
  // `ask` turns into a problem.
  registration.load = async () => succeeded({ goodsClass: { 女装: 1 } } as object);
  type('新名称');
  await stored.saveDraft();
  // Twice, because a failed load isn't remembered as done: each save tries it again and stops
  // there.
  for (let tries = 0; tries < 2; tries++) expect(await stored.saveDraft()).toBe('网络异常，请重新尝试');
  expect(stored.failed()).toBe(true);
  expect(sent).toHaveLength(1);
});
