import { Component, input, NgModule, output } from '@angular/core';
import type { TruckGoods } from '../../../../api/order';
import type { PreparedItem } from '../../goods/prepared-item';

/** What the user has changed of an item in the cart. */
export interface CartEditDiff {
  change: TruckGoods[];
  add: TruckGoods[];
  delete: TruckGoods[];
}

/** Chooses how many pieces of each kind go into the cart, or are ordered at once. */
@Component({
  selector: 'join-ordercard',
  template: '',
})
export class JoinOrdercardComponent {
  readonly productDetailData = input.required<PreparedItem>();
  /** An invitation that came with the page: its `divide` is a price of its own. */
  readonly inviterData = input<string>();
  /** "orderCar" changes an item of the cart. */
  readonly type = input<'other' | 'orderCar'>('other');
  /** The rows of that item. */
  readonly sizeList = input<TruckGoods[]>([]);
  // eslint-disable-next-line @angular-eslint/no-output-native -- the name that pages listen to
  readonly close = output<'close' | 'delete' | CartEditDiff>();
}

@NgModule({ imports: [JoinOrdercardComponent], exports: [JoinOrdercardComponent] })
export class JoinOrdercardModule {}
