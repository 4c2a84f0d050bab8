import { Component, computed, input, signal } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { FormPart } from '../forms/form-part';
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
  template: `
    <app-region-picker
      [value]="codes()"
      [placeholder]="placeholder()"
      [disabled]="disabled()"
      (picked)="pick($event)"
      (closed)="touched()"
    />
  `,
  styles: `
    :host {
      flex: 1;
      min-width: 0;
    }
  `,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: PlaceField, multi: true }],
})
export class PlaceField extends FormPart<Place> {
  readonly placeholder = input('请选择');

  private readonly place = signal<Place>({ province: '', city: '', region: '' });
  protected readonly codes = computed(() => {
    const { province, city, region } = this.place();
    return codesOf([province, city, region]);
  });

  writeValue(place: Place | null): void {
    this.place.set({ province: '', city: '', region: '', ...place });
  }

  protected pick(names: string): void {
    const [province = '', city = '', region = ''] = names.split('-');
    this.place.set({ province, city, region });
    this.give(this.place());
  }
}
