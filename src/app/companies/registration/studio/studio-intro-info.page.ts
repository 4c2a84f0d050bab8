/*
 * Builds the optional introduction of a design studio as one description, which IntroductionForm
 * receives through its "of" input. The rows and the payload work on the same form controls, so
 * what a row writes is what gets sent. Whether there is a factory needs a third state, because 0
 * is a real answer.
 */
import { Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import type { StudioInfo } from '../../../../api/company';
import { HttpUtil } from '../../../core/http-util';
import { field } from '../../../shared/forms/field';
import { type Introduction, IntroductionForm } from '../form/introduction-form';
import { oneOf, picked, typed } from '../../../shared/forms/rows/row';
import * as ways from '../rows/ways';

/** Whether a studio has a factory of its own. */
const UNSAID = -1;
/**
 * The value 0 is a choice like 1, so a plain truthiness test would mistake a partner factory for
 * no answer.
 */
const factories = [
  { name: '自建工厂', value: 1 },
  { name: '合作工厂', value: 0 },
];

/**
 * The stored path travels to the picture page with the company's data. A null answer becomes
 * undefined here, the sign for no new value.
 */
const teamPhoto = ways.uploaded(async (teamPicPathData, { pages, company }) => {
  const query = { ...company, teamPicPathData };
  return (await pages.ask('/company-info/studio/upload-team-pic', query, 'uploadTeamPicCallback')) ?? undefined;
});

/**
 * Calls inject, so it must run in an injection context, as the field initializer of the page does.
 */
function studioIntroduction(): Introduction<Partial<StudioInfo>> {
  const http = inject(HttpUtil);
  const form = new FormGroup({
    studioDesc: field(''),
    presentBrand: field(''),
    haveFactory: field(UNSAID),
    groupPhotoPath: field(''),
    productDisplayPath: field(''),
    videoPath: field(''),
    hotPrice: field(''),
    coldPrice: field(''),
    urgentDemand: field(''),
  });
  const { controls } = form;

  return {
    title: '介绍信息（每项均可选填）',
    page: '/company-info/studio/studio-intro-info',
    companyType: '2',
    form,
    rows: [
      picked('企业介绍', controls.studioDesc, ways.essay('企业介绍', 'studioDesc')),
      typed('当前服务的品牌', controls.presentBrand, 100),
      oneOf('工厂特征', controls.haveFactory, { options: factories, none: UNSAID }),
      picked('设计师团队合影照片', controls.groupPhotoPath, teamPhoto),
      picked(
        '产品展示',
        controls.productDisplayPath,
        ways.pictures({
          pageTitle: '产品展示',
          pageDesc: `${ways.pictureAdvice(750, 9)}。`,
          maxImagesCount: 9,
        }),
      ),
      picked('宣传视频', controls.videoPath, ways.video),
      picked('批发价位段(春夏)', controls.hotPrice, ways.names('batch_price_ss')),
      picked('批发价位段(秋冬)', controls.coldPrice, ways.names('batch_price_fw')),
      picked('当前急需的需求', controls.urgentDemand, ways.urgentDemand),
    ],

    load: (companyId) => http.getData('company/studio/checkstudiobycompanyid', { companyId }),
    // Turns what is stored into a number that matches an option: '1' gives 1, both 0 and '0' give
    // 0, while null, undefined and '' give -1.
    stored: ({ haveFactory }) => ({ haveFactory: Number(haveFactory || haveFactory === 0 ? haveFactory : UNSAID) }),
    ids: { studioId: '', contactId: '', deptId: '' },
    payload: () => ({ ...form.getRawValue(), teamPicMadalPage: '' }),
    savePath: 'company/studio/modifystudiointroductioninformation',
    isReviewed: true,
  };
}

/** What a design studio says of itself. */
@Component({
  selector: 'app-studio-intro-info',
  imports: [IntroductionForm],
  template: '<app-introduction-form [of]="introduction" />',
})
export default class StudioIntroInfoPage {
  protected readonly introduction = studioIntroduction();
}
