import { expect, test } from 'vitest';
import type { DomainControls, FieldOutcome, FormSection } from '../../records/form';
import { filledForm, getOutcome } from './outcomes';

const answer = [{ localName: [{ text: 'Red' }] }, { localName: [{ text: 'Blue' }], significant: true }];
const asked = { available: true };
const plain = (selected?: FormSection['selected']): FormSection => ({
  type: 'toggle',
  codify: 'N',
  question: [{ text: 'Hurts?' }],
  outcomeField: asked,
  selected,
});
const coded = (selected: FormSection['selected'], controls: DomainControls = {}): FormSection => ({
  type: 'select',
  codify: 'Y',
  domainCode: 'COLOUR',
  domainControls: { answer, significant: true, outcomeField: asked, ...controls },
  selected,
});
const line = (value: FieldOutcome['value'], significant = false) => ({ name: 'COLOUR', value, significant });

test.each<[string, FormSection, FieldOutcome[]]>([
  ['a plain field by its question', plain(false), [{ name: 'Hurts?', value: false, significant: false }]],
  ['one without an answer', plain(), [{ name: 'Hurts?', significant: false }]],
  ['an erased number', { ...plain(''), type: 'numericInteger' }, [{ name: 'Hurts?', significant: false }]],
  ['an erased text', { ...plain(''), type: 'text' }, [{ name: 'Hurts?', value: '', significant: false }]],
  ['a field that the hospital doesn’t follow', { ...plain(true), outcomeField: undefined }, []],
  ['a significant choice', coded('Blue'), [line('Blue', true)]],
  ['the same where nothing is significant', coded('Blue', { significant: false }), [line('Blue')]],
  ['no choice', coded(undefined), [line(null)]],
  ['each of several choices', coded(['Red', 'Blue'], { multiSelect: true }), [line('Red'), line('Blue', true)]],
  ['a default among them', coded('Blue', { multiSelect: 1 }), [line('Blue', true)]],
  ['none of several', coded(undefined, { multiSelect: true }), []],
])('%s', (_field, section, expected) => expect(getOutcome(section)).toEqual(expected));

test('a form goes back with its own records, judged by the first form', () => {
  const data = [
    { noteContent: { topics: [{ topic: 'Colour', sections: [coded('Red')] }, { topic: 'Rest' }] } },
    { noteContent: { topics: [{ topic: 'Other', sections: [plain(true)] }] } },
  ];
  const result = filledForm(data);
  expect(result.data).toBe(data);
  expect(result).toMatchObject({ type: 'submit', outcome: [line('Red')] });
  expect(result.topicOutcome.map(({ topic }) => topic)).toEqual(['Colour', 'Rest']);
});
