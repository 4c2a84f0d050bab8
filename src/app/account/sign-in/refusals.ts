/*
 * Turns a refusal of the platform into the text a sign-in page shows. Each exported function looks
 * its error code up in a table of its own and falls back to a general reason when the code isn't
 * listed.
 */
import type { Refused } from '../../core/api-result';
import { failureOf, reasonOf, UNREACHABLE } from '../../core/reason-of';
import { reader } from '../../shared/text/labels';

/**
 * Fixes the fallback text in advance, so that what is left is a function of the refusal alone, as
 * saying expects.
 */
const byReason = (unexplained?: string) => (refused: Refused) => reasonOf(refused, unexplained, UNREACHABLE);

/** What a page says when the platform refuses: by error code, or else what holds for all others. */
const saying = (texts: Record<string, string>, other: (refused: Refused) => string = byReason()) => {
  // An unlisted code has to read as undefined, since only null or undefined lets ?? pass the
  // refusal on to other.
  const textOf = reader(texts, undefined);
  return (refused: Refused): string => textOf(refused.data.errorCode) ?? other(refused);
};

export const passwordSignIn = saying({
  user_logintimes_over_busi: '错误次数过多，请稍后重试',
  user_user_verify_busi: '账号或密码错误，请重新填写',
  user_verify_passwd_sys: '密码解析异常',
  user_user_multy_busi: '用户信息异常',
  user_user_frozen_busi: '用户已冻结',
  gateway_blackuser_blackphone_busi: '用户信息异常',
});

export const smsSignIn = saying({ user_verify_verifycode_busi: '验证码错误' }, byReason('用户校验失败'));

export const registration = saying(
  {
    user_userexit_error_busi: '您的帐号已注册，如果您忘记密码请尝试找回',
    user_param_empty_busi: '请确认您输入的信息',
    user_verify_verifycode_busi: '验证码错误',
  },
  byReason('操作失败'),
);

export const passwordRecovery = saying(
  {
    user_verify_verifycode_error: '验证码错误!',
    user_param_empty_error: '参数错误!',
    user_user_verify_error: '该用户不存在!',
    user_user_frozen_error: '该用户已被冻结!',
  },
  (refused) => failureOf(refused, '操作失败', UNREACHABLE),
);
