import { expect, test } from 'vitest';
import type { FormEntry, FormSection } from '../../../records/form';
import { segmentChoices } from './segment-choices';

const answer = [...'AB'].map((text) => ({ localName: [{ text }] }));
const coded = { codify: 'Y', domainControls: { answer } } as const;
const frequencyApplicable = [{ Freqcode: 1, Freqdesc: 'Once a day' }];

test.each<[string, Partial<FormSection>, Partial<FormEntry>, string[]]>([
  ['own options', { codify: 'N', answer }, {}, ['A', 'B']],
  ['no options', { codify: 'Y' }, {}, []],
  ['frequencies', { ...coded, domainCode: 'PRESFRQ' }, { frequencyApplicable }, ['1']],
  ['no frequency to choose', { ...coded, domainCode: 'PRESFRQ' }, { frequencyApplicable: [] }, []],
  ['frequencies beside a route', { ...coded, domainCode: 'PRESROUTE' }, { frequencyApplicable }, ['A', 'B']],
  ['a plain field', { codify: 'N', answer, domainCode: 'PRESFRQ' }, { frequencyApplicable }, ['A', 'B']],
])('a segment offers %s', (_, section, entry, values) => {
  const { choices } = segmentChoices({ type: 'segment', codify: 'N', ...section }, { noteContent: {}, ...entry });
  expect(choices.map(({ value }) => value)).toEqual(values);
});
