/*
 * Describes the registration of a third party for RegistrationForm, which gets it through "of"
 * along with the pageAction input. Rows fill the controls, and the payload reads the same controls
 * when it is asked for. The labels marked 选填 belong to controls without a message, while the
 * others carry the text that asks for them.
 */
import { Component, inject, input } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { HttpUtil } from '../../../core/http-util';
import { field } from '../../../shared/forms/field';
import { contactsField, emptied, nameField, placeField, savedFields } from '../form/fields';
import type { Registration } from '../form/registration';
import { RegistrationForm } from '../form/registration-form';
import { picked, typed } from '../../../shared/forms/rows/row';
import * as ways from '../rows/ways';
import { ThirdPartyBusinessType } from './business-type';

/**
 * Has to run while the component is being created, since inject works only in an injection
 * context. Each page instance thus gets a form of its own.
 */
function thirdParty(): Registration {
  const http = inject(HttpUtil);
  // The message beside a control tells the user what is still to be filled in. The keys are also
  // the names under which the values reach the payload.
  const form = new FormGroup({
    businessType: field('', '请先选择业务类型'),
    companyName: nameField('请先填写公司全称'),
    abbreviation: nameField('请先选择公司简称'),
    place: placeField('请先选择企业地址'),
    licensePath: field('', '请先上传认证资料'),
    logoPath: field('', '请先上传品牌logo'),
    contacts: contactsField(),
    bannerPath: field(''),
    appearence: field(''),
    companyDesc: field(''),
    videoPath: field(''),
  });
  // The rows take these very controls, not copies, so no step is needed to carry input back into
  // the form.
  const { controls } = form;

  return {
    title: '第三方注册',
    page: '/company-info/third-party/third-party-reg',
    companyType: '9',

    form,
    rows: [
      picked('业务类型', controls.businessType, ways.valuesOf(ThirdPartyBusinessType)),
      typed('公司全称', controls.companyName, 40),
      typed('公司简称', controls.abbreviation, 40),
      picked('企业地址', controls.place, ways.address),
      picked('认证资料', controls.licensePath, ways.credentials),
      picked('企业Logo', controls.logoPath, ways.logo),
      picked('联系信息', controls.contacts, ways.contacts(ways.MARKETING_FIRST)),
      picked('广告图（选填）', controls.bannerPath, ways.banner),
      picked(
        '公司形象（选填）',
        controls.appearence,
        ways.pictures({
          pageTitle: '公司形象',
          pageDesc: `公司外部、内部陈列等图片，${ways.pictureAdvice(750, 9)}。`,
          maxImagesCount: 9,
        }),
      ),
      picked('公司介绍（选填）', controls.companyDesc, ways.essay('公司介绍', 'companyDesc')),
      picked('宣传视频（选填）', controls.videoPath, ways.video),
    ],
    name: controls.companyName,
    nameless: '请先填写公司全称',

    load: (companyId) => http.getData('company/thirdparty/querythirdpartydetails', { companyId }),
    ids: { contactId: '', deptId: '' },
    // The names handed to emptied are spread last, so its values for zone, companySize and hot win
    // over equal keys from the form.
    payload: () => ({ ...savedFields(form.getRawValue()), ...emptied('zone', 'companySize', 'hot') }),
    draftPath: 'company/thirdparty/thirdpartysavedraft',
    submitPath: 'company/thirdparty/thirdpartysubmit',
    refusedBy: 'message',
    resting: { draft: true, submit: true },
  };
}

/** Where a third party registers. */
@Component({
  selector: 'app-third-party-reg',
  imports: [RegistrationForm],
  template: '<app-registration-form [of]="thirdParty" [pageAction]="pageAction()" />',
})
export default class ThirdPartyRegPage {
  /**
   * Undefined unless it is set from outside, and passed on to the form as it is.
   */
  readonly pageAction = input<string>();
  protected readonly thirdParty = thirdParty();
}
