/*
 * Takes one Enrolling through a purchase with faked http, dialogs and pages: read, pay, enrol
 * again from an outdated page, and read again as the platform's answer changes. The steps share
 * the service and `stored`, so each builds on those before it.
 */
import { TestBed } from '@angular/core/testing';
import type { ContentAlbum } from '../../../../api/classroom';
import { succeeded } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import type { Loaded } from '../../../shared/loading/loaded';
import { Enrolling } from './enrolling';

it('counts an album that was paid for as the reader’s before the platform does, and no longer than that', async () => {
  const stored: ContentAlbum = { albumId: 'a1', albumName: '陈列课', albumType: 2, chargeType: 2, chargeAmount: 99 };
  const http = {
    isLogin: () => true,
    doOnce: vi.fn(async () => succeeded({ payId: 'p1' })),
    // A copy, as an answer from the platform would be: later changes to `stored` show up at the
    // next read.
    getData: async () => succeeded({ ...stored }),
  };
  const change = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpUtil, useValue: http },
      { provide: Dialogs, useValue: {} },
      { provide: Pages, useValue: { mark: () => () => true, ask: async () => '' } },
    ],
  });
  const enrolling = TestBed.inject(Enrolling);
  const isHeld = async () => (await enrolling.read('a1')).data;
  expect(await isHeld()).not.toHaveProperty('isSubscribe');

  const shown = { value: () => stored, change } as unknown as Loaded<ContentAlbum>;
  await enrolling.enroll(shown);
  // enroll doesn't wait for the payment page, so the change may come after it has returned.
  await expect.poll(() => change).toHaveBeenCalledWith({ isSubscribe: true });
  // Another page still has it as it was.
  await enrolling.enroll(shown);
  expect(change).toHaveBeenCalledTimes(2);
  expect(http.doOnce).toHaveBeenCalledTimes(1);
  // `stored` has no isSubscribe yet: the true comes from the album's id in `paid`.
  expect(await isHeld()).toMatchObject({ isSubscribe: true });

  // A read that finds it set takes the album out of `paid`, and from then on the platform's false
  // counts again.
  stored.isSubscribe = 'true';
  await isHeld();
  stored.isSubscribe = false;
  expect(await isHeld()).toMatchObject({ isSubscribe: false });
});
