/*
 * Edits one long text for whichever form field the caller names. The page type decides the length
 * limit and whether an empty text is accepted, and it goes back as the key beside the value, so
 * the caller can tell which field is answered. Leaving with changed text leads to a question
 * first.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Dialogs } from '../../core/dialogs';
import { handedOver } from '../../core/handed-over';
import { Pages } from '../../core/pages';
import type { LongWords } from '../../core/picked';
import { holdsInput } from '../../core/unsaved-input';
import { LongText } from '../../shared/forms/long-text';
import { PageHeader } from '../../shared/page-header/page-header';

const USUAL_LIMIT = 1600;
/**
 * Exceptions to the usual limit, by page type: 'albumAbstract' gets 40, while 'brandDesc' has no
 * entry and gets 1600.
 */
const limits: Record<string, number> = { infoContent: 3000, albumAbstract: 40 };

/** Texts that their form can do without: an empty one clears the field. */
const optional = [
  'projectUrl',
  'infoContent',
  'jobPerformance',
  'studioDesc',
  'companyPolicy',
  'pictureDesc',
  'brandDesc',
];

/** One long text. */
@Component({
  selector: 'app-fill-content',
  imports: [IonContent, LongText, PageHeader],
  template: `
    <app-page-header [title]="title()">
      <button type="button" slot="end" (click)="save()">保存</button>
    </app-page-header>
    <ion-content>
      <app-long-text [(text)]="text" [label]="title()" [placeholder]="placeholder()" [limit]="limit()" />
    </ion-content>
  `,
})
export default class FillContentPage {
  readonly title = input('');
  readonly pageType = input('');
  readonly placeholder = input('');
  readonly content = input(undefined, { transform: handedOver<LongWords> });

  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  /**
   * Follows the text handed over until the user edits it; a new content input replaces the edits.
   */
  protected readonly text = linkedSignal(() => this.content()?.text);
  protected readonly limit = computed(() => limits[this.pageType()] ?? USUAL_LIMIT);

  /**
   * Undefined and '' are treated as equal, so opening an empty field and leaving it untouched does
   * not count as a change.
   */
  constructor() {
    holdsInput(
      () => (this.text() ?? '') !== (this.content()?.text ?? ''),
      () => this.givesUp(),
    );
  }

  protected save(): void {
    const value = this.text() ?? '';
    // An empty 'brandDesc' is answered as '', whereas an empty 'albumAbstract' is not in the list
    // and only brings the message.
    if (!value && !optional.includes(this.pageType())) return void this.dialogs.showToast('添加内容不能为空！');
    this.pages.answer('/company-demand-publish/fill-content', { key: this.pageType(), value });
  }

  /**
   * True means the text may be lost. Only the button with the role 'leave' gives that; closing the
   * alert in another way keeps the user on the page.
   */
  private async givesUp(): Promise<boolean> {
    const alert = await this.dialogs.alert({
      header: '您已填写了信息，需要保存吗？',
      message: '坚持返回：没有保存会丢失信息',
      short: true,
      buttons: [{ text: '坚持返回', role: 'leave' }, '继续填写'],
    });
    return (await alert.onDidDismiss()).role === 'leave';
  }
}
