import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { calendarDate, clockTime, dateText, type DateValue, endMoment, localDate } from './dates';

// West of Greenwich, where a day read as a moment in UTC is the day before.
beforeAll(() => void vi.stubEnv('TZ', 'America/New_York'));
afterAll(() => void vi.unstubAllEnvs());

const text = dateText('ddd, D MMM YYYY h:mm a');

test.each<[DateValue, string]>([
  ['2016-08-02 17:00', 'Tue, 2 Aug 2016 5:00 pm'],
  ['2016-08-02T00:05', 'Tue, 2 Aug 2016 12:05 am'],
  ['2016-08-02 12:05:30', 'Tue, 2 Aug 2016 12:05 pm'],
  ['2016-08-02 5:00 PM', 'Tue, 2 Aug 2016 5:00 pm'],
  ['20160802T170000', 'Tue, 2 Aug 2016 5:00 pm'],
  ['20160802170000', 'Tue, 2 Aug 2016 5:00 pm'],
  ['2016-08-02T17', 'Tue, 2 Aug 2016 5:00 pm'],
  ['2016-08-02T21:00:00.500Z', 'Tue, 2 Aug 2016 5:00 pm'],
  ['2016-08-02T21:00:00+00:00', 'Tue, 2 Aug 2016 5:00 pm'],
  ['20160803T023000+0530', 'Tue, 2 Aug 2016 5:00 pm'],
  ['2016-08-02T17:30:00-03:30', 'Tue, 2 Aug 2016 5:00 pm'],
  ['2016-08-01T24:00', 'Tue, 2 Aug 2016 12:00 am'],
  // A date alone is that day here, wherever here is.
  ['2016-08-02', 'Tue, 2 Aug 2016 12:00 am'],
  ['02-Aug-2016', 'Tue, 2 Aug 2016 12:00 am'],
  ['02-AUG-2016 17:00', 'Tue, 2 Aug 2016 5:00 pm'],
  [1470171600000 as never, 'Tue, 2 Aug 2016 5:00 pm'],
  // As other systems write all dates.
  ['Aug 2, 2016 5:00:00 PM', 'Tue, 2 Aug 2016 5:00 pm'],
  ['Aug 2, 2016, 5:00:00\u202fPM', 'Tue, 2 Aug 2016 5:00 pm'],
  ['Aug  2 2016  5:00PM', 'Tue, 2 Aug 2016 5:00 pm'],
  ['Wed, 03 Aug 2016 01:00:00 +0400', 'Tue, 2 Aug 2016 5:00 pm'],
  ['Tue, 02 Aug 2016 21:00:00 GMT', 'Tue, 2 Aug 2016 5:00 pm'],
  ['Wed Aug 03 2016 01:00:00 GMT+0400 (Gulf Standard Time)', 'Tue, 2 Aug 2016 5:00 pm'],
  ['2 Aug 2016 17:00', 'Tue, 2 Aug 2016 5:00 pm'],
  ['Tuesday, 2 August 2016', 'Tue, 2 Aug 2016 12:00 am'],
  ['2016/08/02', 'Tue, 2 Aug 2016 12:00 am'],
  ['2016/8/2 17:00', 'Tue, 2 Aug 2016 5:00 pm'],
  ['', ''],
  [null, ''],
  ['0001-01-01T00:00:00', ''],
  ['Invalid date', ''],
  // Whatever isn't clear stays as it was written.
  ...[
    'soon 1',
    '1445-08-25',
    '2016-99-99',
    '2016-02-31',
    '02/08/2016',
    '2016-08-02 25:00',
    '2016-08',
    '30 Feb 2016',
    '2 Aux 2016',
    '201682',
  ].map((unclear): [DateValue, string] => [unclear, unclear]),
])('%s reads as "%s"', (value, expected) => expect(text(value)).toBe(expected));

test.each([
  ['08:00', '8:00 AM'],
  ['8:05', '8:05 AM'],
  ['20:00:30', '8:00 PM'],
  ['0830', '8:30 AM'],
  ['12:00 am', '12:00 AM'],
  ['8:00 PM', '8:00 PM'],
  ...['8.30', '830', '8', '24:00', '13:00 PM', '08:75', 'noon', ''].map((unclear) => [unclear, unclear]),
])('the time %s reads as "%s"', (time, expected) => expect(clockTime(time)).toBe(expected));

test.each([
  ['2016-08-02', '2016-08-02T23:59:59'],
  ['20160802', '2016-08-02T23:59:59'],
  ['2016-08-02T00:00', '2016-08-02T00:00:00'],
  ['2016-08-02T00:00:00+04:00', '2016-08-01T16:00:00'],
  ['2016-08-02T00:00:00Z', '2016-08-01T20:00:00'],
  ['2016-08-02T23:00:00+04:00', '2016-08-02T15:00:00'],
  ['2 Aug 2016', '2016-08-02T23:59:59'],
  ['Aug 2, 2016 3:00:00 PM', '2016-08-02T15:00:00'],
  ['soon', undefined],
  ['9999-12-31', undefined],
  ['1900-01-01 00:00:00', undefined],
])('what lasts until %s is over at %s', (value, expected) =>
  expect(endMoment(value)?.format('YYYY-MM-DDTHH:mm:ss')).toBe(expected),
);

test.each([
  ['1985-04-12', '1985-04-12'],
  ['1985-04-12T02:00:00Z', '1985-04-11'],
  ['1985-04-12T02:00:00+00:00', '1985-04-11'],
  ['Fri, 12 Apr 1985 00:00:00 GMT', '1985-04-12'],
  ['soon', ''],
])('%s is the day %s', (value, day) => expect(calendarDate(value)).toBe(day));

test('a time with an offset is compared as the moment that it is, wherever it shows', () =>
  expect(localDate('2016-08-02T17:00+04:00')?.toISOString()).toBe('2016-08-02T13:00:00.000Z'));

test.each(['America/New_York', 'Asia/Dubai', 'Pacific/Auckland'])('in %s a birth date is the same day', (zone) => {
  vi.stubEnv('TZ', zone);
  const midnights = ['', 'T00:00:00', 'T00:00:00.000Z', 'T00:00:00+04:00', 'T00:00:00-0500'];
  expect(midnights.map((midnight) => calendarDate(`1985-04-12${midnight}`))).toEqual(Array(5).fill('1985-04-12'));
  vi.stubEnv('TZ', 'America/New_York');
});
