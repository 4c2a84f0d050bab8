/*
 * Builds the description of a third party's registration: controls, rows, and the calls that load,
 * save and submit it. Each business type gets its value from its place in the list, counted from 1
 * and kept as text, so 咨询 is '1' and 其它 is '10'. Inserting or moving a name would change what
 * stored values mean; a new one belongs at the end.
 */
import { inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { HttpUtil } from '../../../core/http-util';
import { field } from '../../../shared/forms/field';
import { contactsField, nameField, placeField, savedFields } from '../form/fields';
import type { Registration } from '../form/registration';
import { picked, typed } from '../rows/row';
import * as ways from '../rows/ways';

/** What a third party may offer; registrations hold the values. */
export const BusinessType = [
  '咨询',
  '培训教育',
  'IP打造',
  '物流配送',
  '直播机构',
  '空间设计',
  '店铺VI/SI',
  '货架道具',
  '质检',
  '其它',
].map((name, index) => ({ name, value: String(index + 1) }));

/**
 * Call it in an injection context, such as a field initializer, because it injects HttpUtil. Every
 * call returns a separate form, so two callers do not share input.
 */
export function thirdParty(): Registration {
  const http = inject(HttpUtil);
  // Controls without a message are those whose rows are marked 选填. Their keys become keys of the
  // payload.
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
  // Rows and payload meet in these controls: a row changes one, and the next payload contains the
  // change.
  const { controls } = form;

  return {
    title: '第三方注册',
    page: '/company-info/third-party/third-party-reg',
    companyType: '9',
    showsSpotGoods: false,

    form,
    rows: [
      picked('业务类型', controls.businessType, ways.valuesOf(BusinessType)),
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
          pageDesc:
            '公司外部、内部陈列等图片，建议每张图片大小500K以内，宽度750px、高度750px以内，图片格式png/jpg，如果图片过大会自动压缩，请留意图片在手机上的清晰度，最多9张图片。',
          maxImagesCount: 9,
        }),
      ),
      picked(
        '公司介绍（选填）',
        controls.companyDesc,
        ways.longText({
          title: '公司介绍',
          pageType: 'companyDesc',
          placeholder: '请输入1600字以内的公司介绍相关内容',
        }),
      ),
      picked('宣传视频（选填）', controls.videoPath, ways.video),
    ],
    name: controls.companyName,
    nameless: '请先填写公司全称',

    // Asks by company alone; the result is passed on as the server gives it.
    load: (companyId) => http.getData('company/thirdparty/querythirdpartydetails', { companyId }),
    ids: { contactId: '', deptId: '' },
    // Always sends these three as empty texts. They follow the spread, so they would also override
    // values of the same name.
    payload: () => ({ ...savedFields(form.getRawValue()), zone: '', companySize: '', hot: '' }),
    draftPath: 'company/thirdparty/thirdpartysavedraft',
    submitPath: 'company/thirdparty/thirdpartysubmit',
    refusedBy: 'message',
    resting: { draft: true, submit: true },
  };
}
