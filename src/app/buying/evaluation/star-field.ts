/*
 * A form field that holds a number of stars, 0 while unrated. A value from the form comes in
 * through `writeValue`, a tap goes out through `rate`, and both end in the `stars` signal that the
 * template draws.
 */
import { Component, input, signal } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { star, starOutline } from 'ionicons/icons';
import { FormPart } from '../../shared/forms/form-part';

/**
 * The index is the number of stars, and the empty word belongs to 0. The template cuts that one
 * off, so places are one lower than stars: the third button has place 2, rates 3, fills three
 * stars and shows "一般".
 */
const WORDS = ['', '非常差', '差', '一般', '好', '非常好'];

/** One to five stars with what they say, as a field of a form: `<app-star-field label="服务态度" formControlName="service" />`. */
@Component({
  selector: 'app-star-field',
  imports: [IonIcon],
  template: `
    <span class="label">{{ label() }}</span>
    <span role="radiogroup" [attr.aria-label]="label()">
      @for (word of words.slice(1); track word; let place = $index) {
        <button
          type="button"
          role="radio"
          [attr.aria-checked]="stars() === place + 1"
          [attr.aria-label]="word"
          (click)="rate(place + 1)"
        >
          <ion-icon [name]="stars() > place ? 'star' : 'star-outline'" />
        </button>
      }
    </span>
    <small>{{ words[stars()] }}</small>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
    }
    .label {
      flex: none;
      width: 1.4rem;
    }
    button {
      width: 0.64rem;
      height: 0.8rem;
      color: var(--accent);
      font-size: 0.4rem;
    }
    small {
      margin-left: 0.12rem;
      color: var(--ink-3);
      font-size: var(--text-note);
    }
  `,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: StarField, multi: true }],
})
export class StarField extends FormPart<number> {
  readonly label = input.required<string>();
  protected readonly words = WORDS;
  /** 0 until somebody rates it. */
  protected readonly stars = signal(0);

  constructor() {
    super();
    addIcons({ star, starOutline });
  }

  /**
   * Forms write null, for instance on a reset, which shows as unrated. Nothing is given back here,
   * or the form's own write would look like input.
   */
  writeValue(stars: number | null): void {
    this.stars.set(stars ?? 0);
  }

  protected rate(stars: number): void {
    // Set here as well, because the form doesn't write a value back to the field that it came
    // from.
    this.stars.set(stars);
    this.give(stars);
  }
}
