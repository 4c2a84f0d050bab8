/*
 * Checks the enrolment form for activities and for demands: which complaint comes first, and what
 * is sent in the end.
 */
import { problemOf } from '../../../shared/forms/field';
import { editedEnrolment, enrolmentForm } from './enrolment-form';

const sent = { enrollId: '1', infoId: '2', contactName: '王芳', contactPhone: '138', bidDesc: 'a<br>b&ensp;c' };

it('asks for whoever comes to an activity, in this order, and sends no cooperation', () => {
  const form = enrolmentForm({ ...sent, contactName: '', followNum: 2 }, true);
  // Each round notes the complaint before it writes the next value, so a message belongs to the
  // values written earlier. The last round clears '+3', and the empty number is then sent as '0'.
  const told = [{ contactName: '王芳' }, { contactPosition: '店长' }, { followNum: '+3' }, { followNum: '' }].map(
    (written) => {
      const problem = problemOf(form);
      form.patchValue(written);
      return problem;
    },
  );
  expect(told).toEqual(['请填写姓名！', '请填写职位！', undefined, '随行人数请填写数字！']);
  expect(editedEnrolment(sent, form, true)).toMatchObject({ followNum: '0', bidDesc: '', contactPosition: '店长' });
});

it('asks whom to call about an answer to a demand, and keeps its text', () => {
  const form = enrolmentForm({ ...sent, contactName: '', contactPhone: '' }, false);
  expect(problemOf(form)).toBe('请填写联电话！');
  form.patchValue({ contactPhone: '139' });
  expect(problemOf(form)).toBe('请填写联系人！');
  expect(form.value.words).toBe('a\nb  c');
  // The words weren't touched, so the way to plain text and back has to return the same markup.
  expect(editedEnrolment(sent, form, false)).toMatchObject({ bidDesc: sent.bidDesc, followNum: '', infoId: '2' });
});
