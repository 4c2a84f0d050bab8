import {
  Directive,
  effect,
  ElementRef,
  inject,
  input,
  NgZone,
  type OnDestroy,
  type OnInit,
  output,
} from '@angular/core';
import Sortable from 'sortablejs';

export interface Move {
  from: number;
  to: number;
}

/** The list with one of its entries in another place: those between the two shift by one. */
export function moved<T>(list: readonly T[], { from, to }: Move): T[] {
  const entries = [...list];
  entries.splice(to, 0, ...entries.splice(from, 1));
  return entries;
}

/**
 * A list whose direct children are dragged into another order: `<ul (sorted)="rows.set(moved(rows(), $event))">`.
 * A "remove" in them is tapped, never dragged. The page changes the list itself.
 */
@Directive({ selector: '[sorted]' })
export class SortableList implements OnInit, OnDestroy {
  readonly sorted = output<Move>();
  /** Those among the children that can be dragged. They come first. */
  readonly entries = input('>*');
  /** Nothing can be moved at the moment. */
  readonly fixed = input(false);
  private readonly list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly zone = inject(NgZone);
  private sortable?: Sortable;

  constructor() {
    effect(() => this.sortable?.option('disabled', this.fixed()));
  }

  ngOnInit(): void {
    const settings: Sortable.Options = {
      draggable: this.entries(),
      filter: '.remove',
      preventOnFilter: false,
      disabled: this.fixed(),
      animation: 150,
      fallbackOnBody: true,
      // A finger that scrolls the page isn't to move anything.
      delay: 200,
      delayOnTouchOnly: true,
      onUpdate: ({ item, oldDraggableIndex: from, newDraggableIndex: to }) => {
        // The page's own list moves the element.
        item.remove();
        this.list.insertBefore(item, this.list.children[from!]);
        this.zone.run(() => this.sorted.emit({ from: from!, to: to! }));
      },
    };
    this.zone.runOutsideAngular(() => (this.sortable = Sortable.create(this.list, settings)));
  }

  ngOnDestroy(): void {
    this.sortable?.destroy();
  }
}
