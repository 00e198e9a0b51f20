import { expect, test } from 'vitest';
import type { LabEvent } from '../../records/report';
import { flagOf, warningOf } from './lab-result';

test.each<[LabEvent, ReturnType<typeof flagOf>]>([
  [{ Result_num: 3, Range: '4.0-11.0', 'Normalcy Ind': 'L' }, 'low'],
  [{ Result_num: '<0.5', Range: '0-5.0', 'Normalcy Ind': '' }, 'normal'],
  [{ Result_num: '>90', Range: '>60', 'Normalcy Ind': '' }, 'normal'],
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
  [{ Result_num: 300, Range: '0-40 U/L', 'Normalcy Ind': '' }, undefined],
  [{ Result_num: '5.1', Range: '3.5-5.1', 'Normalcy Ind': '' }, 'normal'],
  // Nor on one that may.
  [{ Result_num: '>200', Range: '<200', 'Normalcy Ind': '' }, undefined],
  [{ Result_num: '<60', Range: '>60', 'Normalcy Ind': '' }, undefined],
  [{ Result_num: '<4.5', Range: '4.0-11.0', 'Normalcy Ind': '' }, undefined],
  [{ Result_num: 0.05, Range: 'up to 0.04', 'Normalcy Ind': '' }, undefined],
  [{ Result_num: 14, Range: 'M: 13-17 F: 12-15', 'Normalcy Ind': '' }, 'normal'],
])('%j is %s', (event, flag) => expect(flagOf(event)).toBe(flag));

test.each<[string | null | undefined, withRange: string, without: string]>([
  ['HH', 'HH', 'HH'],
  ['critical', 'critical', 'critical'],
  // An arrow says it where there is a range.
  ['H', '', 'H'],
  ['', '', ''],
  ['N', '', ''],
  [undefined, '', ''],
])('a result marked %j warns with "%s" beside a range and with "%s" without', (mark, ...warnings) => {
  const event = { Result_num: 4.1, 'Normalcy Ind': mark };
  expect(['3.5-5.1', '-'].map((Range) => warningOf({ ...event, Range }))).toEqual(warnings);
});
