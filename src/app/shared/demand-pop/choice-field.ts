import {
  ApplicationRef,
  booleanAttribute,
  Component,
  type ComponentRef,
  computed,
  createComponent,
  DestroyRef,
  ElementRef,
  EnvironmentInjector,
  inject,
  input,
  signal,
} from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import type { StaticDataKey } from '../../../api/commons';
import { pause } from '../../core/pause';
import { SeveralPart } from '../forms/form-part';
import { StaticLists } from '../static-lists';
import { DemandPopComponent, type PopKey, type PopOption } from './demand-pop.component';

/** What options can be picked from: lists that the platform hands out, and the one of the client itself. */
export type ListName = StaticDataKey | 'coopType';

/** The pane of each. */
export const PANES: Record<ListName, PopKey> = {
  rang_price_ss: 'hotPrice',
  rang_price_fw: 'coldPrice',
  range_age: 'ageRanger',
  batch_price_ss: 'StudioHotPrice',
  batch_price_fw: 'StudioColdPrice',
  design_style: 'designStyle',
  coopType: 'coopType',
};

/**
 * Values picked from a list, as a field of a form: `<app-choice-field formControlName="style" options="design_style" />`.
 * The field holds their names.
 */
@Component({
  selector: 'app-choice-field',
  template: `
    <button
      type="button"
      class="chosen"
      [id]="fieldId()"
      [class.hint]="!shown()"
      [disabled]="disabled()"
      (click)="open()"
    >
      {{ shown() || placeholder() }}
    </button>
  `,
  styleUrl: '../forms/chosen.scss',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: ChoiceField, multi: true }],
})
export class ChoiceField extends SeveralPart {
  /** Or the options themselves. */
  readonly options = input.required<ListName | PopOption[]>();
  /** Takes one value alone, from a list under this heading. */
  readonly oneOf = input('');
  /** The field holds the values of its own options in place of their names. */
  readonly byValue = input(false, { transform: booleanAttribute });
  readonly placeholder = input('请选择');
  /** For the label of the field. */
  readonly fieldId = input('');

  private readonly lists = inject(StaticLists);
  private readonly app = inject(ApplicationRef);
  private readonly environmentInjector = inject(EnvironmentInjector);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly values = signal<string[]>([]);
  private readonly names = computed(() =>
    this.values().map((value) => this.coded.find((option) => String(option.value) === value)?.name ?? value),
  );
  protected readonly shown = computed(() => this.names().join(' '));
  private pop?: ComponentRef<DemandPopComponent>;

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => this.pop?.destroy());
  }

  protected show(values: string[]): void {
    this.values.set(values);
  }

  protected async open(): Promise<void> {
    if (this.pop) return;
    const { app, environmentInjector } = this;
    const pop = (this.pop = createComponent(DemandPopComponent, { environmentInjector }));
    pop.setInput('reasonTitle', this.oneOf());
    // Over all of the page, its foot included.
    (this.element.closest('.ion-page') ?? document.body).append(pop.location.nativeElement);
    app.attachView(pop.hostView);
    const names = await this.choose(pop.instance);
    this.pop = undefined;
    // It sinks first.
    void pause(300).then(() => pop.destroy());

    if (!names) return this.touched();
    this.values.set(names.map((name) => String(this.coded.find((option) => option.name === name)?.value ?? name)));
    this.giveSeveral(this.values());
  }

  private choose(pop: DemandPopComponent): Promise<string[] | undefined> {
    const options = this.options();
    const names = this.names();
    if (this.oneOf()) return pop.choose('reasonForRefund', names, this.offered);
    return pop.choose(typeof options === 'string' ? PANES[options] : 'businessType', names, this.offered);
  }

  private get offered(): Parameters<DemandPopComponent['choose']>[2] {
    const options = this.options();
    if (typeof options !== 'string') return options.map((option) => ({ ...option }));
    return options === 'coopType' ? [] : this.lists.options(options);
  }

  /** The options whose values the field holds. */
  private get coded(): PopOption[] {
    const options = this.options();
    return this.byValue() && typeof options !== 'string' ? options : [];
  }
}
