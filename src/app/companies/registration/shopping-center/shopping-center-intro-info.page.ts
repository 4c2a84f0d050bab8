/*
 * Describes the form in which a shopping centre introduces itself, as data for IntroductionForm.
 * Four texts, which the rows write into one FormGroup, are loaded by company and sent back without
 * conversion, so there is no step for stored values as with the retailer's turnover.
 */
import { Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { HttpUtil } from '../../../core/http-util';
import { field } from '../../../shared/forms/field';
import { type Introduction, IntroductionForm } from '../form/introduction-form';
import { picked, typed } from '../../../shared/forms/rows/row';
import * as ways from '../rows/ways';

/**
 * Calls inject, so it works only in an injection context.
 */
function mallIntroduction(): Introduction {
  const http = inject(HttpUtil);
  const form = new FormGroup({
    pictureDesc: field(''),
    inBrands: field(''),
    imageShow: field(''),
    videoPath: field(''),
  });
  const { controls } = form;

  // The greatest number of pictures is given twice, in the advice and as maxImagesCount. Both are
  // 9 and have to change together.
  return {
    title: '介绍信息（每项均可选填）',
    page: '/company-info/shopping-center/shopping-center-intro-info',
    companyType: '4',
    form,
    rows: [
      picked('项目介绍', controls.pictureDesc, ways.essay('项目介绍', 'pictureDesc')),
      typed('进驻的服装品牌', controls.inBrands, 100),
      picked(
        '形象展示图片',
        controls.imageShow,
        ways.pictures({
          pageTitle: '购物中心(百货)形象展示',
          pageDesc: `上传购物中心图片（外景、内景、服装板块图片）、布局图、平面图、服装楼层平面图；${ways.pictureAdvice(1500, 9)}`,
          maxImagesCount: 9,
        }),
      ),
      picked('宣传视频', controls.videoPath, ways.video),
    ],

    load: (companyId) => http.getData('company/mall/querymycompany', { companyId }),
    ids: { mallId: '', contactId: '', deptId: '' },
    // Reads the form at each call, so it sends what is there at that moment. The names with ''
    // have no control here and none of them overwrites a typed text.
    payload: () => ({
      ...form.getRawValue(),
      zone: '',
      companyDesc: '',
      companySize: '',
      companyPolicy: '',
      appearence: '',
      logoPath: '',
      bannerPath: '',
    }),
    savePath: 'company/mall/modifymallintroductioninformation',
    isReviewed: true,
  };
}

/** What a shopping centre says of itself. */
@Component({
  selector: 'app-shopping-center-intro-info',
  imports: [IntroductionForm],
  template: '<app-introduction-form [of]="introduction" />',
})
export default class ShoppingCenterIntroInfoPage {
  protected readonly introduction = mallIntroduction();
}
