/*
 * Checks the hand-written RSA against Node's own crypto in both directions, so that a mistake made
 * alike in `encrypt` and `decrypt` can't hide. Each test makes fresh keys of 1024 bits, which are
 * 128 bytes. The later tests cover other spellings of keys and texts, and input that these keys
 * can't read.
 */
import { constants, createPrivateKey, createPublicKey, privateDecrypt, publicEncrypt } from 'node:crypto';
import { decrypt, type DeviceKeys, encrypt, makeDeviceKeys } from './device-keys';

/**
 * Hexadecimal parts come without leading zeros, so one of odd length gets a zero in front;
 * `Buffer` would drop the last half byte otherwise.
 */
const part = (hex: string) =>
  Buffer.from(hex.padStart(hex.length + (hex.length % 2), '0'), 'hex').toString('base64url');
const jwkOf = (keys: DeviceKeys) => ({
  kty: 'RSA',
  n: part(keys.modulus),
  e: part(keys.exponent),
  d: part(keys.privateExponent),
  p: part(keys.p),
  q: part(keys.q),
  dp: part(keys.dModP),
  dq: part(keys.dModQ),
  qi: part(keys.coeff),
});

it('understands what others encrypt, and is understood', async () => {
  const keys = await makeDeviceKeys(1024);
  const jwk = jwkOf(keys);
  // Three bytes for each character make 117, just what the key takes: 128 less 11 for the padding.
  const longest = '密'.repeat(39);

  const { kty, n, e } = jwk;
  const publicKey = createPublicKey({ key: { kty, n, e }, format: 'jwk' });
  for (const text of ['', 'token-1', longest]) {
    const padding = constants.RSA_PKCS1_PADDING;
    const cipher = publicEncrypt({ key: publicKey, padding }, Buffer.from(text)).toString('hex');
    // The platform may leave leading zeros out.
    expect(decrypt(cipher.replace(/^0+/, ''), keys)).toBe(text);
  }

  const privateKey = createPrivateKey({ key: jwk, format: 'jwk' });
  // Without padding Node returns the bare block, so the marks that `encrypt` sets can be looked
  // at.
  const padding = constants.RSA_NO_PADDING;
  const block = privateDecrypt({ key: privateKey, padding }, Buffer.from(encrypt(longest, keys), 'hex'));
  expect(block.subarray(0, 2).toString('hex')).toBe('0002');
  // The first zero after the two leading bytes ends the filling: 128 - 1 - 117 = 10, which leaves
  // eight filling bytes at 2 to 9. A zero among those would show up here as a smaller index.
  expect(block.indexOf(0, 2)).toBe(128 - 1 - Buffer.byteLength(longest));
  expect(block.subarray(-Buffer.byteLength(longest)).toString()).toBe(longest);
  expect(() => encrypt(`${longest}a`, keys)).toThrow();
});

it('takes keys and texts as any library writes them', async () => {
  const keys = await makeDeviceKeys(1024);
  const { modulus, exponent } = keys;
  for (const key of [
    { modulus: `00${modulus}`, exponent: `0${exponent}` },
    { modulus: modulus.toUpperCase(), exponent },
  ]) {
    const cipher = encrypt('token', key);
    // The cipher has 256 digits for 128 bytes, however the modulus is written.
    expect([cipher.length, decrypt(cipher.toUpperCase(), keys)]).toEqual([256, 'token']);
  }
});

it('gives nothing for what was encrypted for other keys', async () => {
  const [own, other] = await Promise.all([makeDeviceKeys(1024), makeDeviceKeys(1024)]);
  expect(decrypt(encrypt('token', other), own)).toBe('');
  expect(decrypt('not a number', own)).toBe('');
});
