/*
 * Turns the platform's answer about a shopping centre into the `Profile` that the shared template
 * shows. The facts come from `mallInfo`, the urgent demand and the logo from `company`, and the
 * chat data from both `company` and the top level. It fetches nothing and keeps no state.
 */
import type { MallProfile } from '../../../../api/company-profiles';
import { partsOf } from '../../../shared/text/words';
import { inUnits } from '../../company-texts';
import { filled, inOneLine, known, type Profile } from '../profile';

/** What a shopping centre's page shows. */
export function mallProfile({ mallInfo, company, companyName, logoPath }: Partial<MallProfile>): Profile {
  // An answer without `mallInfo` gives an empty object, so the reads below yield undefined instead
  // of throwing, and the name becomes an empty string. Missing parts of a place are dropped before
  // joining: a city without a region leaves no trailing space.
  const mall = mallInfo ?? {};
  const { projectName, province, city, region, address } = mall;
  return {
    companyId: company?.companyId,
    name: projectName ?? '',
    banner: mall.projectBanner,
    place: [city, region].filter(Boolean).join(' '),
    sections: filled([
      {
        title: '介绍',
        tag: 'INTRODUCE',
        parts: [
          { text: mall.pictureDesc },
          {
            facts: known({
              企业全称: mall.companyName,
              项目全称: projectName,
              项目地址: [province, city, region, address].filter(Boolean).join(' '),
              项目体量: inUnits(mall.projectSize, '万平方米'),
              服装板块平均租金: inUnits(mall.averageRent, '元／平米（建筑面积）'),
              月均客流量: inUnits(mall.avgmonthPeopleflow, '万人次'),
              进驻品牌: mall.inBrands,
            }),
          },
        ],
      },
      { title: '宣传视频', tag: 'VIDEO', parts: [{ film: { path: mall.videoPath, picture: mall.videoPicture } }] },
      { title: '形象展示', tag: 'SHOW', parts: [{ slides: partsOf(mall.imageShow) }] },
      { title: '当前急需的需求', tag: 'Demand', parts: [{ text: company?.urgentDemand }] },
    ]),
    followed: {
      caredId: mall.mallId,
      caredName: company?.companyName,
      caredDesc: company?.companyDesc,
      caredPicture: mall.projectLogo,
    },
    talk: { companyId: company?.companyId, companyName, logoPath },
    digest: `购物中心：${inOneLine(company?.urgentDemand)}`,
    logo: company?.logoPath,
  };
}
