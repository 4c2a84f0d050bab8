import type { companyCalls } from '../../src/api/company';
import { refuse } from '../api';
import type { Answers } from '../api';
import type { Data } from '../data';
import { drawn } from '../pictures';
import { codeScene } from '../pictures/scenes';

/** The company that belongs to the id, as its own people see it: with the reviewer's reason. */
function ownCompany({ companyId }: { companyId?: string }, { companies }: Data) {
  const company = companies.find((row) => row.companyId === companyId);
  if (!company) throw refuse('company_company_notexist_busi', '没有这家公司');
  return company;
}

const advisers = [
  {
    adviserPhone: '4008000000',
    weixinPath: drawn('codes/service.png', () => codeScene('https://u.example.com/service')),
  },
  { adviserPhone: '13800000018', weixinPath: '' },
];

export const companyAnswers: Answers<typeof companyCalls> = {
  'company/brandsinfo/querybrandbycompanyid': ownCompany,
  'company/studio/checkstudiobycompanyid': ownCompany,
  'company/channelsinfo/querychannelsinfovbycompanyid': ownCompany,
  'company/mall/querymycompany': ownCompany,
  'company/adviser/getadviser': () => advisers,
  'company/brandsshow/selectallbrandsnewbybrandid': () => [],
};
