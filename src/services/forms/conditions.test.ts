import { expect, test } from 'vitest';
import type { DisplayCondition, FormSection, FormTopic } from '../../records/form';
import { checkConditional, checkConditionalTopic } from './conditions';

const field = (selected?: FormSection['selected'], rest: Partial<FormSection> = {}): FormSection => ({
  type: 'text',
  codify: 'Y',
  domainCode: 'PAIN',
  selected,
  ...rest,
});
const topic = (...sections: FormSection[]): FormTopic => ({ id: 7, topic: 'Pain', sections });
const onlyIf = (lg: string | undefined, value: unknown, eq = false) =>
  ({
    conditional: true,
    conditionalFieldCode: 'PAIN',
    conditionalFieldValue: value,
    operation: { lg, eq },
  }) as DisplayCondition;
const list = (...values: (string | number)[]) => values.map((value) => ({ value }));

test.each<[string, FormSection['selected'], DisplayCondition, boolean]>([
  ['the same text shows', 'Yes', onlyIf('', 'Yes'), true],
  ['another text hides', 'No', onlyIf(undefined, 'Yes'), false],
  ['alone, a number differs from its text', 5, onlyIf('NULL', '5'), false],
  ['among several values it doesn’t', 5, onlyIf('in', list('4', '5')), true],
  ['of several values, all others than "in" and "notin" take the first', 'B', onlyIf('', list('A', 'B')), false],
  ['a listed value hides with "notin"', 'B', onlyIf('notin', list('A', 'B')), false],
  ['several choices count as one text', ['A', 'B'], onlyIf('in', 'A,B'), true],
  ['a bound belongs to the range with "eq"', 10, onlyIf('lt', 10, true), true],
  ['and doesn’t without', 10, onlyIf('lt', 10), false],
  ['the same holds upwards', 10, onlyIf('gt', '10', true), true],
  ['a number and a text compare as numbers', 9, onlyIf('lt', '10'), true],
  ['two texts compare by their characters', '9', onlyIf('lt', '10'), false],
  ['what isn’t a number is in no range', 'much', onlyIf('gt', 5), false],
  ['without an answer nothing shows', undefined, onlyIf('notin', list('A')), false],
  ['nor with a switch that is off', false, onlyIf('', false), false],
  ['a condition that doesn’t say how to compare shows', 'No', { ...onlyIf('', 'Yes'), operation: undefined }, true],
])('%s', (_rule, answer, condition, shows) => {
  expect(checkConditional(topic(field(answer)), condition)).toBe(shows);
});

test('only coded fields are looked at; without one the item shows', () => {
  const condition = onlyIf('', 'Yes');
  expect(checkConditional(topic(field('No', { codify: 'N' })), condition)).toBe(true);
  expect(checkConditional(topic(field('Yes'), field('No')), condition), 'the last of two decides').toBe(false);
  expect(checkConditional({ topic: 'Pain', sections: {} as never }, condition)).toBe(true);
});

test('a switch that a proposed answer has turned on is on', () => {
  const condition = onlyIf('', true);
  expect(checkConditional(topic(field('Yes', { type: 'toggle' })), condition)).toBe(true);
  expect(checkConditional(topic(field('No', { type: 'toggle' })), condition)).toBe(false);
});

test('a topic looks at the first topic with the id, which may be a number or a text', () => {
  const dependent = { topic: 'Details', conditionalTopicId: '7', ...onlyIf('', 'Yes') };
  expect(checkConditionalTopic([topic(field('No')), topic(field('Yes')), dependent], dependent)).toBe(false);
  expect(checkConditionalTopic([topic(field('Yes')), dependent], dependent)).toBe(true);
  expect(checkConditionalTopic([dependent], dependent), 'there is no such topic').toBe(true);
});
