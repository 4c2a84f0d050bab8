/*
 * Draws one publication as a row that is itself a button: its name, a tag if its second type has a
 * name, the date, and the numbers of readers and applicants. The plus sign turns each count into a
 * number first, so a missing count, 0 or "0" hides its part instead of showing a zero. The row
 * handles no tap itself; that is left to whoever places it. Its type "button" keeps it from
 * submitting a form around it.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { InfoItem } from '../../../api/infomanage';
import { getShortDate } from '../text/dates';
import { InfoTypeConversionPipe, ViewNumberConversionPipe } from '../text/pipes';

/** A publication in a list of what one company has published: `<button appBriefRow [info]="info">`. */
@Component({
  selector: 'button[appBriefRow]',
  imports: [InfoTypeConversionPipe, ViewNumberConversionPipe],
  template: `
    @let row = info();
    <b class="ellipsis">{{ row.infoName }}</b>
    @if (row.secondType | infoTypeConversion; as kind) {
      <span class="tag">{{ kind }}</span>
    }
    <small>
      <span>{{ getShortDate(row.passDate) }}发布</span>
      @if (+(row.scanNum ?? 0) > 0) {
        <span>{{ row.scanNum | viewNumberConversion }}次阅读</span>
      }
      @if (+(row.enrollNum ?? 0) > 0) {
        <span>{{ row.enrollNum | viewNumberConversion }}人报名</span>
      }
    </small>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto;
      gap: 0.08rem 0.16rem;
      align-items: center;
      width: 100%;
      padding: 0.2rem var(--edge);
      border-bottom: 1px solid var(--line);
      background: var(--card);
      text-align: left;
    }
    b {
      font-weight: 400;
      line-height: 1.4;
    }
    .tag {
      margin: 0;
    }
    small {
      display: flex;
      grid-column: 1 / 3;
      gap: 0.2rem;
      color: var(--ink-3);
      font-size: var(--text-note);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { type: 'button' },
})
export class BriefRow {
  readonly info = input.required<InfoItem>();
  /**
   * A template reaches only members of its class, so the imported function is handed on here.
   */
  protected readonly getShortDate = getShortDate;
}
