import { Component, input, model } from '@angular/core';

/** Two views of a page, in the place of its title: `<app-title-tabs slot="title" [tabs]="tabs" [(chosen)]="tab" />` */
@Component({
  selector: 'app-title-tabs',
  template: `
    @for (tab of tabs(); track tab.value) {
      <button type="button" [class.on]="tab.value === chosen()" (click)="chosen.set(tab.value)">{{ tab.text }}</button>
    }
  `,
  styles: `
    // The toolkit lets taps through its titles.
    :host {
      display: flex;
      gap: 0.4rem;
      justify-content: center;
      pointer-events: auto;
    }
    button {
      position: relative;
      min-width: 0.8rem;
      height: 0.88rem;
      color: var(--ink-3);
      font-size: 0.3rem;
      font-weight: 400;
    }
    .on {
      color: var(--ink);
      font-size: 0.34rem;
      font-weight: 600;
    }
    .on::after {
      position: absolute;
      right: 25%;
      bottom: 0.08rem;
      left: 25%;
      height: 0.06rem;
      border-radius: 0.03rem;
      background: var(--accent);
      content: '';
    }
  `,
})
export class TitleTabs<Value extends string> {
  readonly tabs = input.required<readonly { text: string; value: Value }[]>();
  readonly chosen = model.required<Value>();
}
