import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import type { AddressFields, ReceiptAddress } from '../../../api/order';
import { type ApiResult, mapped } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { failureOf } from '../../core/reason-of';
import { ReturnFlags } from '../../shared/ordering/return-flags';
import { addressText } from './receipt-address';

const SAFETY_TIME = 20_000;
const oneLine = (address: AddressFields) => addressText(address).replaceAll('\n', ' ');

const timesIn = (known: AddressFields[], address: AddressFields): number =>
  known.filter((one) => addressText(one) === addressText(address)).length;

/** The addresses to which the signed-in user's orders are delivered. It tells the user what became of each change. */
@Injectable({ providedIn: 'root' })
export class ReceiptAddresses {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly flags = inject(ReturnFlags);
  private readonly changing = new OneAtATime();
  /** One was added or changed, also where its page was left before the platform had answered. */
  readonly saved = new Subject<void>();

  list(): Promise<ApiResult<ReceiptAddress[]>> {
    return this.http.getData('order/order/queryreceiptaddresslist', { userId: this.http.viewer() });
  }

  /** Adds an address, or changes the one with this id. Gives what was stored; nothing where that failed. */
  async save(fields: AddressFields, receiptId?: string): Promise<ReceiptAddress | undefined> {
    const address = { userId: this.http.viewer(), ...fields, zipCode: '000000' };
    const isStored = await this.change(
      () =>
        receiptId
          ? this.http.getData('order/order/modifyreceiptaddress', { ...address, receiptId })
          : this.http.doOnce('order/order/addreceiptaddress', address, {
              of: 'address',
              see: () => this.list(),
              made: (sent, now, before) => timesIn(now, sent) > timesIn(before, sent),
              corrected: 'add',
              unseen: [],
            }),
      '提交成功',
      '提交失败',
    );
    if (!isStored) return undefined;
    this.saved.next();
    return { ...address, ...(receiptId && { receiptId }) };
  }

  async makeDefault({ receiptId = '' }: ReceiptAddress): Promise<boolean> {
    const isDone = await this.changing.run(() =>
      this.change(() => this.http.getData('order/order/setdefaultaddress', { receiptId }), '设置成功!', '设置失败!'),
    );
    if (isDone) this.tellSelection();
    return !!isDone;
  }

  /** Deletes the address unless the user thinks better of it. */
  async delete(address: ReceiptAddress): Promise<boolean> {
    const { receiptId = '' } = address;
    const isDone = await this.changing.run(
      async () =>
        (await this.dialogs.confirm({ message: '确定要删除吗？', short: true, ok: '确认' })) &&
        this.change(
          () =>
            this.http.doOnce('order/order/delreceiptaddressstate', { receiptId }, async () =>
              mapped(await this.list(), (known) => !known.some((one) => one.receiptId === receiptId)),
            ),
          '删除成功',
          '删除失败',
        ),
    );
    if (isDone) this.tellSelection(address);
    return !!isDone;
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

  private async change(send: () => Promise<ApiResult<unknown>>, done: string, failed: string): Promise<boolean> {
    const uncover = await this.dialogs.loading(SAFETY_TIME);
    const reply = await send();
    uncover();
    void this.dialogs.showToast(reply.success ? done : failureOf(reply, failed));
    return reply.success;
  }
}
