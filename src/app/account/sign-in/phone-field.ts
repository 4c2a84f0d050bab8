import { Component, input } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { closeCircle } from 'ionicons/icons';
import { InputFilterDirective } from '../../shared/input/input-filter.directive';

const KEY = 'userPhoneNumber';

/** The phone that was typed last on any of the sign-in pages. */
export const rememberedPhone = (): string => localStorage.getItem(KEY) ?? '';

/** Keeps a phone for the next sign-in page as soon as it is typed in full. */
export function setUserPhoneNumber(phone: string): void {
  if (/^\d{11}$/.test(phone)) localStorage.setItem(KEY, phone);
}

/** The phone, with a button that empties it. The keyboard stays open under a tap on it. */
@Component({
  selector: 'app-phone-field',
  imports: [InputFilterDirective, ReactiveFormsModule, IonIcon],
  template: `
    <input
      #field
      inputFilter
      mobile="true"
      type="tel"
      name="phone"
      maxlength="20"
      placeholder="请输入手机号码"
      autocomplete="off"
      [formControl]="control()"
      (input)="keep(field.value)"
    />
    @if (control().value) {
      <button
        type="button"
        class="icon"
        aria-label="清空"
        (mousedown)="$event.preventDefault()"
        (click)="control().setValue(''); field.focus()"
      >
        <ion-icon name="close-circle" />
      </button>
    }
  `,
  styleUrl: './entry.scss',
  host: { '[class.to-mend]': 'control().touched && control().invalid' },
})
export class PhoneField {
  readonly control = input.required<FormControl<string>>();
  protected readonly keep = setUserPhoneNumber;

  constructor() {
    addIcons({ closeCircle });
  }
}
