/*
 * Checks signed addresses against a signature computed with Node's own HMAC, so that two separate
 * implementations have to agree, and checks how parameters are appended.
 */
import { createHmac } from 'node:crypto';
import { addQuery, signedAddress } from './signed-address';

const access = {
  accessKeyId: 'STS.id',
  accessKeySecret: 'secret',
  securityToken: 'to+ken',
  bucketName: 'goods',
  endPoint: 'store.example',
};
const signed = (text: string) => createHmac('sha1', 'secret').update(text).digest('base64');

it('signs the key with everything that the store takes into account', () => {
  // The space, the Chinese letters and the plus matter: the signature covers them raw, while the
  // address carries them encoded.
  const address = new URL(signedAddress('2/红 裙.jpg', access, 1700, 'image/resize,w_360'));
  expect(address.origin).toBe('https://goods.store.example');
  expect(decodeURIComponent(address.pathname)).toBe('/2/红 裙.jpg');
  expect(Object.fromEntries(address.searchParams)).toEqual({
    OSSAccessKeyId: 'STS.id',
    Expires: '1700',
    'security-token': 'to+ken',
    'x-oss-process': 'image/resize,w_360',
    Signature: signed('GET\n\n\n1700\n/goods/2/红 裙.jpg?security-token=to+ken&x-oss-process=image/resize,w_360'),
  });
});

it('puts keys directly below an address that is the bucket’s own', () => {
  // An endpoint with a path counts as the bucket's own address, so `goods` isn't put before the
  // host. The key loses its leading slash, or two would meet.
  const address = signedAddress('/a.jpg', { ...access, endPoint: 'http://localhost:81/files' }, 1700);
  expect(address).toMatch(/^http:\/\/localhost:81\/files\/a\.jpg\?/);
});

it('adds a parameter to addresses with and without a query', () => {
  expect(addQuery('a.jpg', 't', 1)).toBe('a.jpg?t=1');
  expect(addQuery('a.jpg?b=2', 't', 1)).toBe('a.jpg?b=2&t=1');
});
