import { contentChildren, Directive } from '@angular/core';
import { NgControl, ReactiveFormsModule } from '@angular/forms';
import { InputFilterDirective } from '../input/input-filter.directive';

/** A row of a form: it shows what the user has to mend, once he has been there or has tried to send the form. */
@Directive({ selector: '.field', host: { '[class.to-mend]': 'isWrong()' } })
export class FieldRow {
  private readonly controls = contentChildren(NgControl, { descendants: true });

  protected isWrong(): boolean {
    return this.controls().some(({ touched, invalid }) => touched && invalid);
  }
}

/** For every template with a form. */
export const Forms = [ReactiveFormsModule, FieldRow, InputFilterDirective] as const;
