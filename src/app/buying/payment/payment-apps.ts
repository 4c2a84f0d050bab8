import type { Kind } from '../../../api/call';
import { PayWay } from '../../../api/order';
import { Alipay } from '../../phone/alipay';
import type { Answer } from '../../phone/other-app';
import { Wechat, type WechatPayment } from '../../phone/wechat';

/** The ways to pay in another app. */
export type OnlineWay = PayWay.ALIPAY | PayWay.WECHAT_PAY;

interface PaymentApp {
  /** What the platform prepares for it. */
  prepared: Kind;
  pay(prepared: unknown): Promise<Answer>;
  /** Why it took nothing, where that is said; `saysWhy` asks for the app's own words. */
  reason(answer: Extract<Answer, { done: false }>, saysWhy?: boolean): string;
}

export const paymentApps: Record<OnlineWay, PaymentApp> = {
  [PayWay.WECHAT_PAY]: {
    prepared: 'record',
    pay: (prepared) => Wechat.pay(prepared as WechatPayment),
    reason: ({ reason }, saysWhy) => (saysWhy ? reason : ''),
  },
  [PayWay.ALIPAY]: {
    prepared: 'value',
    pay: (prepared) => Alipay.pay(String(prepared)),
    reason: ({ cancelled }) => (cancelled ? '您取消了支付!' : ''),
  },
};

/** In the order in which they are offered. */
export const onlineWays: OnlineWay[] = [PayWay.WECHAT_PAY, PayWay.ALIPAY];
