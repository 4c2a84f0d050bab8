/*
 * Plays sharing to QQ on the sheet of playApp and turns a refusal into an error.
 */
import { WebPlugin } from '@capacitor/core';
import { playApp } from './played-app';
import type { QQNews, QQPlugin } from './qq';

/** QQ as a browser plays it. */
export class QQWeb extends WebPlugin implements QQPlugin {
  async isInstalled(): Promise<{ installed: boolean }> {
    return { installed: true };
  }

  async shareNews({ url, title, description, image }: QQNews): Promise<void> {
    const card = { title, text: description, picture: image, address: url };
    const choice = await playApp('qq', { heading: '发送给好友', card, done: '发送', refused: '发送失败' });
    // Carries no code, so answerOf reports a failure and not a cancel.
    if (!choice.done) throw new Error('发送失败');
  }
}
