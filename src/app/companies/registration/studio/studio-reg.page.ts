/*
 * Describes the registration of a design studio for RegistrationForm: its controls, its rows and
 * the paths for loading, drafts and submitting. Licence, legal person and trademark share one JSON
 * text in extJson, so each of them merges its own keys into that text instead of replacing it. A
 * new licence also fills its period and may start a lookup of the company's place, which blocks
 * the form until the answer is there.
 */
import { Component, inject, input } from '@angular/core';
import { FormGroup } from '@angular/forms';
import type { BusinessLicense, LegalPerson } from '../../../../api/company';
import { HttpUtil } from '../../../core/http-util';
import type { UploadIdentityResult } from '../../../core/picked';
import { field } from '../../../shared/forms/field';
import { readJson } from '../../../shared/text/json';
import { classesField, contactsField, placeField, savedFields } from '../form/fields';
import type { Registration } from '../form/registration';
import { RegistrationForm } from '../form/registration-form';
import { give, picked, typed } from '../../../shared/forms/rows/row';
import * as ways from '../rows/ways';

/** What the licence, the legal person's identity card and the trademark certificate say. Each changes its own part. */
type Credentials = Partial<BusinessLicense & LegalPerson>;

/**
 * A text from which readJson gets nothing counts as an empty object, so callers can destructure
 * and spread the result.
 */
const credentialsIn = (extJson: string): Credentials => readJson(extJson) ?? {};

/**
 * Later keys win and the rest stay: a text holding legalPersonIdNum, changed by
 * trademarkCertificate, ends up with both. Keys whose new value is undefined vanish, since
 * JSON.stringify leaves them out.
 */
const withCredentials = (extJson: string, changes: Credentials): string =>
  JSON.stringify({ ...credentialsIn(extJson), ...changes });

/** One of the credentials, shown by the field that tells whether it is there. */
const credential = (
  name: keyof Credentials,
  ask: (extJson: string, by: ways.Filling) => Promise<Credentials | undefined>,
): ways.Way<string> => ({
  ...ways.uploaded(async (extJson, by) => {
    // Without an answer the result is undefined and no new text is built. Otherwise the changes
    // are merged into the text that the row handed in.
    const changes = await ask(extJson, by);
    return changes && withCredentials(extJson, changes);
  }),
  // Stands after the spread so that it replaces the wording from ways.uploaded. The row would
  // otherwise have the whole JSON text to go by, not the one credential.
  words: (extJson) => credentialsIn(extJson)[name] ?? '',
});

/**
 * The answer of the identity page is itself the set of changes, so it is merged as it comes.
 */
const legalPerson = credential('legalPersonIdNum', (extJson, { pages }) => {
  const query = { isUploadLegalPersonIdNum: true, extJson: credentialsIn(extJson) };
  return pages.ask('/my-setting/identity-authentication', query, 'uploadIdCardCallback');
});

/**
 * This page answers with paths alone, so they are wrapped under their key before merging. An empty
 * answer changes nothing, which also means that an existing certificate stays.
 */
const trademark = credential('trademarkCertificate', async (extJson, { pages, company }) => {
  const query = { ...company, extJson: credentialsIn(extJson), uploadType: '3' as const };
  const paths = await pages.ask('/company-info/upload-identity', query, 'uploadTrademarkCertificateCallback');
  return paths ? { trademarkCertificate: paths as string } : undefined;
});

/**
 * Keys taken over from the licence page's answer. Identity card and trademark keys are left out on
 * purpose of the merge: they keep the values already in extJson.
 */
const ofLicence = [
  'socialCreditCode',
  'marketEntityName',
  'type',
  'legalRepresentative',
  'registeredCapital',
  'incorporationDate',
  'registrationAuthority',
  'address',
  'businessScope',
  'surviveStart',
  'checkTime',
] as const;

/**
 * Needs an injection context for inject. Each call makes its own form and its own lookup state.
 */
