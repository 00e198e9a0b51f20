import { beforeAll, expect, test, vi } from 'vitest';
import type { FormSection } from '../../../records/form';
import { pick, pickerValue } from './picked-dates';

beforeAll(() => {
  vi.stubEnv('TZ', 'America/New_York');
  vi.setSystemTime('2027-01-05T23:30:00-05:00');
});

test.each<[FormSection['type'], string, string]>([
  ['date', '2027-03-14', '2027-03-14T16:00:00.000Z'],
  ['time', '23:05', '2027-01-06T04:05:00.000Z'],
  ['dateAndTime', '2027-07-01T00:15', '2027-07-01T04:15:00.000Z'],
])('a picked %s is kept as a moment and picked from again', (type, picked, moment) => {
  const section: FormSection = { type, codify: 'N' };
  pick(section, picked);
  expect(section.selected).toBe(moment);
  expect(pickerValue(section)).toBe(picked);
  pick(section, '');
  expect(section.selected).toBe('');
});
