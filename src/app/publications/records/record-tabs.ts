/*
 * Draws a button for each tab and reports the type of a tapped one. It keeps no choice itself: the
 * mark moves only once the parent passes a new `chosen`.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/** Lists to choose from: in the title bar or, `wide`, below it. */
@Component({
  selector: 'app-record-tabs',
  template: `
    <div class="chips" [class.wide]="wide()" role="tablist">
      @for (tab of tabs(); track tab.type) {
        @let isOpen = tab.type === chosen();
        <button
          type="button"
          role="tab"
          [attr.aria-selected]="isOpen"
          [class.on]="isOpen"
          (click)="choose.emit(tab.type)"
        >
          {{ tab.text }}
        </button>
      }
    </div>
  `,
  styles: `
    .wide {
      justify-content: space-around;
      border-bottom: 1px solid var(--line);
      background: var(--card);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecordTabs<Type> {
  /**
   * `type` is both the tracking key and what `===` compares with `chosen`, so it has to be unique
   * in the list.
   */
  readonly tabs = input.required<{ type: Type; text: string }[]>();
  readonly chosen = input.required<Type>();
  readonly wide = input(false, { transform: booleanAttribute });
  /**
   * Emits for the open tab too.
   */
  readonly choose = output<Type>();
}
