/*
 * Checks how licence data is brought to one writing of dates, and how a new reading is laid over a
 * form that is already filled.
 */
import { licenceForm, licenceOf, recognised, resultOf } from './licence';

// A time after the day is cut off without any shift of zone, and text that is no date stays as it
// is.
it.each([
  ['2015年06月08日', '2015-06-08'],
  ['2015年6月8日', '2015-06-08'],
  ['2015-06-08T00:00:00+08:00', '2015-06-08'],
  ['', ''],
  ['以登记为准', '以登记为准'],
])('writes %s as "%s"', (checkTime, written) => {
  expect(licenceOf({ checkTime }).checkTime).toBe(written);
});

it('keeps the certificate when another licence is read, and begins its term with the company', () => {
  const licence = licenceForm();
  licence.setValue({
    ...licenceOf({ trademarkCertificate: 'mark.jpg', type: '个体工商户' }),
    surviveTime: '2030-01-01',
  });
  // `type` was not read, so it arrives empty and wipes the old one. The certificate and
  // `surviveTime` are not among the keys and stay.
  licence.patchValue(recognised({ incorporationDate: '2015年06月08日', registrationAuthority: '无' }));
  const { extJson, ...end } = resultOf(licence.getRawValue(), ['a.jpg', 'b.jpg']);
  const read = { incorporationDate: '2015-06-08', surviveStart: '2015-06-08', registrationAuthority: '', type: '' };
  expect(extJson).toEqual({ ...licenceOf({}), ...read, trademarkCertificate: 'mark.jpg' });
  expect(end).toEqual({ idCardPicturePathResults: 'a.jpg,b.jpg', surviveTime: '2030-01-01', isLasting: false });
});
