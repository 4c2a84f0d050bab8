/*
 * Sends a selection of an item's fields, with the user's id and phone, as a sign of his interest.
 * Without a signed-in user it does nothing, and it doesn't say so.
 */
import { inject, Injectable } from '@angular/core';
import type { SpotItem } from '../../../api/product';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import type { PreparedItem } from '../../shared/goods/prepared-item';
import { pick } from '../../shared/pick';

/**
 * Only these fields leave the app. `satisfies` makes the compiler refuse a name that `SpotItem`
 * doesn't have, while `as const` keeps the exact names for `pick`.
 */
const told = [
  'itemId',
  'productId',
  'productName',
  'itemType',
  'inventoryLimit',
  'province',
  'city',
  'minAmount',
  'sendCycle',
  'briefPath',
  'model',
  'ageRange',
  'productStyle',
  'hotElement',
  'goodsClass',
  'priceMode',
  'modifyDate',
  'createDate',
  'remarks',
] as const satisfies (keyof SpotItem)[];

/** Tells the platform what the signed-in user wants to buy. */
@Injectable({ providedIn: 'root' })
export class ItemInterest {
  private readonly http = inject(HttpUtil);
  /**
   * One for the whole app, as the service is a single instance, so all items share it.
   */
  private readonly telling = new OneAtATime();

  /** Nobody waits for the answer. */
  setNeed(item: PreparedItem): void {
    const user = this.http.getUserAccess();
    if (!user) return;
    const interest = { userId: user.userId, userPhone: user.phone, ...pick(item, told) };
    void this.telling.run(() => this.http.getData('product/concernproduct/adduserconcernproduct', interest));
  }
}
