/*
 * Loads a studio's newest goods whenever `companyId` changes and shows them as a grid. `home`
 * holds the answer and `newItem` the rows made from it; the template picks the grid, or a message
 * if an answer came without goods.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import { toListingRow } from '../../../shared/goods/listing-row';
import { LoadState } from '../../../shared/loading/load-state';
import { loaded } from '../../../shared/loading/loaded';
import { NoMsgModule } from '../../../shared/widgets/no-msg';
import { StudioGoods } from './studio-goods';

/** The platform sends so many at most. */
const ALL = 12;

/** "新品上市": what a studio has designed lately. */
@Component({
  selector: 'app-studio-new-goods',
  imports: [IonIcon, LoadState, NoMsgModule, StudioGoods],
  template: `
    <app-load-state [of]="home" />
    @if (newItem().length) {
      <header>
        <h2>新品上市 <small>NEW PROUCT&nbsp;&nbsp;LAUNCH</small></h2>
        @if (newItem().length === all) {
          <button type="button" (click)="goToOrderPage()">更多<ion-icon name="chevron-forward" /></button>
        }
      </header>
      <app-studio-goods place="studio" [rows]="newItem()" />
    } @else if (home.value()) {
      <app-no-msg><p>正在筹备中，期待TA的绽放…</p></app-no-msg>
    }
  `,
  styleUrl: './studio-new-goods.scss',
})
export class StudioNewGoods {
  readonly companyId = input.required<string>();

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  /**
   * The template compares the number of rows with it: with 12 there may be more, so the button to
   * the order page appears, while with 11 it doesn't.
   */
  protected readonly all = ALL;

  protected readonly home = loaded(this.companyId, (companyId) =>
    this.http.read('product/item/queryitemforhome', { companyId }),
  );
  /**
   * Empty while nothing has come and also when the answer lacks `newItem`; the template tells the
   * two apart by `home.value()`.
   */
  protected readonly newItem = computed(() => (this.home.value()?.newItem ?? []).map(toListingRow));

  constructor() {
    addIcons({ chevronForward });
  }

  /**
   * Opens the page that the sale modes lead to as well, here with no mode given.
   */
  protected goToOrderPage(): void {
    void this.pages.open('/company-info/studio/studio-order-page', { priceMode: '', companyId: this.companyId() });
  }
}
