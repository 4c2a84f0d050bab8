/*
 * Checks the password, phone and SMS code rules at their edges, one row per input with the verdict
 * expected.
 */
import { isNewPassword, isPhone, isSmsCode } from './rules';

describe('what the sign-in forms accept', () => {
  // '密码密码12' is long enough at six characters, but only its digits count as a class; '密码ab12' has
  // two.
  it.each([
    ['abcdef', false],
    ['ABCDEFGH', false],
    ['abc123', true],
    ['abcdeF', true],
    ['abc def', true],
    ['abc~def', true],
    ['密码密码12', false],
    ['密码ab12', true],
    ['ab12', false],
    ['a1'.repeat(10), true],
    ['a1'.repeat(10) + 'a', false],
  ])('as a new password: "%s" %s', (password, fine) => expect(isNewPassword(password)).toBe(fine));

  it.each([
    ['13800000001', true],
    ['12800000001', false],
    ['1,800000001', false],
    ['1380000000', false],
  ])('as a phone: "%s" %s', (phone, fine) => expect(isPhone(phone)).toBe(fine));

  // '|12345' has the right length and fails for its first character alone.
  it.each([
    ['012345', true],
    ['12345', false],
    ['|12345', false],
  ])('as an SMS code: "%s" %s', (code, fine) => expect(isSmsCode(code)).toBe(fine));
});
