import { expect, test } from 'vitest';
import type { Facility } from '../../records/content';
import { emergencyNumber } from './emergency-number';

const line = (type: string, number?: string) => ({ type, number });

test.each([
  [[line('EMR', '+97140000911'), line('APT', '+97140000010')], '+97140000911'],
  [[line('EMR', '998'), line('EMR', '97140000911')], '+97140000911'],
  [[line('EMR', '998')], '998'],
  [[line('APT', '+97140000010')], undefined],
  [[], undefined],
])('of %o it is %s', (directory, number) => {
  expect(emergencyNumber({ directory } as Facility)).toBe(number);
});
