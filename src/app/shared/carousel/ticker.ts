import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, contentChild, input, TemplateRef } from '@angular/core';
import { turns } from '../turns';

/**
 * One line at a time; the next one comes up from below every two seconds. Its height is the line's. Lines that aren't
 * mere text are drawn by the template in it.
 */
@Component({
  selector: 'app-ticker',
  imports: [NgTemplateOutlet],
  template: `
    @let count = lines().length;
    @for (line of lines(); track $index) {
      <span
        class="ellipsis"
        [class.gone]="count > 1 && $index === (at() + count - 1) % count"
        [class.shown]="$index === at()"
      >
        @if (drawing(); as drawing) {
          <ng-container [ngTemplateOutlet]="drawing" [ngTemplateOutletContext]="{ $implicit: line }" />
        } @else {
          {{ line }}
        }
      </span>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      overflow: hidden;
    }
    // An empty line, as high as the others.
    :host::before {
      content: '\\200b';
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
export class Ticker<Line = string> {
  readonly lines = input.required<Line[]>();
  protected readonly drawing = contentChild<TemplateRef<{ $implicit: Line }>>(TemplateRef);
  private readonly turn = turns(() => 2000);
  protected readonly at = computed(() => this.turn() % this.lines().length);
  /** The line that is seen now. */
  readonly shown = computed<Line | undefined>(() => this.lines()[this.at()]);
}
