import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import type { ReceiptAddress } from '../../../api/order';
import type { EditedReceipt } from '../../core/picked';
import { holdsInput } from '../../core/unsaved-input';
import { ListEnd } from '../../shared/lists/list-end';
import { onShownAgain } from '../../shared/loading/shown-again';
import { PageHeader } from '../../shared/page-header/page-header';
import { ReturnFlags } from '../../shared/ordering/return-flags';
import { AddressLines } from './address-lines';
import { AddressList } from './address-list';

/** Lets the buyer choose where an order goes, and hands the address to the page of that order. */
@Component({
  selector: 'app-my-address-select',
  imports: [AddressLines, IonContent, IonRefresher, IonRefresherContent, ListEnd, PageHeader],
  template: `
    <app-page-header title="选择收货地址">
      <button type="button" slot="end" (click)="addressManage()">管理</button>
    </app-page-header>
    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="refreshAddressList($event)"><ion-refresher-content /></ion-refresher>
      @for (address of addresses.rows; track address.receiptId) {
        <button type="button" class="card" (click)="selectAddress(address)">
          <app-address-lines [address]="address" [marksDefault]="true" />
        </button>
      }
      @if (!addresses.rows.length || addresses.failed) {
        <app-list-end skeleton="lines" [list]="addresses" empty="还没有添加收货地址!" (next)="addresses.next()" />
      }
    </ion-content>
    <div class="dock"><button type="button" class="button full" (click)="addAddress()">添加新地址</button></div>
  `,
  styles: `
    .card {
      display: block;
      width: calc(100% - 2 * var(--edge));
      text-align: left;
    }
  `,
})
export default class MyAddressSelectPage extends AddressList {
  private readonly flags = inject(ReturnFlags);
  /** What going back chooses: the address that was added here, or became the default one. */
  private returnData?: ReceiptAddress;

  constructor() {
    super();
    holdsInput(
      () => !!this.returnData,
      () => this.handOn(),
    );
    // Whichever way the user leaves without a choice: the order's own address may have changed here.
    this.flags.leave({ refreshAddress: true });
    onShownAgain(() => {
      this.flags.take('comeFromAddressSelect');
      this.flags.take('refresherAddressSelect');
      // Nobody chooses an address that he has just changed or deleted.
      this.addresses.clear();
      void this.addresses.restart();
    });
  }

  protected selectAddress(data: ReceiptAddress): void {
    this.flags.take('refreshAddress');
    this.pages.answer('/my-address/my-address-select', { data });
  }

  protected async addressManage(): Promise<void> {
    this.flags.leave({ comeFromAddressSelect: true });
    // Whoever comes back without an answer may have deleted it there.
    this.returnData = undefined;
    const query = { action: 'manage' as const };
    const { data } = await this.pages.ask('/my-address/my-address-manage', query, 'myAddressManageCallback');
    this.returnData = data;
  }

  protected popCallback(edited: EditedReceipt): void {
    if ('data' in edited) this.returnData = edited.data;
  }

  private handOn(): Promise<true> {
    this.flags.take('refreshAddress');
    this.pages.tell('/my-address/my-address-select', { data: this.returnData! });
    return Promise.resolve(true);
  }
}
