/*
 * Describes the registration of a brand: its controls with their messages, the rows that edit
 * them, and the paths for a draft and for the final submission. `RegistrationForm` gets this
 * description whole and does the work with it. The rows and `payload` share the controls of one
 * form, so a value picked in a row is what is sent. Texts about the brand are edited on the
 * introduction page, to which `introduction` points.
 */
import { Component, inject, input } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { SecurityService } from '../../../core/session/security.service';
import { field } from '../../../shared/forms/field';
import { classesField, contactsField, emptied, nameField, placeField, savedFields, unchanged } from '../form/fields';
import type { Registration } from '../form/registration';
import { RegistrationForm } from '../form/registration-form';
import { picked, typed } from '../../../shared/forms/rows/row';
import * as ways from '../rows/ways';

/**
 * Calls `inject`, so it may only run while Angular creates something, as in the field initialiser
 * of the page below.
 */
function brand(): Registration {
  const security = inject(SecurityService);
  // A second argument is the message for a field that is still lacking. `bannerPath` has none
  // because its row is marked as optional.
  const form = new FormGroup({
    companyName: nameField('请先填写企业全称'),
    brandName: nameField('请先填写品牌名称'),
    goodsClass: classesField(),
    place: placeField('请先选择企业地址'),
    licensePath: field('', '请先上传认证资料'),
    logoPath: field('', '请先上传品牌logo'),
    ageRange: field('', '请先选择年龄段'),
    style: field('', '请先选择风格'),
    hotPrice: field('', '请先选择价位段(春夏)'),
    coldPrice: field('', '请先选择价位段(秋冬)'),
    urgentDemand: field('', '请先填写当急需需求'),
    contacts: contactsField(),
    bannerPath: field(''),
  });
  const { controls } = form;

  // `name` is the same control as the first row's, and `nameless` repeats its message. Keep the
  // two texts alike.
  return {
    title: '注册信息',
    page: '/company-info/brand/brand-reg',
    companyType: '1',

    form,
    rows: [
      typed('企业全称', controls.companyName, 40),
      typed('品牌名称', controls.brandName, 40),
      picked('企业地址', controls.place, ways.address),
      picked('认证资料', controls.licensePath, ways.credentials),
      picked('品牌Logo', controls.logoPath, ways.logo),
      picked('经营品类', controls.goodsClass, ways.categories),
      picked('年龄段', controls.ageRange, ways.names('range_age')),
      picked('风格', controls.style, ways.names('design_style')),
      picked('价位段（春夏）', controls.hotPrice, ways.names('rang_price_ss')),
      picked('价位段（秋冬）', controls.coldPrice, ways.names('rang_price_fw')),
      picked('当前急需的需求', controls.urgentDemand, ways.urgentDemand),
      picked('联系信息', controls.contacts, ways.contacts(ways.MARKETING_FIRST)),
      picked('广告图（选填）', controls.bannerPath, ways.banner),
    ],
    name: controls.companyName,
    nameless: '请先填写企业全称',

    load: (companyId) => security.querybrandbycompanyid(companyId),
    ids: { brandId: '', contactId: '', deptId: '' },
    // The raw value passes through `savedFields` first, as this form also holds `place` and
    // `contacts`, which the introduction form does not have. Fields such as `brandDesc` and
    // `companyPolicy` are listed under `unchanged` because the introduction page edits them. Later
    // spreads win over earlier ones, so a field that gets a control here has to leave those lists.
    payload: () => ({
      ...savedFields(form.getRawValue()),
      ...emptied('zone', 'companyDesc', 'companySize', 'hot'),
      ...unchanged('officialWebsite', 'licenseType', 'licenseCode', 'isLasting', 'surviveTime'),
      ...unchanged('trademarkRegistrationPath', 'brandPath', 'brandDesc', 'brandSize', 'companyPolicy'),
      ...unchanged('appearence', 'video', 'newShow', 'email', 'wechatNumber'),
    }),
    draftPath: 'company/brandsinfo/brandsavedraft',
    submitPath: 'company/brandsinfo/brandsubmit',
    refusedBy: 'message',
    resting: { draft: true, submit: true },
    introduction: '/company-info/brand/brand-intro-info',
  };
}

/** Where a brand registers. */
@Component({
  selector: 'app-brand-reg',
  imports: [RegistrationForm],
  template: '<app-registration-form [of]="brand" [pageAction]="pageAction()" />',
})
export default class BrandRegPage {
  /**
   * Undefined unless the address brings it; the page on which a user chooses what to register
   * passes "register".
   */
  readonly pageAction = input<string>();
  /**
   * The call means the function of this module, not the field of the same name, which would need
   * `this`. Each page builds its own form.
   */
  protected readonly brand = brand();
}
