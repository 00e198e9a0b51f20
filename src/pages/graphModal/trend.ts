import type { LabEvent } from '../../records/report';
import { localDate } from '../resource/dates';

export interface TrendPoint {
  value: number;
  /** As the laboratory wrote it. */
  text: string;
  date: Date;
}

export interface Trend {
  /** The oldest first. */
  points: TrendPoint[];
  /** The normal range; a bound is missing where the range is open. */
  low?: number;
  high?: number;
  /** What the value axis covers. */
  min: number;
  max: number;
}

/** The earlier values of a result and its own, which belongs to the date of the report. */
export function trendOf(event: LabEvent, date: string | undefined): Trend {
  const history = Array.isArray(event['Event History']) ? event['Event History'] : [];
  const points = [...history, { 'Event Date': date, Result_num: event.Result_num }]
    .flatMap((one) => pointOf(one?.['Event Date'], one?.Result_num) ?? [])
    .sort((one, other) => one.date.valueOf() - other.date.valueOf());
  const { low, high } = rangeOf(event.Range);
  const shown = [...points.map(({ value }) => value), low, high].filter((value) => value !== undefined);
  const [smallest, largest] = [Math.min(...shown), Math.max(...shown)];
  return { points, low, high, min: smallest - Math.abs(smallest) / 5, max: largest + Math.abs(largest) / 5 };
}

function pointOf(dateText: string | undefined, result: LabEvent['Result_num']): TrendPoint | undefined {
  const date = localDate(dateText)?.toDate();
  const text = String(result ?? '');
  const value = parseFloat(text);
  return date && Number.isFinite(value) ? { value, text, date } : undefined;
}

/** "4.0-11.0", also with bounds below zero; "<5.0" and ">60" are open at one end. */
function rangeOf(range: string | undefined): { low?: number; high?: number } {
  const text = String(range ?? '');
  const [, low, high] = /^\s*(-?[\d.]+)\s*-\s*(-?[\d.]+)/.exec(text) ?? [];
  if (low) return { low: parseFloat(low), high: parseFloat(high) };
  const [, sign, bound] = /^\s*([<>])=?\s*(-?[\d.]+)/.exec(text) ?? [];
  if (!sign) return {};
  return sign === '<' ? { high: parseFloat(bound) } : { low: parseFloat(bound) };
}
