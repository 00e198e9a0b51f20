import { expect, test } from 'vitest';
import type { LabEvent } from '../records/report';
import { rangeBounds, resultNumber, resultText } from './lab-values';

test.each<[LabEvent['Result_num'], text: string, number: number | undefined]>([
  ['.5', '0.5', 0.5],
  ['-.5', '-0.5', -0.5],
  ['<.5', '<0.5', 0.5],
  ['<0.5', '<0.5', 0.5],
  ['> 200', '> 200', 200],
  ['≥ 90', '≥ 90', 90],
  [-1, '-1', -1],
  [0, '0', 0],
  ['12.0', '12.0', 12],
  ['250,000', '250,000', 250_000],
  ['2,50,000', '2,50,000', 250_000],
  ['1,5', '1,5', 1.5],
  ['٤٫٥', '٤٫٥', 4.5],
  // On no scale, and never a part of it.
  ...['Positive', '3+', '1:160', '10^3', '3.5 - 5.1', '5 mmol/L', '1.250.000'].map(
    (text): [string, string, undefined] => [text, text, undefined],
  ),
  [null, '', undefined],
  [' ', '', undefined],
  ['NaN', '', undefined],
])('%j shows as "%s" and stands at %s', (result, text, number) => {
  expect(resultText(result)).toBe(text);
  expect(resultNumber(result)).toBe(number);
});

test.each<[string | undefined, object]>([
  ['4.0-11.0', { low: 4, high: 11 }],
  ['150,000 - 400,000', { low: 150_000, high: 400_000 }],
  ['3,5–5,1', { low: 3.5, high: 5.1 }],
  ['-3.0--1.0', { low: -3, high: -1 }],
  ['<5.0', { high: 5 }],
  ['>= 60', { low: 60 }],
  ['12.0-15.5 g/dL', { low: 12, high: 15.5 }],
  ['<5.0mg/L', { high: 5 }],
  ['> 60 mL/min/1.73m2', { low: 60 }],
  ['(4.0 to 11.0)', { low: 4, high: 11 }],
  ['0-5 (/HPF)', { low: 0, high: 5 }],
  ['70 - 100 mg/dL Fasting', { low: 70, high: 100 }],
  ['4.0-11.0 10^9/L', { low: 4, high: 11 }],
  ['Up to 40 U/L', { high: 40 }],
  ['less than 5.7 %', { high: 5.7 }],
  ['0-5 years: 3-4', {}],
  ['13 to 17 (M), 12 to 15 (F)', {}],
  ['0 - 10 000', {}],
  ['0 - 10 250', {}],
  ["0 - 10'250", {}],
  ['Negative', {}],
  ['-', {}],
  [undefined, {}],
])('the range %s', (range, bounds) => expect(rangeBounds(range)).toEqual(bounds));
