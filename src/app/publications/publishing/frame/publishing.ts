import { inject, Injectable, type Signal } from '@angular/core';
import type { ApiResult } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { EventBus } from '../../../core/event-bus';
import { MsgChangeService } from '../../../core/msg-change.service';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import { reasonOf, UNREACHABLE } from '../../../core/reason-of';

/** How the forms for activities, demands and albums save what is written. One save at a time, however often is tapped. */
@Injectable({ providedIn: 'root' })
export class Publishing {
  private readonly dialogs = inject(Dialogs);
  private readonly events = inject(EventBus);
  private readonly changes = inject(MsgChangeService);
  private readonly pages = inject(Pages);
  private readonly saving = new OneAtATime();

  /**
   * Saves a form at the user's wish, and tells him what became of it: `done`, or why it wasn't. True once it is stored
   * and he still waits for that.
   */
  async save(send: () => Promise<ApiResult<unknown>>, done: string): Promise<boolean> {
    const isStored = await this.saving.run(async () => {
      const isThere = this.pages.mark();
      const reply = await this.dialogs.covered(send);
      if (reply.success) {
        void this.dialogs.showToast(done);
        this.noteNew();
        this.events.publish('update-demand-publish-list');
      } else if (reply.data.errorCode !== 'info_nopackage_error_busi') {
        void this.dialogs.showToast(reasonOf(reply));
      } else if (isThere()) {
        void this.pages.open('/my-tools/combo-home');
      }
      return reply.success && isThere();
    });
    return !!isStored;
  }

  /**
   * Saves a form before something is written that needs it to belong to. Gives the id under which the platform has it by
   * then; nothing when it couldn't be saved, or when the user has left.
   */
  async saveForEditor(id: Signal<string>, send: () => Promise<ApiResult<unknown>>): Promise<string | undefined> {
    return this.saving.run(async () => {
      const isThere = this.pages.mark();
      const reply = await this.dialogs.covered(send);
      if (reply.success) this.noteNew();
      if (reply.success && id()) return isThere() ? id() : undefined;
      void this.dialogs.showToast(reply.success ? UNREACHABLE : reasonOf(reply, '服务器接口出错', UNREACHABLE));
      return undefined;
    });
  }

  /** Makes the list of the user's publications load again when he comes back to it. */
  private noteNew(): void {
    this.changes.setChange('myDetail', 'new');
  }
}
