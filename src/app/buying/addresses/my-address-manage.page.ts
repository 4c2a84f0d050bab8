/*
 * Lists the addresses that the base class loads, and applies each change to the rows in memory
 * once the book or the edit page has answered. Changing the default also sets `newDefault`, which
 * makes the page count as holding input; `handOn` then passes that address to whoever opened the
 * page. Rows are found by `receiptId` where this page makes the change itself, and by position
 * where the edit page answers.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { addIcons } from 'ionicons';
import { checkmarkCircle, createOutline, ellipseOutline, trashOutline } from 'ionicons/icons';
import type { ReceiptAddress } from '../../../api/order';
import type { EditedReceipt } from '../../core/picked';
import { holdsInput } from '../../core/unsaved-input';
import { ListEnd } from '../../shared/lists/list-end';
import { PageHeader } from '../../shared/page-header/page-header';
import { AddressLines } from './address-lines';
import { AddressList } from './address-list';
import { isDefault } from './receipt-address';

/** The user's address book: adds, changes and deletes, and says where orders usually go. */
@Component({
  selector: 'app-my-address-manage',
  templateUrl: './my-address-manage.page.html',
  styleUrl: './my-address-manage.page.scss',
  imports: [AddressLines, IonContent, IonIcon, IonRefresher, IonRefresherContent, ListEnd, PageHeader],
})
export default class MyAddressManagePage extends AddressList {
  protected readonly isDefault = isDefault;
  /** The address that became the default one on this visit. */
  private newDefault?: string;

  constructor() {
    super();
    holdsInput(
      () => !!this.newDefault,
      () => this.handOn(),
    );
    addIcons({ checkmarkCircle, createOutline, ellipseOutline, trashOutline });
  }

  protected async setDefaultAddress(address: ReceiptAddress): Promise<void> {
    // A refusal leaves the rows and `newDefault` as they were.
    if (!(await this.book.makeDefault(address))) return;
    this.newDefault = address.receiptId;
    // Exactly the rows with the chosen id get 1, and all others 0, so the former default loses its
    // mark without a reload.
    this.addresses.rows = this.addresses.rows.map((row) => ({
      ...row,
      isDefault: row.receiptId === address.receiptId ? 1 : 0,
    }));
  }

  protected async delAddress(address: ReceiptAddress): Promise<void> {
    if (!(await this.book.delete(address))) return;
    this.addresses.remove(({ receiptId }) => receiptId === address.receiptId);
  }

  protected async editAddress(address: ReceiptAddress, index: number): Promise<void> {
    const query = { action: 'edit' as const, addressData: address, index };
    this.popCallback(await this.pages.ask('/my-address/my-address-edit', query, 'MyAddressEditCallback'));
  }

  protected popCallback(edited: EditedReceipt): void {
    // The index comes back as text, so '2' means the third row. An answer without one, as after
    // adding, gives -1, which matches no row.
    const at = 'index' in edited ? Number(edited.index) : -1;
    if (edited.action === 'delete') this.addresses.rows = this.addresses.rows.filter((_, index) => index !== at);
    else {
      // Spread over the old row, so fields that the answer lacks survive.
      this.addresses.rows = this.addresses.rows.map((row, index) => (index === at ? { ...row, ...edited.data } : row));
    }
  }

  /** Whoever chooses an address for an order goes on with the one that became the default. */
  private handOn(): Promise<true> {
    // Looked up only now, so later edits are included. If the address has been deleted since,
    // `data` is undefined and the choosing page has nothing to pass on.
    const data = this.addresses.rows.find(({ receiptId }) => receiptId === this.newDefault);
    this.pages.tell('/my-address/my-address-manage', { action: 'manage', data });
    return Promise.resolve(true);
  }
}
