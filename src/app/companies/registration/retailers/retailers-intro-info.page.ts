/*
 * Describes the form in which a retailer introduces itself, as data for IntroductionForm, which
 * the page only wraps. The rows write into the controls of one FormGroup, and payload reads that
 * group when called. The turnover is the one field that changes its unit: stored in yuan, typed in
 * units of 10,000, so stored and payload must stay each other's inverse.
 */
import { Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import type { ChannelInfo } from '../../../../api/company';
import { HttpUtil } from '../../../core/http-util';
import { field } from '../../../shared/forms/field';
import { filterText } from '../../../shared/input/filter-text';
import { type Introduction, IntroductionForm } from '../form/introduction-form';
import { picked, typed } from '../../../shared/forms/rows/row';
import * as ways from '../rows/ways';

/** Yuan in the unit in which the turnover is typed. */
const WAN = 10_000;

/**
 * Calls inject, so it has to run in an injection context, such as the field initializer below.
 */
function retailerIntroduction(): Introduction<Partial<ChannelInfo>> {
  const http = inject(HttpUtil);
  const form = new FormGroup({
    logoPath: field(''),
    lastYearTurnover: field(''),
    channelSize: field(''),
    onceWorkBrand: field(''),
    appearence: field(''),
    videoPath: field(''),
  });
  const { controls } = form;

  return {
    title: '介绍信息(每项均可选填)',
    page: '/company-info/retailers/retailers-intro-info',
    companyType: '3',
    form,
    rows: [
      picked('零售商Logo', controls.logoPath, ways.logo),
      // Of what is stored there may be less than one unit.
      typed('年营业额(万人民币)', controls.lastYearTurnover, 9, { hint: '请输入数字', money: true }),
      typed('实体店数', controls.channelSize, 9, { hint: '请输入数字', digits: true }),
      typed('经营品牌', controls.onceWorkBrand, 40),
      picked(
        '终端形象',
        controls.appearence,
        ways.pictures({
          pageTitle: '终端形象',
          pageDesc:
            '用于展示，让有意向的企业快捷了解自己的形象，宽高比例16:9，建议694*390px,图片大小500K以内，使用手机拍照时建议横屏拍照，手机拍照图片平台自动压缩，请留意图片在手机上的清晰度，最少3张，最多9张图片',
          minImagesCount: 3,
          maxImagesCount: 9,
        }),
      ),
      picked('宣传视频', controls.videoPath, ways.video),
    ],

    load: (companyId) => http.getData('company/channelsinfo/querychannelsinfovbycompanyid', { companyId }),
    // 50000 becomes "5" and 5000 becomes "0.5". Zero, null and a missing turnover all become '',
    // because 0 and NaN give way to the empty text.
    stored: ({ lastYearTurnover }) => ({ lastYearTurnover: String(Number(lastYearTurnover) / WAN || '') }),
    ids: { channelId: '', contactId: '', deptId: '' },
    payload: () => {
      const { lastYearTurnover, channelSize, ...texts } = form.getRawValue();
      // Four decimals reach down to a single yuan, as 0.0001 of the unit is 1. A typed "1.2345" is
      // sent as 12345.
      const turnover = filterText(lastYearTurnover, { money: true, decimal: 4 });
      // An empty turnover stays '' and doesn't turn into 0. Rounding takes off any fraction that
      // the multiplication leaves. The names with '' at the end have no control in this form.
      return {
        ...texts,
        lastYearTurnover: turnover && Math.round(Number(turnover) * WAN),
        channelSize: filterText(channelSize, { numberOnly: true }),
        zone: '',
        companyDesc: '',
        companySize: '',
        companyPolicy: '',
        hot: '',
        studioSize: '',
      };
    },
    savePath: 'company/channelsinfo/modifychannelsintroductioninformation',
    isReviewed: false,
  };
}

/** What a retailer says of itself. */
@Component({
  selector: 'app-retailers-intro-info',
  imports: [IntroductionForm],
  template: '<app-introduction-form [of]="introduction" />',
})
export default class RetailersIntroInfoPage {
  protected readonly introduction = retailerIntroduction();
}
