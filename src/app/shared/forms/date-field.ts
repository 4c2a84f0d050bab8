import { Component, input, signal } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { formatDatetime, formatStrDate } from '../text/dates';
import { ChoiceSheet } from './choice-sheet';
import { FormPart } from './form-part';

/** A date as "YYYY-MM-DD", picked from wheels: `<app-date-field formControlName="start" />` */
@Component({
  selector: 'app-date-field',
  imports: [ChoiceSheet, IonDatetime],
  template: `
    <button type="button" class="chosen" [class.hint]="!date()" [disabled]="disabled()" (click)="open()">
      {{ date() || placeholder() }}
    </button>
    <app-choice-sheet [(isOpen)]="isOpen" (confirm)="confirm()" (closed)="touched()">
      <ng-template>
        <ion-datetime
          presentation="date"
          preferWheel
          size="cover"
          locale="zh-CN"
          [min]="min()"
          [max]="max()"
          [value]="chosen"
          (ionChange)="turn($event.detail.value)"
        />
      </ng-template>
    </app-choice-sheet>
  `,
  styleUrl: './chosen.scss',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: DateField, multi: true }],
})
export class DateField extends FormPart<string> {
  readonly placeholder = input('请选择');
  /** The first and the last date to choose from. */
  readonly min = input('1900-01-01');
  readonly max = input('2099-12-31');

  /** What is no date counts as none. */
  protected readonly date = signal('');
  protected isOpen = false;
  /** What stands in the middle of the wheels. */
  protected chosen = '';

  writeValue(date: string | null): void {
    this.date.set(formatStrDate(date, 'YYYY-MM-DD'));
  }

  protected open(): void {
    const date = this.date() || formatDatetime(new Date());
    this.chosen = date < this.min() ? this.min() : date > this.max() ? this.max() : date;
    this.isOpen = true;
  }

  protected turn(date: unknown): void {
    this.chosen = String(date).slice(0, 10);
  }

  protected confirm(): void {
    this.date.set(this.chosen);
    this.give(this.chosen);
  }
}
