/*
 * Maps a design studio's record to its preview, including the data read from its licence and
 * identity pictures. `view` first has `credentials` unpack the JSON text in `extJson`, then
 * spreads the resulting parts over the licence, legal person and certificate sections. Where that
 * text holds nothing, those sections stay, and the licence still shows the uploaded pictures,
 * whose paths are stored outside the JSON.
 */
import { Component } from '@angular/core';
import type { BusinessLicense, LegalPerson, StudioInfo } from '../../../api/company';
import { isSet } from '../../core/flags';
import { readJson } from '../../shared/text/json';
import { partsOf } from '../../shared/text/words';
import { addressLine, classLine, factoryKind, spaced } from '../company-texts';
import type { Fact, Part } from '../sections/section';
import { contactParts, phoneFacts } from './contacts';
import type { Preview } from './preview';
import { RegistrationPreview } from './registration-preview';

/** What the pictures of a registration say, as far as it was read from them. */
function credentials({
  extJson,
  surviveTime,
  isLasting,
}: Partial<StudioInfo>): Record<'licence' | 'person', Part[]> & { certificate?: string } {
  // One JSON text holds the fields of the licence, of the legal person and of the trademark
  // certificate together.
  const known = readJson<Partial<BusinessLicense & LegalPerson>>(extJson);
  // Empty lists, not undefined, because `view` spreads `licence` and uses `person` as parts
  // directly. The certificate path is then undefined.
  if (!known) return { licence: [], person: [] };
  const { legalRepresentative } = known;
  // No end date counts as unlimited, and a set `isLasting` wins over a stored date. '2035-06-07
  // 00:00:00' with 'false' gives '2035-06-07', with 'true' it gives '长期'.
  const until = isSet(isLasting) || !surviveTime ? '长期' : surviveTime.split(' ')[0];
  const licence: Fact[] = [
    ['统一社会信用代码：', known.socialCreditCode],
    ['类型：', known.type],
    ['法定代表人：', legalRepresentative],
    ['注册资本：', known.registeredCapital],
    ['成立日期：', known.incorporationDate],
    ['登记机关：', known.registrationAuthority],
    ['地址：', known.address],
    ['经营范围：', known.businessScope],
    ['营业期限自：', known.surviveStart],
    ['营业期限至：', until],
    ['核准日期：', known.checkTime],
  ];
  // A side that wasn't stored keeps its entry, with an undefined path.
  const sides = [
    { path: known.legalIdCardFront, alt: '法定代表人身份证正面' },
    { path: known.legalIdCardBack, alt: '法定代表人身份证反面' },
  ];
  const person: Fact[] = [
    ['法定代表人：', legalRepresentative],
    ['法定代表人身份证号码：', known.legalPersonIdNum],
  ];
  // Pictures stand before the facts about the person, and the spec counts on that order.
  return {
    licence: [{ facts: licence }],
    person: [{ pictures: sides }, { facts: person }],
    certificate: known.trademarkCertificate,
  };
}

export const studioPreview: Preview<Partial<StudioInfo>> = {
  page: '/company-info/studio/studio-reg-preview',
  path: 'company/studio/checkstudiobycompanyid',
  registration: '/company-info/studio/studio-reg',
  introduction: '/company-info/studio/studio-intro-info',

  // The contact section is put together here instead of by `contactSection`: people first, without
  // QR codes, then the phones. The address already stands in the introduction.
  view: (studio) => {
    // `haveFactory` is compared with '' after `??` because 0 is an answer: '0' gives the line
    // 合作工厂, while undefined or '' leaves the line out. A value of -1 keeps the label with nothing
    // after it.
    const { studioName, logoPath, haveFactory, videoPath, videoPicture } = studio;
    const demand = spaced(studio.urgentDemand, ' , ');
    const { licence, person, certificate } = credentials(studio);
    return {
      name: studioName,
      banner: studio.bannerPath,
      sections: [
        {
          title: '工作室介绍',
          tag: 'INTRODUCE',
          parts: [
            { text: studio.studioDesc },
            { pictures: [{ path: studio.groupPhotoPath }] },
            {
              facts: [
                ['企业名称：', studioName],
                ['企业简称或店铺名', studio.abbreviation],
                ['企业地址', addressLine(studio)],
                ['企业LOGO/店铺LOGO', ''],
              ],
            },
            { pictures: [{ path: logoPath, alt: '企业LOGO/店铺LOGO', isSmall: true }] },
            {
              facts: [
                ['经营品类：', classLine(studio.goodsClass, ' ')],
                ['年龄段：', spaced(studio.ageRange, ' , ')],
                ['设计风格：', spaced(studio.style, ' , ')],
                ['当前服务的品牌：', studio.presentBrand],
                ['批发价位段（春夏）：', spaced(studio.hotPrice, ' , ')],
                ['批发价位段（秋冬）：', spaced(studio.coldPrice, ' , ')],
                ...((haveFactory ?? '') === '' ? [] : [['工厂特征：', factoryKind(haveFactory)] as Fact]),
              ],
            },
          ],
        },
        {
          title: '营业执照',
          tag: 'LIENCESE',
          parts: [{ pictures: partsOf(studio.licensePath).map((path) => ({ path, alt: '营业执照' })) }, ...licence],
        },
        { title: '企业法人', tag: 'LEGALPERSON', parts: person },
        { title: '产品展示', tag: 'SHOW', parts: [{ slides: partsOf(studio.productDisplayPath) }] },
        { title: '宣传视频', tag: 'VIDEO', parts: [{ film: { path: videoPath, picture: videoPicture } }] },
        { title: '当前急需的需求', tag: 'DEMAND', parts: [{ text: demand }] },
        {
          title: '联系信息',
          tag: 'CONTACT',
          parts: [...contactParts(studio.deptContactList, { codes: false }), { facts: phoneFacts(studio) }],
        },
        {
          title: '商标注册证书',
          tag: 'CERTIFICATE',
          parts: [{ pictures: [{ path: certificate, alt: '商标注册证书' }] }],
        },
      ],
      shared: {
        title: studioName,
        digest: `原创设计：${demand}`,
        route: `/company-info/studio/studio-detail?studioId=${studio.studioId}`,
        picture: logoPath,
      },
    };
  },
};

/** How a design studio sees its registration. */
@Component({
  selector: 'app-studio-reg-preview',
  imports: [RegistrationPreview],
  template: '<app-registration-preview [of]="studio" />',
})
export default class StudioRegPreviewPage {
  protected readonly studio = studioPreview;
}
