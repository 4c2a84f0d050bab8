import { registerPlugin } from '@capacitor/core';
import { type Answer, answerOf, untilBack } from './other-app';
import { otherApps } from './other-apps';

export interface AlipayPlugin {
  pay(request: { order: string }): Promise<{ resultStatus: string }>;
}

const plugin = registerPlugin<AlipayPlugin>('Alipay', {
  web: otherApps.alipay,
});

/** Alipay's word for a payment that went through. */
const PAID = '9000';

/** The phone's Alipay app. */
export const Alipay = {
  /** Pays the order text that the platform's API returned, handed over as it stands. */
  async pay(order: string): Promise<Answer> {
    const answer = await answerOf(untilBack(plugin.pay({ order })));
    // Alipay answers a payment that failed, and fails when the person leaves.
    if (!answer.done) return { ...answer, cancelled: true };
    const { resultStatus } = answer.value;
    return String(resultStatus) === PAID
      ? { done: true, value: undefined }
      : { done: false, cancelled: false, reason: String(resultStatus) };
  },
};
