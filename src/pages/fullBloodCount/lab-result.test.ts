import { expect, test } from 'vitest';
import type { LabEvent } from '../../records/report';
import { flagOf, warningOf } from './lab-result';

test.each<[LabEvent, ReturnType<typeof flagOf>]>([
  [{ Result_num: 3, Range: '4.0-11.0', 'Normalcy Ind': 'L' }, 'low'],
  [{ Result_num: '<4.5', Range: '4.0-11.0', 'Normalcy Ind': '' }, 'normal'],
  [{ Result_num: 5, Range: '4.0-11.0' }, undefined],
  [{ Result_num: 5, Range: '4.0-11.0', 'Normalcy Ind': null as never }, undefined],
  [{ Result_num: 5, Range: '-', 'Normalcy Ind': 'H' }, undefined],
  [{ Result_num: 5, 'Normalcy Ind': 'H' }, undefined],
  // No arrow without a value, and no tick on a word that may be bad news.
  [{ Result_num: null, Range: '4.0-11.0', 'Normalcy Ind': 'H' }, undefined],
  [{ Result_num: 'Positive', Range: 'Negative', 'Normalcy Ind': '' }, undefined],
  [{ Result_num: 'Positive', Range: 'Negative', 'Normalcy Ind': 'H' }, 'high'],
  // Nor on a number that plainly lies outside.
  [{ Result_num: '7.1', Range: '3.5-5.1', 'Normalcy Ind': '' }, undefined],
  [{ Result_num: '5.1', Range: '3.5-5.1', 'Normalcy Ind': '' }, 'normal'],
])('%j is %s', (event, flag) => expect(flagOf(event)).toBe(flag));

test.each<[string | null | undefined, string]>([
  ['HH', 'HH'],
  ['critical', 'critical'],
  ['H', ''],
  ['', ''],
  ['N', ''],
  [undefined, ''],
])('a result marked %j warns with "%s", with a range or without', (mark, warning) => {
  for (const Range of ['3.5-5.1', '-'])
    expect(warningOf({ Result_num: 7.1, Range, 'Normalcy Ind': mark })).toBe(warning);
});
