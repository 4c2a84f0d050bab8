import { WebPlugin } from '@capacitor/core';
import type { AlipayPlugin } from './alipay';
import { playApp, tellPaid } from './played-app';

/** Alipay as a browser plays it: the order text names the amount and whom to tell about the payment. */
export class AlipayWeb extends WebPlugin implements AlipayPlugin {
  async pay({ order }: { order: string }): Promise<{ resultStatus: string }> {
    const fields = new URLSearchParams(order);
    const { total_amount: amount, subject } = JSON.parse(fields.get('biz_content') ?? '{}');
    const choice = await playApp('alipay', {
      heading: subject ?? '付款',
      amount: amount ?? '',
      done: '确认付款',
      refused: '付款失败',
    });
    if (!choice.done) return { resultStatus: '4000' };
    await tellPaid(fields.get('notify_url'));
    return { resultStatus: '9000' };
  }
}
