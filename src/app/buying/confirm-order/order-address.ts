import { computed, inject, Injectable, linkedSignal } from '@angular/core';
import type { ReceiptAddress } from '../../../api/order';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { loaded } from '../../shared/loading/loaded';
import { onShownAgain } from '../../shared/loading/shown-again';
import { ReturnFlags } from '../../shared/ordering/return-flags';
import { pickAddress } from '../addresses/receipt-address';
import { ReceiptAddresses } from '../addresses/receipt-addresses';

/** Where an order goes: to the buyer's default address until he chooses another. For the page of that order. */
@Injectable()
export class OrderAddress {
  private readonly http = inject(HttpUtil);
  private readonly book = inject(ReceiptAddresses);
  private readonly flags = inject(ReturnFlags);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);

  /** What the buyer has chosen or added himself. Nobody knows the id of one that was just added. */
  private wanted?: ReceiptAddress;
  readonly addresses = loaded(
    () => this.http.viewer() || undefined,
    () => this.book.list(),
  );
  private readonly chosen = linkedSignal(() => this.pick(this.addresses.value() ?? []));
  /** None after a failure: the buyer may have added, changed or deleted an address before it. */
  readonly addressData = computed(() => (this.addresses.failure() ? undefined : this.chosen()));
  readonly province = computed(() => this.addressData()?.province);

  constructor() {
    onShownAgain(() => this.lookAgain());
  }

  async selectAddress(): Promise<void> {
    const picked = this.addressData()
      ? await this.pages.ask('/my-address/my-address-select', {}, 'myAddressSelectCallback')
      : await this.pages.ask('/my-address/my-address-edit', { action: 'select' }, 'MyAddressEditCallback');
    if (!('data' in picked)) return;
    this.wanted = picked.data;
    if (picked.data.receiptId) this.chosen.set(picked.data);
    else await this.addresses.reload();
  }

  private pick(addresses: ReceiptAddress[]): ReceiptAddress | undefined {
    const id = this.wanted?.receiptId;
    return addresses.find(({ receiptId }) => id && receiptId === id) ?? pickAddress(addresses, this.wanted);
  }

  /** The buyer may have changed or deleted the address on the pages that he comes from. */
  private lookAgain(): void {
    const chosen = this.chosen();
    const isGone = !!chosen && this.book.isGone(chosen);
    if (isGone) {
      this.chosen.set(undefined);
      const subHeader = '当前选择的收货地址已被您删除，请重新选择收货地址!';
      void this.dialogs.alert({ header: '提示!', subHeader, buttons: ['OK'] });
    }
    if (this.flags.take('refreshAddress') || isGone) void this.addresses.reload();
  }
}
