/*
 * Collects the criteria that partners of a demand should meet and answers them to the page that
 * asked. The form is filled from the criteria handed over or, without these, from a recommendation
 * requested for the user's company. The kind of demand decides the title, the price options and
 * whether the fields must be filled. The goods class is chosen on another page, so its value is
 * kept beside the form and joined with the form's values on saving.
 */
import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { InfoSecondType } from '../../../../api/infomanage';
import type { InvitedObject } from '../../../../api/publishing';
import { mapped, succeeded } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { handedOver } from '../../../core/handed-over';
import { holdsInput } from '../../../core/unsaved-input';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import { reasonOf } from '../../../core/reason-of';
import { ChoiceField } from '../../../shared/demand-pop/choice-field';
import { fillIn, problemOf } from '../../../shared/forms/field';
import { Forms } from '../../../shared/forms/forms';
import { OpenedRow } from '../../../shared/forms/opened-row';
import { PageHeader } from '../../../shared/page-header/page-header';
import { infoKindLabel } from '../../../shared/text/labels';
import { loaded } from '../../../shared/loading/loaded';
import { criteriaForm, criteriaValues } from './criteria';
import { needsInvite, soughtType } from './demand-kinds';

/** What the partners of a demand are to be like. It begins with what the platform recommends to the company. */
@Component({
  selector: 'app-invited-object',
  imports: [ChoiceField, IonContent, OpenedRow, PageHeader, Forms],
  template: `
    <app-page-header backTo="/tabs/my" [title]="title()" />
    <ion-content>
      <div class="form" [formGroup]="criteria">
        <app-opened-row
          label="品类"
          [class.needed]="isNeeded()"
          [words]="criteria.value.brandGoodsClassStr"
          (opened)="goManageType()"
        />
        @for (row of rows(); track row.name) {
          <div class="field" [class.needed]="isNeeded()">
            <label [for]="'criteria-' + row.name">{{ row.label }}</label>
            <app-choice-field [fieldId]="'criteria-' + row.name" [formControlName]="row.name" [options]="row.options" />
          </div>
        }
      </div>
    </ion-content>
    <div class="dock"><button type="button" class="button full" (click)="savecheck()">保存</button></div>
  `,
  styles: `
    .form {
      --label: 2.7rem;
    }
  `,
})
export default class InvitedObjectPage {
  /** What is known already. */
  readonly inviteCompanyList = input(undefined, { transform: handedOver<InvitedObject> });
  readonly secondType = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);

  /**
   * Read once when the page is created, so `isNeeded` follows changes of `secondType` but not of
   * the user.
   */
  private readonly user = this.http.getUserAccess();
  protected readonly title = computed(() => infoKindLabel(this.secondType()));
  protected readonly isNeeded = computed(() => needsInvite(this.secondType(), this.user?.companyType));
  protected readonly rows = computed(() => {
    // `secondType` is a string, so it becomes a number before it is compared. For SEEKS_STUDIO the
    // spring row reads "批发价位段(春夏)" and takes its options from "batch_price_ss"; for other kinds it
    // reads "价位段(春夏)" with "rang_price_ss".
    const [prefix, prices] =
      Number(this.secondType()) === InfoSecondType.SEEKS_STUDIO
        ? (['批发', 'batch_price'] as const)
        : (['', 'rang_price'] as const);
    // Each `name` serves as the form control's name and as part of the field's id, so it must
    // match a control of `criteriaForm`.
    return [
      { name: 'ageRange', label: '年龄段', options: 'range_age' },
      { name: 'style', label: '风格', options: 'design_style' },
      { name: 'hotPrice', label: `${prefix}价位段(春夏)`, options: `${prices}_ss` },
      { name: 'coldPrice', label: `${prefix}价位段(秋冬)`, options: `${prices}_fw` },
    ] as const;
  });

  protected readonly criteria = criteriaForm();
  /**
   * Criteria that were handed over are used without a request; the platform is asked only when
   * there are none.
   */
  private readonly invite_form = loaded(
    () => this.inviteCompanyList() ?? '',
    async (known) => (known ? succeeded(known) : this.recommended()),
    (failure) => this.dialogs.showToast(reasonOf(failure)),
  );
  /** The classes that the user has chosen here. */
  private goodsClassValue?: string;

  constructor() {
    holdsInput(() => this.criteria.dirty);
    // Runs again whenever the loaded value changes. `untracked` keeps signals read during the
    // filling from becoming further triggers.
    effect(() => {
      const invite = this.invite_form.value();
      if (invite) untracked(() => fillIn(this.criteria, criteriaValues(invite)));
    });
  }

  protected async goManageType(): Promise<void> {
    const choice = await this.pages.ask('/company-demand-publish/category-selection', {}, 'callBackGoodclass');
    // The value stays outside the form, which holds only the names for display: "A,B" is shown as
    // "A B".
    this.goodsClassValue = choice.lastbtnvalue;
    const { brandGoodsClassStr } = this.criteria.controls;
    brandGoodsClassStr.setValue(choice.lastbtnname.replaceAll(',', ' '));
    // `setValue` alone leaves a control pristine, and `holdsInput` looks at `dirty`, so without
    // this the choice wouldn't count as input.
    brandGoodsClassStr.markAsDirty();
  }

  protected async savecheck(): Promise<void> {
    // Where the criteria aren't needed this is false, and an incomplete form is answered as it
    // stands.
    const problem = this.isNeeded() && problemOf(this.criteria);
    if (problem) return this.dialogs.showToast(problem);
    const known = this.invite_form.value();
    // Order matters: the form's values replace the loaded ones, while loaded fields that the form
    // lacks are kept. The class value comes from this visit's choice, else from what was loaded.
    this.pages.answer('/company-demand-publish/invited-object', {
      ...known,
      ...this.criteria.getRawValue(),
      goodsClassValue: this.goodsClassValue ?? known?.goodsClassValue,
      inviteCompanyType: soughtType(this.secondType()),
    });
  }

  private async recommended() {
    const { companyId = '', companyType = '' } = this.user ?? {};
    const query = { companyId, companyType, secondType: this.secondType() ?? '' };
    const reply = await this.http.getData('company/companyinfo/getcompanyrecommendfield', query);
    // The classes arrive as `goodsClass` and are also given as `goodsClassArr`, so that a
    // recommendation has the shape of criteria handed over.
    return mapped(reply, (invite): InvitedObject => ({ ...invite, goodsClassArr: invite.goodsClass }));
  }
}
