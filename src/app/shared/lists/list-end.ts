import {
  afterNextRender,
  booleanAttribute,
  Component,
  DestroyRef,
  type DoCheck,
  ElementRef,
  inject,
  input,
  NgZone,
  output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { fromEvent } from 'rxjs';
import { NO_PICTURE } from '../media/no-picture';
import { NoMsgModule } from '../widgets/no-msg';

/** What `ListEnd` needs to know of a list; a `PagedList` tells it. */
export interface ListState {
  readonly rows: readonly unknown[];
  readonly loading: boolean;
  readonly ended: boolean;
  readonly failed: boolean;
}

/**
 * Stands under the rows of a list: loading, empty, failed or ended. Asks for the next page a good screen before its
 * end comes into view, also when a page leaves room on the screen.
 */
@Component({
  selector: 'app-list-end',
  imports: [IonSpinner, NoMsgModule],
  template: `
    @let state = list();
    @if (state.loading && !state.rows.length && skeleton() !== 'none' && !above()) {
      <div [class]="'skeleton as-' + skeleton()" aria-label="正在加载">
        @for (place of places; track place) {
          <div>
            @if (skeleton() !== 'lines') {
              <img [src]="picture" alt="" />
            }
            <b></b><b></b>
          </div>
        }
      </div>
    } @else if (state.failed) {
      @let again = '加载失败，点击重试';
      @if (state.rows.length || above()) {
        <p class="line">
          <button type="button" class="button" (click)="next.emit()">{{ again }}</button>
        </p>
      } @else {
        <app-no-msg
          ><button type="button" class="button" (click)="next.emit()">{{ again }}</button></app-no-msg
        >
      }
    } @else if (state.ended && !state.rows.length) {
      @if (empty()) {
        <app-no-msg>
          <p>{{ empty() }}</p>
        </app-no-msg>
      }
    } @else if (state.ended) {
      <p class="line">{{ end() }}</p>
    } @else if (state.loading) {
      <p class="line"><ion-spinner name="bubbles" />正在加载...</p>
    }
    <span class="reach"></span>
  `,
  styleUrl: './list-end.scss',
  host: { '[class.above]': 'above()' },
})
export class ListEnd implements DoCheck {
  readonly list = input.required<ListState>();
  /** The list grows upwards, and this stands over its rows. */
  readonly above = input(false, { transform: booleanAttribute });
  /** The text in place of a list without rows. */
  readonly empty = input('暂无数据');
  /** The text under the last row. */
  readonly end = input('已显示完所有数据');
  /** The form of the rows, for the grey shapes until the first page is here. "lines" have no picture. */
  readonly skeleton = input<'rows' | 'lines' | 'goods' | 'none'>('rows');
  /** Time for the next page, or for the failed one again. */
  readonly next = output<void>();

  protected readonly picture = NO_PICTURE;
  protected readonly places = [1, 2, 3, 4, 5, 6];
  private readonly zone = inject(NgZone);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private observer?: IntersectionObserver;
  private rowsSeen?: readonly unknown[];

  constructor() {
    afterNextRender(() => this.watch());
    inject(DestroyRef).onDestroy(() => this.observer?.disconnect());
    // A list that lost the network goes on by itself.
    fromEvent(window, 'online')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.list().failed && this.next.emit());
  }

  ngDoCheck(): void {
    if (this.rowsSeen === this.list().rows) return;
    this.rowsSeen = this.list().rows;
    // An observer only reports changes. Asked anew, it also tells that the end is still in view after a short page.
    this.observe();
  }

  private watch(): void {
    this.zone.runOutsideAngular(() => {
      this.observer = new IntersectionObserver((entries) => {
        const { rows, loading, ended, failed } = this.list();
        if (!entries.at(-1)!.isIntersecting || !rows.length || loading || ended || failed) return;
        this.zone.run(() => this.next.emit());
      });
      this.observe();
    });
  }

  private observe(): void {
    const reach = this.element.querySelector('.reach');
    if (!reach || !this.observer) return;
    this.observer.unobserve(reach);
    this.observer.observe(reach);
  }
}
