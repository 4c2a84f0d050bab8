import type { CompanyContacts } from '../../../../api/company-profiles';
import { reader } from '../../../shared/text/labels';
import { addressLine } from '../../company-texts';
import type { Fact } from '../../sections/section';
import { known } from '../profile';

const nameLabel = reader(
  { channel: '公司名称', studio: '工作室名称', brand: '企业全称', mall: '企业全称', thirdparty: '企业全称' },
  '',
);
const shortNameLabel = reader({ brand: '品牌名称', mall: '项目名称' }, undefined);

/** What is known of the company itself and of whom to ask for first. */
export function contactRows(contacts: Partial<CompanyContacts>, kind: string | undefined): Fact[] {
  const { companyName, abbreviation } = contacts;
  const shortName = shortNameLabel(kind);
  return [
    ...known({ [nameLabel(kind)]: companyName }),
    ...(shortName ? known({ [shortName]: abbreviation }) : []),
    ...known({
      企业地址: addressLine(contacts),
      公司固话: contacts.tel,
      公司手机: contacts.telTwo,
      联系人: contacts.contactName,
      联系电话: contacts.contactPhone,
    }),
  ];
}

/** Its further people. Whoever has no phone is told by his position alone. */
export const peopleRows = ({ deptContactList }: Partial<CompanyContacts>): Fact[] =>
  (Array.isArray(deptContactList) ? deptContactList : []).flatMap(({ userName, phone, positionName }, index) =>
    known({
      [`联系人${index + 1}`]: phone && [userName, phone].filter(Boolean).join('　'),
      职位: positionName,
    }),
  );
