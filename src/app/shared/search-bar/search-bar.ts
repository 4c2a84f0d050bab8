import {
  afterNextRender,
  booleanAttribute,
  Component,
  type ElementRef,
  input,
  model,
  output,
  viewChild,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronBack, searchOutline } from 'ionicons/icons';

/** The top of a page that searches: what is looked for, its button, and the ways out that the page has. */
@Component({
  selector: 'app-search-bar',
  imports: [FormsModule, IonIcon],
  templateUrl: './search-bar.html',
  styleUrl: './search-bar.scss',
})
export class SearchBar {
  readonly keyword = model('');
  readonly hint = input.required<string>();
  readonly maxlength = input<number | string>();
  readonly hasBack = input(false, { transform: booleanAttribute });
  /** The cursor stands in the field from the start. */
  readonly focused = input(false, { transform: booleanAttribute });
  /** "取消", on bars that lie over a page. */
  readonly hasLeave = input(false, { transform: booleanAttribute });

  /** The button, or the keyboard's own. */
  readonly find = output<void>();
  readonly back = output<void>();
  readonly leave = output<void>();

  private readonly field = viewChild.required<ElementRef<HTMLElement>>('field');

  constructor() {
    addIcons({ chevronBack, searchOutline });
    afterNextRender(() => {
      if (this.focused()) this.field().nativeElement.focus({ preventScroll: true });
    });
  }
}
