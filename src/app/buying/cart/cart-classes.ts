/*
 * Shows a bar of goods classes, whose choice goes straight to the cart, and a line of totals by
 * size that a button opens and closes. Classes and totals are fetched separately for the current
 * viewer. Both are fetched again when `getmytruck` is published, for instance after a deletion.
 */
import { Component, computed, DestroyRef, inject, model } from '@angular/core';
import { EventBus } from '../../core/event-bus';
import { HttpUtil } from '../../core/http-util';
import { loaded } from '../../shared/loading/loaded';
import { ScollSeleteBarModule } from '../../shared/widgets/scoll-selete-bar';
import { ALL_CLASSES, Cart } from './cart';

/** Narrows the cart to one class of goods, and counts its pieces by size. */
@Component({
  selector: 'app-cart-classes',
  imports: [ScollSeleteBarModule],
  template: `
    <div class="bar">
      <scoll-selete-bar
        pageDom="app-order-car-new"
        [typeList]="goodClassList()"
        [activeText]="cart.classType()"
        (getType)="cart.choiceType($event)"
      />
      <button type="button" [attr.aria-pressed]="isShowSizeTotal()" (click)="isShowSizeTotal.set(!isShowSizeTotal())">
        统计
      </button>
    </div>
    @if (isShowSizeTotal()) {
      <p class="total">
        全部:
        @for (row of totalList(); track row.key) {
          <span>{{ row.key === 'null' ? '均码' : row.key }}：{{ row.vulue }}件</span>
        }
      </p>
    }
  `,
  styleUrl: './cart-classes.scss',
})
export class CartClasses {
  protected readonly cart = inject(Cart);
  private readonly http = inject(HttpUtil);

  /**
   * Two-way, so the parent holds the open state and can change it as well.
   */
  readonly isShowSizeTotal = model.required<boolean>();

  private readonly classes = loaded(
    () => this.http.viewer(),
    (userId) => this.http.getData('order/ordertruck/truckclass', { userId }),
  );
  /**
   * The entry for all classes is there even while the others are loading or when none came.
   */
  protected readonly goodClassList = computed(() => [ALL_CLASSES, ...(this.classes.value() ?? [])]);

  /**
   * As long as the totals are closed, the first function gives undefined in place of the viewer.
   */
  private readonly sizes = loaded(
    () => (this.isShowSizeTotal() ? this.http.viewer() : undefined),
    (userId) => this.http.getData('order/ordertruck/sizestatistics', { userId }),
  );
  /**
   * Whole-number sizes come first in ascending order, whatever order they arrived in; the others
   * keep theirs.
   */
  protected readonly totalList = computed(() =>
    Object.entries(this.sizes.value() ?? {}).map(([key, vulue]) => ({ key, vulue })),
  );

  constructor() {
    const changes = inject(EventBus).subscribe('getmytruck', () => {
      void this.classes.reload();
      void this.sizes.reload();
    });
    // Without this the bus would go on calling a component that is gone.
    inject(DestroyRef).onDestroy(() => changes.unsubscribe());
  }
}
