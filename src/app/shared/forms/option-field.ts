/*
 * Lets the user pick one code from a wheel in a sheet and hands it to the form. The form's value
 * arrives through `writeValue`, opening copies it to `marked`, and turning the wheel changes
 * `marked` alone. Only confirming carries it back to the field and the form, so closing the sheet
 * otherwise leaves the value as it was.
 */
import { Component, input, signal } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { IonPicker } from '@ionic/angular/ion-picker';
import { IonPickerColumn } from '@ionic/angular/ion-picker-column';
import { IonPickerColumnOption } from '@ionic/angular/ion-picker-column-option';
import type { Code } from '../../../api/call';
import { ChoiceSheet } from './choice-sheet';
import { FormPart } from './form-part';

/**
 * One of a few codes, picked from a wheel that shows their labels:
 * `<app-option-field formControlName="kind" [options]="[1, 2]" [labelOf]="kindLabel" />`
 */
@Component({
  selector: 'app-option-field',
  imports: [ChoiceSheet, IonPicker, IonPickerColumn, IonPickerColumnOption],
  template: `
    <button
      type="button"
      class="chosen"
      [id]="fieldId()"
      [class.hint]="!shown"
      [disabled]="disabled()"
      (click)="open()"
    >
      {{ shown || placeholder() }}
    </button>
    <app-choice-sheet ok="確定" [(isOpen)]="isOpen" (confirm)="confirm()" (closed)="touched()">
      <ng-template>
        <ion-picker>
          <ion-picker-column [value]="marked" (ionChange)="marked = $event.detail.value!">
            @for (option of options(); track option) {
              <ion-picker-column-option [value]="option">{{ labelOf()(option) }}</ion-picker-column-option>
            }
          </ion-picker-column>
        </ion-picker>
      </ng-template>
    </app-choice-sheet>
  `,
  styleUrl: './chosen.scss',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: OptionField, multi: true }],
})
export class OptionField extends FormPart<Code> {
  readonly options = input.required<readonly Code[]>();
  /**
   * Also called with '' while there is no value; it has to return an empty text then for the
   * placeholder to appear.
   */
  readonly labelOf = input.required<(code: Code) => string>();
  readonly placeholder = input('请选择');
  /** For the label of the field. */
  readonly fieldId = input('');

  private readonly value = signal<Code>('');
  protected isOpen = false;
  /** What stands in the middle of the wheel. */
  protected marked: Code = '';

  writeValue(value: Code | null): void {
    this.value.set(value ?? '');
  }

  protected get shown(): string {
    return this.labelOf()(this.value());
  }

  /**
   * Sets the wheel before the sheet opens. With options [1, 2] a value of '2' marks the number 2;
   * a value that matches none marks the first option, so confirming without a turn picks that one.
   */
  protected open(): void {
    const options = this.options();
    // The platform sends some codes as texts.
    this.marked = options.find((option) => String(option) === String(this.value())) ?? options[0] ?? '';
    this.isOpen = true;
  }

  /**
   * Gives the option itself, so a '2' that came as text goes out as the number 2.
   */
  protected confirm(): void {
    this.value.set(this.marked);
    this.give(this.marked);
  }
}
