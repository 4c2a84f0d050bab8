import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  linkedSignal,
  NgModule,
  type OnInit,
  output,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import type { TruckGoods } from '../../../../api/order';
import { PriceMode } from '../../../../api/product';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { UNREACHABLE } from '../../../core/reason-of';
import { CommonUtil } from '../../common-util';
import { isSoldBy } from '../../goods/price-mode';
import { ResizeImgFullDirective } from '../../media/resize-img-full.directive';
import { PhoneBackDirective } from '../../phone-back.directive';
import { fullMoney } from '../../text/numbers';
import { FreeDelivery } from '../free-delivery';
import { OrderHandOver } from '../order-hand-over';
import { smallestOrder } from '../ordered-pieces';
import { afterEdit, type CartEditDiff, cartEditDiff } from './cart-edit-diff';
import { CartWrites } from './cart-writes';
import { ChosenGoods, type Orderable } from './chosen-goods';
import { ChosenList } from './chosen-list';
import { GridEditor } from './grid-editor';
import { unStandardList } from './minimum-order';
import { colourPicture } from './offer-details';
import { orderNow } from './order-now';
import { PricePath } from './price-path';
import { SpecPriceEditor } from './spec-price-editor';

export type { CartEditDiff } from './cart-edit-diff';

/** Between the name of a value and its pieces. */
const GAP = '\u00a0'.repeat(6);

/**
 * Chooses how many pieces of each kind go into the cart, or are ordered at once. Lies over the page in which it stands:
 * put it beside the page's ion-content. What is chosen stays as long as the component does, also while the page hides it.
 */
