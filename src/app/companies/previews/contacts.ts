import type { CompanyInfo, DeptContact } from '../../../api/company';
import { listOf } from '../../shared/text/json';
import { partsOf } from '../../shared/text/words';
import { addressLine } from '../company-texts';
import type { Fact, Part, Section } from '../sections/section';

/** A company's own phones. */
export const phoneFacts = ({ tel, telTwo }: Partial<CompanyInfo>): Fact[] => [
  ['公司固话：', tel],
  ['公司手机：', telTwo],
];

const code = (path: string | undefined): Part => ({ pictures: [{ path, alt: '微信二维码', isSmall: true }] });

/** Whom to speak to. With `codes` each comes with the QR code by which WeChat finds him. */
export const contactParts = (contacts: DeptContact[] | undefined, { numbered = true, codes = true } = {}): Part[] =>
  listOf(contacts).flatMap(({ userName, positionName, phone, deptWxPath }, index) => [
    {
      heading: `公司联系人${numbered ? index + 1 : ''}`,
      facts: [
        ['姓名：', userName],
        ['职位：', positionName],
        ['手机：', phone],
      ],
    },
    ...(codes ? [code(deptWxPath)] : []),
  ]);

/** How to reach the company: under which names and where, and whom there. */
export const contactSection = (
  info: Partial<CompanyInfo>,
  names: Fact[],
  ways?: { address?: string; numbered?: boolean; codes?: boolean },
): Section => ({
  title: '联系信息',
  tag: 'CONTACT',
  parts: [
    { facts: [...names, [ways?.address ?? '企业地址：', addressLine(info)], ...phoneFacts(info)] },
    code(info.weixinPath),
    ...contactParts(info.deptContactList, ways),
  ],
});

/** What the company has proved itself by. */
export const credentialSection = ({ licensePath }: Partial<CompanyInfo>, alt: string): Section => ({
  title: '认证资料',
  tag: 'LIENCESE',
  parts: [{ pictures: partsOf(licensePath).map((path) => ({ path, alt })) }],
});
