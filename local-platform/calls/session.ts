/*
 * Answers the client's calls for keys, login, registration, password change and SMS codes. The
 * client first fetches the platform's public key; passwords, tokens and the app's identity then
 * arrive encrypted and are decrypted with the key code sent along. Logging in as a user,
 * registering and changing a password all end in signIn, which issues a token and notes the device
 * in data.terminals, so that a token login from another device is refused. Codes pushed to
 * data.smsCodes on request are used up by checkSmsCode.
 */
import { randomInt } from 'node:crypto';
import type { Device, sessionCalls } from '../../src/api/session';
import type { UserAccess } from '../../src/api/user';
import { refuse } from '../api';
import type { Answers } from '../api';
import type { Data } from '../data';
import { daysAgo, NO_COMPANY } from '../data/ids';
import { newUser } from '../data/users';
import type { User } from '../data/users';
import { decrypt, encryptFor, issueToken, platformKeys, readToken, terminalMark } from '../session';

/** The seven letters by which the platform knows its own app. */
const appIdentity = 'tamsora';

/** A user as the client gets to see it, with what it needs to know of the user's company. */
export function userRecord(user: User, { companies }: Data): UserAccess {
  // Takes these fields out so that the spread below can't carry them to the client. Whatever is
  // not named here goes out with the record.
  const { passwd, frozen, about, wxOpenid, assets, communityNum, ...visible } = user;
  const company = companies.find(({ companyId }) => companyId === user.companyId);
  // The fields after the spread win over the user's own: the company's type comes before the one
  // stored with the user, and a user without a company gets NO_COMPANY and empty texts.
  return {
    ...visible,
    companyId: user.companyId ?? NO_COMPANY,
    userName: user.userName || null,
    companyType: company?.companyType ?? user.companyType ?? '',
    companyState: company?.companyState ?? '',
    companyName: company?.companyName ?? '',
    companyAbbreviation: company?.companyAbbreviation ?? '',
    companyLogo: company?.companyLogo ?? '',
    isAppHomeCompany: company?.isAppHomeCompany ?? false,
  };
}

/** Starts a session: the user's record with a new login token that only the calling device can read. */
function signIn(user: User, params: Device, data: Data): UserAccess {
  // Stands before the token and the terminal mark, so a refused user leaves the current session as
  // it was.
  if (user.frozen) throw refuse('user_user_frozen_busi', '用户已冻结');
  const token = issueToken(user.userId, params.terminalId);
  // One mark is kept per user. After a sign-in on device A and then on B the map holds B, and A's
  // token no longer logs in.
  data.terminals.set(user.userId, terminalMark(params.terminalId));
  const record = userRecord(user, data);
  // The account service writes these codes as numbers, this one as texts.
  const codes = { companyType: String(record.companyType), companyState: String(record.companyState) };
  // The codes have to follow the record to replace its numbers: a companyType of 9 goes out as
  // '9'.
  return { ...record, ...codes, token: encryptFor(params, token) };
}

/**
 * A phone sent as a number still matches, because it is compared as text.
 */
const userOf = (data: Data, phone: unknown) => data.users.find((user) => user.phone === String(phone));

/** Uses up the code that was sent to the phone for this aim. */
export function checkSmsCode(
  data: Data,
  phone: unknown,
  aim: number,
  code: unknown,
  errorCode = 'user_verify_verifycode_busi',
) {
  // Searches from the end, so after two requests for the same phone and aim the later code is the
  // one compared.
  const index = data.smsCodes.findLastIndex((sent) => sent.phone === String(phone) && sent.aim === aim);
  // Throws before the splice, so a mistyped code leaves the sent one in place.
  if (index < 0 || data.smsCodes[index].code !== String(code)) throw refuse(errorCode, '验证码错误');
  data.smsCodes.splice(index, 1);
}

export function addUser(data: Data, phone: string, more: Partial<User> = {}) {
  // The number comes from the length before the push: with 12 users the new one gets 13. It stays
  // unique only while nobody is taken out of the list.
  const user = newUser(data.users.length + 1, phone, more);
  data.users.push(user);
  return user;
}

/** Whoever has invited a user has him in his community from then on. */
function credit(
  invitation: string | undefined,
  { userName, phone, userGrade }: User,
  { users, members, invitations }: Data,
) {
  // Without an invitation, or with one that is unknown or already used, the new user simply joins
  // nobody's community.
  const userCode = invitation && invitations.get(invitation);
  if (!userCode) return;
  // Deleted as soon as it is found, so one invitation credits one registration.
  invitations.delete(invitation);
  const inviter = users.find((user) => user.userCode === userCode);
  if (!inviter) return;
  inviter.communityNum++;
  // Added at the front, which puts the newest member first.
  members.unshift({
    ...{ inviterId: inviter.userId, userName, wxNickname: '', userGrade, phone },
    ...{ createDate: daysAgo(0), hasTraded: false, paidAmount: 0 },
  });
}

let keysGiven = 0;

