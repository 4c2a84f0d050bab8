import { Component, input } from '@angular/core';
import { type FormControl, FormGroup } from '@angular/forms';
import type { Grounds } from '../../../api/after-sale';
import { ChoiceField } from '../../shared/demand-pop/choice-field';
import { field } from '../../shared/forms/field';
import { Forms } from '../../shared/forms/forms';
import { ImagePickersModule } from '../../shared/media/pickers/image-pickers.module';
import type { Reason } from './reasons';

export type GroundsGroup = FormGroup<Record<'applyReason' | 'reasonDesc' | 'voucherPath', FormControl<string>>>;

export const groundsForm = (): GroundsGroup =>
  new FormGroup({ applyReason: field(''), reasonDesc: field(''), voucherPath: field('') });

/** What such a form says. Nothing is sent of what the user has left out. */
export function groundsOf(form: GroundsGroup): Grounds {
  const { applyReason, reasonDesc, voucherPath } = form.getRawValue();
  return {
    ...(applyReason && { applyReason: Number(applyReason) }),
    ...(reasonDesc && { reasonDesc }),
    voucherPath,
  };
}

/** Why the user gives goods back or exchanges them: a reason from the list, a text and up to three pictures. */
@Component({
  selector: 'app-grounds-form',
  imports: [ChoiceField, ImagePickersModule, Forms],
  template: `
    <div class="form" [formGroup]="form()">
      <div class="field">
        <label>{{ what() }}原因</label>
        <app-choice-field formControlName="applyReason" byValue [options]="reasons()" [oneOf]="what() + '原因'" />
      </div>
      <ng-content />
      <div class="field">
        <label for="reason-description">{{ what() }}说明</label>
        <input id="reason-description" formControlName="reasonDesc" maxlength="500" placeholder="选填" />
      </div>
      <div class="field wide">
        <label>上传凭证(最多3张)</label>
        <img_multiple_select formControlName="voucherPath" maxImagesCount="3" immediateUpload />
      </div>
    </div>
  `,
})
export class GroundsForm {
  readonly form = input.required<GroundsGroup>();
  /** "退款" or "换货". */
  readonly what = input.required<string>();
  readonly reasons = input.required<Reason[]>();
}
