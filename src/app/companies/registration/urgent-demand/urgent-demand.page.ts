/*
 * Lets a company choose the partners it needs most and answers the page that asked with their
 * names, joined by commas. The demands on offer follow from the company's type, and the text
 * handed in decides which are ticked at first. Ticks change a signal, from which the template also
 * locks the remaining rows once the limit is reached.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import { holdsInput } from '../../../core/unsaved-input';
import { Tick } from '../../../shared/forms/tick';
import { PageHeader } from '../../../shared/page-header/page-header';
import { demandsFor, demandsIn, MOST_DEMANDS } from './demands';

/** The partners that a company needs most. */
@Component({
  selector: 'app-urgent-demand',
  imports: [IonContent, PageHeader, Tick],
  template: `
    <app-page-header title="当前急需的需求" backTo="/tabs/my">
      <button type="button" slot="end" (click)="save()">保存</button>
    </app-page-header>
    <ion-content>
      <p class="note">限选两项：</p>
      <div class="form">
        @for (demand of demands(); track demand) {
          @let isChosen = chosen().includes(demand);
          <button
            type="button"
            class="field"
            role="checkbox"
            [attr.aria-checked]="isChosen"
            [disabled]="!isChosen && chosen().length >= most"
            (click)="updateDemand(demand, !isChosen)"
          >
            <span>{{ demand }}</span><app-tick [on]="isChosen" />
          </button>
        }
      </div>
    </ion-content>
  `,
  styles: `
    .field:disabled {
      color: var(--hint);
    }
  `,
})
export default class UrgentDemandPage {
  readonly companyType = input<string>();
  readonly demandData = input<string>();

  private readonly pages = inject(Pages);
  private readonly http = inject(HttpUtil);

  protected readonly most = MOST_DEMANDS;
  /**
   * An absent or empty type falls back to the signed-in user's. If that is missing too, Number
   * gives NaN, which equals no type, so no kind is held back as the company's own.
   */
  protected readonly demands = computed(() =>
    demandsFor(Number(this.companyType() || this.http.getUserAccess()?.companyType)),
  );
  /**
   * Can be changed by ticking, but starts afresh from the text whenever demandData or the offered
   * demands change.
   */
  protected readonly chosen = linkedSignal(() => demandsIn(this.demandData() ?? '', this.demands()));

  /**
   * Stays true after a tick is taken back, since it records that something was touched, not a
   * difference.
   */
  private isChanged = false;

  constructor() {
    // Handed over as a function, so the flag is read when asked and not now.
    holdsInput(() => this.isChanged);
  }

  protected updateDemand(demand: string, isChosen: boolean): void {
    this.isChanged = true;
    // Removing the demand first means that it cannot stand in the list twice.
    this.chosen.update((chosen) => [...chosen.filter((one) => one !== demand), ...(isChosen ? [demand] : [])]);
  }

  protected save(): void {
    // Restores the order of the offer: ticking 找购物中心 and then 找品牌商 answers '找品牌商,找购物中心'. With
    // nothing ticked the answer is ''.
    const chosen = this.demands().filter((demand) => this.chosen().includes(demand));
    this.pages.answer('/company-info/urgent-demand', chosen.join(','));
  }
}
