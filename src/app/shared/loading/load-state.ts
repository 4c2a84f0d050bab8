import { booleanAttribute, Component, input } from '@angular/core';
import { NO_PICTURE } from '../media/no-picture';
import { NoMsgModule } from '../widgets/no-msg';
import type { Loaded } from './loaded';

/**
 * Stands on a page until its record is there: grey shapes, or why it can't be had and the way to try again. Shows
 * nothing from then on.
 * `<app-load-state [of]="item" />`
 * The page's styles may give the height of what comes first there as `--awaited-picture`.
 */
@Component({
  selector: 'app-load-state',
  imports: [NoMsgModule],
  template: `
    @if (of().value() === undefined) {
      @if (of().loading()) {
        <div [class]="'awaited as-' + shape()" aria-label="正在加载">
          @if (shape() === 'goods') {
            <img [src]="picture" alt="" />
          }
          @for (line of lines[shape()]; track line) {
            <b></b>
          }
        </div>
      } @else if (of().failure(); as failure) {
        <app-no-msg>
          @if (failure.data.errorMessage && !wordless()) {
            <p>{{ failure.data.errorMessage }}</p>
          }
          <button type="button" class="button" (click)="of().reload()">加载失败，点击重试</button>
        </app-no-msg>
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
    .as-form b {
      width: auto;
      height: 0.96rem;
      margin: 0;
      border-bottom: 1px solid var(--line);
      border-radius: 0;
      background:
        linear-gradient(var(--line) 0 0) var(--edge) / 1.2rem 0.28rem no-repeat,
        linear-gradient(var(--line) 0 0) 2.14rem / 40% 0.28rem no-repeat,
        var(--card);
    }
    .as-text {
      padding-bottom: var(--edge);
      background: var(--card);
    }
    .as-text b {
      width: auto;
    }
    .as-text b:nth-child(3n) {
      width: 50%;
    }
    p {
      margin-bottom: 0.16rem;
    }
    @keyframes await {
      to {
        opacity: 0.55;
      }
    }
  `,
})
export class LoadState {
  protected readonly picture = NO_PICTURE;
  protected readonly lines = { goods: [1, 2, 3], form: [1, 2, 3, 4, 5, 6, 7], text: [1, 2, 3, 4, 5, 6] };
  /** What the page will show. */
  readonly shape = input<'goods' | 'form' | 'text'>('goods');
  readonly of = input.required<Loaded<unknown>>();
  /** The platform's words aren't for those who read the page. */
  readonly wordless = input(false, { transform: booleanAttribute });
}
