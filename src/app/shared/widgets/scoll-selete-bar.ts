import { Component, ElementRef, inject, input, model, NgModule, output } from '@angular/core';

/** Classes to choose a list by, in a line that scrolls sideways and keeps the neighbours of the chosen one in view. */
@Component({
  selector: 'scoll-selete-bar',
  template: `
    <div class="chips">
      @for (text of typeList(); track $index) {
        <button type="button" [class.on]="text === activeText()" (click)="choose($index)">{{ text }}</button>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      background: var(--card);
    }
  `,
})
export class ScollSeleteBarComponent {
  readonly typeList = input<string[]>([]);
  /** The text of the chosen class; follows the taps. */
  readonly activeText = model('');
  /** The selector of the page around it. The bar knows its own buttons and gets by without. */
  readonly pageDom = input<string>();
  readonly getType = output<string>();

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  protected choose(index: number): void {
    this.activeText.set(this.typeList()[index]);
    this.getType.emit(this.activeText());
    const bar = this.element.firstElementChild!;
    bar.scrollBy({ left: distanceToShow(bar, index), behavior: 'smooth' });
  }
}

/** How far the bar has to move until the button at `index` is in view, with the one before it or the two after it. */
function distanceToShow(bar: Element, index: number): number {
  const frame = bar.getBoundingClientRect();
  const buttons = [...bar.children].map((button) => button.getBoundingClientRect());
  const chosen = buttons[index];
  if (chosen.left < frame.left) return index ? buttons[index - 1].left - frame.left : -bar.scrollLeft;
  const hidden = buttons[Math.min(index + 2, buttons.length - 1)].right - frame.right;
  return Math.max(0, Math.min(hidden, chosen.left - frame.left));
}

@NgModule({ imports: [ScollSeleteBarComponent], exports: [ScollSeleteBarComponent] })
export class ScollSeleteBarModule {}
