import dayjs from 'dayjs';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import type { TimeWindowPolicy } from '../../records/content';
import { isWindowOpen } from './time-window';

beforeAll(() => void vi.stubEnv('TZ', 'America/New_York'));
afterAll(() => vi.unstubAllEnvs());

/** Reads "2 H BEFORE"; an empty text leaves that side open. */
function policy(from: string, until: string) {
  const [minPeriod, minPeriodUnit, minPeriodFactor] = from.split(' ');
  const [maxPeriod, maxPeriodUnit, maxPeriodFactor] = until.split(' ');
  return { minPeriod, minPeriodUnit, minPeriodFactor, maxPeriod, maxPeriodUnit, maxPeriodFactor } as TimeWindowPolicy;
}

const APPOINTMENT = '2026-03-09T10:00';

test.each([
  ['2 H BEFORE', '30 M AFTER', '2026-03-09T07:59:59.999', false],
  ['2 H BEFORE', '30 M AFTER', '2026-03-09T08:00:00.000', true],
  ['2 H BEFORE', '30 M AFTER', '2026-03-09T10:30:00.000', true],
  ['2 H BEFORE', '30 M AFTER', '2026-03-09T10:30:00.001', false],
  ['', '24 H BEFORE', '2026-03-08T10:00:00.001', false],
  ['0 M AFTER', '', '2030-01-01T00:00', true],
  ['', '', '1999-01-01T00:00', true],
  // The clocks go forward on 8 March: a day is a date on the calendar, an hour is an hour.
  ['2 D BEFORE', '', '2026-03-07T10:00', true],
  ['48 H BEFORE', '', '2026-03-07T09:00', true],
  ['2 D BEFORE', '', '2026-03-07T09:59', false],
  // A bound that says nothing sensible is the appointment itself.
  ['2 h BEFORE', '', '2026-03-09T09:59', false],
  ['x H BEFORE', '', '2026-03-09T09:59', false],
  ['1 H AFTER', '1 H BEFORE', '2026-03-09T10:00', false],
])('from "%s" until "%s", at %s: %s', (from, until, now, open) => {
  expect(isWindowOpen(policy(from, until), APPOINTMENT, dayjs(now))).toBe(open);
});

test('an appointment in another zone counts by the same moment; without a policy or a time there is no limit', () => {
  const now = dayjs('2026-03-09T08:00');
  expect(isWindowOpen(policy('2 H BEFORE', '2 H BEFORE'), '2026-03-09T14:00:00Z', now)).toBe(true);
  expect(isWindowOpen(undefined, APPOINTMENT, now)).toBe(true);
  expect(isWindowOpen(policy('1 H AFTER', ''), '', now)).toBe(true);
});
