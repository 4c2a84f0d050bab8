import { Directive, Input, numberAttribute } from '@angular/core';
import { filterText } from './filter-text';

/** A switch is on with any text, as in `<ion-input inputFilter money="true" />`. */
function filled(value: unknown): boolean {
  return !!value;
}

/** Keeps a field to digits, an amount or the like: whatever else was typed goes when the key is released. */
@Directive({ selector: '[inputFilter]', host: { '(keyup)': 'onKeyup($event)' } })
export class InputFilterDirective {
  @Input({ transform: filled }) numberOnly = false;
  @Input({ transform: filled }) money = false;
  @Input({ transform: numberAttribute }) decimal = 2;
  @Input({ transform: filled }) clearEnglish = false;
  @Input({ transform: filled }) clearNumber = false;
  @Input({ transform: filled }) numberEnglist = false;

  onKeyup({ target, isComposing }: KeyboardEvent): void {
    const field = target as HTMLInputElement | HTMLTextAreaElement;
    const kept = filterText(field.value, this);
    // A text that an input method is still composing isn't the user's yet.
    if (kept === field.value || isComposing) return;

    const caret = field.selectionStart;
    const keptBefore = filterText(field.value.slice(0, caret ?? 0), this).length;
    field.value = kept;
    // Number fields don't tell where their cursor is.
    if (caret !== null) field.setSelectionRange(keptBefore, keptBefore);
    // Tells the toolkit's field and the form, which know the text as it was typed.
    field.dispatchEvent(new Event('input', { bubbles: true }));
  }
}
