/*
 * Fetches the company's details once, when the page is created, and shows the logo with three
 * paragraphs of text as soon as they arrive.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { type AboutInfo, MyService } from '../../shared/offered/my.service';
import { PageHeader } from '../../shared/page-header/page-header';

/** Who runs the platform, and what for. */
@Component({
  selector: 'app-about',
  imports: [IonContent, PageHeader],
  template: `
    <app-page-header title="关于我们" backTo="/my-setting/setting-list" />
    <ion-content>
      @if (info(); as info) {
        <section class="card">
          <img [src]="info.logo" alt="Tamsora" />
          <p>{{ info.introText }}</p>
          <p>{{ info.introTexttwo }}</p>
          <p>{{ info.introTextthree }}</p>
        </section>
      }
    </ion-content>
  `,
  styles: `
    section {
      padding: 0.48rem 0.32rem;
    }
    img {
      width: 1.6rem;
      margin: 0 auto 0.32rem;
      border-radius: var(--radius);
    }
    p {
      margin-top: 0.2rem;
      color: var(--ink-2);
      line-height: 1.8;
    }
  `,
})
export default class AboutPage {
  protected readonly info = signal<AboutInfo | undefined>(undefined);

  constructor() {
    // inject() works only while the constructor runs, so it comes before any waiting. Only the
    // first entry of the answer is used; an empty list leaves the signal undefined and the card
    // stays hidden.
    void inject(MyService)
      .getCompanyInfo()
      .then(([info]) => this.info.set(info));
  }
}
