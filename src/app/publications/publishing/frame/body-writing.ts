import { inject, Injectable } from '@angular/core';
import type { ApiResult } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import { BlockLists } from '../../editor/blocks/block-lists';
import type { BodyForm } from './body-rows';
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
  private readonly blockLists = inject(BlockLists);
  private readonly opening = new OneAtATime();

  /**
   * The body needs a publication that it belongs to: a draft is saved first, by `send`. Whatever else is there already
   * stays as it is, for readers and for whoever only looks.
   */
  write(edited: EditedInfo, { controls }: BodyForm, send: () => Promise<ApiResult<{ infoId: string }>>): Promise<void> {
    const { infoUrl, hasText, contentList } = controls;
    return this.opening.run(async () => {
      if (infoUrl.value && !(await this.mayDropLink())) return;
      if (edited.isDraft()) {
        const saved = await this.publishing.saveForEditor(send);
        if (!saved) return;
        edited.infoId.update((infoId) => infoId || saved.infoId);
      }
      infoUrl.setValue('');
      const infoId = edited.infoId();
      const blocks = contentList.value ?? [];
      const way = !blocks.length
        ? TEXT
        : hasText.value
          ? await this.dialogs.choose('详情内容', [TEXT, BLOCKS])
          : BLOCKS;
      if (way === TEXT) {
        const query = { infoId };
        const hear = (isWritten: boolean) => hasText.setValue(isWritten);
        this.pages.follow('/company-demand-publish/quill-editor', query, 'TemplateByQuillCallBack', hear);
      } else if (way) {
        const owner = { infoId, isPublished: edited.isPublished() };
        void this.blockLists.edit(blocks, owner, 'callBackTemplate').then((list) => contentList.setValue(list));
      }
    });
  }

  private mayDropLink(): Promise<boolean> {
    const message = '此操作会将网页链接信息删除掉，您确定要继续吗?';
    return this.dialogs.confirm({ header: '友情提示', message, short: true });
  }
}
