import { booleanAttribute, Component, input, numberAttribute, signal } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { IonPicker } from '@ionic/angular/ion-picker';
import { IonPickerColumn } from '@ionic/angular/ion-picker-column';
import { IonPickerColumnOption } from '@ionic/angular/ion-picker-column-option';
import { formatStrDate, parseDate } from '../text/dates';
import { ChoiceSheet } from './choice-sheet';
import { FormPart } from './form-part';

const numbers = (first: number, last: number): number[] =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index);

const UNITS = ['年', '月', '日', '时', '分'];

/**
 * A date as "YYYY-MM-DD", picked from wheels: `<app-date-field formControlName="start" />`. With `withTime` the hour and
 * the minute follow, "YYYY-MM-DD HH:mm".
 */
@Component({
  selector: 'app-date-field',
  imports: [ChoiceSheet, IonPicker, IonPickerColumn, IonPickerColumnOption],
  template: `
    <button type="button" class="chosen" [class.hint]="!date()" [disabled]="disabled()" (click)="open()">
      {{ date() || placeholder() }}
    </button>
    <app-choice-sheet [(isOpen)]="isOpen" (confirm)="confirm()" (closed)="touched()">
      <ng-template>
        <ion-picker>
          @for (wheel of wheels; track $index) {
            @let unit = units[$index];
            <ion-picker-column [value]="chosen[$index]" (ionChange)="turn($index, $event.detail.value)">
              @for (number of wheel; track number) {
                <ion-picker-column-option [value]="number">{{ number }}{{ unit }}</ion-picker-column-option>
              }
            </ion-picker-column>
          }
        </ion-picker>
      </ng-template>
    </app-choice-sheet>
  `,
  styleUrl: './chosen.scss',
  styles: `
    // The year is the longest.
    ion-picker-column:first-child {
      flex: 1.5;
    }
  `,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: DateField, multi: true }],
})
export class DateField extends FormPart<string> {
  readonly placeholder = input('请选择');
  readonly firstYear = input(1900, { transform: numberAttribute });
  readonly lastYear = input(2099, { transform: numberAttribute });
  /** What the user picks before this date becomes it. */
  readonly earliest = input('');
  readonly withTime = input(false, { transform: booleanAttribute });

  /** What is no date counts as none. */
  protected readonly date = signal('');
  protected readonly units = UNITS;
  protected isOpen = false;
  /** Year, month, day, hour and minute, as they stand in the middle of the wheels. */
  protected chosen: number[] = [];

  writeValue(date: string | null): void {
    this.show(parseDate(date));
  }

  protected get wheels(): number[][] {
    const day = [numbers(this.firstYear(), this.lastYear()), numbers(1, 12), numbers(1, this.lastDay)];
    return this.withTime() ? [...day, numbers(0, 23), numbers(0, 59)] : day;
  }

  protected open(): void {
    const date = parseDate(this.date()) ?? new Date();
    const year = Math.min(Math.max(date.getFullYear(), this.firstYear()), this.lastYear());
    this.chosen = [year, date.getMonth() + 1, date.getDate(), date.getHours(), date.getMinutes()];
    this.isOpen = true;
  }

  protected turn(wheel: number, value: unknown): void {
    this.chosen[wheel] = Number(value);
    this.chosen[2] = Math.min(this.chosen[2], this.lastDay);
  }

  protected confirm(): void {
    const [year, month, day, ...time] = this.chosen;
    const [hour, minute] = this.withTime() ? time : [0, 0];
    const picked = new Date(year, month - 1, day, hour, minute);
    const earliest = parseDate(this.earliest());
    this.show(earliest && picked < earliest ? earliest : picked);
    this.give(this.date());
  }

  private get lastDay(): number {
    const [year, month] = this.chosen;
    return new Date(year, month, 0).getDate();
  }

  private show(date: Date | null): void {
    this.date.set(formatStrDate(date, this.withTime() ? 'YYYY-MM-DD HH:mm' : 'YYYY-MM-DD'));
  }
}
