import { Component, type DoCheck, input, model, NgModule, type OnDestroy, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkCircle, ellipseOutline } from 'ionicons/icons';
import type { ApiResult } from '../../core/api-result';
import { reasonOf } from '../../core/reason-of';
import { PhoneBackDirective } from '../phone-back.directive';
import { provinces } from './provinces';

/** An option of a pane; `selected` marks the chosen reason, and `isSelect` the chosen time slots. */
export interface PopOption {
  name?: string;
  value?: unknown;
  selected?: boolean;
  time?: string;
  isSelect?: boolean;
}

/** The panes with several choices: their key, the field that shows them, and the one that keeps the choice. */
const panes = [
  { key: 'hotPrice', flag: 'hotPriceShow', list: 'selectHotPriceValue' },
  { key: 'coldPrice', flag: 'coldPriceShow', list: 'selectColdPriceValue' },
  { key: 'ageRanger', flag: 'ageRangerShow', list: 'selectAgeRangerValue' },
  { key: 'coopType', flag: 'coopTypeShow', list: 'selectCoopTypeValue' },
  { key: 'StudioHotPrice', flag: 'studioHotPriceShow', list: 'selectStudioHotPriceValue' },
  { key: 'StudioColdPrice', flag: 'studioColdPriceShow', list: 'selectStudioColdPriceValue' },
  { key: 'designStyle', flag: 'designStyleShow', list: 'selectDesignStyleValue' },
  { key: 'businessType', flag: 'businessTypeShow', list: 'selectBusinessTypeValue' },
  // Spelled so by those who read them.
  { key: 'porvince', flag: 'porvinceShow', list: 'selectPorvinceValue' },
  { key: 'StudioPorvince', flag: 'studioPorvinceShow', list: 'selectStudioPorvinceValue' },
  { key: 'macket', flag: 'marketShow', list: 'selectMarket' },
  { key: 'StudioAgeRanger', flag: 'studioAgeRangerShow', list: 'selectStudioAgeRangerValue' },
] as const;

export type PopKey = (typeof panes)[number]['key'] | 'reasonForRefund';

/** Between the tap on "确定" and its effect. */
const CONFIRM_DELAY = 500;

/**
 * Rises from the bottom of a form and lets the user pick the values of one row: several from a grid, or one reason from
 * a list. A form holds it once and opens one pane after another, best with `choose`.
 */
@Component({
  selector: 'demand-pop',
  imports: [IonIcon, PhoneBackDirective],
  templateUrl: './demand-pop.component.html',
  styleUrl: './demand-pop.component.scss',
})
export class DemandPopComponent implements DoCheck, OnDestroy {
  /** The options of the open pane. */
  readonly secondpopData = model<PopOption[]>([]);
  /** Heads the reasons. */
  readonly reasonTitle = input('退款原因');
  /** Confirmed: the choice of the pane `currentPop` holds now. Nothing has changed when it names none. */
  readonly selectEvent = output<void>();

  showPop = false;
  /** The pane in which something was tapped since it opened. */
  currentPop?: PopKey;
  /** The words that the form's row shows. */
  contentShow: string[] = [];

  hotPriceShow = false;
  coldPriceShow = false;
  ageRangerShow = false;
  coopTypeShow = false;
  studioHotPriceShow = false;
  studioColdPriceShow = false;
  designStyleShow = false;
  businessTypeShow = false;
  porvinceShow = false;
  studioPorvinceShow = false;
  marketShow = false;
  studioAgeRangerShow = false;
  reasonForRefundShow = false;
  /** Time slots, marked in the options themselves. */
  multiSelectShow = false;

  selectHotPriceValue: string[] = [];
  selectColdPriceValue: string[] = [];
  selectAgeRangerValue: string[] = [];
  selectCoopTypeValue: string[] = [];
  selectStudioHotPriceValue: string[] = [];
  selectStudioColdPriceValue: string[] = [];
  selectDesignStyleValue: string[] = [];
  selectBusinessTypeValue: string[] = [];
  selectPorvinceValue: string[] = [];
  selectStudioPorvinceValue: string[] = [];
  selectMarket: string[] = [];
  selectStudioAgeRangerValue: string[] = [];
  selectRefundReason = '';

  readonly coopTypeData = [
    { text: '代理', value: 1 },
    { text: '联营', value: 2 },
    { text: '加盟', value: 3 },
    { text: '代运营', value: 4 },
  ];
  readonly cityColumns = provinces;

  /** In place of the options while there are none. */
  protected note = '';
  private confirming?: ReturnType<typeof setTimeout>;
  private reasonBefore?: { item?: PopOption };
  private answer?: (names?: string[]) => void;

  constructor() {
    addIcons({ checkmarkCircle, ellipseOutline });
  }

