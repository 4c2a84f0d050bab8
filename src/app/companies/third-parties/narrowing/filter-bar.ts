import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { caretDown, caretUp } from 'ionicons/icons';
import { PhoneBackDirective } from '../../../shared/phone-back.directive';
import type { Filter } from './filter';

/** The headings of some filters. Each opens its choices over the list, and stays marked until another one is tapped. */
@Component({
  selector: 'app-filter-bar',
  imports: [IonIcon, PhoneBackDirective],
  template: `
    <div class="sort-bar">
      @for (filter of filters(); track filter) {
        <button
          type="button"
          [class.on]="filter === latest"
          [attr.aria-expanded]="filter === opened"
          (click)="isShow(filter)"
        >
          <span class="ellipsis">{{ filter.heading }}</span>
          <ion-icon [name]="filter === opened ? 'caret-up' : 'caret-down'" />
        </button>
      }
      @if (opened; as filter) {
        <div class="shade" (phoneBack)="close()">
          <div class="panel">
            @for (column of filter.columns; track column.entries; let place = $index) {
              <ul>
                <li>
                  <button type="button" [class.on]="column.chosen < 0" (click)="choose(filter, place, -1)">全部</button>
                </li>
                @for (entry of column.entries; track $index) {
                  <li>
                    <button type="button" [class.on]="$index === column.chosen" (click)="choose(filter, place, $index)">
                      {{ entry.name }}
                    </button>
                  </li>
                }
              </ul>
            }
          </div>
        </div>
      }
    </div>
  `,
  styleUrl: './filter-bar.scss',
})
export class FilterBar {
  readonly filters = input.required<Filter[]>();
  /** The list is to be searched by what is chosen now. */
  readonly narrowed = output<void>();

  protected opened?: Filter;
  /** The one whose heading was tapped last. */
  protected latest?: Filter;

  constructor() {
    addIcons({ caretDown, caretUp });
  }

  close(): void {
    this.opened = undefined;
  }

  protected isShow(filter: Filter): void {
    this.latest = filter;
    this.opened = filter === this.opened ? undefined : filter;
  }

  protected choose(filter: Filter, column: number, index: number): void {
    if (!filter.choose(column, index)) return;
    this.close();
    this.narrowed.emit();
  }
}
