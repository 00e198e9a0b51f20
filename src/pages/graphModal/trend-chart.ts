import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { Trend, TrendPoint } from './trend';

/** The first and the last point stand this far inside, as a part of the width. */
const MARGIN = 0.06;

/** Values over time, with the normal range as a band behind them. Time runs from left to right in every language. */
@Component({
  selector: 'trend-chart',
  templateUrl: 'trend-chart.html',
  styleUrl: 'trend-chart.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { dir: 'ltr', '[style.padding-left.rem]': 'roomForBounds()' },
})
export class TrendChart {
  readonly trend = input.required<Trend>();

  /** Places are parts of the width and of the height, so that the chart fits any screen. */
  protected readonly points = computed(() => {
    const { points } = this.trend();
    const times = points.map(({ moment }) => moment.valueOf());
    const [start, end] = [times[0], times.at(-1)!];
    const placed = points.map(({ value, text, moment, date }) => ({
      x: end > start ? MARGIN + ((1 - 2 * MARGIN) * (moment.valueOf() - start)) / (end - start) : 0.5,
      y: this.height(value),
      text,
      date,
      hasDate: false,
      hasValue: false,
    }));
    // The latest value always has its label, earlier ones where there is room.
    const room = roomForLabel(points);
    let next = Infinity;
    for (const point of placed.toReversed()) {
      point.hasDate = point.hasValue = next - point.x >= room;
      if (point.hasDate) next = point.x;
    }
    // Everybody looks for the highest and the lowest, which may also stand above or below another value.
    const byHeight = placed.toSorted((one, other) => one.y - other.y);
    for (const point of [byHeight[0], byHeight.at(-1)!]) {
      const isNear = ({ x, y }: typeof point) => Math.abs(x - point.x) < room && Math.abs(y - point.y) < 0.1;
      point.hasValue ||= !placed.some((other) => other.hasValue && isNear(other));
    }
    return placed;
  });

  protected readonly band = computed(() => {
    const { low, high, min, max } = this.trend();
    if (low === undefined && high === undefined) return undefined;
    return { top: this.height(high ?? max), bottom: this.height(low ?? min), low, high };
  });

  /** Beside the chart, for the longer one. */
  protected readonly roomForBounds = computed(() => {
    const { low = '', high = '' } = this.trend();
    return 0.75 + 0.45 * Math.max(3, String(low).length, String(high).length);
  });

  protected readonly spoken = computed(() => {
    const values = this.points().map(({ text, date }) => `${date}: ${text}`);
    return values.join('; ');
  });

  protected readonly percent = (part: number) => `${(part * 100).toFixed(2)}%`;

  private height(value: number) {
    const { min, max } = this.trend();
    return max > min ? (max - value) / (max - min) : 0.5;
  }
}

/** As a part of the width: a rotated date, or the longest value. */
function roomForLabel(points: TrendPoint[]): number {
  const textSize = parseFloat(getComputedStyle(document.documentElement).fontSize);
  const width = Math.min(innerWidth, 600) - 48 - 3 * textSize;
  const digits = Math.max(0, ...points.map(({ text }) => text.length));
  return (textSize * Math.max(1.2, 0.45 * digits)) / width;
}
