/*
 * Shows a fixed notice in place of a screen, with a back button that falls back to the index tab
 * when there is no page to return to.
 */
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonBackButton } from '@ionic/angular/ion-back-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';

/** Stands in for a screen that isn't there yet. */
@Component({
  selector: 'app-placeholder',
  imports: [IonBackButton, IonButtons, IonContent, IonHeader, IonTitle, IonToolbar],
  template: `
    <ion-header>
      <ion-toolbar>
        @if (!isTab) {
          <ion-buttons slot="start"><ion-back-button defaultHref="/tabs/index" /></ion-buttons>
        }
        <ion-title>敬请期待</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <p>页面建设中</p>
    </ion-content>
  `,
  styles: `
    p {
      padding-top: 40vh;
      color: var(--ink-3);
      text-align: center;
    }
  `,
})
export default class PlaceholderPage {
  /**
   * Read once, when the page is created. The pattern wants exactly one segment after `/tabs/`:
   * `/tabs/index` is a tab and gets no back button, `/tabs/index/more` does.
   */
  readonly isTab = /^\/tabs\/[^/]+$/.test(inject(Router).url);
}
