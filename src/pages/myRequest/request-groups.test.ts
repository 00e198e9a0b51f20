import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { groupResult } from './request-groups';

beforeEach(() => void vi.useFakeTimers({ now: new Date('2027-01-08T12:00') }));
afterEach(() => vi.useRealTimers());

test('lists the newest first under its age, whichever way the hospital writes the time', () => {
  const times = [
    '',
    '2027-01-05 12:00',
    '2027-01-08T11:00',
    'soon',
    '2027-01-05T12:00',
    '2027-01-08 11:20',
    '2027-01-08 13:30',
  ];
  const groups = groupResult(times.map((dttm, reqId) => ({ reqId, reqType: 'ENQ', dttm })));
  expect(groups.map(({ id, value }) => [id, value.map(({ reqId }) => reqId)])).toEqual([
    // By the clock of a hospital further east.
    ['a few seconds ago', [6]],
    ['40 minutes ago', [5]],
    ['an hour ago', [2]],
    ['3 days ago', [1, 4]],
    ['', [0, 3]],
  ]);
});
