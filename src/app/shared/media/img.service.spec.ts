/*
 * Checks how stored pictures get signed addresses, and how long an address is given out again
 * before it is signed anew. The first tests set the clock and the credentials by hand, with a stub
 * in place of the security service. The last one gets its credentials through a fake platform,
 * whose store is two hours ahead of the phone.
 */
import { TestBed } from '@angular/core/testing';
import { settings } from '../../../settings/settings';
import { SecurityService } from '../../core/session/security.service';
import { FakePlatform, started, success } from '../../core/testing/fake-platform';
import { ImgService } from './img.service';

const hour = 3_600_000;
/**
 * Falls on a half hour, to which the service rounds up: signed at this moment, a short address
 * ends at exactly start + 1 h and a long one at start + 48 h.
 */
const start = Date.UTC(2027, 0, 1);
const credentials = (accessKeyId: string, expiration: number) => ({
  accessKeyId,
  accessKeySecret: 'secret',
  securityToken: 'token',
  bucketName: 'goods',
  endPoint: 'store.example',
  expiration,
});

describe('display addresses', () => {
  let access: ReturnType<typeof credentials> | undefined;
  let images: ImgService;
  const query = (address: string) => Object.fromEntries(new URL(address).searchParams);

  beforeEach(() => {
    vi.useFakeTimers({ now: start });
    access = credentials('first', start + 2 * hour);
    // Reads the variable at each call, so a test changes or removes the credentials by assigning
    // it.
    const security = { getCacheOSSReadAccess: () => access, getOSSReadAccessSignatureTimer: async () => !!access };
    TestBed.configureTestingModule({ providers: [{ provide: SecurityService, useValue: security }] });
    images = TestBed.inject(ImgService);
  });
  afterEach(() => vi.useRealTimers());

  it.each([
    '',
    'https://elsewhere.example/a.jpg',
    'assets/icon/a.png',
    '/assets/icon/a.png',
    'blob:http://localhost/1',
    'data:image/png;base64,AAAA',
    'goods/a.jpg?OSSAccessKeyId=1',
  ])('leaves "%s" as it is', (address) => expect(images.getOSSURLSignature(address)).toBe(address));

  it('signs keys, also those below the picture server’s address', () => {
    const address = images.getOSSURLSignature('2/a.jpg');
    expect(address).toMatch(/^https:\/\/goods\.store\.example\/2\/a\.jpg\?/);
    // Both spellings come down to the same key, so this call finds the address that the first one
    // kept.
    expect(images.getOSSURLSignature(`${settings.imgBaseUrl}2/a.jpg`)).toBe(address);
  });

  it('keeps an address for each file, width and time', () => {
    const addresses = [
      images.getOSSURLSignature('1/a.jpg'),
      images.getOSSURLSignature('2/a.jpg'),
      images.getOSSURLSignature('1/a.jpg', { width: 240 }),
      images.getOSSURLSignature('1/a.jpg', { longLived: true }),
    ];
    expect(new Set(addresses).size).toBe(4);
    expect(query(addresses[2])['x-oss-process']).toBe('image/resize,w_240');
    expect(Number(query(addresses[3])['Expires'])).toBe(start / 1000 + 172_800);
    vi.setSystemTime(start + hour / 2);
    // The address ends at start + 1 h, so after half an hour it is still the kept one; signing
    // anew would give a later end.
    expect(images.getOSSURLSignature('1/a.jpg')).toBe(addresses[0]);
  });

  it('signs anew when the address has run out, or the credentials that it was signed with', () => {
    const first = images.getOSSURLSignature('a.jpg', { longLived: true });
    const short = images.getOSSURLSignature('a.jpg');
    vi.setSystemTime(start + hour);
    expect(images.getOSSURLSignature('a.jpg')).not.toBe(short);

    access = credentials('second', start + 4 * hour);
    // The old credentials hold until start + 2 h, so at start + 1 h the new ones don't replace the
    // address yet.
    expect(images.getOSSURLSignature('a.jpg', { longLived: true })).toBe(first);
    vi.setSystemTime(start + 3 * hour);
    // At start + 3 h the old credentials are over, which ends the address although its own time
    // runs for two days.
    expect(query(images.getOSSURLSignature('a.jpg', { longLived: true }))['OSSAccessKeyId']).toBe('second');
  });

  it('gives the bare key while there are no credentials, and nothing to ask for', async () => {
    access = undefined;
    expect(images.getOSSURLSignature('a.jpg')).toBe('a.jpg');
    expect(await images.displayAddress('1/a.jpg')).toBe('');
  });
});

it('an address holds for the store although this phone’s clock is two hours behind, and so does the next', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: start });
  const read = 'filemanage/ossfile/getreadaccess';
  const storeTime = () => Date.now() + 2 * hour;
  const access = () => ({ ...credentials('id', 0), expiration: new Date(storeTime() + hour).toISOString() });
  const platform = new FakePlatform({ [read]: () => success(access()) });
  await started();
  const images = TestBed.inject(ImgService);
  for (const asked of [1, 2]) {
    const { searchParams } = new URL(await images.displayAddress('a.jpg'));
    expect(platform.count(read)).toBe(asked);
    // In the first round the store's clock shows start + 2 h: an hour counted from the phone's
    // clock, start + 1 h, would be over there already.
    expect(Number(searchParams.get('Expires')) * 1000).toBeGreaterThan(storeTime());
    vi.setSystemTime(Date.now() + hour);
  }
  vi.useRealTimers();
  vi.unstubAllGlobals();
});
