import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PageHeader } from '../../shared/page-header/page-header';
import { CameraScanner } from './camera-scanner';

/** Reads a code with the camera. */
@Component({
  selector: 'app-qrscan',
  imports: [CameraScanner, IonContent, PageHeader],
  template: `
    <app-page-header plain title="扫码" backTo="/" />
    <ion-content [fullscreen]="true" [scrollY]="false"><app-camera-scanner /></ion-content>
  `,
  styleUrl: './scan.scss',
})
export default class QrScanPage {}
