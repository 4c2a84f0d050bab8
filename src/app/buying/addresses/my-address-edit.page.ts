import { Component, DestroyRef, inject, input, type OnInit } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import type { ReceiptAddress } from '../../../api/order';
import { Dialogs } from '../../core/dialogs';
import { handedOver } from '../../core/handed-over';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import type { EditedReceipt } from '../../core/picked';
import { holdsInput } from '../../core/unsaved-input';
import { field, problemOf } from '../../shared/forms/field';
import { Forms } from '../../shared/forms/forms';
import { PageHeader } from '../../shared/page-header/page-header';
import { isWhole, type Place, PlaceField } from '../../shared/regions/place-field';
import { mobileNumber } from '../../shared/text/words';
import { movedTo } from './receipt-address';
import { ReceiptAddresses } from './receipt-addresses';

/** The user has time to read that it is stored. */
const CLOSE_AFTER = 500;

/** A single address of the user's address book: to add, to change or to delete. */
@Component({
  selector: 'app-my-address-edit',
  templateUrl: './my-address-edit.page.html',
  styleUrl: './my-address-edit.page.scss',
  imports: [IonContent, PageHeader, PlaceField, Forms],
})
export default class MyAddressEditPage implements OnInit {
  readonly action = input<'add' | 'edit' | 'select'>();
  /** The address to change, and its place in the list that asks. */
  readonly addressData = input(undefined, { transform: handedOver<ReceiptAddress> });
  readonly index = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly book = inject(ReceiptAddresses);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly life = inject(DestroyRef);
  private readonly gone = new Promise<void>((gone) => this.life.onDestroy(gone));

  protected readonly form = new FormGroup({
    addressee: field('', '请填写收货人!'),
    contactPhone: field('', '请输入正确的手机号码!', (phone) => mobileNumber.test(phone)),
    place: field<Place>({ province: '', city: '', region: '' }, '请选择完整的省/市/区!', isWhole),
    address: field('', '请填写详细地址!'),
  });
  protected readonly pasted = field('');
  protected readonly working = new OneAtATime();
  protected readonly analysing = new OneAtATime();
  /** The address as it is stored. */
  private stored?: ReceiptAddress;

  constructor() {
    holdsInput(() => this.form.dirty);
  }

  ngOnInit(): void {
    if (this.action() !== 'edit') return;
    this.stored = this.addressData();
    // Whoever comes by an address that somebody has written finds no form that stores it.
    if (!this.stored) return void this.pages.back();
    const { province, city, region, ...rest } = this.stored;
    this.form.patchValue({ ...rest, place: { province, city, region } });
  }

  /** Fills in what the pasted text says. */
  protected async getAddress(): Promise<void> {
    await this.analysing.run(async () => {
      const text = { address: this.pasted.value };
      const { success, data } = await this.dialogs.covered(() =>
        this.http.getData('unit/AnalysisAddress', text, 'chat'),
      );
      if (!success) return;
      const { name, phone, address } = data;
      const { addressee, contactPhone, ...rest } = this.form.getRawValue();
      this.form.markAsDirty();
      this.form.setValue({
        addressee: name || addressee,
        contactPhone: phone || contactPhone,
        place: movedTo(data, rest.place),
        address: address || rest.address,
      });
    });
  }

  protected async saveAddress(): Promise<void> {
    const problem = problemOf(this.form);
    if (problem) return this.dialogs.showToast(problem);
    await this.working.run(async () => {
      const { place, ...rest } = this.form.getRawValue();
      const data = await this.book.save({ ...place, ...rest }, this.stored?.receiptId);
      if (!data) return;
      this.form.markAsPristine();
      await this.leave(this.resultOf(data), CLOSE_AFTER);
    });
  }

  protected async delAddress(): Promise<void> {
    await this.working.run(async () => {
      if (await this.book.delete(this.stored!)) await this.leave({ action: 'delete', index: this.index() });
    });
  }

  /** The page of an order, which asks to "select", needs the address alone. */
  private resultOf(data: ReceiptAddress): EditedReceipt {
    const action = this.action();
    if (action === 'edit') return { action, index: this.index(), data };
    return action === 'add' ? { action, data } : { data };
  }

  /**
   * Ends with the page: nothing more is stored while it closes. Where it has been closed already, another address may be
   * open, and the list below looks for itself.
   */
  private leave(result: EditedReceipt, later?: number): Promise<void> {
    if (this.life.destroyed) this.book.saved.next();
    else this.pages.answer('/my-address/my-address-edit', result, later);
    return this.gone;
  }
}
