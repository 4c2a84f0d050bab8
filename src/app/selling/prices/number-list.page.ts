/*
 * Edits the tiers of a handed-over offer on a working copy and answers with the whole offer on
 * saving. Each edit replaces the list through `take` and then runs `detectPriceConfig`, which may
 * adjust the tiers and sets the error text. The page goes back when it was given no offer or the
 * constants can't be loaded.
 */
import { Component, inject, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { SellerItem, SellerTier } from '../../../api/selling';
import { Dialogs } from '../../core/dialogs';
import { handedOver } from '../../core/handed-over';
import { Pages } from '../../core/pages';
import { holdsInput } from '../../core/unsaved-input';
import { InputFilterDirective } from '../../shared/input/input-filter.directive';
import { loaded } from '../../shared/loading/loaded';
import { PageHeader } from '../../shared/page-header/page-header';
import { SellingConstants } from '../selling-constants';
import { NO_END } from './current-item';
import { changeEndNumNew, checkPriceList, deletePriceItem, detectPriceConfig, tierRow } from './tiers';

const PRICE_SETTINGS = '/productManage/priceSettingsPage';

/** Divides the quantities of an offer into tiers, each with its own price, for the page that asks for it. */
@Component({
  selector: 'app-number-list',
  imports: [InputFilterDirective, IonContent, PageHeader],
  templateUrl: './number-list.page.html',
  styleUrl: './number-list.page.scss',
})
export default class NumberListPage {
  /** The offer, or what its tiers depend on. */
  readonly currentItemDetail = input(undefined, { transform: handedOver<SellerItem> });
  /** How many tiers the platform has of it. */
  readonly oldPricelistLength = input<string>();

  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly constants = inject(SellingConstants);

  /**
   * Starts over from the input whenever that changes. Edits go into new objects, so the input
   * remains the state to compare with.
   */
  private readonly item = linkedSignal(() => this.currentItemDetail());
  protected readonly errorTipText = signal('');
  /** Nobody sets prices where the platform doesn't tell what it pays back. */
  protected readonly productConstant = loaded(
    () => !!this.currentItemDetail(),
    async (isGiven) => {
      if (!isGiven) this.leave();
      return this.constants.getProductConstant();
    },
    () => this.leave(),
  );

  constructor() {
    // Only ends and prices count as input, and as numbers: "66" and 66 are the same, so a change
    // of type alone doesn't hold the user back.
    const written = (item?: SellerItem) =>
      JSON.stringify(item?.priceList?.map(({ numberUp, priceValue }) => [Number(numberUp), Number(priceValue)]));
    holdsInput(() => written(this.item()) !== written(this.currentItemDetail()));
  }

  protected get tiers(): SellerTier[] {
    return this.item()?.priceList ?? [];
  }

  protected rowOf(index: number): ReturnType<typeof tierRow> {
    // The `!` holds for an index taken from `tiers`, which is empty without an offer.
    return tierRow(this.item()!, index, Number(this.oldPricelistLength()) || 0);
  }

  protected endOf({ numberUp }: SellerTier): string {
    // The open end is shown as an empty field instead of 999999999.
    return Number(numberUp) === NO_END ? '' : String(numberUp);
  }

  protected leaveEnd(index: number, field: HTMLInputElement): void {
    // An untouched field, the empty one of an open end included, mustn't count as a change of the
    // tier.
    if (field.value !== this.endOf(this.tiers[index])) this.take(changeEndNumNew(this.tiers, index, field.value));
    // Reads the tier anew, since `take` has replaced the list, and shows the end that was really
    // kept, which may differ from the typed one.
    field.value = this.endOf(this.tiers[index]);
    this.detectPriceConfig();
  }

  protected changePrice(index: number, field: HTMLInputElement): void {
    // Text that isn't a number becomes 0, and 0 is shown as an empty field.
    const priceValue = Number(field.value) || 0;
    this.take(this.tiers.map((tier, place) => (place === index ? { ...tier, priceValue } : tier)));
    field.value = String(priceValue || '');
    this.detectPriceConfig();
  }

  protected deletePriceItem(index: number): void {
    this.take(deletePriceItem(this.tiers, index));
    this.detectPriceConfig();
  }

  protected save(): void {
    const value = this.item();
    // Checks the tiers again on saving, whatever `errorTipText` says; if they fail, the page stays
    // open with the input kept.
    if (!value || !checkPriceList(this.tiers, value.minAmount))
      return void this.dialogs.showToast('数量段或价格配置有误');
    this.pages.answer('/productManage/numberListPage', { value });
  }

  private detectPriceConfig(): void {
    const { tiers, errorTipText } = detectPriceConfig(this.tiers, this.item()?.minAmount);
    this.take(tiers);
    this.errorTipText.set(errorTipText);
  }

  private take(priceList: SellerTier[]): void {
    // Without an offer the signal stays undefined.
    this.item.update((item) => item && { ...item, priceList });
  }

  private leave(): void {
    // Loading may fail after the user has already gone elsewhere; going back then would close
    // another page.
    if (this.pages.isOpen('/productManage/numberListPage')) void this.pages.back(PRICE_SETTINGS);
  }
}
