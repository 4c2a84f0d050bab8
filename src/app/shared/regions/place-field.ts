import { Component, computed, input, signal } from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { RegionPicker } from './region-picker';
import { codesOf } from './region-table';

/** The names of a place, as the platform stores them. */
export interface Place {
  province: string;
  city: string;
  region: string;
}

export const isWhole = ({ province, city, region }: Place): boolean => !!province && !!city && !!region;

/** Province, city and district as one field of a form: `<app-place-field formControlName="place" />`. */
@Component({
  selector: 'app-place-field',
  imports: [RegionPicker],
  template: `<app-region-picker [value]="codes()" [placeholder]="placeholder()" (picked)="pick($event)" />`,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: PlaceField, multi: true }],
})
export class PlaceField implements ControlValueAccessor {
  readonly placeholder = input('请选择');

  private readonly place = signal<Place>({ province: '', city: '', region: '' });
  protected readonly codes = computed(() => {
    const { province, city, region } = this.place();
    return codesOf([province, city, region]);
  });
  private changed: (place: Place) => void = () => undefined;
  private touched: () => void = () => undefined;

  writeValue(place: Place): void {
    this.place.set(place);
  }

  registerOnChange(changed: (place: Place) => void): void {
    this.changed = changed;
  }

  registerOnTouched(touched: () => void): void {
    this.touched = touched;
  }

  protected pick(names: string): void {
    const [province = '', city = '', region = ''] = names.split('-');
    this.place.set({ province, city, region });
    this.changed(this.place());
    this.touched();
  }
}
