/*
 * Describes a retailer's registration as data for RegistrationForm: controls, rows, where to load
 * from, and what to send. The intention is one control holding a whole object, which is filled on
 * a page of its own and comes back as an answer. On saving, payload spreads that object into
 * separate fields.
 */
import { Component, inject, input } from '@angular/core';
import { FormGroup } from '@angular/forms';
import type { ChannelInfo } from '../../../../api/company';
import { HttpUtil } from '../../../core/http-util';
import type { KnownIntention } from '../../../core/picked';
import { field } from '../../../shared/forms/field';
import { contactsField, emptied, nameField, placeField, savedFields, unchanged } from '../form/fields';
import type { Registration } from '../form/registration';
import { RegistrationForm } from '../form/registration-form';
import { picked, typed } from '../../../shared/forms/rows/row';
import * as ways from '../rows/ways';
import { isComplete, savedIntention } from './intention';

/**
 * Shows only whether the intention is filled in, by the same isComplete that validates the
 * control, so row and form can't disagree.
 */
const intention: ways.Way<KnownIntention> = {
  hint: '请填写',
  words: (known) => (isComplete(known) ? '已填写' : ''),
  quiet: true,
  fill: async (known, { pages }) => {
    // The key is the name of the input on the intention page that takes it.
    const query = { cooperationIntention: known };
    const path = '/company-info/retailers/retailers-intention';
    // A null answer becomes undefined, as in the other ways that ask a page.
    return (await pages.ask(path, query, 'retailersintentionCallback')) ?? undefined;
  },
};

/**
 * Needs an injection context for inject, and makes a new form at each call.
 */
function retailer(): Registration<Partial<ChannelInfo>> {
  const http = inject(HttpUtil);
  const form = new FormGroup({
    companyName: nameField('请先填写企业/店铺名称'),
    place: placeField('请先填写地址'),
    licensePath: field('', '请先上传认证资料'),
    hotPrice: field('', '请先选择价位段(春夏)'),
    coldPrice: field('', '请先选择价位段(秋冬)'),
    cooperationIntention: field<KnownIntention>({}, '请先填写急需需求', isComplete),
    contacts: contactsField(),
  });
  const { controls } = form;

  return {
    title: '注册信息',
    page: '/company-info/retailers/retailers-reg',
    companyType: '3',

    form,
    rows: [
      typed('公司/店铺名称', controls.companyName, 40),
      picked('地址', controls.place, ways.address),
      picked('认证资料', controls.licensePath, ways.credentials),
      picked('价位段（春夏）', controls.hotPrice, ways.names('rang_price_ss')),
      picked('价位段（秋冬）', controls.coldPrice, ways.names('rang_price_fw')),
      { ...picked('当前急需的需求', controls.cooperationIntention, intention), savesDraft: true },
      { ...picked('联系信息', controls.contacts, ways.contacts(ways.MARKETING_FIRST)), savesDraft: true },
    ],
    name: controls.companyName,
    nameless: '请先填写企业全称',

    load: (companyId) => http.getData('company/channelsinfo/querychannelsinfovbycompanyid', { companyId }),
    // Falls back on {}, since isComplete and savedIntention take their argument apart and would
    // throw on null or undefined.
    stored: ({ cooperationIntention }) => ({ cooperationIntention: cooperationIntention ?? {} }),
    ids: { channelId: '', contactId: '', deptId: '' },
    // The intention is taken out first, so that it goes out field by field and not as an object.
    // Its classes are sent only if they came by value: "110000,110100" goes as it is, { 女装: ['上装']
    // } as null, and no classes as ''. After a change from studios to brands the studio fields are
    // thus sent empty.
    payload: () => {
      const { cooperationIntention, ...values } = form.getRawValue();
      // These are taken out for different ends: the coordinate is not sent, prices not chosen go
      // as null instead of '', and the contacts go as null unless the user has changed them.
      const { coordinate, deptContactJson, hotPrice, coldPrice, ...fields } = savedFields(values);
      return {
        ...fields,
        ...savedIntention(cooperationIntention),
        hotPrice: hotPrice || null,
        coldPrice: coldPrice || null,
        deptContactJson: controls.contacts.dirty ? deptContactJson : null,
        ...emptied('zone', 'companyDesc', 'companySize', 'companyPolicy', 'hot', 'studioSize'),
        ...unchanged('appearence'),
      };
    },
    draftPath: 'company/channelsinfo/channelsavedraft',
    submitPath: 'company/channelsinfo/channelsubmit',
    refusedBy: 'errorMessage',
    resting: { draft: false, submit: true },
    introduction: '/company-info/retailers/retailers-intro-info',
  };
}

/** Where a retailer registers. */
@Component({
  selector: 'app-retailers-reg',
  imports: [RegistrationForm],
  template: '<app-registration-form [of]="retailer" [pageAction]="pageAction()" />',
})
export default class RetailersRegPage {
  readonly pageAction = input<string>();
  /**
   * The call reaches the function of the module and not this field, which could only be reached
   * through "this". As an initializer it runs where inject is allowed.
   */
  protected readonly retailer = retailer();
}
