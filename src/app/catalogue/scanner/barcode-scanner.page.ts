/*
 * Two ways of scanning share this page. On a phone the scan starts each time the page has been
 * entered, and its text goes to the router; in a browser the embedded camera scanner does the work
 * by itself and this class stays idle.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Dialogs } from '../../core/dialogs';
import { Pages } from '../../core/pages';
import { scanBarcode } from '../../phone/barcode-scanner';
import { isPhone } from '../../phone/system';
import { PageHeader } from '../../shared/page-header/page-header';
import { CameraScanner } from './camera-scanner';
import { ScanLinkRouter } from './scan-link-router';

/** Reads a code with the phone's own scanner, which lies over the page. Browsers have none. */
@Component({
  selector: 'app-barcode-scanner',
  imports: [CameraScanner, IonContent, PageHeader],
  template: `
    <app-page-header plain title="扫码" backTo="/" />
    <ion-content [fullscreen]="true" [scrollY]="false">
      @if (!hasOwnScanner) {
        <app-camera-scanner />
      }
    </ion-content>
  `,
  styleUrl: './scan.scss',
})
export default class BarcodeScannerPage {
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly router = inject(ScanLinkRouter);
  protected readonly hasOwnScanner = isPhone();

  async ionViewDidEnter(): Promise<void> {
    if (!this.hasOwnScanner) return;
    // The handler yields undefined, so a scanner that can't start ends like a cancelled scan: the
    // toast shows, no text is routed and the page goes back. Where the router returns true, going
    // back would undo what it has just settled.
    const text = await scanBarcode().catch(() => void this.dialogs.showToast('无法使用相机，请在设置中开启权限'));
    // Without anything to open there is nothing to see here.
    if (!text || !(await this.router.itemSearch(text))) await this.pages.back();
  }
}
