/*
 * Shows a demand for partners as a form, and saves it as a draft, for review or as an update. The
 * company type is fixed while the page lives; together with the chosen kind it decides whether
 * criteria for the partners are needed. Contact, criteria and body are filled in on pages of their
 * own, whose results end up in the same form. A save checks the form, asks about the body if need
 * be, sends, and leaves only on success.
 */
import { Component, computed, effect, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { InfoSecondType, InfoType } from '../../../../api/infomanage';
import type { InvitedObject } from '../../../../api/publishing';
import type { ApiResult } from '../../../core/api-result';
import { HttpUtil } from '../../../core/http-util';
import { holdsInput } from '../../../core/unsaved-input';
import { Pages } from '../../../core/pages';
import { FormRows } from '../../../shared/forms/rows/form-rows';
import { needed, onWheel, picked, type Row, typed } from '../../../shared/forms/rows/row';
import { LoadState } from '../../../shared/loading/load-state';
import { PageHeader } from '../../../shared/page-header/page-header';
import { infoKindLabel } from '../../../shared/text/labels';
import { BodyRows } from '../frame/body-rows';
import { BodyWriting } from '../frame/body-writing';
import { EditedInfo } from '../frame/edited-info';
import { FormPages } from '../frame/form-pages';
import { Publishing } from '../frame/publishing';
import { demandForm, demandProblem, demandToSend, demandValues, hasInvite } from './demand-form';
import { demandKinds, needsInvite, soughtType } from './demand-kinds';

/** How the demand is saved, and what the user is told then. */
const actions = {
  draft: { call: 'savedraft', done: '保存成功！' },
  check: { call: 'savecheck', done: '提交成功！' },
  update: { done: '保存成功！' },
} as const;

/** Where a company writes which partners it looks for: a new demand, or one that is stored already. */
@Component({
  selector: 'app-demand-pulish',
  imports: [BodyRows, FormRows, IonContent, LoadState, PageHeader],
  templateUrl: './demand-pulish.page.html',
  styleUrl: '../frame/form.scss',
})
export default class DemandPulishPage {
  readonly infoId = input<string>();
  /** The kind of a new one. */
  readonly demandTypeParam = input<string>();

  private readonly http = inject(HttpUtil);
  protected readonly pages = inject(Pages);
  private readonly formPages = inject(FormPages);
  private readonly publishing = inject(Publishing);
  private readonly bodyWriting = inject(BodyWriting);

  private readonly companyType = this.http.getUserAccess()?.companyType;

  protected readonly demand_form = demandForm();
  private readonly fields = this.demand_form.controls;
  /**
   * Follows the control whether the kind comes from the wheel, the parameter or a stored demand,
   * since all of them emit a change.
   */
  private readonly kind = toSignal(this.fields.secondType.valueChanges, { initialValue: '' });
  /**
   * These rows can be a plain list: their options depend on the company type, which does not
   * change here.
   */
  protected readonly rows: Row<void>[] = [
    needed(
      onWheel('需求类型', this.fields.secondType, { options: demandKinds(this.companyType), labelOf: infoKindLabel }),
    ),
    needed(typed('需求标题', this.fields.infoName, 140)),
    picked('广告图（选填）', this.fields.infoBanner, this.formPages.banner),
  ];
  /** Whom to call, and what the partners should be like where the kind of demand asks for that. */
  protected readonly partnerRows = computed((): Row<void>[] => {
    // For example, a MALL has to give criteria when it seeks a BRAND, but may leave them out when
    // it seeks a STUDIO.
    const isNeeded = needsInvite(this.kind(), this.companyType);
    const contact = needed(picked('联系信息', this.fields.contact, this.formPages.contact));
    const invite = picked(isNeeded ? '意向对象' : '意向对象（选填）', this.fields.invite, {
      hint: '请填写',
      // Criteria that consist only of empty values or "-" leave the row without words, so that the
      // hint stands there.
      words: (criteria) => (hasInvite(criteria) ? '已填写' : ''),
      fill: (known) => this.askForPartners(known),
    });
    // Shopping centres are sought without criteria, so the row is left out and not merely
    // optional.
    return Number(this.kind()) === InfoSecondType.SEEKS_MALL ? [contact] : [contact, needed(invite, isNeeded)];
  });

  protected readonly edited = new EditedInfo(this.infoId, InfoType.ACTIVITY, (info) =>
    this.demand_form.patchValue(demandValues(info)),
  );

  constructor() {
    holdsInput(() => this.demand_form.dirty);
    // Only the parameter is read here, so a kind that the user picks afterwards stays until the
    // parameter itself changes. Without a parameter the kind starts empty.
    effect(() => this.demand_form.controls.secondType.setValue(this.demandTypeParam() ?? ''));
  }

  protected get title(): string {
    // A kind that looks for no known type of company, such as the empty one at the start, gets the
    // general title.
    const { secondType } = this.demand_form.value;
    return soughtType(secondType) ? infoKindLabel(secondType) : '需求发布';
  }

  protected async goDemandCustomTemplatePage(): Promise<void> {
    // Checked as a draft, so a kind and a title are enough to go on to the body.
    if (!this.maySave(true)) return;
    const { body } = this.demand_form.controls;
    await this.bodyWriting.write(this.edited, body, () => this.send('draft'));
  }

  protected async savecheck(mode: keyof typeof actions): Promise<void> {
    // Both check and update have to pass the full check. The question about the body comes second,
    // so that nobody is asked in vain.
    if (!this.maySave(mode === 'draft') || !(await this.bodyWriting.mayDropBody(this.fields.body))) return;
    const isStored = await this.publishing.save(() => this.send(mode), actions[mode].done);
    // After a failure the page stays, with the form still dirty.
    if (!isStored) return;
    // Clears the dirty flag that holdsInput watches before the page is left.
    this.demand_form.markAsPristine();
    await this.pages.back();
  }

  private async askForPartners(known: InvitedObject | null): Promise<InvitedObject> {
    // The kind can be a number or a string in the form; the query takes it as a string.
    const query = { inviteCompanyList: known ?? undefined, secondType: String(this.kind()) };
    const criteria = await this.pages.ask('/company-demand-publish/invited-object', query, 'InvitedObjectCallBack');
    // The form keeps the class codes in both fields, as demandValues does for a stored demand:
    // "1,2" in goodsClassValue becomes goodsClass too. hasInvite looks at goodsClass, so without
    // this copy criteria of classes alone would seem empty.
    return { ...criteria, goodsClass: criteria.goodsClassValue };
  }

  private maySave(isDraft: boolean): boolean {
    return this.edited.maySave(demandProblem(this.demand_form.getRawValue(), isDraft, this.companyType));
  }

  /**
   * The form is read at the moment of sending. For a new demand nothing is stored, and
   * demandToSend then leaves the id undefined and falls back to type 2.
   */
  private send(mode: keyof typeof actions): Promise<ApiResult<unknown>> {
    const form = demandToSend(this.demand_form.getRawValue(), this.edited.infoId(), this.edited.stored.value());
    // An update has no call of its own in actions; ruling it out first is what lets the compiler
    // accept call for the other two.
    return mode === 'update' ? this.edited.change(form) : this.edited.send(actions[mode].call, form);
  }
}