  /**
   * Opens a pane over what a row has. Resolves with the chosen names, or with nothing when the row keeps what it has:
   * after "取消", and after "确定" without a tap.
   */
  choose(
    key: PopKey,
    names: string[],
    options: PopOption[] | Promise<ApiResult<PopOption[]>> = [],
  ): Promise<string[] | undefined> {
    this.backdropclick();
    for (const pane of panes) this[pane.flag] = pane.key === key;
    this.reasonForRefundShow = key === 'reasonForRefund';
    this.multiSelectShow = false;
    if (this.reasonForRefundShow) this.selectRefundReason = names[0] ?? '';
    this.contentShow = names;
    const answer = new Promise<string[] | undefined>((resolve) => (this.answer = resolve));
    void this.fill(options, this.answer);
    this.showPop = true;
    return answer;
  }

  /** Takes over what the row has, while nothing is chosen in its pane. */
  ngDoCheck(): void {
    const list = this.pane && this[this.pane.list];
    if (!this.showPop || !list || list.length) return;
    const labels = this.labels;
    // A row may show an open price band as the pane does.
    const words = this.contentShow.map((word) => labels.find((label) => this.shown(label) === word) ?? word);
    if (words.some((word) => word && labels.some((label) => label.includes(word)))) list.push(...words);
  }

  ngOnDestroy(): void {
    clearTimeout(this.confirming);
  }

  /** The open pane, unless it is that of the reasons. */
  protected get pane(): (typeof panes)[number] | undefined {
    return panes.find(({ flag }) => this[flag]);
  }

  /** What the options are compared and returned by. */
  protected get labels(): string[] {
    if (this.coopTypeShow) return this.coopTypeData.map(({ text }) => text);
    if (this.porvinceShow || this.studioPorvinceShow) return this.cityColumns.map(({ text }) => text);
    // Markets come as plain texts.
    const options: (PopOption | string)[] = this.secondpopData() ?? [];
    return options.map((option) => (typeof option === 'string' ? option : (option.name ?? '')));
  }

  /** Prices for spring and summer that have no upper end are stored as "1000-99999" and read "1000+". */
  protected shown(label: string): string {
    return this.hotPriceShow || this.studioHotPriceShow ? label.replace('-99999', '+') : label;
  }

  protected isChosen(label: string): boolean {
    return !!this.pane && this[this.pane.list].includes(label);
  }

  goSelectItem(label: string): void {
    if (!this.pane) return;
    this.currentPop = this.pane.key;
    const list = this[this.pane.list];
    if (!list.includes(label)) list.push(label);
    else list.splice(list.indexOf(label), 1);
    // Nothing is chosen now: the words of the row mustn't choose again.
    if (!list.length) this.contentShow = [];
  }

  /** Marks this reason alone, or none if it was marked. */
  check(item: PopOption): void {
    this.reasonBefore ??= { item: this.secondpopData().find(({ selected }) => selected) };
    this.mark(item.selected ? undefined : item);
    this.selectRefundReason = (item.selected && item.name) || '';
  }

  selectScene(item: PopOption): void {
    item.isSelect = !item.isSelect;
  }

  toDetermine(): void {
    this.confirming ??= setTimeout(() => {
      const pane = panes.find(({ key }) => key === this.currentPop);
      const reason = this.reasonBefore && [this.selectRefundReason].filter(Boolean);
      this.selectEvent.emit();
      this.close(pane ? [...this[pane.list]] : reason);
    }, CONFIRM_DELAY);
  }

  /** "取消" and a tap beside the panel: forgets what was tapped. */
  backdropclick(): void {
    if (this.reasonBefore) this.mark(this.reasonBefore.item);
    for (const { list } of panes) this[list] = [];
    this.contentShow = [];
    this.selectRefundReason = '';
    this.close();
  }

  private mark(marked?: PopOption): void {
    for (const item of this.secondpopData()) item.selected = item === marked;
  }

  private close(names?: string[]): void {
    clearTimeout(this.confirming);
    this.confirming = this.currentPop = this.reasonBefore = undefined;
    this.showPop = false;
    this.answer?.(names);
    this.answer = undefined;
  }

  private async fill(options: PopOption[] | Promise<ApiResult<PopOption[]>>, answer: unknown): Promise<void> {
    const isHere = Array.isArray(options);
    this.secondpopData.set(isHere ? options : []);
    this.note = isHere ? '' : '正在加载...';
    if (!isHere) {
      const reply = await options;
      if (answer !== this.answer) return;
      this.note = reply.success ? '暂无数据' : reasonOf(reply);
      if (reply.success) this.secondpopData.set(reply.data);
    }
    if (this.reasonForRefundShow) this.mark(this.secondpopData().find(({ name }) => name === this.selectRefundReason));
  }
}

@NgModule({ imports: [DemandPopComponent], exports: [DemandPopComponent] })
export class DemandPopModule {}
