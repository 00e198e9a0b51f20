import { expect, test } from 'vitest';
import type { FormTopic } from '../../records/form';
import { OpenTopic } from './repeats';

const topic = (name: string, rest: Partial<FormTopic> = {}): FormTopic => ({ topic: name, sections: [], ...rest });

/** The positions of the topics whose fields show. */
const withFields = (open: OpenTopic, topics: FormTopic[]) =>
  topics.flatMap((one, index) => (open.showSections(one, topics) && open.showMeTheLogic(one, index) ? index : []));

test('one topic is open at a time, and a second tap closes it', () => {
  const topics = [topic('Pain'), topic('Sleep'), topic('Pain')];
  const open = new OpenTopic();
  expect(withFields(open, topics), 'topics of the same name go together').toEqual([0, 2]);
  open.showTopic(1, topics[1]);
  expect(withFields(open, topics)).toEqual([1]);
  open.showTopic(1, topics[1]);
  expect(withFields(open, topics)).toEqual([]);
});

test('a repeat starts empty behind the filled one, and takes its place in the summary when it is removed', () => {
  const filled = topic('Medicine', {
    multiple: true,
    sections: [
      { type: 'text', codify: 'N', selected: 'Ibuprofen' },
      { type: 'check', codify: 'N', selected: 'Noon', answer: [{ localName: [{ text: 'Noon' }], selected: true }] },
      { type: 'photo', codify: 'N', selected: ['forms/1'], selectedPic: ['of this phone'] },
      { type: 'timePeriod', codify: 'N', selected: 3, dropdownOptionSelected: 'Weeks' },
      { type: 'resultLinked', codify: 'N', selected: [{ resultNum: 7, normalcyInd: 'H' }] },
      { type: 'radio', codify: 'Y', domainCode: 'SYSGENDER', selected: 'M' },
    ],
  });
  const before = structuredClone(filled);
  const topics = [filled, topic('Sleep')];
  const open = new OpenTopic();

  open.addAnotherTopic(topics, 0);
  expect(topics.map((one) => [one.topic, !!one.subTopic])).toEqual([
    ['Medicine', false],
    ['Medicine', true],
    ['Sleep', false],
  ]);
  expect(topics[0]).toBe(filled);
  expect(filled).toEqual(before);
  expect(topics[1].sections).toEqual([
    { type: 'text', codify: 'N' },
    { type: 'check', codify: 'N', answer: [{ localName: [{ text: 'Noon' }] }] },
    { type: 'photo', codify: 'N' },
    { type: 'timePeriod', codify: 'N', dropdownOptionSelected: 'Weeks' },
    { type: 'resultLinked', codify: 'N', selected: [{ resultNum: 7, normalcyInd: 'H' }] },
    { type: 'radio', codify: 'Y', domainCode: 'SYSGENDER', selected: 'M' },
  ]);
  expect(withFields(open, topics)).toEqual([1]);

  open.editTopics(0);
  expect(withFields(open, topics)).toEqual([0]);
  open.removeTopic(topics, 1);
  expect(topics).toHaveLength(2);
  expect(withFields(open, topics)).toEqual([0]);
});

test('of its repeats a topic shows one at a time, at the start and the end of a form too', () => {
  const topics = [topic('Medicine', { multiple: true }), topic('Allergy', { multiple: true })];
  const open = new OpenTopic();
  expect(withFields(open, topics)).toEqual([0]);
  open.showTopic(1, topics[1]);
  open.addAnotherTopic(topics, 1);
  expect(withFields(open, topics)).toEqual([2]);
  open.editTopics(1);
  expect(withFields(open, topics)).toEqual([1]);
});
