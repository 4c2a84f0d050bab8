import { Component, input } from '@angular/core';

/** The code that leads from a poster to what it shows, over a few words. Its place is kept until it is there. */
@Component({
  selector: 'app-poster-code',
  template: `
    @if (code()) {
      <img [src]="code()" alt="二维码" />
    } @else {
      <i></i>
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      flex-direction: column;
      align-items: center;
      color: var(--ink-3);
      font-size: var(--text-tiny);
      white-space: nowrap;
    }
    img,
    i {
      display: block;
      margin-bottom: 0.06rem;
      width: 1.44rem;
      height: 1.44rem;
    }
    i {
      border-radius: 0.08rem;
      background: var(--ground);
    }
  `,
})
export class PosterCode {
  /** A picture's address. */
  readonly code = input('');
}
