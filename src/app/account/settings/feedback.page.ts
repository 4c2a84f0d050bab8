/*
 * Sends a kind of opinion, a description and an optional picture to the platform. Sending checks
 * the sign-in and the form, uploads the picture, adds the user's details and then posts the whole
 * through a call that can look whether the same feedback is already there. The form carries state
 * between these steps: the upload writes the stored path back into it, and its dirty flag tells
 * whether input would be lost on leaving.
 */
import { Component, inject } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import type { Feedback, SentFeedback } from '../../../api/user';
import type { ApiResult } from '../../core/api-result';
import { BelongType, DEFAULT_COMPANY_ID } from '../../core/constants';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { type Comparison, newcomer } from '../../core/requests/once-only';
import { holdsInput } from '../../core/unsaved-input';
import { isLocalFile } from '../../phone/local-address';
import { field, problemOf } from '../../shared/forms/field';
import { ImgOneSelectComponent } from '../../shared/media/pickers/img-one-select.component';
import { PageHeader } from '../../shared/page-header/page-header';

/** Tells the platform what doesn't work, or what is missing. */
@Component({
  selector: 'app-feedback',
  imports: [ImgOneSelectComponent, IonContent, PageHeader, ReactiveFormsModule],
  template: `
    <app-page-header title="意见反馈" backTo="/my-setting/setting-list" />
    <ion-content>
      <form id="feedback" [formGroup]="form" (ngSubmit)="send()">
        <section class="card">
          <div class="choice-grid">
            @for (type of types; track type.value) {
              <button
                type="button"
                [class.on]="form.value.opinionType === type.value"
                [attr.aria-pressed]="form.value.opinionType === type.value"
                (click)="form.controls.opinionType.setValue(type.value)"
              >
                {{ type.name }}
              </button>
            }
          </div>
          <textarea
            formControlName="feedbackDesc"
            rows="6"
            maxlength="500"
            aria-label="反馈内容"
            placeholder="请描述您遇到的问题或建议"
          ></textarea>
          <img_one_select formControlName="feedbackPath" />
        </section>
      </form>
    </ion-content>
    <div class="dock"><button class="button full" form="feedback" [disabled]="working.busy()">提交</button></div>
  `,
  styles: `
    .choice-grid {
      grid-template-columns: 1fr 1fr;
      padding: 0;
    }
    textarea {
      width: 100%;
      margin: 0.2rem 0;
      padding: 0.16rem;
      border: 0;
      border-radius: 0.08rem;
      outline: 0;
      background: var(--ground);
      line-height: 1.6;
      resize: none;
    }
    textarea::placeholder {
      color: var(--hint);
    }
    img_one_select {
      display: block;
      width: 1.8rem;
      height: 1.8rem;
    }
  `,
})
export default class FeedbackPage {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  protected readonly working = new OneAtATime();
  protected readonly types = [
    { name: '问题反馈', value: 1 },
    { name: '功能建议', value: 2 },
  ];
  /**
   * Only the description has a text for a missing value; the type starts as 1 and the picture may
   * stay empty.
   */
  protected readonly form = new FormGroup({
    opinionType: field(1),
    feedbackDesc: field('', '请填写反馈内容'),
    feedbackPath: field(''),
  });

  constructor() {
    // Asked through a function, so the answer is the form's state at that moment and not the one
    // at the start.
    holdsInput(() => this.form.dirty);
  }

  protected async send(): Promise<void> {
    if (!this.http.loginAlert()) return;
    const problem = problemOf(this.form);
    if (problem) return this.dialogs.showToast(problem);
    // Taken before the first wait, so that it can tell later whether the user is still on this
    // page.
    const isHere = this.pages.mark();
    await this.working.run(async () => {
      // Has to come before the form is read below: until then the form holds a path on the phone,
      // which means nothing to the server.
      if (!(await this.storePicture())) return this.dialogs.showToast('上传失败，请重试');
      const { userId = '', companyId = '', companyName = '', userName } = this.http.getUserAccess() ?? {};
      const user = { userId, companyId, companyName, username: userName ?? '' };
      // Read only now, so it contains the stored path of the picture.
      const reply = await this.dialogs.covered(() => this.add({ ...user, ...this.form.getRawValue() }));
      // Comes before going back; a form that is still dirty would count as unsaved input. After a
      // failure it stays dirty and the user can try again with what he wrote.
      if (reply.success) this.form.markAsPristine();
      void this.dialogs.showToast(reply.success ? '提交成功，感谢您的反馈' : reasonOf(reply));
      // Whoever has left the page during the request isn't moved again, but he still gets the
      // toast.
      if (reply.success && isHere()) await this.pages.back('/my-setting/setting-list');
    });
  }

  /**
   * Posts the feedback together with a way to recognise it in the user's list, for the case that
   * the answer doesn't tell whether it arrived.
   */
  private add(feedback: Feedback): Promise<ApiResult<unknown>> {
    const { userId, opinionType } = feedback;
    const comparison: Comparison<Feedback, SentFeedback[], SentFeedback> = {
      of: this.form,
      // Limited to the first 10 rows of the same user and type, so the comparison looks at no more
      // than these.
      see: () =>
        this.http.read('user/feedback/queryFeedbackListByUserId', { userId, opinionType, pageNum: 1, pageSize: 10 }),
      // A row counts as this feedback if its id is new compared with the earlier list and its
      // description is the same. The text alone wouldn't do: the user may have sent the same words
      // before.
      made: (sent, now, before) =>
        newcomer(
          now,
          before,
          ({ opinionId }) => opinionId,
          (row) => row.feedbackDesc === sent.feedbackDesc,
        ),
      corrected: 'add',
      unseen: [],
    };
    return this.http.doOnce('user/feedback/addfeedback', feedback, comparison);
  }

  /** False when it didn't arrive. */
  private async storePicture(): Promise<boolean> {
    const { feedbackPath } = this.form.controls;
    // Empty values and paths already stored pass without an upload. So when posting fails after
    // the upload, the next attempt doesn't send the picture twice.
    if (!isLocalFile(feedbackPath.value)) return true;
    // The defaults step in for undefined only, for instance when nobody's data are there or the
    // user has no company.
    const { companyId = DEFAULT_COMPANY_ID, companyType = '' } = this.http.getUserAccess() ?? {};
    const { Company } = BelongType;
    // A failed upload becomes an empty path, so the caller gets false instead of an exception and
    // can show its own text.
    const path = await this.http.uploadFile(companyId, companyType, Company, feedbackPath.value).catch(() => '');
    // Set only on success; otherwise the local file stays chosen for another attempt.
    if (path) feedbackPath.setValue(path);
    return !!path;
  }
}
