/*
 * Draws a button for each given tab and marks the one whose value is chosen. A tap writes that
 * tab's value into the two-way `chosen`, so the page around it holds the choice and switches its
 * view.
 */
import { Component, input, model } from '@angular/core';

/** Two views of a page, in the place of its title: `<app-title-tabs slot="title" [tabs]="tabs" [(chosen)]="tab" />` */
@Component({
  selector: 'app-title-tabs',
  template: `
    <div class="chips">
      @for (tab of tabs(); track tab.value) {
        <button type="button" [class.on]="tab.value === chosen()" (click)="chosen.set(tab.value)">
          {{ tab.text }}
        </button>
      }
    </div>
  `,
  styles: `
    // The toolkit lets taps through its titles.
    .chips {
      justify-content: center;
      pointer-events: auto;
      font-size: 0.32rem;
      font-weight: 400;
    }
  `,
})
export class TitleTabs<Value extends string> {
  /**
   * Values must differ, as they both track the buttons and decide which is marked.
   */
  readonly tabs = input.required<readonly { text: string; value: Value }[]>();
  readonly chosen = model.required<Value>();
}
