/*
 * Maps a brand's record to what `RegistrationPreview` shows and shares, and wraps the mapping in a
 * page component. The page hands `brandPreview` to that component, which fetches the record by
 * `path` and passes it to `view`. `view` depends on nothing but its argument, so it runs again on
 * each new record and can be called without the page.
 */
import { Component } from '@angular/core';
import type { BrandInfo } from '../../../api/company';
import { partsOf } from '../../shared/text/words';
import { classLine, spaced } from '../company-texts';
import { contactSection, credentialSection } from './contacts';
import type { Preview } from './preview';
import { RegistrationPreview } from './registration-preview';

export const brandPreview: Preview<Partial<BrandInfo>> = {
  page: '/company-info/brand/brand-reg-preview',
  path: 'company/brandsinfo/querybrandbycompanyid',
  registration: '/company-info/brand/brand-reg',
  introduction: '/company-info/brand/brand-intro-info',

  // The record is partial: with `{}` this still gives all its sections, with undefined texts and
  // facts, and the digest '品牌商：'. With `codes: false` the contacts come without their QR codes,
  // while the company's own code from `weixinPath` stays.
  view: (brand) => {
    const { brandName, urgentDemand, video, videoPicture } = brand;
    // Used twice, in the DEMAND section and in the digest, so both read alike: '找零售商,找购物中心'
    // becomes '找零售商 , 找购物中心'.
    const demand = spaced(urgentDemand, ' , ');
    return {
      name: brandName,
      banner: brand.bannerPath,
      sections: [
        {
          title: '品牌介绍',
          tag: 'INTRODUCE',
          parts: [
            { text: brand.brandDesc },
            {
              facts: [
                ['品牌名称：', brandName],
                ['经营品类：', classLine(brand.goodsClass, ' , ')],
                ['年龄段：', spaced(brand.ageRange, ' , ')],
                ['风格：', spaced(brand.style, ',')],
                ['价位段（春夏）：', spaced(brand.hotPrice, ' , ')],
                ['价位段（秋冬）：', spaced(brand.coldPrice, ' , ')],
                ['实体店数：', brand.brandSize],
              ],
            },
          ],
        },
        { title: '宣传视频', tag: 'VIDEO', parts: [{ film: { path: video, picture: videoPicture } }] },
        { title: '新款展示', tag: 'SHOW', parts: [{ slides: partsOf(brand.brandNewPath) }] },
        { title: '终端形象', tag: 'SHOP', parts: [{ slides: partsOf(brand.appearence) }] },
        { title: '招商政策', tag: 'JOIN', parts: [{ text: brand.companyPolicy }] },
        { title: '当前急需的需求', tag: 'DEMAND', parts: [{ text: demand }] },
        contactSection(brand, [['企业全称：', brand.companyName]], { codes: false }),
        credentialSection(brand, '证明材料图片'),
      ],
      shared: {
        title: brandName,
        digest: `品牌商：${demand}`,
        route: `/company-info/brand/brand-detail?brandId=${brand.brandId}`,
        picture: brand.logoPath,
      },
    };
  },
};

/** How a brand sees its registration. */
@Component({
  selector: 'app-brand-reg-preview',
  imports: [RegistrationPreview],
  template: '<app-registration-preview [of]="brand" />',
})
export default class BrandRegPreviewPage {
  protected readonly brand = brandPreview;
}
