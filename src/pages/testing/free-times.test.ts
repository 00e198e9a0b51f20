import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { freeTimes } from './free-times';

beforeEach(() => {
  vi.stubEnv('TZ', 'America/New_York');
  vi.useFakeTimers();
});
afterEach(() => {
  vi.unstubAllEnvs();
  vi.useRealTimers();
});

test.each([
  ['09:10:00', 1, '08:00,10:00,10:10,12:00,', ['10:10', '12:00']],
  ['09:59:30', 2, '12:00,', ['12:00']],
  ['10:00:30', 2, '12:00,', undefined],
  ['11:29:00', 0.5, '11:30,12:00', ['12:00']],
  // Past midnight in Greenwich, and with the hours ahead past midnight here.
  ['22:30:00', 2, '09:00,23:45', undefined],
])('today at %s, %s hours ahead, %s: %o', (now, hoursAhead, times, left) => {
  vi.setSystemTime(new Date(`2026-03-04T${now}`));
  expect(freeTimes({ C1: times }, '2026-03-04', hoursAhead)).toEqual(left ? [{ id: 'C1', value: left }] : []);
});

test('on another day every clinic that has times is listed, and no empty time', () => {
  vi.setSystemTime(new Date('2026-03-04T22:30'));
  expect(freeTimes({ C4: null, C3: '', C2: '08:00,08:30,', C1: ',' }, '2026-03-05', 24)).toEqual([
    { id: 'C2', value: ['08:00', '08:30'] },
  ]);
});

test('the clinic with the earliest time comes first, in whatever order the phone brings them', () => {
  const clinics = { C3: '11:00', C2: '08:30,12:00', C1: '11:00' };
  const ids = (entries: [string, string][]) =>
    freeTimes(Object.fromEntries(entries), '2099-03-05', 0).map(({ id }) => id);
  expect(ids(Object.entries(clinics))).toEqual(['C2', 'C1', 'C3']);
  expect(ids(Object.entries(clinics).reverse())).toEqual(['C2', 'C1', 'C3']);
});
