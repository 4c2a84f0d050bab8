import { booleanAttribute, Component, input, output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { imageOutline, videocamOutline } from 'ionicons/icons';
import { DateField } from '../date-field';
import { OptionField } from '../option-field';
import { Tick } from '../tick';
import { InputFilterDirective } from '../../input/input-filter.directive';
import { type Choice, give, type Row } from './row';

let forms = 0;

/** The rows of a form. */
@Component({
  selector: 'app-form-rows',
  imports: [DateField, InputFilterDirective, IonIcon, OptionField, ReactiveFormsModule, Tick],
  templateUrl: './form-rows.html',
  styleUrls: ['../chosen.scss', './form-rows.scss'],
  host: { '[class.some-needed]': 'rows().some(isNeeded)' },
})
export class FormRows<By> {
  readonly rows = input.required<Row<By>[]>();
  /** What is stored is still on its way here. */
  readonly awaited = input(false);
  readonly unmarked = input(false, { transform: booleanAttribute });
  /** A tap on a row that isn't typed. */
  readonly chosen = output<Row<By>>();

  /** The page below may have rows of the same names. */
  protected readonly prefix = `form-${++forms}-`;
  protected readonly give = give;
  protected readonly isNeeded = ({ needed }: Row<By>): boolean => needed;

  constructor() {
    addIcons({ imageOutline, videocamOutline });
  }

  /** A long label breaks before what it has in brackets. */
  protected partsOf({ label }: Row<By>): string[] {
    return label.split(/(?=[(（])/);
  }

  protected hintOf({ hint }: Row<By>): string {
    return this.awaited() ? '正在加载...' : hint;
  }

  /** What stands in a row that can't be changed. */
  protected textOf({ control, typing, choice, words }: Row<By>): string {
    if (choice) return choice.options.find(({ value }) => value === control.value)?.name ?? '';
    return words() && words() + (typing?.unit ?? '');
  }

  protected isWrong({ control }: Row<By>): boolean {
    return !this.unmarked() && control.touched && control.invalid;
  }

  /** Typing alone turns no row red, and neither does leaving it empty. */
  protected type({ control }: Row<By>, { target }: Event): void {
    give(control, (target as HTMLInputElement).value);
  }

  /** A tap on what is ticked leaves nothing ticked. */
  protected choose({ control }: Row<By>, { none = control.value }: Choice, value: unknown): void {
    give(control, control.value === value ? none : value);
  }
}
