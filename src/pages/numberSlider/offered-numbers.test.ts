import { expect, test } from 'vitest';
import type { FormSection } from '../../records/form';
import { offeredNumbers } from './offered-numbers';

const upTo = (last: number) => Array.from({ length: last + 1 }, (_, number) => number);

test.each<[string, object, number[]]>([
  ['both limits', { minValue: 3, maxValue: '6' }, [3, 4, 5, 6]],
  ['a lower limit with a fraction', { minValue: 0.5, maxValue: 3 }, [0.5, 1.5, 2.5]],
  ['a lower limit of 0, which counts as none', { minValue: 0, maxValue: 10 }, upTo(100)],
  ['one limit', { maxValue: 10 }, upTo(100)],
  ['limits in the wrong order', { minValue: 8, maxValue: 3 }, []],
  ['a coded field', { codify: 'Y', minValue: 1, maxValue: 2, domainControls: { minValue: 4, maxValue: 5 } }, [4, 5]],
])('numbers to pick from: %s', (_case, section, numbers) => {
  expect(offeredNumbers({ type: 'timePeriod', ...section } as FormSection)).toEqual(numbers);
});
