import { Component, computed, input, signal } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { FormPart } from './form-part';

/**
 * What is chosen on a page of its own, as a field of a form:
 * `<app-page-field formControlName="firm" [ask]="askForFirm" [words]="nameOfFirm" />`
 */
@Component({
  selector: 'app-page-field',
  template: `
    <button type="button" class="chosen" [class.hint]="!shown()" [disabled]="disabled()" (click)="open()">
      {{ shown() || '请选择' }}
    </button>
  `,
  styleUrl: './chosen.scss',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: PageField, multi: true }],
})
export class PageField<T> extends FormPart<T | null> {
  /** Opens the page, with what is chosen already. */
  readonly ask = input.required<(known: T | null) => Promise<T>>();
  readonly words = input.required<(value: T) => string>();

  private readonly value = signal<T | null>(null);
  protected readonly shown = computed(() => {
    const value = this.value();
    return value === null ? '' : this.words()(value);
  });

  writeValue(value: T | null): void {
    this.value.set(value);
  }

  protected async open(): Promise<void> {
    const value = await this.ask()(this.value());
    this.value.set(value);
    this.give(value);
  }
}
