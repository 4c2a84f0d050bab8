import { MISSING, type OtherApps } from './other-app';

const refuse = (): Promise<never> => Promise.reject(Object.assign(new Error('请在APP内使用'), { code: MISSING }));
const isInstalled = async () => ({ installed: false });

/** A browser has none of them, and nothing may look as if it had been sent or paid there. */
export const otherApps: OtherApps = {
  wechat: async () => ({ isInstalled, authorize: refuse, share: refuse, pay: refuse }),
  alipay: async () => ({ pay: refuse }),
  qq: async () => ({ isInstalled, shareNews: refuse }),
};
