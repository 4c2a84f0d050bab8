import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BelongType } from '../../core/constants';
import { SecurityService } from '../../core/session/security.service';
import { SignedInUser } from '../../core/session/signed-in-user';
import { ObjectStore } from './object-store';

afterEach(() => vi.unstubAllGlobals());

it('keeps the leave to send files for the one who got it', async () => {
  const viewer = signal('');
  const fetch = vi.fn(async () => Response.json({ flag: true, data: { expire: Date.now() / 1000 + 3600 } }));
  vi.stubGlobal('fetch', fetch);
  TestBed.configureTestingModule({
    providers: [
      { provide: SecurityService, useValue: { checkAppTokenAndTokenNeedRefresh: async () => undefined } },
      { provide: SignedInUser, useValue: { viewer } },
    ],
  });
  const store = TestBed.inject(ObjectStore);
  const askedBy: string[] = [];
  for (const user of ['shop', 'shop', 'brand']) {
    viewer.set(user);
    fetch.mockClear();
    expect(await store.getOSSUploadAccessSignature({ belongType: BelongType.Product })).toBe(true);
    if (fetch.mock.calls.length) askedBy.push(user);
  }
  expect(askedBy).toEqual(['shop', 'brand']);
});
