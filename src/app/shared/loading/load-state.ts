import { Component, input } from '@angular/core';
import { NO_PICTURE } from '../media/no-picture';
import type { Loaded } from './loaded';

/**
 * Stands on a page until its record is there: grey shapes, or why it can't be had and the way to try again. Shows
 * nothing from then on.
 * `<app-load-state [of]="item" />`
 * The page's styles may give the height of what comes first there as `--awaited-picture`.
 */
@Component({
  selector: 'app-load-state',
  template: `
    @if (of().value() === undefined) {
      @if (of().loading()) {
        <div class="awaited" aria-label="正在加载"><img [src]="picture" alt="" /><b></b><b></b><b></b></div>
      } @else if (of().failure(); as failure) {
        <button type="button" class="again" (click)="of().reload()">
          {{ failure.data.errorMessage || '加载失败，点击重试' }}
        </button>
      }
    }
  `,
  styles: `
    .awaited {
      animation: await 1.2s ease-in-out infinite alternate;
    }
    img {
      width: 100%;
      height: var(--awaited-picture, 5rem);
    }
    b {
      display: block;
      width: 60%;
      height: 0.32rem;
      margin: var(--edge) var(--edge) 0;
      border-radius: 0.06rem;
      background: var(--line);
    }
    @keyframes await {
      to {
        opacity: 0.55;
      }
    }
    .again {
      display: block;
      width: 100%;
      min-height: 40vh;
      color: var(--ink-3);
    }
  `,
})
export class LoadState {
  protected readonly picture = NO_PICTURE;
  readonly of = input.required<Loaded<unknown>>();
}
