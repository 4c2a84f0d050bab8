/*
 * Shows a titled row of theme pictures and hands the tapped theme to the parent, which decides
 * where it leads. Each button starts at 46% and may grow but not shrink: one fills the row, two
 * share it, and three need 138% and so scroll.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { ThemeLink } from '../../../api/product';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';

/** Themes by their pictures: one as wide as the card, two beside each other, more in a row that moves sideways. */
@Component({
  selector: 'app-theme-banners',
  imports: [ResizeImgFullDirective],
  template: `
    <h2>{{ title() }}</h2>
    <div class="banners">
      @for (theme of themes(); track theme.themeId) {
        <button type="button" [attr.aria-label]="title() + ($index + 1)" (click)="opened.emit(theme)">
          <img [resizeImgFull]="theme.themeBanner" alt="" />
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
    h2 {
      padding-bottom: 0.16rem;
      font-weight: 600;
    }
    .banners {
      display: flex;
      gap: var(--gap);
      overflow-x: auto;
      margin: 0 -0.2rem;
      padding: 0 0.2rem;
      scrollbar-width: none;
    }
    button {
      flex: 1 0 46%;
      aspect-ratio: 750 / 320;
      border-radius: 0.08rem;
    }
  `,
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThemeBanners {
  readonly title = input.required<string>();
  /**
   * The themeId tracks each button, so ids should be unique within the list. The pictures have no
   * alt text; title and position, counted from 1, name the buttons instead.
   */
  readonly themes = input.required<ThemeLink[]>();
  readonly opened = output<ThemeLink>();
}
