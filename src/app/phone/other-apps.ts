import type { OtherApps } from './other-app';

/** On this machine they are played. The live build puts `other-apps.live.ts` in the place of this file. */
export const otherApps: OtherApps = {
  wechat: async () => new (await import('./wechat.web')).WechatWeb(),
  alipay: async () => new (await import('./alipay.web')).AlipayWeb(),
  qq: async () => new (await import('./qq.web')).QQWeb(),
};
