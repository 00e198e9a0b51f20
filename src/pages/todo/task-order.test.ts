import dayjs from 'dayjs';
import { beforeAll, expect, test, vi } from 'vitest';
import type { CarePlanTask } from '../../records/task';
import { byDay, dueState, dueText, inOrder } from './task-order';

beforeAll(() => void vi.stubEnv('TZ', 'America/New_York'));

const tasks = (times: (string | undefined)[]) =>
  times.map((dueByDttm) => ({ dueByDttm, taskId: dueByDttm }) as CarePlanTask);

const daysOf = (times: (string | undefined)[], now: string) =>
  byDay(inOrder(tasks(times)), dayjs(now)).map(({ day, tasks }) => [
    day.format('D MMM'),
    ...tasks.map(({ dueByDttm }) => dueByDttm),
  ]);

test('tasks stand under their local day, overdue ones and those without a date under today', () => {
  const [late, tonight, afterMidnight, tomorrow] = [
    '2027-01-03T09:00:00',
    '2027-01-06T04:55:00Z',
    '2027-01-06T05:05:00Z',
    '2027-01-06T18:00:00-05:00',
  ];
  const times = [tomorrow, undefined, tonight, afterMidnight, 'soon', late];
  expect(daysOf(times, '2027-01-05T23:50')).toEqual([
    ['5 Jan', late, tonight, undefined, 'soon'],
    ['6 Jan', afterMidnight, tomorrow],
  ]);
  expect(daysOf([undefined, tomorrow], '2027-01-05T23:50')).toEqual([
    ['5 Jan', undefined],
    ['6 Jan', tomorrow],
  ]);
  expect(daysOf([tomorrow], '2027-01-05T23:50')).toEqual([['6 Jan', tomorrow]]);
});

test.each([
  ['2027-03-14T01:59:59', 'overdue'],
  // The clocks go from two to three.
  ['2027-03-14T03:30:00', 'dueWithinHour'],
  ['2027-03-14T04:00:00', 'dueLater'],
  // Until the day is over
  ['2027-03-14', 'dueLater'],
  ['2027-03-13', 'overdue'],
  ['soon', undefined],
])('at two, what is due at %s is %s', (dueByDttm, state) =>
  expect(dueState(tasks([dueByDttm])[0], dayjs('2027-03-14T07:00:00Z'))).toBe(state),
);

test('a due date that can’t be read shows as it was written', () =>
  expect(tasks(['05/03/2027', undefined]).map(dueText)).toEqual(['05/03/2027', '']));
