import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { turns } from '../../shared/carousel/turns';

/** One line of text at a time; the next one comes up from below every two seconds. Its height is the line's. */
@Component({
  selector: 'app-ticker',
  template: `
    @let count = lines().length;
    @for (line of lines(); track $index) {
      <span
        class="ellipsis"
        [class.gone]="count > 1 && $index === (turn() + count - 1) % count"
        [class.shown]="$index === turn() % count"
        >{{ line }}</span
      >
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      overflow: hidden;
      height: 1lh;
    }
    span {
      position: absolute;
      inset: 0;
      transform: translateY(100%);
      visibility: hidden;
    }
    .shown {
      transform: none;
      transition: transform 0.3s;
      visibility: visible;
    }
    .gone {
      transform: translateY(-100%);
      transition:
        transform 0.3s,
        visibility 0s 0.3s;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Ticker {
  readonly lines = input.required<string[]>();
  protected readonly turn = turns(() => 2000);
}
