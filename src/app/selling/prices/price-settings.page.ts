/*
 * Runs the page on which a seller sets or views the price, stock and times of one offer. The ids
 * given to the page decide whether `load` fetches a stored offer or begins a new one; from the
 * loaded item follow the product and, for new offers, the usual values. Effects carry these into
 * `PriceForm`, whose values in turn decide which rows are shown. The buttons of the footer depend
 * on the offer's state. Saving reads the form back through `current`, and `leaveAfter` goes back
 * once the platform has agreed.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PriceMode } from '../../../api/product';
import type { SellerProduct } from '../../../api/selling';
import type { ApiResult } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { handedOver } from '../../core/handed-over';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { holdsInput } from '../../core/unsaved-input';
import { DateField } from '../../shared/forms/date-field';
import { Forms } from '../../shared/forms/forms';
import { FormRows } from '../../shared/forms/rows/form-rows';
import { give } from '../../shared/forms/rows/row';
import { LoadState } from '../../shared/loading/load-state';
import { loaded } from '../../shared/loading/loaded';
import { PageHeader } from '../../shared/page-header/page-header';
import { PlaceField } from '../../shared/regions/place-field';
import { getDate } from '../../shared/text/dates';
import { Tabs } from '../../shared/widgets/tabs';
import { ItemState, itemStateLabel, saleModes } from '../codes';
import { splitFinePaths } from '../products/product-pictures';
import { coloursOf, readStandards, type SpecTree, withPicturesOf } from '../standards/spec-tree';
import { StandardPreviewModule } from '../standards/standard-preview.component';
import { StandardSelectorModule } from '../standards/standard-selector.component';
import { codeOf } from '../ways';
import { type CurrentItem, NO_END } from './current-item';
import { ItemActions, type ItemChange } from './item-actions';
import { ItemLoader } from './item-loader';
import { PriceForm } from './price-form';
import { priceRows } from './price-rows';
import { StockListComponent } from './stock-list.component';
import { themeChoice } from './theme-choice';

const OPEN_TO_CHANGES = [ItemState.DRAFT, ItemState.REFUSED, ItemState.APPROVED];

/**
 * `name` is the control's name in the form's group.
 */
const end = (label: string, name: string) => ({ label, name, hasTime: true });
const windows = [
  { label: '下单时间限制', ends: [end('开始时间', 'startDate'), end('结束时间', 'endDate')] },
  { label: '商品显示时间', ends: [end('开始时间', 'displayStartDate'), end('结束时间', 'displayEndDate')] },
];

/**
 * `tap` settles when the whole action is over, including the way back.
 */
interface FooterButton {
  text: string;
  tap: () => Promise<void>;
}

/** Sets how a product is sold: in which way, for how much, and when. Also shows offers that can't be changed. */
@Component({
  selector: 'app-price-settings',
  imports: [
    DateField,
    FormRows,
    IonContent,
    LoadState,
    NgTemplateOutlet,
    PageHeader,
    PlaceField,
    Forms,
    StandardPreviewModule,
    StandardSelectorModule,
    StockListComponent,
    Tabs,
  ],
  templateUrl: './price-settings.page.html',
  styleUrl: './price-settings.page.scss',
})
export default class PriceSettingsPage {
  /** An offer that the platform has; without it a new one begins, of the product that the others tell. */
  readonly itemId = input<string>();
  /**
   * Any text that isn't empty counts as a copy.
   */
  readonly isCopy = input<string>();
  readonly productid = input<string>();
  readonly productname = input<string>();
  readonly productcode = input<string>();
  readonly briefPath = input<string>();
  /** The product's specs. */
  readonly standards = input(undefined, { transform: handedOver<SpecTree> });
  /**
   * Only handed on to the page for the tiers.
   */
  readonly pageAction = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly loader = inject(ItemLoader);
  private readonly actions = inject(ItemActions);
  protected readonly saving = new OneAtATime();
  /**
   * A text rather than an array, so that equal ids compare as equal and don't begin a new offer.
   * `writing` below thus stays the same object for as long as the ids do, which lets a repeated
   * save be recognised as the same one.
   */
  private readonly offer = computed(() => JSON.stringify([this.itemId(), this.isCopy(), this.productid()]));
  /** What is set for one offer. Another one begins anew, also on this page. */
  private readonly writing = computed(() => ({ for: this.offer() }));

  protected readonly item = loaded(
    this.offer,
    () => this.load(),
    (failure) => this.dialogs.showToast(reasonOf(failure)),
  );
  /** For new offers. */
  private readonly usual = loaded(
    () => (this.itemId() ? undefined : this.item.value()?.startDate || undefined),
    (startDate) => this.loader.usual(startDate),
  );
  /** The product as it is by now. */
  private readonly product = loaded(
    () => this.item.value()?.productId || undefined,
    (productId) => this.http.getData('product/product/queryproductbyid', { productId }),
    (failure) => this.dialogs.showToast(reasonOf(failure)),
  );
  /** What there is to choose from. Where the product can't be had, the offer sells no more than before. */
  protected readonly productStandardOpts = computed(
    () =>
      readStandards(this.product.value()?.specificationJson) ??
      this.standards() ??
      this.item.value()?.specificationJson,
  );

