import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { Option } from '../../core/constants';

/** Tabs that are known by their texts. */
export const tabsOf = <Text extends string>(...texts: Text[]): Option<Text>[] =>
  texts.map((text) => ({ text, value: text }));

/**
 * Views to choose from, in a title bar or, `wide`, in a line of their own:
 * `<app-tabs wide [tabs]="tabs" [chosen]="tab()" (choose)="tab.set($event)" />`
 */
@Component({
  selector: 'app-tabs',
  template: `
    @for (tab of tabs(); track tab.value) {
      @let isOpen = tab.value === chosen();
      <button
        type="button"
        role="tab"
        [class.on]="isOpen"
        [attr.aria-selected]="isOpen"
        (click)="choose.emit(tab.value)"
      >
        {{ tab.text }}
      </button>
    }
  `,
  styles: `
    :host(.wide) {
      justify-content: space-around;
      border-bottom: 1px solid var(--line);
      background: var(--card);
    }
    // In the place of a title.
    :host([slot]) {
      font-size: var(--text-title);
      font-weight: 400;
    }
    // The toolkit lets taps through its titles.
    :host([slot='title']) {
      justify-content: center;
      pointer-events: auto;
    }
  `,
  host: { class: 'chips', role: 'tablist', '[class.wide]': 'wide()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Tabs<Value> {
  readonly tabs = input.required<readonly Option<Value>[]>();
  readonly chosen = input.required<Value>();
  readonly wide = input(false, { transform: booleanAttribute });
  /** Each tap tells, also one on the view that is open. */
  readonly choose = output<Value>();
}
