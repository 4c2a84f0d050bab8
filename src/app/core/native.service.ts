import { inject, Injectable } from '@angular/core';
import { isPlatform } from '@ionic/core/components';
import { appShell } from '../phone/app-shell';
import { openInSystemBrowser } from '../phone/in-app-browser';
import { installer } from '../phone/installer';
import { isAndroid, isIOS } from '../phone/system';
import { Dialogs } from './dialogs';
import { SecurityService } from './session/security.service';

const PACKAGE = { fileName: 'tmsr_android.apk', contentType: 'application/vnd.android.package-archive' };

/** Offers newer versions of the client and installs them. */
@Injectable({ providedIn: 'root' })
export class NativeService {
  private readonly security = inject(SecurityService);
  private readonly dialogs = inject(Dialogs);

  /** The download address of the version on offer. */
  urlData = '';
  /** Shows how far a running download has come. */
  alert?: HTMLIonAlertElement;

  /** Silent when there is nothing to upgrade, unless the user asked. */
  async detectionUpgrade(isAsked = false): Promise<void> {
    const version = await this.getVersionNumber().catch(() => '');
    if (!version) return;
    const { success, data } = await this.security.comPareVersion(version);
    if (!success) return;
    this.urlData = data.returnUrl ?? '';
    if (data.result === 'true') {
      await this.offer(data.returnCode === 'app_update_state_must', data.versionDesc ?? '');
    } else if (isAsked) {
      await this.dialogs.alert({ subHeader: `当前已经是最新版本${version}`, short: true });
    }
  }

  async showAlert(): Promise<void> {
    this.alert = await this.dialogs.alert({
      header: '下载进度：0%',
      lasting: true,
      backdropDismiss: false,
      buttons: ['后台下载'],
    });
  }

  async downloadApp(url: string): Promise<void> {
    if (this.isIos()) await this.openUrlByBrowser(url);
    if (this.isAndroid()) await this.install(url);
  }

  openUrlByBrowser(url: string): Promise<void> {
    return openInSystemBrowser(url);
  }

  /** In the app on a phone, not in a phone's browser. So are the two below. */
  isMobile(): boolean {
    return isPlatform('mobile') && !isPlatform('mobileweb');
  }

  isAndroid(): boolean {
    return this.isMobile() && isAndroid();
  }

  isIos(): boolean {
    return this.isMobile() && isIOS();
  }

  getVersionNumber(): Promise<string> {
    return appShell.version();
  }

  private async offer(isForced: boolean, message: string): Promise<void> {
    const upgrade = { text: '确定', handler: () => void this.downloadApp(this.urlData) };
    await this.dialogs.alert({
      header: '升级',
      subHeader: isForced ? '当前版本必须升级才能继续使用' : '发现新版本，是否立即升级？',
      message,
      lasting: true,
      backdropDismiss: !isForced,
      buttons: isForced ? [upgrade] : [{ text: '取消', role: 'cancel' }, upgrade],
    });
  }

  /** Without the right to write to the phone's storage the attempt ends, and the progress alert waits to be closed. */
  private async install(url: string): Promise<void> {
    await this.showAlert();
    const progress = await installer.addListener('progress', ({ received, total }) => {
      const percent = Math.floor((received / total) * 100);
      if (percent >= 100) void this.alert?.dismiss();
      else if (this.alert) this.alert.header = `下载进度：${percent}%`;
    });
    try {
      if (!(await installer.allowStorage()).granted) return;
      const { path } = await installer.download({ url, fileName: PACKAGE.fileName });
      void this.alert?.dismiss();
      await installer
        .open({ path, contentType: PACKAGE.contentType })
        .catch((error) => console.error('The package could not be opened', error));
    } catch {
      await this.alert?.dismiss();
      const browser = { text: '确定', handler: () => void this.openUrlByBrowser(url) };
      await this.dialogs.alert({
        subHeader: '本地升级失败，前往应用宝下载',
        short: true,
        lasting: true,
        buttons: [browser],
      });
    } finally {
      await progress.remove();
    }
  }
}
