import { booleanAttribute, Component, input, signal } from '@angular/core';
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

type DateParts = [year: number, month: number, day: number, ...time: number[]];

const partsOf = (date: Date): DateParts => [
  date.getFullYear(),
  date.getMonth() + 1,
  date.getDate(),
  date.getHours(),
  date.getMinutes(),
];
const within = (number: number, wheel: number[]): number => Math.min(Math.max(number, wheel[0]), wheel.at(-1)!);

/** The numbers on the wheels of a day, from the first date to the last: what the later ones hold depends on those before. */
export function wheelsFor([year, month]: DateParts, first: DateParts, last: DateParts): number[][] {
  const isIn = (date: DateParts) => [year === date[0], year === date[0] && month === date[1]];
  const [[isFirstYear, isFirstMonth], [isLastYear, isLastMonth]] = [isIn(first), isIn(last)];
  return [
    numbers(first[0], last[0]),
    numbers(isFirstYear ? first[1] : 1, isLastYear ? last[1] : 12),
    numbers(isFirstMonth ? first[2] : 1, isLastMonth ? last[2] : new Date(year, month, 0).getDate()),
  ];
}

/**
 * A date as "YYYY-MM-DD", picked from wheels: `<app-date-field formControlName="start" min="2021-01-01" />`. With
 * `withTime` the hour and the minute follow, "YYYY-MM-DD HH:mm".
 */
@Component({
  selector: 'app-date-field',
  imports: [ChoiceSheet, IonPicker, IonPickerColumn, IonPickerColumnOption],
  template: `
    <button
      type="button"
      class="chosen"
      [id]="fieldId()"
      [class.hint]="!date()"
      [disabled]="disabled()"
      (click)="open()"
    >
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
    // Five of them need all the room that there is on a small phone.
    ion-picker-column {
      margin: 0 -6px;
    }
    // The year is the longest.
    ion-picker-column:first-child {
      flex: 1.5;
    }
  `,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: DateField, multi: true }],
})
export class DateField extends FormPart<string> {
  readonly placeholder = input('请选择');
  /** The first and the last day that can be picked. */
  readonly min = input('1900-01-01');
  readonly max = input('2099-12-31');
  /** What the user picks before this date becomes it. */
  readonly earliest = input('');
  readonly withTime = input(false, { transform: booleanAttribute });
  /** For the label of the field. */
  readonly fieldId = input('');

  /** What is no date counts as none. */
  protected readonly date = signal('');
  protected readonly units = UNITS;
  protected isOpen = false;
  /** Year, month, day, hour and minute, as they stand in the middle of the wheels. */
  protected chosen: DateParts = [0, 0, 0];

  writeValue(date: string | null): void {
    this.show(parseDate(date));
  }

  protected get wheels(): number[][] {
    const day = wheelsFor(this.chosen, partsOf(parseDate(this.min())!), partsOf(parseDate(this.max())!));
    return this.withTime() ? [...day, numbers(0, 23), numbers(0, 59)] : day;
  }

  protected open(): void {
    const [first, last] = [this.min(), this.max()].map((date) => parseDate(date)!.getTime());
    const date = (parseDate(this.date()) ?? new Date()).getTime();
    // A day out of reach gives way to the next one within, not to the same day of another year.
    this.chosen = partsOf(new Date(Math.min(Math.max(date, first), last)));
    this.stayWithin();
    this.isOpen = true;
  }

  protected turn(wheel: number, value: unknown): void {
    this.chosen[wheel] = Number(value);
    this.stayWithin();
  }

  protected confirm(): void {
    const [year, month, day, ...time] = this.chosen;
    const [hour, minute] = this.withTime() ? time : [0, 0];
    const picked = new Date(year, month - 1, day, hour, minute);
    const earliest = parseDate(this.earliest());
    this.show(earliest && picked < earliest ? earliest : picked);
    this.give(this.date());
  }

  /** One wheel after the other: each decides what the next one holds. */
  private stayWithin(): void {
    for (const wheel of [0, 1, 2]) this.chosen[wheel] = within(this.chosen[wheel], this.wheels[wheel]);
  }

  private show(date: Date | null): void {
    this.date.set(formatStrDate(date, this.withTime() ? 'YYYY-MM-DD HH:mm' : 'YYYY-MM-DD'));
  }
}
