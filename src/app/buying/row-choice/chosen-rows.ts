/*
 * Lets the user mark rows of an order, or just lists them when there is nothing to choose. The
 * card and its rows don't know each other: they share a `RowChoice`, which the page hands to both,
 * and a tap on either changes that object, from which both draw their marks. Content put into a
 * row appears below its goods, and a `PieceCount` among it makes the row set a class that leaves
 * room for the counter to move up beside the picture.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, input } from '@angular/core';
import { Tick } from '../../shared/forms/tick';
import { type Goods, OrderGoods } from '../orders/order-goods';
import { PieceCount } from './piece-count';
import type { RowChoice } from './row-choice';

/**
 * A card with rows of an order to choose from:
 * `<app-chosen-rows title="退款商品" [choice]="choice"><app-chosen-row [goods]="row" [choice]="choice" /></app-chosen-rows>`
 * Without a choice all of them are meant.
 */
@Component({
  selector: 'app-chosen-rows',
  imports: [Tick],
  template: `
    @if (choice(); as choice) {
      <button type="button" role="checkbox" [attr.aria-checked]="choice.isAll()" (click)="choice.checkAll()">
        <app-tick [on]="choice.isAll()" />{{ title() }}
      </button>
    } @else {
      <h2>{{ title() }}</h2>
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
      padding-top: 0;
      padding-bottom: 0;
    }
    button,
    h2 {
      display: flex;
      gap: 0.16rem;
      align-items: center;
      width: 100%;
      height: 0.88rem;
      font-weight: 600;
    }
  `,
  host: { class: 'card' },
})
export class ChosenRows {
  /**
   * Labels the button that marks all rows, or stands as a plain heading without a choice.
   */
  readonly title = input.required<string>();
  /**
   * Tapping the head flips "all" and then chooses every row or none, whatever was chosen before.
   */
  readonly choice = input<RowChoice>();
}

/** One of them, with what there is to say about it below. As long as it isn't chosen, that can't be reached. */
@Component({
  selector: 'app-chosen-row',
  imports: [NgTemplateOutlet, OrderGoods, Tick],
  template: `
    @let row = goods();
    @let isOn = choice()?.has(row.rowId) ?? true;
    @if (choice(); as choice) {
      <button
        type="button"
        role="checkbox"
        [attr.aria-checked]="isOn"
        [attr.aria-label]="row.itemName"
        (click)="choice.check(row.rowId)"
      >
        <app-tick [on]="isOn" />
        <ng-container [ngTemplateOutlet]="shown" />
      </button>
    } @else {
      <ng-container [ngTemplateOutlet]="shown" />
    }
    <div [class.off]="!isOn" [inert]="!isOn"><ng-content /></div>
    <ng-template #shown>
      <app-order-goods
        [class.counted]="pieceCount()"
        [goods]="row"
        [notes]="notes()"
        [price]="price()"
        [count]="count()"
      />
    </ng-template>
  `,
  styles: `
    :host {
      display: block;
      padding: 0.08rem 0;
      border-top: 1px solid var(--line);
    }
    button {
      display: grid;
      grid-template-columns: 0.6rem minmax(0, 1fr);
      align-items: center;
      width: 100%;

      + div {
        padding-left: 0.6rem;
      }
    }
    // The oldest phones don't know what is inert.
    .off {
      opacity: 0.4;
      pointer-events: none;
    }
    .counted {
      --free-below: 0.4rem;
    }
  `,
})
export class ChosenRow {
  /**
   * `rowId` is what the choice remembers, so it must be one of the ids that the `RowChoice` was
   * made with.
   */
  readonly goods = input.required<Goods & { rowId: string }>();
  /**
   * Has to be the same object as that of the card. A row without one counts as chosen, so its
   * content can be used.
   */
  readonly choice = input<RowChoice>();
  readonly notes = input<string[]>([]);
  readonly price = input<number | string>();
  readonly count = input<number>();
  /** Rises into the row. */
  protected readonly pieceCount = contentChild(PieceCount);
}
