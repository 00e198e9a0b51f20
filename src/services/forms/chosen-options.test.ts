import { expect, test } from 'vitest';
import { completeLabels } from '../../records/labels';
import type { FormSection, FormTopic } from '../../records/form';
import { answerText } from './answer-text';
import { standsFor } from './chosen-options';
import { checkConditional } from './conditions';
import { getOutcome } from './outcomes';
import { evaluateScore } from './scores';
import { sentForm } from './sent-form';

const sex: FormSection = {
  type: 'radio',
  codify: 'Y',
  domainCode: 'SYSGENDER',
  domainControls: {
    answer: [
      { localName: [{ text: 'Male' }], code: 'M', score: 1, significant: true },
      { localName: [{ text: 'Female' }], code: 'F' },
    ],
    significant: true,
    outcomeField: { available: true },
  },
};
const isShown = (topic: FormTopic, conditionalFieldValue: string, lg = '') =>
  checkConditional(topic, {
    conditional: true,
    conditionalFieldCode: 'SYSGENDER',
    conditionalFieldValue: lg ? [{ value: 'X' }, { value: conditionalFieldValue }] : conditionalFieldValue,
    operation: { lg },
  });

test.each(['M', 'Male'])('"%s" is the same sex wherever it is read, and goes out as it stands', (selected) => {
  const field = { ...sex, selected };
  const topic = { topic: 'You', sections: [field] };
  expect(answerText(field, completeLabels())).toBe('Male');
  expect(getOutcome(field)).toEqual([{ name: 'SYSGENDER', value: selected, significant: true }]);
  expect(evaluateScore(topic).score).toBe(1);
  expect(sentForm({ topics: [topic] }).topics![0].sections![0]).toMatchObject({ selected, selectedCode: 'M' });
  for (const value of ['M', 'Male']) {
    expect([isShown(topic, value), isShown(topic, value, 'in'), isShown(topic, value, 'notin')]).toEqual([
      true,
      true,
      false,
    ]);
  }
  for (const value of ['F', 'Female', ''])
    expect([isShown(topic, value), isShown(topic, value, 'notin')]).toEqual([false, true]);
});

test.each<[string, unknown, Partial<FormSection>, boolean]>([
  ['a choice that is stored as a number', 3, { type: 'radio' }, true],
  ['a number that nobody chose among options', 3, { type: 'rating' }, false],
  ['the code of any other field', 'M', { type: 'radio' }, false],
  ['nothing', undefined, { ...sex }, false],
])('%s', (_, answer, section, isChosen) => {
  const option = { localName: [{ text: '3' }], code: 'M' };
  expect(standsFor(answer, option, { type: 'radio', codify: 'N', ...section })).toBe(isChosen);
});
