import { Component, model, output } from '@angular/core';
import { PhoneBackDirective } from '../phone-back.directive';

/** Slides over the page from the right, with what a list is chosen by. It closes by a tap beside it. */
@Component({
  selector: 'app-side-panel',
  imports: [PhoneBackDirective],
  template: `
    @if (isOpen()) {
      <button
        type="button"
        class="mask over-page"
        animate.leave="leaving"
        aria-label="关闭"
        (click)="close()"
        (phoneBack)="close()"
      ></button>
    }
    <aside [inert]="!isOpen()">
      <div class="choices"><ng-content /></div>
      <footer>
        <button type="button" (click)="clear.emit()">重置</button>
        <button type="button" class="done" (click)="done.emit()">完成</button>
      </footer>
    </aside>
  `,
  styleUrl: './side-panel.scss',
  host: { '[class.open]': 'isOpen()' },
})
export class SidePanel {
  readonly isOpen = model.required<boolean>();
  readonly clear = output<void>();
  readonly done = output<void>();

  protected close(): void {
    this.isOpen.set(false);
  }
}
