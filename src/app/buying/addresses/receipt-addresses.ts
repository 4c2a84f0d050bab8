import { inject, Injectable } from '@angular/core';
import type { AddressFields, ReceiptAddress } from '../../../api/order';
import type { ApiResult } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { ReturnFlags } from '../return-flags';
import { addressText } from './receipt-address';

const SAFETY_TIME = 20_000;

const oneLine = (address: AddressFields) => addressText(address).replaceAll('\n', ' ');

/** The addresses to which the signed-in user's orders are delivered. */
@Injectable({ providedIn: 'root' })
export class ReceiptAddresses {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly flags = inject(ReturnFlags);

  list(): Promise<ApiResult<ReceiptAddress[]>> {
    return this.http.getData('order/order/queryreceiptaddresslist', { userId: this.http.viewer() });
  }

  /** Adds an address, or changes the one with this id. Gives what was stored; nothing where that failed. */
  async save(fields: AddressFields, receiptId?: string): Promise<ReceiptAddress | undefined> {
    const address = { userId: this.http.viewer(), ...fields, zipCode: '000000' };
    const { success } = await this.covered(() =>
      receiptId
        ? this.http.getData('order/order/modifyreceiptaddress', { ...address, receiptId })
        : this.http.getData('order/order/addreceiptaddress', address),
    );
    await this.dialogs.toast(success ? '提交成功' : '提交失败');
    return success ? { ...address, ...(receiptId && { receiptId }) } : undefined;
  }

  async makeDefault({ receiptId }: ReceiptAddress): Promise<boolean> {
    const { success } = await this.covered(() =>
      this.http.getData('order/order/setdefaultaddress', { receiptId: receiptId! }),
    );
    if (success) this.tellSelection();
    await this.dialogs.toast(success ? '设置成功!' : '设置失败!');
    return success;
  }

  /** Deletes the address unless the user thinks better of it. */
  async delete(address: ReceiptAddress): Promise<boolean> {
    if (!(await this.dialogs.confirm({ message: '确定要删除吗？', short: true, ok: '确认' }))) return false;
    const { success } = await this.covered(() =>
      this.http.getData('order/order/delreceiptaddressstate', { receiptId: address.receiptId! }),
    );
    if (success) this.tellSelection(address);
    await this.dialogs.toast(success ? '删除成功' : '删除失败');
    return success;
  }

  /** For the page of an order, when it is shown again: whether the address that it goes to is among those deleted since. */
  isGone(chosen: AddressFields): boolean {
    return !!this.flags.take('deleteAddress')?.split('\n').includes(oneLine(chosen));
  }

  /** The page on which an address is chosen for an order may lie below, and that order under it. */
  private tellSelection(deleted?: AddressFields): void {
    if (!this.flags.read('comeFromAddressSelect')) return;
    const earlier = this.flags.read('deleteAddress');
    const deleteAddress = deleted && [earlier, oneLine(deleted)].filter(Boolean).join('\n');
    this.flags.leave({ refresherAddressSelect: true, deleteAddress });
  }

  private async covered<T>(work: () => Promise<T>): Promise<T> {
    const uncover = await this.dialogs.loading(SAFETY_TIME);
    try {
      return await work();
    } finally {
      uncover();
    }
  }
}
