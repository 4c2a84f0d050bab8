import { contentChildren, Directive } from '@angular/core';
import { NgControl, ReactiveFormsModule } from '@angular/forms';
import { COMPOSING } from '../input/composing';
import { InputFilterDirective } from '../input/input-filter.directive';

/** A row of a form: it shows what the user has to mend, once he has been there or has tried to send the form. */
@Directive({ selector: '.field', host: { '[class.to-mend]': 'isWrong()' } })
export class FieldRow {
  private readonly controls = contentChildren(NgControl, { descendants: true });

  protected isWrong(): boolean {
    return this.controls().some(({ touched, invalid }) => touched && invalid);
  }
}

/**
 * A form whose button stands apart. Only that sends it: the key that ends a line closes the keyboard, and there may be
 * more to mend.
 */
@Directive({ selector: 'form[id]', host: { '(keydown.enter)': 'leave($event)' } })
export class SentByButton {
  protected leave(event: Event): void {
    const { target, keyCode } = event as KeyboardEvent;
    if (!(target instanceof HTMLInputElement) || keyCode === COMPOSING) return;
    event.preventDefault();
    target.blur();
  }
}

/** For every template with a form. */
export const Forms = [ReactiveFormsModule, FieldRow, InputFilterDirective, SentByButton] as const;
