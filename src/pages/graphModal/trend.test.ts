import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import type { LabHistoryPoint } from '../../records/report';
import { trendOf } from './trend';

const at = (date: string, value: number | string): LabHistoryPoint => ({ 'Event Date': date, Result_num: value });

// West of the hospital, whose clock the dates have.
beforeAll(() => void vi.stubEnv('TZ', 'America/New_York'));
afterAll(() => void vi.unstubAllEnvs());

test('earlier values and the report’s own stand at their times, with room around them and the range', () => {
  const history = [
    at('2018-01-09T08:00+04:00', '6'),
    at('2017-06-01T10:30', 5),
    at('soon', 9),
    at('2017-07-01', 'none'),
  ];
  const event = { Result_num: '4.0', Range: '3.5-5.5', 'Event History': history };
  const { points, low, high, min, max } = trendOf(event, '2018-03-05T14:27');
  expect(points.map(({ text, moment, date }) => [text, moment, date])).toEqual([
    ['5', new Date(2017, 5, 1, 10, 30), '1 Jun 17 10:30'],
    ['6', new Date('2018-01-09T04:00Z'), '8 Jan 18 23:00'],
    ['4.0', new Date(2018, 2, 5, 14, 27), '5 Mar 18 14:27'],
  ]);
  expect({ low, high }).toEqual({ low: 3.5, high: 5.5 });
  expect(min).toBeCloseTo(2.8);
  expect(max).toBeCloseTo(7.2);
});

test('no result is left out: limits stand on the chart, words and unreadable days beside it', () => {
  const history = [at('2017-06-01', '250,000'), at('2017-07-01', 'Clotted'), at('soon', 9)];
  const event = { Result_num: '<150,000', Range: '150,000-400,000', 'Event History': history };
  const { points, others } = trendOf(event, '2018-03-05');
  expect(points.map(({ text, value }) => [text, value])).toEqual([
    ['250,000', 250_000],
    ['<150,000', 150_000],
  ]);
  expect(others).toMatchObject([
    { text: '9', date: 'soon' },
    { text: 'Clotted', date: '1 Jul 17 00:00' },
  ]);
});

test.each([
  ['0,27-4,20', 1.23, 4.2],
  ['800-1,200', 1230, 1200],
  ['1,50,000-4,50,000', 1230, 450_000],
])('beside the range %s, "1,230" stands at %d', (Range, value, high) =>
  expect(trendOf({ Result_num: '1,230', Range }, '2018-03-05')).toMatchObject({
    points: [{ text: '1,230', value }],
    high,
  }),
);

test.each<[string | undefined, object]>([
  ['-2.0-3.0', { low: -2, high: 3, min: -6 }],
  ['-3.0--1.0', { low: -3, high: -1, max: -0.8 }],
  ['<5.0', { low: undefined, high: 5, max: 6 }],
  ['>60', { low: 60, high: undefined, max: 72 }],
  ['-', { low: undefined, high: undefined, min: -6, max: -4 }],
  [undefined, { low: undefined, high: undefined }],
])('a value of -5 with the range %s', (Range, expected) => {
  const trend = trendOf({ Result_num: -5, Range, 'Event History': null as never }, '2018-03-05');
  expect(trend).toMatchObject(expected);
  expect(trend.points).toHaveLength(1);
});
