/*
 * Maps a shopping centre's record to its preview and wraps the mapping in a page component.
 * `RegistrationPreview` gets `mallPreview` through the template, loads the record and calls `view`
 * with it. Contacts and credentials come from the shared helpers, the other sections are built
 * here.
 */
import { Component } from '@angular/core';
import type { MallInfo } from '../../../api/company';
import { partsOf } from '../../shared/text/words';
import { inUnits, spaced } from '../company-texts';
import { contactSection, credentialSection } from './contacts';
import type { Preview } from './preview';
import { RegistrationPreview } from './registration-preview';

/**
 * Not exported: the page below is its one user. It sets no rest time and no words of its own for a
 * failed revoke, so the component's defaults apply.
 */
const mallPreview: Preview<Partial<MallInfo>> = {
  page: '/company-info/shopping-center/shopping-center-reg-preview',
  path: 'company/mall/querymycompany',
  registration: '/company-info/shopping-center/shopping-center-reg',
  introduction: '/company-info/shopping-center/shopping-center-intro-info',

  // Three names are in play: `abbreviation` heads the preview, `projectName` titles what is
  // shared, and `companyName` stands among the contacts.
  view: (mall) => {
    const demand = spaced(mall.urgentDemand, ' , ');
    return {
      name: mall.abbreviation,
      banner: mall.projectBanner,
      sections: [
        {
          title: '介绍',
          tag: 'INTRODUCE',
          parts: [
            { text: mall.pictureDesc, pictures: [{ path: mall.picturePath }] },
            {
              facts: [
                ['项目体量：', inUnits(mall.projectSize, '万平方米')],
                ['服装板块平均租金：', inUnits(mall.averageRent, '元／平米（建筑面积）')],
                ['月均客流量：', inUnits(mall.avgmonthPeopleflow, '万人次/月')],
                ['进驻的服装品牌：', mall.inBrands],
              ],
            },
          ],
        },
        { title: '宣传视频', tag: 'VIDEO', parts: [{ film: { path: mall.videoPath, picture: mall.videoPicture } }] },
        { title: '形象展示图片', tag: 'SHOW', parts: [{ slides: partsOf(mall.imageShow) }] },
        { title: '当前急需的需求', tag: 'DEMAND', parts: [{ text: demand }] },
        contactSection(mall, [['企业名称：', mall.companyName]]),
        credentialSection(mall, '认证资料'),
      ],
      shared: {
        title: mall.projectName,
        digest: `购物中心：${demand}`,
        route: `/company-info/shopping-center/shopping-center-detail?mallId=${mall.mallId}`,
        picture: mall.logoPath,
      },
    };
  },
};

/** How a shopping centre sees its registration. */
@Component({
  selector: 'app-shopping-center-reg-preview',
  imports: [RegistrationPreview],
  template: '<app-registration-preview [of]="mall" />',
})
export default class ShoppingCenterRegPreviewPage {
  /**
   * A template reaches members of its class but not constants of the module, hence this field.
   */
  protected readonly mall = mallPreview;
}
