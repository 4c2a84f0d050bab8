/*
 * Shows one handed-over record as labels with their values. The type chooses the wording, the
 * computed lines feed the template, and without a record the page goes back to the balance
 * details.
 */
import { Component, computed, inject, input, type OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { handedOver } from '../../core/handed-over';
import { Pages } from '../../core/pages';
import { PageHeader } from '../../shared/page-header/page-header';
import { ledgerLines, withdrawalLines } from './entry-lines';

/** One line of the ledger, or one withdrawal, as the page before hands it over. */
@Component({
  selector: 'app-waste-detail',
  imports: [IonContent, PageHeader],
  template: `
    <app-page-header title="收支详情" backTo="/asset/balanceDetailPage" />
    <ion-content>
      <dl class="form">
        @for (line of lines(); track $index) {
          <div class="field">
            <dt>{{ line[0] }}</dt>
            <dd>{{ line[1] }}</dd>
          </div>
        }
      </dl>
    </ion-content>
  `,
  styles: `
    dt {
      flex: none;
      color: var(--ink-3);
    }
    dd {
      flex: 1;
      margin: 0 0 0 0.32rem;
      padding: 0.2rem 0;
      overflow-wrap: anywhere;
      text-align: right;
    }
  `,
})
export default class WasteDetailPage implements OnInit {
  readonly type = input<string>();
  readonly data = input(undefined, { transform: handedOver<object> });

  private readonly pages = inject(Pages);

  /**
   * A type other than deposit, or none, is read as a ledger line. The empty object stands in for a
   * missing record, so the template can still render before the page goes back.
   */
  protected readonly lines = computed(() => {
    const record = this.data() ?? {};
    return this.type() === 'deposit' ? withdrawalLines(record) : ledgerLines(record);
  });

  /**
   * Inputs have their values by now, which they don't yet in a constructor.
   */
  ngOnInit(): void {
    if (!this.data()) void this.pages.back('/asset/balanceDetailPage');
  }
}
