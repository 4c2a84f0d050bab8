import { mobileNumber } from '../../shared/text/words';

const characterClasses = [/[a-z]/, /[A-Z]/, /[0-9]/, /[ -/:-@[-`{-~]/];

/** Lower-case letters, upper-case letters, digits and ASCII punctuation are the four classes; others count for none. */
export const mixesTwoClasses = (password: string): boolean =>
  characterClasses.filter((kind) => kind.test(password)).length >= 2;

export const isPhone = (phone: string): boolean => mobileNumber.test(phone);
export const isSmsCode = (code: string): boolean => /^[0-9]{6}$/.test(code);

/** Old passwords may be simpler than new ones, so signing in only asks for the length. */
export const isPassword = ({ length }: string): boolean => length >= 6 && length <= 20;
export const isNewPassword = (password: string): boolean => isPassword(password) && mixesTwoClasses(password);
export const NEW_PASSWORD = '由6-20位数字、字母、字符任意2种组成';
