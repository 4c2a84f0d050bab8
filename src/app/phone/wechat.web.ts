import { WebPlugin } from '@capacitor/core';
import { playApp, tellPaid } from './played-app';
import type { WechatMessage, WechatPayment, WechatPlugin, WechatScene } from './wechat';

/** The WeChat account that signed in last in this browser. */
const ACCOUNT = 'playedWechatAccount';

/** WeChat as a browser plays it. */
export class WechatWeb extends WebPlugin implements WechatPlugin {
  async isInstalled(): Promise<{ installed: boolean }> {
    return { installed: true };
  }

  /** The code is the account's name: the local platform knows people's WeChat accounts by it. */
  async authorize(): Promise<{ code: string }> {
    const account = localStorage.getItem(ACCOUNT) ?? 'wx-demo';
    const choice = await playApp('wechat', {
      heading: 'Tamsora 申请使用你的微信账号',
      account,
      done: '允许',
      refused: '拒绝',
    });
    if (!choice.done) throw new Error('用户拒绝授权');
    localStorage.setItem(ACCOUNT, choice.account);
    return { code: choice.account };
  }

  async share({ message, scene }: { message: WechatMessage; scene: WechatScene }): Promise<void> {
    const { title, description: text, thumb, media } = message;
    const card =
      media.type === 'link'
        ? { title, text, picture: thumb, address: media.webpageUrl }
        : media.type === 'image'
          ? { title, text, poster: media.image }
          : { title, text, poster: media.hdImageData, address: media.path, label: '小程序' };
    const heading = scene === 'timeline' ? '分享到朋友圈' : '发送给朋友';
    const choice = await playApp('wechat', { heading, card, done: '发送', refused: '发送失败' });
    if (!choice.done) throw new Error('发送失败');
  }

  /** The local platform adds `amount` and `notifyUrl`, which the real WeChat learns from its own server. */
  async pay({ amount, notifyUrl }: WechatPayment): Promise<void> {
    const choice = await playApp('wechat', {
      heading: '微信支付',
      amount: String(amount ?? ''),
      done: '立即支付',
      refused: '支付失败',
    });
    if (!choice.done) throw new Error('支付失败');
    await tellPaid(notifyUrl);
  }
}
