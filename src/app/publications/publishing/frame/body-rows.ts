import { Component, input, output } from '@angular/core';
import { type FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { field } from '../../../shared/forms/field';
import { OpenedRow } from '../../../shared/forms/opened-row';
import { Tick } from '../../../shared/forms/tick';

/** Where the content of a publication is: on a web page, or in a body of its own, which the platform has already. */
export type BodyForm = FormGroup<{
  isLink: FormControl<boolean>;
  infoUrl: FormControl<string>;
  hasContent: FormControl<boolean>;
}>;

export const bodyForm = (): BodyForm =>
  new FormGroup({ isLink: field(false), infoUrl: field(''), hasContent: field(false) });

/** The rows of a form on which the user chooses between the two, and gives the one that he has chosen. */
@Component({
  selector: 'app-body-rows',
  imports: [OpenedRow, ReactiveFormsModule, Tick],
  template: `
    @let isLink = form().value.isLink;
    <div class="field" role="radiogroup" [attr.aria-label]="label()">
      <label>{{ label() }}</label>
      <span class="modes">
        <button
          type="button"
          role="radio"
          [attr.aria-checked]="!isLink"
          (click)="form().controls.isLink.setValue(false)"
        >
          <app-tick [on]="!isLink" />填写内容
        </button>
        <button type="button" role="radio" [attr.aria-checked]="isLink" (click)="form().controls.isLink.setValue(true)">
          <app-tick [on]="!!isLink" />链接网页
        </button>
      </span>
    </div>
    @if (isLink) {
      <div class="field needed">
        <label for="info-url">{{ linkLabel() }}</label>
        <input id="info-url" type="url" [formControl]="form().controls.infoUrl" [placeholder]="linkHint()" />
      </div>
    } @else {
      <app-opened-row
        class="needed"
        label="详情内容"
        hint="请填写"
        [words]="form().value.hasContent ? '已填写' : ''"
        (opened)="write.emit()"
      />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    // More rows of the form follow.
    :host > .field {
      border-bottom: 1px solid var(--line);
    }
    .modes {
      display: flex;
      flex-wrap: wrap;
      gap: 0 0.24rem;
    }
    .modes button {
      display: flex;
      gap: 0.08rem;
      align-items: center;
      min-height: 0.8rem;
    }
  `,
})
export class BodyRows {
  readonly form = input.required<BodyForm>();
  readonly label = input.required<string>();
  readonly linkLabel = input.required<string>();
  readonly linkHint = input('请输入');
  readonly write = output<void>();
}
