import { type Code, maybe, record, value } from './call';
import type { UserAccess } from './user';

/** The server's public key. It is fetched for every encryption; `keyRSACode` goes back with what it encrypted. */
export interface ServerKey {
  publicModulus: string;
  publicExponent: string;
  keyRSACode: string;
}

/** The device's own public key, for what the platform sends back encrypted. */
export interface DeviceKey {
  tokenModulus: string;
  tokenExponent: string;
}

/** What every sign-in tells of the device. */
export interface Device extends DeviceKey {
  terminalId: string;
  /** The device's registration for pushes. */
  regId: string;
  terminalType?: Code;
}

/** Goes with each field that is encrypted by the server's key. */
interface Encrypted {
  keyRSACode: string;
}

/** What a code sent to a phone is for. */
export enum VerifyCodeType {
  NEW_PHONE = 1,
  /** Also to add somebody to a company. */
  SIGN_IN = 2,
  /** Also to leave a company. */
  NEW_PASSWORD = 3,
}

/** How the client proves itself, and how people sign in. */
export const sessionCalls = {
  'user/security/getrsakey': record<ServerKey>(),
  /** An app token, encrypted for the device. */
  'user/security/applogin': value<string, Encrypted & DeviceKey & { securityContent: string }>(),
  'user/security/verifycode': maybe<{ keyVfCode: string }, { phone: string; aim: VerifyCodeType }>(),
  'user/login/loginbytoken': record<UserAccess, Device & Encrypted & { encryptedToken: string }>(),
  'user/login/loginbypasswd': record<UserAccess, Device & Encrypted & { phone: string; passwd: string }>(),
  'user/login/loginbyverifycd': record<
    UserAccess,
    Device & { phone: string; verifyCode: string; terminal: number; wxOpenid?: string }
  >(),
  'user/login/weixinauthorlogin': record<UserAccess, Device & { code: string; wxType: number }>(),
  'user/userinfo/userregist': record<
    UserAccess,
    Device & Encrypted & { phone: string; passwd: string; verifyCode: string; recommend?: string }
  >(),
  'user/userinfo/changepasswdbyverify': record<
    UserAccess,
    Device & Encrypted & { phone: string; verifyCode: string; newPasswd: string }
  >(),
};
