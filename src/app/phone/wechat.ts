import { registerPlugin } from '@capacitor/core';
import { type Answer, answerOf, untilBack } from './other-app';
import { otherApps } from './other-apps';

export interface WechatMessage {
  title: string;
  description: string;
  /** The small picture of a link card, as a data address. */
  thumb?: string;
  mediaTagName?: string;
  media:
    | { type: 'link'; webpageUrl: string }
    | { type: 'image'; image: string }
    | {
        type: 'miniProgram';
        webpageUrl: string;
        /** The mini program's WeChat account id. */
        userName: string;
        path: string;
        hdImageData: string;
        withShareTicket: boolean;
        miniprogramType?: 'test' | 'release';
      };
}

export type WechatScene = 'session' | 'timeline';

/** What the platform's API returns for a payment. WeChat alone reads it. */
export type WechatPayment = Record<string, unknown>;

export interface WechatPlugin {
  isInstalled(): Promise<{ installed: boolean }>;
  authorize(request: { scope: string; state: string }): Promise<{ code: string }>;
  share(request: { message: WechatMessage; scene: WechatScene }): Promise<void>;
  pay(payment: WechatPayment): Promise<void>;
}

const plugin = registerPlugin<WechatPlugin>('Wechat', {
  web: otherApps.wechat,
});

/** The phone's WeChat app. Only `isInstalled` can reject, with WeChat's reason. */
export const Wechat = {
  isInstalled: async (): Promise<boolean> => (await plugin.isInstalled()).installed,

  /** Asks for the person's WeChat identity. The value is the code that the platform signs in with. */
  authorize: (scope = 'snsapi_userinfo'): Promise<Answer<string>> =>
    answerOf(untilBack(plugin.authorize({ scope, state: `_${Date.now()}` })).then(({ code }) => code)),

  share: (message: WechatMessage, scene: WechatScene): Promise<Answer> => answerOf(plugin.share({ message, scene })),

  pay: (payment: WechatPayment): Promise<Answer> =>
    // The API sends the time as a number, WeChat wants its digits as text.
    answerOf(untilBack(plugin.pay({ ...payment, timestamp: String(payment['timestamp']) }))),
};