  /**
   * Has to be a field: it needs the injection context, and `rowsOf` further down is built from it.
   */
  protected readonly form = new PriceForm();
  /**
   * Until an offer has loaded it counts as closed, so nothing can be edited.
   */
  protected readonly canEdit = computed(() =>
    OPEN_TO_CHANGES.includes(this.item.value()?.itemState ?? ItemState.CLOSED),
  );
  /**
   * Follows the form and not the loaded offer, so prices and rows change as soon as another mode
   * is picked. The code may be a text, hence the conversion.
   */
  protected readonly priceType = computed(() => Number(this.form.value().priceMode));
  protected readonly hasTiers = computed(() => [PriceMode.GROUP_ORDER, PriceMode.BATCH].includes(this.priceType()));
  /** Tiers from another sale mode say nothing then. */
  protected readonly hasOnePrice = computed(() =>
    [PriceMode.GROUP_KILL, PriceMode.FLASH_SALE].includes(this.priceType()),
  );

  protected readonly views = [
    { text: '简略版', value: 'concise' },
    { text: '标准版', value: 'standard' },
  ] as const;
  protected readonly putaweyType = signal<'concise' | 'standard'>('concise');
  protected readonly isStandard = computed(() => this.putaweyType() === 'standard');
  /**
   * Built once for the page; `rows` then only selects from it, so the rows stay the same objects.
   */
  private readonly rowsOf = priceRows(this.form, {
    mode: codeOf(this.dialogs, '价格模式', () => saleModes),
    themes: themeChoice(this.pages),
  });
  protected readonly rows = computed(() => this.rowsOf(this.priceType(), this.isStandard()));

  protected readonly isShowStandard = signal(false);
  protected readonly showStandardSelector = signal(false);
  /**
   * The full view always has the specs; the short one has them once `isShowStandard` is set.
   */
  protected readonly hasStandards = computed(() => this.isStandard() || this.isShowStandard());

  /** What can be done with the offer as it is, the main thing last. */
  protected readonly footer = computed((): FooterButton[] | undefined => {
    const item = this.item.value();
    if (!item) return undefined;
    // Only used in states where the offer has an id.
    const change = (text: string, name: ItemChange): FooterButton => ({
      text,
      tap: async () => this.leaveAfter(this.actions.change(item.itemId!, name)),
    });
    const save = (text: string, state: ItemState.DRAFT | ItemState.WAITING): FooterButton => ({
      text,
      tap: async () => {
        // What the product is called is up to the platform, not to an address.
        if (!item.itemId && !(await this.product.needed())) return;
        // At once: the form is completed a moment after they have come.
        const usual = await this.usual.needed();
        if (usual) this.form.complete(usual);
        // `current` is read only here, after the waiting, so it holds the completed dates and what
        // was typed meanwhile.
        await this.leaveAfter(this.actions.savePrice(this.current, state, this.writing()));
      },
    });
    const storing = [save('保存草稿', ItemState.DRAFT), save('提交审核', ItemState.WAITING)];
    const onSale = [change('下架', 'offshelves')];
    // A new offer is a draft without an id: it can be stored, but there is nothing to delete yet.
    const byState: Partial<Record<ItemState, FooterButton[]>> = {
      [ItemState.DRAFT]: item.itemId ? [change('删除', 'deldraftitem'), ...storing] : storing,
      [ItemState.WAITING]: [change('撤销审核', 'revokecheck')],
      [ItemState.REFUSED]: [change('删除', 'deldraftitem'), ...storing],
      [ItemState.APPROVED]: onSale,
      [ItemState.ON_SALE]: onSale,
    };
    // States that aren't listed, such as closed, have no buttons.
    return byState[item.itemState];
  });

  protected readonly windows = windows;
  protected readonly ItemState = ItemState;
  protected readonly itemStateLabel = itemStateLabel;
  protected readonly noEnd = NO_END;
  protected readonly dateMin = getDate();
  protected readonly yearMin = new Date().getFullYear();

  constructor() {
    // Asked anew each time, so `leaveAfter` can lift it by marking the form as pristine.
    holdsInput(() => this.form.group.dirty);
    effect(() => {
      const product = this.product.value();
      // Only new offers take the product's data; a stored one keeps its own. `takeFrom` reads and
      // changes the item, so without `untracked` this effect would depend on what it changes
      // itself.
      if (product && !this.itemId()) untracked(() => this.takeFrom(product));
    });
    effect(() => {
      // Both are read up front so that the effect runs again when either arrives, in whichever
      // order.
      const item = this.item.value();
      const usual = this.usual.value();
      const { group } = this.form;
      // Whoever has to sign in again on the way finds what he had set.
      if (!item) return group.markAsPristine();
      untracked(() => {
        // Filling comes first, because it writes the item's own dates over all controls; the usual
        // values are then laid on top again. Once the seller has changed something, filling is
        // skipped, and `complete` spares the place and the dates he has touched.
        if (!group.dirty) this.form.fill(item, this.canEdit());
        if (usual) this.form.complete(usual);
      });
    });
  }

