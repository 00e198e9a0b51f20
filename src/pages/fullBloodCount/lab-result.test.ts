import { expect, test } from 'vitest';
import type { LabEvent } from '../../records/report';
import { flagOf, valueText } from './lab-result';

test.each<[LabEvent['Result_num'], string]>([
  ['.5', '0.5'],
  ['-.5', '-0.5'],
  ['0.25', '0.25'],
  [-1, '-1'],
  [0, '0'],
  ['12.0', '12.0'],
  [null, ''],
  ['Positive', ''],
])('%j shows as "%s"', (value, text) => expect(valueText(value)).toBe(text));

test.each<[LabEvent, ReturnType<typeof flagOf>]>([
  [{ Range: '4.0-11.0', 'Normalcy Ind': 'L' }, 'low'],
  [{ Range: '4.0-11.0', 'Normalcy Ind': '' }, 'normal'],
  [{ Range: '4.0-11.0' }, undefined],
  [{ Range: '4.0-11.0', 'Normalcy Ind': null as never }, undefined],
  [{ Range: '-', 'Normalcy Ind': 'H' }, undefined],
  [{ 'Normalcy Ind': 'H' }, undefined],
])('%j is %s', (event, flag) => expect(flagOf(event)).toBe(flag));
