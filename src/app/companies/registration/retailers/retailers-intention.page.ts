/*
 * Lets the user fill in an intention and hands it back to the page that asked for it. The form is
 * built once in ngOnInit, when the input is set, and its kind stays the same from then on. Taps on
 * rows go to the row's own fill, with the services it needs. Whether saving is possible is decided
 * anew at each entry of the view.
 */
import { Component, inject, input, type OnInit, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { RightCode } from '../../../../api/user';
import { handedOver } from '../../../core/handed-over';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import type { KnownIntention } from '../../../core/picked';
import { holdsInput } from '../../../core/unsaved-input';
import { hasRight } from '../../../core/session/user-access';
import { DemandPopComponent } from '../../../shared/demand-pop/demand-pop.component';
import { problemOf } from '../../../shared/forms/field';
import { PageHeader } from '../../../shared/page-header/page-header';
import { StaticLists } from '../../../shared/static-lists';
import { FormRows } from '../../../shared/forms/rows/form-rows';
import type { CompanyRow } from '../rows/ways';
import { brandsWanted, type IntentionForm, studiosWanted, wantsStudios } from './intention-forms';

/** Whom a retailer would like to work with: brands, or studios where its intention is of that kind already. */
@Component({
  selector: 'app-retailers-intention',
  imports: [DemandPopComponent, FormRows, IonContent, PageHeader],
  template: `
    <app-page-header title="合作意向（找品牌商）" backTo="/tabs/my" backId="retailers-intention-back-btn" />
    <ion-content>
      <p class="note">{{ intention.hint }}</p>
      <app-form-rows class="form" [rows]="intention.rows" (chosen)="open($event)" />
    </ion-content>
    @if (canSave) {
      <div class="dock">
        <button type="button" class="button full" [id]="intention.saveId" (click)="godown()">保存</button>
      </div>
    }
    <demand-pop />
  `,
})
export default class RetailersIntentionPage implements OnInit {
  readonly cooperationIntention = input(undefined, { transform: handedOver<KnownIntention> });

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly lists = inject(StaticLists);
  private readonly pop = viewChild.required(DemandPopComponent);

  protected intention!: IntentionForm;
  protected canSave = false;

  constructor() {
    // This runs later than the constructor, when intention is still unset. As canSave starts out
    // false, the && stops before reading it. Whoever may not save has nothing to lose, so a
    // changed form doesn't count then.
    holdsInput(() => this.canSave && this.intention.form.dirty);
  }

  ngOnInit(): void {
    // Without an intention handed over, {} leads to an empty form for brands.
    const known = this.cooperationIntention() ?? {};
    this.intention = wantsStudios(known) ? studiosWanted(known) : brandsWanted(known);
  }

  ionViewWillEnter(): void {
    this.canSave = hasRight(this.http.getUserAccess(), RightCode.COMPANY);
  }

  protected open(row: CompanyRow): void {
    const { pages, lists } = this;
    // The pop is read at the tap, because a required viewChild throws before the view exists. No
    // company is passed, since none of the rows here reads it.
    void row.fill({ pages, lists, pop: this.pop() });
  }

  protected godown(): void {
    // Compared with undefined, as most fields here are made with an empty message, which must not
    // pass for no problem.
    if (problemOf(this.intention.form) !== undefined) return;
    // The path is the one that the registration page gives when it asks, so the two have to change
    // together.
    this.pages.answer('/company-info/retailers/retailers-intention', this.intention.value());
  }
}
