import { computed, inject, Injectable, signal } from '@angular/core';
import type { Paged } from '../../../api/call';
import { type ApiResult, mapped } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { PagedList } from '../../shared/lists/paged-list';
import { afterEdit, type CartEditDiff } from '../../shared/ordering/join-ordercard/cart-edit-diff';
import { sumOf } from '../../shared/text/numbers';
import { bySeller, type SellerGroup } from './cart-order';
import { toTruckItemView, type TruckItemView } from './truck-item-view';

export const ALL_CLASSES = '全部';

/** With fewer items on sale the cart goes on loading by itself. */
const ENOUGH = 7;

/** So many marked items are asked for one by one: on a slow line a full cart takes seconds. */
const FEW = 5;

const WHOLE: Paged = { pageNum: 1, pageSize: 10_000 };

/** What the signed-in user has in the cart, as far as it is loaded, and what is marked of it. */
@Injectable()
export class Cart {
  private readonly http = inject(HttpUtil);

  /** By seller, or as large pictures that a goods class may narrow. */
  readonly modleType = signal<'list' | 'bigImg'>('list');
  readonly classType = signal(ALL_CLASSES);

  /** Marks lie on the items: whatever comes anew comes unmarked. */
  readonly items = new PagedList<TruckItemView>(
    10,
    (pageNum, pageSize) => this.ask({ pageNum, pageSize }),
    'short page',
    // Pages are grouped by seller, and move when something is deleted, or added on another phone: an item that came twice
    // would be ordered twice.
    ({ truckId }) => truckId,
  );
  readonly data = computed(() => bySeller(this.items.rows.filter(({ offShelves }) => !offShelves)));
  readonly offShelvesData = computed(() => this.items.rows.filter(({ offShelves }) => offShelves));
  readonly marked = computed(() => this.items.rows.filter(({ isChecked }) => isChecked));
  readonly isCheckedAll = computed(() => this.data().every(({ isChecked }) => isChecked));
  readonly totalPrice = computed(() => sumOf(this.marked(), ({ subtotal }) => subtotal));

  /** Loads the first page again. What is shown stays until that is here. */
  async getmytruck(): Promise<ApiResult<TruckItemView[]>> {
    const page = await this.items.restart();
    if (this.items.empty) this.leaveClass();
    this.follow([]);
    return page;
  }

  async next(): Promise<void> {
    const known = this.data();
    await this.items.next();
    this.follow(known);
  }

  /** The same from nothing. */
  resetDate(): void {
    this.items.clear();
    void this.getmytruck();
  }

  changeModleType(): void {
    this.modleType.update((type) => (type === 'list' ? 'bigImg' : 'list'));
    this.choiceType(ALL_CLASSES);
  }

  choiceType(classType: string): void {
    this.classType.set(classType);
    this.resetDate();
  }

  setProductItemCheckStatus(item: TruckItemView): void {
    this.mark([item], !item.isChecked);
  }

  setDataCheckStatus({ truckItemList, isChecked }: SellerGroup): void {
    this.mark(truckItemList, !isChecked);
  }

  switchCheckedAll(): void {
    this.mark(
      this.data().flatMap(({ truckItemList }) => truckItemList),
      !this.isCheckedAll(),
    );
  }

  /** Takes out what was deleted on the platform. */
  remove(items: TruckItemView[]): void {
    this.items.remove(among(items));
    if (!this.items.rows.length) this.leaveClass();
  }

  /** Takes over what was changed of an item on the platform: at once, as it may be ordered before the answer is here. */
  async reloadItem(item: TruckItemView, edit: CartEditDiff): Promise<void> {
    const isSame = among([item]);
    const truckGoodsList = [...afterEdit(item.truckGoodsList, edit), ...edit.add];
    const edited = toTruckItemView({ ...item, truckGoodsList });
    this.items.rows = this.items.rows.map((row) => (isSame(row) ? edited : row));

    const { success, data } = await this.ask(WHOLE, item.itemId);
    if (!success) return void this.getmytruck();
    const fresh = data.find(isSame);
    if (!fresh) return this.remove([item]);
    this.items.rows = this.items.rows.map((row) =>
      isSame(row) ? { ...fresh, isChecked: row.isChecked && !fresh.offShelves } : row,
    );
  }