function studio(): Registration {
  const http = inject(HttpUtil);
  // Two rows and the licence write to extJson, yet its check looks for legalIdCardFront alone. A
  // licence or a trademark without the identity card therefore does not satisfy it.
  const form = new FormGroup({
    studioName: field('', '请先填写企业名称'),
    licensePath: field('', '请先上传营业执照'),
    place: placeField('请先选择企业地址'),
    extJson: field('', '请先填写企业法人', (extJson) => !!credentialsIn(extJson).legalIdCardFront),
    abbreviation: field('', '请先填写企业简称'),
    logoPath: field('', '请先上传企业LOGO/店铺LOGO'),
    goodsClass: classesField(),
    ageRange: field('', '请先选择年龄段'),
    style: field('', '请先选择设计风格'),
    contacts: contactsField(),
    bannerPath: field(''),
    surviveTime: field(''),
    isLasting: field<boolean | string>(''),
  });
  const { controls } = form;
  const { extJson, place } = controls;

  const licence: ways.Way<string> = {
    ...ways.credentials,
    // Fills several controls from one visit to the licence page. Leaving that page without a
    // result returns before anything is written, so the old licence, its period and the place stay
    // together.
    fill: async (paths, { pages, company }) => {
      const { surviveTime, isLasting } = form.getRawValue();
      const idCardPicturePathData = { paths };
      const known = { idCardPicturePathData, extJson: credentialsIn(extJson.value), surviveTime, isLasting };
      const query = { ...company, ...known, uploadType: '2' as const };
      const answer = await pages.ask('/company-info/upload-identity', query, 'uploadIdentityCallback');
      const result = answer as UploadIdentityResult | null;
      if (!result) return undefined;
      // Must be read before extJson is given its new text, or the comparison further down would
      // find the new address equal to itself.
      const { address } = credentialsIn(extJson.value);
      // A name that the answer lacks maps to undefined and so drops out of the JSON text, which
      // keeps no details of the former licence.
      const changes = Object.fromEntries(ofLicence.map((name) => [name, result.extJson[name]]));
      give(extJson, withCredentials(extJson.value, changes));
      give(controls.licensePath, result.idCardPicturePathResults);
      give(controls.surviveTime, result.surviveTime);
      give(controls.isLasting, result.isLasting);
      // Looks the place up when the licence names another address, or when the place has no
      // address yet. The same licence picked again leaves a complete place alone.
      if (result.extJson.address !== address || !place.value.address) await locate(result.extJson.address);
      // Read back from the control, so the value returned to the row is the one just given to it.
      return controls.licensePath.value;
    },
  };

  // The address asked for last. Every lookup compares itself with it, so a slow answer for an
  // earlier licence cannot overwrite a later one.
  let located = '';
  /** Takes the company's place from its licence, unless the user has chosen one meanwhile. */
  async function locate(address: string): Promise<void> {
    // Kept as a reference: a place set during the lookup is another object and is recognised by
    // that, even with equal content.
    const before = place.value;
    if (!address) return;
    located = address;
    // Until then the form would be handed in with the old one.
    place.setErrors({ problem: '正在识别企业地址，请稍后' });
    const { success, data } = await http.getData('unit/AnalysisAddress', { address }, 'chat');
    // The licence was corrected once more.
    if (address !== located) return;
    // Runs the control's own checks again, which replaces the error set by hand. It comes before
    // the tests for success, so a failed lookup does not leave the form blocked. An outdated
    // answer has already returned and leaves the error to the newer lookup.
    place.updateValueAndValidity();
    if (!success || !data.province || place.value !== before) return;
    // Without a street it says less than an address that is whole.
    if (before.address && !data.address) return;
    const { province, city, county } = data;
    // The service's county is stored as region, and missing parts become ''. Spreading the former
    // place first keeps its other properties.
    give(place, { ...before, province, city: city ?? '', region: county ?? '', address: data.address ?? '' });
  }

  return {
    title: '注册信息',
    page: '/company-info/studio/studio-reg',
    companyType: '2',

    form,
    rows: [
      typed('企业名称', controls.studioName, 40),
      { ...picked('营业执照', controls.licensePath, licence), savesDraft: true },
      picked('通讯地址', place, ways.address),
      { ...picked('企业法人', extJson, legalPerson), savesDraft: true },
      typed('企业简称或店铺名', controls.abbreviation, 40),
      { ...picked('商标注册证书（选填）', extJson, trademark), needed: false, savesDraft: true },
      picked('企业LOGO/店铺LOGO', controls.logoPath, ways.logo),
      picked('经营品类', controls.goodsClass, ways.categories),
      picked('年龄段', controls.ageRange, ways.names('range_age')),
      picked('设计风格', controls.style, ways.names('design_style')),
      picked('联系信息', controls.contacts, ways.contacts('优先填写公司负责人、销售总监，以便更精准对接业务工作。')),
      picked('广告图（选填）', controls.bannerPath, ways.banner),
    ],
    name: controls.studioName,
    nameless: '请填写企业名称',

    load: (companyId) => http.getData('company/studio/checkstudiobycompanyid', { companyId }),
    ids: { studioId: '', contactId: '', deptId: '' },
    // Computed at each call, so it takes the values that the controls hold at that moment.
    payload: () => savedFields(form.getRawValue()),
    draftPath: 'company/studio/studiosavedraft',
    submitPath: 'company/studio/studiosubmit',
    refusedBy: 'errorMessage',
    resting: { draft: false, submit: false },
    filedUnder: '2',
    unmarked: true,
    introduction: '/company-info/studio/studio-intro-info',
    leavesWhenRefused: true,
  };
}

/** Where a design studio registers. */
@Component({
  selector: 'app-studio-reg',
  imports: [RegistrationForm],
  template: '<app-registration-form [of]="studio" [pageAction]="pageAction()" />',
})
export default class StudioRegPage {
  readonly pageAction = input<string>();
  protected readonly studio = studio();
}
