/*
 * Takes one form from empty to valid and checks that the first failing field's text is returned,
 * with nested lists included and disabled controls passed over.
 */
import { FormArray, FormGroup } from '@angular/forms';
import { field, problemOf } from './field';

it('names the first field that does not hold, in the order of the form', () => {
  const form = new FormGroup({
    name: field('', '请填写姓名'),
    note: field(''),
    phones: new FormArray([field('138', '请输入正确的手机号码!', (phone) => phone.length === 11)]),
    pictures: field<string[]>([], '请上传图片'),
  });
  expect(problemOf(form)).toBe('请填写姓名');
  // Only one text comes back, but later failing fields are marked too.
  expect(form.controls.pictures.touched).toBe(true);
  // Blanks are trimmed, so this still counts as empty.
  form.controls.name.setValue('  ');
  expect(problemOf(form)).toBe('请填写姓名');

  form.controls.name.setValue('王芳');
  expect(problemOf(form)).toBe('请输入正确的手机号码!');
  form.controls.phones.disable();
  expect(problemOf(form)).toBe('请上传图片');
  form.controls.pictures.setValue(['a.jpg']);
  expect(problemOf(form)).toBeUndefined();
});
