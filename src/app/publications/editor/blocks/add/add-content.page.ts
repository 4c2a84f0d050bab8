/*
 * Lets the user write a paragraph and hands it back as a text block. The text starts from the
 * words handed over, is edited through a two-way binding, and is answered once it isn't empty.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Dialogs } from '../../../../core/dialogs';
import { handedOver } from '../../../../core/handed-over';
import { Pages } from '../../../../core/pages';
import type { LongWords } from '../../../../core/picked';
import { LongText } from '../../../../shared/forms/long-text';
import { PageHeader } from '../../../../shared/page-header/page-header';
import { BlockType } from '../../../../shared/publications/body/content-blocks';
import { holdsInput } from '../../../../core/unsaved-input';
import { answerTo } from './new-block';

const LIMIT = 2000;

/** A paragraph for a body. */
@Component({
  selector: 'app-add-content',
  imports: [IonContent, LongText, PageHeader],
  template: `
    <app-page-header title="选择文字">
      <button type="button" slot="end" (click)="submit()">提交</button>
    </app-page-header>
    <ion-content>
      <app-long-text [(text)]="text" label="文字描述" placeholder="可输入文字描述" [limit]="limit" />
    </ion-content>
  `,
})
export default class AddContentPage {
  /**
   * Angular applies the transform to values that are bound, not to the initial undefined, so a
   * page opened without words starts with an empty text.
   */
  readonly customContent = input(undefined, { transform: handedOver<LongWords> });
  readonly editFlag = input<string>();

  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  protected readonly limit = LIMIT;
  protected readonly text = linkedSignal(() => this.customContent()?.text ?? '');

  constructor() {
    // Compares contents instead of noting keystrokes: changing "abc" to "abcd" and back leaves
    // nothing unsaved.
    holdsInput(() => this.text() !== (this.customContent()?.text ?? ''));
  }

  protected submit(): void {
    const contentData = this.text();
    if (!contentData) return void this.dialogs.showToast('添加内容不能为空！');
    // contentData replaces the empty default that answerTo sets. The flag marks the block as an
    // edited one and is left out for a new paragraph.
    const block = answerTo(this.editFlag(), { contentType: BlockType.TEXT, contentData });
    this.pages.answer('/company-demand-publish/add-content', block);
  }
}
