import { booleanAttribute, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { imageOutline, videocamOutline } from 'ionicons/icons';
import { Tick } from '../../../shared/forms/tick';
import { InputFilterDirective } from '../../../shared/input/input-filter.directive';
import { type Choice, give, type Row } from './row';

let forms = 0;

/** The rows of a company's form. */
@Component({
  selector: 'app-form-rows',
  imports: [InputFilterDirective, IonIcon, Tick],
  templateUrl: './form-rows.html',
  styleUrls: ['../../../shared/forms/chosen.scss', './form-rows.scss'],
})
export class FormRows {
  readonly rows = input.required<Row[]>();
  /** What is stored is still on its way here. */
  readonly awaited = input(false);
  readonly unmarked = input(false, { transform: booleanAttribute });
  /** A tap on a row that isn't typed. */
  readonly chosen = output<Row>();

  /** The page below may have rows of the same names. */
  protected readonly prefix = `form-${++forms}-`;

  constructor() {
    addIcons({ imageOutline, videocamOutline });
  }

  /** A long label breaks before what it has in brackets. */
  protected partsOf({ label }: Row): string[] {
    return label.split(/(?=[(（])/);
  }

  protected hintOf({ hint }: Row): string {
    return this.awaited() ? '正在加载...' : hint;
  }

  protected isWrong({ control }: Row): boolean {
    return !this.unmarked() && control.touched && control.invalid;
  }

  /** Typing alone turns no row red, and neither does leaving it empty. */
  protected type({ control }: Row, { target }: Event): void {
    give(control, (target as HTMLInputElement).value);
  }

  /** A tap on what is ticked leaves nothing ticked. */
  protected choose({ control }: Row, { none }: Choice, value: unknown): void {
    give(control, control.value === value ? none : value);
  }
}
