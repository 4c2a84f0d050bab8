import type { AlipayPlugin } from './alipay';
import type { QQPlugin } from './qq';
import type { WechatPlugin } from './wechat';

/** Apps that only phones have, as a browser gets them. */
export interface OtherApps {
  wechat(): Promise<WechatPlugin>;
  alipay(): Promise<AlipayPlugin>;
  qq(): Promise<QQPlugin>;
}

/** On this machine they are played. The live build puts `other-apps.live.ts` in the place of this file. */
export const otherApps: OtherApps = {
  wechat: async () => new (await import('./wechat.web')).WechatWeb(),
  alipay: async () => new (await import('./alipay.web')).AlipayWeb(),
  qq: async () => new (await import('./qq.web')).QQWeb(),
};
