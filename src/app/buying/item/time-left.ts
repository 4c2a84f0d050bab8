import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { DateDifference } from '../../shared/text/dates';
import { twoDigits } from '../../shared/text/times';

/** A countdown: "2天 03时 04分 05", or with `clock` as a clock shows it, "2天 03 : 04 : 05" without a day that is over. */
@Component({
  selector: 'app-time-left',
  template: `
    @let left = of();
    @if (left.day > 0 || !clock()) {
      <b>{{ left.day }}</b>天
    }
    <b>{{ twoDigits(left.hour) }}</b>{{ clock() ? ' : ' : '时 ' }}<b>{{ twoDigits(left.minute) }}</b
    >{{ clock() ? ' : ' : '分 ' }}<b>{{ twoDigits(left.second) }}</b>
  `,
  styles: `
    :host {
      font-variant-numeric: tabular-nums;
      white-space: nowrap;
    }
    b {
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimeLeft {
  readonly of = input.required<DateDifference>();
  readonly clock = input(false, { transform: booleanAttribute });

  protected readonly twoDigits = twoDigits;
}
