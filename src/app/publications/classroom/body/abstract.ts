import { Component } from '@angular/core';

/** The sentence about an album: `<app-abstract>…</app-abstract>` */
@Component({
  selector: 'app-abstract',
  template: '<span class="two-lines"><ng-content /></span>',
  styles: `
    :host {
      display: block;
      padding: 0.16rem 0.2rem;
      border-radius: 0.08rem;
      color: var(--ink-2);
      background: var(--ground);
      font-size: var(--text-note);
      line-height: 0.38rem;
      overflow-wrap: anywhere;
    }
  `,
})
export class Abstract {}
