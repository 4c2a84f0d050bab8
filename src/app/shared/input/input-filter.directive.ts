import { Directive, input, numberAttribute } from '@angular/core';
import { filterText, type TextFilter } from './filter-text';

/** A switch is on with any text, as in `<ion-input inputFilter money="true" />`. */
function filled(value: unknown): boolean {
  return !!value;
}

/**
 * Keeps a field to digits, an amount or the like: whatever else was typed or pasted goes at once, so that nothing is sent
 * that the user hasn't seen. Phone numbers come from other apps in many forms: their fields need room for blanks and
 * "+86".
 */
@Directive({
  selector: '[inputFilter]',
  host: {
    '(keyup)': 'onKeyup($event)',
    '(change)': 'onKeyup($event)',
    '(input)': 'onKeyup($event)',
  },
})
export class InputFilterDirective {
  readonly numberOnly = input(false, { transform: filled });
  readonly mobile = input(false, { transform: filled });
  readonly money = input(false, { transform: filled });
  readonly decimal = input(2, { transform: numberAttribute });
  readonly clearEnglish = input(false, { transform: filled });
  readonly clearNumber = input(false, { transform: filled });
  readonly numberEnglist = input(false, { transform: filled });

  onKeyup({ target, isComposing, inputType }: Event & { isComposing?: boolean; inputType?: string }): void {
    const field = target as HTMLInputElement | HTMLTextAreaElement;
    const kept = filterText(field.value, this.filter);
    // A text that an input method is still composing isn't the user's yet. iPhones tell it by the type alone.
    if (kept === field.value || isComposing || inputType === 'insertCompositionText') return;

    const caret = field.selectionStart;
    const keptBefore = filterText(field.value.slice(0, caret ?? 0), this.filter).length;
    field.value = kept;
    // Number fields don't tell where their cursor is.
    if (caret !== null) field.setSelectionRange(keptBefore, keptBefore);
    // Tells the toolkit's field and the form, which know the text as it was typed.
    field.dispatchEvent(new Event('input', { bubbles: true }));
  }

  private get filter(): TextFilter {
    return {
      numberOnly: this.numberOnly(),
      mobile: this.mobile(),
      money: this.money(),
      decimal: this.decimal(),
      clearEnglish: this.clearEnglish(),
      clearNumber: this.clearNumber(),
      numberEnglist: this.numberEnglist(),
    };
  }
}
