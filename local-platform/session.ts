import {
  constants,
  createHmac,
  createPublicKey,
  generateKeyPairSync,
  privateDecrypt,
  publicEncrypt,
} from 'node:crypto';
import type { KeyObject } from 'node:crypto';
import { refuse } from './api';
import type { Data } from './data';
import type { User } from './data/users';

/**
 * Signs what the platform hands out. Tokens carry their own proof, so that a browser stays signed in when the
 * platform is started again.
 */
const secret = process.env['LOCAL_PLATFORM_SECRET'] ?? 'local-platform';

export const sign = (text: string): string => createHmac('sha256', secret).update(text).digest('hex').slice(0, 32);

/** A token that names its user and device, and proves itself. An app token names nobody. */
export function issueToken(userId = '', terminalId = ''): string {
  const text = [userId, terminalMark(terminalId), Date.now().toString(36)].join('.');
  return `${text}.${sign(text)}`;
}

interface Token {
  userId: string;
  /** The device that it was issued for, as `terminalMark` writes it. */
  terminal: string;
  issued: number;
}

export const terminalMark = (terminalId = ''): string => sign(terminalId).slice(0, 8);

/** What a token says that this platform issued, or nothing for any other text. */
export function readToken(token: unknown): Token | undefined {
  const [userId, terminal, time, proof] = String(token ?? '').split('.');
  if (!proof || proof !== sign([userId, terminal, time].join('.'))) return undefined;
  return { userId, terminal, issued: parseInt(time, 36) };
}

/** Login tokens that were not renewed for this long (in ms) are refused. */
const LOGIN_LASTS = 24 * 3_600_000;

/** Whom a login token stands for, if it still holds. */
export function holderOf(text: unknown, { users, terminals }: Data): User {
  const token = readToken(text);
  if (!token) throw refuse('user_token_notexist_busi', '请先登录');
  const user = users.find(({ userId }) => userId === token.userId);
  if (!user) throw refuse('gateway_userlogin_nouser_busi', '用户不存在');
  if ((terminals.get(user.userId) ?? token.terminal) !== token.terminal) {
    throw refuse('gateway_userlogin_multiterminal_busi', '您的账号已在其他设备登录');
  }
  if (Date.now() - token.issued > LOGIN_LASTS) throw refuse('user_token_abate_busi', '登录已过期');
  return user;
}

interface PlatformKeys {
  privateKey: KeyObject;
  modulus: string;
  exponent: string;
  code: string;
}

let keys: PlatformKeys | undefined;

/** The platform's own key pair, made on first use. */
export function platformKeys(): PlatformKeys {
  if (!keys) {
    const { privateKey, publicKey } = generateKeyPairSync('rsa', { modulusLength: 1024 });
    const { n, e } = publicKey.export({ format: 'jwk' });
    const [modulus, exponent] = [n, e].map((part) => Buffer.from(part as string, 'base64url').toString('hex'));
    keys = { privateKey, modulus, exponent, code: sign(modulus) };
  }
  return keys;
}

/** The text that the client encrypted (PKCS#1 v1.5, hexadecimal) under the platform's public key. */
export function decrypt(cipherText: unknown, keyRSACode: unknown): string {
  const { privateKey, code } = platformKeys();
  const unreadable = refuse('user_verify_passwd_sys', '密码解析异常');
  if (keyRSACode !== code) throw unreadable;
  let block: Buffer;
  try {
    const cipher = Buffer.from(String(cipherText), 'hex');
    block = privateDecrypt({ key: privateKey, padding: constants.RSA_NO_PADDING }, cipher);
  } catch {
    throw unreadable;
  }
  const end = block.indexOf(0, 2);
  if (block[0] !== 0 || block[1] !== 2 || end < 10) throw unreadable;
  return block.subarray(end + 1).toString('utf8');
}

/** Encrypts for the device whose public key came with the call. It's a number: its leading zeros are left out. */
export function encryptFor(
  { tokenModulus, tokenExponent }: { tokenModulus?: string; tokenExponent?: string },
  text: string,
): string {
  const part = (hex = '') => Buffer.from(hex.padStart(hex.length + (hex.length % 2), '0'), 'hex').toString('base64url');
  try {
    const key = { kty: 'RSA', n: part(tokenModulus), e: part(tokenExponent) };
    const publicKey = createPublicKey({ key, format: 'jwk' });
    const cipher = publicEncrypt({ key: publicKey, padding: constants.RSA_PKCS1_PADDING }, Buffer.from(text));
    return cipher.toString('hex').replace(/^0+/, '');
  } catch {
    throw refuse('user_param_empty_busi', 'The device sent no usable public key');
  }
}
