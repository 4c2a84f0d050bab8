<<<<<<< HEAD
import { booleanAttribute, Component, input, signal } from '@angular/core';
=======
import { booleanAttribute, Component, input, numberAttribute, signal } from '@angular/core';
>>>>>>> bbb34dc (Write activities and demands, their sessions, contacts and criteria)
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

<<<<<<< HEAD
type DateParts = [year: number, month: number, day: number, ...time: number[]];

const partsOf = (date: Date): DateParts => [
=======
const partsOf = (date: Date): number[] => [
>>>>>>> bbb34dc (Write activities and demands, their sessions, contacts and criteria)
  date.getFullYear(),
  date.getMonth() + 1,
  date.getDate(),
  date.getHours(),
  date.getMinutes(),
];
<<<<<<< HEAD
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
 * A date as "YYYY-MM-DD", picked from wheels: `<app-date-field formControlName="start" min="2021-01-01" />`. With `withTime` the hour and
 * the minute follow, "YYYY-MM-DD HH:mm".
=======

/**
 * A date as "YYYY-MM-DD", picked from wheels: `<app-date-field formControlName="start" />`. With `withTime` it is one as
 * "YYYY-MM-DD HH:mm".
>>>>>>> bbb34dc (Write activities and demands, their sessions, contacts and criteria)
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
    // The year is the longest.
    ion-picker-column:first-child {
      flex: 1.5;
    }
  `,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: DateField, multi: true }],
})
export class DateField extends FormPart<string> {
  readonly placeholder = input('请选择');
<<<<<<< HEAD
  /** The first and the last day that can be picked. */
  readonly min = input('1900-01-01');
  readonly max = input('2099-12-31');
  /** What the user picks before this date becomes it. */
  readonly earliest = input('');
  readonly withTime = input(false, { transform: booleanAttribute });
=======
  readonly firstYear = input(1900, { transform: numberAttribute });
  readonly lastYear = input(2099, { transform: numberAttribute });
  /** The first day that can be picked, in place of a year. */
  readonly earliest = input('');
  readonly withTime = input(false, { transform: booleanAttribute });
  /** For the label of the field. */
  readonly fieldId = input('');
>>>>>>> bbb34dc (Write activities and demands, their sessions, contacts and criteria)

  /** What is no date counts as none. */
  protected readonly date = signal('');
  protected readonly units = UNITS;
  protected isOpen = false;
  /** Year, month, day, hour and minute, as they stand in the middle of the wheels. */
<<<<<<< HEAD
  protected chosen: DateParts = [0, 0, 0];
=======
  protected chosen: number[] = [];
>>>>>>> bbb34dc (Write activities and demands, their sessions, contacts and criteria)

  writeValue(date: string | null): void {
    this.show(parseDate(date));
  }

  protected get wheels(): number[][] {
<<<<<<< HEAD
    const day = wheelsFor(this.chosen, partsOf(parseDate(this.min())!), partsOf(parseDate(this.max())!));
    return this.withTime() ? [...day, numbers(0, 23), numbers(0, 59)] : day;
=======
    const [year, month] = this.chosen;
    const [firstYear, firstMonth, firstDay] = this.first;
    const isFirstYear = year === firstYear;
    const isFirstMonth = isFirstYear && month === firstMonth;
    const date = [
      numbers(firstYear, this.lastYear()),
      numbers(isFirstYear ? firstMonth : 1, 12),
      numbers(isFirstMonth ? firstDay : 1, new Date(year, month, 0).getDate()),
    ];
    return this.withTime() ? [...date, numbers(0, 23), numbers(0, 59)] : date;
>>>>>>> bbb34dc (Write activities and demands, their sessions, contacts and criteria)
  }

  protected open(): void {
    this.chosen = partsOf(parseDate(this.date()) ?? new Date());
<<<<<<< HEAD
    this.stayWithin();
=======
    this.keepWithin();
>>>>>>> bbb34dc (Write activities and demands, their sessions, contacts and criteria)
    this.isOpen = true;
  }

  protected turn(wheel: number, value: unknown): void {
    this.chosen[wheel] = Number(value);
<<<<<<< HEAD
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
=======
    this.keepWithin();
  }

  protected confirm(): void {
    const [year, month, day, hour, minute] = this.chosen;
    this.show(new Date(year, month - 1, day, hour, minute));
    this.give(this.date());
  }

  private get first(): number[] {
    const earliest = parseDate(this.earliest());
    return earliest ? partsOf(earliest) : [this.firstYear(), 1, 1];
  }

  /** What stands on the wheels to the left decides how far the others go. */
  private keepWithin(): void {
    for (const wheel of this.wheels.keys()) {
      const numbers = this.wheels[wheel];
      this.chosen[wheel] = Math.min(Math.max(this.chosen[wheel], numbers[0]), numbers.at(-1)!);
    }
>>>>>>> bbb34dc (Write activities and demands, their sessions, contacts and criteria)
  }

  private show(date: Date | null): void {
    this.date.set(formatStrDate(date, this.withTime() ? 'YYYY-MM-DD HH:mm' : 'YYYY-MM-DD'));
  }
}
