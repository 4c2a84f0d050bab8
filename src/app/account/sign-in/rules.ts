import { type AbstractControl, type ValidationErrors, Validators } from '@angular/forms';
import { mobileNumber } from '../../shared/text/words';

const characterClasses = [/[a-z]/, /[A-Z]/, /[0-9]/, /[ -/:-@[-`{-~]/];

/** Lower-case letters, upper-case letters, digits and ASCII punctuation are the four classes; others count for none. */
export const mixesTwoClasses = (password: string) => characterClasses.filter((kind) => kind.test(password)).length >= 2;

const mixed = ({ value }: AbstractControl<string>): ValidationErrors | null =>
  mixesTwoClasses(value) ? null : { mixed: true };

export const phoneRule = [Validators.required, Validators.pattern(mobileNumber)];
export const smsCodeRule = [Validators.required, Validators.pattern(/^[0-9]{6}$/)];
export const passwordLength = [Validators.required, Validators.minLength(6), Validators.maxLength(20)];
/** For passwords that are being chosen. Old ones may be simpler, so signing in only asks for the length. */
export const newPasswordRule = [...passwordLength, mixed];
