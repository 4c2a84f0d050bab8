import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { flash } from 'ionicons/icons';
import { PriceMode } from '../../../api/product';
import type { SalePhase } from '../../shared/goods/ordering-window';
import type { PreparedItem } from '../../shared/goods/prepared-item';
import type { DateDifference } from '../../shared/text/dates';
import { isPrice, OfferPrice } from './offer-price';
import { specPrices, teamProgress } from './sale-state';
import { TimeLeft } from './time-left';

/** What an offer costs and how far its sale is, each sale mode in its own way. */
@Component({
  selector: 'app-sale-bar',
  imports: [IonIcon, OfferPrice, TimeLeft],
  templateUrl: './sale-bar.html',
  styleUrl: './sale-bar.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SaleBar {
  readonly item = input.required<PreparedItem>();
  readonly phase = input.required<SalePhase>();
  /** Until the sale begins or ends; nothing without such a time. */
  readonly left = input<DateDifference>();

  protected readonly modes = PriceMode;
  protected readonly isPrice = isPrice;
  protected readonly mode = computed(() => Number(this.item().priceMode));
  protected readonly ordered = computed(() => Number(this.item().firstPayAmount) || 0);
  protected readonly team = computed(() => teamProgress(this.item(), this.phase()));
  protected readonly range = computed(() => specPrices(this.item()));
  /** The smallest order. */
  protected readonly least = computed(() => {
    const { minAmount, productUnit = '' } = this.item();
    return minAmount ? `${minAmount}${productUnit}起批` : '';
  });
  /** Before it begins, how many wait for it. */
  protected readonly wanted = computed(() => (this.phase() === 'awaited' && Number(this.item().concernNum)) || 0);
  /** Before the countdown, or in place of it. */
  protected readonly until = computed(() => {
    if (this.phase() === 'ended') return '已结束';
    return this.left() && (this.phase() === 'awaited' ? '距开始：' : '距结束：');
  });

  constructor() {
    addIcons({ flash });
  }
}
