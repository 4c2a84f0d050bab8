/*
 * Shows the full text of the rule for the sale mode in its address, followed by a paragraph that
 * is the same for every mode.
 */
import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PageHeader } from '../../shared/page-header/page-header';
import { NO_CANCEL_RULES } from './no-cancel-rules';

/** Says why orders of a sale mode can't be cancelled. */
@Component({
  selector: 'app-order-description',
  imports: [IonContent, PageHeader],
  template: `
    <app-page-header title="说明" />
    <ion-content>
      <section class="card">
        @if (rule(); as rule) {
          <p>{{ rule.text }}</p>
        }
        <p>平台由专业买手用心组合设计好、质量好、价格低的货品，请放心进货，早进货早赚钱</p>
      </section>
    </ion-content>
  `,
  styles: `
    .card {
      line-height: 1.8;
    }
    p + p {
      margin-top: 0.16rem;
    }
  `,
})
export default class OrderDescriptionPage {
  readonly priceMode = input<string>();
  /**
   * The mode arrives as text and is compared as a number. A missing one becomes NaN, which equals
   * nothing, so only the general paragraph remains.
   */
  protected readonly rule = computed(() => NO_CANCEL_RULES.find(({ mode }) => mode === Number(this.priceMode())));
}