  protected get backTo(): string {
    // The product's id comes from the address until the offer has loaded.
    return `/productManage/productDetailinfoPage?productId=${this.item.value()?.productId ?? this.productid() ?? ''}`;
  }

  protected openProduct({ productId }: CurrentItem): void {
    void this.pages.open('/productManage/productDetailinfoPage', { productId });
  }

  protected async goNumberListPage(): Promise<void> {
    const item = this.current;
    if (!item.priceMode) return this.dialogs.showToast('请先选择价格模式');
    // Tiers begin with the smallest order, so there must be one first. Empty and 0 are both turned
    // away.
    if (this.hasTiers() && !Number(item.minAmount)) return this.dialogs.showToast('请先输入单笔订单最小起订量');
    const { itemState, priceMode, minAmount, priceList } = item;
    // The tiers come from the form as they are now, but `oldPricelistLength` counts those of the
    // offer as it was loaded. A new offer has no such count.
    const query = {
      currentItemDetail: { itemState, priceMode, minAmount, priceList },
      oldPricelistLength: item.itemId && this.item.value()!.priceList.length,
      ...{ pageAction: this.pageAction(), canEdit: true, isCopy: this.isCopy(), alreadyBaoKuan: false },
    };
    const { value } = await this.pages.ask('/productManage/numberListPage', query, 'numberList');
    // An answer without a list empties the tiers. `setTiers` also updates the single price and
    // marks the form as changed.
    this.form.setTiers(value.priceList ?? []);
  }

  protected afterSelectStandards([text]: string[]): void {
    // A text that can't be read as specs leaves the offer without any.
    this.setStandards(readStandards(text) ?? []);
  }

  /** Sells all that the product comes in by now. */
  protected getNewClass(): void {
    const standards = this.productStandardOpts();
    if (standards) this.setStandards(standards);
  }

  private get current(): CurrentItem {
    // Three layers, of which the later ones win: the loaded offer, the rebates for new offers, and
    // what the form holds. Needs a loaded offer, so it may be used only once `item` has a value.
    return this.form.read({ ...this.item.value()!, ...this.usual.value()?.rebates });
  }

  private async load(): Promise<ApiResult<CurrentItem>> {
    const itemId = this.itemId();
    // A stored offer goes before all the other inputs, which then serve only as a fallback or
    // aren't used.
    if (itemId) return this.loader.stored(itemId, !!this.isCopy());
    const item = this.loader.fresh({
      productId: this.productid() ?? '',
      productName: this.productname() ?? '',
      productCode: this.productcode() ?? '',
      briefPath: this.briefPath() ?? '',
      standards: this.standards() ?? [],
    });
    // A session may also end while the seller is at it.
    if (!item.success && !this.item.value()) {
      void this.dialogs.showToast('登录失效，请重新登录');
      // Goes back only if this page is still the open one; otherwise the seller would be moved
      // away from where he is by now.
      if (this.pages.isOpen('/productManage/priceSettingsPage')) await this.pages.back(this.backTo);
    }
    // The failure is returned as well, also where an offer is already on the page and no one is
    // sent back.
    return item;
  }

  private takeFrom({ productName, productCode, finePaths, specificationJson }: Partial<SellerProduct>): void {
    // There is an item here, since the product is loaded by the item's product id.
    const { specificationJson: known } = this.item.value()!;
    // The names and the picture are replaced by the platform's, but specs that the item already
    // has stay. The change makes the effect above fill the form again, unless the seller has
    // begun.
    this.item.change({
      ...{ productName, productCode, briefPath: splitFinePaths(finePaths).pictures[0] },
      specificationJson: known.length ? known : (readStandards(specificationJson) ?? []),
    });
  }

  /** Colours keep their pictures; those that join have the product's. */
  private setStandards(standards: SpecTree): void {
    const { specificationJson } = this.form.group.controls;
    // The offer's own colours are listed before the product's.
    const known = [...coloursOf(specificationJson.value), ...coloursOf(this.productStandardOpts())];
    // A colour without a picture is left out, so that it doesn't stand for one the product has a
    // picture of.
    const pictured = known.filter(({ imgUrl }) => imgUrl?.length);
    give(specificationJson, withPicturesOf(pictured, standards));
  }

  private async leaveAfter(done: Promise<boolean>): Promise<void> {
    // Marked before the waiting, so that a seller who has moved on meanwhile isn't pulled back.
    const isHere = this.pages.mark();
    if (!(await done)) return;
    // Has to come before going back, or the stored input would still count as unsaved. After a
    // refusal the form stays as it is, to be tried again.
    this.form.group.markAsPristine();
    if (isHere()) await this.pages.back(this.backTo);
  }
}
