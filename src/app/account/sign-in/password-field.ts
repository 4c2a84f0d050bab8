import { Component, input } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { eyeOffOutline, eyeOutline } from 'ionicons/icons';
import { mixesTwoClasses, NEW_PASSWORD } from './rules';

/**
 * A password that can be looked at, also while it is typed: the keyboard stays open. One that is being chosen has its
 * rule written below.
 */
@Component({
  selector: 'app-password-field',
  imports: [ReactiveFormsModule, IonIcon],
  template: `
    <input
      name="password"
      [type]="eye === 'eye' ? 'password' : 'text'"
      [placeholder]="hint()"
      [attr.maxlength]="maxlength()"
      [autocomplete]="chosen() ? 'new-password' : 'off'"
      autocapitalize="off"
      spellcheck="false"
      [formControl]="control()"
    />
    <button
      type="button"
      class="icon"
      [attr.aria-label]="eye === 'eye' ? '显示密码' : '隐藏密码'"
      (mousedown)="$event.preventDefault()"
      (click)="eye = eye === 'eye' ? 'open' : 'eye'"
    >
      <ion-icon [name]="eye === 'eye' ? 'eye-off-outline' : 'eye-outline'" />
    </button>
    @if (chosen()) {
      <p class="rule" [class.broken]="!passWordIsValid">{{ rule }}</p>
    }
  `,
  styleUrl: './entry.scss',
  host: { '[class.to-mend]': 'control().touched && control().invalid' },
})
export class PasswordField {
  readonly control = input.required<FormControl<string>>();
  readonly hint = input.required<string>();
  readonly maxlength = input<number>();
  readonly chosen = input(false);

  protected readonly rule = NEW_PASSWORD;
  /** "eye" while the password is hidden, "open" while it can be read. */
  protected eye: 'eye' | 'open' = 'eye';

  constructor() {
    addIcons({ eyeOutline, eyeOffOutline });
  }

  protected get passWordIsValid(): boolean {
    return this.control().pristine || mixesTwoClasses(this.control().value);
  }
}
