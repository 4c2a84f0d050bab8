/*
 * Shows one contact in a plain form and offers the group and the empty record that go with it.
 * `contactForm` builds the group with its messages, and `ContactForm` binds its inputs by control
 * name, so the names in the template have to match the keys of `Contact`. A phone passes with
 * exactly 11 digits of which the first is 1.
 */
import { Component, input } from '@angular/core';
import { type FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import type { DeptContact } from '../../../../api/company';
import { field } from '../../../shared/forms/field';

/** What can be changed of a contact. */
type Contact = FormGroup<Record<'positionName' | 'phone' | 'userName', FormControl<string>>>;

/** Its fields are checked in this order. */
export const contactForm = (): Contact =>
  new FormGroup({
    positionName: field('', '请填写职位'),
    phone: field('', '请确认手机号', (phone) => /^1\d{10}$/.test(phone)),
    userName: field('', '请填写姓名'),
  });

/**
 * The two `deptWx` keys have no control in the form and start empty.
 */
export const newContact = (phone = ''): DeptContact => ({
  userName: '',
  positionName: '',
  phone,
  deptWxNumber: '',
  deptWxPath: '',
});

/** The rows of one contact. */
@Component({
  selector: 'app-contact-form',
  imports: [ReactiveFormsModule],
  template: `
    <form class="form" [formGroup]="contact()">
      <div class="field">
        <label for="position">职位</label>
        <input id="position" formControlName="positionName" maxlength="20" placeholder="请输入" />
      </div>
      <div class="field">
        <label for="phone">手机</label>
        <input id="phone" type="tel" formControlName="phone" maxlength="11" placeholder="请输入" />
      </div>
      <div class="field">
        <label for="name">姓名</label>
        <input id="name" formControlName="userName" maxlength="20" placeholder="请输入" />
      </div>
    </form>
  `,
})
export class ContactForm {
  /**
   * The group belongs to whoever passes it in: typed values are read from there, as the component
   * emits nothing.
   */
  readonly contact = input.required<Contact>();
}
