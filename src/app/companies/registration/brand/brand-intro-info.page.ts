/*
 * Describes the form on which a brand tells about itself and leaves the showing, loading and
 * saving to `IntroductionForm`. `brandIntroduction` makes one set of controls; the rows write into
 * them and `payload` reads them again when it is called. The same brand record is also edited by
 * the registration page, so `payload` has to account for the fields that have no control here.
 */
import { Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { SecurityService } from '../../../core/session/security.service';
import { field } from '../../../shared/forms/field';
import { filterText } from '../../../shared/input/filter-text';
import { unchanged } from '../form/fields';
import { type Introduction, IntroductionForm } from '../form/introduction-form';
import { picked, typed } from '../../../shared/forms/rows/row';
import * as ways from '../rows/ways';

/**
 * Has to run in an injection context because it calls `inject`; outside one Angular throws.
 */
function brandIntroduction(): Introduction {
  const security = inject(SecurityService);
  // The names of the controls are also the keys that are sent, since `payload` spreads the raw
  // value. Renaming one changes the request.
  const form = new FormGroup({
    brandDesc: field(''),
    brandSize: field(''),
    companyPolicy: field(''),
    appearence: field(''),
    video: field(''),
    brandNewPath: field(''),
  });
  const { controls } = form;

  // In both picture rows the second number given to `pictureAdvice` equals `maxImagesCount`, 9 and
  // 6. Change the two together.
  return {
    title: '介绍信息（每项均可选填）',
    page: '/company-info/brand/brand-intro-info',
    companyType: '1',
    form,
    rows: [
      picked('品牌介绍', controls.brandDesc, ways.essay('品牌介绍', 'brandDesc')),
      typed('实体店数', controls.brandSize, 9, { digits: true }),
      picked('招商政策', controls.companyPolicy, ways.essay('招商政策', 'companyPolicy')),
      picked(
        '终端形象',
        controls.appearence,
        ways.pictures({
          pageTitle: '终端形象',
          pageDesc: `店铺外部、内部陈列等图片，${ways.pictureAdvice(750, 9)}。`,
          maxImagesCount: 9,
        }),
      ),
      picked('宣传视频', controls.video, ways.video),
      picked(
        '新款展示',
        controls.brandNewPath,
        ways.pictures({
          pageTitle: '新款展示',
          pageDesc: `${ways.pictureAdvice(1500, 6)}。`,
          maxImagesCount: 6,
        }),
      ),
    ],

    load: (companyId) => security.querybrandbycompanyid(companyId),
    ids: { brandId: '', contactId: '', deptId: '' },
    // `brandSize` has to stand after the spread of the raw value: the later key wins, so the
    // filtered number replaces the text as typed. A field that gets a control here must leave the
    // `unchanged` lists for the same reason, as they are spread last.
    payload: () => ({
      ...form.getRawValue(),
      brandSize: filterText(controls.brandSize.value, { numberOnly: true }),
      zone: '',
      companyDesc: '',
      companySize: '',
      hot: '',
      ...unchanged('companyName', 'brandName', 'province', 'city', 'region', 'address', 'coordinate', 'goodsClass'),
      ...unchanged('licensePath', 'logoPath', 'bannerPath', 'officialWebsite', 'licenseType', 'licenseCode'),
      ...unchanged('isLasting', 'surviveTime', 'trademarkRegistrationPath', 'hotPrice', 'coldPrice', 'urgentDemand'),
      ...unchanged('brandPath', 'tel', 'telTwo', 'email', 'wechatNumber', 'weixinPath', 'deptContactJson'),
    }),
    savePath: 'company/brandsinfo/modifybrandsintroductioninformation',
    isReviewed: true,
  };
}

/** What a brand says of itself. */
@Component({
  selector: 'app-brand-intro-info',
  imports: [IntroductionForm],
  template: '<app-introduction-form [of]="introduction" />',
})
export default class BrandIntroInfoPage {
  /**
   * A field initialiser runs in an injection context, which `brandIntroduction` needs. Each page
   * gets its own form.
   */
  protected readonly introduction = brandIntroduction();
}
