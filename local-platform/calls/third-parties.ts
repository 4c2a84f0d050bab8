/*
 * Lists, searches and shows third-party companies. The list and the search start from the approved
 * companies, cut each down to a row and hand the rows to paged; the details come from
 * shownCompany, asked for type 9.
 */
import type { thirdPartyCalls, ThirdPartyRow } from '../../src/api/third-parties';
import { type Answers, paged } from '../api';
import type { Data } from '../data';
import type { Company } from '../data/companies';
import { shownCompany } from './company-profiles';

const approved = ({ companies }: Data) =>
  companies.filter(({ companyType, companyState }) => companyType === 9 && companyState === 5);

const inList = (company: Company): ThirdPartyRow => ({
  companyId: company.companyId,
  abbreviation: company.companyAbbreviation,
  logoPath: company.companyLogo,
  bannerPath: company.bannerPath ?? null,
  city: company.city,
  region: company.region ?? '',
  businessType: company.businessType ?? '',
});

export const thirdPartyAnswers: Answers<typeof thirdPartyCalls> = {
  'company/thirdparty/showthirdpartylist': (page, data) => paged(approved(data).map(inList), page),
  'company/thirdparty/thirdpartysearch': ({ searchTerm = '', businessType, ...sent }, data) => {
    // A filter that is empty or not sent lets all companies pass. businessType is compared with
    // whole entries of the comma-separated list: '1' matches '1,3' but not '13'.
    const found = approved(data).filter(
      (company) =>
        (['province', 'city', 'region'] as const).every((part) => !sent[part] || company[part] === sent[part]) &&
        (!businessType || company.businessType?.split(',').includes(businessType)) &&
        [company.companyName, company.companyAbbreviation].some((name) => name.includes(searchTerm.trim())),
    );
    // Nine rows to a page, unless the request brings its own pageSize.
    return paged(found.map(inList), { pageSize: 9, ...sent });
  },
  'company/thirdparty/showthirdpartydetails': ({ companyId }, data) => shownCompany(companyId, 9, data),
};
