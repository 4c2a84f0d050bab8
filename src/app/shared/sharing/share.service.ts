/*
 * Turns titles, pictures and addresses into messages for WeChat and QQ, and tells the app how the
 * sharing ended. WeChat messages go through `toWechat`, which sends at once and looks for the app
 * alongside, while QQ is looked for first. Both finish in `ended`, where success becomes an event
 * and anything else a toast.
 */
import { inject, Injectable } from '@angular/core';
import { ToastController } from '@ionic/angular/toast-controller';
import { settings } from '../../../settings/settings';
import { Dialogs } from '../../core/dialogs';
import { EventBus } from '../../core/event-bus';
import type { Answer } from '../../phone/other-app';
import { QQ } from '../../phone/qq';
import { Wechat, type WechatMessage, type WechatScene } from '../../phone/wechat';

/** Hands links, pictures and mini-program cards to WeChat and QQ. Publishes "shareWXSuccess" when one was sent. */
@Injectable({ providedIn: 'root' })
export class ShareService {
  private readonly dialogs = inject(Dialogs);
  private readonly events = inject(EventBus);
  private readonly toasts = inject(ToastController);

  shareWxSession(title: string, thumb: string, description: string, webpageUrl: string): Promise<void> {
    return this.toWechat({ title, description, thumb, media: { type: 'link', webpageUrl } }, 'session');
  }

  shareWxTimeLine(title: string, thumb: string, description: string, webpageUrl: string): Promise<void> {
    return this.toWechat({ title, description, thumb, media: { type: 'link', webpageUrl } }, 'timeline');
  }

  shareWxSessionWithImg(image: string): Promise<void> {
    return this.toWechat({ ...PICTURE, mediaTagName: 'EXE-TAG', media: { type: 'image', image } }, 'session');
  }

  shareWxTimelineWithImg(image: string): Promise<void> {
    return this.toWechat({ ...PICTURE, media: { type: 'image', image } }, 'timeline');
  }

  shareMini(title: string, hdImageData: string, description: string, path: string): Promise<void> {
    const { envName, miniProgramId: userName } = settings;
    // "TEST" is looked for first, so a name with both words counts as a test. With neither word
    // the type stays undefined.
    const miniprogramType = envName.includes('TEST') ? 'test' : envName.includes('RELEASE') ? 'release' : undefined;
    return this.toWechat(
      {
        // The card of a purchase order has no room for a description.
        title: path.includes('purchase-note-detail') ? `${title}(${description})` : title,
        description,
        media: {
          type: 'miniProgram',
          webpageUrl: path,
          userName,
          path,
          hdImageData,
          withShareTicket: false,
          miniprogramType,
        },
      },
      'session',
    );
  }

  async shareQQ(title: string, image: string, description: string, url: string): Promise<void> {
    // A check that fails counts as "not installed": the user gets the toast and nothing is sent.
    if (!(await QQ.isInstalled().catch(() => false))) return this.dialogs.showToast('您没有安装QQ！');
    return this.ended(await QQ.shareNews({ url, title, description, image }));
  }

  private async toWechat(message: WechatMessage, scene: WechatScene): Promise<void> {
    // Not awaited, so the message doesn't wait for the check. The toast about a missing WeChat may
    // therefore appear while the share is under way.
    void this.lookForWechat();
    return this.ended(await Wechat.share(message, scene));
  }

  private async lookForWechat(): Promise<void> {
    // Nobody awaits this method, so errors have to end here; otherwise they would be unhandled
    // rejections.
    try {
      if (!(await Wechat.isInstalled())) await this.dialogs.showToast('您没有安装微信！');
    } catch (error) {
      await this.dialogs.showToast(`Failed: ${error instanceof Error ? error.message : error}`);
    }
  }

  private async ended(answer: Answer): Promise<void> {
    // The event closes an open share sheet. Without `done` no event goes out, so the sheet stays
    // open for another try.
    if (answer.done) return this.events.publish('shareWXSuccess');
    const toast = await this.toasts.create({ message: '分享取消', duration: 1500 });
    await toast.present();
  }
}

/**
 * Stands below the class but is read only when a method runs, and by then the module has been
 * loaded completely.
 */
const PICTURE = { title: 'XXX应用', description: '来自XXX应用的分享' };
