import { Component, computed, input, model, output } from '@angular/core';
import { IonModal } from '@ionic/angular/ion-modal';
import { IonPicker } from '@ionic/angular/ion-picker';
import { IonPickerColumn } from '@ionic/angular/ion-picker-column';
import { IonPickerColumnOption } from '@ionic/angular/ion-picker-column-option';
import { PhoneBackDirective } from '../phone-back.directive';
import { type RegionRecord, RegionTable } from './region-table';

/** Shows a place, or a hint without one; a tap opens three wheels to pick province, city and district. */
@Component({
  selector: 'app-region-picker',
  imports: [IonModal, IonPicker, IonPickerColumn, IonPickerColumnOption, PhoneBackDirective],
  templateUrl: './region-picker.html',
  styleUrls: ['../forms/chosen.scss', './region-picker.scss'],
})
export class RegionPicker {
  /** The codes joined by "-"; a path may end at a province or a city. */
  readonly value = model('');
  readonly placeholder = input('请选择');
  readonly disabled = input(false);
  /** "确定": the names joined by "-". */
  readonly picked = output<string>();
  /** The wheels have gone, with or without a pick. */
  readonly closed = output<void>();

  protected readonly names = computed(() =>
    this.follow(this.value())
      .map(({ name }) => name)
      .join(' '),
  );
  protected isOpen = false;
  /** What stands in the middle of each wheel. */
  protected chosen: RegionRecord[] = [];
  private readonly regions = new RegionTable().data;

  /** The regions of each wheel: those under the choice to its left. */
  protected get wheels(): RegionRecord[][] {
    return [this.regions, ...this.chosen.slice(0, 2).map(({ children }) => children!)];
  }

  protected open(): void {
    this.chosen = this.complete(this.follow(this.value()));
    this.isOpen = true;
  }

  protected turn(wheel: number, code: unknown): void {
    const region = this.wheels[wheel].find((one) => one.code === code);
    if (region && region !== this.chosen[wheel]) this.chosen = this.complete([...this.chosen.slice(0, wheel), region]);
  }

  protected close(): void {
    this.isOpen = false;
    this.closed.emit();
  }

  protected confirm(): void {
    this.value.set(this.chosen.map(({ code }) => code).join('-'));
    this.picked.emit(this.chosen.map(({ name }) => name).join('-'));
    this.isOpen = false;
  }

  private follow(codes: string): RegionRecord[] {
    const path: RegionRecord[] = [];
    for (const code of codes.split('-')) {
      const region = (path.at(-1)?.children ?? this.regions).find((one) => one.code === code);
      if (!region) break;
      path.push(region);
    }
    return path;
  }

  /** Puts the wheels to the right on their first region. */
  private complete(path: RegionRecord[]): RegionRecord[] {
    const next = path.length ? path.at(-1)!.children : this.regions;
    return next ? this.complete([...path, next[0]]) : path;
  }
}
