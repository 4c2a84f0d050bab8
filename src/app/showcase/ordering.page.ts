/*
 * Opens the add-to-cart popup in both of its uses: for goods to buy, found by name, and for a line
 * of the cart to be changed. Two signals decide which popup exists, `bought` and `edited`; setting
 * one creates it and clearing it removes it. Both popups report to `closed`, which shows the
 * outcome and loads the cart again.
 */
import { Component, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { TruckItem } from '../../api/order';
import { HttpUtil } from '../core/http-util';
import { OfferOpener } from '../shared/goods/offer-opener';
import { prepared, type PreparedItem } from '../shared/goods/prepared-item';
import { type CartEditDiff, JoinOrdercardModule } from '../shared/ordering/join-ordercard/join-ordercard.component';

/** The add-to-cart popup with items of all kinds, for a signed-in user: /ordering?offer=均码针织帽 opens it at once. */
@Component({
  selector: 'app-ordering',
  imports: [IonContent, JoinOrdercardModule],
  template: `
    <ion-content>
      <p class="note">购买</p>
      <div class="form">
        @for (name of names; track name) {
          <button class="field" (click)="buy(name)">{{ name }}</button>
        }
      </div>
      <p class="note">修改进货车</p>
      <div class="form">
        @for (item of truck(); track item.truckId) {
          <button class="field" (click)="edited.set(item)">{{ item.productName }}</button>
        }
      </div>
      <p class="note" id="outcome">{{ outcome() }}</p>
    </ion-content>
    @if (bought(); as item) {
      <join-ordercard [productDetailData]="item" (close)="closed($event)" />
    }
    @if (edited(); as item) {
      <join-ordercard
        type="orderCar"
        [productDetailData]="prepared(item)"
        [sizeList]="item.truckGoodsList ?? []"
        (close)="closed($event)"
      />
    }
  `,
})
export default class OrderingPage implements OnInit {
  /**
   * Read once when the page starts; a later change opens nothing.
   */
  readonly offer = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly offers = inject(OfferOpener);
  protected readonly names = [
    '十二色基础款圆领T恤',
    '均码针织帽',
    '可选长度直筒牛仔裤',
    '可选长度西装裤',
    '通勤百搭格纹开叉包臀半身裙',
  ];
  protected readonly truck = signal<TruckItem[]>([]);
  protected readonly bought = signal<PreparedItem | undefined>(undefined);
  protected readonly edited = signal<TruckItem | undefined>(undefined);
  protected readonly outcome = signal('');
  /**
   * Templates reach only members of the class, so the imported function is made one.
   */
  protected readonly prepared = prepared;

  async ngOnInit(): Promise<void> {
    // The cart is awaited first, so its lines are asked for before the popup of an offer opens.
    await this.loadTruck();
    if (this.offer()) await this.buy(this.offer()!);
  }

  protected async buy(searchTerm: string): Promise<void> {
    // Asks for a single row: the first match is the one that is bought.
    const { success, data } = await this.http.getData('product/spottradeditem/itemsearch', {
      searchTerm,
      pageNum: 1,
      pageSize: 1,
    });
    // A search without a match succeeds with an empty list, so the row is checked too. In either
    // case no popup opens.
    if (success && data[0]) this.bought.set(await this.offers.load(data[0].itemId));
  }

  protected closed(outcome: 'close' | 'delete' | CartEditDiff): void {
    this.outcome.set(JSON.stringify(outcome));
    // One handler serves both popups, so both signals are cleared. This also lets the same item be
    // opened again: setting a signal to the value it already holds would change nothing.
    this.bought.set(undefined);
    this.edited.set(undefined);
    // Done after every outcome, even a plain close, and not awaited.
    void this.loadTruck();
  }

  private async loadTruck(): Promise<void> {
    const userId = this.http.getUserAccess()?.userId ?? '';
    const { success, data } = await this.http.getData('order/ordertruck/getmytruck', {
      userId,
      pageNum: 1,
      pageSize: 20,
    });
    // Lines come grouped; groups of 2 and 3 lines become one list of 5. After a failure the former
    // list stays.
    if (success) this.truck.set(data.flatMap(({ truckItemList }) => truckItemList));
  }
}
