import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { FormEntry, FormSection, FormTopic } from '../../records/form';
import { completeLabels } from '../../records/labels';
import { answerWords, tickedOptions } from './answer-words';
import { topicGroups } from './topic-groups';

beforeEach(() => vi.stubEnv('TZ', 'America/New_York'));
afterEach(() => vi.unstubAllEnvs());

const days = [{ name: 'Days', default: true }, { name: 'Weeks' }];
const volumes = ['None', 'Over 1,000 ml'].map((text) => ({ localName: [{ text }] }));
const frequencyApplicable = [{ Freqcode: 2, Freqdesc: 'Twice a day' }];

test.each<[string, Partial<FormSection>, string, Partial<FormTopic>?]>([
  ['nothing', { type: 'numericDecimal' }, ''],
  ['a number as a text', { type: 'numericDecimal', selected: '98.60' }, '98.6'],
  ['zero', { type: 'numericInteger', selected: 0 }, '0'],
  ['a time of the patient’s own clock', { type: 'time', selected: '2024-03-05T19:07:00.000Z' }, '02:07 pm'],
  ['a date', { type: 'date', selected: '2024-03-05T17:00:00.000Z' }, 'Mar 5, 2024'],
  ['a date with its time', { type: 'dateAndTime', selected: '2024-03-05T17:00:00.000Z' }, 'Mar 5, 2024 12:00 PM'],
  ['a period in the proposed unit', { type: 'timePeriod', codify: 'N', selected: 3, dropdownOptions: days }, '3  Days'],
  ['a period in another unit', { type: 'timePeriod', selected: 3, dropdownOptionSelected: 'Weeks' }, '3  Weeks'],
  ['a frequency', { type: 'segment', selected: '2' }, 'Twice a day', { frequencyApplicable } as object],
  ['an unknown frequency', { type: 'segment', selected: '9' }, '', { frequencyApplicable } as object],
  [
    'ticked options, whose texts may hold commas',
    { type: 'check', answer: volumes, selected: 'Over 1,000 ml,None' },
    'Over 1,000 ml, None',
  ],
  [
    'a choice and what it doesn’t say',
    { type: 'selectInputComposite', selected: 'By car', selectedOther: 'At 8' },
    'By car, At 8',
  ],
  ['what no choice says', { type: 'selectInputComposite', selectedOther: 'My son drives' }, 'My son drives'],
  ['earlier results', { type: 'resultLinked', selected: [{ resultNum: 5.1, normalcyInd: 'H' }] }, '5.1'],
])('%s', (_, section, words, topic = {}) => {
  const entry = { noteContent: {} } as FormEntry;
  expect(answerWords(section as FormSection, topic as FormTopic, entry, completeLabels())).toBe(words);
});

test('ticks that haven’t been put into words are listed', () => {
  const answer = ['Cough', 'Fever'].map((text) => ({ localName: [{ text }], selected: text === 'Fever' }));
  const section: FormSection = { type: 'check', codify: 'N', answer };
  expect(tickedOptions(section)).toEqual(['Fever']);
  expect(tickedOptions({ ...section, selected: 'Fever' })).toEqual([]);
});

test('repeats stand together where the first of them stands; the title of a form shows once', () => {
  const entry = (label: string, ...topics: string[]) => ({
    label,
    noteContent: { topics: topics.map((topic) => ({ topic })) },
  });
  const groups = topicGroups([entry('Pain', 'Medicines', 'Sleep', 'Medicines'), entry('Diabetes', 'Sleep')]);
  expect(groups.map(({ heading, topics }) => [heading, topics[0].topic.topic, topics.length])).toEqual([
    ['Pain', 'Medicines', 2],
    [undefined, 'Sleep', 1],
    ['Diabetes', 'Sleep', 1],
  ]);
});
