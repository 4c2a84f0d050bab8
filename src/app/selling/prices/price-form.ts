/*
 * Holds what a seller edits in an offer and converts between the platform's offer and the form's
 * controls. `fill` spreads an offer over the controls, `complete` adds defaults that arrive later,
 * and `read` lays the controls over an offer again. Controls that follow others are subscribed to
 * in the constructor, while changes made by code go through `set`, which wakes the group but no
 * single control. This keeps fields that depend on each other from answering in circles.
 */
import { computed, type Signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { type FormControl, FormGroup } from '@angular/forms';
import type { Code } from '../../../api/call';
import type { SellerTier, StockRow } from '../../../api/selling';
import type { ThemeChoice } from '../../core/picked';
import { field } from '../../shared/forms/field';
import type { Place } from '../../shared/regions/place-field';
import type { SpecTree } from '../standards/spec-tree';
import { type CurrentItem, openTier } from './current-item';
import { MOST_DAYS } from './send-cycle';
import { stockRows } from './stock-rows';

const priceForm = () =>
  new FormGroup({
    place: field<Place>({ province: '', city: '', region: '' }),
    sellerPhone: field(''),
    priceMode: field<Code>(''),
    theme: field<ThemeChoice>({ item: '', nameText: '' }),
    aimedNumber: field(''),
    minAimedNumber: field(''),
    showPrice: field(''),
    finalPrice: field(''),
    inventoryLimit: field(1),
    showInventory: field(0),
    reduceMethod: field(1),
    sendCycle: field(''),
    sendDate: field(''),
    minAmount: field(''),
    endMode: field(1),
    /** The price where there is one for all quantities. */
    firstPrice: field(''),
    priceList: field<SellerTier[]>([]),
    specificationJson: field<SpecTree>([]),
    inventoryList: field<StockRow[]>([]),
    startDate: field(''),
    endDate: field(''),
    displayStartDate: field(''),
    displayEndDate: field(''),
    isSetCycle: field(1),
    cycleEndDate: field(''),
    cycleDays: field(''),
  });

/**
 * Raw values include disabled controls, so no field is optional here.
 */
type Fields = ReturnType<ReturnType<typeof priceForm>['getRawValue']>;

/**
 * Only null and undefined become empty: 0 stays "0".
 */
const text = (value: Code | null | undefined): string => String(value ?? '');

/**
 * Several tiers, or none, have no single price to show and give an empty text.
 */
const singlePrice = (tiers: SellerTier[]): string => (tiers.length === 1 ? text(tiers[0].priceValue) : '');

/** What a seller sets in an offer. Some fields follow others. For a field of a component. */
export class PriceForm {
  /**
   * `value` reads `changes` only to be computed anew after each change. The values themselves come
   * raw from the group, so that disabled controls are in them too.
   */
  readonly group = priceForm();
  private readonly changes = toSignal(this.group.valueChanges);
  readonly value: Signal<Fields> = computed(() => (this.changes(), this.group.getRawValue()));

  /**
   * Has to run in an injection context: `toSignal` and `takeUntilDestroyed` take from it when to
   * unsubscribe.
   */
  constructor() {
    const { startDate, endDate, sendCycle, sendDate, firstPrice } = this.group.controls;
    const follow = (control: FormControl<string>, follows: (value: string) => void) =>
      control.valueChanges.pipe(takeUntilDestroyed()).subscribe(follows);
    // One direction only: a new start or end of ordering overwrites the display date, while a
    // display date can be set apart afterwards.
    follow(startDate, (displayStartDate) => this.set({ displayStartDate }));
    follow(endDate, (displayEndDate) => this.set({ displayEndDate }));
    // The goods leave after some days or on a day.
    follow(sendCycle, () => this.set({ sendDate: '' }));
    // These two empty each other. It works because `set` emits nothing on single controls;
    // otherwise the emptied field would in turn wipe what was just typed.
    follow(sendDate, () => this.set({ sendCycle: '' }));
    // One price replaces all tiers: with a smallest order of 5 and a price of 88 there is one tier
    // from 5 at 88.
    follow(firstPrice, (price) =>
      this.set({ priceList: [openTier(wholeNumber(this.group.controls.minAmount.value) || 1, price)] }),
    );
  }

  /** Takes an offer as the platform has it. */
  fill(item: CurrentItem, canEdit: boolean): void {
    const { province, city, thematicId } = item;
    // Patching leaves the controls pristine, so an offer that was only filled in doesn't count as
    // the seller's input, and `complete` may still add to it.
    this.set({
      place: { province: province ?? '', city: city ?? '', region: '' },
      sellerPhone: text(item.sellerPhone),
      priceMode: item.priceMode,
      theme: { item: thematicId ?? '', nameText: '' },
      aimedNumber: text(item.aimedNumber),
      minAimedNumber: text(item.minAimedNumber),
      showPrice: text(item.showPrice),
      finalPrice: text(item.finalPrice),
      inventoryLimit: item.inventoryLimit,
      showInventory: Number(item.showInventory),
      reduceMethod: Number(item.reduceMethod) || 1,
      sendCycle: text(item.sendCycle),
      sendDate: item.sendDate,
      minAmount: text(item.minAmount),
      endMode: Number(item.endMode) || 1,
      firstPrice: singlePrice(item.priceList),
      priceList: item.priceList,
      specificationJson: item.specificationJson,
      inventoryList: item.inventoryList,
      startDate: text(item.startDate),
      endDate: text(item.endDate),
      displayStartDate: text(item.displayStartDate),
      displayEndDate: text(item.displayEndDate),
      isSetCycle: item.isSetCycle,
      cycleEndDate: text(item.cycleEndDate),
      cycleDays: text(item.cycleDays),
    });
    // Disabling loses nothing, since `read` and `value` take raw values.
    if (canEdit) this.group.enable({ emitEvent: false });
    else this.group.disable({ emitEvent: false });
  }

  /** Adds what has come later for a new offer. What the seller has set meanwhile stays. */
  complete({ place, endDate }: { place: Place; endDate: string }): void {
    const { controls } = this.group;
    // The two ends count as one: a seller who has touched either keeps both.
    const isWindowSet = controls.endDate.dirty || controls.displayEndDate.dirty;
    this.set({ ...(controls.place.pristine && { place }), ...(!isWindowSet && { endDate, displayEndDate: endDate }) });
  }

  /** The offer as the seller has set it by now. */
  read(item: CurrentItem): CurrentItem {
    // `firstPrice` stays behind because `priceList` already carries it. What the form doesn't
    // know, such as the offer's id, passes through from `item`.
    const { place, theme, firstPrice, ...fields } = this.group.getRawValue();
    return {
      ...item,
      ...fields,
      province: place.province,
      city: place.city,
      thematicId: theme.item,
      inventoryList: stockRows(fields.specificationJson, fields.inventoryList),
    };
  }

  /**
   * The single price is kept in step with the tiers. The group is marked by hand, as values set by
   * code would otherwise not count as unsaved input.
   */
  setTiers(priceList: SellerTier[]): void {
    this.set({ priceList, firstPrice: singlePrice(priceList) });
    this.group.markAsDirty();
  }

  /** Nobody orders less than one piece, and the first tier begins with the smallest order. */
  changeMinOrderNum(): void {
    const { minAmount, priceList } = this.group.getRawValue();
    const least = wholeNumber(minAmount) || 1;
    const [first, ...others] = priceList;
    this.set({ minAmount: String(least) });
    // With tiers 1 to 9 and 10 upwards, a smallest order of 5 gives 5 to 9 and 10 upwards. With 12
    // the first tier would end too early, so all tiers are dropped for one open tier from 12. An
    // empty list ends there too, as NaN is never larger.
    this.setTiers(Number(first?.numberUp) > least ? [{ ...first, numberLow: least }, ...others] : [openTier(least)]);
  }

  /** Larger numbers stand for dates. */
  changeSendCycle(): void {
    const { sendCycle } = this.group.getRawValue();
    // An empty field stays empty, since the goods may leave on a set day instead. 0 becomes 1.
    if (sendCycle) this.set({ sendCycle: String(Math.min(wholeNumber(sendCycle) || 1, MOST_DAYS)) });
  }

  /** Changes what follows from something else: nothing follows from that in turn. */
  private set(values: Partial<Fields>): void {
    // The silent patch keeps the followers quiet; the update after it emits once for the group,
    // without which `value` would stay as it was.
    this.group.patchValue(values, { emitEvent: false });
    this.group.updateValueAndValidity();
  }
}

/**
 * Drops all but the digits. An empty text gives 0, which the callers turn into 1.
 */
const wholeNumber = (typed: string): number => Number(typed.replace(/\D/g, ''));
