import { Component, effect, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import type { ApiResult } from '../../../core/api-result';
import { HttpUtil } from '../../../core/http-util';
import { holdsInput } from '../../../core/unsaved-input';
import { Pages } from '../../../core/pages';
import { OpenedRow } from '../../../shared/forms/opened-row';
import { give } from '../../../shared/forms/rows/row';
import { OptionField } from '../../../shared/forms/option-field';
import { LoadState } from '../../../shared/loading/load-state';
import { PageHeader } from '../../../shared/page-header/page-header';
import { infoKindLabel } from '../../../shared/text/labels';
import { BodyRows } from '../frame/body-rows';
import { BodyWriting } from '../frame/body-writing';
import { EditedInfo } from '../frame/edited-info';
import { FormPages } from '../frame/form-pages';
import { Publishing } from '../frame/publishing';
import { demandForm, demandProblem, demandToSend, demandValues, hasInvite } from './demand-form';
import { demandKinds, FIND_MALLS, needsInvite, soughtType } from './demand-kinds';

/** How the demand is saved, and what the user is told then. */
const actions = {
  draft: { call: 'savedraft', done: '保存成功！' },
  check: { call: 'savecheck', done: '提交成功！' },
  update: { done: '保存成功！' },
} as const;

/** Where a company writes which partners it looks for: a new demand, or one that is stored already. */
@Component({
  selector: 'app-demand-pulish',
  imports: [BodyRows, IonContent, LoadState, OpenedRow, OptionField, PageHeader, ReactiveFormsModule],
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
  protected readonly kinds = demandKinds(this.companyType);
  protected readonly kindLabel = infoKindLabel;

  protected readonly demand_form = demandForm();
  protected readonly edited = new EditedInfo(this.infoId, (info) => this.demand_form.patchValue(demandValues(info)));

  constructor() {
    holdsInput(() => this.demand_form.dirty);
    effect(() => this.demand_form.controls.secondType.setValue(this.demandTypeParam() ?? ''));
  }

  protected get title(): string {
    const { secondType } = this.demand_form.value;
    return soughtType(secondType) ? infoKindLabel(secondType) : '需求发布';
  }

  /** The row of the criteria, where the kind of demand has any. */
  protected get invite(): { label: string; isNeeded: boolean; words: string } | undefined {
    const { secondType, invite } = this.demand_form.getRawValue();
    if (Number(secondType) === FIND_MALLS) return undefined;
    const isNeeded = needsInvite(secondType, this.companyType);
    return { label: isNeeded ? '意向对象' : '意向对象（选填）', isNeeded, words: hasInvite(invite) ? '已填写' : '' };
  }

  protected async goUploadActiveImgPage(): Promise<void> {
    const { infoBanner } = this.demand_form.controls;
    give(infoBanner, await this.formPages.banner(infoBanner.value));
  }

  protected async goContactPage(): Promise<void> {
    const { contact } = this.demand_form.controls;
    give(contact, await this.formPages.contact(contact.value));
  }

  protected async goInvitedObjectPage(): Promise<void> {
    const { invite, secondType } = this.demand_form.controls;
    const query = {
      inviteCompanyList: invite.value ?? undefined,
      secondType: String(secondType.value),
    };
    const criteria = await this.pages.ask('/company-demand-publish/invited-object', query, 'InvitedObjectCallBack');
    give(invite, { ...criteria, goodsClass: criteria.goodsClassValue });
  }

  protected async goDemandCustomTemplatePage(): Promise<void> {
    if (!this.maySave(true)) return;
    const { body } = this.demand_form.controls;
    await this.bodyWriting.write(this.edited, body, () => this.send('draft'));
  }

  protected async savecheck(mode: keyof typeof actions): Promise<void> {
    if (!this.maySave(mode === 'draft')) return;
    const isStored = await this.publishing.save(() => this.send(mode), actions[mode].done);
    if (!isStored) return;
    this.demand_form.markAsPristine();
    await this.pages.back();
  }

  private maySave(isDraft: boolean): boolean {
    return this.edited.maySave(demandProblem(this.demand_form.getRawValue(), isDraft, this.companyType));
  }

  private send(mode: keyof typeof actions): Promise<ApiResult<{ infoId: string }>> {
    const form = demandToSend(this.demand_form.getRawValue(), this.edited.infoId(), this.edited.stored.value());
    return mode === 'update' ? this.edited.change(form) : this.edited.send(actions[mode].call, form);
  }
}
