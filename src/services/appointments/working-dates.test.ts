import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { SchedulerControls } from '../../records/content';
import { workingDates } from './working-dates';

beforeEach(() => {
  vi.stubEnv('TZ', 'America/New_York');
  vi.useFakeTimers();
});
afterEach(() => {
  vi.unstubAllEnvs();
  vi.useRealTimers();
});

const everyDay = { mon: true, tue: 'true', wed: '1', thu: 1, fri: true, sat: true, sun: true };

test.each([
  // In the evening it is tomorrow already in Greenwich; on the 8th the clocks go forward.
  ['2026-03-06T23:59', everyDay, ['2026-03-06', '2026-03-07', '2026-03-08', '2026-03-09']],
  // On 1 November a day has 25 hours.
  ['2026-10-31T00:30', everyDay, ['2026-10-31', '2026-11-01', '2026-11-02', '2026-11-03']],
  ['2026-12-28T08:00', { mon: 'true' }, ['2026-12-28', '2027-01-04', '2027-01-11', '2027-01-18']],
  ['2026-03-04T08:00', { sat: true, sun: true }, ['2026-03-07', '2026-03-08', '2026-03-14', '2026-03-15']],
  ['2026-03-04T08:00', { mon: 'false', tue: 'TRUE', wed: false, thu: '0' }, []],
])('at %s, working on %o: %o', (now, daysAvailable, dates) => {
  vi.setSystemTime(new Date(now));
  expect(workingDates({ daysAvailable } as SchedulerControls, 4)).toEqual(dates);
});