@Component({
  selector: 'join-ordercard',
  imports: [ChosenList, GridEditor, IonIcon, PhoneBackDirective, ResizeImgFullDirective, SpecPriceEditor],
  templateUrl: './join-ordercard.component.html',
  styleUrl: './join-ordercard.component.scss',
  host: { class: 'over-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JoinOrdercardComponent implements OnInit {
  readonly productDetailData = input.required<Orderable>();
  /** "orderCar" changes an item of the cart. */
  readonly type = input<'other' | 'orderCar'>('other');
  /** The rows of that item. */
  readonly sizeList = input<TruckGoods[]>([]);
  // eslint-disable-next-line @angular-eslint/no-output-native -- the name that pages listen to
  readonly close = output<'close' | 'delete' | CartEditDiff>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly common = inject(CommonUtil);
  private readonly cart = inject(CartWrites);
  private readonly handOver = inject(OrderHandOver);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly life = inject(DestroyRef);
  private readonly router = inject(Router);
  protected readonly freeDelivery = inject(FreeDelivery);
  protected readonly sending = new OneAtATime();

  protected readonly chosen = new ChosenGoods(this.productDetailData, this.sizeList);
  protected readonly path = new PricePath(this.chosen);
  protected readonly imgPath = linkedSignal({
    source: this.chosen.itemId,
    computation: () => untracked(() => this.firstPicture()),
  });
  protected readonly isShowSizeListBox = signal(false);
  /** What has been saved of an edit by now: a save may break off half-way. */
  private readonly saved: CartEditDiff = { change: [], add: [], delete: [] };
  /** Something was sent: even where no answer came, the cart may not be what it was. */
  private isSent = false;

  /** The smallest order of each value of a spec. */
  protected readonly minNumObj = computed(() => {
    const minimum = this.chosen.prices().minAmount;
    return minimum?.specificationsName ? minimum : undefined;
  });
  protected readonly least = computed(() => smallestOrder(this.chosen.item()));
  protected readonly isGroupOrder = computed(() => isSoldBy(PriceMode.GROUP_ORDER, this.chosen.item()));
  /** The range of all prices as long as that of the combination isn't known. */
  protected readonly shownPrice = computed(() => {
    const { chosen } = this;
    const { priceMin, priceMax } = chosen.prices();
    const shared = isSoldBy(PriceMode.BATCH, chosen.item()) ? chosen.price() : chosen.listedPrice();
    const price = chosen.isSpecificationPrice() ? this.path.combination()?.price : shared;
    const prices = price ? [price] : [...new Set([priceMin, priceMax])];
    return prices.map(fullMoney).join('\u00a0-\u00a0');
  });

  protected readonly fullMoney = fullMoney;

  constructor() {
    addIcons({ close });
    void this.freeDelivery.ask();
  }

  ngOnInit(): void {
    const tabs = this.element.closest('ion-tabs');
    if (!tabs) return;
    // The page of a tab ends above the tab bar: here it lies over both, and has to go by itself when the page does.
    tabs.append(this.element);
    this.router.events.pipe(takeUntilDestroyed(this.life)).subscribe((event) => {
      if (!(event instanceof NavigationStart)) return;
      // Nothing is drawn any more on a page that is being left: it would stay over the next one.
      this.element.remove();
      this.breakOff();
    });
  }

  protected closeModal(): void {
    // The page has to learn what becomes of an edit.
    if (this.type() === 'other' || !this.sending.busy()) this.breakOff();
  }

  protected showChoiceDetail(): void {
    this.isShowSizeListBox.update((isShown) => !isShown);
  }

  /** "单个颜色起订量为5件" */
  protected minimumText(words: string): string {
    const { specificationsName, minAmount } = this.minNumObj()!;
    return `单个${specificationsName}${words}${minAmount}${this.chosen.item().productUnit ?? ''}`;
  }

  /** Shows the picture of a colour. Other values leave the picture as it is. */
  protected choiceImg(caption: string): void {
    this.imgPath.update((shown) => colourPicture(this.productDetailData(), caption) ?? shown);
  }

  protected showPicture(): void {
    void this.common.photoSwipe('join-ordercard .cover', this.imgPath());
  }

  /** Puts what is chosen into the cart, or orders it at once. */
  protected async submit(aim: 'cart' | 'order'): Promise<void> {
    await this.sending.run(async () => {
      if (!this.http.loginAlert() || !(await this.meetsMinimum())) return;
      const { chosen } = this;
      if (chosen.orderSumAmount() < this.least()) await this.dialogs.showToast('订购数量不能小于起订量!');
      else if (aim === 'cart') await this.addToCart();
      else await this.confirmOrder();
    });
  }

  /** Saves what was changed of an item in the cart. */
  protected async changeOrder(): Promise<void> {
    await this.sending.run(async () => {
      if (!this.chosen.orderSumAmount()) await this.deleteItem();
      else if (await this.meetsMinimum()) await this.saveEdit();
    });
  }

  private async addToCart(): Promise<void> {
    if (await this.cart.addToCart(this.chosen.item(), this.chosen.ordered())) this.leave('close');
  }

  private async confirmOrder(): Promise<void> {
    const order = await this.handOver.prepare([orderNow(this.chosen, this.http.getUserAccess())]);
    // It may have been closed meanwhile, or the page left.
    if (!this.element.getClientRects().length || this.element.closest('.leaving')) return;
    await this.handOver.confirm(order, {
      // Nobody finds here what he has ordered already.
      whenOrdered: () => {
        this.chosen.clear();
        this.leave('close');
        // What was offered for a first order is gone.
        void this.freeDelivery.ask();
      },
    });
  }

  private async deleteItem(): Promise<void> {
    const truckId = this.sizeList()[0]?.truckId ?? this.productDetailData().truckId;
    const isSure = await this.dialogs.confirm({ header: '提示', message: '确定要删除该商品吗？', short: true });
    if (!isSure || !truckId) return;
    this.isSent = true;
    if (await this.cart.deleteItem(truckId)) this.leave('delete');
  }

  private async saveEdit(): Promise<void> {
    const item = this.chosen.item();
    // A row that was just added has its id in the cart alone, and an earlier try may have done more than was answered.
    const lacksId = this.sizeList().some(({ goodsRowId }) => !goodsRowId);
    const inCart = (lacksId || this.isSent) && (await this.cart.rowsOf(item));
    if (lacksId && !inCart) return this.dialogs.showToast(UNREACHABLE);
    const edit = cartEditDiff(inCart || afterEdit(this.sizeList(), this.saved), this.chosen.rows());
    this.isSent = true;
    if (await this.cart.changeOrder(item, edit, this.saved)) this.leave(this.saved);
  }

  private breakOff(): void {
    this.close.emit(this.isSent ? this.saved : 'close');
  }

  /** The page may have done away with it before the platform answered. */
  private leave(outcome: 'close' | 'delete' | CartEditDiff): void {
    if (!this.life.destroyed) this.close.emit(outcome);
  }

  /** Tells the user which values of a spec are ordered in too small a number. */
  private async meetsMinimum(): Promise<boolean> {
    const minimum = this.minNumObj();
    const tooFew = minimum ? unStandardList(this.chosen.ordered(), minimum) : [];
    if (!tooFew.length) return true;
    const message = tooFew.map(({ name, number }) => name + GAP + number).join('\n');
    await this.dialogs.alert({ header: '下列规格未达起订量', message });
    return false;
  }

  private firstPicture(): string {
    const { briefPath, itemStandard } = this.productDetailData();
    const level = this.path.specificationPriceList().find(({ list }) => list.some(({ imgUrl }) => imgUrl));
    const [colour] = itemStandard['颜色'] ?? [];
    return level?.list[0].imgUrl || colourPicture(this.productDetailData(), colour) || briefPath;
  }
}

@NgModule({ imports: [JoinOrdercardComponent], exports: [JoinOrdercardComponent] })
export class JoinOrdercardModule {}
