import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { PricedPicture } from '../../shared/goods/priced-picture';
import type { HomeTheme } from './theme-list';

/** A theme: its banner, and a row of its goods that the banner points to. */
@Component({
  selector: 'app-theme-card',
  imports: [PricedPicture, ResizeImgFullDirective],
  templateUrl: './theme-card.html',
  styleUrl: './theme-card.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThemeCard {
  readonly theme = input.required<HomeTheme>();
  readonly openTheme = output<string>();
  readonly openItem = output<string>();
}
