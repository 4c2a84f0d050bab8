/*
 * Collects an answer to a demand and sends it through Enrollment. The contact fields start from
 * the data of the current user, and ngOnInit replaces an untouched name by the one sent earlier
 * from the same number. On submit the checks come first, then the pictures are stored, and only if
 * that succeeds is the form read again and sent.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { Dialogs } from '../../../core/dialogs';
import { holdsInput } from '../../../core/unsaved-input';
import { HttpUtil } from '../../../core/http-util';
import { field, problemOf } from '../../../shared/forms/field';
import { FormUploads } from '../../../shared/forms/form-uploads';
import { Forms } from '../../../shared/forms/forms';
import { ImagePickersModule } from '../../../shared/media/pickers/image-pickers.module';
import { typedMarkup } from '../../../shared/text/typed-text';
import { type EnrolledInfo, Enrollment } from './enrollment';

/** What somebody offers to the company that has published a demand: words, pictures, or both. */
@Component({
  selector: 'app-cooperation-answer',
  imports: [ImagePickersModule, Forms],
  template: `
    <form class="form" id="answer" [formGroup]="form" (ngSubmit)="submit()">
      <div class="field needed">
        <label for="phone">电话号码</label>
        <input id="phone" type="tel" maxlength="20" placeholder="请输入" formControlName="contactPhone" />
      </div>
      <div class="field needed">
        <label for="name">联系人</label>
        <input id="name" maxlength="10" placeholder="请输入" formControlName="contactName" />
      </div>
      <p class="note">图片和合作合作说明至少要填写一个</p>
      <div class="field wide">
        <label for="words">合作说明</label>
        <textarea id="words" rows="5" maxlength="1600" placeholder="填写合作说明" formControlName="words"></textarea>
        <small>{{ form.controls.words.value.length }}/1600</small>
      </div>
      <div class="field wide">
        <label>上传图片</label><img_multiple_select formControlName="pictures" maxImagesCount="9" />
      </div>
    </form>
    <button class="button full" form="answer" [disabled]="enrollment.sending.busy()">提交</button>
  `,
  styles: `
    textarea {
      width: 100%;
      line-height: 1.6;
      resize: none;
    }
    small {
      display: block;
      color: var(--ink-3);
      text-align: right;
    }
    .button {
      margin: 0.48rem var(--edge);
      width: calc(100% - 2 * var(--edge));
    }
  `,
})
export class CooperationAnswer implements OnInit {
  readonly info = input.required<EnrolledInfo>();

  private readonly dialogs = inject(Dialogs);
  private readonly uploads = inject(FormUploads);
  protected readonly enrollment = inject(Enrollment);
  private readonly user = inject(HttpUtil).getUserAccess();

  /**
   * Words and pictures carry no message of their own, because either is enough without the other;
   * submit checks the two together.
   */
  protected readonly form = new FormGroup({
    contactPhone: field(this.user?.phone ?? '', '请填写联电话！'),
    contactName: field(this.user?.userName ?? '', '请填写联系人！'),
    words: field(''),
    pictures: field<string[]>([]),
  });

  constructor() {
    holdsInput(() => this.form.dirty);
  }

  /** Whoever has answered before finds the name again that he gave. */
  async ngOnInit(): Promise<void> {
    const { contactPhone, contactName } = this.form.controls;
    // Without a number && stops before the request and leaves an empty string, which the next line
    // treats like an enrolment that wasn't found.
    const earlier = contactPhone.value && (await this.enrollment.checkIsEnroll(this.info().infoId, contactPhone.value));
    if (earlier && earlier.contactName && contactName.pristine) contactName.setValue(earlier.contactName);
  }

  protected submit(): Promise<void> | undefined {
    const { words, pictures } = this.form.getRawValue();
    // Problems of single fields go first, as ?? moves on only when there is none. Trimming makes
    // words of nothing but blanks count as empty: three spaces without a picture are turned down,
    // one picture without words passes.
    const problem =
      problemOf(this.form) ?? (words.trim() || pictures.length ? undefined : '合作说明和上传图片二选一！');
    if (problem) return this.dialogs.showToast(problem);
    return void this.enrollment.sending.run(async () => {
      // A falsy result ends the run with nothing sent, so no answer goes out ahead of its
      // pictures.
      if (!(await this.uploads.store(this.form))) return;
      // Read anew after the wait, so that what the form holds now is sent and not what it held
      // during the checks. These names shadow the outer ones on purpose of that.
      const { words, pictures, ...contact } = this.form.getRawValue();
      // The pictures travel as one text: 'a' and 'b' become 'a,b', and none gives an empty text.
      const answer = { bidDesc: typedMarkup(words), bidPicture: pictures.join(',') };
      // A demand has no sessions, but the list has to be there, since Enrollment joins its ids
      // when it compares an enrolment with those already kept.
      await this.enrollment.submit(
        { ...this.info(), ...contact, ...answer, sceneInfo: [] },
        '已经提交成功,对方可以看到您的企业信息',
      );
    });
  }
}
