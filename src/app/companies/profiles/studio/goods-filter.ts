/*
 * Edits a `GoodsChoice` that belongs to the parent. The parent calls `open`, which also lets the
 * two option lists load; confirming closes the panel and emits `done`, upon which the parent can
 * read the changed choice and search.
 */
import { Component, inject, input, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { SecurityService } from '../../../core/session/security.service';
import { InputFilterDirective } from '../../../shared/input/input-filter.directive';
import { loaded } from '../../../shared/loading/loaded';
import { SidePanel } from '../../../shared/side-panel/side-panel';
import { StaticLists } from '../../../shared/static-lists';
import type { GoodsChoice } from './goods-choice';

/** The panel in which a buyer narrows a studio's goods. */
@Component({
  selector: 'app-goods-filter',
  imports: [FormsModule, InputFilterDirective, SidePanel],
  templateUrl: './goods-filter.html',
  styleUrl: '../../../shared/side-panel/choices.scss',
  styles: `
    summary {
      display: flex;
      align-items: center;
      justify-content: space-between;
      list-style: none;
    }
    summary::-webkit-details-marker {
      display: none;
    }
    summary::after {
      width: 0.14rem;
      height: 0.14rem;
      margin: 0 0.08rem -0.08rem 0;
      border: solid var(--ink-3);
      border-width: 1px 0 0 1px;
      content: '';
      transform: rotate(45deg);
    }
    details:not([open]) > summary::after {
      margin-bottom: 0.08rem;
      transform: rotate(225deg);
    }
  `,
})
export class GoodsFilter {
  /**
   * The parent's own object, changed in place. The signal tells only of another object, not of
   * changes inside this one.
   */
  readonly choice = input.required<GoodsChoice>();
  readonly done = output<void>();

  private readonly security = inject(SecurityService);
  private readonly lists = inject(StaticLists);

  protected readonly isOpen = signal(false);
  private readonly wasOpened = signal(false);
  /**
   * The key turns from undefined to true at the first opening and stays so; closing and opening
   * again doesn't change it.
   */
  protected readonly goodsClasses = loaded(
    () => this.wasOpened() || undefined,
    () => this.security.queryGoodsClass(),
  );
  protected readonly ages = loaded(
    () => this.wasOpened() || undefined,
    () => this.lists.options('range_age'),
  );
  /**
   * In the order of `GoodsChoice.season`, which counts from 1: index 0, spring, is season 1.
   */
  protected readonly seasons = ['春', '夏', '秋', '冬'];

  open(): void {
    this.isOpen.set(true);
    this.wasOpened.set(true);
    // As the key no longer changes after the first opening, a list that failed is asked for again
    // here.
    for (const list of [this.goodsClasses, this.ages]) if (list.failure()) void list.reload();
  }

  protected queryProductByFilter(): void {
    this.isOpen.set(false);
    this.done.emit();
  }
}
