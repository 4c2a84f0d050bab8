/*
 * Asks the server for the company's own offers under a product number and keeps them, with their
 * count, for the template. The parent calls `check` with each number to look up; `show` then sets
 * both signals together. Replies may come in another order than the questions, so the latest
 * number is remembered and decides which reply counts.
 */
import { Component, inject, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonModal } from '@ionic/angular/ion-modal';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { PriceMode } from '../../../api/product';
import type { ListedOffer } from '../../../api/selling';
import { HttpUtil } from '../../core/http-util';
import { isSoldBy } from '../../shared/goods/price-mode';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { PhoneBackDirective } from '../../shared/phone-back.directive';
import { ShortDatePipe } from '../../shared/text/pipes';
import { itemStateLabel } from '../codes';
import { paidCount } from './own-goods';

/** Tells whether the company sells something under a product number already, and what. */
@Component({
  selector: 'app-duplicates',
  imports: [IonIcon, IonModal, PhoneBackDirective, ResizeImgFullDirective, ShortDatePipe],
  templateUrl: './duplicates.html',
  styleUrl: './duplicates.scss',
})
export class Duplicates {
  private readonly http = inject(HttpUtil);
  private productCode = '';
  protected readonly count = signal(0);
  protected readonly offers = signal<ListedOffer[]>([]);
  protected readonly isOpen = signal(false);

  protected readonly stateOf = ({ itemState }: ListedOffer): string => itemStateLabel(itemState);
  protected readonly paidOf = paidCount;
  protected readonly isFlashSale = (offer: ListedOffer): boolean => isSoldBy(PriceMode.FLASH_SALE, offer);
  /**
   * Missing, empty, 0 and "0" all count as not shelved; `Number` makes the text "0" falsy, which
   * it wouldn't be by itself.
   */
  protected readonly isShelved = ({ productState }: ListedOffer): boolean => !!Number(productState);

  constructor() {
    addIcons({ close });
  }

  async check(productCode: string): Promise<void> {
    // Set before anything else, even for an empty number: a reply still on its way for the former
    // one then no longer matches and is dropped.
    this.productCode = productCode;
    if (!productCode) return this.show([], 0);
    const { companyId } = this.http.getUserAccess() ?? {};
    const reply = await this.http.getData('product/spottradeditem/queryitemlistbyself', { productCode, companyId });
    // The count can exceed the rows at hand: a total of 12 with 5 rows shows 12, no total with 5
    // rows shows 5.
    if (reply.success && productCode === this.productCode) this.show(reply.data, reply.total ?? reply.data.length);
  }

  private show(offers: ListedOffer[], count: number): void {
    this.offers.set(offers);
    this.count.set(count);
  }
}
