import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { OfferFacility, OpenDays } from '../../records/content';
import { preferredDates } from './preferred-dates';

beforeEach(() => {
  vi.stubEnv('TZ', 'America/New_York');
  vi.useFakeTimers();
});
afterEach(() => {
  vi.unstubAllEnvs();
  vi.useRealTimers();
});

const everyDay: OpenDays = { mon: true, tue: 'true', wed: '1', thu: true, fri: true, sat: true, sun: true };
const always = { starts: '2020-01-01', expires: '2099-12-31', daysAvailable: everyDay, maxRequestDaysAhead: '3' };

test.each([
  // In the evening it is tomorrow already in Greenwich; on the 8th the clocks go forward.
  ['2026-03-06T22:00', {}, ['2026-03-06', '2026-03-07', '2026-03-08']],
  ['2026-03-07T02:30', {}, ['2026-03-07', '2026-03-08', '2026-03-09']],
  // On 1 November a day has 25 hours.
  ['2026-10-31T23:30', {}, ['2026-10-31', '2026-11-01', '2026-11-02']],
  ['2026-03-04T22:00', { starts: '2026-03-05', expires: '2026-03-06' }, ['2026-03-05']],
  ['2026-03-04T00:30', { starts: '2026-03-04', expires: '2026-03-05' }, ['2026-03-04']],
  ['2026-03-04T08:00', { expires: '2026-03-04' }, []],
  ['2026-03-04T08:00', { expires: undefined }, []],
  ['2026-03-04T08:00', { expires: 'soon' }, []],
  // A Wednesday. All days count, also those on which there is nothing.
  [
    '2026-03-04T08:00',
    { daysAvailable: { mon: 'true', wed: 'false' }, maxRequestDaysAhead: 15 },
    ['2026-03-09', '2026-03-16'],
  ],
  ['2026-03-04T08:00', { daysAvailable: undefined }, []],
  ['2026-03-04T08:00', { maxRequestDaysAhead: 'a week' }, []],
])('at %s with %o: %o', (now, changes, dates) => {
  vi.setSystemTime(new Date(now));
  const { starts, expires, ...controls } = { ...always, ...changes };
  expect(preferredDates({ starts, expires, controls } as OfferFacility)).toEqual(dates);
});
