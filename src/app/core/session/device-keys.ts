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

/** Loaded apart: the first screen is drawn before any key is needed. */
const loadForge = async () => {
  await import('node-forge/lib/rsa.js');
  return (await import('node-forge/lib/forge.js')).default;
};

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
  const { pki } = await loadForge();
  const { n, e, d, p, q, dP, dQ, qInv } = pki.rsa.generateKeyPair({ bits, e: 0x10001 }).privateKey;
  const hex = (part: jsbn.BigInteger) => part.toString(16);
  return { n: hex(n), e: hex(e), d: hex(d), p: hex(p), q: hex(q), dP: hex(dP), dQ: hex(dQ), qInv: hex(qInv) };
}

/** PKCS#1 v1.5. */
export async function encrypt(text: string, { modulus, exponent }: PublicKey): Promise<string> {
  const { pki, jsbn, util } = await loadForge();
  const key = pki.rsa.setPublicKey(new jsbn.BigInteger(modulus, 16), new jsbn.BigInteger(exponent, 16));
  return util.bytesToHex(key.encrypt(util.encodeUtf8(text)));
}

/** The empty text when it was not encrypted for these keys. */
export async function decrypt(hex: string, keys: DeviceKeys): Promise<string> {
  const { pki, jsbn, util } = await loadForge();
  const part = (text: string) => new jsbn.BigInteger(text, 16);
  try {
    const key = pki.rsa.setPrivateKey(
      part(keys.modulus),
      part(keys.exponent),
      part(keys.privateExponent),
      part(keys.p),
      part(keys.q),
      part(keys.dModP),
      part(keys.dModQ),
      part(keys.coeff),
    );
    // The platform may leave leading zeros out.
    return util.decodeUtf8(key.decrypt(util.hexToBytes(hex.padStart(keys.modulus.length, '0'))));
  } catch {
    return '';
  }
}
