/*
 * Checks what a tap on a heart or a follow button sends, and which state it gives back to be
 * shown. The service runs against a replaced server, sign-in and dialog, so a test decides how
 * each of them answers. The state returned has to stay as it was whenever the change doesn't go
 * through.
 */
import { TestBed } from '@angular/core/testing';
import { type ApiResult, failed, succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { CollectAndFollow } from './collect-and-follow';

const studio = { caredId: 's1', caredType: 2, caredName: '青禾', caredDesc: '', caredPicture: 'a.png' };

/**
 * The defaults make the smooth case: the server accepts, the user is signed in, and a question is
 * answered with 'yes'.
 */
function start(answer: (path: string) => ApiResult<unknown> = () => succeeded(null), signedIn = true, role = 'yes') {
  // Naming `params` gives the recorded calls a typed second argument; `void` merely uses it.
  const getData = vi.fn(async (path: string, params: object) => (void params, answer(path)));
  const showToast = vi.fn();
  const http = { getData, loginAlert: () => signedIn, getUserAccess: () => ({ userId: 'u1' }) };
  const dialogs = { showToast, alert: async () => ({ onDidDismiss: async () => ({ role }) }) };
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpUtil, useValue: http },
      { provide: Dialogs, useValue: dialogs },
    ],
  });
  return { service: TestBed.inject(CollectAndFollow), getData, showToast };
}

it('collects goods once for a double tap, without the signature of their picture', async () => {
  const { service, getData } = start();
  const coat = { itemId: 'i1', companyId: 'c1', productName: '大衣', briefPath: 'coat.jpg?Expires=1', isCollection: 0 };
  // Both taps start before the first answer is in. The first gives the new state, the second the
  // old one, and the list of calls below must have exactly one entry.
  expect(await Promise.all([service.tapHeart(coat), service.tapHeart(coat)])).toEqual([true, false]);
  expect(getData.mock.calls).toMatchObject([
    [
      'commons/collection/docollection',
      { userId: 'u1', beColId: 'i1', collectionState: '1', remarks: { picturePath: 'coat.jpg' } },
    ],
  ]);
  // The state comes as 0 in one place and as true in another, and both must be understood. Goods
  // already collected are let go with '0'.
  expect(await service.tapHeart({ ...coat, isCollection: true })).toBe(false);
  expect(getData.mock.lastCall).toMatchObject([expect.anything(), { collectionState: '0' }]);
});

it('leaves things as they are when signed out, refused or not agreed', async () => {
  const goods = { itemId: 'i1' };
  expect(await start(undefined, false).service.tapHeart(goods)).toBe(false);
  // The providers can't be configured anew once the service has been injected, so each further
  // `start` needs a reset before it.
  TestBed.resetTestingModule();

  const refused = start(() => failed({ errorMessage: '不能关注自己' }));
  expect(await refused.service.tapHeart(goods)).toBe(false);
  expect(await refused.service.tapFollow(studio, false)).toBe(false);
  expect(refused.showToast).toHaveBeenLastCalledWith('不能关注自己');
  TestBed.resetTestingModule();

  // A studio that is followed already stays so when the question is cancelled, and no request may
  // go out.
  const kept = start(undefined, true, 'cancel');
  expect(await kept.service.tapFollow(studio, true)).toBe(true);
  expect(kept.getData).not.toHaveBeenCalled();
});

it("hands the company's name over only when it starts to follow", async () => {
  const { service, getData, showToast } = start();
  expect(await service.tapFollow(studio, false)).toBe(true);
  // `toEqual` allows no further defined fields. So the second call below also proves that name,
  // description and picture are left out when the user stops following.
  expect(getData.mock.lastCall![1]).toEqual({ userId: 'u1', concernState: 1, ...studio });
  expect(showToast).toHaveBeenLastCalledWith('已经关注成功，可以在动态中,查看她的动态');
  expect(await service.tapFollow(studio, true)).toBe(false);
  expect(getData.mock.lastCall![1]).toEqual({ userId: 'u1', caredId: 's1', caredType: 2, concernState: 0 });
});
