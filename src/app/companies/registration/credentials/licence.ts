import { type FormControl, FormGroup } from '@angular/forms';
import type { BusinessLicense } from '../../../../api/company';
import type { UploadIdentityResult } from '../../../core/picked';
import { field } from '../../../shared/forms/field';

/** In place of the last day of a business term that has none. */
export const LASTING = '长期';

/** A licence as it is edited: its last day is a field like the others. */
type Edited = BusinessLicense & { surviveTime: string };

/** In the order of the page. */
export const licenceForm = (): FormGroup<Record<keyof Edited, FormControl<string>>> =>
  new FormGroup({
    socialCreditCode: field('', '请输入统一社会信用代码'),
    marketEntityName: field('', '请输入市场主体名称'),
    type: field('', '请输入类型'),
    legalRepresentative: field('', '请输入法定代表人'),
    registeredCapital: field('', '请输入注册资本'),
    incorporationDate: field('', '请输入成立日期'),
    surviveStart: field('', '请输入营业期限自'),
    surviveTime: field(LASTING, '请选择营业期限至'),
    registrationAuthority: field('', '请输入登记机关'),
    checkTime: field('', '核准日期'),
    address: field('', '请输入地址'),
    businessScope: field('', '请输入经营范围'),
    trademarkCertificate: field(''),
  });

const dates = ['incorporationDate', 'surviveStart', 'checkTime'] as const;

/** Dates of any writing as "2015-06-08". */
const plainDate = (text: string): string =>
  text.replace(/^(\d{4})\D(\d{1,2})\D(\d{1,2}).*$/, (_, year, month, day) =>
    [year, month.padStart(2, '0'), day.padStart(2, '0')].join('-'),
  );

/** A record as the form takes it: all fields there, and dates in one writing. */
export function licenceOf(record: Partial<BusinessLicense> | undefined): BusinessLicense {
  const { surviveTime, ...empty } = licenceForm().getRawValue();
  const licence = { ...empty };
  for (const name of Object.keys(empty) as (keyof BusinessLicense)[]) licence[name] = String(record?.[name] ?? '');
  for (const name of dates) licence[name] = plainDate(licence[name]);
  return licence;
}

/** What was read on a picture. The business term begins with the company. */
export function recognised(read: Partial<BusinessLicense>): Omit<BusinessLicense, 'trademarkCertificate'> {
  const { trademarkCertificate, ...licence } = licenceOf({ ...read, surviveStart: read.incorporationDate });
  if (licence.registrationAuthority === '无') licence.registrationAuthority = '';
  return licence;
}

export function resultOf({ surviveTime, ...extJson }: Edited, paths: string[]): UploadIdentityResult {
  const isLasting = surviveTime === LASTING;
  return {
    idCardPicturePathResults: paths.join(','),
    extJson,
    surviveTime: isLasting ? '' : surviveTime,
    isLasting,
  };
}
