/*
 * Builds the options for a modal sheet that shows pairs of name and text. The component isn't
 * exported, so other code gets it through `factsSheet`, whose arguments reach the inputs as
 * `componentProps`. A tap beside the sheet doesn't close it; the button and the phone's back key
 * do, both by the same `close`.
 */
import { Component, input } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';
import { modalCloser } from '../../core/modal-closer';
import { PhoneBackDirective } from '../../shared/phone-back.directive';

/**
 * The position decides: the first text goes into the left column or the heading, the second beside
 * or below it.
 */
type Fact = [name: string, text: string];

/** Facts in two columns, or headings with a text below each, in a sheet that "完成" closes. */
@Component({
  selector: 'app-facts-sheet',
  imports: [PhoneBackDirective],
  template: `
    <div (phoneBack)="close()">
      <h3>{{ title() }}</h3>
      <dl [class.explained]="explained()">
        @for (fact of facts(); track $index) {
          <div>
            <dt>{{ fact[0] }}</dt>
            <dd>{{ fact[1] }}</dd>
          </div>
        }
      </dl>
      <footer><button type="button" class="button full" (click)="close()">完成</button></footer>
    </div>
  `,
  styles: `
    h3 {
      min-height: 0.32rem;
      padding: 0.32rem var(--edge) 0.08rem;
      font-size: var(--text-title);
      font-weight: 600;
      text-align: center;
    }
    dl {
      margin: 0;
      padding: 0 var(--edge);
    }
    dl > div {
      display: flex;
      padding: 0.24rem 0;
      border-bottom: 1px solid var(--line);
    }
    dt {
      flex: none;
      width: 1.7rem;
      color: var(--ink-3);
    }
    dd {
      flex: 1;
      min-width: 0;
      margin: 0;
      overflow-wrap: anywhere;
    }
    .explained > div {
      display: block;
      border: 0;
    }
    .explained dt {
      width: auto;
      color: var(--ink);
      font-weight: 600;
    }
    .explained dd {
      padding-top: 0.08rem;
      color: var(--ink-2);
      font-size: 0.26rem;
    }
    footer {
      position: sticky;
      bottom: 0;
      padding: 0.24rem var(--edge) calc(0.24rem + var(--ion-safe-area-bottom, 0px));
      background: var(--card);
    }
  `,
})
class FactsSheet {
  /**
   * The names of these inputs are repeated as keys in `factsSheet`; renaming one means renaming
   * the other, as the two are matched by name when the sheet opens.
   */
  readonly title = input.required<string>();
  readonly facts = input.required<Fact[]>();
  /**
   * Sets the class that turns the two columns into headings with text below, and takes away the
   * lines between the rows.
   */
  readonly explained = input(false);

  protected readonly close = modalCloser();
}

/** For `Dialogs.modal`. */
export const factsSheet = (title: string, facts: Fact[], explained = false): ModalOptions => ({
  component: FactsSheet,
  componentProps: { title, facts, explained },
  cssClass: 'sheet',
  backdropDismiss: false,
});
