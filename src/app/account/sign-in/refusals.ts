/** What a page says when the platform refuses, by error code. */
interface Texts {
  [errorCode: string]: string;
  /** To any other refusal. */
  other: string;
  /** When no answer came at all. */
  unreachable: string;
}

const unreachable = '网络异常，请重新尝试';

export const passwordSignIn: Texts = {
  user_logintimes_over_busi: '错误次数过多，请稍后重试',
  user_user_verify_busi: '账号或密码错误，请重新填写',
  user_verify_passwd_sys: '密码解析异常',
  user_user_multy_busi: '用户信息异常',
  user_user_frozen_busi: '用户已冻结',
  gateway_blackuser_blackphone_busi: '用户信息异常',
  other: unreachable,
  unreachable,
};

export const smsSignIn: Texts = {
  user_verify_verifycode_busi: '验证码错误',
  other: '用户校验失败',
  unreachable,
};

export const registration: Texts = {
  user_userexit_error_busi: '您的帐号已注册，如果您忘记密码请尝试找回',
  user_param_empty_busi: '请确认您输入的信息',
  user_verify_verifycode_busi: '验证码错误',
  other: '操作失败',
  unreachable,
};

export const passwordRecovery: Texts = {
  user_verify_verifycode_error: '验证码错误!',
  user_param_empty_error: '参数错误!',
  user_user_verify_error: '该用户不存在!',
  user_user_frozen_error: '该用户已被冻结!',
  other: '操作失败',
  unreachable,
};

/** What the platform's refusals carry; nothing at all when it could not be reached. */
export interface Refusal {
  errorCode?: string;
  errorMessage?: string;
}

export function refusalText(texts: Texts, refusal: unknown) {
  const { errorCode = '', errorMessage } = (refusal ?? {}) as Refusal;
  return texts[errorCode] ?? (errorCode || errorMessage ? texts.other : texts.unreachable);
}
