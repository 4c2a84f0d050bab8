import { Component, ElementRef, inject, input, output } from '@angular/core';
import type { ThemeStyle } from '../../../api/product';
import { isSet } from '../../core/flags';
import { ListEnd } from '../../shared/lists/list-end';
import { ThemeCard } from './theme-card';
import type { ThemeList } from './theme-list';

/** Themes under a bar that stays at the top of the page: buttons for the styles, and for the chosen one's second styles. */
@Component({
  selector: 'app-themes-by-style',
  imports: [ListEnd, ThemeCard],
  templateUrl: './themes-by-style.html',
  styleUrl: './themes-by-style.scss',
})
export class ThemesByStyle {
  readonly list = input.required<ThemeList>();
  /** Without styles there are no buttons for them. */
  readonly styles = input<ThemeStyle[]>([]);
  /** Code of the chosen style; "-1" for all. */
  readonly chosenStyle = input('-1');
  readonly secondStyles = input<string[]>([]);
  readonly secondStyle = input<string | null>(null);

  readonly pickStyle = output<ThemeStyle | undefined>();
  readonly pickSecondStyle = output<string>();
  readonly openTheme = output<string>();
  readonly openItem = output<string>();
  /** Time for the next page, or for the failed one again. */
  readonly next = output<void>();

  protected readonly isSet = isSet;
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  /** Brings the tapped button between its neighbours, and who is deep in the list back to its first theme. */
  protected follow({ currentTarget }: Event): void {
    const button = currentTarget as HTMLElement;
    const strip = button.parentElement!;
    strip.scrollTo({ left: button.offsetLeft - (strip.clientWidth - button.offsetWidth) / 2, behavior: 'smooth' });

    const bar = this.element.querySelector('.bar')!;
    const isStuck = bar.getBoundingClientRect().top > this.element.getBoundingClientRect().top + 1;
    if (isStuck) this.element.scrollIntoView({ behavior: 'smooth' });
  }
}
