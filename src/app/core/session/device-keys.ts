import type { jsbn, pki } from 'node-forge';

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
const loadForge = async () => (await import('node-forge/lib/rsa.js')).default;

export async function makeDeviceKeys(bits: number): Promise<DeviceKeys> {
  const { pki } = await loadForge();
  const { privateKey: key } = await new Promise<pki.rsa.KeyPair>((resolve, reject) =>
    pki.rsa.generateKeyPair({ bits, e: 0x10001 }, (error, pair) => (error ? reject(error) : resolve(pair))),
  );
  const hex = (part: jsbn.BigInteger) => part.toString(16);
  return {
    modulus: hex(key.n),
    exponent: hex(key.e),
    privateExponent: hex(key.d),
    p: hex(key.p),
    q: hex(key.q),
    dModP: hex(key.dP),
    dModQ: hex(key.dQ),
    coeff: hex(key.qInv),
  };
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
