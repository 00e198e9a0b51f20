import { expect, test } from 'vitest';
import type { FormSection } from '../../../records/form';
import { decreaseStep, increaseStep } from './range-steps';

const integer = { type: 'numericIntegerRange', codify: 'N', minValue: 0, maxValue: 10 } as const;
const decimal = { ...integer, type: 'numericDecimalRange' } as const;

test.each<[string, FormSection, minus: unknown, plus: unknown]>([
  ['without an answer', { ...integer, minValue: 1, stepCounter: 2 }, 1, 3],
  ['at 0, which is no answer yet', { ...integer, minValue: 1, selected: 0 }, 1, 2],
  ['at 0 within a range that goes below it', { ...integer, minValue: -5, selected: 0 }, -1, 1],
  ['at the lower limit', { ...integer, selected: 0 }, 0, 1],
  ['at the upper limit', { ...integer, selected: 10 }, 9, 10],
  ['less than a step from both limits', { ...integer, minValue: 5, maxValue: 7, stepCounter: 2, selected: 6 }, 4, 8],
  ['of a decimal number', { ...decimal, selected: 5 }, 4.9, 5.1],
  ['of a coded field', { ...integer, codify: 'Y', domainControls: { minValue: 20, maxValue: 40 } }, 20, 21],
  ['with limits and an answer that are texts', { ...integer, minValue: '2', stepCounter: '', selected: '3' }, 2, 4],
  [
    'with limits as people write them',
    { ...decimal, maxValue: '1,000', stepCounter: '0,5', selected: 500 },
    499.5,
    500.5,
  ],
  ['between limits that leave no room', { ...integer, maxValue: 0, selected: 7 }, 6, 8],
  ['without limits', { type: 'range', codify: 'N', selected: 99 }, 98.9, 99.1],
])('a step down and up %s', (_case, section, minus, plus) => {
  const [down, up] = [{ ...section }, { ...section }];
  decreaseStep(down);
  increaseStep(up);
  expect([down.selected, up.selected]).toEqual([minus, plus]);
});