export const sessionAnswers: Answers<typeof sessionCalls> = {
  // Every other time as some libraries write numbers: with a sign byte in front, and in capitals.
  'user/security/getrsakey': () => {
    const { modulus, exponent, code } = platformKeys();
    // The counter starts at 0, so the first call gets the padded form and the second the plain
    // one. A modulus 'c3a1' would go out as '00C3A1', then as 'c3a1': the same number in
    // hexadecimal.
    const publicModulus = keysGiven++ % 2 ? modulus : `00${modulus.toUpperCase()}`;
    return { publicModulus, publicExponent: exponent, keyRSACode: code };
  },

  'user/security/applogin': (params) => {
    // The decrypted text is four parts joined by '&', in this order, such as 'tamsora&3&abc&web'.
    // A part that is absent comes out undefined and is refused below.
    const [identity, version, terminalId, terminalType] = decrypt(params.securityContent, params.keyRSACode).split('&');
    if (identity !== appIdentity || !version || !terminalId || !terminalType) {
      throw refuse('user_applogin_identity_busi', '应用校验失败');
    }
    // This token names neither user nor terminal, since nobody has logged in yet.
    return encryptFor(params, issueToken());
  },

  'user/login/loginbytoken': (params, data) => {
    const token = readToken(decrypt(params.encryptedToken, params.keyRSACode));
    const user = data.users.find(({ userId }) => userId === token?.userId);
    if (!token || !user) throw refuse('user_token_notexist_busi', '登录已失效，请重新登录');
    // Without a recorded sign-in for this user the token's own mark stands in, and the comparison
    // with the calling device decides alone.
    const terminal = data.terminals.get(user.userId) ?? token.terminal;
    // Both must hold: the token belongs to the terminal of the latest sign-in, and the call comes
    // from that terminal.
    if (terminal !== token.terminal || terminal !== terminalMark(params.terminalId)) {
      throw refuse('user_tokenlogin_multiterminal_busi', '您的账号已在其他设备登录');
    }
    return signIn(user, params, data);
  },

  'user/login/loginbypasswd': (params, data) => {
    const user = userOf(data, params.phone);
    const fails = data.wrongPasswords.get(params.phone) ?? 0;
    // Comes before the password is compared: after five failures even the right one is refused
    // until the count is cleared, which a password change does.
    if (fails >= 5) throw refuse('user_logintimes_over_busi', '错误次数过多，请稍后重试');
    // An unknown phone gives undefined here and ends in the same refusal as a wrong password; it
    // is counted too.
    if (decrypt(params.passwd, params.keyRSACode) !== user?.passwd) {
      data.wrongPasswords.set(params.phone, fails + 1);
      throw refuse('user_user_verify_busi', '账号或密码错误');
    }
    data.wrongPasswords.delete(params.phone);
    return signIn(user, params, data);
  },

  'user/login/loginbyverifycd': (params, data) => {
    const { wxOpenid, terminalId } = params;
    // Links can name anybody's openid: only the device on which WeChat has just vouched for a person can bind him.
    if (wxOpenid && data.wechatPeople.get(wxOpenid) !== terminalMark(terminalId)) {
      throw refuse('user_weixin_openid_busi', '微信授权已失效，请重新用微信登录');
    }
    // Follows the check of the openid, so a refused binding doesn't use up the code.
    checkSmsCode(data, params.phone, 2, params.verifyCode);
    const known = userOf(data, params.phone);
    // An unknown phone is registered on the spot; isNew tells the client so.
    const user = known ?? addUser(data, params.phone);
    if (wxOpenid) user.wxOpenid = wxOpenid;
    data.wechatPeople.delete(wxOpenid ?? '');
    return { ...signIn(user, params, data), isNew: !known };
  },

  // The code that the browser's stand-in for WeChat hands over is the person's openid.
  'user/login/weixinauthorlogin': (params, data) => {
    if (!params.code) throw refuse('user_weixin_getuser_busi', '获取微信用户信息失败');
    const user = data.users.find(({ wxOpenid }) => wxOpenid === params.code);
    if (!user) {
      // Remembers which device WeChat sent this person to. The refusal carries the openid back,
      // and loginbyverifycd accepts it from the same device to bind it to a phone.
      data.wechatPeople.set(params.code, terminalMark(params.terminalId));
      throw refuse('user_weixin_nouser_busi', params.code);
    }
    return { ...signIn(user, params, data), openId: params.code };
  },

  'user/userinfo/userregist': (params, data, context) => {
    if (!params.phone || !params.passwd || !params.verifyCode)
      throw refuse('user_param_empty_busi', '请确认您输入的信息');
    if (userOf(data, params.phone)) throw refuse('user_userexit_error_busi', '您的帐号已注册');
    // Decrypted before the code is used up, so a password that can't be decrypted doesn't cost the
    // user the code.
    const passwd = decrypt(params.passwd, params.keyRSACode);
    checkSmsCode(data, params.phone, 2, params.verifyCode);
    const user = addUser(data, params.phone, { passwd });
    credit(context.invitation, user, data);
    return signIn(user, params, data);
  },

  'user/userinfo/changepasswdbyverify': (params, data) => {
    if (!params.phone || !params.newPasswd) throw refuse('user_param_empty_error', '参数错误');
    const user = userOf(data, params.phone);
    if (!user) throw refuse('user_user_verify_error', '该用户不存在');
    if (user.frozen) throw refuse('user_user_frozen_error', '该用户已被冻结');
    const passwd = decrypt(params.newPasswd, params.keyRSACode);
    checkSmsCode(data, params.phone, 3, params.verifyCode, 'user_verify_verifycode_error');
    user.passwd = passwd;
    // Lifts the block after five wrong passwords, so the new one works at once.
    data.wrongPasswords.delete(params.phone);
    return signIn(user, params, data);
  },

  'user/security/verifycode': ({ phone, aim }, data) => {
    if (!/^1\d{10}$/.test(String(phone))) throw refuse('user_param_empty_busi', '请输入正确的手机号');
    // The upper bound is exclusive: 100000 to 999999, six digits without a leading zero.
    const code = String(randomInt(100000, 1000000));
    // Stored as text and number because checkSmsCode compares both strictly.
    data.smsCodes.push({ phone: String(phone), aim: Number(aim), code });
    console.log(`SMS to ${phone}: 验证码 ${code}`);
    return { keyVfCode: `${phone}-${aim}` };
  },
};
