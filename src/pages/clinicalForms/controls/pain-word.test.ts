import { expect, test } from 'vitest';
import type { FormSection } from '../../../records/form';
import { painWord } from './pain-word';

const entry = { noteCode: 'PAIN1', noteContent: {} };
const topic = { topic: 'Pain', results: [] };
const answer = ['None', 'Mild', 'Strong'].map((text) => ({ localName: [{ text }] }));
const pain: FormSection = { type: 'numericIntegerRange', codify: 'Y', domainControls: { answer } };

test.each<[string, ReturnType<typeof painWord>, Parameters<typeof painWord>]>([
  ['the number counts the words from 0', 'None', [entry, topic, { ...pain, selected: 0 }]],
  ['a text counts too', 'Strong', [entry, topic, { ...pain, selected: '2' }]],
  ['a plain field has its words there as well', 'Mild', [entry, topic, { ...pain, codify: 'N', selected: 1 }]],
  ['nothing is chosen yet', '', [entry, topic, pain]],
  ['there is no such word', '', [entry, topic, { ...pain, selected: 1.5 }]],
  ['another form', undefined, [{ ...entry, noteCode: 'PAIN2' }, topic, pain]],
  ['a topic without bands', undefined, [entry, { topic: 'Pain' }, pain]],
  ['another kind of number', undefined, [entry, topic, { ...pain, type: 'numericDecimalRange' }]],
])('the word for a pain: %s', (_case, word, parameters) => {
  expect(painWord(...parameters)).toBe(word);
});
