/*
 * Runs the three sign-in pages with the platform's replies, navigation and dialogs replaced, and
 * checks what they leave in the browser's storage and how they are left. Each table row sets up
 * the storage, open creates the page for a given user, and the page's own submit method does the
 * rest. Classes that aren't replaced run for real, so the expectations cover them too.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { UserAccess } from '../../../api/user';
import { succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { Pages } from '../../core/pages';
import { SecurityService } from '../../core/session/security.service';
import { StorageHelper } from '../../core/storage-helper';
import LoginPage from './login.page';
import MsgLoginPage from './msg-login.page';
import RecoverPasswordPage from './recover-password.page';

const pages = { isOpen: () => true, back: vi.fn(), beginWith: vi.fn() };

/** The page in the moment before its request, which this user answers. */
function open<Page>(page: Type<Page>, user: Partial<UserAccess>, from?: string) {
  // One reply serves all three ways to sign in, so a test only has to say what is special about
  // its user.
  const reply = async () => succeeded({ userId: 'u1', ...user });
  const security = { loginByPasswd: reply, loginByVerifyCode: reply, changePasswdByVerify: reply };
  TestBed.configureTestingModule({
    providers: [
      { provide: SecurityService, useValue: security },
      { provide: StorageHelper, useValue: { setItem: async () => undefined } },
      { provide: Pages, useValue: pages },
      { provide: Dialogs, useValue: { showToast: async () => undefined, covered: (work: () => unknown) => work() } },
    ],
  });
  const fixture = TestBed.createComponent(page);
  // Set before the first change detection, so the page has its origin from the start.
  if (from) fixture.componentRef.setInput('from', from);
  fixture.detectChanges();
  // Ticks the consent, as the sign-in pages ask for it. A page without such a box is left as it
  // is.
  fixture.nativeElement.querySelector('[role=checkbox]')?.click();
  return fixture.componentInstance;
}

/**
 * Joins the kind of company and the spot goods flag. A missing entry becomes an empty piece, so no
 * kind with spot goods reads ',Y'.
 */
const identity = () => [localStorage.getItem('tempCompanyType'), localStorage.getItem('isSpotGoods')].join();

// Storage outlives a test, and calls add up on the mocks that all tests share. The checks for
// exactly one call rely on this clearing.
beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
  vi.clearAllMocks();
});

describe('after a sign-in by password', () => {
  // Rows one and two differ only in the choice of an identity: with a company, a fresh choice
  // spares the cart its reload. Rows three and four differ only in the sign-out elsewhere, which
  // ends a choice that a user without a company would otherwise keep. The last row doesn't come
  // from the cart and so leaves no note for it.
  it.each`
    from           | companyId | choseIdentity | signedOut | reloadsCart | choiceIsOver
    ${'orderCard'} | ${'c1'}   | ${false}      | ${false}  | ${true}     | ${true}
    ${'orderCard'} | ${'c1'}   | ${true}       | ${false}  | ${false}    | ${true}
    ${'orderCard'} | ${''}     | ${true}       | ${false}  | ${true}     | ${false}
    ${'orderCard'} | ${''}     | ${true}       | ${true}   | ${true}     | ${true}
    ${''}          | ${'c1'}   | ${false}      | ${false}  | ${false}    | ${true}
  `(
    'from "$from", company "$companyId", identity just chosen: $choseIdentity, signed out elsewhere: $signedOut',
    async ({ from, companyId, choseIdentity, signedOut, reloadsCart, choiceIsOver }) => {
      if (choseIdentity) sessionStorage.setItem('comeFromChoiceIdentityPage', '1');
      if (signedOut) sessionStorage.setItem('multi_terminal_login_hint', 'Y');
      await open(LoginPage, { companyId, companyType: 1 }, from).goLoginByPasswd();
      expect(sessionStorage.getItem('isNeedReloadOrderCarData')).toBe(reloadsCart ? 'Y' : null);
      expect(sessionStorage.getItem('comeFromChoiceIdentityPage')).toBe(choiceIsOver ? null : '1');
      expect(pages.back).toHaveBeenCalledOnce();
    },
  );
});

describe('after a sign-in by SMS code', () => {
  // The storage starts as '2,N' in each row. ',Y' means that the identity was reset, while '1,N'
  // shows that a company replaces the kind and leaves the spot goods flag alone.
  it.each<[string, Partial<UserAccess>, boolean, string]>([
    ['a new user keeps the identity just chosen', { isNew: true }, true, '2,N'],
    ['any other new user has none', { isNew: true }, false, ',Y'],
    ['nor has a known one without a company', { companyType: 2 }, true, ',Y'],
    ['a company keeps its kind of home page', { companyType: 1, companyId: 'c1' }, false, '1,N'],
  ])('%s', async (_, user, choseIdentity, expected) => {
    localStorage.setItem('tempCompanyType', '2');
    localStorage.setItem('isSpotGoods', 'N');
    if (choseIdentity) sessionStorage.setItem('comeFromChoiceIdentityPage', '1');
    // Not awaited: the poll below watches the storage until the identity is as expected, whatever
    // the page still does after that.
    void open(MsgLoginPage, user).goMsglogin();
    await expect.poll(() => identity()).toBe(expected);
  });
});

describe('after a new password', () => {
  // The third column is the spot goods flag beforehand. Both retailers end with '2,Y': the one who
  // had 'N' begins at a new page because his flag changed, the one who had 'Y' just goes back.
  it.each<[string, Partial<UserAccess>, string, string, 'back' | 'beginWith']>([
    ['a studio leaves the spot goods', { companyType: 2, companyId: 'c1' }, 'Y', '2,N', 'beginWith'],
    ['a retailer comes to them', { companyType: 3, companyId: 'c1' }, 'N', '2,Y', 'beginWith'],
    ['a retailer who had them goes on', { companyType: 3, companyId: 'c1' }, 'Y', '2,Y', 'back'],
    ['somebody without a company starts at home', {}, 'Y', ',Y', 'beginWith'],
  ])('%s', async (_, user, before, expected, way) => {
    localStorage.setItem('tempCompanyType', '2');
    localStorage.setItem('isSpotGoods', before);
    await open(RecoverPasswordPage, user).goChangePasswdByVerify();
    expect(identity()).toBe(expected);
    expect(pages[way]).toHaveBeenCalledOnce();
  });
});
