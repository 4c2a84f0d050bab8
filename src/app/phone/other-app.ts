import { firstValueFrom, fromEvent, NEVER, race, switchMap, throwError, timer } from 'rxjs';
import type { AlipayPlugin } from './alipay';
import type { QQPlugin } from './qq';
import { isPhone } from './system';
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
  | {
      done: false;
      cancelled: boolean;
      /** There is no such app here. */
      isMissing?: boolean;
      /** It never said how it ended: it may be done all the same. */
      isSilent?: boolean;
      reason: string;
    };

/** The code with which the phone's side says that the person gave up in the other app. */
export const CANCELLED = 'CANCELLED';
/** The same for an app that isn't there. */
export const MISSING = 'MISSING';
const SILENT = 'SILENT';

/** An app that has something to say says it at once when the person is back. */
const PATIENCE = 5000;

/** Gives up waiting when the person came back by the phone's own keys: some apps never answer then. */
export function untilBack<Value>(asked: Promise<Value>): Promise<Value> {
  // A played app lies on the page itself.
  if (!isPhone()) return asked;
  const silence = fromEvent(document, 'visibilitychange').pipe(
    switchMap(() => (document.hidden ? NEVER : timer(PATIENCE))),
    switchMap(() => throwError(() => ({ code: SILENT, message: '' }))),
  );
  return firstValueFrom(race(asked, silence));
}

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
      isSilent: code === SILENT,
      reason: message ?? String(error),
    };
  }
}
