import type { LabEvent } from '../../records/report';
import { dateText, localDate } from '../../values/dates';
import { decimalPoints, rangeBounds, resultNumber, resultText } from '../../values/lab-values';
import { tidyList } from '../../values/tidy-list';

export interface TrendPoint {
  value: number;
  /** As the laboratory wrote it. */
  text: string;
  moment: Date;
  /** The hospital's clock, as the report has it. */
  date: string;
}

export interface Trend {
  /** The oldest first. */
  points: TrendPoint[];
  /** Results that have no place on the chart: "Positive", or a day that can't be read. */
  others: { text: string; date: string }[];
  /** The normal range; a bound is missing where the range is open. */
  low?: number;
  high?: number;
  /** What the value axis covers. */
  min: number;
  max: number;
}

const dateAndTime = dateText('D MMM YY HH:mm');

/** The earlier results and the report's own, which belongs to the date of the report. None is left out. */
export function trendOf(event: LabEvent, date: string | undefined): Trend {
  const all = [...tidyList(event['Event History']), { 'Event Date': date, Result_num: event.Result_num }];
  const pointed = decimalPoints([event.Range, ...all.map(({ Result_num: result }) => result)]);
  const results = all
    .map(({ 'Event Date': written, Result_num: result }) => ({
      value: resultNumber(pointed(result)),
      text: resultText(result),
      moment: localDate(written)?.toDate(),
      date: dateAndTime(written),
    }))
    .filter(({ text }) => text)
    .sort((one, other) => Number(one.moment ?? 0) - Number(other.moment ?? 0));
  const isPoint = (result: Partial<TrendPoint>): result is TrendPoint => !!result.moment && result.value !== undefined;
  const points = results.filter(isPoint);
  const others = results.filter((result) => !isPoint(result));
  const { low, high } = rangeBounds(pointed(event.Range));
  const shown = [...points.map(({ value }) => value), low, high].filter((value) => value !== undefined);
  const [smallest, largest] = [Math.min(...shown), Math.max(...shown)];
  return { points, others, low, high, min: smallest - Math.abs(smallest) / 5, max: largest + Math.abs(largest) / 5 };
}
