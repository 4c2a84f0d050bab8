/*
 * Shows a scanned text as it stands, to be copied as a whole. If the whole text is a web address,
 * a second button opens it. Both buttons and the paragraph work on the same `text` input, and
 * nothing is opened without a tap.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { openInApp } from '../../phone/in-app-browser';
import { Copier } from '../../shared/copier';
import { PageHeader } from '../../shared/page-header/page-header';

/** Shows a scanned text that leads nowhere in the client. */
@Component({
  selector: 'app-scan-result',
  imports: [IonContent, PageHeader],
  template: `
    <app-page-header title="扫描结果" backTo="/" />
    <ion-content>
      <section class="card">
        <i aria-hidden="true">T</i>
        <p>文本内容：</p>
        <p class="text">{{ text() }}</p>
      </section>
    </ion-content>
    <footer class="dock">
      @if (isAddress()) {
        <button type="button" class="button" (click)="openAddress()">打开网页</button>
      }
      <button type="button" class="button full" (click)="copier.copy(text(), '已复制')">复制文本内容</button>
    </footer>
  `,
  styles: `
    section {
      padding: 0.48rem 0.32rem;
    }
    i {
      display: grid;
      place-items: center;
      width: 1.2rem;
      height: 1.2rem;
      margin: 0 auto 0.48rem;
      border-radius: 50%;
      color: var(--on-accent-soft);
      background: var(--accent-soft);
      font-size: 0.64rem;
      font-style: normal;
      font-weight: 700;
    }
    p {
      color: var(--ink-3);
    }
    .text {
      padding-top: 0.12rem;
      color: var(--ink);
      font-size: 0.3rem;
      line-height: 1.6;
      overflow-wrap: anywhere;
      white-space: pre-wrap;
      user-select: text;
    }
  `,
})
export default class ScanResultPage {
  /**
   * Undefined while no text is given, which `isAddress` treats as an empty text. The template
   * interpolates it, so markup in a scanned text appears as plain characters.
   */
  readonly text = input<string>();

  protected readonly copier = inject(Copier);
  /** Only the user can tell whether an address that somebody else has put up is to be trusted. */
  protected readonly isAddress = computed(() => /^https?:\/\/\S+$/i.test(this.text() ?? ''));

  /**
   * The `!` rests on the template, which shows the button only while `isAddress` holds, and that
   * needs a scheme with at least one sign after it. An address with words before it, or with a
   * space inside, gets no button.
   */
  protected openAddress(): void {
    void openInApp(this.text()!);
  }
}
