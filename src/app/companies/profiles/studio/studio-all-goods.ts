/*
 * Lists a studio's goods page by page under a bar of four sort keys. A tap on a key and a change
 * of `companyId` both end in `sortOrder`, which restarts the one `GoodsList`; the list end asks it
 * for further pages. The switch between one and two columns changes only the display and loads
 * nothing.
 */
import { Component, effect, inject, input, output, signal, untracked } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { gridOutline, listOutline } from 'ionicons/icons';
import { HttpUtil } from '../../../core/http-util';
import { GoodsList } from '../../../shared/goods/goods-list';
import { ListEnd } from '../../../shared/lists/list-end';
import { StudioGoods } from './studio-goods';

/** "全部作品": all that a studio sells, in the platform's order for one of four keys. */
@Component({
  selector: 'app-studio-all-goods',
  imports: [IonIcon, ListEnd, StudioGoods],
  template: `
    <div class="sort-bar">
      @for (column of columns; track column.key) {
        <button type="button" [class.on]="column.key === sortSelected()" (click)="sortOrder(column.key); sorted.emit()">
          {{ column.caption }}
        </button>
      }
      <button type="button" [attr.aria-label]="inLines() ? '双列显示' : '单列显示'" (click)="inLines.set(!inLines())">
        <ion-icon [name]="inLines() ? 'grid-outline' : 'list-outline'" />
      </button>
    </div>
    <app-studio-goods place="studio" [rows]="itemDate.rows" [inLines]="inLines()" />
    <app-list-end
      [list]="itemDate"
      skeleton="goods"
      empty="正在筹备中，期待TA的绽放…"
      end=""
      (next)="itemDate.next()"
    />
  `,
  styles: `
    :host {
      display: block;
      min-height: 100vh;
      // In another order the list begins at its top, wherever the goods in view have gone.
      overflow-anchor: none;
    }
    // Below the tabs of the page.
    .sort-bar {
      top: 0.8rem;
      margin-bottom: var(--gap);
    }
  `,
})
export class StudioAllGoods {
  readonly companyId = input.required<string>();
  /** The user has chosen another order. */
  readonly sorted = output<void>();

  private readonly http = inject(HttpUtil);
  protected readonly columns = [
    { key: 'shelves_date', caption: '新品' },
    { key: 'sales', caption: '销量' },
    { key: 'show_price', caption: '价格' },
    { key: 'send_cycle', caption: '货期' },
  ];
  protected readonly sortSelected = signal('shelves_date');
  protected readonly inLines = signal(false);
  /**
   * The query given to `restart` is spread first, so the page number and size of the list win over
   * fields of the same name.
   */
  protected readonly itemDate = new GoodsList<{ companyId: string; sort: string }>(
    9,
    (pageNum, pageSize, query) => this.http.read('product/item/queryitembycompany', { ...query, pageNum, pageSize }),
    'empty page',
  );

  constructor() {
    addIcons({ gridOutline, listOutline });
    // Makes the first load as well as those for another studio. The required `companyId` has no
    // value yet in the constructor itself, but it has when the effect runs.
    effect(() => {
      // Read only so that the effect depends on it.
      this.companyId();
      // `sortOrder` is called untracked because the effect would otherwise depend on
      // `sortSelected` too, and a tap on a key would load the list twice. The chosen key is kept
      // for the next studio.
      untracked(() => this.sortOrder(this.sortSelected()));
    });
  }

  /**
   * Doesn't emit `sorted`: the template does so on a tap, so that a change of studio isn't
   * reported as a choice of the user.
   */
  protected sortOrder(sort: string): void {
    this.sortSelected.set(sort);
    void this.itemDate.restart({ companyId: this.companyId(), sort });
  }
}
