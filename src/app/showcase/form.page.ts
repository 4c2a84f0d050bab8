/*
 * Gathers the fields whose values are picked rather than typed into one form, and shows as JSON
 * what would be sent. On submit the form is checked first, then its pictures are stored, and only
 * after that are the values read. The submit button lies in the dock outside the form and is tied
 * to it by the form's id, so the two must be changed together. The button in the header opens the
 * chooser for publications and has nothing to do with the form.
 */
import { Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { BelongType } from '../core/constants';
import { Dialogs } from '../core/dialogs';
import { OneAtATime } from '../core/one-at-a-time';
import { ChoiceField } from '../shared/demand-pop/choice-field';
import { DateField } from '../shared/forms/date-field';
import { field, problemOf } from '../shared/forms/field';
import { FormUploads } from '../shared/forms/form-uploads';
import { Forms } from '../shared/forms/forms';
import { ImagePickersModule } from '../shared/media/pickers/image-pickers.module';
import { PageHeader } from '../shared/page-header/page-header';
import { publishChooser } from '../shared/publications/publish-chooser/publish-chooser';
import { isWhole, PlaceField } from '../shared/regions/place-field';

/** A form of everything that is picked: places, values of a list, pictures. */
@Component({
  selector: 'app-form',
  imports: [ChoiceField, DateField, ImagePickersModule, IonContent, PageHeader, PlaceField, Forms],
  template: `
    <app-page-header title="注册信息"><button slot="end" (click)="publish()">发布</button></app-page-header>
    <ion-content>
      <form id="registration" class="form" [formGroup]="form" (ngSubmit)="submit()">
        <div class="field needed"><label>所在地区</label><app-place-field formControlName="place" /></div>
        <div class="field"><label>成立日期</label><app-date-field formControlName="date" /></div>
        <div class="field needed">
          <label>风格</label><app-choice-field formControlName="style" options="design_style" />
        </div>
        <div class="field">
          <label>价位段</label><app-choice-field formControlName="price" options="rang_price_ss" />
        </div>
        <div class="field"><label>合作方式</label><app-choice-field formControlName="coop" options="coopType" /></div>
        <div class="field">
          <label>业务类型</label><app-choice-field formControlName="business" [options]="business" byValue />
        </div>
        <div class="field">
          <label>原因</label><app-choice-field formControlName="reason" [options]="reasons" oneOf="退款原因" />
        </div>
        <div class="field wide needed">
          <label>营业执照</label><img_one_select class="licence" formControlName="licence" />
        </div>
        <div class="field wide needed">
          <label>产品图片</label><img_multiple_select formControlName="pictures" imgWidth="1280" />
        </div>
      </form>
      <p class="note" id="sent">{{ sent }}</p>
    </ion-content>
    <div class="dock">
      <button class="button full" form="registration" [disabled]="sending.busy()">提交审核</button>
    </div>
  `,
  styles: `
    .licence {
      width: 3rem;
      height: 2rem;
    }
  `,
})
export default class FormPage {
  private readonly dialogs = inject(Dialogs);
  private readonly uploads = inject(FormUploads);

  /**
   * Values count from 1 in the order of the names: 咨询 is 1, 物流 2 and 摄影 3. The field is bound
   * `byValue`, so its start value '1,3' stands for 咨询 and 摄影; a new name put in between would
   * shift that meaning.
   */
  protected readonly business = ['咨询', '物流', '摄影'].map((name, index) => ({ name, value: index + 1 }));
  protected readonly reasons = ['质量问题', '发错货', '不想要了'].map((name) => ({ name }));
  /**
   * Also drives the button in the dock, which is disabled while this one is busy.
   */
  protected readonly sending = new OneAtATime();
  /**
   * Kept apart from `sending`, so that an open chooser does not disable the submit button.
   */
  private readonly opening = new OneAtATime();
  protected sent = '';
  /**
   * A field with a message is one that the template marks as needed; the others may stay empty.
   * Fields of several values differ in form: style and business hold one text joined by commas,
   * coop and pictures hold arrays.
   */
  protected readonly form = new FormGroup({
    place: field({ province: '浙江省', city: '杭州市', region: '' }, '请选择完整的省/市/区!', isWhole),
    date: field(''),
    style: field('通勤,甜美', '请选择风格!'),
    price: field(''),
    coop: field<string[]>([]),
    business: field('1,3'),
    reason: field(''),
    licence: field('', '请上传营业执照!'),
    pictures: field<string[]>([], '请上传产品图片!'),
  });

  protected submit(): Promise<void> | undefined {
    // Comes before the upload, so no picture is stored for a form that is still incomplete.
    const problem = problemOf(this.form);
    if (problem) return this.dialogs.showToast(problem);
    // `void` drops the promise: the caller gets undefined at once, while the run goes on in the
    // background.
    return void this.sending.run(async () => {
      // A falsy result ends the run here, and the note keeps what it showed before.
      if (!(await this.uploads.store(this.form, { belongType: BelongType.Company }))) return;
      // Read after the upload and not before, so that changes which storing makes to the form are
      // included.
      this.sent = JSON.stringify(this.form.value);
    });
  }

  protected async publish(): Promise<void> {
    // Runs through the guard, as a second tap could otherwise ask for another chooser while the
    // first is opening.
    await this.opening.run(() => this.dialogs.modal(publishChooser));
  }
}
