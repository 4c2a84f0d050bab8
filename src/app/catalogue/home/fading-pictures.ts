/*
 * Stacks the pictures in one grid cell and marks one as shown, moving on with each turn. The new
 * one fades in on top for 0.5 s; the old one stays opaque for that time, so the background doesn't
 * shine through.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { turns } from '../../shared/turns';

/** Stored pictures in one place, each fading into the next. A picture is fetched one turn before it shows. */
@Component({
  selector: 'app-fading-pictures',
  imports: [ResizeImgFullDirective],
  template: `
    @for (path of known(); track $index) {
      <img [resizeImgFull]="path" [class.shown]="$index === turn() % paths().length" alt="" />
    }
  `,
  styles: `
    :host {
      display: grid;
      overflow: hidden;
    }
    img {
      grid-area: 1 / 1;
      width: 100%;
      height: 100%;
      opacity: 0;
      transition: opacity 0s 0.5s;
    }
    // Over the last one, which goes when it is covered.
    .shown {
      z-index: 1;
      opacity: 1;
      transition: opacity 0.5s;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FadingPictures {
  readonly paths = input.required<string[]>();
  protected readonly turn = turns(() => 1500);
  /**
   * Turn 0 gives the first two paths, and the list grows until it holds all. The template's
   * remainder then starts over: with 3 paths, turn 4 shows index 1.
   */
  protected readonly known = computed(() => this.paths().slice(0, this.turn() + 2));
}
