/*
 * Shows the titles it is given as a dialog with one of them marked. A click only moves the mark;
 * the parent hears of the choice through taken when the user confirms, while closing emits closed
 * without a title.
 */
import { Component, input, linkedSignal, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import type { InvoiceTitle } from '../../../api/pay';
import { PhoneBackDirective } from '../../shared/phone-back.directive';
import { Tick } from '../../shared/forms/tick';

/** Lets the user choose among the invoice titles that the platform keeps for him. */
@Component({
  selector: 'app-title-picker',
  imports: [IonIcon, PhoneBackDirective, Tick],
  template: `
    <section role="dialog" aria-modal="true" (phoneBack)="closed.emit()">
      <button type="button" class="icon" aria-label="关闭" (click)="closed.emit()"><ion-icon name="close" /></button>
      <h2>请选择发票抬头</h2>
      <div class="titles">
        @for (title of titles(); track $index) {
          @let isChoice = title === chosen();
          <button type="button" role="radio" [attr.aria-checked]="isChoice" (click)="chosen.set(title)">
            <app-tick [on]="isChoice" />
            <span>
              <b class="ellipsis">{{ title.companyName || title.receiverPhone }}</b>
              <small class="ellipsis">{{ title.identificationNumber || title.receiverEmail }}</small>
            </span>
          </button>
        }
      </div>
      <button type="button" class="button full" (click)="taken.emit(chosen())">确定</button>
    </section>
  `,
  styleUrl: './title-picker.scss',
})
export class TitlePicker {
  readonly titles = input.required<InvoiceTitle[]>();
  readonly taken = output<InvoiceTitle>();
  readonly closed = output<void>();
  /**
   * Starts at the first title and can be set by a click. When a new list comes in, it falls back
   * to that list's first title, because the template compares by identity and an object from the
   * old list would match no row. An empty list gives undefined.
   */
  protected readonly chosen = linkedSignal(() => this.titles()[0]);

  constructor() {
    addIcons({ close });
  }
}
