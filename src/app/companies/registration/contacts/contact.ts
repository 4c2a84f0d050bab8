/*
 * Provides the form of a contact, the rows that edit it and an empty record. The rows write
 * straight into the controls, so a page reads the result from its form.
 */
import { type FormControl, FormGroup } from '@angular/forms';
import type { DeptContact } from '../../../../api/company';
import { field } from '../../../shared/forms/field';
import { type Row, typed } from '../../../shared/forms/rows/row';

/** What can be changed of a contact. */
type ContactForm = FormGroup<Record<'positionName' | 'phone' | 'userName', FormControl<string>>>;

/** In the order in which it is checked. */
export const contactForm = (): ContactForm =>
  new FormGroup({
    positionName: field('', '请填写职位'),
    phone: field('', '请确认手机号', (phone) => /^1\d{10}$/.test(phone)),
    userName: field('', '请填写姓名'),
  });

/**
 * Same order as the checks, so the first message belongs to the topmost faulty row.
 */
export const contactRows = ({ controls }: ContactForm): Row[] => [
  typed('职位', controls.positionName, 20),
  typed('手机', controls.phone, 20, { mobile: true }),
  typed('姓名', controls.userName, 20),
];

/**
 * The default applies to undefined, as for a user whose phone is not known, but not to null.
 */
export const newContact = (phone = ''): DeptContact => ({
  userName: '',
  positionName: '',
  phone,
  deptWxNumber: '',
  deptWxPath: '',
});
