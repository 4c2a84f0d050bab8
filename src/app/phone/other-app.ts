import type { AlipayPlugin } from './alipay';
import type { QQPlugin } from './qq';
import type { WechatPlugin } from './wechat';

/** Apps that only phones have, as a browser gets them. */
export interface OtherApps {
  wechat(): Promise<WechatPlugin>;
  alipay(): Promise<AlipayPlugin>;
  qq(): Promise<QQPlugin>;
}

/** What another app made of something that was handed to it. `reason` is in that app's own words. */
export type Answer<Value = void> =
  | { done: true; value: Value }
  | { done: false; cancelled: boolean; /** There is no such app here. */ isMissing?: boolean; reason: string };

/** The code with which the phone's side says that the person gave up in the other app. */
export const CANCELLED = 'CANCELLED';
/** The same for an app that isn't there. */
export const MISSING = 'MISSING';

/** Waits for another app and turns its refusals into an answer. */
export async function answerOf<Value>(asked: Promise<Value>): Promise<Answer<Value>> {
  try {
    return { done: true, value: await asked };
  } catch (error) {
    const { code, message } = (error ?? {}) as { code?: string; message?: string };
    return {
      done: false,
      cancelled: code === CANCELLED,
      isMissing: code === MISSING,
      reason: message ?? String(error),
    };
  }
}
