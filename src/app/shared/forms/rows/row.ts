import type { FormControl } from '@angular/forms';
import type { Code } from '../../../../api/call';

/** What may be typed into a row. */
export interface Typing {
  maxlength?: number;
  /** Digits, and a point with two more. */
  money?: boolean;
  digits?: boolean;
  /** A phone number, which may come with blanks and "+86". */
  mobile?: boolean;
  /** What is counted, behind the field. */
  unit?: string;
  /** The user has left the field. */
  left?: () => void;
}

/** A few values, of which the row has one or `none`. */
export interface Choice {
  options: { name: string; value: unknown }[];
  /** Without it, one of them always holds. */
  none?: unknown;
}

/** A few codes on a wheel, by their labels. */
export interface Wheel {
  options: readonly Code[];
  labelOf: (code: Code) => string;
}

/**
 * How a row that isn't typed shows its value, and how the user gives it another one, with the help of what the page
 * offers (`By`).
 */
export interface Way<T, By = unknown> {
  /** Stands in the row while there is nothing. */
  hint: string;
  icon?: string;
  words(value: T): string;
  /** Nothing when the row keeps what it has. */
  fill(value: T, by: By): Promise<T | undefined>;
  /** An empty value that comes this way doesn't turn the row red yet. */
  quiet?: true;
}

/** A row of a form: it is typed or ticked, or a tap leads to where its value is picked or written. */
export interface Row<By = unknown> {
  label: string;
  control: FormControl;
  needed: boolean;
  typing?: Typing;
  /** All to be seen in the row. */
  choice?: Choice;
  wheel?: Wheel;
  /** The first and the last day that can be picked. */
  days?: { min: string; max: string };
  isSwitch?: boolean;
  hint: string;
  /** In place of words, once there is something. */
  icon?: string;
  /** Empty while there is nothing. */
  words(): string;
  /** True when the row has got something. */
  fill(by: By): Promise<boolean>;
  /** Takes away what the row has, by a button of its own. */
  clear?(): void;
  /** Saves a draft by itself as soon as it has got something. */
  savesDraft?: boolean;
}

/** Gives a field what the user wants there: a record that is loaded later doesn't replace it. */
export function give<T>(control: FormControl<T>, value: T): void {
  control.setValue(value);
  control.markAsDirty();
}

// Rows are made while their form is empty: what doesn't hold then has to be filled.

/** A row that gets its value without leaving the page. */
const inPlace = (label: string, control: FormControl): Row => ({
  label,
  control,
  needed: control.invalid,
  hint: '',
  words: () => control.value,
  fill: async () => false,
});

export const typed = (
  label: string,
  control: FormControl<string> | FormControl<Code>,
  maxlength?: number,
  { hint = '请输入', ...more }: { hint?: string } & Omit<Typing, 'maxlength'> = {},
): Row => ({ ...inPlace(label, control), hint, typing: { maxlength, ...more } });

export const oneOf = (label: string, control: FormControl, choice: Choice): Row => ({
  ...inPlace(label, control),
  choice,
});

export const onWheel = (label: string, control: FormControl<Code>, wheel: Wheel): Row => ({
  ...inPlace(label, control),
  wheel,
});

export const onDay = (label: string, control: FormControl<string>, min: string, max: string): Row => ({
  ...inPlace(label, control),
  days: { min, max },
});

export const onOrOff = (label: string, control: FormControl<boolean>): Row => ({
  ...inPlace(label, control),
  isSwitch: true,
});

export const picked = <T, By>(label: string, control: FormControl<T>, way: Way<T, By>): Row<By> => ({
  label,
  control,
  needed: control.invalid,
  hint: way.hint,
  icon: way.icon,
  words: () => way.words(control.value),
  fill: async (by) => {
    const value = await way.fill(control.value, by);
    if (value === undefined) return false;
    give(control, value);
    if (!way.quiet) control.markAsTouched();
    return true;
  },
});

/** For a row that is needed only sometimes, or whose form tells by itself what is missing. */
export const needed = <By>(row: Row<By>, isNeeded = true): Row<By> => ({ ...row, needed: isNeeded });
