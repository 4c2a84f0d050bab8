/*
 * Loads one sent enrolment by its id, lays it out in a form and sends the edited result back. The
 * answer flows from postData into sent, which lets a new value through only when the enrolment's
 * id differs, and from there into form, so that another read of the same enrolment keeps the
 * controls. Words and pictures are written on pages of their own, whose answers are given to the
 * form's controls. submit checks the form, sends it within a one-at-a-time run and then leads
 * back.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { holdsInput } from '../../../core/unsaved-input';
import { Pages } from '../../../core/pages';
import { reasonOf } from '../../../core/reason-of';
import { Forms } from '../../../shared/forms/forms';
import { OpenedRow } from '../../../shared/forms/opened-row';
import { give } from '../../../shared/forms/rows/row';
import { problemOf } from '../../../shared/forms/field';
import { LoadState } from '../../../shared/loading/load-state';
import { loaded } from '../../../shared/loading/loaded';
import { PageHeader } from '../../../shared/page-header/page-header';
import { FormPages } from '../../publishing/frame/form-pages';
import { isActivityEnrolment } from './enrolment';
import { editedEnrolment, enrolmentForm } from './enrolment-form';

/** Changes an enrolment that the user has sent. */
@Component({
  selector: 'app-promotion-activities-edit',
  imports: [IonContent, LoadState, OpenedRow, PageHeader, Forms],
  templateUrl: './promotion-activities-edit.page.html',
  styles: `
    h2 {
      padding: 0.24rem var(--edge) 0;
      color: var(--ink-3);
    }
    .button {
      width: calc(100% - 2 * var(--edge));
      margin: 0.32rem var(--edge);
    }
  `,
})
export default class PromotionActivitiesEditPage {
  readonly enrollId = input<string>();
  readonly infoType = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly formPages = inject(FormPages);

  /**
   * An empty id counts as none: '' || undefined gives undefined, just as a missing input does.
   */
  protected readonly postData = loaded(
    () => this.enrollId() || undefined,
    (enrollId) => this.http.getData('infomanage/infoenroll/querymyenrolldetails', { enrollId }),
  );
  protected readonly isActivity = computed(() => isActivityEnrolment(this.infoType(), this.postData.value()));
  /** Read again, as when its user signs in anew, it leaves what he has written. */
  private readonly sent = computed(() => this.postData.value(), {
    equal: (one, other) => one?.enrollId === other?.enrollId,
  });
  /**
   * Undefined until an enrolment is there. It reads isActivity too, so a change of that also
   * builds a new form.
   */
  protected readonly form = computed(() => {
    const sent = this.sent();
    return sent && enrolmentForm(sent, this.isActivity());
  });
  protected readonly sending = new OneAtATime();

  constructor() {
    // A function is handed over because there is no form yet while the constructor runs. Without a
    // form, nothing counts as unsaved.
    holdsInput(() => !!this.form()?.dirty);
  }

  /**
   * The control is picked before the wait, so the answer goes to the form that asked for it, even
   * if form has been built anew since. Needs a loaded form.
   */
  protected async toSetImgText(): Promise<void> {
    const { words } = this.form()!.controls;
    give(words, await this.formPages.text('合作说明', 'infoContent', words.value, 'getTextContent'));
  }

  protected async goUploadTaskImgPage(): Promise<void> {
    const { pictures } = this.form()!.controls;
    give(pictures, await this.formPages.pictures(pictures.value));
  }

  protected submit(): void {
    const form = this.form()!;
    // Either words or pictures are enough, and an activity passes without both. Words of blanks
    // alone count as empty: '  ' without pictures is stopped.
    const isEmpty = !this.isActivity() && !form.value.words?.trim() && !form.value.pictures;
    // A field's own problem goes before the either-or rule, so one message shows at a time.
    const problem = problemOf(form) ?? (isEmpty ? '合作说明和上传图片二选一！' : undefined);
    if (problem) return void this.dialogs.showToast(problem);
    void this.sending.run(async () => {
      const enroll = editedEnrolment(this.sent()!, form, this.isActivity());
      // Taken before the request, so that after the wait it can decide whether the way back is
      // still to be taken.
      const isThere = this.pages.mark();
      const reply = await this.dialogs.covered(() =>
        this.http.getData('infomanage/infoenroll/updateinfoenroll', enroll),
      );
      if (!reply.success) return this.dialogs.showToast(reasonOf(reply));
      void this.dialogs.showToast('修改信息成功');
      // Has to come before going back: holdsInput looks at dirty, and the saved form would still
      // count as unsaved input.
      form.markAsPristine();
      if (isThere()) await this.pages.back('/tabs/my');
    });
  }
}
