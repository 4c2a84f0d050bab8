/*
 * Offers refreshing and sharing in a sheet and reports through hidden how it ended. A button's
 * reason is stored in closing before isOpen turns false; the sheet's closed event then runs tell,
 * which emits the reason and resets it. A refresh makes its request first and closes the sheet
 * afterwards, or emits directly if the sheet is closed or belongs to another row by then.
 */
import { Component, inject, input, model, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { refreshOutline, shareSocialOutline } from 'ionicons/icons';
import { mapped } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import { reasonOf } from '../../../core/reason-of';
import { Sheet } from '../../../shared/sheet';

/** Why the sheet has closed. */
export type Closing = 'share' | '刷新成功' | '关闭';

/** What can be done with a published row: it is brought to the top of the public lists again, or shared. */
@Component({
  selector: 'app-refresh-stick',
  imports: [IonIcon, Sheet],
  template: `
    <app-sheet [(isOpen)]="isOpen" (closed)="tell()">
      <ng-template>
        <div class="ways">
          <button type="button" [disabled]="refreshing.busy()" (click)="refresh()">
            <ion-icon name="refresh-outline" />刷新
          </button>
          <button type="button" (click)="hide('share')"><ion-icon name="share-social-outline" />分享</button>
        </div>
        <button type="button" class="close" (click)="hide('关闭')">关闭</button>
      </ng-template>
    </app-sheet>
  `,
  styles: `
    .ways {
      display: flex;
      justify-content: center;
      gap: 1.2rem;
      padding: 0.48rem 0;
    }
    .ways button {
      display: grid;
      gap: 0.12rem;
      justify-items: center;
      color: var(--ink-2);
      font-size: var(--text-note);
    }
    ion-icon {
      width: 0.48rem;
      height: 0.48rem;
      padding: 0.26rem;
      border-radius: 50%;
      color: var(--ink);
      background: var(--ground);
    }
    .close {
      width: 100%;
      height: 0.96rem;
      border-top: 1px solid var(--line);
    }
  `,
})
export class RefreshStickComponent {
  readonly infoId = input.required<string>();
  /** When it was brought to the top last, if it ever was. */
  readonly refreshDate = input('');
  /**
   * Bound both ways: the parent opens the sheet through it, and a closing in here reaches the
   * parent.
   */
  readonly isOpen = model(false);
  readonly hidden = output<Closing>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  protected readonly refreshing = new OneAtATime();
  /** The mask closes the sheet too. */
  protected closing: Closing = '关闭';

  constructor() {
    // The camel-case keys serve the template's names refresh-outline and share-social-outline.
    addIcons({ refreshOutline, shareSocialOutline });
  }

  /**
   * The reason has to be stored before the sheet closes, since tell reads it on the closed event.
   * Nothing is emitted here, or one closing would be told twice.
   */
  protected hide(closing: Closing): void {
    this.closing = closing;
    this.isOpen.set(false);
  }

  protected tell(): void {
    this.hidden.emit(this.closing);
    // Without this reset, closing by the mask after a 'share' would report 'share' again.
    this.closing = '关闭';
  }

  protected async refresh(): Promise<void> {
    await this.refreshing.run(async () => {
      // The id, the mark and the date are taken before the request, because the inputs may stand
      // for another row once the answer is there.
      const infoId = this.infoId();
      const isThere = this.pages.mark();
      const refreshed = this.refreshDate();
      // The function reads the publication again and compares its refresh date with the earlier
      // one. A row never refreshed starts with '', so any date at all counts as a change; an equal
      // date means that nothing has happened.
      const reply = await this.http.doOnce('infomanage/infomanage/directrefreshinfo', { infoId }, async () =>
        mapped(
          await this.http.getData('infomanage/infomanage/querymyinfodetails', { infoId }),
          ({ refreshDate }) => (refreshDate || '') !== refreshed,
        ),
      );
      // Once the mark no longer holds, nothing is emitted, shown or opened.
      if (!isThere()) return;
      // The user may have closed the sheet meanwhile, or opened it for another row.
      if (this.isOpen() && infoId === this.infoId()) this.hide('刷新成功');
      else this.hidden.emit('刷新成功');
      // Of the failures, one error code opens a page instead of a message; the others show their
      // reason.
      if (reply.success) void this.dialogs.showToast('刷新成功');
      else if (reply.data.errorCode === 'info_refresh_nopackage_busi') void this.pages.open('/my-tools/combo-home');
      else void this.dialogs.showToast(reasonOf(reply));
    });
  }
}
