import { Component, computed, input, numberAttribute, signal } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { IonPicker } from '@ionic/angular/ion-picker';
import { IonPickerColumn } from '@ionic/angular/ion-picker-column';
import { IonPickerColumnOption } from '@ionic/angular/ion-picker-column-option';
import { ChoiceSheet } from '../forms/choice-sheet';
import { FormPart } from '../forms/form-part';
import { type RegionRecord, regionsOf, RegionTable } from './region-table';

/** The names of a place, as the platform stores them. */
export interface Place {
  province: string;
  city: string;
  region: string;
}

const nowhere: Place = { province: '', city: '', region: '' };

export const isWhole = ({ province, city, region }: Place): boolean => !!province && !!city && !!region;

/**
 * Province, city and district on three wheels, as one field of a form: `<app-place-field formControlName="place" />`. With
 * `levels="2"` there is no district.
 */
@Component({
  selector: 'app-place-field',
  imports: [ChoiceSheet, IonPicker, IonPickerColumn, IonPickerColumnOption],
  templateUrl: './place-field.html',
  styleUrl: '../forms/chosen.scss',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: PlaceField, multi: true }],
})
export class PlaceField extends FormPart<Place> {
  readonly placeholder = input('请选择');
  readonly levels = input(3, { transform: numberAttribute });

  private readonly place = signal(nowhere);
  private readonly names = computed(() => [this.place().province, this.place().city, this.place().region]);
  protected readonly shown = computed(() => this.names().join(' ').trim());
  protected isOpen = false;
  /** What stands in the middle of each wheel. */
  protected chosen: RegionRecord[] = [];
  private readonly regions = new RegionTable().data;

  writeValue(place: Partial<Place> | null): void {
    this.place.set({ ...nowhere, ...place });
  }

  /** The regions of each wheel: those under the choice to its left. */
  protected get wheels(): RegionRecord[][] {
    return [this.regions, ...this.chosen.slice(0, this.levels() - 1).map(({ children }) => children!)];
  }

  protected open(): void {
    this.chosen = this.complete(regionsOf(this.names()).slice(0, this.levels()));
    this.isOpen = true;
  }

  protected turn(wheel: number, code: unknown): void {
    const region = this.wheels[wheel].find((one) => one.code === code);
    if (region && region !== this.chosen[wheel]) this.chosen = this.complete([...this.chosen.slice(0, wheel), region]);
  }

  protected confirm(): void {
    const [province, city, region = ''] = this.chosen.map(({ name }) => name);
    this.place.set({ province, city, region });
    this.give(this.place());
  }

  /** Puts the wheels to the right on their first region. */
  private complete(path: RegionRecord[]): RegionRecord[] {
    const next = path.length ? path.at(-1)!.children : this.regions;
    return next && path.length < this.levels() ? this.complete([...path, next[0]]) : path;
  }
}
