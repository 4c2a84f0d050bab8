import { afterNextRender, computed, inject, linkedSignal, type Signal, untracked } from '@angular/core';
import type { ReceiptAddress } from '../../../api/order';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { loaded } from '../../shared/loading/loaded';
import { onShownAgain } from '../../shared/loading/shown-again';
import { ReturnFlags } from '../../shared/ordering/return-flags';
import { pickAddress } from '../addresses/receipt-address';
import { ReceiptAddresses } from '../addresses/receipt-addresses';
import type { OrderInHand } from './order-in-hand';

/** Where an order goes: to the buyer's default address until he chooses another. For a page's fields. */
export class OrderAddress {
  private readonly http = inject(HttpUtil);
  private readonly book = inject(ReceiptAddresses);
  private readonly flags = inject(ReturnFlags);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);

  /** Asked for with each order: he may have corrected one since the last. */
  readonly addresses = loaded(
    () => (this.http.viewer() ? this.order() : undefined),
    () => this.book.list(),
  );
  private readonly chosen = linkedSignal(() => this.pick(this.addresses.value() ?? []));
  /** None after a failure: the buyer may have added, changed or deleted an address before it. */
  readonly addressData = computed(() => (this.addresses.failure() ? undefined : this.chosen()));
  readonly province = computed(() => this.addressData()?.province);

  constructor(private readonly order: Signal<OrderInHand>) {
    onShownAgain(() => this.lookAgain());
    // The page may be a new one by then.
    afterNextRender(() => this.lookAgain());
  }

  async selectAddress(): Promise<void> {
    const picked = this.addressData()
      ? await this.pages.ask('/my-address/my-address-select', {}, 'myAddressSelectCallback')
      : await this.pages.ask('/my-address/my-address-edit', { action: 'select' }, 'MyAddressEditCallback');
    if (!('data' in picked)) return;
    this.order().choose({ address: picked.data });
    if (picked.data.receiptId) this.chosen.set(picked.data);
    else await this.addresses.reload();
  }

  private pick(addresses: ReceiptAddress[]): ReceiptAddress | undefined {
    // Nothing else that he chooses for the order picks it again.
    const { address } = untracked(() => this.order().choices());
    const id = address?.receiptId;
    return addresses.find(({ receiptId }) => id && receiptId === id) ?? pickAddress(addresses, address);
  }

  /** The buyer may have changed or deleted the address on the pages that he comes from. */
  private lookAgain(): void {
    const chosen = this.chosen() ?? this.order().choices().address;
    const isGone = !!chosen && this.book.isGone(chosen);
    if (isGone) {
      this.chosen.set(undefined);
      const subHeader = '当前选择的收货地址已被您删除，请重新选择收货地址!';
      void this.dialogs.alert({ header: '提示!', subHeader, buttons: ['OK'] });
    }
    if (this.flags.take('refreshAddress') || isGone) void this.addresses.reload();
  }
}
