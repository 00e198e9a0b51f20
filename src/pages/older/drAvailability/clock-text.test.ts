import { expect, test } from 'vitest';
import { tConvert } from './clock-text';

test.each([
  ['00:00', '12:00AM'],
  ['09:05', '9:05AM'],
  ['12:30', '12:30PM'],
  ['23:59:30', '11:59:30PM'],
  ['9:05', '9:05'],
  ['24:00', '24:00'],
  ['noon', 'noon'],
])('%s reads as %s', (time, text) => expect(tConvert(time)).toBe(text));
