import { Directive, signal } from '@angular/core';
import type { ControlValueAccessor } from '@angular/forms';

/** What is a field of Angular's forms without being an <input>. It has to provide itself as NG_VALUE_ACCESSOR. */
@Directive()
export abstract class FormPart<T> implements ControlValueAccessor {
  protected readonly disabled = signal(false);
  /** The user has been here: a field that doesn't hold turns red from now on. */
  protected touched: () => void = () => undefined;
  private changed: (value: T) => void = () => undefined;

  abstract writeValue(value: T | null): void;

  registerOnChange(changed: (value: T) => void): void {
    this.changed = changed;
  }

  registerOnTouched(touched: () => void): void {
    this.touched = touched;
  }

  setDisabledState(disabled: boolean): void {
    this.disabled.set(disabled);
  }

  /** The user has given it another value. */
  protected give(value: T): void {
    this.changed(value);
    this.touched();
  }
}

/** Several values of one field, which records keep as a list or as one text with commas. */
export type Several = string[] | string;

export const severalOf = (value: unknown): string[] =>
  typeof value === 'string' ? value.split(',').filter(Boolean) : Array.isArray(value) ? value : [];

/** Puts several values into the form that the field has. */
export const likewise = (form: unknown, values: string[]): Several =>
  typeof form === 'string' ? values.join(',') : values;

/** A field of several values. It gives them back in the form in which it got them: `field('')` or `field<string[]>([])`. */
@Directive()
export abstract class SeveralPart extends FormPart<Several> {
  private written: Several | null = null;

  protected abstract show(values: string[]): void;

  writeValue(value: Several | null): void {
    this.written = value;
    this.show(severalOf(value));
  }

  protected giveSeveral(values: string[]): void {
    this.give(likewise(this.written, values));
  }
}
