/*
 * Copies a text and turns a rejected copy into a failure toast, so that the caller gets no error
 * from it.
 */
import { inject, Injectable } from '@angular/core';
import { Dialogs } from '../core/dialogs';
import { copyText } from '../phone/clipboard';

/** Puts texts on the clipboard and says so. */
@Injectable({ providedIn: 'root' })
export class Copier {
  private readonly dialogs = inject(Dialogs);

  async copy(text: string | null | undefined, done = '复制成功'): Promise<void> {
    // Null, undefined and an empty text end here, without a toast.
    if (!text) return;
    const isCopied = await copyText(text).then(
      () => true,
      () => false,
    );
    await this.dialogs.showToast(isCopied ? done : '复制失败，请重试');
  }
}
