import { expect, test } from 'vitest';
import type { FormDefinition, FormSection } from '../../records/form';
import { formContent } from './form-content';

const formOf = (section: Partial<FormSection>, rest: object = {}): FormDefinition => ({
  topics: [{ topic: 'Health', sections: [{ type: 'radio', codify: 'N', ...section }], ...rest }],
});
const answer = ['Yes', 'No'].map((text) => ({ localName: [{ text }] }));
const form = formOf({ answer, question: [{ text: 'Do you smoke?' }], selected: 'No' });

test.each<[string, FormDefinition, FormDefinition]>([
  ['another order', form, formOf({ selected: 'No', question: [{ text: 'Do you smoke?' }], answer })],
  ['a stamp', form, { ...form, savedAt: '2027-01-02T10:00:00Z' } as FormDefinition],
  ['nothing in place of null', formOf({ selected: null }), formOf({ selectedFile: [] })],
  ['a number as a text', formOf({ selected: 5 }), formOf({ selected: '5' })],
  ['the id of another topic as a text', formOf({}, { conditionalTopicId: 1 }), formOf({}, { conditionalTopicId: '1' })],
  [
    'a condition’s values as they come back',
    formOf({}, { conditional: true, conditionalFieldValue: [{ value: 5, seq: 1 }] }),
    formOf({}, { conditional: true, conditionalFieldValue: [{ seq: 1, value: '5' }] }),
  ],
  ['marks that follow from the answers', formOf({}), formOf({ resultIndicator: null }, { showTopicInPreview: false })],
  ['newer results of the patient', formOf({ type: 'resultLinked' }), formOf({ type: 'resultLinked', selected: [] })],
])('a form is the same with %s', (_, one, other) => expect(formContent(one)).toBe(formContent(other)));

test.each<[string, FormDefinition, FormDefinition]>([
  ['answer', form, formOf({ answer, question: [{ text: 'Do you smoke?' }], selected: 'Yes' })],
  ['"no" on a switch', formOf({ type: 'toggle' }), formOf({ type: 'toggle', selected: false })],
  ['unit', formOf({ selected: 3 }), formOf({ selected: 3, dropdownOptionSelected: 'Weeks' })],
  ['question', form, formOf({ answer, question: [{ text: 'Did you smoke?' }], selected: 'No' })],
  ['option', formOf({ answer }), formOf({ answer: answer.slice(1) })],
  ['duty to answer', formOf({ mandatory: 'true' }), formOf({ mandatory: 'false' })],
  ['condition', formOf({}, { conditional: true }), formOf({}, { conditional: false })],
])('it is another one with another %s', (_, one, other) => expect(formContent(one)).not.toBe(formContent(other)));
