import { inject, Injectable } from '@angular/core';
import type { ApiResult } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import { give } from '../../../shared/forms/rows/row';
import { type BodyForm, losesBody, SAVED_BLOCKS } from './body-rows';
import type { EditedInfo } from './edited-info';
import { Publishing } from './publishing';

const TEXT = '正文';
const BLOCKS = '正文下方的图文';

/** Leads from the form of a publication to the editor that can show its body. */
@Injectable({ providedIn: 'root' })
export class BodyWriting {
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly publishing = inject(Publishing);
  private readonly opening = new OneAtATime();

  /**
   * The body needs a publication that it belongs to: a draft is saved first, by `send`. Whatever else is there already
   * stays as it is, for readers and for whoever only looks.
   */
  write(edited: EditedInfo, body: BodyForm, send: () => Promise<ApiResult<unknown>>): Promise<void> {
    const { infoUrl, hasText, contentList } = body.controls;
    return this.opening.run(async () => {
      if (infoUrl.value && !(await this.mayDrop('网页链接信息'))) return;
      if (edited.isDraft()) {
        if (!(await this.publishing.saveForEditor(edited.infoId, send))) return;
        infoUrl.setValue('');
        body.root.markAsPristine();
      } else if (infoUrl.value) give(infoUrl, '');
      const infoId = edited.infoId();
      const blocks = contentList.value ?? [];
      const way = !blocks.length
        ? TEXT
        : hasText.value
          ? await this.dialogs.choose('详情内容', [TEXT, BLOCKS])
          : BLOCKS;
      if (way === TEXT) {
        const query = { infoId };
        const hear = (hasText: boolean) => body.patchValue({ hasText, isRewritten: true });
        this.pages.follow('/company-demand-publish/quill-editor', query, 'TemplateByQuillCallBack', hear);
      } else if (way) {
        const customTemplate = { blocks, isPublished: edited.isPublished() };
        const query = { infoId, contentList_history: SAVED_BLOCKS, customTemplate };
        void this.pages
          .ask('/company-demand-publish/demand-custom-tempelate', query, 'callBackTemplate')
          .then((list) => contentList.setValue(list));
      }
    });
  }

  /** Before the form is saved: true unless its writer wants to keep what the link would take the place of. */
  async mayDropBody(body: BodyForm): Promise<boolean> {
    return !losesBody(body.getRawValue()) || !!(await this.opening.run(() => this.mayDrop('详情内容')));
  }

  private mayDrop(what: string): Promise<boolean> {
    const message = `此操作会将${what}删除掉，您确定要继续吗?`;
    return this.dialogs.confirm({ header: '友情提示', message, short: true });
  }
}
