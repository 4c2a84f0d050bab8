import { type AbstractControl, FormControl, type FormGroup } from '@angular/forms';

const isFilled = (value: unknown): boolean =>
  Array.isArray(value) ? value.length > 0 : typeof value === 'string' ? !!value.trim() : value !== null;

/**
 * A field of a form, with what the user is told while it doesn't hold. Without a text it may stay empty, and holds with
 * whatever it has.
 */
export const field = <T>(
  value: T,
  problem = '',
  holds: (value: T) => boolean = problem ? isFilled : () => true,
): FormControl<T> =>
  new FormControl(value, {
    nonNullable: true,
    validators: (control) => (holds(control.value) ? null : { problem }),
  });

/** The form that holds such values, each in a field of its own. */
export type FormOf<Values> = FormGroup<{ [Name in keyof Values]: FormControl<Values[Name]> }>;

/** Fills a form with what has arrived. What the user has changed meanwhile stays. */
export function fillIn(form: FormGroup, values: Record<string, unknown>): void {
  for (const [name, control] of Object.entries(form.controls)) {
    if (name in values && control.pristine) control.setValue(values[name]);
  }
}

/** What the user has to be told first, in the order of the fields; nothing when the form holds. Marks all that don't. */
export function problemOf(form: AbstractControl): string | undefined {
  form.markAllAsTouched();
  return firstProblem(form);
}

function firstProblem(control: AbstractControl): string | undefined {
  if (control.disabled) return undefined;
  const parts: AbstractControl[] = 'controls' in control ? Object.values(control.controls as object) : [];
  for (const part of parts) {
    const problem = firstProblem(part);
    if (problem !== undefined) return problem;
  }
  return control.errors?.['problem'];
}
