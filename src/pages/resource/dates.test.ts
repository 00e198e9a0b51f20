import { expect, test } from 'vitest';
import { dateText, type DateValue } from './dates';

const text = dateText('ddd, D MMM YYYY h:mm a');

test.each<[DateValue, string]>([
  ['2016-08-02 17:00', 'Tue, 2 Aug 2016 5:00 pm'],
  ['2016-08-02T00:05', 'Tue, 2 Aug 2016 12:05 am'],
  ['2016-08-02 12:05:30', 'Tue, 2 Aug 2016 12:05 pm'],
  // A date alone is that day here, wherever here is.
  ['2016-08-02', 'Tue, 2 Aug 2016 12:00 am'],
  ['', ''],
  [null, ''],
  ['soon 1', ''],
  ['2016-99-99', ''],
])('%s reads as "%s"', (value, expected) => expect(text(value)).toBe(expected));
