import { expect, test } from 'vitest';
import { zoomStep } from './zoom';

const steps = (direction: 'in' | 'out', scale: number, count: number) =>
  Array.from({ length: count }, () => (scale = zoomStep(scale, direction)));

test('each step is about a tenth, at a round tenth, up to the limits', () => {
  expect(steps('in', 1, 9)).toEqual([1.1, 1.3, 1.5, 1.7, 1.9, 2.1, 2.4, 2.7, 3]);
  expect(steps('in', 8.5, 3)).toEqual([9.4, 10, 10]);
  expect(steps('out', 1, 9)).toEqual([0.9, 0.8, 0.7, 0.6, 0.5, 0.4, 0.3, 0.25, 0.25]);
  expect(steps('out', 10, 20)).toEqual([
    9, 8.1, 7.3, 6.6, 6, 5.4, 4.9, 4.4, 4, 3.6, 3.2, 2.9, 2.6, 2.3, 2, 1.8, 1.6, 1.4, 1.2, 1,
  ]);
  expect(steps('in', 0.25, 1)).toEqual([0.3]);
  expect(steps('in', 1.25, 2)).toEqual([1.4, 1.6]);
});