  /**
   * Those of the items that the platform doesn't have as they are shown: they may be ordered already on another phone, or
   * cost something else by now. Where there are any, the cart is shown as it is there, and all others stay marked.
   * What no answer tells of isn't among them: the order itself will tell.
   */
  async outdated(items: TruckItemView[]): Promise<TruckItemView[]> {
    const { modleType, classType } = this;
    const view = [modleType(), classType()].join();
    const isSameView = () => view === [modleType(), classType()].join();
    const known = items.length > FEW ? undefined : await this.outdatedByItem(items);
    if (known && (!known.length || !isSameView())) return known;
    const { success, data } = await this.ask(WHOLE);
    if (!success) return known ?? [];
    const isOutdated = unlike(data);
    const outdated = items.filter(isOutdated);
    if (outdated.length && isSameView()) this.takeOver(data, among(this.marked().filter((item) => !isOutdated(item))));
    return outdated;
  }

  /** By an answer about each of them, all asked for at once. */
  private async outdatedByItem(items: TruckItemView[]): Promise<TruckItemView[]> {
    const outdated = items.map(async (item) => {
      const { success, data } = await this.ask(WHOLE, item.itemId);
      return success && unlike(data)(item) ? [item] : [];
    });
    return (await Promise.all(outdated)).flat();
  }

  /** Has the whole cart anew, and shows as much of it as before. */
  private takeOver(items: TruckItemView[], isMarked: (item: TruckItemView) => boolean): void {
    const rows = items.map((item) => (isMarked(item) ? { ...item, isChecked: true } : item));
    const shown = Math.max(this.items.rows.length, rows.findLastIndex(({ isChecked }) => isChecked) + 1);
    this.items.goOnAfter(this.items.ended ? rows : rows.slice(0, shown));
    if (!rows.length) this.leaveClass();
  }

  /** Sellers whom only the latest page has brought don't count yet: so the second page always follows the first. */
  private follow(known: SellerGroup[]): void {
    const { rows, loading, ended, failed } = this.items;
    if (!rows.length || loading || ended || failed) return;
    const sellers = new Set(known.map(({ goodsCompanyId }) => goodsCompanyId));
    const onSale = rows.filter(({ goodsCompanyId, offShelves }) => !offShelves && sellers.has(goodsCompanyId));
    if (onSale.length < ENOUGH) void this.next();
  }

  private mark(items: TruckItemView[], isChecked: boolean): void {
    const isMeant = among(items);
    this.items.rows = this.items.rows.map((item) => (isMeant(item) ? { ...item, isChecked } : item));
  }

  /** A class of which nothing is left gives way to all others. */
  private leaveClass(): void {
    if (this.classType() !== ALL_CLASSES) this.choiceType(ALL_CLASSES);
  }

  private async ask(page: Paged, itemId = ''): Promise<ApiResult<TruckItemView[]>> {
    const query = { userId: this.http.viewer(), itemId, ...page };
    if (this.modleType() === 'bigImg') {
      const goodsClass = this.classType() === ALL_CLASSES ? null : this.classType();
      const items = await this.http.getData('order/ordertruck/mytruck', { ...query, goodsClass });
      return mapped(items, (rows) => rows.map(toTruckItemView));
    }
    const sellers = await this.http.getData('order/ordertruck/getmytruck', query);
    return mapped(sellers, (rows) =>
      rows.flatMap(({ truckItemList, goodsCompanyId, goodsCompanyName }) =>
        (truckItemList ?? []).map((item) => toTruckItemView({ ...item, goodsCompanyId, goodsCompanyName })),
      ),
    );
  }
}

/** Whether an item isn't there any more as it is shown. */
function unlike(current: TruckItemView[]): (item: TruckItemView) => boolean {
  const told = ({ truckId, offShelves, productTotalNum, subtotal }: TruckItemView) =>
    [truckId, offShelves, productTotalNum, subtotal].join();
  const known = new Set(current.map(told));
  return (item) => !known.has(told(item));
}

function among(items: TruckItemView[]): (item: TruckItemView) => boolean {
  const ids = new Set(items.map(({ truckId }) => truckId));
  return ({ truckId }) => ids.has(truckId);
}
