import { Component, signal } from '@angular/core';
import { ChoiceSheet } from '../shared/forms/choice-sheet';

/** Names to choose from a sheet. Whoever leaves it by "取消" finds his marks there the next time. */
@Component({
  selector: 'app-names-sheet',
  imports: [ChoiceSheet],
  template: `
    <app-choice-sheet [(isOpen)]="isOpen" (confirm)="confirm()" (closed)="answer(undefined)">
      <ng-template>
        <div class="choice-grid">
          @for (name of names(); track name) {
            <button
              type="button"
              [class.on]="marked.has(name)"
              [attr.aria-pressed]="marked.has(name)"
              (click)="toggle(name)"
            >
              {{ name }}
            </button>
          }
        </div>
      </ng-template>
    </app-choice-sheet>
  `,
  styles: `
    .choice-grid {
      padding-block: var(--edge);
    }
  `,
})
export class NamesSheet {
  protected readonly isOpen = signal(false);
  protected readonly names = signal<string[]>([]);
  protected readonly marked = new Set<string>();
  protected answer: (names: string | undefined) => void = () => undefined;

  /** The chosen names in the order of the sheet, joined by ","; nothing for "取消". Marks those that are `chosen`. */
  choose(names: string[], chosen: string[]): Promise<string | undefined> {
    this.names.set(names);
    for (const name of chosen) this.marked.add(name);
    this.isOpen.set(true);
    return new Promise((resolve) => (this.answer = resolve));
  }

  protected toggle(name: string): void {
    if (!this.marked.delete(name)) this.marked.add(name);
  }

  protected confirm(): void {
    this.answer(
      this.names()
        .filter((name) => this.marked.has(name))
        .join(','),
    );
  }
}
