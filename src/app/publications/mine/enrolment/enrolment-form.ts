/*
 * Builds the form for changing an enrolment and turns it back into what is sent. Activities and
 * demands share the same six fields; `isActivity` decides which are required, in what order they
 * are checked and which are emptied on sending. Both functions therefore need the same flag for
 * one form.
 */
import { type FormControl, FormGroup } from '@angular/forms';
import type { EnrollDetails } from '../../../../api/own-publications';
import { field } from '../../../shared/forms/field';
import { typedMarkup, typedText } from '../../../shared/text/typed-text';

export type EnrolmentForm = FormGroup<
  Record<'contactName' | 'contactPhone' | 'contactPosition' | 'followNum' | 'words' | 'pictures', FormControl<string>>
>;

/** The form with what was sent. Its fields stand in the order in which the user is told what is wrong with them. */
export function enrolmentForm(sent: EnrollDetails, isActivity: boolean): EnrolmentForm {
  const { contactName = '', contactPhone = '', contactPosition = '', followNum, bidDesc, bidPicture } = sent;
  // Checked after name and phone in both forms. An empty `followNum` passes the pattern, while
  // '+3' fails it for an activity.
  const others = {
    contactPosition: field(contactPosition, isActivity ? '请填写职位！' : ''),
    followNum: field(
      String(followNum ?? ''),
      '随行人数请填写数字！',
      (number) => !isActivity || /^[0-9]*$/.test(number),
    ),
    words: field(typedText(bidDesc ?? '')),
    pictures: field(bidPicture ?? ''),
  };
  // Activities ask for the name first, demands for the phone, so the two groups can't be merged
  // without changing which message comes first.
  if (isActivity) {
    const name = field(contactName, '请填写姓名！');
    return new FormGroup({ contactName: name, contactPhone: field(contactPhone, '请填写联系电话！'), ...others });
  }
  const phone = field(contactPhone, '请填写联电话！');
  return new FormGroup({ contactPhone: phone, contactName: field(contactName, '请填写联系人！'), ...others });
}

/** The whole enrolment as it is sent again. */
export function editedEnrolment(
  sent: EnrollDetails,
  form: EnrolmentForm,
  isActivity: boolean,
): Partial<EnrollDetails> & { enrollId: string } {
  // What needs converting is taken out here; the three contact fields left over are sent as typed.
  const { words, pictures, followNum, ...contact } = form.getRawValue();
  // Only the fields named here and in the next line are carried over from `sent`; another one that
  // has to survive an edit must be added.
  const { enrollId, infoId, infoCompanyId, infoCompanyName, infoCompanyLogo, infoCompanyType, companyAbbr } = sent;
  const { infoName, infoType, infoSecondType, infoBanner, infoStartDate, infoEndDate } = sent;
  return {
    ...{ enrollId, infoId, infoCompanyId, infoCompanyName, infoCompanyLogo, infoCompanyType, companyAbbr },
    ...{ infoName, infoType, infoSecondType, infoBanner, infoStartDate, infoEndDate },
    ...contact,
    followNum: isActivity ? followNum || '0' : '',
    bidDesc: isActivity ? '' : typedMarkup(words),
    bidPicture: isActivity ? '' : pictures,
  };
}
