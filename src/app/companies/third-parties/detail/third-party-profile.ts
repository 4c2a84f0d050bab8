import type { ThirdPartyProfile } from '../../../../api/third-parties';
import { cleanRichText } from '../../../shared/publications/body/rich-text';
import { partsOf } from '../../../shared/text/words';
import { businessTypeLine } from '../../company-texts';
import { filled, known, type Profile } from '../../profiles/profile';

/** What holds no element that browsers know is text: they would take "<a档的门店" for a tag and drop it. */
function asMarkup(text: string): string {
  const template = document.createElement('template');
  template.innerHTML = text;
  const isKnown = (element: Element) => !(element instanceof HTMLUnknownElement || element.localName.includes('-'));
  return [...template.content.querySelectorAll('*')].some(isKnown) ? text : text.replaceAll('<', '&lt;');
}

/** What a third party's page shows. */
export function thirdPartyProfile(firm: Partial<ThirdPartyProfile>): Profile {
  const { abbreviation, companyName, companyDesc, logoPath, province, city, region, address } = firm;
  return {
    companyId: firm.companyId,
    name: abbreviation ?? '',
    banner: firm.bannerPath,
    place: [city, region].filter(Boolean).join(' '),
    sections: filled([
      {
        title: '公司介绍',
        tag: 'INTRODUCE',
        parts: [
          { markup: cleanRichText(asMarkup(companyDesc ?? '')) },
          {
            facts: [
              ...known({ 公司简称: abbreviation, 公司全称: companyName }),
              ['公司地址', [province, city, region, address].filter(Boolean).join(' ')],
              ...known({ 业务类型: businessTypeLine(firm.businessType) }),
            ],
          },
        ],
      },
      { title: '宣传视频', tag: 'VIDEO', parts: [{ film: { path: firm.videoPath, picture: firm.videoPicture } }] },
      { title: '公司形象', tag: 'SHOW', parts: [{ slides: partsOf(firm.appearence) }] },
    ]),
    followed: { caredName: companyName, caredDesc: companyDesc ?? undefined, caredPicture: logoPath },
    talk: firm,
    digest: '第三方',
    logo: logoPath,
  };
}
