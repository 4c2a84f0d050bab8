import { registerPlugin } from '@capacitor/core';
import { type Answer, answerOf } from './other-app';
import { otherApps } from './other-apps';

/** A link with its card. */
export interface QQNews {
  url: string;
  title: string;
  description: string;
  image: string;
}

export interface QQPlugin {
  isInstalled(): Promise<{ installed: boolean }>;
  /** Offers the news to a friend or a group chat. */
  shareNews(news: QQNews & { client: 'QQ'; scene: 'QQ' }): Promise<void>;
}

const plugin = registerPlugin<QQPlugin>('QQ', {
  web: otherApps.qq,
});

/** The phone's QQ app. */
export const QQ = {
  isInstalled: async (): Promise<boolean> => (await plugin.isInstalled()).installed,
  shareNews: (news: QQNews): Promise<Answer> => answerOf(plugin.shareNews({ client: 'QQ', scene: 'QQ', ...news })),
};
