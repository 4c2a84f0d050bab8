/*
 * Shows a side panel with one button for each kind and shares its state with the parent through
 * two-way models. A tap writes the code into secondType at once and clearing sets it to undefined,
 * while done only reports that the reader has finished, so the parent decides when to load.
 */
import { Component, model, output } from '@angular/core';
import { InfoSecondType } from '../../../../api/infomanage';
import { SidePanel } from '../../../shared/side-panel/side-panel';
import { infoKindLabel } from '../../../shared/text/labels';

/** The kinds by which the feed can be narrowed. */
const KINDS = [
  InfoSecondType.ORDER_FAIR,
  InfoSecondType.EXHIBITION,
  InfoSecondType.FORUM,
  InfoSecondType.TRAINING,
  InfoSecondType.OTHER_ACTIVITY,
  InfoSecondType.TRADE_BULLETIN,
  InfoSecondType.PLATFORM_NEWS,
  InfoSecondType.INDUSTRY_NEWS,
  InfoSecondType.FESTIVAL,
  InfoSecondType.OUTFITS,
  InfoSecondType.SALES_SKILLS,
];

/** Lets the reader choose one kind of publication. */
@Component({
  selector: 'app-kind-filter',
  imports: [SidePanel],
  template: `
    <app-side-panel [(isOpen)]="isOpen" (clear)="secondType.set(undefined)" (done)="done.emit()">
      <h2>类型</h2>
      <div class="bands">
        @for (kind of secondTypeAllList; track kind.code) {
          <button type="button" [class.on]="kind.code === secondType()" (click)="secondType.set(kind.code)">
            {{ kind.label }}
          </button>
        }
      </div>
    </app-side-panel>
  `,
  styleUrl: '../../../shared/side-panel/choices.scss',
})
export class KindFilter {
  readonly isOpen = model(false);
  /** The chosen kind. It narrows the feed after "完成". */
  readonly secondType = model<number>();
  readonly done = output<void>();

  /**
   * The buttons stand in the order of KINDS. The template tracks them by code, so a code may stand
   * there only once.
   */
  protected readonly secondTypeAllList = KINDS.map((code) => ({ code, label: infoKindLabel(code) }));
}
