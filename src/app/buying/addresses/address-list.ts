import { Directive, effect, inject, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { RefresherCustomEvent } from '@ionic/angular';
import type { ReceiptAddress } from '../../../api/order';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import type { EditedReceipt } from '../../core/picked';
import { PagedList } from '../../shared/lists/paged-list';
import { ReceiptAddresses } from './receipt-addresses';

/** What the pages that list the user's addresses have in common. */
@Directive()
export abstract class AddressList {
  protected readonly book = inject(ReceiptAddresses);
  protected readonly pages = inject(Pages);
  /** All of them are on the first page. */
  protected readonly addresses = new PagedList<ReceiptAddress>(Infinity, () => this.book.list());

  constructor() {
    const { viewer } = inject(HttpUtil);
    effect(() => {
      viewer();
      this.addresses.clear();
      untracked(() => void this.addresses.restart());
    });
    this.book.saved.pipe(takeUntilDestroyed()).subscribe(() => void this.addresses.restart());
  }

  protected async refreshAddressList({ target }: RefresherCustomEvent): Promise<void> {
    await this.addresses.restart();
    await target.complete();
  }

  protected async addAddress(): Promise<void> {
    this.popCallback(await this.pages.ask('/my-address/my-address-edit', { action: 'add' }, 'MyAddressEditCallback'));
  }

  /** Takes what the user did on the page of an address. */
  protected abstract popCallback(edited: EditedReceipt): void;
}
