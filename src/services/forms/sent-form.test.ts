import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { FormDefinition, FormSection } from '../../records/form';
import { sentForm } from './sent-form';

beforeEach(() => void vi.useFakeTimers({ now: new Date(2027, 2, 5, 10) }));
afterEach(() => void vi.useRealTimers());

const allergy: FormSection = {
  type: 'radio',
  codify: 'Y',
  domainControls: { answer: [{ localName: [{ text: 'None' }], code: 'N' }, { localName: [{ text: 'Latex' }] }] },
};
const sugar: FormSection = {
  type: 'numericDecimal',
  codify: 'Y',
  domainControls: { normalLow: 4, normalHigh: '10' },
};
const call: FormSection = { type: 'dateTimeSegment', codify: 'N' };
const at = (day: number, hour = 10) => new Date(2027, 2, day, hour).toISOString();

test.each<[string, FormSection, Partial<FormSection>]>([
  ['the code of the answer', { ...allergy, selected: 'None' }, { selectedCode: 'N' }],
  ['none of an earlier one', { ...allergy, selected: 'Latex', selectedCode: 'N' }, {}],
  [
    'none of a plain field',
    { type: 'radio', codify: 'N', answer: allergy.domainControls!.answer, selected: 'None' },
    {},
  ],
  ['a high value', { ...sugar, selected: 14 }, { resultIndicator: 'H' }],
  ['a low one where a high one stood', { ...sugar, selected: '3,1', resultIndicator: 'H' }, { resultIndicator: 'L' }],
  ['a usual one', { ...sugar, selected: 5 }, { resultIndicator: null }],
  [
    'a high value where 0 is normal',
    { ...sugar, domainControls: { normalLow: 0, normalHigh: 0.6 }, selected: 3 },
    { resultIndicator: 'H' },
  ],
  ['nothing where no range is set', { ...sugar, domainControls: { normalLow: 0, normalHigh: 0 }, selected: 3 }, {}],
  ['no value', { ...sugar, selected: '', resultIndicator: 'H' }, { resultIndicator: null }],
  ['what is none', { ...sugar, selected: 'much', resultIndicator: 'H' }, {}],
  ['a value without a normal range', { ...sugar, domainControls: {}, selected: 14 }, {}],
  ['a choice of today', { ...call, selected: at(5, 9), selectedDay: 'now' }, { selectedDay: 'now' }],
  ['tomorrow', { ...call, selected: at(6), selectedDay: 'bcd' }, { selectedDay: 'bcd' }],
  ['a tomorrow that was chosen yesterday', { ...call, selected: at(5), selectedDay: 'bcd' }, {}],
  ['a now of yesterday', { ...call, selected: at(4), selectedDay: 'now' }, {}],
])('beside its answer stands %s', (_, section, marks) => {
  const before = structuredClone(section);
  const { topics } = sentForm({ topics: [{ topic: 'All', sections: [section] }] });
  const { selectedCode, resultIndicator, selectedDay } = topics![0].sections![0];
  expect({ selectedCode, resultIndicator, selectedDay }).toEqual(marks);
  expect(section, 'the form itself holds answers').toEqual(before);
});

test('topics with answers are named, unless they don’t show; all else goes back as it came', () => {
  const yes: FormSection = { ...allergy, domainCode: 'ALLERGY', selected: 'None', unknown: 1 } as FormSection;
  const onlyIf = { conditional: true, conditionalTopicId: 1, conditionalFieldCode: 'ALLERGY', operation: {} };
  const form = {
    version: 7,
    topics: [
      { id: 1, topic: 'Health', sections: [yes] },
      { topic: 'Empty', sections: [allergy], showTopicInPreview: true },
      { topic: 'Hidden', sections: [yes], ...onlyIf, conditionalFieldValue: 'Latex' },
      { topic: 'Half', sections: {} as never },
    ],
  } satisfies FormDefinition & { version: number };
  const sent = sentForm(form);
  expect(sent.topics!.map((topic) => topic.showTopicInPreview)).toEqual([true, undefined, undefined, undefined]);
  expect(sent.topics![2].sections![0].selectedCode).toBeUndefined();
  expect(sent).toMatchObject({ version: 7, topics: [{ sections: [{ unknown: 1 }] }, {}, {}, { sections: {} }] });
  expect(sentForm({})).toEqual({});
});
