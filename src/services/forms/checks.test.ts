import { expect, test } from 'vitest';
import type { FormSection, FormTopic } from '../../records/form';
import { missingFields } from './checks';

const needed = (rest: Partial<FormSection> = {}): FormSection => ({
  type: 'text',
  codify: 'N',
  mandatory: 'true',
  ...rest,
});
const formOf = (...topics: Partial<FormTopic>[]) => [
  { noteContent: { topics: topics.map((one) => ({ topic: 'All', ...one })) } },
];
const onlyIfYes = { conditional: true, conditionalFieldCode: 'PAIN', conditionalFieldValue: 'Yes', operation: {} };

test.each<[string, Partial<FormSection>, isMissing: boolean]>([
  ['no answer', {}, true],
  ['an answer that was sent as null', { selected: null }, true],
  ['a text that was erased again', { selected: '' }, false],
  ['a date that was erased again', { type: 'date', selected: '' }, true],
  ['0', { selected: 0 }, false],
  ['a switch that is off', { type: 'toggle', selected: false }, false],
  ['a picture that waits on the phone', { type: 'photo', rows: 1 }, false],
  ['a picture that another phone has', { type: 'photo', selectedPic: ['1'] }, true],
  ['a file that waits', { type: 'file', rows: 1 }, false],
  ['a drawing', { type: 'draw', rows: 1 }, false],
  ['an empty pad', { type: 'draw' }, true],
  ['a field that is optional', { mandatory: 'false' }, false],
  ['a caption, which nobody can answer', { type: 'caption' }, false],
  ['a type that the app doesn’t know', { type: 'hologram' as never }, false],
  ['a field that doesn’t show', onlyIfYes, false],
])('%s', (_answer, section, isMissing) => {
  const pain: FormSection = { type: 'radio', codify: 'Y', domainCode: 'PAIN', selected: 'No' };
  const missing = missingFields(formOf({ sections: [pain, needed(section)] }), ({ rows }) => !!rows);
  expect(missing).toHaveLength(isMissing ? 1 : 0);
});

test('fields of a hidden topic aren’t missing, those of a closed one are', () => {
  const pain: FormSection = { type: 'radio', codify: 'Y', domainCode: 'PAIN', selected: 'No' };
  const [first, hidden, last] = [needed(), needed(), needed()];
  const form = formOf(
    { id: 1, sections: [pain, first] },
    { sections: [hidden], conditionalTopicId: 1, ...onlyIfYes },
    { sections: [last] },
  );
  expect(missingFields(form, () => false)).toEqual([first, last]);
});
