import {
  booleanAttribute,
  Component,
  computed,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  NgZone,
  signal,
  viewChild,
} from '@angular/core';
import type { Loaded } from '../../shared/loading/loaded';
import { dayLabel } from '../calendar';

/** What happened on each of the last seven days, oldest first. */
export interface DaySeries {
  name: string;
  values: number[];
}

/** Puts the rows' values on their days; of two rows for one day the later one counts. Others are left out. */
export function byDay<Row extends { createDate: string }>(
  labels: string[],
  rows: Row[],
  valueOf: (row: Row) => number,
): number[] {
  const values = new Map(rows.map((row) => [dayLabel(row.createDate), Number(valueOf(row)) || 0]));
  return labels.map((label) => values.get(label) ?? 0);
}

/** A chart of the last seven days, which says so when nothing happened in them. */
@Component({
  selector: 'app-seven-days',
  template: `
    <div class="plot"><canvas #canvas role="img" [attr.aria-label]="text()"></canvas></div>
    @if (isIdle()) {
      <p class="over">最近七天暂无数据<br />继续努力哦</p>
    } @else if (of().failure() || isMissing()) {
      <button type="button" class="over" (click)="tryAgain()">加载失败，点击重试</button>
    }
  `,
  styleUrl: './seven-days.scss',
})
export class SevenDays {
  readonly of = input.required<Loaded<DaySeries>>();
  readonly labels = input.required<string[]>();
  readonly legend = input(false, { transform: booleanAttribute });

  private readonly zone = inject(NgZone);
  private readonly place = inject(DestroyRef);
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  private chart?: { destroy(): void };

  /** What draws the chart hasn't arrived. */
  protected readonly isMissing = signal(false);
  protected readonly isIdle = computed(() =>
    this.of()
      .value()
      ?.values.every((value) => value === 0),
  );
  protected readonly text = computed(() => {
    const series = this.of().value();
    return series && `${series.name}：${this.labels().map((label, day) => `${label} ${series.values[day]}`)}`;
  });

  constructor() {
    effect(() => void this.draw(this.of().value()));
    this.place.onDestroy(() => this.chart?.destroy());
  }

  protected tryAgain(): void {
    if (this.isMissing()) void this.draw(this.of().value());
    else void this.of().reload();
  }

  private async draw(series: DaySeries | undefined): Promise<void> {
    const { labels, legend, canvas } = { labels: this.labels(), legend: this.legend(), canvas: this.canvas() };
    const bars = series && (await import('./bars').catch(() => undefined));
    this.isMissing.set(!!series && !bars);
    if (this.place.destroyed || series !== this.of().value()) return;
    this.chart?.destroy();
    this.chart =
      bars &&
      this.zone.runOutsideAngular(() => bars.drawBars(canvas.nativeElement, { ...series!, labels, hasLegend: legend }));
  }
}
