import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { imageOutline } from 'ionicons/icons';

let rows = 0;

/**
 * A row of a form whose value is picked or written on another page:
 * `<app-opened-row label="联系信息" [words]="contact ? '已填写' : ''" (opened)="goContactInfoPage()" />`
 */
@Component({
  selector: 'app-opened-row',
  imports: [IonIcon],
  template: `
    <label [for]="id">{{ label() }}</label>
    <button type="button" class="chosen" [class.hint]="!words() && !picture()" [id]="id" (click)="opened.emit()">
      @if (picture()) {
        <ion-icon name="image-outline" aria-label="已上传" />
      } @else {
        {{ words() || hint() }}
      }
    </button>
  `,
  styleUrl: './chosen.scss',
  styles: `
    ion-icon {
      color: var(--ink-3);
      font-size: 0.4rem;
    }
  `,
  host: { class: 'field' },
})
export class OpenedRow {
  readonly label = input.required<string>();
  /** Stand in the row once there is something. */
  readonly words = input<string>();
  /** In place of words, where the row has got a picture: its path. */
  readonly picture = input<string>();
  readonly hint = input('请选择');
  readonly opened = output<void>();

  protected readonly id = `opened-row-${++rows}`;

  constructor() {
    addIcons({ imageOutline });
  }
}
