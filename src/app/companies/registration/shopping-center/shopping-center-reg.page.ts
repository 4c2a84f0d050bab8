/*
 * Describes a shopping centre's registration as data for RegistrationForm, which the page wraps.
 * Rows and validation work on the controls of one FormGroup, and payload turns its values into
 * what is sent. The three figures are kept as typed text and pass through the money filter only on
 * the way out.
 */
import { Component, inject, input } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { HttpUtil } from '../../../core/http-util';
import { field } from '../../../shared/forms/field';
import { filterText } from '../../../shared/input/filter-text';
import { contactsField, emptied, nameField, placeField, savedFields, unchanged } from '../form/fields';
import type { Registration } from '../form/registration';
import { RegistrationForm } from '../form/registration-form';
import { picked, typed } from '../../../shared/forms/rows/row';
import * as ways from '../rows/ways';

/**
 * Shared by the rows of the three figures and by money, so that typing and saving go by the same
 * option.
 */
const number = { money: true };
const money = (text: string): string => filterText(text, number);

/**
 * Uses inject and therefore needs an injection context, which the page's field initializer gives
 * it.
 */
function mall(): Registration {
  const http = inject(HttpUtil);
  // The size of the project takes digits with at most two decimals, in up to 9 characters: "12.34"
  // passes, while "12.", ".5", "1.234" and an empty text don't.
  const form = new FormGroup({
    companyName: nameField('请先填写企业全称'),
    projectName: nameField('请先填写项目名称'),
    projectSize: field('', '请先填写项目体量', (size) => /^\d+(\.\d{1,2})?$/.test(size) && size.length <= 9),
    averageRent: nameField('请先填写服装板块租金', 9),
    avgmonthPeopleflow: nameField('请先填写月均客流量', 9),
    place: placeField('请先选择企业地址'),
    licensePath: field('', '请先上传认证资料'),
    projectLogo: field('', '请先上传品牌logo'),
    projectBanner: field('', '请先上传广告图'),
    urgentDemand: field('', '请先填写当急需需求'),
    contacts: contactsField(),
  });
  const { controls } = form;

  // The rows stand in the order in which they are shown, which differs from that of the controls:
  // the banner comes last here.
  return {
    title: '注册信息',
    page: '/company-info/shopping-center/shopping-center-reg',
    companyType: '4',

    form,
    rows: [
      typed('企业全称', controls.companyName, 40),
      typed('项目名称', controls.projectName, 40),
      typed('项目体量(万㎡)', controls.projectSize, 9, number),
      typed('服装板块租金(元/㎡)', controls.averageRent, 9, number),
      typed('月均客流量(万人次/月)', controls.avgmonthPeopleflow, 9, number),
      picked('项目地址', controls.place, ways.address),
      picked('认证资料', controls.licensePath, ways.credentials),
      picked('项目Logo', controls.projectLogo, ways.logo),
      picked('当前急需的需求', controls.urgentDemand, ways.urgentDemand),
      picked('联系信息', controls.contacts, ways.contacts('优先填写招商总监、项目总监，以便更精准对接业务工作。')),
      picked('广告图', controls.projectBanner, ways.banner),
    ],
    name: controls.companyName,
    nameless: '请先填写企业全称',

    load: (companyId) => http.getData('company/mall/querymycompany', { companyId }),
    ids: { mallId: '', contactId: '', deptId: '' },
    payload: () => {
      // The three figures are taken out so that savedFields gets only the rest, and each is added
      // again after filtering.
      const { projectSize, averageRent, avgmonthPeopleflow, ...values } = form.getRawValue();
      // A size that is empty after filtering is sent as null, while the other two figures stay ''.
      // Later spreads win over earlier ones, so a name given to emptied or unchanged must not be
      // one that the form fills.
      return {
        ...savedFields(values),
        projectSize: money(projectSize) || null,
        averageRent: money(averageRent),
        avgmonthPeopleflow: money(avgmonthPeopleflow),
        ...emptied('zone', 'companyDesc', 'companySize', 'companyPolicy', 'appearence', 'logoPath', 'bannerPath'),
        ...unchanged('imageShow', 'mallType', 'visitingCardPath'),
      };
    },
    draftPath: 'company/mall/mallsavedraft',
    submitPath: 'company/mall/mallsubmit',
    refusedBy: 'errorMessage',
    resting: { draft: true, submit: true },
    introduction: '/company-info/shopping-center/shopping-center-intro-info',
  };
}

/** Where a shopping centre registers. */
@Component({
  selector: 'app-shopping-center-reg',
  imports: [RegistrationForm],
  template: '<app-registration-form [of]="mall" [pageAction]="pageAction()" />',
})
export default class ShoppingCenterRegPage {
  readonly pageAction = input<string>();
  /**
   * The initializer calls the module's function of the same name, once for each page, so every
   * page has a form of its own.
   */
  protected readonly mall = mall();
}
