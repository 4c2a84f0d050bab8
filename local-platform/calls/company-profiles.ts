/*
 * Shows companies to users who don't belong to them. The profile calls go through `shownCompany`,
 * which checks type and state and takes out the private fields, and then arrange the rest in the
 * shape of each type. The contact call reads the company directly, because it returns some of
 * those very fields, and has refusals of its own. Two counts, of followers and of items with price
 * mode 1, close the list.
 */
import type { companyProfileCalls } from '../../src/api/company-profiles';
import { type Answers, refuse } from '../api';
import { companyById } from '../data/companies';
import type { Data } from '../data';
import { hasPackage } from '../publication-audience';

/**
 * A company is founded in this state and returns to it when its registration is taken back.
 */
const DRAFT = 1;

/** A company that everybody may look at: it has been shown to the platform at least. */
export function shownCompany(id: string, companyType: number, { companies }: Data) {
  const company = companyById(companies, id);
  // An unknown id leaves `undefined`, which differs from the type asked for, so this one test
  // covers missing companies too. Missing, of another type or still a draft: the caller gets the
  // same refusal.
  if (company?.companyType !== companyType || company.companyState === DRAFT) {
    throw refuse('company_company_notexist_busi', '没有这家公司');
  }
  // What the platform's people wrote about the registration, and whom to call, isn't for everybody.
  const { reason, reasonType, licensePath, extJson, tel, telTwo, weixinPath, deptContactList, ...shown } = company;
  // Has no effect at run time; the names were taken out above just to keep them from `shown`. A
  // new private field must be added to that list, or it goes out with the rest.
  void [reason, reasonType, licensePath, extJson, tel, telTwo, weixinPath, deptContactList];
  return { ...shown, logoPath: company.companyLogo };
}

export const companyProfileAnswers: Answers<typeof companyProfileCalls> = {
  'company/brandsinfo/querybrandbyid': ({ brandId }, data) => {
    const brand = shownCompany(brandId, 1, data);
    // Pictures are kept as one string with commas. Empty pieces are dropped, so "a,,b" gives two
    // pictures and an empty string none.
    const pictures = brand.brandNewPath?.split(',').filter(Boolean) ?? [];
    return { ...brand, brandsShowList: pictures.map((pictureId) => ({ pictureId })) };
  },
  'company/studio/querydesignstudiobystudioid': ({ studioId }, data) => shownCompany(studioId, 2, data),
  'company/channelsinfo/querychannelsinfoebychannelid': ({ channelId }, data) => {
    // The intention is split off so that it doesn't appear inside the two copies of the retailer
    // below, but once beside them.
    const { cooperationIntention, ...retailer } = shownCompany(channelId, 3, data);
    const { companyName, logoPath, companyAbbreviation: channelName } = retailer;
    return {
      companyName,
      logoPath,
      channelsInfo: {
        ...retailer,
        channelName,
        channelDesc: `${channelName}在${retailer.city}经营多年，主营都市女装。`,
        goodsClass: { 女装: ['上装', '裙装'], 童装: [] },
        style: '通勤,甜美',
      },
      companyInfo: retailer,
      cooperationIntention: cooperationIntention ?? null,
    };
  },
  'company/mall/showmallinfobymallid': ({ mallId }, data) => {
    const mall = shownCompany(mallId, 4, data);
    const { companyName, logoPath } = mall;
    return { companyName, logoPath, mallInfo: mall, company: { ...mall, companyDesc: mall.pictureDesc } };
  },

  'company/companyinfo/querycontactsimplify': ({ companyId }, data, { user }) => {
    const company = companyById(data.companies, companyId);
    if (!company) throw refuse('company_company_notexist_busi', '没有这家公司');
    // Comes before the package check, so for such a company even a user with a package is refused.
    // The list is searched by the `companyId` of the row found, whichever id was sent.
    if (data.companiesWithoutContacts.includes(company.companyId)) {
      throw refuse('company_contact_plateformlimit_busi', '平台限制查看该企业联系信息');
    }
    if (!hasPackage(data, user)) {
      throw refuse('company_contact_nopackage_busi', '您的服务套餐不包含查看联系信息');
    }
    const { companyName, companyAbbreviation: abbreviation, province, city, region, address, ...rest } = company;
    // The first user listed with this company gives name and phone; without one, both stay
    // undefined.
    const owner = data.users.find((row) => row.companyId === company.companyId);
    return {
      ...{ companyName, abbreviation, province, city, region, address },
      tel: rest.tel,
      telTwo: rest.telTwo,
      weixinPath: rest.weixinPath,
      contactName: owner?.userName,
      contactPhone: owner?.phone,
      deptContactList: rest.deptContactList,
    };
  },

  'commons/concern/companycaredcount': ({ caredId }, { companies, concerns }) => {
    const company = companyById(companies, caredId);
    // Both sides are resolved to the company's row, so followers who stored either id count
    // together.
    return concerns.filter((row) => companyById(companies, row.caredId) === company).length;
  },
  'product/item/monopolycount': ({ companyId }, { items }) =>
    items.filter((item) => item.companyId === companyId && item.priceMode === 1).length,
};
