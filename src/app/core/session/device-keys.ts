import type { jsbn } from 'node-forge';

/** A public key as the platform sends and takes it: hexadecimal texts. */
export interface PublicKey {
  modulus: string;
  exponent: string;
}

/** The device's own key pair, each part as hexadecimal text. */
export interface DeviceKeys extends PublicKey {
  privateExponent: string;
  p: string;
  q: string;
  dModP: string;
  dModQ: string;
  coeff: string;
}

export async function makeDeviceKeys(bits: number): Promise<DeviceKeys> {
  const { n, e, d, p, q, dP, dQ, qInv } = await (crypto.subtle ? makeInBrowser(bits) : makeInScript(bits));
  return { modulus: n, exponent: e, privateExponent: d, p, q, dModP: dP, dModQ: dQ, coeff: qInv };
}

type Part = 'n' | 'e' | 'd' | 'p' | 'q' | 'dP' | 'dQ' | 'qInv';

async function makeInBrowser(bits: number): Promise<Record<Part, string>> {
  const kind = { name: 'RSASSA-PKCS1-v1_5', hash: 'SHA-256' };
  const size = { modulusLength: bits, publicExponent: new Uint8Array([1, 0, 1]) };
  const pair = await crypto.subtle.generateKey({ ...kind, ...size }, true, ['sign', 'verify']);
  const { n, e, d, p, q, dp, dq, qi } = await crypto.subtle.exportKey('jwk', pair.privateKey);
  const hex = (part?: string) =>
    [...atob(part!.replaceAll('-', '+').replaceAll('_', '/'))]
      .map((byte) => byte.charCodeAt(0).toString(16).padStart(2, '0'))
      .join('')
      .replace(/^0+/, '');
  return { n: hex(n), e: hex(e), d: hex(d), p: hex(p), q: hex(q), dP: hex(dp), dQ: hex(dq), qInv: hex(qi) };
}

/** Pages served without encryption have no keys from the browser. */
async function makeInScript(bits: number): Promise<Record<Part, string>> {
  await import('node-forge/lib/rsa.js');
  const { pki } = (await import('node-forge/lib/forge.js')).default;
  const { n, e, d, p, q, dP, dQ, qInv } = pki.rsa.generateKeyPair({ bits, e: 0x10001 }).privateKey;
  const hex = (part: jsbn.BigInteger) => part.toString(16);
  return { n: hex(n), e: hex(e), d: hex(d), p: hex(p), q: hex(q), dP: hex(dP), dQ: hex(dQ), qInv: hex(qInv) };
}

// Browsers neither encrypt nor decrypt by PKCS#1 v1.5 themselves. With their own large numbers it takes a millisecond
// or two, which matters while the first screen is drawn.

const number = (hex: string) => BigInt(`0x${hex}`);

function power(base: bigint, exponent: bigint, modulus: bigint): bigint {
  let result = 1n;
  for (let factor = base % modulus; exponent; exponent >>= 1n, factor = factor ** 2n % modulus) {
    if (exponent & 1n) result = (result * factor) % modulus;
  }
  return result;
}

const toHex = (bytes: Uint8Array) => [...bytes].map((byte) => byte.toString(16).padStart(2, '0')).join('');
const toBytes = (hex: string) => Uint8Array.from(hex.match(/../g) ?? [], (pair) => parseInt(pair, 16));

/** A message of this many bytes at most fits under the key: eight random bytes and three marks go with it. */
const PADDING = 11;

/** PKCS#1 v1.5. Leading zeros of a key add nothing to its size. */
export function encrypt(text: string, { modulus, exponent }: PublicKey): string {
  const message = new TextEncoder().encode(text);
  const size = Math.ceil(modulus.replace(/^0+/, '').length / 2);
  if (message.length > size - PADDING) throw new Error('The text is too long for the key');
  const filling = crypto.getRandomValues(new Uint8Array(size - message.length - 3)).map((byte) => byte || 1);
  const block = `0002${toHex(filling)}00${toHex(message)}`;
  return power(number(block), number(exponent), number(modulus))
    .toString(16)
    .padStart(size * 2, '0');
}

/** The empty text when it was not encrypted for these keys. */
export function decrypt(hex: string, keys: DeviceKeys): string {
  if (!/^[0-9a-f]+$/i.test(hex)) return '';
  const [p, q] = [number(keys.p), number(keys.q)];
  const cipher = number(hex);
  const [byP, byQ] = [power(cipher, number(keys.dModP), p), power(cipher, number(keys.dModQ), q)];
  const factor = ((((byP - byQ) % p) + p) * number(keys.coeff)) % p;
  const block = (byQ + factor * q).toString(16).padStart(keys.modulus.length, '0');
  const [, message] = /^0002(?:(?!00)..){8,}?00((?:..)*)$/.exec(block) ?? [];
  return message === undefined ? '' : new TextDecoder().decode(toBytes(message));
}
