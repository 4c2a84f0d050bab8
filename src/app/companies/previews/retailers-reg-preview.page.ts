/*
 * Maps a retailer's record to its preview and picks which kind of partner to show it as looking
 * for. `RegistrationPreview` fetches the record and calls `view`, which leaves the wanted partners
 * to `intentionPart` and builds the rest itself or through the shared contact helpers. An
 * intention holds brand and studio fields side by side, and one of the two sets is displayed.
 */
import { Component } from '@angular/core';
import type { ChannelInfo, CooperationIntention } from '../../../api/company';
import { groupedMoney } from '../../shared/text/numbers';
import { partsOf } from '../../shared/text/words';
import { channelTypes, classLine, cooperationModes, partnersWanted, spaced } from '../company-texts';
import { known } from '../profiles/profile';
import { isNone } from '../registration/retailers/intention';
import type { Part } from '../sections/section';
import { contactSection, credentialSection } from './contacts';
import type { Preview } from './preview';
import { RegistrationPreview } from './registration-preview';

type Intention = Partial<CooperationIntention>;

/**
 * The choice comes as an object of classes or as a plain text. A text, such as '' for nothing
 * chosen, is passed on unchanged, and undefined becomes ''.
 */
const classes = (chosen: Intention['brandGoodsClass']): string =>
  typeof chosen === 'object' ? classLine(chosen, ' , ') : (chosen ?? '');

/** Whom the retailer looks for: what it has said of the other kind of partners isn't shown. */
function intentionPart(intention: Intention): Part {
  const { brandGoodsClass, cooperationMode, studioGoodsClass, studioHotPrice, intentionStyle } = intention;
  // Joined up front because the modes serve twice, as a fact and in deciding on the heading: '1,3'
  // gives '代理 , 加盟'.
  const modes = cooperationModes(cooperationMode).join(' , ');
  // A filled `studioHotPrice` alone decides for studios, even if brand fields are filled too.
  // Otherwise the brand side is used, and its heading is left out when there are neither classes
  // nor modes, so an empty intention shows no heading.
  return studioHotPrice
    ? {
        heading: '找原创设计',
        facts: known({
          意向品类: classes(studioGoodsClass),
          意向年龄段: spaced(intention.studioAgeRanger, ' , '),
          意向设计风格: intentionStyle,
          '意向批发价位段（春夏）': spaced(studioHotPrice, ' , '),
          '意向批发价位段（秋冬）': spaced(intention.studioColdPrice, ' , '),
        }),
      }
    : {
        heading: isNone(brandGoodsClass) && !modes ? undefined : '找品牌商',
        facts: known({
          意向品牌: intention.intentionBrand,
          意向品类: classes(brandGoodsClass),
          意向年龄段: spaced(intention.brandAgeRanger, ' , '),
          意向风格: intentionStyle,
          合作方式: modes,
        }),
      };
}

/**
 * The 0 is a real setting: buttons here don't rest after a tap. `isAskedByUser` makes requests
 * take the company from the user's access, not from the loaded record.
 */
export const retailerPreview: Preview<Partial<ChannelInfo>> = {
  page: '/company-info/retailers/retailers-reg-preview',
  path: 'company/channelsinfo/querychannelsinfovbycompanyid',
  registration: '/company-info/retailers/retailers-reg',
  introduction: '/company-info/retailers/retailers-intro-info',
  restTime: 0,
  unrevoked: '操作失败,请检查后重新操作',
  isAskedByUser: true,

  view: (retailer) => {
    const { companyName, cooperationIntention, logoPath, videoPath, videoPicture } = retailer;
    // Both seasons share one fact: '100-200' and '300-500' read '春夏:¥100-200 、秋冬:¥300-500'.
    const prices = `春夏:¥${spaced(retailer.hotPrice, ' , ')} 、秋冬:¥${spaced(retailer.coldPrice, ' , ')}`;
    return {
      name: companyName,
      banner: null,
      sections: [
        {
          title: '介绍信息',
          tag: 'INTRODUCE',
          marks: channelTypes(retailer.channelType),
          parts: [
            { pictures: [{ path: logoPath, isSmall: true }] },
            {
              facts: [
                ['价位段：', prices],
                ['年营业额：', Number(retailer.lastYearTurnover) ? groupedMoney(retailer.lastYearTurnover) : ''],
                ['实体店数：', retailer.channelSize],
                ['经营品牌：', retailer.onceWorkBrand],
              ],
            },
          ],
        },
        { title: '宣传视频', tag: 'VIDEO', parts: [{ film: { path: videoPath, picture: videoPicture } }] },
        { title: '终端形象', tag: 'SHOP', parts: [{ slides: partsOf(retailer.appearence) }] },
        { title: '当前急需的需求', tag: 'INTENTION', parts: [intentionPart(cooperationIntention ?? {})] },
        contactSection(retailer, [['公司/店铺名称：', companyName]], { address: '地址：', numbered: false }),
        credentialSection(retailer, '认证资料照片'),
      ],
      shared: {
        title: retailer.channelName,
        digest: `零售商：${partnersWanted(cooperationIntention)}`,
        route: `/company-info/retailers/retailers-detail?channelId=${retailer.channelId}`,
        picture: logoPath,
      },
    };
  },
};

/** How a retailer sees its registration. */
@Component({
  selector: 'app-retailers-reg-preview',
  imports: [RegistrationPreview],
  template: '<app-registration-preview [of]="retailer" />',
})
export default class RetailersRegPreviewPage {
  protected readonly retailer = retailerPreview;
}
